#pragma once

#include "Core/Core.h"

#include <QString>

// Reports account events to both analytics services. Never pass a token.
namespace Pelmora::UserAccountAnalytics {

void SignInEvent(const QString &type, const QString &provider, const QString &sync, const QString &errorMessage);
void SignOutEvent(const QString &type);
QString GetPlatform();

} // namespace Pelmora::UserAccountAnalytics
