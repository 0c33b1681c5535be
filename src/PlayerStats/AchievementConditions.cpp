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
using Saves = const SaveDataManager &;

struct Goal // the X and Y of the achievement
{
    int x = 0;
    int y = 0;
};

enum class Enough {
    X,
    MoreThanX,
    Any, // a count of 1 is enough, whatever X is
    Yes, // like Any, but there is no progress to show
};

struct Rule
{
    Type type;
    Enough enough;
    int (*count)(Saves saves, Goal goal);
};

int languageLevel(Saves saves)
{
    const GameManager *game = GameManager::Instance();
    return game ? saves.NormalModeDataHandler->GetCurrentAbsoluteLevel(game->SelectedLanguageName()) : 0;
}

// Types that aren't listed here can't be completed.
constexpr Rule Rules[] = {
    {Type::Free, Enough::Yes, [](Saves, Goal) { return 1; }},
    {Type::ReachLevelX, Enough::X,
     [](Saves, Goal) {
         const PlayerStatsManager *stats = PlayerStatsManager::Instance();
         return stats ? stats->GetActiveLevelData().Level : 0;
     }},
    {Type::FindXWordsInEndlessMode, Enough::X,
     [](Saves saves, Goal) { return saves.EndlessDataHandler->TotalFinishedGames(); }},
    {Type::FindXWordsInLessThanYTries, Enough::X, [](Saves, Goal goal) { return wordsFoundWithin(goal.y); }},
    {Type::LaunchXPlayWithYourFriendsMatch, Enough::X,
     [](Saves saves, Goal) { return saves.SocialChallengeDataHandler->GetChallengesSent(); }},
    {Type::UseTotalXBoosters, Enough::X,
     [](Saves saves, Goal) { return saves.HintsDataHandler->GetTotalHintsUsage(); }},
    {Type::SpendSomeIAP, Enough::MoreThanX,
     [](Saves saves, Goal) { return saves.PlayerStatsDataHandler->GetTotalPurchasedIAPCount(); }},
    {Type::ClaimXDailyPuzzleChests, Enough::X,
     [](Saves saves, Goal) { return saves.DailyRewardDataHandler->GetClaimedChestCount(); }},
    {Type::SpendATotalOfXDiamonds, Enough::X,
     [](Saves saves, Goal) { return saves.PlayerStatsDataHandler->GetTotalResourceUsage(CurrencyIds::GemsKey); }},
    {Type::ClaimADailyPuzzleChest, Enough::Any,
     [](Saves saves, Goal) { return saves.DailyRewardDataHandler->GetClaimedChestCount(); }},
    {Type::UseXHintBoosters, Enough::X,
     [](Saves saves, Goal) { return saves.HintsDataHandler->GetTotalHintUsageByType(HintType::RevealRandomLetter); }},
    {Type::UseXBombBoosters, Enough::X,
     [](Saves saves, Goal) {
         return saves.HintsDataHandler->GetTotalHintUsageByType(HintType::RevealKeyboardIncorrectLetters);
     }},
    {Type::CompleteXTrelluneLevels, Enough::X,
     [](Saves saves, Goal) { return saves.TrelluneDataHandler->GetTotalLevel(); }},
    {Type::CompleteXSeltraneLevels, Enough::X,
     [](Saves saves, Goal) { return saves.SeltraneDataHandler->GetTotalCompletedLevelCount(); }},
    {Type::CompleteATotalOfXLevelsInClassicMode, Enough::X,
     [](Saves saves, Goal) { return saves.WordRunDataHandler->GetTotalWordsCompleted(); }},
    // Uses the saved list, because computing it would check achievements again.
    {Type::CollectXProfileAvatars, Enough::X,
     [](Saves saves, Goal) { return int(saves.PlayerStatsDataHandler->GetAllUnlockedAvatarIDs()->size()); }},
    {Type::UseXKeys, Enough::X,
     [](Saves saves, Goal) { return saves.PlayerStatsDataHandler->GetTotalResourceUsage(CurrencyIds::SeltraneToken); }},
    {Type::CompleteAllWordsInASingleMonth, Enough::Any,
     [](Saves saves, Goal) { return saves.DailyDataHandler->GetTotalCompletedMonths(); }},
    {Type::CompleteXTournamentInTopY, Enough::X,
     [](Saves saves, Goal goal) { return saves.CompetitionsDataHandler->GetCompletedTournamentCountByRank(goal.y); }},
    {Type::OpenXGiftsInWordRun, Enough::X,
     [](Saves saves, Goal) { return saves.WordRunDataHandler->GetClaimedChestCount(); }},
    {Type::WinXGamesAgainstAFriend, Enough::X,
     [](Saves saves, Goal) { return saves.SocialChallengeDataHandler->GetCompletedChallenges(); }},
    {Type::CompleteXDailyWords, Enough::X,
     [](Saves saves, Goal) { return saves.DailyDataHandler->TotalFinishedGames(); }},
    {Type::CompletedXDailyWordsInASingleMonth, Enough::X,
     [](Saves saves, Goal) { return saves.DailyDataHandler->GetMaxCompletedDaysInASingleMonth(); }},
    {Type::PlayXLevelsInATotal, Enough::X, [](Saves, Goal) { return finishedClassicGames(); }},
    {Type::UseXBoostersInTrellune, Enough::X,
     [](Saves saves, Goal) { return saves.TrelluneDataHandler->GetTotalHintsUsage(); }},
    {Type::UseXBoostersInSeltrane, Enough::X,
     [](Saves saves, Goal) { return saves.SeltraneDataHandler->GetTotalHintsUsage(); }},
    {Type::PurchaseStarterPack, Enough::Yes,
     [](Saves saves, Goal) { return int(saves.PlayerStatsDataHandler->GetStarterPackPurchased()); }},
    {Type::PurchaseWinterPack, Enough::Yes,
     [](Saves saves, Goal) { return int(saves.PlayerStatsDataHandler->GetWinterPackPurchased()); }},
    {Type::PurchaseBattlePass, Enough::Yes,
     [](Saves saves, Goal) { return int(saves.BattlePassDataHandler->IsPremium()); }},
    {Type::ReachLevelXInNormalMode, Enough::Yes,
     [](Saves saves, Goal goal) { return int(languageLevel(saves) >= goal.x); }},
    {Type::ClaimBattlePassPremiumonMilesoneLevelX, Enough::Yes,
     [](Saves saves, Goal goal) {
         return int(saves.BattlePassDataHandler->GetClaimedPremiumRewardLevels()->contains(goal.x));
     }},
    {Type::PurchaseEasterBundle, Enough::Yes,
     [](Saves saves, Goal) { return int(saves.PlayerStatsDataHandler->EasterBundlePurchased()); }},
    {Type::GetTitlePremiumUnlock, Enough::Yes,
     [](Saves saves, Goal goal) { return int(saves.PlayerStatsDataHandler->GetUnlockedTitles()->contains(goal.x)); }},
    {Type::GetAvatarPremiumUnlock, Enough::Yes,
     [](Saves saves, Goal goal) {
         return int(saves.PlayerStatsDataHandler->GetAllUnlockedAvatarIDs()->contains(goal.x));
     }},
};

const Rule *ruleOf(Type type)
{
    const Rule *found =
        std::find_if(std::begin(Rules), std::end(Rules), [&](const Rule &rule) { return rule.type == type; });
    return found == std::end(Rules) ? nullptr : found;
}

int countFor(const Rule &rule, const RequiredAchievement &achievement)
{
    return rule.count(*SaveDataManager::Instance(), {achievement.Objectives.value(0), achievement.Objectives.value(1)});
}

} // namespace

bool AchievementsManager::IsAchievementCompleted(const RequiredAchievement &achievement)
{
    const Rule *rule = ruleOf(achievement.AchievementType);
    if (!rule)
        return false;
    const int count = countFor(*rule, achievement);
    const int x = achievement.Objectives.value(0);
    switch (rule->enough) {
    case Enough::X:
        return count >= x;
    case Enough::MoreThanX:
        return count > x;
    default:
        return count > 0;
    }
}

int AchievementsManager::GetAchievementProgress(const RequiredAchievement &achievement)
{
    const Rule *rule = ruleOf(achievement.AchievementType);
    return rule && rule->enough != Enough::Yes ? countFor(*rule, achievement) : 0;
}

} // namespace Pelmora
