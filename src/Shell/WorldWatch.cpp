/*
 * Polls the days of the device and the server and the connection about once a second, and turns
 * differences into the signal changed(). look() runs from construction on and reports through
 * Tell(), as tellChange() does for other code; Tell() gathers the flags until the next frame.
 * Features subscribe with keepUpToDate(), which filters the signal by their flags.
 */
#include "Shell/WorldWatch.h"

#include "Engine/Device.h"
#include "Engine/SceneEnd.h"
#include "Platform/Phone.h"
#include "Platform/Services.h"
#include "Shell/ChronoManager.h"

namespace Pelmora {

namespace {

// The days that features depend on. They change at the same moment only if the device's clock matches the server's.
struct Days
{
    DateTime phone = today();
    DateTime server, serverHere;

    Days()
    {
        if (const ChronoManager *clock = ChronoManager::Instance(); clock && clock->IsStarted()) {
            server = clock->ServerTime().date();
            serverHere = clock->LocalizedServerTime().date();
        }
    }
    bool operator==(const Days &) const = default;
};

} // namespace

WorldWatch::WorldWatch()
{
    startTask(this, look());
}

void WorldWatch::Tell(Change change)
{
    // Day and Line reported in one frame merge to 1 | 2 = 3, and the task already waiting sends
    // both in one signal.
    m_untold |= change;
    if (!m_telling.isRunning())
        m_telling = startTask(this, tellSoon());
}

Task<> WorldWatch::tellSoon()
{
    co_await nextFrame();
    emit changed(std::exchange(m_untold, {}));
}

Task<> WorldWatch::look()
{
    Days days;
    bool isOnline = Platform::services().phone->isOnline();
    for (;;) {
        co_await realSeconds(1);
        if (const Days now; now != days) {
            // When the server's day appears for the first time, the stored days are replaced
            // silently, unless the phone's day changed in the same pass.
            const bool isFirstAnswer = days.server == DateTime() && now.phone == days.phone; // of the server
            days = now;
            if (!isFirstAnswer)
                Tell(Change::Day);
        }
        if (Platform::services().phone->isOnline() != isOnline) {
            isOnline = !isOnline;
            Tell(Change::Line);
        }
    }
}

void keepUpToDate(QObject *owner, Changes changes, const std::function<void()> &refresh)
{
    refresh();
    if (WorldWatch *watch = WorldWatch::Instance())
        QObject::connect(watch, &WorldWatch::changed, owner, [=](Changes changed) {
            if ((changed & changes) && !SlowEnd::covers(owner))
                refresh();
        });
}

void tellChange(Change change)
{
    if (WorldWatch *watch = WorldWatch::Instance())
        watch->Tell(change);
}

} // namespace Pelmora
