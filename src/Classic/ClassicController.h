#pragma once

#include "Classic/ClassicScreen.h"
#include "Classic/Results/FinishedGame.h"
#include "Core/GameEvents/GameResults.h"
#include "Economy/Category.h"
#include "Engine/Scenes.h"
#include "SaveData/SaveDataManager.h"
#include "Shell/GameManager.h"
#include "Shell/ModeRecord.h"

#include <QtQml/qqmlregistration.h>

namespace Pelmora {

// What all classic modes share, from the opening of the scene to the way back. A mode derives from it and says which
// word is played, where guesses are kept, and what follows a game. Its scene is short:
//
//     EndlessController {
//         id: game
//         screen: parts
//         ClassicScene { id: parts; game: game; widgets: ["Classic/BoardPreviewWidget", ...] }
//     }
class ClassicController : public BaseGameController, public FinishedGame
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Use the controller of a mode")
    Q_PROPERTY(Pelmora::ClassicScreen *screen MEMBER screen)
    Q_PROPERTY(QString title READ ResultTitle NOTIFY titleChanged)
    Q_PROPERTY(QString picture READ ResultPicture NOTIFY titleChanged)
    Q_PROPERTY(bool decorations READ hasDecorations CONSTANT)

public:
    ClassicController(const QString &mode, QQuickItem *parent); // as it is registered

    const ModeRecord Record;

    virtual Task<> Open() = 0; // in the scene that was just loaded, and still covered
    Q_INVOKABLE virtual void ShowInfoPopup();

    TopBar *GetTopBar() const { return screen->topBar; }
    ClassicScreen *screen = nullptr;

    void GuessAccepted(const CheckWordResult &result) override;
    void HandleValidWord(const CheckWordResult &result) override;
    void GoToNextRow() override;
    void ShowLoseGame() override { HandleLoss(); }
    // Counts the game, cheers and shows the results.
    Task<> GameOver(bool didWin, int attempts) override;
    void RevealedKeyboardLettersCallback(const QList<KeyboardButton *> &keys) override;
    void RevealedKeyboardLettersCorrectCallback(const QList<KeyboardButton *> &keys) override;
    void Exit() override;
    void ShowInterAndContinue() override;
    void GoOn(std::function<void()> next); // from the results, once; a new level is shown before

signals:
    void titleChanged();

protected:
    void created() override;
    static QString language() { return GameManager::Instance()->SelectedLanguageName(); }

    // --- The course of a level ---
    // Keys and rows come a few in each frame: together they would take longer than a frame has. Await it before
    // StartLevel().
    Task<> PrepareScreen(int rows, int wordLength);
    void StartLevel(const QString &word, const QStringList &attempts, int rows);
    void OfferHints(bool randomLetter, bool incorrectLetters, bool correctLetters = true);
    virtual WordList ValidWords(const QString &word) const; // the guesses that are taken
    bool RowsHaveNoEnd = false;                             // a wrong guess adds one, and the level cannot be lost
    virtual void OfferIsOpen() {}                           // of more rows; the game waits for the answer
    virtual void RowAdded() {}                              // by the offer
    Task<> AddRows(int amount);                             // shows those that were bought; then the game goes on
    virtual QString LevelName() const = 0;                  // for analytics: a date, or the number of the level
    virtual void SaveRevealedKeys(const QStringList &labels) = 0;
    void GiveUp(const QString &reason); // without a word there is no game: back to the menu, which says so

    // --- After a game ---
    // In one saved change with the last guess: a mode saves what the game brings and costs, adds the missions that it
    // counts for, and calls the base version, which tells everybody else.
    virtual void CountGame(GameResult result);
    virtual Task<> BeforeResults(bool didWin); // the cheers are over
    void ReportToAnalytics(bool didWin, int wordsWon, const std::function<void()> &ownEvent);
    Task<> Celebrate(int attempts); // once the last letters have turned
    // Where ads come after a level; and the offer to remove them.
    Task<> ShowInterstitial(bool didWin);
    virtual QString AdPlacement() const { return Record.name; }
    void ShowResults(bool didWin);
    virtual bool IncludesButtonsToWidgets() const { return false; } // see EndGameScreen::Setup()
    virtual bool BringsAd() const { return true; }                  // before the next level
    virtual void ContinueToNextLevel();

    // --- Leaving. Exit() asks whether that is possible now, and says in the log why not. ---
    virtual void Leave();                              // tells that the game was closed, and goes back to the menu
    virtual QString ExitDetails() const { return {}; } // the mode's own part of the line in the log

private:
    bool hasRowsLeft() const;
    bool MayExit() const;
    Task<> showNewLevelBefore(std::function<void()> next);
    Task<> continueAfterAd();
    bool m_goesOn = false; // once
    static bool hasDecorations();
    void setUpHints();
};

QString levelTitle(int level); // "Level 3"

// For ModeRecord::start.
template<typename Game>
void openClassicScene()
{
    if (auto *game = Scenes::instance().find<Game>())
        startTask(game, game->Open());
}

// For ModeRecord::Played: of a handler of saves, as in wordsWithin<&SaveDataManager::EndlessDataHandler>.
template<auto Handler>
int wordsWithin(int guesses)
{
    return (SaveDataManager::Instance()->*Handler)->GetCompletedWordCountByAttempt(guesses);
}

} // namespace Pelmora
