#pragma once

#include "Core/Core.h"

#include <QStringList>

namespace Pelmora {

class RunDataHandler;

// Which words come in a mode whose words stand in levels. What was chosen is remembered in its save.

// The wished length, where the language has it, or a random one.
int newLength(RunDataHandler &saves, const QString &language, int wished);
// One of the daily words to come that was not played lately; one of the level's own, if it has some. Null when the
// language has no words of that length.
QString newWord(RunDataHandler &saves, const QString &language, int length, int remembered,
                const QStringList &ownWords = {});

// --- The rules ---

// An own word that was not played lately, if there is one, or else one of the daily words. Own words that are no daily
// words don't count: those lists are looked after.
QString pickWord(QStringList ownWords, const QStringList &dailyWords, const QStringList &recent);

// The daily words that other modes draw from: those from today on. Days that have been keep words that speakers took
// off the list since. All of them when few are left.
QStringList daysToCome(const QStringList &dailyWords, int today);

// The length of a random word: never the same three times in a row.
int pickLength(QList<int> lengths, const QList<int> &recent);

} // namespace Pelmora
