/*
 * Drives the on-screen counters from a real EconomyManager and checks the text they show. Balances
 * flow from the manager to the views, while functions set on economySources() and LivesSource
 * supply limits and timers and record where taps lead. A settings change has to activate the gem
 * counter before the balances are tested. LivesSource is a shared instance, so its functions are
 * replaced at the end by ones that no longer reach the test.
 */
#include "Economy/Counters/CurrencyController.h"
#include "Economy/Counters/EnergyController.h"
#include "Economy/Counters/LivesSource.h"
#include "EconomyFixture.h"
#include "Engine/Stage.h"
#include "Shell/RemoteConfigManager.h"
#include "Support/Player.h"

using namespace Pelmora;

TEST_F(EconomyFixture, CountersFollowTheWallet)
{
    RemoteConfigManager settings;
    bool hasEconomy = false;
    settings.firebaseValue = [&](const QString &key) {
        // Reads the flag on each call, so changing hasEconomy later changes the answer. Other keys
        // count as unset.
        return key == u"enable_economy" ? std::optional<QString>(hasEconomy ? "true" : "false") : std::nullopt;
    };
    WorldWatch world;
    startEconomy();
    economy->Give({"ENERGY", 4}, Category::Cheat);
    QStringList shops;
    economySources().openShop = [&](const QString &name) { shops.append(name); };
    int lifeOffers = 0;
    economySources().showMoreEnergy = [&] { ++lifeOffers; };
    LivesSource &lives = LivesSource::instance();
    lives.MaxEnergy = [] { return 5; };
    // 12 * 60 + 34 seconds, shown below as 12M:34S.
    lives.GetRemainingTimeToNextLife = [] { return TimeSpan::fromSeconds(754); };
    lives.CheckEnergy = [&] { return economy->GetBalance("ENERGY") > 0; };

    Stage stage({1080, 1920});
    QQuickItem *screen = stage.layer(Stage::Layer::Scenes);
    auto *gems = createView<CurrencyController>("Economy/BalanceCounter", screen);
    ASSERT_TRUE(gems);
    EXPECT_FALSE(gems->isActive());
    hasEconomy = true;
    // Flipping the flag doesn't reach the counter by itself; this signal makes it ask again.
    emit world.changed(Change::Settings);
    EXPECT_TRUE(gems->isActive());
    auto *chips = createView<CurrencyController>("Economy/BalanceCounter", screen, {{"currencyType", 10}, {"y", 200}});
    auto *hearts = createView<EnergyController>("Economy/LivesCounter", screen, {{"y", 400}});
    ASSERT_TRUE(chips && hearts);

    economy->Give({"GEM", 250}, Category::Cheat);
    economy->Give({"EXCHANGE_CHIP", 7}, Category::Cheat);
    Player::wait(1);
    EXPECT_TRUE(Player::findText(gems, "250"));
    EXPECT_TRUE(Player::findText(chips, "7"));
    EXPECT_EQ(hearts->balance(), "4/ 5");
    EXPECT_EQ(hearts->refillTime(), "12M:34S");
    Player::photograph("counters");
    Player::tap(gems);
    Player::tap(hearts);
    // The tap on the gems opened the shop. With four lives left, the tap on the hearts led
    // nowhere.
    EXPECT_EQ(shops, QStringList{""});
    EXPECT_EQ(lifeOffers, 0);
    economy->Use({"ENERGY", 4}, Category::Cheat);
    EXPECT_EQ(hearts->balance(), "0/5");
    Player::tap(hearts);
    EXPECT_EQ(lifeOffers, 1);

    lives.UnlimitedLivesTimeLeft = [] { return 125; };
    emit lives.UnlimitedLivesActivated();
    EXPECT_EQ(hearts->balance(), "2m:5s");
    economy->Give({"ENERGY", 1}, Category::Cheat);
    // The new time comes with the signal: 59 is shown although UnlimitedLivesTimeLeft still
    // returns 125. The granted life stays out of sight until the unlimited time ends.
    emit lives.UnlimitedLivesDurationUpdated(59);
    EXPECT_EQ(hearts->balance(), "59s");
    Player::wait(1);
    EXPECT_TRUE(hearts->refillTime().isEmpty());
    Player::photograph("counters-unlimited");
    emit lives.UnlimitedLivesDeactivated();
    EXPECT_EQ(hearts->balance(), "1/ 5");

    for (View *view : {static_cast<View *>(gems), static_cast<View *>(chips), static_cast<View *>(hearts)})
        view->destroyNow();
    lives.MaxEnergy = [] { return 0; };
    lives.GetRemainingTimeToNextLife = [] { return TimeSpan(); };
    lives.CheckEnergy = [] { return true; };
    lives.UnlimitedLivesTimeLeft = [] { return 0; };
}
