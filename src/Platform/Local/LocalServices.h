#pragma once

#include "Platform/Services.h"

#include <QString>

namespace Pelmora::Platform::Local {

// All services played on this machine. They keep their state in the folder, by default "Services" in the data
// directory: services made anew for the same folder go on where the last ones stopped, as after a restart.
Services makeServices(const QString &folder = {});

} // namespace Pelmora::Platform::Local
