#pragma once

#include "Core/Core.h"
#include "Core/Tutorial/HandPlace.h"
#include "Core/Tutorial/PressWatcher.h"
#include "Engine/Task.h"
#include "Engine/Tween.h"

#include <QList>
#include <QPointer>
#include <QQuickItem>

#include <memory>

namespace Pelmora {

// The pointing hand of a tutorial. Initially hidden. Positions are canvas points: see CanvasMiddle().
class TutorialHandController
{
public:
    explicit TutorialHandController(QQuickItem *handContainer);
    ~TutorialHandController();
    TutorialHandController(const TutorialHandController &) = delete;
    TutorialHandController &operator=(const TutorialHandController &) = delete;

    // Shows the hand pressing a button repeatedly. It doesn't block anything: it is visible only while the button can
    // be tapped and doesn't move, and disappears for good when the player presses something else.
    void PointAt(QQuickItem *button);
    // Shows the hand pressing the item repeatedly until StopClickRequest().
    void PlayClickRequest(const QQuickItem *item) { pressAt(PlaceBeside(item, m_hand, m_place)); }
    void StopClickRequest();

    void StartHandPath(const QList<QPointF> &points); // moves along the points repeatedly
    void PlayHandPath();                              // restarts from the first point
    void StopHandPath() { hide(); }

private:
    Task<> follow(QPointer<QQuickItem> button);
    void pressAt(const HandPlace &place);
    void hide();
    void placeAt(QPointF canvasPoint);

    QPointer<QQuickItem> m_hand; // destroyed with its container
    HandPlace m_place;
    QList<QPointF> m_path;
    Tween m_motion;
    TaskHandle m_following;
    std::unique_ptr<PressWatcher> m_presses;
};

} // namespace Pelmora
