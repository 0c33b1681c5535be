#pragma once

#include <QString>

namespace Player {

// Fails the test when words on the screen are cut off, smaller than 11 pixels in a window of 360, or under others.
void expectReadable(const QString &screen);
void photographWords(const QString &name); // a picture in which all words can be read

} // namespace Player
