#pragma once

#include <QObject>
#include <QPointer>
#include <QRectF>

#include <vector>

class QQuickItem;

namespace Engine {

// Decides which presses count. What a press costs makes the difference:
// - A `harmless` button accepts every press at once.
// - All others spend something, start an ad, give something up or choose for good. They accept a press when the player
//   has had the time to see them, as they are now, and isn't drumming: tapping on so fast that nobody has looked.
// - Nothing in a list that still rolls accepts a press: it stops the list.
//
// The stage reports every press before any item gets it. The kit's PressArea is watched, and asks here.
class TapGuard : public QObject
{
    Q_OBJECT
    Q_MOC_INCLUDE(<QQuickItem>)

public:
    static constexpr double SecondsToSee = 0.5;
    static constexpr double SecondsToRest = 0.6;

    static TapGuard &instance();

    Q_INVOKABLE void watch(QQuickItem *button);
    void look(); // in every frame
    void lookClosely();
    void press(QPointF windowPoint, int finger = 0, bool isAlone = true); // before any item gets it
    void release(QPointF windowPoint, int finger = 0);
    void forget(); // the player has seen everything that is on the screen now

    Q_INVOKABLE bool holdsBack(QPointF windowPoint) const; // the press that is being delivered there
    bool wouldHoldBack(QPointF windowPoint);
    bool isTappingIn(const QRectF &windowArea) const;

    // For players who tap by name, such as with a screen reader: presses the item as a finger would, if one could reach
    // it now. Lists scroll to it first.
    Q_INVOKABLE void tap(QQuickItem *item);

private:
    static constexpr double Never = 1e300;

    struct Button
    {
        QPointer<QQuickItem> item;
        QRectF place;
        QString label;        // what it says, its price included
        double since = Never; // when it came in sight, or changed
        double movedAt = 0;
        double triedAt = -Never; // when it last refused a press
    };

    struct Finger
    {
        int id;
        QPointF point;
        QPointer<QQuickItem> button;
    };

    Button *find(const QQuickItem *item);
    static void clickFor(const Finger &finger, QPointF windowPoint);
    bool isDrumming() const;
    bool isSeen(const Button &button) const;

    std::vector<Button> m_buttons;
    std::vector<Finger> m_otherFingers; // that came down while one rested on the screen, each on a button
    std::vector<QPointF> m_heldBack;    // the presses of the fingers that are down
    std::vector<QPointer<QQuickItem>> m_pressedLists;
    QPointF m_lastPoint;
    double m_pressedAt = -Never;
    double m_lastFrame = 0;
    double m_lastLook = 0;
};

// Whether something else that takes presses lies over the item there. A button that is off takes none, but is seen.
bool isCovered(QQuickItem *item, QPointF windowPoint);

} // namespace Engine
