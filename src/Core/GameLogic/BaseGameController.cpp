/*
 * Runs a round of guessing words, from the pressed key to the revealed row. Key events reach
 * pressKey() and submit(); an accepted guess starts the revealGuess() task, which hands over to
 * HandleValidWord(), and GoToNextRow() opens the next row. GetTile() looks in the row given by
 * CurrentWordRow, so that must be moved before the tiles are touched. m_acceptsTyping and
 * m_isRevealing decide together whether a key is typed, queued or dropped. StartNewGame() has to
 * come first, since it sets the word, the language and the rows that the rest relies on.
 */
#include "Core/GameLogic/BaseGameController.h"

#include "Core/GameLogic/Rows.h"
#include "Core/Keyboard/KeyboardEvents.h"
#include "Core/Popups/AndroidNativeInput.h"
#include "Core/Words/Languages.h"
#include "Core/Words/Writing.h"
#include "Engine/Device.h"
#include "Engine/FrameLoop.h"
#include "Engine/Texts.h"
#include "Engine/Tween.h"

namespace Pelmora {

namespace {

constexpr int BaseRows = 6; // tiles are sized so that this many rows fit
constexpr int LettersPerKeyboardHint = 3;
constexpr double SecondsBetweenTiles = 0.13;
constexpr double SecondsAfterReveal = 0.08;
constexpr double SecondsBetweenHops = 0.07;
constexpr float ScrollSeconds = 0.3f;

// Doesn't dim the button: it is disabled for only a second during a reveal, so it would flicker.
void enable(QQuickItem *button, bool on)
{
    if (!button)
        return;
    button->setEnabled(on);
    button->setOpacity(1);
}

} // namespace

void BaseGameController::created()
{
    // The events come from one shared instance, so pressKey() and submit() test
    // isActiveInHierarchy() and ignore keys while this game isn't active.
    connect(&KeyboardEvents::instance(), &KeyboardEvents::OnKeyboardButtonPressed, this, &BaseGameController::pressKey);
    connect(&KeyboardEvents::instance(), &KeyboardEvents::OnSubmitButtonPressed, this, &BaseGameController::submit);
    // A QQuickItem has no clicked() of its own, so the signal is looked up by name at run time.
    // That form of connect() needs a slot, hence exitByButton().
    if (exitButton)
        connect(exitButton, SIGNAL(clicked()), this, SLOT(exitByButton()));
}

void BaseGameController::enabled()
{
    AndroidNativeInput::BackButtonPressed.add(this, &BaseGameController::Exit);
}

void BaseGameController::disabled()
{
    AndroidNativeInput::BackButtonPressed.remove(this, &BaseGameController::Exit);
}

void BaseGameController::exitByButton()
{
    Exit();
}

// --- Game flow ---

void BaseGameController::StartNewGame(const QString &correctWord, const QStringList &currentAttempts, int attempts,
                                      const QString &language, const WordList &validWords)
{
    CorrectWord = correctWord.toUpper();
    Attempts = currentAttempts;
    MaxAttempts = saneRows(attempts);
    UserInputWord.clear();
    DidPlayerWin = false;
    m_language = findLanguage(language);
    m_validWords = validWords;

    // Loading the keyboard clears its colours, and the rows must exist before old guesses can be
    // drawn, so both come before restoreAttempts().
    Keyboard->loadKeyboard(m_language);
    wordPanel->languageId = m_language.languageId;
    wordPanel->SetupBoard(MaxAttempts, Difficulty(), BaseRows);
    wordPanel->EnableScroll(MaxAttempts > BaseRows);
    restoreAttempts();
    wordPanel->AutomaticScrollToBottom(true, 0);

    // Saved hints come after restoreAttempts(), which leaves CurrentWordRow at the first free row.
    // Earlier, the letters would land in another row.
    m_revealedIndexes = GetRevealedIndexes();
    for (const QString &label : GetRevealedKeyboardLabels())
        showKeyboardHint(label);
    showRevealedLetters();
    acceptTyping(true);
}

void BaseGameController::restoreAttempts()
{
    // The member itself counts the loop because GetTile() reads it. With three saved guesses it
    // ends at 3, the zero-based index of the row to type in next.
    for (CurrentWordRow = 0; CurrentWordRow < Attempts.size(); ++CurrentWordRow) {
        const QString guess = Attempts[CurrentWordRow].toUpper();
        const QList<LetterCheck> checks = WordValidator::checkLetters(guess, CorrectWord);
        const QList<QList<KeyCheck>> parts = checkParts(guess, CorrectWord, m_language);
        for (int i = 0; i < guess.size(); ++i) {
            if (LetterTileController *tile = GetTile(i))
                tile->showAtOnce(guess.mid(i, 1), checks[i], parts[i]);
        }
        colourKeyboard(guess);
    }
}

void BaseGameController::GoToNextRow()
{
    UserInputWord.clear();
    ++CurrentWordRow;
    showRevealedLetters();
    acceptTyping(true);
    wordPanel->AutomaticScrollToBottom(false, ScrollSeconds);
    emit OnWordValidationFinished();
    enable(exitButton, true);
    enable(helpButton, true);
}

void BaseGameController::HandleValidWord(const CheckWordResult &)
{
    // Reads UserInputWord, which GoToNextRow() clears, so an override must call this before it
    // moves on.
    colourKeyboard(UserInputWord);
}

void BaseGameController::HandleVictory()
{
    DidPlayerWin = true;
    if (CountsFirstDayWords && CountFirstDayWord)
        CountFirstDayWord();
    for (int i = 0; i < Difficulty(); ++i) {
        // A win may be announced while the tiles still turn, so the hops wait for the rest of the
        // reveal. They start 0.07 s apart: the fifth tile 0.28 s after the first.
        if (LetterTileController *tile = GetTile(i))
            tile->hop(SecondsToReveal() + i * SecondsBetweenHops);
    }
    // Rows count from 0 and attempts from 1: a win in row 2 is reported as 3 attempts.
    startTask(this, GameOver(true, CurrentWordRow + 1));
}

void BaseGameController::HandleLoss()
{
    DidPlayerWin = false;
    startTask(this, GameOver(false, CurrentWordRow + 1));
}

void BaseGameController::EnableLevelCompleteScreen(std::function<void()> onScreenClosed)
{
    // Without a screen the callback runs at once, so a mode that continues in it isn't left
    // waiting.
    if (playerLevelCompleteScreen)
        playerLevelCompleteScreen->EnableScreen(std::move(onScreenClosed));
    else if (onScreenClosed)
        onScreenClosed();
}

void BaseGameController::SetGameViewActive(bool state)
{
    wordPanel->parentItem()->setVisible(state);
    Keyboard->setActive(state);
    SubmitButton->setActive(state);
}

// --- Typing and submitting ---

void BaseGameController::pressKey(const QString &key)
{
    if (!isActiveInHierarchy())
        return;
    // Keys are queued in order, the delete key included, and acceptTyping() replays them when the
    // next row opens.
    if (m_isRevealing)
        m_typedAhead.append(key);
    if (!m_acceptsTyping)
        return;
    const QString before = UserInputWord;
    UserInputWord = key == DeleteKey ? eraseKey(before, m_language) : typeKey(before, key, Difficulty(), m_language);
    if (UserInputWord != before)
        showTyping(before);
}

void BaseGameController::showTyping(const QString &before)
{
    // Compares all columns, not just the last, because a key can also change a letter that is
    // already there. From AB to ABC only column 2 differs, so only that tile is updated.
    for (int i = 0; i < Difficulty(); ++i) {
        const QString letter = UserInputWord.mid(i, 1);
        LetterTileController *tile = GetTile(i);
        if (!tile || letter == before.mid(i, 1))
            continue;
        if (letter.isEmpty())
            tile->DeleteLetter(true);
        else
            tile->SetLetter(letter, true);
    }
    showCursor();
}

void BaseGameController::showCursor()
{
    const bool complete = isComplete(UserInputWord, Difficulty(), m_language);
    // The cursor stays on a syllable that still needs a vowel.
    const bool open = !UserInputWord.isEmpty() && !isComplete(UserInputWord, int(UserInputWord.size()), m_language);
    // Two finished letters put the cursor on column 2; if the second is still open, it stays on
    // column 1. A complete word of five gives 5, which marks no tile.
    const int cursor = int(UserInputWord.size()) - (open ? 1 : 0);
    for (int i = 0; i < Difficulty(); ++i) {
        if (LetterTileController *tile = GetTile(i))
            tile->setMarked(m_acceptsTyping && i == cursor);
    }
    if (complete && m_acceptsTyping)
        SubmitButton->EnableButton();
    else
        SubmitButton->DisableButton();
}

void BaseGameController::acceptTyping(bool accept)
{
    // After the last row there is no tile 0, so typing stays off even if accept is true.
    m_acceptsTyping = accept && GetTile(0);
    Keyboard->EnableKeyboard(m_acceptsTyping || m_isRevealing);
    showCursor();
    if (m_acceptsTyping) {
        for (const QString &key : std::exchange(m_typedAhead, {}))
            pressKey(key);
    }
}

void BaseGameController::submit()
{
    if (!m_acceptsTyping || !isActiveInHierarchy())
        return;
    // The Enter key gets here even while the submit button is disabled, so a short word needs an
    // answer too.
    if (!isComplete(UserInputWord, Difficulty(), m_language)) {
        refuse(text(QStringLiteral("guess_too_short")));
        return;
    }
    const CheckWordResult result = WordValidator::CheckWord(UserInputWord, CorrectWord, m_validWords);
    emit OnWordValidated(UserInputWord, CorrectWord, result);
    if (!result.IsValid) {
        refuse(text(QStringLiteral("guess_not_in_list")));
        return;
    }
    // Must be set before acceptTyping(false), which would otherwise disable the keyboard, and
    // nothing could be typed ahead.
    m_isRevealing = true;
    acceptTyping(false);
    enable(exitButton, false);
    enable(helpButton, false);
    // For five letters this is 4 * 0.13 + 0.08 = 0.6 s plus one flip from now. It is set before
    // GuessAccepted() so that a mode can call HandleVictory() from there, which reads
    // SecondsToReveal().
    m_revealedAt = FrameLoop::instance().time() + (Difficulty() - 1) * SecondsBetweenTiles +
                   LetterTileController::FlipSeconds + SecondsAfterReveal;
    Attempts.append(UserInputWord);
    GuessAccepted(result);
    startTask(this, revealGuess(result));
}

void BaseGameController::refuse(const QString &reason)
{
    m_shake.complete(); // back to its place before it shakes again
    // The index is valid because submit() gets here only while m_acceptsTyping is set, which
    // requires a tile in the current row. UserInputWord is kept, so the player can correct it.
    m_shake = shake(wordPanel->rows[CurrentWordRow], 22, 0.45);
    if (message)
        QMetaObject::invokeMethod(message, "show", Q_ARG(QVariant, reason), Q_ARG(QVariant, QString()));
    emit OnWordValidationFinished();
}

// Takes the result by value, because the local one in submit() is gone by the time the task
// resumes.
Task<> BaseGameController::revealGuess(CheckWordResult result)
{
    const QList<QList<KeyCheck>> parts = checkParts(UserInputWord, CorrectWord, m_language);
    for (int i = 0; i < Difficulty(); ++i)
        GetTile(i)->reveal(result.LetterChecks[i], parts[i], i * SecondsBetweenTiles);
    co_await seconds(SecondsToReveal());
    // Cleared first, because HandleValidWord() may call GoToNextRow() and replay the queue;
    // pressKey() would then queue the same keys again.
    m_isRevealing = false;
    HandleValidWord(result);
    // If the mode hasn't opened a row by now, the queued keys are dropped, and the keyboard is off
    // until it does.
    m_typedAhead.clear();
    Keyboard->EnableKeyboard(m_acceptsTyping);
}

double BaseGameController::SecondsToReveal() const
{
    return std::max(0.0, m_revealedAt - FrameLoop::instance().time());
}

LetterTileController *BaseGameController::GetTile(int column) const
{
    // CurrentWordRow can equal the number of rows after the last guess, so callers must expect
    // null.
    const auto &rows = wordPanel->rows;
    if (CurrentWordRow < 0 || CurrentWordRow >= int(rows.size()))
        return nullptr;
    const auto &tiles = rows[CurrentWordRow]->letterTiles;
    return column >= 0 && column < int(tiles.size()) ? tiles[column] : nullptr;
}

void BaseGameController::colourKeyboard(const QString &guess)
{
    for (const KeyCheck &key : checkKeys(guess, CorrectWord, m_language))
        Keyboard->showCheck(key.key, key.check);
}

// --- Hints ---

void BaseGameController::showRevealedLetters()
{
    for (int index : m_revealedIndexes) {
        if (LetterTileController *tile = GetTile(index))
            tile->setHint(CorrectWord.mid(index, 1));
    }
}

void BaseGameController::RevealLetterByIndex(int index)
{
    // A repeated call for a column that is already shown neither adds it again nor flashes the
    // tile.
    if (index < 0 || index >= Difficulty() || m_revealedIndexes.contains(index))
        return;
    m_revealedIndexes.append(index);
    showRevealedLetters();
    if (LetterTileController *tile = GetTile(index))
        tile->flash(0);
}

QList<int> BaseGameController::unknownIndexes() const
{
    QList<int> unknown;
    for (int i = 0; i < Difficulty(); ++i) {
        // For CRANE with the guess CRIMP and a hint for column 4, columns 0 and 1 are found, so 2
        // and 3 remain. A column past the end of a guess gives an empty string and doesn't match.
        const bool found = std::any_of(Attempts.begin(), Attempts.end(),
                                       [&](const QString &guess) { return guess.mid(i, 1) == CorrectWord.mid(i, 1); });
        if (!found && !m_revealedIndexes.contains(i))
            unknown.append(i);
    }
    return unknown;
}

void BaseGameController::RevealRandomLetter()
{
    const QList<int> unknown = unknownIndexes();
    if (unknown.isEmpty())
        return;
    const int index = unknown[randomInt(0, int(unknown.size()))];
    RevealLetterByIndex(index);
    RevealedRandomLetterCallback(index);
}

// Returns the keys that neither their colours nor the letters found on the board tell the player about yet.
QList<KeyboardButton *> BaseGameController::unknownKeys(bool inWord) const
{
    const QList<int> secret = unknownIndexes();
    if (secret.isEmpty())
        return {};
    // Letters in known columns also give away their keys, even where a key has no colour yet, as
    // after a letter hint.
    QString shown;
    for (int i = 0; i < Difficulty(); ++i) {
        if (!secret.contains(i))
            shown.append(CorrectWord[i]);
    }
    QList<KeyboardButton *> right, wrong;
    int keysOfWord = 0;
    for (KeyboardButton *key : Keyboard->keys()) {
        if (key->KeyLabel == DeleteKey || key->KeyLabel == m_language.cycleKey)
            continue;
        const bool isRight = isKeyInWord(key->KeyLabel, CorrectWord, m_language);
        keysOfWord += isRight;
        if (key->check() == LetterCheck::Default && !isKeyInWord(key->KeyLabel, shown, m_language))
            (isRight ? right : wrong).append(key);
    }
    // Players who know all letters of the word also know that the others are wrong.
    const bool hasOneKeyForEach = checkKeys(CorrectWord, CorrectWord, m_language).size() == keysOfWord;
    // Once the keys of CRANE are known, keysOfWord is 5 and nothing is left to reveal, wrong keys
    // included. For APPLE it is 4, not 5: the player can't tell that a letter repeats, so wrong
    // keys can still be revealed.
    if (right.isEmpty() && hasOneKeyForEach && keysOfWord == Difficulty())
        return {};
    return inWord ? right : wrong;
}

QList<KeyboardButton *> BaseGameController::pickKeys(bool inWord)
{
    QList<KeyboardButton *> unknown = unknownKeys(inWord);
    QList<KeyboardButton *> picked;
    // takeAt() removes the key, so none is picked twice. With two keys left, the hint shows two.
    while (!unknown.isEmpty() && picked.size() < LettersPerKeyboardHint) {
        picked.append(unknown.takeAt(randomInt(0, int(unknown.size()))));
        showKeyboardHint(picked.last()->KeyLabel);
    }
    return picked;
}

void BaseGameController::RevealIncorrectKeyboardLetters()
{
    if (const auto picked = pickKeys(false); !picked.isEmpty())
        RevealedKeyboardLettersCallback(picked);
}

void BaseGameController::RevealCorrectKeyboardLetters()
{
    if (const auto picked = pickKeys(true); !picked.isEmpty())
        RevealedKeyboardLettersCorrectCallback(picked);
}

void BaseGameController::showKeyboardHint(const QString &label)
{
    // The hint doesn't tell where the letter goes, so a key of the word gets WrongPlace.
    // showCheck() keeps the better result, so a letter already known as RightPlace isn't lowered.
    const LetterCheck check =
        isKeyInWord(label, CorrectWord, m_language) ? LetterCheck::WrongPlace : LetterCheck::DoesNotExist;
    for (const QString &letter : lettersOfKey(label, m_language))
        Keyboard->showCheck(letter, check);
}

} // namespace Pelmora
