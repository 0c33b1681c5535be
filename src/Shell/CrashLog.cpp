#include "Shell/CrashLog.h"

#include "Core/Core.h"
#include "Engine/Log.h"
#include "Platform/CrashReporter.h"
#include "Platform/Services.h"

namespace Pelmora {

void startCrashLog()
{
    setLogListener([](LogLevel level, const QString &line) {
        Platform::CrashReporter &reporter = *Platform::services().crashReporter;
        reporter.log(line);
        if (level == LogLevel::Error)
            reporter.recordError(line);
    });
}

} // namespace Pelmora
