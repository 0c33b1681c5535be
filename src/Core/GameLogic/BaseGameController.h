#pragma once

#include "Core/Board/WordPanelController.h"
#include "Core/GameLogic/GameMode.h"
#include "Core/GameLogic/LevelCompleteScreen.h"
#include "Core/Keyboard/KeyboardController.h"
#include "Core/Keyboard/SubmitButton.h"
#include "Core/LanguageInfo.h"
#include "Core/WordList.h"
#include "Core/Words/Writing.h"
#include "Engine/Task.h"
#include "Engine/Tween.h"
#include "Engine/View.h"

#include <QStringList>

#include <functional>

namespace Pelmora {

// The guess engine. A mode derives from it, starts a game with StartNewGame() and decides in HandleValidWord() what
// follows a guess. Its QML template contains a GuessArea and assigns the parts (ClassicController does that itself):
//
//     PlayChallengeController {
//         wordPanel: area.wordPanel; keyboard: area.keyboard; submitButton: area.submitButton; message: area.message
//         exitButton: page.backButton
//         Page { id: page
//             GuessArea { id: area; anchors.fill: parent } }
//     }
//
// A submitted guess goes through these steps: the check, OnWordValidated, GuessAccepted(), the reveal of the row,
// HandleValidWord(). The mode then calls GoToNextRow(), HandleVictory() or HandleLoss(), immediately or later. An
// invalid guess only shakes the row. Letters typed during the reveal go to the next row.
class BaseGameController : public View
{
    Q_OBJECT
    Q_PROPERTY(Pelmora::WordPanelController *wordPanel MEMBER wordPanel)
    Q_PROPERTY(Pelmora::KeyboardController *keyboard MEMBER Keyboard)
    Q_PROPERTY(Pelmora::SubmitButton *submitButton MEMBER SubmitButton)
    Q_PROPERTY(QQuickItem *helpButton MEMBER helpButton)
    Q_PROPERTY(QQuickItem *exitButton MEMBER exitButton)
    Q_PROPERTY(QQuickItem *message MEMBER message)
    Q_PROPERTY(Pelmora::LevelCompleteScreen *playerLevelCompleteScreen MEMBER playerLevelCompleteScreen)

public:
    using View::View;

    // --- State of the current game ---
    GameMode CurrentGameMode = GameMode::Undefined;
    bool DidPlayerWin = false;
    QStringList Attempts;  // the guesses of the current word
    QString UserInputWord; // what is typed in the current row
    QString CorrectWord;   // upper case
    int CurrentWordRow = 0;
    int MaxAttempts = 0;
    int TotalWordsPlayed = 0;
    int Difficulty() const { return int(CorrectWord.size()); }
    const LanguageInfo &Language() const { return m_language; }

    // --- Parts of the screen; the last four are optional ---
    WordPanelController *wordPanel = nullptr; // its parent item is the board area
    KeyboardController *Keyboard = nullptr;
    Pelmora::SubmitButton *SubmitButton = nullptr;
    QQuickItem *helpButton = nullptr; // these two emit clicked()
    QQuickItem *exitButton = nullptr;
    QQuickItem *message = nullptr; // a Toast
    LevelCompleteScreen *playerLevelCompleteScreen = nullptr;

    // --- Modes may override these, and must call the base version ---
    virtual void StartNewGame(const QString &correctWord, const QStringList &currentAttempts, int attempts,
                              const QString &language, const WordList &validWords);
    virtual void GoToNextRow();
    virtual void GuessAccepted(const CheckWordResult &) {}       // the guess is in Attempts: save it now
    virtual void HandleValidWord(const CheckWordResult &result); // called after the reveal
    virtual void RevealLetterByIndex(int index);
    virtual void EnableLevelCompleteScreen(std::function<void()> onScreenClosed);

    // --- Every mode must implement these ---
    virtual void Exit() = 0; // called by the exit button and the back key
    virtual int GetEndGamePurchasesCount() = 0;
    virtual int GetCurrentStreak() = 0;
    virtual void ShowLoseGame() = 0;
    virtual void AddAdditionalRows(int amount) = 0; // the player has paid: save the rows before returning
    virtual void SaveAttempt(bool didWin, bool lastAttempt) = 0;
    virtual Task<> GameOver(bool didWin, int attempts) = 0;
    virtual void RevealedRandomLetterCallback(int indexToReveal) = 0;
    virtual void RevealedKeyboardLettersCallback(const QList<KeyboardButton *> &pickedButtons) = 0;
    virtual void RevealedKeyboardLettersCorrectCallback(const QList<KeyboardButton *> &pickedButtons) = 0;
    virtual QList<int> GetRevealedIndexes() = 0;
    virtual QStringList GetRevealedKeyboardLabels() = 0;
    // Optional: shows or hides the board, keyboard and submit button.
    virtual void SetGameViewActive(bool state);

    // --- Hints: each calls its callback above, or does nothing if nothing is left to reveal ---
    void RevealRandomLetter();
    void RevealIncorrectKeyboardLetters();
    void RevealCorrectKeyboardLetters();
    QList<int> unknownIndexes() const;                      // positions that the letter hint can still reveal
    QList<KeyboardButton *> unknownKeys(bool inWord) const; // keys that the keyboard hints can still reveal

    void HandleVictory(); // may be called during the reveal: see SecondsToReveal()
    void HandleLoss();
    double SecondsToReveal() const;                  // time left in the last guess's reveal, or 0
    LetterTileController *GetTile(int column) const; // in the current row; null if there is none

    // Counts a won word for the statistics of the first day; set at start-up. Modes whose words don't count set
    // CountsFirstDayWords to false.
    static inline std::function<void()> CountFirstDayWord;
    bool CountsFirstDayWords = true;

signals:
    void OnWordValidated(const QString &guess, const QString &answer, const Pelmora::CheckWordResult &result);
    // The player can type again: in the next row, or in the same one after an invalid guess.
    void OnWordValidationFinished();

protected:
    void created() override;
    void enabled() override; // enabled() and disabled() start and stop listening to the back key
    void disabled() override;

private slots:
    void exitByButton();

private:
    void pressKey(const QString &key);
    void submit();
    void refuse(const QString &reason);
    void showTyping(const QString &before);
    void showCursor();
    void acceptTyping(bool accept);
    void restoreAttempts();
    Task<> revealGuess(CheckWordResult result);
    void colourKeyboard(const QString &guess);
    void showRevealedLetters();
    QList<KeyboardButton *> pickKeys(bool inWord);
    void showKeyboardHint(const QString &label);

    LanguageInfo m_language;
    WordList m_validWords;
    QList<int> m_revealedIndexes;
    bool m_acceptsTyping = false;
    bool m_isRevealing = false;
    QStringList m_typedAhead; // during the reveal
    double m_revealedAt = 0;
    Tween m_shake;
};

} // namespace Pelmora
