/*
 * Passes log lines to the crash reporter while consent is given, and to an optional viewer
 * regardless of consent. The flag isAllowed links the parts: readConsent() updates it, and both
 * the log listener and setCrashLogUser() check it before they send anything.
 */
#include "Shell/CrashLog.h"

#include "Core/Core.h"
#include "Modules/UserConsent/VGUserConsent.h"
#include "Platform/CrashReporter.h"
#include "Platform/Services.h"

#include <atomic>
#include <mutex>

namespace Pelmora {

namespace {

std::atomic<bool> isAllowed = false; // atomic, because other threads log too

QString &reportedPlayer()
{
    static QString id;
    return id;
}

void readConsent()
{
    const bool wasAllowed = isAllowed.exchange(Vantigo::VGUserConsent::AllowsIds());
    // Sends the id only if consent has really changed: when it is granted, the remembered id goes
    // out; when it is withdrawn, an empty one replaces it.
    if (wasAllowed != isAllowed && !reportedPlayer().isEmpty())
        Platform::services().crashReporter->setUserId(isAllowed ? reportedPlayer() : QString());
}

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

// Returns a copy, so the mutex is free again while the viewer runs. Otherwise a viewer that writes
// to the log itself would block on it.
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

void followConsentInCrashLog()
{
    Vantigo::VGUserConsent::OnChanged().add(readConsent);
    Vantigo::VGUserConsent::OnComplete().add(readConsent);
    readConsent();
}

void setCrashLogUser(const QString &playerId)
{
    // Remembered even without consent, so that readConsent() can send it later.
    reportedPlayer() = playerId;
    if (isAllowed)
        Platform::services().crashReporter->setUserId(playerId);
}

void startCrashLog()
{
    readConsent();
    setLogListener([](LogLevel level, const QString &line) {
        if (isAllowed) {
            Platform::CrashReporter &reporter = *Platform::services().crashReporter;
            reporter.log(line);
            if (level == LogLevel::Error)
                reporter.recordError(line);
        }
        if (const auto show = currentViewer())
            show(level, line);
    });
}

} // namespace Pelmora
