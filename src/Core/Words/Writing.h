#pragma once

#include "Core/LanguageInfo.h"
#include "Core/Words/WordValidator.h"

#include <QList>
#include <QString>

namespace Pelmora {

inline const QString DeleteKey = QStringLiteral("Delete");

// How the keys of a language become letters. All of them take the word as typed so far and answer the word after the
// key; a key that does not fit changes nothing.
QString typeKey(const QString &word, const QString &key, int length, const LanguageInfo &language);
QString eraseKey(const QString &word, const LanguageInfo &language);
bool isComplete(const QString &word, int length, const LanguageInfo &language);

// What the game takes for a letter of a hardware keyboard.
QString foldLetter(const QString &typed, const LanguageInfo &language);

// What a guess says about one of the letters that keys give: for Korean these are parts of the letters on the board,
// and each is compared with the same part of the answer's letter.
struct KeyCheck
{
    QString key;
    int letter = 0; // index of the letter on the board
    LetterCheck check = LetterCheck::Default;
    bool operator==(const KeyCheck &) const = default;
};
QList<KeyCheck> checkKeys(const QString &guess, const QString &answer, const LanguageInfo &language); // as typed
// For each letter of the guess the parts that its tile shows: none where a key is a letter.
QList<QList<KeyCheck>> checkParts(const QString &guess, const QString &answer, const LanguageInfo &language);

// All that a key can give: with a cycle key more than its label.
QStringList lettersOfKey(const QString &label, const LanguageInfo &language);
bool isKeyInWord(const QString &label, const QString &word, const LanguageInfo &language);

} // namespace Pelmora
