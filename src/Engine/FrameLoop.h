#pragma once

#include "Engine/DateTime.h"

#include <QElapsedTimer>
#include <QObject>
#include <QPointer>
#include <QTimer>

#include <functional>
#include <vector>

class QQuickItem;

namespace Engine {

class Wait;
class AnimationClock;

// The loop that drives everything timed. Each frame runs, in this order: the clocks, the frame callbacks, the tasks
// whose wait is over, the tweens, the tasks that waited for the end of the frame.
//
// The loop sleeps while nothing needs a frame, and wakes for the next timed wait. Conditions are checked less often
// while nothing moves. Tests use manual time, which only advance() moves; it skips stretches in which nothing would
// happen.
class FrameLoop : public QObject
{
    Q_OBJECT

public:
    static FrameLoop &instance();

    double time() const { return afterSleep().m_time; } // seconds of game time, scaled
    // Seconds since start, without the time the device slept.
    double realTime() const { return afterSleep().m_realTime; }
    double slept() const;                                      // seconds since start that the device slept
    double steadyTime() const { return realTime() + slept(); } // both together
    double timeScale() const { return m_timeScale; }
    void setTimeScale(double scale); // 0 stops the game clock

    // Calls back in every frame until the owner is destroyed. Use this rarely: it keeps the loop awake.
    void everyFrame(QObject *owner, std::function<void(double delta)> callback);
    void stopEveryFrame(QObject *owner);

    // Runs frames as fast as possible instead of 60 per second. Used while the game starts and shows only a progress
    // bar.
    void hurry(bool on) { m_hurries = on; }

    void useManualTime(const DateTime &utcStart); // the device's clock then follows the loop
    void advance(double seconds);
    void sleep(double seconds); // simulates that the device sleeps; the game notices in the next frame

signals:
    void paused();  // the game went to the background or is about to end
    void resumed(); // the game is in front again, or the device has woken up

private:
    friend class Wait;
    friend class TweenRunner;
    friend void destroyItem(QQuickItem *item);
    struct Callback
    {
        QPointer<QObject> owner;
        std::function<void(double)> run;
    };

    FrameLoop();
    void add(Wait *wait);
    void remove(Wait *wait);
    void wake(); // something needs a frame soon
    void catchUp();
    const FrameLoop &afterSleep() const // while no frames run, input may still ask for the time
    {
        const_cast<FrameLoop *>(this)->catchUp();
        return *this;
    }
    void moveClocks(double realSeconds, double gameSeconds);
    void noticeSleep();
    void step(double realSeconds, double gameSeconds);
    void wakeWaits(bool atEndOfFrame);
    bool needsFrames() const;
    bool isMoving() const;
    double secondsToNextWait() const;
    double frameSeconds() const; // between two frames
    bool isCalm() const;         // nothing has moved for a while
    void schedule();
    void runTimer();

    std::vector<Wait *> m_waits;
    std::vector<Callback> m_callbacks;
    QTimer m_timer;
    QElapsedTimer m_clock;
    double m_lastReading = 0;
    double m_time = 0;
    double m_realTime = 0;
    double m_timeScale = 1;
    double m_bootTimeAtStart;
    double m_manualSleep = 0;
    double m_noticedSleep = 0;
    qint64 m_frame = 0;
    bool m_awake = false; // the last frame ran, and the next follows immediately
    bool m_manual = false;
    bool m_hurries = false;
    int m_framesInVain = 0; // frames in which nothing moved and no wait ended
    bool m_stepping = false;
    AnimationClock *m_animationClock = nullptr;
};

} // namespace Engine
