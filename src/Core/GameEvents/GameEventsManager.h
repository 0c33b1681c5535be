/*
 * Turns plain calls from the game modes into Qt signals, with one data struct per kind of mode. A
 * report method fills the struct from its arguments, from the save it is given or, for daily
 * words, through ReadDailyGame, and emits it. With Qt's default connections, listeners on the same
 * thread run before the report method returns, so they see the game as it is at that moment.
 */
#pragma once

#include "Core/GameEvents/GameEvents.h"
#include "Engine/Service.h"

#include <QObject>

#include <functional>

namespace Pelmora {

// The event bus: game modes report their events here, and other features connect to count, reward or log them.
class GameEventsManager : public QObject, public Service<GameEventsManager>
{
    Q_OBJECT

public:
    // Describes the state of a day's word, from its save. Set at start-up.
    std::function<DailyGameEvents::Data(const DateTime &date, int addedAttempts)> ReadDailyGame;

    // Describes the day with 0 added attempts.
    void DailyGameStarted(const DateTime &date);
    // The added attempts are handed to ReadDailyGame. If that isn't set, they become the total.
    void DailyGameFinished(const DateTime &date, int addedAttempts);
    void DailyGameClosed(const DateTime &date, int addedAttempts);

    // `levelData` is the save of the finished level, as it was before the next one started.
    void EndlessGameStarted(int level) { emit OnEndlessGameStart({level}); }
    // Reads only the sizes of the save's lists, so the event holds no reference to the save.
    template<typename LevelData>
    void EndlessGameFinished(int level, int addedAttempts, const LevelData &levelData)
    {
        emit OnEndlessGameOver(describe(level, addedAttempts, levelData));
    }
    // Gets no save, so the level's attempts and hints stay 0 in this event.
    void EndlessGameClosed(int level, int addedAttempts);

    // Tutorial levels share the data type of endless levels but have their own signals, so
    // listeners for endless games don't hear of them.
    void FTUETutorialGameStarted(int level) { emit OnFTUETutorialGameStart({level}); }
    template<typename LevelData>
    void FTUETutorialGameFinished(int level, int addedAttempts, const LevelData &levelData)
    {
        emit OnFTUETutorialGameOver(describe(level, addedAttempts, levelData));
    }
    // As for endless levels, attempts and hints stay 0.
    void FTUETutorialGameClosed(int level, int addedAttempts);

    void WordRunGameStarted(int level);
    // A win emits OnWordRunGameOver and then OnWordRunGameVictory, a defeat only the first. A
    // counter connected to both would count a win twice.
    void WordRunGameFinished(int level, bool didWin);
    // Pass isGameOver as false if the player leaves in the middle of a level; the event then says
    // UnfinishedGame whatever didWin is.
    void WordRunGameClosed(int level, bool isGameOver, bool didWin);

    void NormalModeGameStarted(int level);
    // Emits OnNormalModeGameOver and then either OnNormalModeVictory or OnNormalModeLoss.
    void NormalModeGameFinished(int level, bool didWin);
    void NormalModeGameClosed(int level, bool isGameOver, bool didWin);

    void PlayerNameChanged(const QString &name) { emit OnPlayerNameChanged(name); }
    void TrelluneGameFinished(bool isVictory) { emit OnTrelluneGameOver(isVictory); }
    void SeltraneGameFinished(bool isVictory) { emit OnSeltraneGameOver(isVictory); }

    static int hintsUsed(int revealedLetters, int revealedKeys); // calculated from what the save lists as revealed

    void BoardZoomOpen() { emit OnBoardZoomOpen(); }
    void BoardZoomClose() { emit OnBoardZoomClose(); }
    void LeaderboardPanelOpen() { emit OnLeaderboardPanelOpen(); }
    void LeaderboardPanelClose() { emit OnLeaderboardPanelClose(); }

signals:
    // The types are spelled with their full namespace because Qt's meta-object system records
    // parameter types as they are written.
    void OnDailyGameStart(const Pelmora::DailyGameEvents::Data &data);
    void OnDailyGameOver(const Pelmora::DailyGameEvents::Data &data);
    void OnDailyGameClosed(const Pelmora::DailyGameEvents::Data &data);

    void OnEndlessGameStart(const Pelmora::EndlessGameEvents::Data &data);
    void OnEndlessGameOver(const Pelmora::EndlessGameEvents::Data &data);
    void OnEndlessGameClosed(const Pelmora::EndlessGameEvents::Data &data);

    void OnFTUETutorialGameStart(const Pelmora::EndlessGameEvents::Data &data);
    void OnFTUETutorialGameOver(const Pelmora::EndlessGameEvents::Data &data);
    void OnFTUETutorialGameClosed(const Pelmora::EndlessGameEvents::Data &data);

    void OnWordRunGameStart(const Pelmora::WordRunGameEvents::Data &data);
    void OnWordRunGameOver(const Pelmora::WordRunGameEvents::Data &data);
    void OnWordRunGameVictory(const Pelmora::WordRunGameEvents::Data &data);
    void OnWordRunGameClosed(const Pelmora::WordRunGameEvents::Data &data);

    // This data type is an alias of the word run's, so only the signal tells the two modes apart.
    void OnNormalModeGameStart(const Pelmora::NormalModeGameEvents::Data &data);
    void OnNormalModeGameOver(const Pelmora::NormalModeGameEvents::Data &data);
    void OnNormalModeVictory(const Pelmora::NormalModeGameEvents::Data &data);
    void OnNormalModeLoss(const Pelmora::NormalModeGameEvents::Data &data);
    void OnNormalModeClosed(const Pelmora::NormalModeGameEvents::Data &data);

    void OnPlayerNameChanged(const QString &name); // for screens that show the name
    void OnTrelluneGameOver(bool isVictory);
    void OnSeltraneGameOver(bool isVictory);

    // Carries no data, so it suits listeners that don't care which mode was closed.
    void OnGameModeClosed(); // after any of the ...Closed signals above

    void OnBoardZoomOpen();
    void OnBoardZoomClose();
    void OnLeaderboardPanelOpen();
    void OnLeaderboardPanelClose();

private:
    // Shared by the three daily reports, so that they all describe a day in the same way.
    DailyGameEvents::Data describeDay(const DateTime &date, int addedAttempts) const;

    // Works with any save type whose attempts, revealedLetters and revealedKeyboardLabels have a
    // size().
    template<typename LevelData>
    static EndlessGameEvents::Data describe(int level, int addedAttempts, const LevelData &levelData)
    {
        // The size is cast because braces don't allow narrowing to int. One revealed letter and 5
        // keyboard labels count as 1 + 2 = 3 hints.
        return {level, addedAttempts, int(levelData.attempts.size()),
                hintsUsed(int(levelData.revealedLetters.size()), int(levelData.revealedKeyboardLabels.size()))};
    }
};

} // namespace Pelmora
