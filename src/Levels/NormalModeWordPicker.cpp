#include "Levels/NormalModeWordPicker.h"

#include "Engine/Device.h"
#include "Engine/Saves.h"
#include "SaveData/NormalModeDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "SaveData/WordRunDataHandler.h"
#include "Shell/GameManager.h"

#include <QSet>

namespace Pelmora {

template<typename T>
static T anyOf(const QList<T> &list)
{
    return list.isEmpty() ? T() : list[randomInt(0, int(list.size()))];
}

QString pickWord(QStringList worldWords, const QStringList &dailyWords, const QStringList &recent)
{
    const QSet<QString> known(dailyWords.begin(), dailyWords.end());
    worldWords.removeIf([&](const QString &word) { return !known.contains(word); });
    const int draws = std::max(1, int(worldWords.size()));
    for (int i = 0; i < draws; ++i) {
        const QString word = anyOf(worldWords.isEmpty() ? dailyWords : worldWords);
        if (!recent.contains(word))
            return word;
    }
    return anyOf(dailyWords);
}

QStringList daysToCome(const QStringList &dailyWords, int today)
{
    constexpr int Enough = 365;
    return today > 0 && dailyWords.size() - today >= Enough ? dailyWords.mid(today) : dailyWords;
}

int pickLength(QList<int> lengths, const QList<int> &recent)
{
    const qsizetype count = recent.size();
    if (lengths.size() > 1 && count >= 2 && recent[count - 1] == recent[count - 2])
        lengths.removeOne(recent.last());
    return anyOf(lengths);
}

QString NormalModeWordPicker::GetWordForLevelAndChapter(NormalModeConfigManager::Place place) const
{
    constexpr int LengthsToSave = 2;
    const QString &language = m_levels.language;
    const GameManager &game = *GameManager::Instance();
    NormalModeDataHandler &saved = *SaveDataManager::Instance()->NormalModeDataHandler;
    WordRunDataHandler &wordRun = *SaveDataManager::Instance()->WordRunDataHandler; // keeps the lengths of both modes
    const QList<int> possible = game.GetLanguageInfoByLanguageName(language).difficulties;

    const SaveAsOne together;
    QList<int> lengths = wordRun.GetLastLengthsPlayed(language);
    int length = m_levels.GetLevel(place).GetRandomDifficulty(possible);
    if (length <= 1)
        length = pickLength(possible, lengths);
    lengths.append(length);
    wordRun.SaveLastLengthsPlayed(language, lengths.mid(std::max<qsizetype>(0, lengths.size() - LengthsToSave)));

    QStringList recent = saved.GetLastWordsPlayed(language);
    const QString word = pickWord(m_levels.GetConfigForWorldNumber(place.world).GetWordsByDifficulty(length),
                                  daysToCome(game.DailyWords.value(length), GameManager::ElapsedDays()), recent);
    if (word.isEmpty())
        return {};
    recent.append(word);
    saved.SaveLastWordsPlayed(
        language, recent.mid(std::max<qsizetype>(0, recent.size() - m_levels.GetNumberOfLastWordsToSave())));
    return word;
}

} // namespace Pelmora
