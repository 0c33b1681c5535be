/*
 * Connects the daily word to the general game flow. One function finds the loaded scene, builds
 * its keyboard and board and opens the selected day; the other sums up a saved day for the game
 * events. Both take language and word length from GameManager and keep no state of their own.
 */
#include "GameModes/Daily/DailyWordMode.h"

#include "Core/GameEvents/GameEventsManager.h"
#include "Engine/Scenes.h"
#include "GameModes/Daily/DailyWordController.h"
#include "SaveData/DailyDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "Shell/GameManager.h"

namespace Pelmora {

namespace {

// Keys and rows come a few in each frame: together they would take longer than a frame has.
Task<> start(DailyWordController *scene)
{
    const GameManager &game = *GameManager::Instance();
    const int length = game.SelectedDifficulty;
    const int rows = GameManager::AttemptsPerDifficulty(length);
    const LanguageInfo language = game.GetLanguageInfoByLanguageName(game.SelectedLanguageName());
    co_await scene->Keyboard->PrepareKeyboard(language);
    co_await scene->wordPanel->PrepareBoard(rows, length, language.languageId);
    // Comes last because a saved day brings its guesses back, and these need the finished keyboard
    // and rows.
    scene->StartDailyWord(length, rows, game.SelectedWordIndex);
}

} // namespace

void startSelectedDailyWord()
{
    // Does nothing when the current scene holds no daily word.
    if (auto *scene = Scenes::instance().find<DailyWordController>())
        startTask(scene, start(scene));
}

// A result counts as new when guesses were made since the day was opened.
DailyGameEvents::Data describeDailyGame(const DateTime &date, int addedAttempts)
{
    using DailyGameEvents::GameState;
    const GameManager &game = *GameManager::Instance();
    DailyGameEvents::Data data;
    data.levelDate = date;
    const auto day = SaveDataManager::Instance()->DailyDataHandler->GetSaveData(game.SelectedLanguageName(),
                                                                                game.SelectedDifficulty, date);
    // A day without a save has only its date filled in; the other fields keep their defaults.
    if (!day)
        return data;
    // An unfinished day keeps the default state. A lost day that is merely looked at has 0 added
    // attempts and becomes PreviousDefeat; one lost after 2 new guesses becomes Defeat.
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

} // namespace Pelmora
