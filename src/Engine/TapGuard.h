#pragma once

#include <QObject>
#include <QPointer>
#include <QRectF>

#include <vector>

class QQuickItem;

namespace Engine {

// A finger that taps on decides nothing. A press that follows the last one quickly, at about the same place, reaches
// only a button that stood there, uncovered, ever since the finger began, and that it has not pressed yet. All others
// wait until the finger has rested.
//
// The stage shows it every press, and the kit's PressArea asks it. Two properties of that make the exceptions:
// `mayBeTappedOn` takes every press, `repeats` may be pressed again and again.
class TapGuard : public QObject
{
    Q_OBJECT
    Q_MOC_INCLUDE(<QQuickItem>)

public:
    static constexpr double SecondsToRest = 0.6;

    static TapGuard &instance();

    void press(QPointF windowPoint); // before any item hears of it
    void forget();                   // the finger has rested

    Q_INVOKABLE bool holdsBackPress() const { return m_holdsBack; } // the one that is on its way
    bool wouldHoldBack(QPointF windowPoint) const;
    bool isTappingIn(const QRectF &windowArea) const;

    // For who taps by name, such as with a screen reader: the way of a finger, if one could reach the item now. What
    // lies further down a list comes into sight first.
    Q_INVOKABLE void tap(QQuickItem *item);

private:
    struct Button
    {
        QPointer<QQuickItem> item;
        QRectF place; // when the finger began
    };

    void noteButtonsIn(QQuickItem *item);

    std::vector<Button> m_seen;
    QPointF m_lastPoint;
    double m_restedAt = 0;
    bool m_holdsBack = false;
};

} // namespace Engine
