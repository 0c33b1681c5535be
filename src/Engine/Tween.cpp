/*
 * Plays animations on the frame loop's game time. Functions such as tween() build an Animation and
 * add it to the TweenRunner, whose step() passes each one the time since its start. seek() turns
 * that time into a round and a progress, which `apply` writes to the target. A group takes its
 * tweens off the runner and drives them itself. Handles share the Animation, and its `over` flag
 * is what stops it, wherever it is held.
 */
#include "Engine/Tween.h"

#include "Engine/FrameLoop.h"
#include "Engine/SceneEnd.h"

#include <QPointer>
#include <QQuickItem>
#include <QVariant>

#include <algorithm>
#include <cmath>
#include <limits>

namespace Engine {

// Either a single tween, which uses `duration`, `ease` and `apply`, or a group, which has
// `children` and takes its length from them.
struct Tween::Animation
{
    QPointer<QObject> target;
    // Tells a target that was destroyed, which ends the tween, from one that never existed, as in
    // pause(). Both leave `target` null.
    bool needsTarget = false;
    double delay = 0;
    double duration = 0;
    int loops = 1;
    Loop loopKind = Loop::Restart;
    QEasingCurve ease = QEasingCurve(Ease::OutQuad);
    std::function<void()> begin;
    std::function<void(double)> apply;
    std::function<void()> end;
    std::vector<std::shared_ptr<Animation>> children;
    bool inTurn = false;

    // Read for tweens on the runner only. A child gets its time from its group.
    double startedAt = 0;
    bool begun = false;
    bool over = false;
    // The last round shown. A group compares it with the current one to notice that a new round
    // has begun.
    int round = 0;

    // A group is alive while at least one of its targets is.
    bool isAlive() const
    {
        if (!needsTarget || (target && !SlowEnd::covers(target)))
            return true;
        // Children without a target don't count, so a pause can't keep a group alive after its
        // last target is gone.
        return std::ranges::any_of(children, [](const auto &child) { return child->needsTarget && child->isAlive(); });
    }

    double roundLength() const
    {
        if (children.empty())
            return duration;
        double length = 0;
        // Lengths of 0.3, 0.1 and 0.1 give 0.5 in turn, but 0.3 together.
        for (const auto &child : children)
            length = inTurn ? length + child->length() : std::max(length, child->length());
        return length;
    }

    double length() const
    {
        // The delay counts once, not in each round: a delay of 0.5 and three rounds of 0.2 last
        // 1.1. After an endless child, the later children of a group in turn don't get to start.
        return loops < 0 ? std::numeric_limits<double>::infinity() : delay + roundLength() * loops;
    }

    void restart()
    {
        begun = false;
        over = false;
        round = 0;
    }

    // Shows the state at `seconds` after the start.
    void seek(double seconds)
    {
        if (over || seconds < delay)
            return;
        // Must come before any action: `begin` and `apply` hold plain pointers to the target. A
        // tween that ends here doesn't run its end action.
        if (!isAlive()) {
            over = true;
            return;
        }
        // Only now, after the delay, is the start value read, so it includes what earlier tweens
        // have changed.
        if (!begun) {
            begun = true;
            if (begin)
                begin();
        }
        const double inRounds = seconds - delay;
        const double each = roundLength();
        const bool ended = loops >= 0 && inRounds >= each * loops;
        // With a delay of 0.5 and three rounds of 0.2, 0.95 s gives 0.45 in rounds: round 2,
        // counted from 0, at 0.05. Once ended, the last round is shown at its full length. A
        // length of 0 must not be divided by.
        const int current = ended ? loops - 1 : (each > 0 ? int(inRounds / each) : 0);
        showRound(current, ended ? each : inRounds - each * current, each);
        // An action called by showRound() may have killed this tween; its end action must then not
        // run. `over` is set first, so the end action already sees the tween as not running.
        if (ended && !over) {
            over = true;
            if (end)
                end();
        }
    }

    void showRound(int current, double inRound, double length)
    {
        const bool backwards = loopKind == Loop::BackAndForth && current % 2 == 1;
        if (children.empty()) {
            // A tween without length goes straight to its final state.
            const double progress = length > 0 ? std::min(1.0, inRound / length) : 1;
            if (apply)
                apply(ease.valueForProgress(backwards ? 1 - progress : progress));
            round = current;
            return;
        }
        if (current > round) {
            // A frame rarely falls exactly on the end of a round. The children are first taken to
            // that end, so that they reach their final values and run their end actions before
            // they are reset.
            seekChildren(length);
            for (const auto &child : children)
                child->restart();
            round = current;
        }
        seekChildren(inRound);
    }

    void seekChildren(double seconds)
    {
        double offset = 0;
        for (const auto &child : children) {
            // In turn, with lengths 0.3, 0.1 and 0.1, a time of 0.35 gives the first child 0.35,
            // which ends it, and the second 0.05. The third isn't touched before 0.4. Together,
            // the offset stays 0. `over` is checked each time because a child's action may kill
            // the group.
            if (seconds < offset || over)
                return;
            child->seek(seconds - offset);
            if (inTurn)
                offset += child->length();
        }
    }
};

namespace {

Tween group(std::vector<Tween> tweens, bool inTurn)
{
    auto animation = std::make_shared<Tween::Animation>();
    animation->inTurn = inTurn;
    for (const Tween &tween : tweens) {
        // Otherwise the runner would advance the tween as well, from its own start time. Every
        // handle passed in must hold a tween.
        TweenRunner::instance().remove(tween.animation().get());
        animation->children.push_back(tween.animation());
        animation->needsTarget |= tween.animation()->needsTarget;
    }
    TweenRunner::instance().add(animation);
    return Tween(animation);
}

// Changes a value from what it is when the tween starts to `to`.
Tween changeTo(QObject *target, double to, double seconds, std::function<double()> read,
               std::function<void(double)> write)
{
    // Shared by the two functions below: one stores the start value, the other reads it in each
    // frame. From 40 to 100, a progress of 0.25 writes 55.
    const auto from = std::make_shared<double>(0);
    return tween(
        target, seconds, [=](double progress) { write(*from + (to - *from) * progress); }, [=] { *from = read(); });
}

} // namespace

// Affects single tweens only, as a group passes plain time on to its children.
Tween &Tween::ease(Ease type)
{
    m_animation->ease = QEasingCurve(type);
    return *this;
}

Tween &Tween::delay(double seconds)
{
    m_animation->delay = seconds;
    return *this;
}

Tween &Tween::loops(int count, Loop kind)
{
    m_animation->loops = count;
    m_animation->loopKind = kind;
    return *this;
}

Tween &Tween::onEnd(std::function<void()> action)
{
    m_animation->end = std::move(action);
    return *this;
}

void Tween::kill() const
{
    if (!m_animation)
        return;
    // A child of a group isn't on the runner's list, so this flag is what makes the group's next
    // seek() skip it.
    m_animation->over = true;
    TweenRunner::instance().remove(m_animation.get());
}

void Tween::complete() const
{
    if (!isRunning())
        return;
    // An endless tween has no end to jump to, so the round it is in becomes its last.
    if (m_animation->loops < 0)
        m_animation->loops = m_animation->round + 1;
    m_animation->seek(m_animation->length());
    TweenRunner::instance().remove(m_animation.get());
}

bool Tween::isRunning() const
{
    return m_animation && !m_animation->over && m_animation->isAlive();
}

Tween tween(QObject *target, double seconds, std::function<void(double)> apply, std::function<void()> begin)
{
    auto animation = std::make_shared<Tween::Animation>();
    animation->target = target;
    animation->needsTarget = target != nullptr;
    // A negative time counts as 0, which ends the tween the first time it is advanced.
    animation->duration = std::max(0.0, seconds);
    animation->apply = std::move(apply);
    animation->begin = std::move(begin);
    TweenRunner::instance().add(animation);
    return Tween(animation);
}

Tween tweenValue(QObject *target, double from, double to, double seconds, std::function<void(double)> apply)
{
    return tween(target, seconds, [=](double progress) { apply(from + (to - from) * progress); });
}

Tween moveTo(QQuickItem *item, QPointF position, double seconds)
{
    const auto from = std::make_shared<QPointF>();
    return tween(
        item, seconds, [=](double progress) { item->setPosition(*from + (position - *from) * progress); },
        [=] { *from = item->position(); });
}

Tween moveXTo(QQuickItem *item, double x, double seconds)
{
    return changeTo(
        item, x, seconds, [=] { return item->x(); }, [=](double value) { item->setX(value); });
}

Tween moveYTo(QQuickItem *item, double y, double seconds)
{
    return changeTo(
        item, y, seconds, [=] { return item->y(); }, [=](double value) { item->setY(value); });
}

Tween scaleTo(QQuickItem *item, double scale, double seconds)
{
    return changeTo(
        item, scale, seconds, [=] { return item->scale(); }, [=](double value) { item->setScale(value); });
}

// Curves such as OutBack go past 1 on the way, so the value is clamped to the valid range for
// opacity.
Tween fadeTo(QQuickItem *item, double opacity, double seconds)
{
    return changeTo(
        item, opacity, seconds, [=] { return item->opacity(); },
        [=](double value) { item->setOpacity(std::clamp(value, 0.0, 1.0)); });
}

Tween rotateTo(QQuickItem *item, double degrees, double seconds)
{
    return changeTo(
        item, degrees, seconds, [=] { return item->rotation(); }, [=](double value) { item->setRotation(value); });
}

// The name in `property` isn't copied, only its address. It must stay valid as long as the tween,
// as a string literal does. Each channel is clamped because a curve may overshoot.
Tween colourTo(QObject *target, const char *property, const QColor &colour, double seconds)
{
    const auto from = std::make_shared<QColor>();
    const auto mix = [=](double progress) {
        const auto channel = [=](float start, float end) {
            return float(std::clamp(start + (end - start) * progress, 0.0, 1.0));
        };
        target->setProperty(property, QColor::fromRgbF(channel(from->redF(), colour.redF()),
                                                       channel(from->greenF(), colour.greenF()),
                                                       channel(from->blueF(), colour.blueF()),
                                                       channel(from->alphaF(), colour.alphaF())));
    };
    return tween(target, seconds, mix, [=] { *from = target->property(property).value<QColor>(); });
}

// As in colourTo(), `property` must outlive the tween.
Tween propertyTo(QObject *target, const char *property, double value, double seconds)
{
    return changeTo(
        target, value, seconds, [=] { return target->property(property).toDouble(); },
        [=](double current) { target->setProperty(property, current); });
}

Tween shake(QQuickItem *item, double distance, double seconds)
{
    constexpr double Swings = 4;
    const auto start = std::make_shared<double>(0);
    return tween(
               item, seconds,
               [=](double progress) {
                   // The sine is 0 at both ends, which brings the item back to its start, and the
                   // factor (1 - progress) lets the swings fade. With a distance of 10, the first
                   // peak, at progress 1/16, is 9.375.
                   item->setX(*start + distance * (1 - progress) * std::sin(progress * Swings * 2 * M_PI));
               },
               [=] { *start = item->x(); })
        .ease(Ease::Linear);
}

Tween punchScale(QQuickItem *item, double amount, double seconds)
{
    const auto start = std::make_shared<double>(1);
    return tween(
               item, seconds,
               [=](double progress) {
                   // One and a half swings: larger, smaller, larger. From scale 1 with an amount
                   // of 0.2, the low point at progress 0.5 is 0.9.
                   item->setScale(*start + amount * (1 - progress) * std::sin(progress * 3 * M_PI));
               },
               [=] { *start = item->scale(); })
        .ease(Ease::Linear);
}

Tween inTurn(std::vector<Tween> tweens)
{
    return group(std::move(tweens), true);
}

Tween together(std::vector<Tween> tweens)
{
    return group(std::move(tweens), false);
}

Tween pause(double seconds)
{
    return tween(nullptr, seconds, {});
}

Tween call(QObject *target, std::function<void()> action)
{
    // Having no duration, it runs its action as soon as its time comes, but not if the target has
    // been destroyed by then.
    return tween(target, 0, {}).onEnd(std::move(action));
}

void killTweens(const QObject *target)
{
    TweenRunner::instance().killFor(target);
}

TweenRunner &TweenRunner::instance()
{
    static TweenRunner *runner = new TweenRunner;
    return *runner;
}

void TweenRunner::add(const std::shared_ptr<Tween::Animation> &animation)
{
    FrameLoop::instance().catchUp();
    animation->startedAt = FrameLoop::instance().time();
    m_running.push_back(animation);
    FrameLoop::instance().wake();
}

void TweenRunner::remove(const Tween::Animation *animation)
{
    for (auto &running : m_running) {
        // Erasing here would shift the entries while step() goes through them by index. The empty
        // slot stays until step() clears it.
        if (running.get() == animation)
            running.reset(); // removed after the frame
    }
}

void TweenRunner::killFor(const QObject *target)
{
    // Goes down into groups, since their children aren't on the list. The lambda gets itself as an
    // argument to be able to recurse. End actions of the killed tweens don't run, but a group
    // around them plays on.
    const auto kill = [target](const auto &self, Tween::Animation &animation) -> void {
        if (animation.needsTarget && animation.target == target)
            animation.over = true;
        for (const auto &child : animation.children)
            self(self, *child);
    };
    for (const auto &running : m_running) {
        if (running)
            kill(kill, *running);
    }
}

void TweenRunner::step(double time)
{
    // The count is fixed first, so tweens added by an action wait for the next step.
    for (size_t i = 0, count = m_running.size(); i < count; ++i) {
        const auto animation = m_running[i]; // a copy, because an end action may remove it or add others
        if (animation)
            animation->seek(time - animation->startedAt);
    }
    std::erase_if(m_running,
                  [](const auto &animation) { return !animation || animation->over || !animation->isAlive(); });
}

} // namespace Engine
