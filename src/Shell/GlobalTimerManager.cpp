/*
 * Runs one endless coroutine per subscription and keeps its handle in m_subscriptions with the
 * owner and callback, by which unsubscribe() finds and stops it.
 */
#include "Shell/GlobalTimerManager.h"

#include "Core/Text/DebugUtils.h"
#include "Engine/FrameLoop.h"
#include "Engine/SceneEnd.h"

namespace Pelmora {

bool GlobalTimerManager::subscribe(double interval, QObject *owner, const QByteArray &callbackId,
                                   std::function<void()> call, bool callNow)
{
    if (!(interval > 0) || !owner) {
        DebugUtils::LogError(QStringLiteral("A timer needs an object and an interval above 0, not %1").arg(interval));
        return false;
    }
    // Tasks that ended with their owner stay in the list until the next subscription clears them
    // out.
    std::erase_if(m_subscriptions, [](const Subscription &each) { return !each.task.isRunning(); });
    m_subscriptions.push_back({owner, callbackId, startTask(this, repeat(interval, owner, call))});
    if (callNow)
        call();
    return true;
}

void GlobalTimerManager::unsubscribe(const QObject *owner, const QByteArray &callbackId)
{
    std::erase_if(m_subscriptions, [&](Subscription &each) {
        const bool matches = each.owner == owner && each.callbackId == callbackId;
        if (matches)
            each.task.stop();
        return matches;
    });
}

Task<> GlobalTimerManager::repeat(double interval, QPointer<QObject> owner, std::function<void()> call)
{
    constexpr double LongFrame = 0.1; // calls missed during a longer frame are skipped
    const FrameLoop &loop = FrameLoop::instance();
    double next = loop.time();
    while (true) {
        // Counting from the planned time prevents drift: with interval 1 from time 10, a wake-up
        // at 11.02 is followed by a wait of 0.98. A wake-up at 13.5 is 2.5 late, so `next` becomes
        // 13.5 and the following call is due at 14.5.
        next += interval;
        co_await seconds(next - loop.time());
        if (loop.time() - next > LongFrame)
            next = loop.time();
        // Checked after each wait, right before `call` uses its plain owner pointer.
        if (!owner || SlowEnd::covers(owner))
            co_return;
        call();
    }
}

} // namespace Pelmora
