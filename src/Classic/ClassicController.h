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

// Base class of the classic modes, with everything they share from opening the scene to returning to the menu. A mode
// derives from it and defines which word is played, where guesses are saved and what follows a game. Its scene is
// short:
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
    ClassicController(const QString &mode, QQuickItem *parent); // `mode` is its registered name

    const ModeRecord Record;

    virtual Task<> Open() = 0; // called once the scene is loaded, while it is still covered
    Q_INVOKABLE virtual void ShowInfoPopup();

    TopBar *GetTopBar() const { return screen->topBar; }
    int GetTotalWordsPlayed() const { return TotalWordsPlayed; }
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
    void GoOn(std::function<void()> next); // leaves the results, only once; shows a new player level first

signals:
    void titleChanged();

protected:
    void created() override;
    static QString language() { return GameManager::Instance()->SelectedLanguageName(); }

    // --- The course of a level ---
    // Call it before PrepareScreen(), which creates the hints. By default the level offers all of them.
    void OfferHints(bool randomLetter, bool incorrectLetters, bool correctLetters = true);
    // Creates a few keys and rows in each frame, since all of them would take longer than one. Await it before
    // StartLevel().
    Task<> PrepareScreen(int rows, int wordLength);
    void StartLevel(const QString &word, const QStringList &attempts, int rows);
    virtual WordList ValidWords(const QString &word) const; // the accepted guesses
    bool RowsHaveNoEnd = false;                             // a wrong guess adds one, so the level can't be lost
    virtual void OfferIsOpen() {}                           // the offer of more rows; the game waits for the answer
    virtual void RowAdded() {}                              // a row from the offer
    Task<> AddRows(int amount);                             // shows the bought rows, then continues the game
    virtual QString LevelName() const = 0;                  // for analytics: a date, or the number of the level
    virtual void SaveRevealedKeys(const QStringList &labels) = 0;
    void GiveUp(const QString &reason); // when there is no word to play: returns to the menu, which shows a message

    // --- After a game ---
    // Runs in one saved change, which after a win also contains the last guess. A mode saves the game's rewards and
    // costs, may replace the missions it counts towards, and calls the base version, which notifies the other features.
    virtual void CountGame(GameResult result);
    virtual Task<> BeforeResults(bool didWin); // after the celebration
    void ReportToAnalytics(bool didWin, int wordsWon, const std::function<void()> &ownEvent);
    Task<> Celebrate(int attempts); // once the last letters have turned
    // Shows an ad if one is due after this level, and the offer to remove ads.
    Task<> ShowInterstitial(bool didWin);
    virtual QString AdPlacement() const { return Record.name; }
    void ShowResults(bool didWin);
    virtual bool IncludesButtonsToWidgets() const { return false; } // see EndGameScreen::Setup()
    virtual bool CountsForAds() const { return true; } // whether the word just finished brings the next ad closer
    virtual bool BringsAd() const { return true; }     // whether an ad may be shown before the next level
    virtual void ContinueToNextLevel();

    // --- Leaving. Exit() checks whether that is possible now, and logs why not. ---
    virtual void Leave();                              // signals that the game was closed, and returns to the menu
    virtual QString ExitDetails() const { return {}; } // added to the log message

private:
    bool hasRowsLeft() const;
    bool canStillGoOn() const;
    bool MayExit() const;
    Task<> showNewLevelBefore(std::function<void()> next);
    Task<> continueAfterAd();
    bool m_goesOn = false; // GoOn() was called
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

// For ModeRecord::Played, with the mode's save handler: wordsWithin<EndlessDataHandler>.
template<typename Handler>
int wordsWithin(int guesses)
{
    return saved<Handler>().GetCompletedWordCountByAttempt(guesses);
}

} // namespace Pelmora
