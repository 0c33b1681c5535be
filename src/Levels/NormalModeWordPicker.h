#pragma once

#include "Levels/NormalModeConfigManager.h"

namespace Pelmora {

// Chooses the answer of a level, and remembers what was played lately.
class NormalModeWordPicker
{
public:
    explicit NormalModeWordPicker(const NormalModeConfigManager &levels) : m_levels(levels) {}

    // Null when the language has no words of that length.
    QString GetWordForLevelAndChapter(NormalModeConfigManager::Place place) const;

private:
    const NormalModeConfigManager &m_levels;
};

// A word of the world that was not played lately, if there is one, or else one of the daily words. The world's own that
// are no daily words don't count: those lists are looked after.
QString pickWord(QStringList worldWords, const QStringList &dailyWords, const QStringList &recent);

// The daily words that other modes draw from: those from today on. Days that have been keep words that speakers took
// off the list since. All of them when few are left.
QStringList daysToCome(const QStringList &dailyWords, int today);

// The length of a random word: never the same three times in a row.
int pickLength(QList<int> lengths, const QList<int> &recent);

} // namespace Pelmora
