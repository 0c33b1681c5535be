#pragma once

#include <QObject>
#include <QPointer>
#include <QRectF>

#include <vector>

class QQuickItem;

namespace Engine {

// Decides which presses count, depending on what they cost:
// - A `harmless` button accepts every press at once.
// - All other buttons spend something, start an ad, give something up or make a permanent choice. They accept a press
//   only if the player can see the price, has had time to notice it, and isn't tapping so fast that they can't have
//   looked. If they come up where a finger has just pressed something else, the first press doesn't count. The same is
//   true if the button itself was free when the finger pressed it, and now costs gems.
// - Nothing in a list that is still scrolling accepts a press: it stops the list.
//
// The stage reports every press here before any item gets it. Each PressArea of the Kit registers itself and asks
// whether a press counts.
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
    void press(QPointF windowPoint, int finger = 0, bool isAlone = true); // called before any item gets the press
    void release(QPointF windowPoint, int finger = 0);
    void forget(); // treats everything on the screen as already seen

    Q_INVOKABLE bool holdsBack(QPointF windowPoint) const; // the press that is being delivered there
    bool wouldHoldBack(QPointF windowPoint);
    bool isTappingIn(const QRectF &windowArea) const;
    double secondsUntouched() const; // since a finger last came down or was lifted
    // For keys that do the same as a button, such as the back key. A rejected key counts at the next calm try, even if
    // the button isn't in sight. Without a button, every key counts.
    bool acceptsKey(const QQuickItem *button);

    // For players who choose buttons by name, for example with a screen reader: presses the item like a finger, if a
    // finger could reach it. Scrolls lists to it first.
    Q_INVOKABLE void tap(QQuickItem *item);

private:
    static constexpr double Never = 1e300;

    struct Button
    {
        QPointer<QQuickItem> item;
        QRectF place;
        QString label;        // the button's text, including a price
        double since = Never; // when its price appeared or changed
        double movedAt = 0;
        double triedAt = -Never; // when it last rejected a press
        double freeAt = -Never;  // when the finger last used it without paying gems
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
    bool wasRejected(const Button &button) const;
    bool hasComeUp(const Button &button, QPointF windowPoint) const;
    static bool isNoLongerFree(const Button &button);
    bool isSeen(const Button &button) const;

    std::vector<Button> m_buttons;
    std::vector<Finger> m_otherFingers; // fingers that came down on a button while another was already down
    std::vector<QPointF> m_heldBack;    // rejected presses of fingers that are still down
    std::vector<QPointer<QQuickItem>> m_pressedLists;
    QPointer<QQuickItem> m_lastPressed; // null if nothing was there
    bool m_onlyStoppedList = false;     // the last press pressed nothing
    QPointF m_lastPoint;
    double m_pressedAt = -Never;
    double m_touchedAt = -Never;
    double m_lastFrame = 0;
    double m_lastLook = 0;
};

// Whether another item that accepts presses covers this one there. A disabled button accepts none, but is visible.
bool isCovered(QQuickItem *item, QPointF windowPoint);
// Whether an item is drawn above another one, wherever both are in the window. False if one contains the other.
bool isInFrontOf(const QQuickItem *item, const QQuickItem *other);

} // namespace Engine
