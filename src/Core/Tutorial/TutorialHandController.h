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

// The pointing hand of a tutorial. It is made hidden, and moves by itself once it is asked to. Places are canvas
// points: see CanvasMiddle().
class TutorialHandController
{
public:
    explicit TutorialHandController(QQuickItem *handContainer);
    ~TutorialHandController();
    TutorialHandController(const TutorialHandController &) = delete;
    TutorialHandController &operator=(const TutorialHandController &) = delete;

    // Presses at a button again and again. It holds nobody: it is seen only while the button rests within reach, and
    // goes for good when the player presses something else.
    void PointAt(QQuickItem *button);
    void PlayClickRequest(const QQuickItem *item)
    {
        pressAt(PlaceBeside(item, m_hand, m_place));
    } // until it is stopped
    void StopClickRequest();

    void StartHandPath(const QList<QPointF> &points); // travels along them again and again
    void PlayHandPath();                              // from the start
    void StopHandPath() { hide(); }

private:
    Task<> follow(QPointer<QQuickItem> button);
    void pressAt(const HandPlace &place);
    void hide();
    void placeAt(QPointF canvasPoint);

    QPointer<QQuickItem> m_hand; // goes with its container
    HandPlace m_place;
    QList<QPointF> m_path;
    Tween m_motion;
    TaskHandle m_following;
    std::unique_ptr<PressWatcher> m_presses;
};

} // namespace Pelmora
