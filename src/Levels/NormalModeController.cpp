/*
 * Runs a level from finding its place to the step after its results, on top of RunController.
 * FindPlace() derives Current from the absolute level, and word, rows, hints, background and
 * rewards all follow from it. SaveWin() stores the next place but leaves Current on the level just
 * played, because the results, the reward and the change of world still need it. A reward other
 * than a picture piece goes through the save, from where ShowOffer() takes it after the win or
 * when a word begins.
 */
#include "Levels/NormalModeController.h"

#include "Core/GameEvents/GameEventsManager.h"
#include "Core/Text/DebugUtils.h"
#include "Engine/SettingsFile.h"
#include "Levels/Lives/NormalModeEnergyManager.h"
#include "Levels/NormalModeRewards.h"
#include "Levels/NormalModeWordPicker.h"
#include "Levels/Worlds/NormalModeProgressionPopup.h"
#include "Levels/Worlds/WorldTransitionController.h"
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

const NormalModeRewards &rewards()
{
    static const auto data = readSettingsFile<NormalModeRewards>(QStringLiteral("NormalMode.json"));
    return data;
}

// One guess reads the first entry. 0 guesses, or more than the list covers, give an empty list,
// which means no reward. Only the first reward of an entry counts.
QList<Reward> rewardFor(int guesses)
{
    return rewards().LevelRewardsPerGuess.value(guesses - 1).Rewards.mid(0, 1);
}

// Past the end the last entry is repeated: index 5 in a list of 3 gives entry 2. An empty list
// gives an empty RewardData, since value() accepts the index -1.
RewardData nextInTurn(const QList<RewardData> &list)
{
    return list.value(std::min(saved<NormalModeDataHandler>().GetMilestoneRewardIndex(), int(list.size()) - 1));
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
    : RunController(QStringLiteral("NormalMode"), saved<NormalModeDataHandler>(), parent),
      Levels(RemoteConfigManager::GetNormalModeJSONConfig(language(), true))
{}

// --- Opening a level ---

void NormalModeController::FindPlace()
{
    RunController::FindPlace();
    Current = Levels.GetLevelAndWorldFromAbsoluteLevel(CurrentAbsoluteLevel);
    const LevelData &level = Levels.GetLevel(Current);
    RowsHaveNoEnd = level.IsUnlimited();
    OfferHints(level.hint_random_letter_enabled, level.hint_keyboard_incorrect_letters_enabled);
    // Saves only on a change, as this runs each time a place is looked up.
    if (saved<NormalModeDataHandler>().GetCurrentBackground(language()) != background())
        saved<NormalModeDataHandler>().SaveCurrentBackground(language(), background());
}

QString NormalModeController::ChooseWord()
{
    return Levels.GetNumberOfChapters() == 0 ? QString()
                                             : NormalModeWordPicker(Levels).GetWordForLevelAndChapter(Current);
}

// Always six rows: a level's `maxTries` only counts for the world rank.
Task<> NormalModeController::WordBegan()
{
    DebugUtils::Log(QStringLiteral("[Normal Mode FLOW] Starting level %1 with word %2 and %3 attempts.")
                        .arg(CurrentAbsoluteLevel)
                        .arg(CorrectWord)
                        .arg(Attempts.size()));
    // A word can begin with rows already filled, so these are taken off.
    showGuessesLeft(MaxAttempts - int(Attempts.size()));
    co_await nextFrame(); // the next steps are too much for one frame
    // Awaited, so that a reward still due is dealt with before the introduction opens.
    co_await ShowOffer();
    introduce();
    GameEventsManager::Instance()->NormalModeGameStarted(CurrentAbsoluteLevel);
}

// Before the first guess, shows where the player is and what comes next. New players then see what this mode is.
void NormalModeController::introduce()
{
    // A level that already has guesses was introduced before, and the last world has no progress
    // to show.
    if (!Attempts.isEmpty() || Levels.IsLastWorld(Current.world))
        return;
    auto *popup = createView<NormalModeProgressionPopup>(QStringLiteral("Levels/ProgressionPopup"), this);
    // The explanation waits for the popup to hide, so the two don't cover each other.
    if (NeedsExplanation())
        popup->HideAction = [this] { Explain({"UI/heart", "levels_help_title", "levels_help_message"}); };
    popup->Setup(Levels, CurrentAbsoluteLevel);
}

// --- Guesses ---

void NormalModeController::showGuessesLeft(int count)
{
    // With 0, ResultTitle() shows the level instead of a count. Levels without a row limit
    // therefore show the level throughout.
    m_guessesLeft = RowsHaveNoEnd ? 0 : count;
    emit titleChanged();
}

QString NormalModeController::ResultTitle() const
{
    return m_guessesLeft > 0 ? fill(text(QStringLiteral("levels_guesses_left")), "count", m_guessesLeft)
                             : levelTitle(CurrentAbsoluteLevel);
}

void NormalModeController::GoToNextRow()
{
    // The base call comes first, so that the count is made from the row number as it stands
    // afterwards.
    RunController::GoToNextRow();
    showGuessesLeft(MaxAttempts - CurrentWordRow);
}

// --- After the level ---

void NormalModeController::CountGame(GameResult result)
{
    DebugUtils::Log(QStringLiteral("[Normal Mode FLOW] Normal mode level ended with a %1!")
                        .arg(QLatin1String(result.didWin ? "victory" : "loss")));
    // Counted from the level's own limit, not from the rows on screen: maxTries 5 and 3 attempts
    // give 2. The result is completed before the base class gets it.
    if (!RowsHaveNoEnd)
        result.guessesLeft = Levels.GetLevel(Current).maxTries - result.attempts;
    if (result.didWin)
        result.missions = {AchievementType::FindXWordsInLessThanYTries, AchievementType::PlayXLevelsInATotal,
                           AchievementType::CompleteYourFirstWord};
    RunController::CountGame(result);
}

void NormalModeController::ReportGame(const GameResult &result)
{
    AnalyticsManager::Instance()->CompleteNormalModeLevelEvent(
        language(), CurrentAbsoluteLevel, result.didWin, result.attempts,
        saved<NormalModeDataHandler>().GetBestLevelReached(language()), result.wordLength);
    GameEventsManager::Instance()->NormalModeGameFinished(CurrentAbsoluteLevel, result.didWin);
}

void NormalModeController::SaveWin(int attempts)
{
    const QString token = rewards().GetAdjustTokenForLevel(CurrentAbsoluteLevel);
    if (!token.isEmpty())
        AnalyticsManager::Instance()->LogAttributionEvent(token);
    // In a world of 10 levels, level 4 leads to level 5 and level 10 to level 1 of the next world.
    // The absolute level goes up by one either way, and FindPlace() works from that one alone.
    const Place next =
        Levels.IsLastLevelInWorld(Current) ? Place{1, Current.world + 1} : Place{Current.level + 1, Current.world};
    saved<NormalModeDataHandler>().SaveLevelAfterWin(language(), next.level, next.world, CurrentAbsoluteLevel + 1);
    if (next.world != Current.world)
        saved<NormalModeDataHandler>().SaveCurrentBackground(language(),
                                                             Levels.GetConfigForWorldNumber(next.world).Background());

    const LevelData &level = Levels.GetLevel(Current); // has at most one kind of reward
    // A piece is collected at once, and m_hasNewPiece keeps the outcome for BeforeResults(). Other
    // rewards are only noted in the save, so they are still due if the game is closed before they
    // are shown.
    if (level.has_Theme)
        m_hasNewPiece = ThemeShardingManager::Instance()->CollectPiece(background());
    else if (level.has_MiniGame || !rewardFor(attempts).isEmpty())
        saved<NormalModeDataHandler>().SaveLevelOffer({.guesses = attempts, .isCardGame = level.has_MiniGame});
}

Task<> NormalModeController::BeforeResults(bool didWin)
{
    co_await RunController::BeforeResults(didWin);
    if (didWin) {
        screen->cheer->HideEndGameMessage();
        if (Levels.GetLevel(Current).has_Theme)
            co_await LevelRewards::ThemePiece(background(), m_hasNewPiece);
        else
            co_await ShowOffer();
    }
    // Also after a loss: the results show the level, not the guesses left.
    showGuessesLeft(0);
}

Task<> NormalModeController::ShowOffer()
{
    // Works from the save alone, so it needs no controller and doesn't care which level earned the
    // reward. A card game goes before a reward for guesses.
    const LevelOffer offer = saved<NormalModeDataHandler>().GetLevelOffer();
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
    // The reference stays valid through the wait below, because Levels is const and lives as long
    // as the controller.
    const WorldDataConfig &world = Levels.GetConfigForWorldNumber(next);
    const QString title = fill(text(QStringLiteral("levels_world")), "number", next);
    auto *transition = createView<WorldTransitionController>(QStringLiteral("Levels/WorldTransition"), this);
    // Must finish before the base class goes on: background() still gives the old world's picture
    // here, as Current hasn't moved yet.
    co_await transition->ShowTransition(background(), world.Background(), title, text(world.WorldName));
    RunController::ContinueToNextLevel();
}

void NormalModeController::RetryLevel()
{
    // The popup may call this long after RetryLevel() has returned, when the controller can be
    // gone; QPointer is null then. It calls the base version on purpose: after a loss on a world's
    // last level, ContinueToNextLevel() of this class would move on to the next world.
    const auto again = [self = QPointer(this)] {
        if (self)
            self->RunController::ContinueToNextLevel();
    };
    if (NormalModeEnergyManager::Instance()->CheckEnergy(again))
        again();
}

// Includes the rows that were bought.
int NormalModeController::PreviewRows() const
{
    return RowsHaveNoEnd ? Rows : std::max(Rows, int(Attempts.size()));
}

void NormalModeController::ShareResult()
{
    const auto [level, rows, didWin] = GetShareInfo();
    ShareManager::Instance()->ShareNormalModeMessage(CorrectWord, Attempts, level, rows, didWin);
}

void NormalModeController::Leave()
{
    // The second argument is false only if more rows were used than the level gives for free.
    GameEventsManager::Instance()->NormalModeGameClosed(CurrentAbsoluteLevel, Attempts.size() <= MaxAttempts,
                                                        DidPlayerWin);
    GameManager::Instance()->ExitNormalMode();
}

} // namespace Pelmora
