#include "Core/Popups/RewardPopup.h"
#include "Economy/RewardDataUtilities.h"
#include "Economy/RewardManager.h"
#include "EconomyFixture.h"
#include "Engine/Stage.h"
#include "Engine/Texts.h"
#include "SaveData/NormalModeDataHandler.h"
#include "SaveData/PlayerStatsDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "Shell/GameManager.h"
#include "Support/Player.h"

using namespace Pelmora;

namespace {

class Claims : public EconomyFixture
{
protected:
    void SetUp() override
    {
        EconomyFixture::SetUp();
        run(saves.Initialize());
        startEconomy();
        EconomySources &sources = economySources();
        sources.collectTheme = [](const QString &id) {
            return id == u"forest" ? std::optional(ClaimedTheme{{}, "reward_name_theme"}) : std::nullopt;
        };
        sources.avatarPicture = [](int id) { return id < 5 ? std::optional(QStringLiteral("UI/user")) : std::nullopt; };
        sources.titleName = [](int id) { return id < 3 ? std::optional(QStringLiteral("wizard")) : std::nullopt; };
        sources.addUnlimitedLives = [](const QString &id) { return id == u"hour"; };
        sources.showRewards = [this](const RewardsShow &show) {
            panels.append(show);
            return true;
        };
    }
    void claim(const QList<RewardItemData> &items)
    {
        answers = 0;
        RewardManager::Instance()->ClaimReward(items, Category::FreeCarousel, [this] { ++answers; });
    }

    GameManager game;
    SaveDataManager saves;
    QList<RewardsShow> panels;
    int answers = 0;
};

} // namespace

TEST_F(Claims, CurrenciesComeTogether)
{
    claim({{"GEM", "", 50}, {"EVENT_TOKEN_QZ", "", 3}});
    ASSERT_EQ(panels.size(), 1);
    EXPECT_EQ(panels[0].bundle, (QList<PelResource>{{"GEM", 50}, {"EVENT_TOKEN_QZ", 3}}));
    EXPECT_EQ(economy->GetBalance("EVENT_TOKEN_QZ"), 3);
    EXPECT_EQ(answers, 0);
    panels[0].finished();
    EXPECT_EQ(answers, 1);
}

TEST_F(Claims, UniqueRewardsAreAnnouncedOneAfterAnother)
{
    Stage stage({1080, 1920});
    QQuickItem *popups = stage.layer(Stage::Layer::Popups);
    claim({{"PLAYER_AVATAR", "4", 0},
           {"PLAYER_TITLE", "2", 0},
           {"THEME", "forest", 0},
           {"UNLIMITED_LIVES", "hour", 0},
           {"GEM", "", 10}});
    EXPECT_EQ(saves.PlayerStatsDataHandler->GetPlayerAvatarID(), 4);
    EXPECT_EQ(saves.PlayerStatsDataHandler->GetPlayerTitle(), "wizard");
    EXPECT_EQ(economy->GetBalance("GEM"), 10);
    for (const QString &shown :
         {text("continue"), text("continue"), text("continue"), text("unlimited_lives_accept")}) {
        Player::wait(1.5);
        EXPECT_EQ(answers, shown == text("continue") && answers == 0 ? 0 : 1);
        Player::tap(Player::findText(popups, shown));
        EXPECT_EQ(answers, 1) << "after the first, and never again";
    }
    Player::wait(1.5);
    EXPECT_FALSE(Player::findText(popups, text("continue")));
    panels[0].finished();
    EXPECT_EQ(answers, 1);
}

TEST_F(Claims, AThemeBecomesTheBackground)
{
    saves.NormalModeDataHandler->SaveThemeAsSelected("desert");
    claim({{"THEME", "forest", 0}});
    EXPECT_EQ(saves.NormalModeDataHandler->GetSelectedThemeID(), "forest");
}

TEST_F(Claims, SkipsUnknownRewards)
{
    claim({{"THEME", "desert", 0},
           {"PLAYER_TITLE", "77", 0},
           {"PLAYER_AVATAR", "9", 0},
           {"UNLIMITED_LIVES", "", 0},
           {"CAR", "", 1},
           {"GEM", "", 5}});
    EXPECT_EQ(economy->GetBalance("GEM"), 5);
    panels[0].finished();
    EXPECT_EQ(answers, 1);
    claim({{"THEME", "desert", 0}});
    EXPECT_EQ(answers, 1) << "nobody is left waiting";
    claim({{"PLAYER_AVATAR", "fox", 0}});
    EXPECT_EQ(saves.PlayerStatsDataHandler->GetPlayerAvatarID(), 0);
}

TEST(RewardDataUtilities, TranslatesBothWays)
{
    using namespace RewardDataUtilities;
    const RewardData rewards{{{RewardType::Gems, 5}, {RewardType::LightningHint, 1}, {RewardType(99), 1}}};
    const QList<PelResource> resources = GetResource(rewards);
    EXPECT_EQ(resources, (QList<PelResource>{{"GEM", 5}, {"HINT_REVEAL_KEYBOARD_CORRECT", 1}}));
    EXPECT_EQ(GetRewardDataFromPelResources(resources).Rewards, rewards.Rewards.mid(0, 2));
    EXPECT_FALSE(GetRewardFromPelResource({"EVENT_TOKEN_VQ", 1}));
    EXPECT_TRUE(GetResourceSprite({RewardType::BombBooster, 1}).endsWith("GameResources/HINT_REVEAL_KEYBOARD.svg"));
    EXPECT_TRUE(GetResourceSprite({RewardType(99), 1}).isEmpty());
}
