#pragma once

#include "Core/Core.h"
#include "Engine/Tween.h"

#include <QPointer>
#include <QQuickItem>

#include <functional>

namespace Pelmora {

// The message box of a tutorial. Initially hidden.
class TutorialCommandController
{
public:
    // Places the point `pivot` of the box at the canvas point `position`: (0, 0) is the box's lower left corner, (1, 1)
    // its upper right one.
    TutorialCommandController(QQuickItem *container, QPointF position, QPointF pivot, double width, double height);
    ~TutorialCommandController();
    TutorialCommandController(const TutorialCommandController &) = delete;
    TutorialCommandController &operator=(const TutorialCommandController &) = delete;

    // `callback` runs when the message is fully visible.
    void ShowCommand(const QString &message, std::function<void()> callback = {});
    void HideCommand(std::function<void()> callback = {});
    void EnableTapToContinue(bool enable); // shows or hides the line that asks for a tap

private:
    QPointer<QQuickItem> m_box; // destroyed with its container
    Tween m_motion;
};

} // namespace Pelmora
