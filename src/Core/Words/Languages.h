#pragma once

#include "Core/LanguageInfo.h"
#include "Core/WordList.h"

#include <QHash>
#include <QList>
#include <QStringList>

namespace Pelmora {

// The words of one language; the hashes go by word length.
struct LanguageWords
{
    QHash<int, QStringList> daily; // one for each day
    QHash<int, WordList> guesses;  // all that the game accepts
    QStringList endless;
    QStringList tutorial;
};

QList<LanguageInfo> loadLanguages();                    // in display order; read once
QString defaultLanguageName();                          // "English"
LanguageInfo findLanguage(const QString &languageName); // an empty one when there is none of that name
LanguageWords loadLanguageWords(const QString &languageName);

// For word files that come from elsewhere than the game's assets. Empty, with the reason in the log, when broken.
QHash<int, QStringList> readDailyWords(const QByteArray &json);
QHash<int, WordList> readGuesses(const QByteArray &json);

} // namespace Pelmora
