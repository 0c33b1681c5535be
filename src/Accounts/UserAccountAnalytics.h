#pragma once

#include "Core/Core.h"

#include <QString>

// Tells both analytics services what happens to accounts. Never hand over a token.
namespace Pelmora::UserAccountAnalytics {

void SignInEvent(const QString &type, const QString &provider, const QString &sync, const QString &errorMessage);
void SignOutEvent(const QString &type);
QString GetPlatform();

} // namespace Pelmora::UserAccountAnalytics
