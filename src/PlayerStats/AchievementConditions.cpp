/*
 * Decides from a table whether an achievement is complete, and how far the player has got. Each
 * entry joins a type with a function that reads the current count, mostly from the save data, and
 * with the way this count is judged. Both public methods look up the entry and call its function
 * with the first two objectives as X and Y. Nothing is remembered between calls, so an answer can
 * change as soon as the saved values do.
 */
#include "PlayerStats/AchievementsManager.h"

#include "Economy/CurrencyIds.h"
#include "PlayerStats/PlayerStatsManager.h"
#include "SaveData/BattlePassDataHandler.h"
#include "SaveData/DailyDataHandler.h"
#include "SaveData/DailyRewardDataHandler.h"
#include "SaveData/EndlessDataHandler.h"
#include "SaveData/HintsDataHandler.h"
#include "SaveData/LeaderboardDataHandler.h"
#include "SaveData/NormalModeDataHandler.h"
#include "SaveData/PlayerStatsDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "SaveData/SeltraneDataHandler.h"
#include "SaveData/SocialChallengeDataHandler.h"
#include "SaveData/TrelluneDataHandler.h"
#include "SaveData/WordRunDataHandler.h"
#include "Shell/GameManager.h"
#include "Shell/PlayedGames.h"

#include <algorithm>

// The rules for completing each type of achievement.
namespace Pelmora {

namespace {

using Type = AchievementType;

// Y is used only by rules whose function reads it, such as the tries in
// FindXWordsInLessThanYTries. X is also passed in, for rules that test a certain level or ID
// instead of counting.
struct Goal // the X and Y of the achievement
{
    int x = 0;
    int y = 0;
};

// With X = 5, a count of 5 completes a rule with X, but MoreThanX needs 6. Any and Yes are judged
// alike and differ only in the progress that is reported.
enum class Enough {
    X,
    MoreThanX,
    Any, // a count of 1 is enough, whatever X is
    Yes, // like Any, but there is no progress to show
};

// The count is a plain function pointer, which lets the table be constexpr. The lambdas therefore
// can't capture anything: what they need to know about the achievement has to arrive in the goal.
struct Rule
{
    Type type;
    Enough enough;
    // For Yes, the result only says whether the condition holds: 0 is no, and anything above it is
    // yes.
    int (*count)(Goal goal);
};

// The level in the language that is selected now, so the result may change when the player
// switches languages. Without a game manager it is 0, which doesn't reach any X above 0.
int languageLevel()
{
    const GameManager *game = GameManager::Instance();
    return game ? saved<NormalModeDataHandler>().GetCurrentAbsoluteLevel(game->SelectedLanguageName()) : 0;
}

// Types that aren't listed here can't be completed.
constexpr Rule Rules[] = {
    {Type::Free, Enough::Yes, [](Goal) { return 1; }},
    {Type::ReachLevelX, Enough::X,
     [](Goal) {
         // Asks the manager instead of the save data. As long as there is no manager, the level
         // counts as 0, and the achievement stays open for any X above 0.
         const PlayerStatsManager *stats = PlayerStatsManager::Instance();
         return stats ? stats->GetActiveLevelData().Level : 0;
     }},
    {Type::FindXWordsInEndlessMode, Enough::X, [](Goal) { return saved<EndlessDataHandler>().TotalFinishedGames(); }},
    {Type::FindXWordsInLessThanYTries, Enough::X, [](Goal goal) { return wordsFoundWithin(goal.y); }},
    {Type::LaunchXPlayWithYourFriendsMatch, Enough::X,
     [](Goal) { return saved<SocialChallengeDataHandler>().GetChallengesSent(); }},
    {Type::UseTotalXBoosters, Enough::X, [](Goal) { return saved<HintsDataHandler>().GetTotalHintsUsage(); }},
    {Type::SpendSomeIAP, Enough::MoreThanX,
     [](Goal) { return saved<PlayerStatsDataHandler>().GetTotalPurchasedIAPCount(); }},
    {Type::ClaimXDailyPuzzleChests, Enough::X,
     [](Goal) { return saved<DailyRewardDataHandler>().GetClaimedChestCount(); }},
    {Type::SpendATotalOfXDiamonds, Enough::X,
     [](Goal) { return saved<PlayerStatsDataHandler>().GetTotalResourceUsage(CurrencyIds::GemsKey); }},
    {Type::ClaimADailyPuzzleChest, Enough::Any,
     [](Goal) { return saved<DailyRewardDataHandler>().GetClaimedChestCount(); }},
    {Type::UseXHintBoosters, Enough::X,
     [](Goal) { return saved<HintsDataHandler>().GetTotalHintUsageByType(HintType::RevealRandomLetter); }},
    {Type::UseXBombBoosters, Enough::X,
     [](Goal) { return saved<HintsDataHandler>().GetTotalHintUsageByType(HintType::RevealKeyboardIncorrectLetters); }},
    {Type::CompleteXTrelluneLevels, Enough::X, [](Goal) { return saved<TrelluneDataHandler>().GetTotalLevel(); }},
    {Type::CompleteXSeltraneLevels, Enough::X,
     [](Goal) { return saved<SeltraneDataHandler>().GetTotalCompletedLevelCount(); }},
    {Type::CompleteATotalOfXLevelsInClassicMode, Enough::X,
     [](Goal) { return saved<WordRunDataHandler>().GetTotalWordsCompleted(); }},
    // Uses the saved list, because computing it would check achievements again.
    {Type::CollectXProfileAvatars, Enough::X,
     [](Goal) { return int(saved<PlayerStatsDataHandler>().GetAllUnlockedAvatarIDs()->size()); }},
    {Type::UseXKeys, Enough::X,
     [](Goal) { return saved<PlayerStatsDataHandler>().GetTotalResourceUsage(CurrencyIds::SeltraneToken); }},
    {Type::CompleteAllWordsInASingleMonth, Enough::Any,
     [](Goal) { return saved<DailyDataHandler>().GetTotalCompletedMonths(); }},
    {Type::CompleteXTournamentInTopY, Enough::X,
     [](Goal goal) { return saved<Saved::LeaderboardDataHandler>().GetCompletedTournamentCountByRank(goal.y); }},
    {Type::OpenXGiftsInWordRun, Enough::X, [](Goal) { return saved<WordRunDataHandler>().GetClaimedChestCount(); }},
    {Type::WinXGamesAgainstAFriend, Enough::X,
     [](Goal) { return saved<SocialChallengeDataHandler>().GetCompletedChallenges(); }},
    {Type::CompleteXDailyWords, Enough::X, [](Goal) { return saved<DailyDataHandler>().TotalFinishedGames(); }},
    {Type::CompletedXDailyWordsInASingleMonth, Enough::X,
     [](Goal) { return saved<DailyDataHandler>().GetMaxCompletedDaysInASingleMonth(); }},
    {Type::PlayXLevelsInATotal, Enough::X, [](Goal) { return finishedClassicGames(); }},
    {Type::UseXBoostersInTrellune, Enough::X, [](Goal) { return saved<TrelluneDataHandler>().GetTotalHintsUsage(); }},
    {Type::UseXBoostersInSeltrane, Enough::X, [](Goal) { return saved<SeltraneDataHandler>().GetTotalHintsUsage(); }},
    {Type::PurchaseStarterPack, Enough::Yes,
     [](Goal) { return int(saved<PlayerStatsDataHandler>().GetStarterPackPurchased()); }},
    {Type::PurchaseWinterPack, Enough::Yes,
     [](Goal) { return int(saved<PlayerStatsDataHandler>().GetWinterPackPurchased()); }},
    {Type::PurchaseBattlePass, Enough::Yes, [](Goal) { return int(saved<BattlePassDataHandler>().IsPremium()); }},
    {Type::ReachLevelXInNormalMode, Enough::Yes, [](Goal goal) { return int(languageLevel() >= goal.x); }},
    {Type::ClaimBattlePassPremiumonMilesoneLevelX, Enough::Yes,
     [](Goal goal) { return int(saved<BattlePassDataHandler>().GetClaimedPremiumRewardLevels()->contains(goal.x)); }},
    {Type::PurchaseEasterBundle, Enough::Yes,
     [](Goal) { return int(saved<PlayerStatsDataHandler>().EasterBundlePurchased()); }},
    {Type::GetTitlePremiumUnlock, Enough::Yes,
     [](Goal goal) { return int(saved<PlayerStatsDataHandler>().GetUnlockedTitles()->contains(goal.x)); }},
    {Type::GetAvatarPremiumUnlock, Enough::Yes,
     [](Goal goal) { return int(saved<PlayerStatsDataHandler>().GetAllUnlockedAvatarIDs()->contains(goal.x)); }},
};

// Returns the first entry with this type, so a second one for the same type would have no effect.
// The pointer leads into the constant table and stays valid. Null means that there is no rule,
// which both callers have to check.
const Rule *ruleOf(Type type)
{
    const Rule *found =
        std::find_if(std::begin(Rules), std::end(Rules), [&](const Rule &rule) { return rule.type == type; });
    return found == std::end(Rules) ? nullptr : found;
}

int countFor(const Rule &rule, const RequiredAchievement &achievement)
{
    // QList::value() returns 0 for a missing number, so achievements with one objective or none
    // can be passed too. Objectives after the second are ignored.
    return rule.count({achievement.Objectives.value(0), achievement.Objectives.value(1)});
}

} // namespace

// For FindXWordsInLessThanYTries with the objectives {5, 3}, the rule counts with Y = 3, and the
// result must be at least 5.
bool AchievementsManager::IsAchievementCompleted(const RequiredAchievement &achievement)
{
    const Rule *rule = ruleOf(achievement.AchievementType);
    if (!rule)
        return false;
    const int count = countFor(*rule, achievement);
    // A missing X is 0 here. A rule with Enough::X is then complete even at a count of 0, while
    // MoreThanX still needs 1.
    const int x = achievement.Objectives.value(0);
    switch (rule->enough) {
    case Enough::X:
        return count >= x;
    case Enough::MoreThanX:
        return count > x;
    // Any and Yes. X isn't compared here, but the rule may have used it already:
    // GetTitlePremiumUnlock looks for the title with the ID X and returns 1 or 0.
    default:
        return count > 0;
    }
}

// The count isn't limited to X: 12 keys used for a goal of 10 give 12, so a caller that wants "10
// of 10" has to cap it. Types with Enough::Yes give 0 even when they are complete, so completion
// can't be derived from this number.
int AchievementsManager::GetAchievementProgress(const RequiredAchievement &achievement)
{
    const Rule *rule = ruleOf(achievement.AchievementType);
    return rule && rule->enough != Enough::Yes ? countFor(*rule, achievement) : 0;
}

} // namespace Pelmora
