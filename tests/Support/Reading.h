#pragma once

#include <QString>

namespace Player {

// Fails the test if texts are cut off, covered or too small, if popups show below others, or a page ends too early.
void expectReadable(const QString &screen);
void photographWords(const QString &name); // takes a picture and calls expectReadable()

} // namespace Player
