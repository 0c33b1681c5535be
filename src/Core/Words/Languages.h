#pragma once

#include "Core/LanguageInfo.h"
#include "Core/WordList.h"

#include <QHash>
#include <QList>
#include <QStringList>

namespace Pelmora {

// The words of a language; the hashes are indexed by word length.
struct LanguageWords
{
    QHash<int, QStringList> daily; // one word per day
    QHash<int, WordList> guesses;  // all words that the game accepts
    QStringList endless;
    QStringList tutorial;
};

QList<LanguageInfo> loadLanguages();                    // in display order; loaded once
QString defaultLanguageName();                          // "English"
LanguageInfo findLanguage(const QString &languageName); // an empty LanguageInfo if there is no such language
LanguageWords loadLanguageWords(const QString &languageName);

// For word files that aren't part of the game's assets. If a file is broken, logs the reason and returns an empty hash.
QHash<int, QStringList> readDailyWords(const QByteArray &json);
QHash<int, WordList> readGuesses(const QByteArray &json);

} // namespace Pelmora
