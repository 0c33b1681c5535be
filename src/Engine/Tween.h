#pragma once

#include "Engine/Wait.h"

#include <QColor>
#include <QEasingCurve>
#include <QObject>
#include <QPointF>

#include <functional>
#include <memory>
#include <vector>

class QQuickItem;

namespace Engine {

using Ease = QEasingCurve::Type; // Linear, InQuad, OutQuad, InOutQuad, InBack, OutBounce, ...

// An animation on the game clock. It starts automatically in the frame in which it was created, and ends when its
// target is destroyed. The returned value is a handle: copies control the same tween, and destroying them doesn't stop
// it.
//
//     fadeTo(panel, 0, 0.2).ease(Ease::OutSine).onEnd([=] { panel->setActive(false); });
//     co_await finished(inTurn({moveYTo(tile, 0, 0.3), pause(0.1), scaleTo(tile, 1.2, 0.1)}));
class Tween
{
public:
    enum class Loop { Restart, BackAndForth };
    static constexpr int Forever = -1;

    Tween &ease(Ease type);
    Tween &delay(double seconds);
    Tween &loops(int count, Loop kind = Loop::Restart);
    Tween &onEnd(std::function<void()> action); // not called after kill()

    void kill() const;     // leaves the target where it is
    void complete() const; // jumps to the end and runs the end action
    bool isRunning() const;

    struct Animation;
    explicit Tween(std::shared_ptr<Animation> animation) : m_animation(std::move(animation)) {}
    Tween() = default;
    const std::shared_ptr<Animation> &animation() const { return m_animation; }

private:
    std::shared_ptr<Animation> m_animation;
};

// Animates any value: `begin` is called after the delay, to read the start value; `apply` gets the eased progress from
// 0 to 1.
Tween tween(QObject *target, double seconds, std::function<void(double)> apply, std::function<void()> begin = {});
Tween tweenValue(QObject *target, double from, double to, double seconds, std::function<void(double)> apply);

Tween moveTo(QQuickItem *item, QPointF position, double seconds);
Tween moveXTo(QQuickItem *item, double x, double seconds);
Tween moveYTo(QQuickItem *item, double y, double seconds);
Tween scaleTo(QQuickItem *item, double scale, double seconds);
Tween fadeTo(QQuickItem *item, double opacity, double seconds);
Tween rotateTo(QQuickItem *item, double degrees, double seconds);
Tween colourTo(QObject *target, const char *property, const QColor &colour, double seconds);
Tween propertyTo(QObject *target, const char *property, double value, double seconds);

// Both return to the initial state.
Tween shake(QQuickItem *item, double distance, double seconds);
Tween punchScale(QQuickItem *item, double amount, double seconds);

Tween inTurn(std::vector<Tween> tweens);
Tween together(std::vector<Tween> tweens);
Tween pause(double seconds);
Tween call(QObject *target, std::function<void()> action);

void killTweens(const QObject *target);

inline Wait finished(const Tween &tween)
{
    const auto over = [tween] { return !tween.isRunning(); };
    return until(over);
}

// Advances all tweens; called by the frame loop.
class TweenRunner
{
public:
    static TweenRunner &instance();
    void step(double time);
    bool isRunning() const { return !m_running.empty(); }
    void add(const std::shared_ptr<Tween::Animation> &animation);
    void remove(const Tween::Animation *animation);
    void killFor(const QObject *target);

private:
    std::vector<std::shared_ptr<Tween::Animation>> m_running;
};

} // namespace Engine
