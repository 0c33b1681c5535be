#pragma once

#include <QString>

namespace Player {

// Fails the test if texts on the screen are cut off, covered, or smaller than 11 pixels in a window 360 pixels wide.
void expectReadable(const QString &screen);
void photographWords(const QString &name); // takes a picture and calls expectReadable()

} // namespace Player
