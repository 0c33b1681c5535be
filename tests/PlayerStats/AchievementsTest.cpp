/*
 * Checks achievements against real saved data: each case writes what a player would have done,
 * then asks the manager whether goals are completed and how far they are. Descriptions are tested
 * for all enum values in ten languages, and badges for the count still to be claimed. The cases
 * share one set of saves and build on each other, so their order matters.
 */
#include "PlayerStats/AchievementsManager.h"

#include "Engine/Texts.h"
#include "PlayerStats/ProgressFixture.h"
#include "SaveData/BattlePassDataHandler.h"
#include "SaveData/DailyRewardDataHandler.h"
#include "SaveData/EndlessDataHandler.h"
#include "SaveData/HintsDataHandler.h"
#include "SaveData/LeaderboardDataHandler.h"
#include "SaveData/SocialChallengeDataHandler.h"

#include <QMetaEnum>

using namespace Pelmora;
using Type = AchievementType;

class Achievements : public ProgressFixture
{};

TEST_F(Achievements, AreReachedByWhatThePlayerHasDone)
{
    struct Case
    {
        Type type;
        // Goal values that are still out of reach after play; empty if the type has no such goal.
        QList<int> notYet;
        // Goal values that play completes. Some types ignore them: one claimed chest completes a
        // goal of 99.
        QList<int> enough;
        // What GetAchievementProgress gives after play. It is 0 for some types that are completed
        // without counting, such as PurchaseBattlePass.
        int progress;
        std::function<void()> play;
    };
    const QString english = QStringLiteral("English");
    // The goal for words within some tries asks the registered modes, so a mode that reads the
    // endless saves is needed for it.
    game.registerMode({.name = QStringLiteral("Endless"),
                       .played = {.wordsWithin = [this](int guesses) {
                           return saves.EndlessDataHandler->GetCompletedWordCountByAttempt(guesses);
                       }}});
    const Case cases[] = {
        {Type::ReachLevelX, {5}, {4}, 4, [&] { saved().SavePlayerLevel(3); }}, // the level as shown to the player
        {Type::FindXWordsInEndlessMode, {7}, {6}, 6, [&] { saves.EndlessDataHandler->SetCurrentLevel(english, 6); }},
        {Type::FindXWordsInLessThanYTries,
         {2, 4},
         {2, 5},
         2,
         [&] {
             // One word took 3 guesses and one took 5. Within 5 guesses that makes two words,
             // which meets {2, 5}; within 4 it is just one, so {2, 4} stays open.
             saves.EndlessDataHandler->SaveStats(english, 0, 3);
             saves.EndlessDataHandler->SaveStats(english, 1, 5);
         }},
        {Type::LaunchXPlayWithYourFriendsMatch,
         {3},
         {2},
         2,
         [&] { saves.SocialChallengeDataHandler->SetChallengesSent(2); }},
        {Type::UseXHintBoosters,
         {2},
         {1},
         1,
         [&] { saves.HintsDataHandler->IncreaseTotalHintUsageByType(HintType::RevealRandomLetter); }},
        {Type::SpendSomeIAP, {1}, {0}, 1, [&] { saved().SaveTotalPurchasedIAPCount(1); }}, // requires more than X
        {Type::ClaimADailyPuzzleChest, {}, {99}, 1, [&] { saves.DailyRewardDataHandler->SetClaimedChest(english, 1); }},
        {Type::SpendATotalOfXDiamonds,
         {31},
         {30},
         30,
         [&] {
             // Spending exactly the goal is enough: 30 completes {30} but not {31}.
             saved().SetTotalResourceUsage({"GEM", 30});
         }},
        {Type::UseXKeys,
         {4},
         {3},
         3,
         [&] {
             saved().SetTotalResourceUsage({"EVENT_TOKEN_VQ", 3});
         }},
        {Type::CompleteXTournamentInTopY,
         {1, 2},
         {1, 3},
         1,
         [&] {
             // Third place in one tournament meets "one in the top 3" but not "one in the top 2".
             saves.CompetitionsDataHandler->SetPreviousWordRunLeaderboard(english, "1");
             saves.CompetitionsDataHandler->SavePlayerRank(3);
         }},
        {Type::PurchaseBattlePass, {}, {}, 0, [&] { saves.BattlePassDataHandler->SetIsPremium(true); }},
        {Type::ClaimBattlePassPremiumonMilesoneLevelX,
         {34},
         {35},
         0,
         [&] { saves.BattlePassDataHandler->SaveClaimedPremiumRewardLevel(35); }},
        {Type::GetAvatarPremiumUnlock, {8}, {9}, 0, [&] { saved().SaveUnlockedAvatarID(9); }},
        {Type::CollectXProfileAvatars, {2}, {1}, 1, [] {}}, // counts the avatar from the previous line
    };
    for (const Case &each : cases) {
        SCOPED_TRACE(int(each.type));
        const bool before = AchievementsManager::IsAchievementCompleted({each.type, each.enough});
        // A goal completed before play would prove nothing, so a new case must use saved values
        // that no earlier case has changed. The last case is the exception, as its avatar is
        // already there.
        EXPECT_EQ(before, each.type == Type::CollectXProfileAvatars);
        each.play();
        EXPECT_TRUE(AchievementsManager::IsAchievementCompleted({each.type, each.enough}));
        EXPECT_EQ(AchievementsManager::GetAchievementProgress({each.type, each.enough}), each.progress);
        const bool asksForMore = !each.notYet.isEmpty();
        // The empty list is tested first, so the manager is not asked about a goal without values
        // where there is no harder one.
        EXPECT_FALSE(asksForMore && AchievementsManager::IsAchievementCompleted({each.type, each.notYet}));
    }
    // Counts through the enum by number, so the types between these two must stay consecutive and
    // all be missions. Even a goal of 0 must not count as completed.
    for (int type = int(Type::FindXWordsOnTrellune); type <= int(Type::CompleteYourFirstWord); ++type) {
        EXPECT_FALSE(AchievementsManager::IsAchievementCompleted({Type(type), {0}})) << "missions count for themselves";
        EXPECT_EQ(AchievementsManager::GetAchievementProgress({Type(type), {0}}), 0);
    }
}

TEST_F(Achievements, AreDescribedInEveryLanguage)
{
    // Reads the types from the enum itself, so a newly added one is tested without a change here.
    const QMetaEnum types = QMetaEnum::fromType<Type>();
    for (const QString language : {"EN", "FR", "ES", "DE", "IT", "PT", "RU", "AR", "JA", "KO"}) {
        Texts::instance().setLanguage(language);
        for (int i = 0; i < types.keyCount(); ++i) {
            // Two values are given to every type, whether its text needs none, one or both.
            const RequiredAchievement goal{Type(types.value(i)), {77, 88}};
            const QString text =
                AchievementsManager::GetAchievementTranslation(goal) + AchievementsManager::GetGoalTranslation(goal);
            EXPECT_FALSE(text.isEmpty()) << language.toStdString() << types.key(i);
            // A capital X or Y or a percent sign is taken for a placeholder that was not filled
            // in, so translations must do without these characters.
            EXPECT_FALSE(text.contains('X') || text.contains('Y') || text.contains('%')) << text.toStdString();
        }
    }
    // Texts is shared, so the language must go back to English for the checks below and for later
    // tests.
    Texts::instance().setLanguage("EN");
    // The second value, 4, does not appear in this text. The words are joined by no-break spaces,
    // which the expected string must contain too.
    EXPECT_EQ(AchievementsManager::GetAchievementTranslation({Type::FindXWordsInLessThanYTries, {10, 4}}).toStdString(),
              "Solve 10\u00A0words: daily, levels or\u00A0word\u00A0run");
    EXPECT_EQ(AchievementsManager::GetAchievementTranslation({Type::CompleteXDailyWords, {1}}),
              "Solve 1\u00A0daily word");
}

// A badge can be claimed in one language without being earned in another.
TEST_F(Achievements, OnlyEarnedBadgesWaitToBeClaimed)
{
    EXPECT_EQ(stats->GetUnclaimedBadgeCount(), 0);
    saved().SaveClaimedBadge("first-light");
    saves.EndlessDataHandler->SetCurrentLevel("English", 101);
    // Counts earned badges without a claim, not earned minus claimed: first-light was claimed
    // before anything was earned, and that must not hide the badge earned now.
    EXPECT_EQ(stats->GetUnclaimedBadgeCount(), 1);
    saved().SaveClaimedBadge("endless-climber");
    EXPECT_EQ(stats->GetUnclaimedBadgeCount(), 0);
}
