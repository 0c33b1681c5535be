/*
 * Runs a game of a classic mode from the first row to the results and on to the next level or the
 * menu. A mode awaits PrepareScreen() and then calls StartLevel(). GuessAccepted() saves a guess
 * and starts the victory; HandleValidWord() takes a wrong one to the next row, the offer of more
 * rows or the loss. GameOver() counts the game, celebrates and shows the results, from which
 * GoOn() or Exit() leads away. Changes that belong together are held in one SaveAsOne scope, and
 * m_goesOn keeps the next level from being started twice.
 */
#include "Classic/ClassicController.h"

#include "Classic/ClassicSettings.h"
#include "Classic/ModeExit.h"
#include "Classic/Results/BoardStanding.h"
#include "Core/GameEvents/GameEventsManager.h"
#include "Core/Text/DebugUtils.h"
#include "Core/Tutorial/HighlightManager.h"
#include "Core/Widgets/Celebration.h"
#include "Core/Widgets/Clicks.h"
#include "Economy/EconomyManager.h"
#include "Engine/Saves.h"
#include "Engine/Texts.h"
#include "PlayerStats/PlayerLevelController.h"
#include "PlayerStats/PlayerStatsManager.h"
#include "SaveData/PlayerDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "Shell/AdManager.h"
#include "Shell/AnalyticsManager.h"
#include "Shell/FeedbackManager.h"
#include "Shell/InFront.h"

#include <QMetaEnum>

namespace Pelmora {

namespace {

// GameOver() puts these into the result of a win and an empty list into that of a loss. A mode
// that counts towards other missions replaces them in CountGame().
QList<AchievementType> missionsOfAnyWin()
{
    return {AchievementType::CompleteYourFirstWord, AchievementType::FindXWordsInLessThanYTries,
            AchievementType::PlayXLevelsInATotal, AchievementType::CompleteATotalOfXLevelsInClassicMode};
}

} // namespace

// Record is const, so the mode is looked up once, here; analytics names, ad keys and log messages
// then come from the same record.
ClassicController::ClassicController(const QString &mode, QQuickItem *parent)
    : BaseGameController(parent), Record(GameManager::Instance()->mode(mode))
{
    CurrentGameMode = Record.mode;
}

QString levelTitle(int level)
{
    return fill(text(QStringLiteral("endless_level")), "level", level);
}

// The property that reads this is CONSTANT, so bindings in the scene don't follow a later change
// of the setting.
bool ClassicController::hasDecorations()
{
    return ClassicSettings::DecorationsEnable();
}

void ClassicController::created()
{
    // The inherited pointers are filled before the base version of created() runs, so that it can
    // already rely on them.
    wordPanel = screen->wordPanel;
    Keyboard = screen->keyboard;
    SubmitButton = screen->submitButton;
    message = screen->message;
    exitButton = screen->topBar->backButton;
    helpButton = screen->topBar->helpButton;
    playerLevelCompleteScreen = screen->levelComplete;
    BaseGameController::created();
    AddClickListener(helpButton, this, [this] { ShowInfoPopup(); });
    const GameEventsManager *events = GameEventsManager::Instance();
    // The screen is the receiver of both connections, so Qt removes them when it is destroyed.
    connect(events, &GameEventsManager::OnBoardZoomOpen, screen, &ClassicScreen::HideBackground);
    connect(events, &GameEventsManager::OnBoardZoomClose, screen, &ClassicScreen::RestoreBackground);
    setUpHints();
    // The condition is passed as a function, so it is judged by the state of the game when it is
    // asked, not by the state at this point.
    KeepFriendWaiting(this, [this] { return canStillGoOn(); });
}

void ClassicController::setUpHints()
{
    screen->hintBar->CurrentCategory = Category(Record.hintCategory);
    // The hint bar calls this for a used hint. Of what GetInventoryBalance() returns, only the
    // balance is sent; the currency is needed just for the call.
    screen->hintBar->SendUsed = [this](const HintsController &hints) {
        QString currencyId;
        int balance = 0;
        HintsController::GetInventoryBalance(hints.CurrentHintType, &currencyId, &balance);
        // valueToKey() returns the name of the enumerator, or null for a value that the enum
        // doesn't have; QLatin1String turns that into an empty text.
        const char *payment = QMetaEnum::fromType<HintPaymentType>().valueToKey(hints.CurrentPaymentType);
        AnalyticsManager::Instance()->HintUsedEvent(GameManager::Instance()->SelectedLanguageName(), Record.name,
                                                    Difficulty(), LevelName(), hints.CurrentHintType,
                                                    QLatin1String(payment), int(Attempts.size()), balance);
    };
}

void ClassicController::ShowInfoPopup()
{
    screen->howToPlay->EnableInstructionPopup();
}

// --- The course of a level ---

Task<> ClassicController::PrepareScreen(int rows, int wordLength)
{
    const GameManager &game = *GameManager::Instance();
    // Held by value, because it is used again after the first co_await.
    const LanguageInfo language = game.GetLanguageInfoByLanguageName(game.SelectedLanguageName());
    co_await Keyboard->PrepareKeyboard(language);
    co_await wordPanel->PrepareBoard(rows, wordLength, language.languageId);
    screen->hintBar->PrepareHintButtons();
    // One more frame passes before the caller goes on to StartLevel(), so the two don't share the
    // frame that made the last parts.
    co_await nextFrame();
}

void ClassicController::StartLevel(const QString &word, const QStringList &attempts, int rows)
{
    boardStandingSource().forget(); // the last game's leaderboard result
    StartNewGame(word, attempts, rows, language(), ValidWords(word));
    screen->hintBar->UpdateHintButtons(); // what they can reveal has changed
}

void ClassicController::OfferHints(bool randomLetter, bool incorrectLetters, bool correctLetters)
{
    // The three flags are captured by value because the function is called long after this one has
    // returned. A hint type other than the two named here follows correctLetters.
    screen->hintBar->Offers = [=](HintType hint) {
        return hint == HintType::RevealRandomLetter               ? randomLetter
               : hint == HintType::RevealKeyboardIncorrectLetters ? incorrectLetters
                                                                  : correctLetters;
    };
}

WordList ClassicController::ValidWords(const QString &word) const
{
    // The dictionary is looked up by word length: a word of five letters gets the list stored
    // under 5. A length without an entry gives an empty list.
    return GameManager::Instance()->Dictionary.value(int(word.size()));
}

// A win and everything it brings is saved here, while the letters are still turning.
void ClassicController::GuessAccepted(const CheckWordResult &result)
{
    // Holds the guess and what HandleVictory() changes in one save, so a win can't be stored
    // without its last guess or the other way round.
    const SaveAsOne together;
    // The last wrong guess ends the game only if the offer can't open. Otherwise it is saved as
    // part of an unfinished game, since the player may still get more rows. A null offer counts as
    // one that can't open.
    const bool isLost = !result.IsCorrect && !hasRowsLeft() && !(screen->offer && screen->offer->CanShow());
    SaveAttempt(result.IsCorrect, result.IsCorrect || isLost);
    if (result.IsCorrect)
        HandleVictory();
}

void ClassicController::HandleValidWord(const CheckWordResult &result)
{
    // A correct word needs nothing more here, because GuessAccepted() has already started the
    // victory. For a wrong one the order matters: the offer is tried only when no row is left, and
    // ShowPanel() both decides whether it may open and opens it.
    BaseGameController::HandleValidWord(result);
    if (result.IsCorrect)
        return;
    if (hasRowsLeft()) {
        GoToNextRow();
    } else if (screen->offer && screen->offer->ShowPanel()) {
        OfferIsOpen();
    } else {
        const SaveAsOne together;
        // Steps past the last row: after six wrong guesses in six rows the index goes from 5 to 6.
        // For the number of guesses GameOver() therefore relies on Attempts.
        ++CurrentWordRow;
        HandleLoss();
    }
}

// CurrentWordRow counts from zero. With six rows, row 4 leaves another one (5 < 6), while row 5
// leaves none (6 < 6 is false).
bool ClassicController::hasRowsLeft() const
{
    return RowsHaveNoEnd || CurrentWordRow + 1 < MaxAttempts;
}

// From the last wrong guess until the player has bought more rows or sees the results.
bool ClassicController::canStillGoOn() const
{
    // An empty CorrectWord means that no level has begun. Rows without end can't run out, so such
    // a level is never in this state.
    return !CorrectWord.isEmpty() && !RowsHaveNoEnd && Attempts.size() >= MaxAttempts && !DidPlayerWin &&
           !screen->results->isActive();
}

void ClassicController::GiveUp(const QString &reason)
{
    DebugUtils::LogError(reason);
    // The change of scene comes before the signal, because the menu is what shows the message.
    GameManager::Instance()->LoadMainMenuScene();
    emit GameManager::Instance()->ShowErrorPopup();
}

void ClassicController::GoToNextRow()
{
    constexpr int RowsThatFit = 6;
    if (RowsHaveNoEnd) {
        // A row is added only if the current one is the last: with six rows and index 5, 5 + 1
        // equals 6. It has to exist before the base version moves on to it.
        if (CurrentWordRow + 1 == int(wordPanel->rows.size()))
            wordPanel->AddWordRow();
        // After the sixth guess the next row is the seventh, which no longer fits without
        // scrolling.
        if (Attempts.size() >= RowsThatFit)
            wordPanel->EnableScroll(true);
    }
    BaseGameController::GoToNextRow();
}

// Each row takes 0.6 seconds, so two bought rows delay the game by 0.5 + 2 * 0.6 = 1.7 seconds.
// Only then does GoToNextRow() move from the last used row to the first new one.
Task<> ClassicController::AddRows(int amount)
{
    co_await seconds(0.5); // the offer slides away
    wordPanel->EnableScroll(true);
    for (int i = 0; i < amount; ++i) {
        wordPanel->AddWordRow();
        RowAdded();
        wordPanel->AutomaticScrollToBottom(true, 0);
        co_await seconds(0.1);
        // The row just added is the last in the list, hence size() - 1.
        wordPanel->AnimateSpawnedRow(int(wordPanel->rows.size()) - 1);
        co_await seconds(0.5);
    }
    GoToNextRow();
}

// Keys revealed as correct and as incorrect are saved in one list.
void ClassicController::RevealedKeyboardLettersCallback(const QList<KeyboardButton *> &keys)
{
    QStringList labels;
    for (const KeyboardButton *key : keys)
        labels.append(key->KeyLabel);
    SaveRevealedKeys(labels);
}

void ClassicController::RevealedKeyboardLettersCorrectCallback(const QList<KeyboardButton *> &keys)
{
    RevealedKeyboardLettersCallback(keys);
}

// --- After a game ---

Task<> ClassicController::GameOver(bool didWin, int)
{
    const int attempts = int(Attempts.size()); // not the parameter, which is one too high after a loss
    {
        // The braces end this scope before the first co_await; otherwise the save would stay open
        // during the whole celebration. After a win it lies within the scope of GuessAccepted().
        const SaveAsOne together;
        // The fifth value is the number of unused rows: a win with 4 guesses out of 6 leaves 2.
        // Without a fixed number of rows it is 0.
        CountGame({Record.mode, Difficulty(), didWin, attempts, RowsHaveNoEnd ? 0 : MaxAttempts - attempts,
                   didWin ? missionsOfAnyWin() : QList<AchievementType>()});
        if (CountsForAds())
            AdManager::Instance()->IncrementLevelCount();
    }
    if (didWin)
        co_await Celebrate(attempts);
    else
        co_await seconds(0.35);
    co_await BeforeResults(didWin);
    ShowResults(didWin);
}

void ClassicController::CountGame(GameResult result)
{
    GameResults::instance().gameIsOver(result);
}

Task<> ClassicController::BeforeResults(bool didWin)
{
    if (didWin)
        FeedbackManager::PlaySoundOf(HapticPreset::Success);
    // Makes the function a coroutine although it awaits nothing, so the base version adds no pause
    // before the results.
    co_return;
}

void ClassicController::ReportToAnalytics(bool didWin, int wordsWon, const std::function<void()> &ownEvent)
{
    AnalyticsManager &analytics = *AnalyticsManager::Instance();
    if (saved<PlayerDataHandler>().IsFirstGameSession())
        analytics.GameCompletedDuringFirstSessionEvent(Record.mode, GameManager::Instance()->SelectedLanguageName(),
                                                       Difficulty(), didWin);
    // Called before this method returns, so the function may refer to the caller's local
    // variables. The mode's own event goes out before the check of the day-zero events.
    ownEvent();
    analytics.CheckDayZeroRetentionGameplayEvents(wordsWon);
}

Task<> ClassicController::Celebrate(int attempts)
{
    constexpr double HopSeconds = 0.35;
    // The win is handled while the letters are still turning, so the cheer has to wait for them.
    co_await seconds(SecondsToReveal());
    // Lives until the coroutine ends, and so spans both pauses.
    Celebration celebration(screen);
    co_await Celebration::pause(HopSeconds);
    screen->cheer->setActive(true);
    screen->cheer->ShowVictoryMessage(attempts);
    co_await Celebration::pause(2);
}

Task<> ClassicController::ShowInterstitial(bool didWin)
{
    using Location = LevelInterstitialLocation;
    // An ad key without an entry counts as Start, so no ad is shown at this point for it.
    if (GameManager::Instance()->LevelInterstitialLocations.value(Record.adKey, Location::Start) == Location::Start)
        co_return;
    // The ad answers through a callback; the Reply lets the coroutine wait for that answer.
    Reply<bool> shown;
    AdManager::Instance()->ShowInterstitial([shown](bool success) { shown.send(success); },
                                            AdPlacement() + QLatin1String(didWin ? "Victory" : "Loss"));
    const bool wasShown = co_await shown;
    // The player is asked about removing ads only after really having seen one.
    if (wasShown)
        EconomyManager::Instance()->RequestRemoveAdsPopup();
}

void ClassicController::ShowResults(bool didWin)
{
    screen->cheer->HideEndGameMessage();
    screen->cheer->setActive(false);
    // The board is put away and the two buttons are enabled again before the results appear. Once
    // the results are active, canStillGoOn() is false.
    SetGameViewActive(false);
    exitButton->setEnabled(true);
    helpButton->setEnabled(true);
    screen->results->setActive(true);
    screen->results->Setup(didWin, true, true, IncludesButtonsToWidgets(), false);
    // The flag is kept by ad key, not by the name of the mode.
    GameManager::Instance()->ShouldShowLevelStartInterstitial[Record.adKey] = true;
}

void ClassicController::ShowInterAndContinue()
{
    GoOn([this] { startTask(this, continueAfterAd()); });
}

void ClassicController::GoOn(std::function<void()> next)
{
    // exchange() sets the flag and returns its former value, so the first call goes on and a
    // second tap does nothing. The flag is not reset in this class; MayExit() reads it, too.
    if (!std::exchange(m_goesOn, true))
        startTask(this, showNewLevelBefore(std::move(next)));
}

Task<> ClassicController::showNewLevelBefore(std::function<void()> next)
{
    const PlayerStatsManager *stats = PlayerStatsManager::Instance();
    // Without statistics or an active level controller there is nothing to show, and `next` runs
    // at once.
    if (PlayerLevelController *level = stats ? stats->ActiveLevelController : nullptr)
        co_await level->ShowNewLevels();
    next();
}

Task<> ClassicController::continueAfterAd()
{
    if (BringsAd())
        co_await ShowInterstitial(DidPlayerWin);
    ContinueToNextLevel();
}

void ClassicController::ContinueToNextLevel()
{
    GameManager::Instance()->EnterMode(Record.name);
}

// --- Leaving ---

void ClassicController::Leave()
{
    // Emitted before the mode is left, so that directly connected listeners run while it is still
    // in place.
    emit GameEventsManager::Instance()->OnGameModeClosed();
    GameManager::Instance()->ExitGameMode();
}

void ClassicController::Exit()
{
    if (!MayExit())
        return;
    // Reached only when leaving is allowed; a refused exit keeps the highlight of a tutorial.
    HighlightManager::ForceDisableHighlight();
    DebugUtils::Log(QStringLiteral("[Back_Button] %1 highlight force-disabled.").arg(Record.name));
    DebugUtils::Log(QStringLiteral("[Back_Button] %1 Exit passed guards.").arg(Record.name));
    Leave();
}

bool ClassicController::MayExit() const
{
    const PlayerStatsManager *stats = PlayerStatsManager::Instance();
    const bool showsNewLevel = stats && stats->IsLevelRising();
    // After GoOn() leaving is refused, except while a new player level is being shown; then the
    // checks below decide.
    if (CorrectWord.isEmpty() || (m_goesOn && !showsNewLevel)) // the level hasn't begun, or the next one is about to
        return false;
    const ExitState state = exitState(*this, screen->results);
    // Logged before the decision, so that a refusal by allowsExit() leaves its reasons in the log.
    // Each arg() fills the lowest number that remains, so the calls must keep the order of the
    // markers; %10 is read as ten.
    DebugUtils::Log(QStringLiteral("[Back_Button] %1 Exit() called | is_on_end_game=%2 is_on_level_complete=%3 "
                                   "has_active_level_controller=%4 is_player_leveled_up=%5 exit_button_active=%6 "
                                   "exit_button_interactable=%7 base_popup_visible=%8 popup_layer_visible=%9 %10")
                        .arg(Record.name)
                        .arg(state.isOnEndGame)
                        .arg(state.isOnLevelComplete)
                        .arg(state.hasLevelController)
                        .arg(state.isPlayerLeveledUp)
                        .arg(state.isExitButtonActive)
                        .arg(state.isExitButtonInteractable)
                        .arg(state.isBasePopupVisible)
                        .arg(state.isPopupLayerVisible)
                        .arg(ExitDetails()));
    return state.allowsExit(Record.name);
}

} // namespace Pelmora
