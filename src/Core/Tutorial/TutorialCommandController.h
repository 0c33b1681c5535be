#pragma once

#include "Core/Core.h"
#include "Engine/Tween.h"

#include <QPointer>
#include <QQuickItem>

#include <functional>

namespace Pelmora {

// The message box of a tutorial. It is made hidden.
class TutorialCommandController
{
public:
    // The point `pivot` of the box stands at the canvas point `position`: (0, 0) is its lower left corner, (1, 1) its
    // upper right one.
    TutorialCommandController(QQuickItem *container, QPointF position, QPointF pivot, double width, double height);
    ~TutorialCommandController();
    TutorialCommandController(const TutorialCommandController &) = delete;
    TutorialCommandController &operator=(const TutorialCommandController &) = delete;

    void ShowCommand(const QString &message, std::function<void()> callback = {}); // when it can be read
    void HideCommand(std::function<void()> callback = {});
    void EnableTapToContinue(bool enable); // the row that asks for a tap

private:
    QPointer<QQuickItem> m_box; // goes with its container
    Tween m_motion;
};

} // namespace Pelmora
