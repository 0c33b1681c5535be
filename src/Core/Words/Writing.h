#pragma once

#include "Core/LanguageInfo.h"
#include "Core/Words/WordValidator.h"

#include <QList>
#include <QString>

namespace Pelmora {

inline const QString DeleteKey = QStringLiteral("Delete");

// Turns key presses into letters, depending on the language. These functions get the word typed so far; typeKey() and
// eraseKey() return the new word, which is unchanged if the key doesn't fit.
QString typeKey(const QString &word, const QString &key, int length, const LanguageInfo &language);
QString eraseKey(const QString &word, const LanguageInfo &language);
bool isComplete(const QString &word, int length, const LanguageInfo &language);

// Returns the game's letter for a letter typed on a hardware keyboard.
QString foldLetter(const QString &typed, const LanguageInfo &language);

// The result for one key of a guess. In Korean, keys are parts of the letters on the board, and each part is compared
// with the same part of the answer's letter.
struct KeyCheck
{
    QString key;
    int letter = 0; // index of the letter on the board
    LetterCheck check = LetterCheck::Default;
    bool operator==(const KeyCheck &) const = default;
};
QList<KeyCheck> checkKeys(const QString &guess, const QString &answer, const LanguageInfo &language); // in typing order
// Returns the parts to show on each letter's tile; no parts in languages where each key is a letter.
QList<QList<KeyCheck>> checkParts(const QString &guess, const QString &answer, const LanguageInfo &language);

// Returns all letters that a key can type: with a cycle key, there are more than the one on its label.
QStringList lettersOfKey(const QString &label, const LanguageInfo &language);
bool isKeyInWord(const QString &label, const QString &word, const LanguageInfo &language);

} // namespace Pelmora
