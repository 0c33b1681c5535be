/*
 * Tests how finished games turn into experience, levels, rewards and playing time. The Levels
 * fixture swaps the shipped level table for a tiny one, so the expected numbers can be worked out
 * by hand, and then compares the manager's answers with what was saved. Mission reports are
 * collected in the order in which they arrive. The last test leaves the tiny table aside and
 * checks the shipped one with a newly built manager.
 */
#include "PlayerStats/ProgressFixture.h"
#include "Shell/Notices/MainMenuEvents.h"

#include <QFile>
#include <QSet>

using namespace Pelmora;
using testing::ElementsAre;

namespace {

class Levels : public ProgressFixture
{
protected:
    void SetUp() override
    {
        // Must come first, because the base creates the manager whose table is replaced below.
        ProgressFixture::SetUp();
        PlayerLevelProgressData &table = stats->playerLevelProgressData;
        table.gameModesToGetXP = {GameMode::Daily, GameMode::WordRun};
        // A row holds the mode, its fixed amount and the bonuses by number of earlier guesses.
        // Daily pays 10 + 5 at once, 10 + 3 after one guess and 10 from then on; an empty list
        // means no bonus.
        table.xpRewardPerGameModes = {{GameMode::Daily, 10, {5, 3}}, {GameMode::WordRun, 4, {}}};
        table.lockedFeatures = {{LockedFeatureType::WordRun, 2}};
        // Level 1 costs 20 and level 2 costs 30. Level 3 is the end of the table, so its 40 can't
        // buy another level.
        table.levelProgressData = {{1, 20, {{LevelCompleteRewardType::HardCurrency, 7}}},
                                   {2, 30, {{LevelCompleteRewardType::Badge, 9}}},
                                   {3, 40, {}}};
        // The listener captures this fixture, which is why TearDown() of the base replaces it
        // before the fixture is gone.
        onMissionReport([this](AchievementType type, int amount) { progress.append({type, amount}); });
    }

    QList<std::pair<AchievementType, int>> progress;
};

} // namespace

TEST_F(Levels, WonGamesBringExperienceByModeAndRow)
{
    struct Case
    {
        GameMode mode;
        int guessesBefore;
        int added;
    };
    int total = 0;
    // The saved total grows 15, 28, 38, 53, 57. A count of -1 has to be paid like 0 instead of
    // reading before the start of the bonus list.
    for (const Case &each : {Case{GameMode::Daily, 0, 15},
                             {GameMode::Daily, 1, 13},
                             {GameMode::Daily, 2, 10},
                             {GameMode::Daily, -1, 15},
                             {GameMode::WordRun, 0, 4}}) {
        stats->OnLevelCompleted(each.mode, each.guessesBefore);
        total += each.added;
        EXPECT_EQ(stats->AddedXPAmountForLastLevel, each.added);
        EXPECT_EQ(saved().GetPlayerXP(), total);
    }
    // The four daily wins reported nothing here; the word run reported its 4 points.
    EXPECT_THAT(progress, ElementsAre(std::pair(AchievementType::GetScoreOfXInWordrun, 4)));

    // Endless isn't in gameModesToGetXP, so the amount of the previous game stays where it is
    // instead of becoming 0.
    stats->OnLevelCompleted(GameMode::Endless, 0);
    EXPECT_EQ(stats->AddedXPAmountForLastLevel, 4) << "a mode without experience changes nothing";
    EXPECT_EQ(saved().GetPlayerXP(), total);
}

TEST_F(Levels, RiseOneByOneAndStopAtTheLast)
{
    // Enough for two levels: 55 - 20 = 35, then 35 - 30 = 5, which is less than the 40 of level 3.
    saved().SavePlayerXP(55);
    // Starts with a value that neither call may leave behind, so both have to write their answer.
    int required = -1;
    EXPECT_TRUE(stats->IsFeatureLocked(LockedFeatureType::WordRun, required));
    EXPECT_EQ(required, 2);
    // A feature without a row in lockedFeatures is open, and the required level is then 0.
    EXPECT_FALSE(stats->IsFeatureLocked(LockedFeatureType::Challenge, required));
    EXPECT_EQ(required, 0);

    stats->OnPlayerLevelUp();
    EXPECT_EQ(stats->GetActiveLevelData().Level, 2);
    EXPECT_EQ(saved().GetPlayerXP(), 35);
    EXPECT_FALSE(stats->IsFeatureLocked(LockedFeatureType::WordRun, required));
    stats->OnPlayerLevelUp();
    stats->OnPlayerLevelUp(); // the remaining 5 aren't enough
    EXPECT_EQ(saved().GetPlayerXP(), 5);

    // More than enough for the 40 of level 3, but there is no level 4 to rise to.
    saved().SavePlayerXP(1000);
    stats->OnPlayerLevelUp();
    EXPECT_FALSE(stats->CheckCanLevelUp());
    EXPECT_EQ(stats->GetActiveLevelData().Level, 3);

    const QList<LevelCompleteReward> all = {{LevelCompleteRewardType::HardCurrency, 7},
                                            {LevelCompleteRewardType::Badge, 9}};
    // Asking has a side effect: the rewards returned count as claimed, so the second call finds
    // none.
    EXPECT_EQ(stats->GetUnclaimedLevelCompleteRewards(), all);
    EXPECT_TRUE(stats->GetUnclaimedLevelCompleteRewards().isEmpty()) << "they are claimed now";
    EXPECT_EQ(stats->playerLevelProgressData.GetAllLevelsProgressData(9).size(), 3) << "there are no more";
}

TEST_F(Levels, OweTheirRewardsUntilThereIsAConnection)
{
    // The new manager knows just what was saved. The menu event starts the payment, which needs
    // some frames to finish.
    const auto openMenu = [&] {
        stats = std::make_unique<PlayerStatsManager>(); // simulates a restart
        emit MainMenuEvents::instance().OnMainMenuUpdated();
        wait(2);
    };
    Platform::Local::network().offline = true;
    stats->GrantLevelReward({LevelCompleteRewardType::HardCurrency, 7});
    stats->GrantLevelReward({LevelCompleteRewardType::BombHint, 2});
    // A visit without a connection pays nothing, but it mustn't drop the debt either.
    openMenu();
    EXPECT_EQ(gems(), 0);

    Platform::Local::network().offline = false;
    // The first visit pays. The second would show 14 gems if the debt hadn't been struck off.
    for (int visit = 0; visit < 2; ++visit) {
        openMenu();
        EXPECT_EQ(gems(), 7);
        EXPECT_EQ(economy.GetBalance("HINT_REVEAL_KEYBOARD"), 2);
    }
}

TEST_F(Levels, CountFullMinutesOfPlay)
{
    // Stops just short of a minute. The next wait reaches 60.1 seconds, the last one 120.1, so two
    // full minutes are reported, each as 1 and not as a running total.
    wait(59.9);
    EXPECT_EQ(saved().GetTotalGameplayTime(), 0);
    wait(0.2);
    EXPECT_EQ(saved().GetTotalGameplayTime(), 1);
    wait(60);
    EXPECT_THAT(progress,
                ElementsAre(std::pair(AchievementType::PlayXMinutes, 1), std::pair(AchievementType::PlayXMinutes, 1)));
}

TEST_F(Levels, GiveUnknownPlayersTheSameAvatarEverywhere)
{
    PlayerAvatarData &avatars = stats->playerAvatarData;
    // Each picture is named after its index, so the tests below can read from the name which entry
    // was chosen.
    avatars.playerAvatars = QList<PlayerAvatar>(13);
    for (int i = 0; i < 13; ++i)
        avatars.playerAvatars[i].ProfilePicture = QString::number(i);
    // Calculated independently, from the first four bytes of the seed's SHA-256.
    EXPECT_EQ(stats->GetRandomAvatar("Anna"), "10");
    EXPECT_EQ(stats->GetRandomAvatar("player-7"), "6");

    // IDs outside the list fall back to the first avatar.
    for (const int outside : {-1, 13, 1 << 30}) // may come from another player's leaderboard entry
        EXPECT_EQ(stats->GetAvatarByID(outside), "0");
    // This empties the manager's own list through the reference. Without a first entry to fall
    // back on, the answers have to be empty strings.
    avatars = {};
    stats->playerTitleData = {};
    EXPECT_EQ(stats->GetRandomAvatar("Anna") + stats->GetRandomTitle("Anna") + stats->GetAvatarByID(0), "");
}

// Checks the table that the game is shipped with.
TEST_F(Levels, TableIsCompleteAndAscending)
{
    // A new manager is needed because SetUp() has overwritten the table of the fixture's one.
    const PlayerLevelProgressData table = PlayerStatsManager().playerLevelProgressData;
    ASSERT_GE(table.levelProgressData.size(), 60);
    int before = 0;
    for (int i = 0; i < table.levelProgressData.size(); ++i) {
        const LevelProgressData &level = table.levelProgressData[i];
        EXPECT_EQ(level.Level, i + 1);
        // Equal requirements are allowed for neighbouring levels; they just mustn't fall.
        EXPECT_GE(level.RequiredXPToComplete, before);
        EXPECT_FALSE(level.LevelCompleteRewards.isEmpty());
        before = level.RequiredXPToComplete;
        for (const LevelCompleteReward &reward : level.LevelCompleteRewards) {
            const QString icon =
                QStringLiteral(":/assets/Icons/%1.svg").arg(table.GetLevelRewardTypeSprite(reward.RewardType));
            EXPECT_TRUE(QFile::exists(icon)) << icon.toStdString();
        }
    }
    for (const GameMode mode : {GameMode::Daily, GameMode::Endless, GameMode::WordRun, GameMode::NormalMode}) {
        // Five earlier guesses stand for the slowest win. The bonus may be 0 then, as long as the
        // sum isn't.
        const int worstWin = table.GetXpRewardPerWord(mode) + table.GetXpRewardBonusPerRemainingTries(mode, 5);
        EXPECT_GT(worstWin, 0);
    }
    const int worstDay =
        table.GetXpRewardPerWord(GameMode::Daily) + table.GetXpRewardBonusPerRemainingTries(GameMode::Daily, 5);
    EXPECT_GE(2 * worstDay, table.levelProgressData[0].RequiredXPToComplete) << "a new level in the first two games";
    // Looping over a member of a temporary keeps the temporary alive until the loop ends. A getter
    // that returns a reference wouldn't do so before C++23.
    for (const PlayerAvatar &avatar : PlayerStatsManager().playerAvatarData.playerAvatars)
        EXPECT_TRUE(QFile::exists(QStringLiteral(":/assets/Icons/%1.svg").arg(avatar.ProfilePicture)));
}
