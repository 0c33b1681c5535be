#pragma once

#include "Core/Core.h"
#include "Engine/Tween.h"

#include <QList>
#include <QPointer>
#include <QQuickItem>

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

    enum From { Below, Above };                                 // Above: covers no keys or names below the place
    void PlayClickRequest(QPointF position, From side = Below); // presses there again and again
    void StopClickRequest() { hide(); }

    void StartHandPath(const QList<QPointF> &points); // travels along them again and again
    void PlayHandPath();                              // from the start
    void StopHandPath() { hide(); }

private:
    void hide();
    void placeAt(QPointF canvasPoint);

    QPointer<QQuickItem> m_hand; // goes with its container
    QList<QPointF> m_path;
    Tween m_motion;
};

} // namespace Pelmora
