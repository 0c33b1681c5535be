#pragma once

#include "Core/GameLogic/BaseGameController.h"
#include "Core/Hints/ClassicHintsController.h"
#include "Core/Widgets/TopBar.h"
#include "Engine/DateTime.h"
#include "GameModes/Daily/InstructionPopupLocalisation.h"
#include "GameModes/EndGamePanel/EndGamePanelController.h"
#include "GameModes/ExtraTries/EndGamePurchaseController.h"
#include "GameModes/Results/EndGameScreen.h"
#include "GameModes/Results/FinishedGame.h"

#include <QPointer>
#include <QtQml/qqmlregistration.h>

#include <optional>

namespace Pelmora {

class DailyWordStatisticsController;

// The word of a day: one for each word length, the same for all players of a language. Every guess is saved as it is
// made, so that a game that was left goes on where it stood; a finished day is shown with its results.
class DailyWordController : public BaseGameController, public FinishedGame
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(Pelmora::EndGameScreen *endGameScreen MEMBER endGameScreen)
    Q_PROPERTY(Pelmora::EndGamePanelController *endGamePanelController MEMBER endGamePanelController)
    Q_PROPERTY(Pelmora::EndGamePurchaseController *endGamePurchaseController MEMBER endGamePurchaseController)
    Q_PROPERTY(Pelmora::TopBar *topBar MEMBER topBar)
    Q_PROPERTY(Pelmora::ClassicHintsController *hintBar MEMBER hintBar)
    Q_PROPERTY(Pelmora::InstructionPopupLocalisation *instructionPopup MEMBER instructionPopup)
    Q_PROPERTY(QString infoLabel MEMBER infoLabel NOTIFY dayChanged)
    Q_PROPERTY(QString flagImage MEMBER flagImage NOTIFY dayChanged)
    Q_PROPERTY(bool decorations MEMBER decorations NOTIFY dayChanged)

public:
    using BaseGameController::BaseGameController;

    DateTime SelectedDate;
    int GameDifficulty = 0; // letters of the word

    // A word index counts the days from GameManager::InitialDate(); -1 is today's word, asked for from the menu.
    void StartDailyWord(int difficulty, int attemptsCount, int wordIndex);

    QString LoadedDateString() const; // "yyyyMMdd"
    int CurrentAttempt() const { return CurrentWordRow + 1; }
    int GetLoadedWordIndex() const { return _loadedWordIndex; }
    TopBar *GetTopBar() const { return topBar; }
    void ShowStatistics(); // once the player has seen a new level
    Q_INVOKABLE void ShowInfoPopup();

    void HandleValidWord(const CheckWordResult &result) override;
    void Exit() override;
    int GetEndGamePurchasesCount() override;
    int GetCurrentStreak() override;
    void ShowLoseGame() override { HandleLoss(); }
    void AddAdditionalRows(int amount) override;
    void SaveAttempt(bool didWin, bool lastAttempt) override;
    Task<> GameOver(bool didWin, int attempts) override;
    void RevealedRandomLetterCallback(int indexToReveal) override;
    void RevealedKeyboardLettersCallback(const QList<KeyboardButton *> &pickedButtons) override;
    void RevealedKeyboardLettersCorrectCallback(const QList<KeyboardButton *> &pickedButtons) override;
    QList<int> GetRevealedIndexes() override;
    QStringList GetRevealedKeyboardLabels() override;

    QString ResultTitle() const override { return infoLabel; }
    QString ResultPicture() const override { return flagImage; }
    void ShareResult() override;

signals:
    void dayChanged();
    void OnGuessHandled(const Pelmora::CheckWordResult &result); // for the guidance of the first game
    void OnGameOver();

protected:
    void created() override;

private:
    void setUpHints();
    void showDay();
    void showReplay(bool didWin);
    void sayThatThereIsNoWord();
    void stakeStreak();
    void keepStreak();
    Task<> addRows(int amount);
    Task<> openStatistics();

    // The steps after a game, in their order; see GameOver().
    void reportGame(bool didWin, int attempts);
    void rewardWin(int attempts);
    Task<> showInterstitial(bool didWin);
    void showResults(bool didWin);

    EndGameScreen *endGameScreen = nullptr;
    EndGamePanelController *endGamePanelController = nullptr;
    EndGamePurchaseController *endGamePurchaseController = nullptr;
    TopBar *topBar = nullptr;
    ClassicHintsController *hintBar = nullptr;
    InstructionPopupLocalisation *instructionPopup = nullptr;
    QPointer<DailyWordStatisticsController> m_statistics; // made when first asked for
    QString infoLabel;                                    // the day
    QString flagImage;
    bool decorations = false;

    int _loadedWordIndex = -1;
    bool _calendarEntryPoint = false;  // leads back to the calendar
    std::optional<int> m_stakedStreak; // while the offer of more rows is open
};

// The list of daily words begins anew at its end. Empty when the list is.
QString dailyWordAt(const QStringList &words, int index);

} // namespace Pelmora
