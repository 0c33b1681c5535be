/*
 * Fills the data of each event and emits its signals. Daily events are described by describeDay(),
 * and the results of word run and normal mode by levelData(). The methods for closing a mode emit
 * its own signal first and the general OnGameModeClosed last, so listeners of the general one can
 * rely on the specific event having been sent.
 */
#include "Core/GameEvents/GameEventsManager.h"

namespace Pelmora {

namespace {

WordRunGameEvents::Data levelData(int level, bool isGameOver, bool didWin)
{
    using WordRunGameEvents::GameState;
    // didWin is ignored while the game isn't over.
    return {level, !isGameOver ? GameState::UnfinishedGame : didWin ? GameState::Victory : GameState::Defeat};
}

} // namespace

DailyGameEvents::Data GameEventsManager::describeDay(const DateTime &date, int addedAttempts) const
{
    // Without a reader the event is still sent, but its state stays UnfinishedGame and its hints
    // stay 0.
    if (ReadDailyGame)
        return ReadDailyGame(date, addedAttempts);
    DailyGameEvents::Data data;
    data.levelDate = date;
    data.totalAttemptsCount = addedAttempts;
    return data;
}

int GameEventsManager::hintsUsed(int revealedLetters, int revealedKeys)
{
    constexpr int KeysPerHint = 3;
    // Rounds up, so a started group of three keys counts as a whole hint: 2 letters and 4 keys
    // make 2 + 6 / 3 = 4 hints. No keys add nothing.
    return revealedLetters + (revealedKeys + KeysPerHint - 1) / KeysPerHint;
}

void GameEventsManager::DailyGameStarted(const DateTime &date)
{
    emit OnDailyGameStart(describeDay(date, 0));
}

void GameEventsManager::DailyGameFinished(const DateTime &date, int addedAttempts)
{
    emit OnDailyGameOver(describeDay(date, addedAttempts));
}

void GameEventsManager::DailyGameClosed(const DateTime &date, int addedAttempts)
{
    emit OnDailyGameClosed(describeDay(date, addedAttempts));
    emit OnGameModeClosed();
}

void GameEventsManager::EndlessGameClosed(int level, int addedAttempts)
{
    emit OnEndlessGameClosed({level, addedAttempts});
    emit OnGameModeClosed();
}

void GameEventsManager::FTUETutorialGameClosed(int level, int addedAttempts)
{
    emit OnFTUETutorialGameClosed({level, addedAttempts});
    emit OnGameModeClosed();
}

void GameEventsManager::WordRunGameStarted(int level)
{
    // The state keeps its default, UnfinishedGame.
    emit OnWordRunGameStart({level});
}

void GameEventsManager::WordRunGameFinished(int level, bool didWin)
{
    // Both signals carry the same data, with the state already set to Victory or Defeat.
    const WordRunGameEvents::Data data = levelData(level, true, didWin);
    emit OnWordRunGameOver(data);
    if (didWin)
        emit OnWordRunGameVictory(data);
}

void GameEventsManager::WordRunGameClosed(int level, bool isGameOver, bool didWin)
{
    emit OnWordRunGameClosed(levelData(level, isGameOver, didWin));
    emit OnGameModeClosed();
}

void GameEventsManager::NormalModeGameStarted(int level)
{
    emit OnNormalModeGameStart({level});
}

void GameEventsManager::NormalModeGameFinished(int level, bool didWin)
{
    const NormalModeGameEvents::Data data = levelData(level, true, didWin);
    emit OnNormalModeGameOver(data);
    // Unlike in word run, a defeat has a signal of its own here.
    didWin ? emit OnNormalModeVictory(data) : emit OnNormalModeLoss(data);
}

void GameEventsManager::NormalModeGameClosed(int level, bool isGameOver, bool didWin)
{
    emit OnNormalModeClosed(levelData(level, isGameOver, didWin));
    emit OnGameModeClosed();
}

} // namespace Pelmora
