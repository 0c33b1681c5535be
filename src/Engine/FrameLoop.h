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

// The one loop that everything timed runs from. In each frame come, in this order: the clocks, the frame callbacks, the
// tasks whose wait is over, the tweens, the tasks that waited for the end of the frame.
//
// It sleeps while nobody needs a frame, and wakes for the next timed wait. Conditions that stay false while nothing
// moves are asked less often. In a test time is manual: it moves only by advance(), which jumps over the stretches in
// which nothing would happen.
class FrameLoop : public QObject
{
    Q_OBJECT

public:
    static FrameLoop &instance();

    double time() const { return afterSleep().m_time; }         // seconds of game time, scaled
    double realTime() const { return afterSleep().m_realTime; } // seconds since start in which the device was awake
    double slept() const;                                       // seconds since start in which it slept
    double steadyTime() const { return realTime() + slept(); }  // counts both
    double timeScale() const { return m_timeScale; }
    void setTimeScale(double scale); // 0 stops the game clock

    // Calls back in every frame while the owner lives. Keep these few: each keeps the loop awake.
    void everyFrame(QObject *owner, std::function<void(double delta)> callback);
    void stopEveryFrame(QObject *owner);

    // Frames come as soon as somebody waits for one, not 60 in a second: while a game starts and shows only a bar.
    void hurry(bool on) { m_hurries = on; }

    void useManualTime(const DateTime &utcStart); // the device's clock then follows the loop
    void advance(double seconds);
    void sleep(double seconds); // the device sleeps, and the game notices in the next frame

signals:
    void paused();  // the game went to the background or is about to end
    void resumed(); // it is in front again, or the device has woken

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
    void wake(); // something wants a frame soon
    void catchUp();
    const FrameLoop &afterSleep() const // input may come, and ask for the time, while no frames run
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
    double frameSeconds() const; // from one to the next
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
    bool m_awake = false; // the last frame ran and the next follows at once
    bool m_manual = false;
    bool m_hurries = false;
    int m_framesInVain = 0; // nothing moved, and no wait was over
    bool m_stepping = false;
    AnimationClock *m_animationClock = nullptr;
};

} // namespace Engine
