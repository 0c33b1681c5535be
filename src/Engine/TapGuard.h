#pragma once

#include <QObject>
#include <QPointer>
#include <QRectF>

#include <vector>

class QQuickItem;

namespace Engine {

// A finger presses what the player has seen there. So a press is held back
// - from a button that came to its place when the finger was on its way already, or was uncovered there by what went
//   from under the finger;
// - from a button under a finger that taps on, quickly and at about the same place, when it came there since the
//   finger began, or has had its press;
// - from all that stands in a list that still rolls: the press stops it.
// Held-back presses keep no button waiting, unless they follow each other so fast that nobody means them.
//
// The stage shows it every press, the kit's PressArea is watched and asks it. Two properties of that make the
// exceptions: `mayBeTappedOn` takes every press outside a rolling list, `repeats` may be pressed again and again.
class TapGuard : public QObject
{
    Q_OBJECT
    Q_MOC_INCLUDE(<QQuickItem>)

public:
    static constexpr double SecondsToSee = 0.2;
    static constexpr double SecondsToRest = 0.6;

    static TapGuard &instance();

    Q_INVOKABLE void watch(QQuickItem *button);
    void look(); // in every frame
    void lookClosely();
    void press(QPointF windowPoint); // before any item hears of it
    void release();
    void forget(); // the finger has rested

    Q_INVOKABLE bool holdsBackPress() const { return m_holdsBack; } // the one that is on its way
    bool wouldHoldBack(QPointF windowPoint);
    bool isTappingIn(const QRectF &windowArea) const;

    // For who taps by name, such as with a screen reader: the way of a finger, if one could reach the item now. What
    // lies further down a list comes into sight first.
    Q_INVOKABLE void tap(QQuickItem *item);

private:
    struct Button
    {
        QPointer<QQuickItem> item;
        QRectF place;
        double since = Never; // when it came to its place
        bool isSpent = false; // pressed or covered since the finger began
    };
    static constexpr double Never = 1e300;

    const Button *find(const QQuickItem *item) const;
    void lookUnderFinger();

    std::vector<Button> m_buttons;
    std::vector<QPointer<QQuickItem>> m_pressedLists;
    QPointF m_lastPoint;
    QPointer<QQuickItem> m_underFinger; // there
    double m_uncoveredAt = 0;
    double m_pressedAt = -Never;
    double m_lastFrame = 0;
    double m_lastLook = 0;
    double m_beganAt = 0;
    double m_restedAt = 0;
    bool m_holdsBack = false;
};

// Whether something else that takes presses lies over the item there. A button that is off takes none, but is seen.
bool isCovered(QQuickItem *item, QPointF windowPoint);

} // namespace Engine
