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

// The guess engine: a mode derives from it, starts a game with StartNewGame() and says in HandleValidWord() how a guess
// goes on. Its template lays out a GuessArea and hands over the parts:
//
//     DailyWordController {
//         wordPanel: area.wordPanel; keyboard: area.keyboard; submitButton: area.submitButton; message: area.message
//         exitButton: page.backButton; helpButton: help
//         Page { id: page; headerItems: IconButton { id: help; iconName: "UI/help" }
//             GuessArea { id: area; anchors.fill: parent } }
//     }
//
// A submitted guess runs: check, OnWordValidated, GuessAccepted(), the reveal of the row, HandleValidWord(). The mode
// then calls GoToNextRow(), HandleVictory() or HandleLoss(), or waits and does so later. An invalid guess only shakes
// the row. What is typed while the letters turn goes to the next row.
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

    // --- The game as it stands ---
    GameMode CurrentGameMode = GameMode::Undefined;
    bool DidPlayerWin = false;
    QStringList Attempts;  // the guesses of the current word
    QString UserInputWord; // what is typed on the current row
    QString CorrectWord;   // upper case
    int CurrentWordRow = 0;
    int MaxAttempts = 0;
    int TotalWordsPlayed = 0;
    int Difficulty() const { return int(CorrectWord.size()); }
    const LanguageInfo &Language() const { return m_language; }

    // --- Parts of the screen; a mode may lack any of the last four ---
    WordPanelController *wordPanel = nullptr; // its parent item is the board area
    KeyboardController *Keyboard = nullptr;
    Pelmora::SubmitButton *SubmitButton = nullptr;
    QQuickItem *helpButton = nullptr; // "interactable" is `enabled`; both emit clicked()
    QQuickItem *exitButton = nullptr;
    QQuickItem *message = nullptr; // a Toast
    LevelCompleteScreen *playerLevelCompleteScreen = nullptr;

    // --- What a mode may change; call the base version as well ---
    virtual void StartNewGame(const QString &correctWord, const QStringList &currentAttempts, int attempts,
                              const QString &language, const WordList &validWords);
    virtual void GoToNextRow();
    virtual void GuessAccepted(const CheckWordResult &) {}       // it is among the attempts: to be saved at once
    virtual void HandleValidWord(const CheckWordResult &result); // when its letters have turned
    virtual void RevealLetterByIndex(int index);
    virtual void EnableLevelCompleteScreen(std::function<void()> onScreenClosed);

    // --- What every mode says for itself ---
    virtual void Exit() = 0; // the exit button and the back key
    virtual int GetEndGamePurchasesCount() = 0;
    virtual int GetCurrentStreak() = 0;
    virtual void ShowLoseGame() = 0;
    virtual void AddAdditionalRows(int amount) = 0; // paid for: saves them before it returns
    virtual void SaveAttempt(bool didWin, bool lastAttempt) = 0;
    virtual Task<> GameOver(bool didWin, int attempts) = 0;
    virtual void RevealedRandomLetterCallback(int indexToReveal) = 0;
    virtual void RevealedKeyboardLettersCallback(const QList<KeyboardButton *> &pickedButtons) = 0;
    virtual void RevealedKeyboardLettersCorrectCallback(const QList<KeyboardButton *> &pickedButtons) = 0;
    virtual QList<int> GetRevealedIndexes() = 0;
    virtual QStringList GetRevealedKeyboardLabels() = 0;
    virtual void SetGameViewActive(bool state); // shows or hides board, keyboard and submit button

    // --- Hints: each ends with its callback above, or does nothing when there is nothing left to reveal ---
    void RevealRandomLetter();
    void RevealIncorrectKeyboardLetters();
    void RevealCorrectKeyboardLetters();
    QList<int> unknownIndexes() const;                      // what the letter hint can still reveal
    QList<KeyboardButton *> unknownKeys(bool inWord) const; // and the keyboard hints

    void HandleVictory(); // may come before the letters have turned: see SecondsToReveal()
    void HandleLoss();
    double SecondsToReveal() const;                  // of the last guess; 0 when it is seen
    LetterTileController *GetTile(int column) const; // on the current row; null outside of it

    // Counts a won word for the first day's statistics; filled at start-up. A mode whose words don't count says so.
    static inline std::function<void()> CountFirstDayWord;
    bool CountsFirstDayWords = true;

signals:
    void OnWordValidated(const QString &guess, const QString &answer, const Pelmora::CheckWordResult &result);
    void OnWordValidationFinished(); // typing goes on: on the next row, or on this one after an invalid guess

protected:
    void created() override;
    void enabled() override; // these two listen to the back key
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
    QStringList m_typedAhead; // meanwhile
    double m_revealedAt = 0;
    Tween m_shake;
};

} // namespace Pelmora
