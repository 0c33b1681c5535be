#pragma once

#include <QPointF>

#include <functional>

// Fingers on the screen. The events go through the window system, as on a phone, so that Qt itself turns them into
// events for buttons, lists and keys.
namespace Touch {

void press(QPointF windowPoint, int finger = 0);
void move(QPointF windowPoint, int finger = 0);
void release(int finger = 0);
QPointF lastPress();

// With two fingers: the second one presses before the first is lifted. Calls `pressed` after each press.
void tapTogether(QPointF first, QPointF second, const std::function<void()> &pressed = {});

} // namespace Touch
