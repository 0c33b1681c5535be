#pragma once

#include "Core/Core.h"

#include <QStringList>

namespace Pelmora {

class RunDataHandler;

// Chooses the words of modes that are played in levels. Choices are remembered in the mode's save.

// Returns `wished` if the language has words of that length, otherwise a random length.
int newLength(RunDataHandler &saves, const QString &language, int wished);
// An upcoming daily word that wasn't played recently, or one of the level's own words if it has some. Null if the
// language has no words of that length.
QString newWord(RunDataHandler &saves, const QString &language, int length, int remembered,
                const QStringList &ownWords = {});

// --- The rules ---

// One of the level's own words that wasn't played lately, or else a daily word. Own words that aren't daily words are
// skipped, because only the daily lists are maintained.
QString pickWord(QStringList ownWords, const QStringList &dailyWords, const QStringList &recent);

// The daily words from today on, which other modes choose from. Past days still have words that native speakers have
// removed since. Returns all words when few are left.
QStringList daysToCome(const QStringList &dailyWords, int today);

// The length of a random word: never the same three times in a row.
int pickLength(QList<int> lengths, const QList<int> &recent);

} // namespace Pelmora
