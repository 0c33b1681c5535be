#pragma once

#include <QString>

namespace Player {

// A picture in which all words can be read: fails the test when one ends in dots, because it has too little room.
void photographWords(const QString &name);

} // namespace Player
