#pragma once

#include <QString>

namespace Engine {

// Improves where a text wraps. A long text doesn't end with a short word alone on the last line. Japanese and Korean
// can wrap after any letter, even inside a word, so invisible word joiners keep each phrase together. Placeholders stay
// unchanged.
QString withGoodBreaks(QString text, const QString &languageId);

// For short values that must never wrap, such as the time left.
QString inOneLine(QString text);

// Undoes withGoodBreaks(), for text that leaves the game, such as messages to friends.
QString plainText(QString text);

} // namespace Engine
