#pragma once

#include "Core/Core.h"

#include <QString>

namespace Pelmora {

// Whether a version such as "1.4.0" is newer than the one that runs. An empty or unreadable one is not.
bool isNewerVersion(const QString &published, const QString &running);

// Asks once in a run when a newer version was published; answers whether it did.
bool showUpdatePrompt();

} // namespace Pelmora
