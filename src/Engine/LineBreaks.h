#pragma once

#include <QString>

namespace Engine {

// Lines that read well. No short word stands alone on the last line of a long text. Japanese and Korean lines may break
// after any letter, in the middle of words, too: there the letters of each phrase are glued together with invisible
// word joiners. Placeholders stay as they are.
QString withGoodBreaks(QString text, const QString &languageId);

// A short value that never wraps, such as the time left.
QString inOneLine(QString text);

// What is read, without any care for lines: for messages to friends and others that leave the game.
QString plainText(QString text);

} // namespace Engine
