#pragma once

#include "Platform/Services.h"

#include <QString>

namespace Pelmora::Platform::Local {

// Creates local versions of all services. They save their state in `folder`, by default "Services" in the data
// directory. New services for the same folder continue with that state, as after a restart.
Services makeServices(const QString &folder = {});

} // namespace Pelmora::Platform::Local
