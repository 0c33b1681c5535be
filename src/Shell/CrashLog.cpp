#include "Shell/CrashLog.h"

#include "Core/Core.h"
#include "Platform/CrashReporter.h"
#include "Platform/Services.h"

#include <mutex>

namespace Pelmora {

namespace {

struct Viewer
{
    std::mutex mutex;
    std::function<void(LogLevel, const QString &)> show;
};

Viewer &viewer()
{
    static Viewer instance;
    return instance;
}

std::function<void(LogLevel, const QString &)> currentViewer()
{
    const std::scoped_lock lock(viewer().mutex);
    return viewer().show;
}

} // namespace

void showLogTo(std::function<void(LogLevel, const QString &)> show)
{
    const std::scoped_lock lock(viewer().mutex);
    viewer().show = std::move(show);
}

void startCrashLog()
{
    setLogListener([](LogLevel level, const QString &line) {
        Platform::CrashReporter &reporter = *Platform::services().crashReporter;
        reporter.log(line);
        if (level == LogLevel::Error)
            reporter.recordError(line);
        if (const auto show = currentViewer())
            show(level, line);
    });
}

} // namespace Pelmora
