#include "Levels/NormalModeController.h"

#include "Core/GameEvents/GameEventsManager.h"
#include "Core/Text/DebugUtils.h"
#include "Engine/Saves.h"
#include "Engine/SettingsFile.h"
#include "Levels/Lives/NormalModeEnergyManager.h"
#include "Levels/NormalMode.h"
#include "Levels/NormalModeRewards.h"
#include "Levels/NormalModeWordPicker.h"
#include "Platform/Analytics.h"
#include "Platform/Services.h"
#include "SaveData/DailyDataHandler.h"
#include "SaveData/EndlessDataHandler.h"
#include "SaveData/NormalModeDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "Shell/AnalyticsManager.h"
#include "Shell/Notices/NoticePopup.h"
#include "Shell/RemoteConfigManager.h"
#include "Shell/ShareManager.h"
#include "Themes/LevelRewards.h"

namespace Pelmora {

namespace {

constexpr int Rows = 6; // whatever the level's `maxTries` say: those only count for the world rank

NormalModeDataHandler &saved()
{
    return *SaveDataManager::Instance()->NormalModeDataHandler;
}

const NormalModeRewards &rewards()
{
    static const auto data = readSettingsFile<NormalModeRewards>(QStringLiteral("NormalMode.json"));
    return data;
}

RewardData nextInTurn(const QList<RewardData> &list)
{
    return list.isEmpty() ? RewardData() : list[saved().GetMilestoneRewardIndex() % list.size()];
}

} // namespace

QString NormalModeRewards::GetAdjustTokenForLevel(int level) const
{
    for (const LevelAdjustData &each : LevelsAdjustDataList) {
        if (each.level == level)
            return each.adjustToken;
    }
    return {};
}

NormalModeController::NormalModeController(QQuickItem *parent)
    : ClassicController(normalMode(), parent), Levels(RemoteConfigManager::GetNormalModeJSONConfig(language(), true))
{}

// --- Opening a level ---

Task<> NormalModeController::Open()
{
    CurrentAbsoluteLevel = saved().GetCurrentAbsoluteLevel(language());
    Current = Levels.GetLevelAndWorldFromAbsoluteLevel(CurrentAbsoluteLevel);
    RowsHaveNoEnd = Levels.GetLevel(Current).IsUnlimited();
    if (saved().GetCurrentBackground(language()) != background())
        saved().SaveCurrentBackground(language(), background());

    QString word = saved().GetCurrentWord(language());
    QStringList attempts = saved().GetCurrentAttempts(language());
    int rows = std::max(saved().GetMaxAttempts(language()), Rows);
    const bool isFull = !RowsHaveNoEnd && attempts.size() >= rows;
    const bool canBeGuessed = GameManager::Instance()->Dictionary.value(int(word.size())).contains(word);
    if (!word.isEmpty() && (!canBeGuessed || (isFull && !screen->offer->IsAvailable()))) {
        saved().SaveLevelAfterLoss(language());
        word.clear();
    }
    if (word.isEmpty()) {
        word = chooseWord();
        attempts.clear();
        rows = Rows;
    }
    if (word.isEmpty()) {
        GiveUp(QStringLiteral("There is no word for level %1 in %2").arg(CurrentAbsoluteLevel).arg(language()));
        co_return;
    }
    DebugUtils::Log(QStringLiteral("[Normal Mode FLOW] Starting level %1 with word %2 and %3 attempts.")
                        .arg(CurrentAbsoluteLevel)
                        .arg(word)
                        .arg(attempts.size()));
    if (RowsHaveNoEnd)
        rows = int(attempts.size()) + 1;
    showGuessesLeft(rows - int(attempts.size()));
    co_await PrepareScreen(rows, int(word.size()));
    StartLevel(word, attempts, rows);
    offerHints();
    introduce();
    if (!RowsHaveNoEnd && attempts.size() >= rows) {
        CurrentWordRow = rows - 1; // as when the offer was left open
        screen->offer->ShowPanel();
    }
    GameEventsManager::Instance()->NormalModeGameStarted(CurrentAbsoluteLevel);
    Platform::services().publisherAnalytics->recordProgression(Platform::ProgressionStatus::Start,
                                                               {Record.name, LevelName()});
}

QString NormalModeController::chooseWord()
{
    if (Levels.GetNumberOfChapters() == 0)
        return {};
    const SaveAsOne together;
    const QString word = NormalModeWordPicker(Levels).GetWordForLevelAndChapter(Current);
    saved().SaveCurrentWord(language(), word);
    return word;
}

void NormalModeController::offerHints()
{
    const LevelData &level = Levels.GetLevel(Current);
    screen->hintBar->Offers = [&level](HintType hint) {
        return hint == HintType::RevealRandomLetter               ? level.hint_random_letter_enabled
               : hint == HintType::RevealKeyboardIncorrectLetters ? level.hint_keyboard_incorrect_letters_enabled
                                                                  : true;
    };
    screen->hintBar->PrepareHintButtons();
}

// Before the first guess: where the player is, and what comes next. After it, for a new player, what this mode is.
void NormalModeController::introduce()
{
    if (!Attempts.isEmpty() || Levels.IsLastWorld(Current.world))
        return;
    const SaveDataManager &saves = *SaveDataManager::Instance();
    m_progressionPopup->HideAction = {};
    if (saved().GetTotalWordsCompleted() == 0) {
        const bool isNewPlayer =
            saves.EndlessDataHandler->TotalFinishedGames() + saves.DailyDataHandler->TotalFinishedGames() == 0;
        m_progressionPopup->HideAction = [this, isNewPlayer] {
            if (isNewPlayer)
                ShowInfoPopup();
            else
                showNotice({"UI/heart", "levels_help_title", "levels_help_message"});
        };
    }
    m_progressionPopup->Setup(Levels, CurrentAbsoluteLevel);
}

// --- Guesses and hints ---

void NormalModeController::showGuessesLeft(int count)
{
    m_guessesLeft = RowsHaveNoEnd ? 0 : count;
    emit titleChanged();
}

QString NormalModeController::ResultTitle() const
{
    return m_guessesLeft > 0 ? fill(text(QStringLiteral("levels_guesses_left")), "count", m_guessesLeft)
                             : fill(text(QStringLiteral("endless_level")), "level", CurrentAbsoluteLevel);
}

void NormalModeController::GoToNextRow()
{
    ClassicController::GoToNextRow();
    showGuessesLeft(MaxAttempts - CurrentWordRow);
}

void NormalModeController::SaveAttempt(bool, bool)
{
    ++TotalWordsPlayed;
    saved().SaveAttempt(language(), UserInputWord);
}

int NormalModeController::GetEndGamePurchasesCount()
{
    return saved().GetEndGamePurchasesCount(language());
}

void NormalModeController::AddAdditionalRows(int amount)
{
    AnalyticsManager::Instance()->EndGamePurchaseEvent(language(), LevelName(), Difficulty(), int(Attempts.size()),
                                                       GetEndGamePurchasesCount() + 1, Record.name);
    MaxAttempts += amount;
    saved().SaveMaxAttempts(language(), MaxAttempts);
    saved().IncrementEndGamePurchaseCount(language());
    startTask(this, AddRows(amount));
}

void NormalModeController::RevealedRandomLetterCallback(int index)
{
    saved().SaveRevealedLetterIndex(language(), index);
}

void NormalModeController::SaveRevealedKeys(const QStringList &labels)
{
    saved().SaveRevealedKeyboardLabels(language(), labels);
}

QList<int> NormalModeController::GetRevealedIndexes()
{
    return saved().GetRevealedIndexes(language());
}

QStringList NormalModeController::GetRevealedKeyboardLabels()
{
    return saved().GetRevealedKeyboardLetters(language());
}

// --- After the level ---

Task<> NormalModeController::GameOver(bool didWin, int attempts)
{
    attempts = std::min(attempts, MaxAttempts); // a lost game stands one row below the last
    DebugUtils::Log(QStringLiteral("[Normal Mode FLOW] Normal mode level ended with a %1!")
                        .arg(QLatin1String(didWin ? "victory" : "loss")));
    GameResult result = Result(didWin, attempts);
    if (!RowsHaveNoEnd)
        result.guessesLeft = Levels.GetLevel(Current).maxTries - attempts;
    if (didWin)
        result.missions = {AchievementType::FindXWordsInLessThanYTries, AchievementType::PlayXLevelsInATotal,
                           AchievementType::CompleteYourFirstWord};
    reportLevel(result);
    showGuessesLeft(0);
    co_await seconds(0.35);
    if (didWin) {
        co_await Celebrate(attempts);
        screen->cheer->HideEndGameMessage();
        co_await showReward(attempts);
    }
    GameResults::instance().resultsOpen(result);
    ShowResults(didWin);
}

// All that the level brings and costs is saved before anything is shown.
void NormalModeController::reportLevel(const GameResult &result)
{
    const SaveAsOne together;
    if (result.didWin)
        saveWin();
    else
        saved().SaveLevelAfterLoss(language());
    saved().SaveStats(language(), result.attempts);
    ReportToAnalytics(result.didWin, saved().GetTotalWordsCompleted(), [&] {
        AnalyticsManager::Instance()->CompleteNormalModeLevelEvent(
            language(), CurrentAbsoluteLevel, result.didWin, result.attempts, saved().GetBestLevelReached(language()),
            result.wordLength);
    });
    GameEventsManager::Instance()->NormalModeGameFinished(CurrentAbsoluteLevel, result.didWin);
    GameResults::instance().gameIsOver(result);
}

void NormalModeController::saveWin()
{
    const QString token = rewards().GetAdjustTokenForLevel(CurrentAbsoluteLevel);
    if (!token.isEmpty() && shellSources().mayAttribute())
        Platform::services().attribution->record(token);
    saved().SaveBestLevelReached(language(), CurrentAbsoluteLevel);
    const Place next =
        Levels.IsLastLevelInWorld(Current) ? Place{1, Current.world + 1} : Place{Current.level + 1, Current.world};
    saved().SaveLevelAfterWin(language(), next.level, next.world, CurrentAbsoluteLevel + 1);
    if (next.world != Current.world)
        saved().SaveCurrentBackground(language(), Levels.GetConfigForWorldNumber(next.world).Background());
}

// One at most.
Task<> NormalModeController::showReward(int attempts)
{
    const LevelRewards &screens = LevelRewards::instance();
    const LevelData &level = Levels.GetLevel(Current);
    if (level.has_Theme) {
        if (screens.ThemePiece)
            co_await screens.ThemePiece(background());
    } else if (level.has_MiniGame) {
        const RewardData deck = nextInTurn(rewards().MiniGameRewards);
        const RewardData bonus = nextInTurn(rewards().MiniGameBonusRewards);
        if (screens.CardGame)
            co_await screens.CardGame(deck, bonus);
    } else {
        const RewardData reward = rewards().LevelRewardsPerGuess.value(attempts - 1);
        if (screens.GuessReward && !reward.Rewards.isEmpty())
            co_await screens.GuessReward(reward.Rewards.first());
    }
}

void NormalModeController::ContinueToNextLevel()
{
    if (Levels.IsLastLevelInWorld(Current))
        startTask(this, goToNextWorld());
    else
        ClassicController::ContinueToNextLevel();
}

Task<> NormalModeController::goToNextWorld()
{
    const int next = Current.world + 1;
    const WorldDataConfig &world = Levels.GetConfigForWorldNumber(next);
    const QString title = fill(text(QStringLiteral("levels_world")), "number", next);
    co_await m_transition->ShowTransition(background(), world.Background(), title, text(world.WorldName));
    ClassicController::ContinueToNextLevel();
}

void NormalModeController::RetryLevel()
{
    if (NormalModeEnergyManager::Instance()->CheckEnergy())
        ClassicController::ContinueToNextLevel();
}

void NormalModeController::ShareResult()
{
    ShareManager::Instance()->ShareNormalModeMessage(CorrectWord, Attempts, CurrentAbsoluteLevel, MaxAttempts,
                                                     DidPlayerWin);
}

void NormalModeController::Leave()
{
    GameEventsManager::Instance()->NormalModeGameClosed(CurrentAbsoluteLevel, Attempts.size() <= MaxAttempts,
                                                        DidPlayerWin);
    GameManager::Instance()->ExitNormalMode();
}

} // namespace Pelmora
