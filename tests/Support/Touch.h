#pragma once

#include <QPointF>

#include <functional>

// Fingers on the screen. The events take the way of a phone's: through the window system, so that Qt itself makes of
// them what buttons, lists and keys get.
namespace Touch {

void press(QPointF windowPoint, int finger = 0);
void move(QPointF windowPoint, int finger = 0);
void release(int finger = 0);
QPointF lastPress();

// With two fingers: the second comes down before the first has left. Looks round after each press.
void tapTogether(QPointF first, QPointF second, const std::function<void()> &pressed = {});

} // namespace Touch
