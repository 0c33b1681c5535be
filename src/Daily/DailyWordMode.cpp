/*
 * Links daily words to missions, game events and the calendar. Both mission functions rely on the
 * achievement types for single word lengths being consecutive enum values in order of length, so
 * an offset turns a length into a type and back. The description of a day is put together from its
 * saved game without changing it, while keeping a day open writes to the reward data.
 */
#include "Daily/DailyWordMode.h"

#include "Core/GameEvents/GameEventsManager.h"
#include "Engine/Device.h"
#include "SaveData/DailyDataHandler.h"
#include "SaveData/DailyRewardDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "Shell/GameManager.h"

namespace Pelmora {

// The word lengths that have a mission type of their own.
static constexpr int FirstLength = 4;
static constexpr int LastLength = 7;

int wordLengthOf(AchievementType mission)
{
    // The type right after CompleteXDailyWordsWith4Letter gives 4 + 1 = 5. Types before it, or
    // more than three after it, land outside 4 to 7 and become 0.
    const int length = FirstLength + int(mission) - int(AchievementType::CompleteXDailyWordsWith4Letter);
    return length >= FirstLength && length <= LastLength ? length : 0;
}

QList<AchievementType> missionsOfDailyWin(int wordLength)
{
    QList<AchievementType> missions = {AchievementType::CompleteXDailyWords,
                                       AchievementType::FindXWordsInLessThanYTries,
                                       AchievementType::FindXDailyWordsInLessThanYTries,
                                       AchievementType::PlayXLevelsInATotal,
                                       AchievementType::CompleteYourFirstWord,
                                       AchievementType::CompleteATotalOfXLevelsInClassicMode};
    // A word of 6 letters adds the type two places after the one for 4 letters. Without the range
    // check, another length would be cast to an unrelated type.
    if (wordLength >= FirstLength && wordLength <= LastLength)
        missions.append(
            AchievementType(int(AchievementType::CompleteXDailyWordsWith4Letter) + wordLength - FirstLength));
    return missions;
}

// A result counts as new when guesses were made since the day was opened.
DailyGameEvents::Data describeDailyGame(const DateTime &date, int addedAttempts)
{
    using DailyGameEvents::GameState;
    const GameManager &game = *GameManager::Instance();
    DailyGameEvents::Data data;
    data.levelDate = date;
    // Language and difficulty come from the current selection, so the date has to belong to a game
    // of that selection.
    const auto day = saved<DailyDataHandler>().GetSaveData(game.SelectedLanguageName(), game.SelectedDifficulty, date);
    if (!day)
        return data;
    // An unfinished day keeps the default state, but its counts are still filled in below.
    if (day->maxAttempts > 0 && day->isFinished()) {
        const bool isNew = addedAttempts > 0;
        data.gameState = day->didWin ? (isNew ? GameState::Victory : GameState::PreviousVictory)
                                     : (isNew ? GameState::Defeat : GameState::PreviousDefeat);
    }
    data.levelResetCount = day->resetCount;
    data.totalAttemptsCount = int(day->attempts.size());
    data.totalHintsUsed =
        GameEventsManager::hintsUsed(int(day->revealedIndexes.size()), int(day->revealedKeyboardLabels.size()));
    return data;
}

void keepDayOpen(const DateTime &day, int wordLength, const QString &language)
{
    if (day < today())
        saved<DailyRewardDataHandler>().UnlockDayByDate(day.year(), day.month(), day.day(), wordLength, language);
}

} // namespace Pelmora
