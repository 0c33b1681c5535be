#include "Levels/NormalModeController.h"

#include "Core/GameEvents/GameEventsManager.h"
#include "Core/Text/DebugUtils.h"
#include "Engine/Saves.h"
#include "Engine/SettingsFile.h"
#include "Levels/Lives/NormalModeEnergyManager.h"
#include "Levels/NormalMode.h"
#include "Levels/NormalModeRewards.h"
#include "Levels/NormalModeWordPicker.h"
#include "Levels/Worlds/NormalModeProgressionPopup.h"
#include "Levels/Worlds/WorldTransitionController.h"
#include "Modules/Analytics/VGAnalytics.h"
#include "SaveData/NormalModeDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "Shell/AnalyticsManager.h"
#include "Shell/Notices/NoticePopup.h"
#include "Shell/RemoteConfigManager.h"
#include "Shell/ShareManager.h"
#include "Themes/LevelRewards.h"
#include "Themes/ThemeShardingManager.h"

namespace Pelmora {

namespace {

NormalModeDataHandler &saved()
{
    return *SaveDataManager::Instance()->NormalModeDataHandler;
}

const NormalModeRewards &rewards()
{
    static const auto data = readSettingsFile<NormalModeRewards>(QStringLiteral("NormalMode.json"));
    return data;
}

QList<Reward> rewardFor(int guesses)
{
    return rewards().LevelRewardsPerGuess.value(guesses - 1).Rewards.mid(0, 1);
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
    : RunController(normalMode(), saved(), parent),
      Levels(RemoteConfigManager::GetNormalModeJSONConfig(language(), true))
{}

// --- Opening a level ---

Task<> NormalModeController::Open()
{
    CurrentAbsoluteLevel = saved().GetCurrentAbsoluteLevel(language());
    Current = Levels.GetLevelAndWorldFromAbsoluteLevel(CurrentAbsoluteLevel);
    RowsHaveNoEnd = Levels.GetLevel(Current).IsUnlimited();
    if (saved().GetCurrentBackground(language()) != background())
        saved().SaveCurrentBackground(language(), background());

    // Always six rows: a level's `maxTries` only counts for the world rank.
    Progress progress = TakeProgress();
    if (progress.word.isEmpty())
        progress.word = chooseWord();
    if (progress.word.isEmpty()) {
        GiveUp(QStringLiteral("There is no word for level %1 in %2").arg(CurrentAbsoluteLevel).arg(language()));
        co_return;
    }
    DebugUtils::Log(QStringLiteral("[Normal Mode FLOW] Starting level %1 with word %2 and %3 attempts.")
                        .arg(CurrentAbsoluteLevel)
                        .arg(progress.word)
                        .arg(progress.attempts.size()));
    if (RowsHaveNoEnd)
        progress.rows = int(progress.attempts.size()) + 1;
    showGuessesLeft(progress.rows - int(progress.attempts.size()));
    co_await PrepareScreen(progress.rows, int(progress.word.size()));
    BeginWord(progress);
    co_await nextFrame(); // each of these is much for one
    const LevelData &level = Levels.GetLevel(Current);
    OfferHints(level.hint_random_letter_enabled, level.hint_keyboard_incorrect_letters_enabled);
    co_await nextFrame();
    co_await showOffer();
    introduce();
    GameEventsManager::Instance()->NormalModeGameStarted(CurrentAbsoluteLevel);
    Vantigo::VGAnalytics::NewProgressionEvent(Vantigo::LevelStatus::Start, Record.name, LevelName());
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

// Before the first guess: where the player is, and what comes next. After it, for a new player, what this mode is.
void NormalModeController::introduce()
{
    if (!Attempts.isEmpty() || Levels.IsLastWorld(Current.world))
        return;
    auto *popup = createView<NormalModeProgressionPopup>(QStringLiteral("Levels/ProgressionPopup"), this);
    if (saved().GetTotalWordsCompleted() == 0)
        popup->HideAction = [this] { Explain({"UI/heart", "levels_help_title", "levels_help_message"}); };
    popup->Setup(Levels, CurrentAbsoluteLevel);
}

// --- Guesses ---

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
    RunController::GoToNextRow();
    showGuessesLeft(MaxAttempts - CurrentWordRow);
}

// --- After the level ---

Task<> NormalModeController::GameOver(bool didWin, int)
{
    const int attempts = int(Attempts.size()); // a lost game stands one row below the last
    DebugUtils::Log(QStringLiteral("[Normal Mode FLOW] Normal mode level ended with a %1!")
                        .arg(QLatin1String(didWin ? "victory" : "loss")));
    GameResult result = Result(didWin, attempts);
    if (!RowsHaveNoEnd)
        result.guessesLeft = Levels.GetLevel(Current).maxTries - attempts;
    if (didWin)
        result.missions = {AchievementType::FindXWordsInLessThanYTries, AchievementType::PlayXLevelsInATotal,
                           AchievementType::CompleteYourFirstWord};
    reportLevel(result);
    co_await seconds(0.35);
    if (didWin) {
        co_await Celebrate(attempts);
        screen->cheer->HideEndGameMessage();
        if (Levels.GetLevel(Current).has_Theme)
            co_await LevelRewards::ThemePiece(background(), m_hasNewPiece);
        else
            co_await showOffer();
    }
    showGuessesLeft(0);
    ShowResults(didWin);
}

// All that the level brings and costs is saved before anything is shown.
void NormalModeController::reportLevel(const GameResult &result)
{
    const SaveAsOne together;
    if (result.didWin)
        saveWin(result.attempts);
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

void NormalModeController::saveWin(int attempts)
{
    const QString token = rewards().GetAdjustTokenForLevel(CurrentAbsoluteLevel);
    if (!token.isEmpty())
        AnalyticsManager::Instance()->LogAttributionEvent(token);
    saved().SaveBestLevelReached(language(), CurrentAbsoluteLevel);
    const Place next =
        Levels.IsLastLevelInWorld(Current) ? Place{1, Current.world + 1} : Place{Current.level + 1, Current.world};
    saved().SaveLevelAfterWin(language(), next.level, next.world, CurrentAbsoluteLevel + 1);
    if (next.world != Current.world)
        saved().SaveCurrentBackground(language(), Levels.GetConfigForWorldNumber(next.world).Background());

    const LevelData &level = Levels.GetLevel(Current); // which brings one thing at most
    if (level.has_Theme)
        m_hasNewPiece = ThemeShardingManager::Instance()->CollectPiece(background());
    else if (level.has_MiniGame || !rewardFor(attempts).isEmpty())
        saved().SaveLevelOffer({.guesses = attempts, .isCardGame = level.has_MiniGame});
}

Task<> NormalModeController::showOffer()
{
    const LevelOffer offer = saved().GetLevelOffer();
    if (offer.isCardGame) {
        const RewardData deck = nextInTurn(rewards().MiniGameRewards);
        const RewardData bonus = nextInTurn(rewards().MiniGameBonusRewards);
        co_await LevelRewards::CardGame(deck, bonus);
    } else if (const QList<Reward> reward = rewardFor(offer.guesses); !reward.isEmpty()) {
        co_await LevelRewards::GuessReward(reward.first());
    }
}

void NormalModeController::ContinueToNextLevel()
{
    if (Levels.IsLastLevelInWorld(Current))
        startTask(this, goToNextWorld());
    else
        RunController::ContinueToNextLevel();
}

Task<> NormalModeController::goToNextWorld()
{
    const int next = Current.world + 1;
    const WorldDataConfig &world = Levels.GetConfigForWorldNumber(next);
    const QString title = fill(text(QStringLiteral("levels_world")), "number", next);
    auto *transition = createView<WorldTransitionController>(QStringLiteral("Levels/WorldTransition"), this);
    co_await transition->ShowTransition(background(), world.Background(), title, text(world.WorldName));
    RunController::ContinueToNextLevel();
}

void NormalModeController::RetryLevel()
{
    if (NormalModeEnergyManager::Instance()->CheckEnergy())
        RunController::ContinueToNextLevel();
}

// With those that were bought.
int NormalModeController::PreviewRows() const
{
    return RowsHaveNoEnd ? Rows : std::max(Rows, int(Attempts.size()));
}

void NormalModeController::ShareResult()
{
    const int rows = RowsHaveNoEnd ? int(Attempts.size()) : MaxAttempts;
    ShareManager::Instance()->ShareNormalModeMessage(CorrectWord, Attempts, CurrentAbsoluteLevel, rows, DidPlayerWin);
}

void NormalModeController::Leave()
{
    GameEventsManager::Instance()->NormalModeGameClosed(CurrentAbsoluteLevel, Attempts.size() <= MaxAttempts,
                                                        DidPlayerWin);
    GameManager::Instance()->ExitNormalMode();
}

} // namespace Pelmora
