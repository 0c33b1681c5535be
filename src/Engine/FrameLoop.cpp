/*
 * Runs the game's frames from one timer, or from advance() under manual time. Both end in step(),
 * which moves the clocks and then runs callbacks, animations, waits and tweens. After a timer
 * frame, schedule() derives the next timeout from what is still pending, or stops the timer if
 * nothing is. The clocks stand still between frames, so setTimeScale() and everyFrame() call
 * catchUp() first. Tasks and callbacks may change the lists while step() walks them, so removal
 * only empties an entry, and the erasing waits until the walk is over.
 */
#include "Engine/FrameLoop.h"

#include "Engine/Device.h"
#include "Engine/DiskSync.h"
#include "Engine/Foreground.h"
#include "Engine/Saves.h"
#include "Engine/TapGuard.h"
#include "Engine/Tween.h"
#include "Engine/View.h"
#include "Engine/Wait.h"

#include <QAnimationDriver>
#include <QCoreApplication>
#include <QGuiApplication>

#include <algorithm>
#include <cmath>
#include <limits>

#ifdef Q_OS_DARWIN
#include <mach/mach_time.h>
#else
#include <ctime>
#endif

namespace Engine {

namespace {
constexpr double FrameSeconds = 1.0 / 60;
constexpr double HurriedFrameSeconds = 0.001;
constexpr double CalmSeconds = 0.1; // between frames that only check conditions
constexpr double SecondsUntilCalm = 10 * FrameSeconds;
constexpr double LongestFrame = 0.1; // after a hitch the game slows down instead of skipping animations
constexpr double Never = std::numeric_limits<double>::infinity();

// Includes the time that the device sleeps, unlike Qt's clocks.
double secondsSinceBoot()
{
#ifdef Q_OS_DARWIN
    mach_timebase_info_data_t tick;
    mach_timebase_info(&tick);
    return double(mach_continuous_time()) * tick.numer / tick.denom * 1e-9;
#else
    timespec time;
    clock_gettime(CLOCK_BOOTTIME, &time);
    return double(time.tv_sec) + double(time.tv_nsec) * 1e-9;
#endif
}

} // namespace

// Makes the decorative animations of the screens follow manual time.
class AnimationClock : public QAnimationDriver
{
public:
    void advance() override { advanceAnimation(); }
    qint64 elapsed() const override { return qint64((FrameLoop::instance().realTime() - m_startedAt) * 1'000); }

protected:
    void start() override
    {
        m_startedAt = FrameLoop::instance().realTime();
        QAnimationDriver::start();
    }

private:
    double m_startedAt = 0;
};

FrameLoop &FrameLoop::instance()
{
    static FrameLoop *loop = new FrameLoop; // never destroyed: static objects may still wait for it
    return *loop;
}

FrameLoop::FrameLoop() : m_bootTimeAtStart(secondsSinceBoot())
{
    m_clock.start();
    // Single-shot, because the pause differs from frame to frame: schedule() starts it anew each
    // time.
    m_timer.setSingleShot(true);
    m_timer.setTimerType(Qt::PreciseTimer);
    connect(&m_timer, &QTimer::timeout, this, &FrameLoop::runTimer);
    if (auto *application = qobject_cast<QGuiApplication *>(QCoreApplication::instance())) {
        const auto leave = [this] { // the system may end the game in the background, or the battery may run out
            // Directly connected slots run inside this emit, so whatever they write comes before
            // syncFiles().
            emit paused();
            syncFiles();
        };
        connect(application, &QGuiApplication::applicationStateChanged, this,
                [this, leave](Qt::ApplicationState state) {
                    setInFront(state == Qt::ApplicationActive);
                    if (state == Qt::ApplicationActive) {
                        // Marks this sleep as known, or noticeSleep() would emit resumed() for it
                        // again in the next frame.
                        m_noticedSleep = slept();
                        emit resumed();
                    }
                    if (state == Qt::ApplicationSuspended || state == Qt::ApplicationHidden)
                        leave();
                });
        connect(application, &QCoreApplication::aboutToQuit, this, [this, leave] {
            m_timer.stop();
            leave();
        });
    }
}

void FrameLoop::setTimeScale(double scale)
{
    // Time that passed while the loop slept still counts at the old scale: after 2 s asleep, a
    // change from 1 to 0 first adds those 2 s to m_time.
    catchUp();
    m_timeScale = std::max(0.0, scale);
    wake();
}

void FrameLoop::everyFrame(QObject *owner, std::function<void(double)> callback)
{
    // Otherwise the first delta would include the time that the loop had slept.
    catchUp();
    m_callbacks.push_back({owner, std::move(callback)});
    wake();
}

void FrameLoop::stopEveryFrame(QObject *owner)
{
    for (Callback &callback : m_callbacks) {
        if (callback.owner == owner)
            callback.owner = nullptr; // removed after the frame
    }
}

void FrameLoop::useManualTime(const DateTime &utcStart)
{
    m_manual = true;
    m_timer.stop();
    // Makes the device's clock show utcStart now, however much time has passed already. A later
    // advance(3) and sleep(60) move it on by 63 s.
    const double start = m_realTime + m_manualSleep;
    device().utcClock = [=, this] {
        return utcStart.withKind(DateTime::Kind::Utc).addSeconds(m_realTime + m_manualSleep - start);
    };
    if (!m_animationClock) {
        m_animationClock = new AnimationClock;
        m_animationClock->install();
    }
}

// Goes to the end in steps of 1/60 s while something needs frames, and otherwise jumps to the next
// timed wait. With a single wait due in 0.4 s and nothing moving, advance(1) takes two steps, of
// 0.4 s and 0.6 s. Even advance(0) runs one frame.
void FrameLoop::advance(double seconds)
{
    const double end = m_realTime + seconds;
    constexpr double Rounding = 1e-9;
    // A new animation needs two rounds of events: one for its own start, one for its timer's.
    const auto sendPosted = [] {
        QCoreApplication::sendPostedEvents();
        QCoreApplication::sendPostedEvents();
    };
    sendPosted();
    do {
        const double left = end - m_realTime;
        const double next = std::max(0.0, std::min(left, needsFrames() ? FrameSeconds : secondsToNextWait()));
        if (next > FrameSeconds)
            TapGuard::instance().lookClosely(); // nothing on the screen changes until then
        step(next, next);
        sendPosted();
        // Objects passed to deleteLater() need this separate call, because the general one can
        // leave them for the event loop.
        QCoreApplication::sendPostedEvents(nullptr, QEvent::DeferredDelete);
    } while (m_realTime + Rounding < end);
}

void FrameLoop::sleep(double seconds)
{
    m_manualSleep += seconds;
}

// The boot clock counts sleep and m_clock doesn't, so their difference is the sleep: 100 s against
// 70 s means 30 s.
double FrameLoop::slept() const
{
    return m_manual ? m_manualSleep : secondsSinceBoot() - m_bootTimeAtStart - m_clock.nsecsElapsed() * 1e-9;
}

// When a laptop's lid is closed, the game's window may stay in front, and no other event reports the sleep.
void FrameLoop::noticeSleep()
{
    // Shorter sleeps aren't reported, but they add up because m_noticedSleep stays as it is: of
    // two sleeps of 0.6 s, the second one brings the sum to 1.2 s and is noticed.
    constexpr double Shortest = 1;
    if (slept() < m_noticedSleep + Shortest)
        return;
    m_noticedSleep = slept();
    // In the background the sleep is only marked as noticed, since the return to the active state
    // emits resumed() itself.
    const Qt::ApplicationState state = QGuiApplication::applicationState();
    if (m_manual || (state != Qt::ApplicationSuspended && state != Qt::ApplicationHidden))
        emit resumed();
}

void FrameLoop::add(Wait *wait)
{
    wait->m_waiting = true;
    m_waits.push_back(wait);
    if (wait->m_for != Wait::For::GameTime && wait->m_for != Wait::For::RealTime)
        m_framesInVain = 0; // not for timed waits, or a clock that ticks every second would keep the loop busy
    if (!m_stepping)
        schedule();
}

void FrameLoop::remove(Wait *wait)
{
    wait->m_waiting = false;
    // Keeps the size of the list, because wakeWaits() may be walking it by index; that method
    // erases the empty places when it is done.
    std::replace(m_waits.begin(), m_waits.end(), wait, static_cast<Wait *>(nullptr));
}

void FrameLoop::wake()
{
    m_framesInVain = 0;
    if (!m_stepping)
        schedule();
}

// The clocks stop while the loop sleeps. Updates them, so that whatever starts now starts at the current time.
void FrameLoop::catchUp()
{
    // Within a frame the time must not change, and while frames follow each other the next one
    // moves the clocks anyway.
    if (m_manual || m_stepping || m_awake)
        return;
    const double reading = m_clock.nsecsElapsed() * 1e-9;
    moveClocks(reading - m_lastReading, reading - m_lastReading);
    // Without this the next frame would add the same stretch again.
    m_lastReading = reading;
}

void FrameLoop::moveClocks(double realSeconds, double gameSeconds)
{
    m_realTime += realSeconds;
    m_time += gameSeconds * m_timeScale;
}

void FrameLoop::step(double realSeconds, double gameSeconds)
{
    Q_ASSERT_X(!SaveAsOne::isOpen(), "SaveAsOne", "it lives over a co_await");
    moveClocks(realSeconds, gameSeconds);
    noticeSleep();
    m_stepping = true;
    ++m_frame;
    const double delta = gameSeconds * m_timeScale;

    // The count is taken before the loop, so a callback added by another one first runs in the
    // next frame. Indices stay valid when the vector grows; iterators wouldn't.
    for (size_t i = 0, count = m_callbacks.size(); i < count; ++i) {
        if (m_callbacks[i].owner) {
            const auto run = m_callbacks[i].run; // a copy, because the callback may add others
            run(delta);
        }
    }
    std::erase_if(m_callbacks, [](const Callback &callback) { return !callback.owner; });

    if (m_animationClock && m_animationClock->isRunning())
        m_animationClock->advance();
    wakeWaits(false);
    TweenRunner::instance().step(m_time);
    wakeWaits(true);
    View::destroyWaiting();
    TapGuard::instance().look();
    m_stepping = false;
}

// Called twice per frame. Waits added during a pass lie beyond its count, so a task that waits
// again at once can't keep the pass going forever.
void FrameLoop::wakeWaits(bool atEndOfFrame)
{
    for (size_t i = 0, count = m_waits.size(); i < count; ++i) {
        Wait *wait = m_waits[i];
        if (!wait || (wait->m_for == Wait::For::EndOfFrame) != atEndOfFrame || !wait->isOver())
            continue;
        // Detached before the task runs on, because the task may destroy the wait or start another
        // one. The pointer must not be used after resume().
        wait->m_waiting = false;
        m_waits[i] = nullptr;
        Detail::resume(wait->m_running, wait->m_handle);
    }
    std::erase(m_waits, nullptr);
}

bool FrameLoop::isMoving() const
{
    return !m_callbacks.empty() || TweenRunner::instance().isRunning() || View::anyWaitsForDestruction() ||
           (m_animationClock && m_animationClock->isRunning());
}

bool FrameLoop::needsFrames() const
{
    if (isMoving())
        return true;
    // The end of a timed wait can be calculated, and a signal reports itself. Other waits have to
    // be checked frame by frame.
    return std::any_of(m_waits.begin(), m_waits.end(), [](const Wait *wait) {
        return wait && wait->m_for != Wait::For::GameTime && wait->m_for != Wait::For::RealTime &&
               (wait->m_for != Wait::For::Signal || wait->m_signalled);
    });
}

double FrameLoop::secondsToNextWait() const
{
    double shortest = Never;
    for (const Wait *wait : m_waits) {
        if (!wait)
            continue;
        // Game time is converted to real time: 2 s left at scale 0.5 take 4 s. At scale 0 such a
        // wait can't end, so it is left out, which also avoids a division by zero.
        if (wait->m_for == Wait::For::RealTime)
            shortest = std::min(shortest, wait->m_end - m_realTime);
        else if (wait->m_for == Wait::For::GameTime && m_timeScale > 0)
            shortest = std::min(shortest, (wait->m_end - m_time) / m_timeScale);
    }
    return std::max(0.0, shortest);
}

double FrameLoop::frameSeconds() const
{
    return m_hurries ? HurriedFrameSeconds : FrameSeconds;
}

bool FrameLoop::isCalm() const
{
    // True from the 11th frame in vain at 60 per second, or from the 167th when hurrying.
    return m_framesInVain * frameSeconds() > SecondsUntilCalm;
}

void FrameLoop::schedule()
{
    if (m_manual)
        return;
    const double next = needsFrames() ? 0 : secondsToNextWait();
    if (next == Never) {
        m_timer.stop();
        return;
    }
    // The work of the frame counts towards the pause: if 5 ms of 16.7 ms are gone, 11.7 ms remain,
    // rounded up to 12. Rounding down could wake the loop just before a wait is over.
    const double sinceFrame = m_clock.nsecsElapsed() * 1e-9 - m_lastReading;
    const double frame = isCalm() ? std::min(CalmSeconds, secondsToNextWait()) : frameSeconds();
    const double wait = next > 0 ? next : std::max(0.0, frame - sinceFrame);
    // The limit of one hour keeps the number within an int. A longer wait just gets a frame in
    // between, which schedules the rest.
    const int milliseconds = int(std::min(std::ceil(wait * 1'000), 3'600'000.0));
    // A running timer is only brought forward, never put off, so an earlier deadline isn't lost.
    if (!m_timer.isActive() || m_timer.remainingTime() > milliseconds)
        m_timer.start(milliseconds);
}

void FrameLoop::runTimer()
{
    const double reading = m_clock.nsecsElapsed() * 1e-9;
    const double passed = reading - m_lastReading;
    m_lastReading = reading;
    // Counted before the step, so that a wake() or add() during the step can set it back to 0.
    ++m_framesInVain;
    // m_awake still describes the previous frame here. A hitch of 0.5 s between consecutive frames
    // moves game time by 0.1 s but real time by 0.5 s; after a planned sleep both get the full
    // time.
    step(passed, m_awake ? std::min(passed, LongestFrame) : passed);
    if (isMoving())
        m_framesInVain = 0;
    m_awake = needsFrames() && !isCalm();
    schedule();
}

} // namespace Engine
