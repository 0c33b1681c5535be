/*
 * Withdraws events by publishing empty settings to a running game, and brings them back by
 * publishing the old ones. The fixture starts with a player advanced enough to have the events in
 * the menu. Each test then sends settings through arrive and looks at which buttons are left.
 * Progress and wallet must outlast the absence, and a wheel that is already turning must still
 * pay.
 */
#include "Journey/Deals.h"
#include "Journey/Journey.h"
#include "Journey/OldHand.h"
#include "Journey/ShownPages.h"

#include "Engine/Device.h"
#include "PrizeWheel/PrizeWheelSettings.h"
#include "PrizeWheel/RouletteManager.h"
#include "SaveData/SaveDataManager.h"
#include "SaveData/TrelluneDataHandler.h"
#include "Seltrane/SeltraneSettings.h"
#include "Shell/WorldWatch.h"
#include "Store/StoreSettings.h"
#include "Trellune/TrelluneSettings.h"

using namespace Pelmora;

namespace {

class WithdrawnEvents : public Journey
{
protected:
    WithdrawnEvents()
    {
        startInMenu("English");
        // The advanced save is written into a running game, and the second start lets the game
        // come up with it.
        becomeOldHand(12);
        start();
        goToMenu();
    }
    // Publishing only replaces the value; the change signal makes the running game read it, and
    // the wait gives the menu time to follow.
    static void arrive(const char *key, const QString &value)
    {
        publish(key, value);
        tellChange(Change::Settings);
        Player::wait(3);
    }
    // Makes a wheel with its own id whose preview and start fall on the same moment. The
    // replacements look for the exact text of the default settings, including the spaces after the
    // colons.
    static QString wheelFrom(const DateTime &start)
    {
        return PrizeWheelSettings::RouletteConfig()
            .replace("\"id\": 0", "\"id\": 5")
            .replace("\"previewTimestamp\": 0", QStringLiteral("\"previewTimestamp\": %1").arg(start.toUnixSeconds()))
            .replace("\"startTimestamp\": 0", QStringLiteral("\"startTimestamp\": %1").arg(start.toUnixSeconds()));
    }
};

} // namespace

TEST_F(WithdrawnEvents, GoAndComeBackWithWhatThePlayerHadInThem)
{
    const struct
    {
        const char *key;
        QString published;
        const char *button;
    } events[] = {{"roulette_config", PrizeWheelSettings::RouletteConfig(), "eventRoulette"},
                  {"trellune_config", TrelluneSettings::TrelluneConfig(), "eventTrellune"},
                  {"seltrane_config", SeltraneSettings::SeltraneConfig(), "eventSeltrane"}};
    // Gives the player level 2 to lose, so that the check after the loop would notice a reset.
    saved<TrelluneDataHandler>().RegisterVictory("English", 2, 0);
    const QString had = wallet();
    for (const auto &[key, published, button] : events) {
        SCOPED_TRACE(key);
        ASSERT_TRUE(sees(button));
        arrive(key, "[]");
        EXPECT_FALSE(sees(button));
        arrive(key, published);
        EXPECT_TRUE(sees(button));
    }
    EXPECT_EQ(saved<TrelluneDataHandler>().GetCurrentLevel("English"), 2);
    EXPECT_EQ(wallet(), had);
}

TEST_F(WithdrawnEvents, AWheelThatHasNotBegunNeverComes)
{
    const QString later = wheelFrom(utcNow().addSeconds(60));
    arrive("roulette_config", later);
    EXPECT_FALSE(sees("eventRoulette"));
    arrive("roulette_config", "[]");
    // The start was 60 seconds ahead, so this wait passes it. The withdrawn wheel must not appear
    // from a remembered schedule, while the same settings published again show it at once.
    Player::wait(70);
    EXPECT_FALSE(sees("eventRoulette"));
    arrive("roulette_config", later);
    EXPECT_TRUE(sees("eventRoulette"));
}

TEST_F(WithdrawnEvents, AnOpenWheelTurnsToItsEnd)
{
    tap("eventRoulette");
    Player::wait(2);
    const QString had = wallet();
    tap("wheelSpin");
    // The wheel is withdrawn in the middle of the spin, which must still end with a prize to
    // collect; only back in the menu is the button gone.
    arrive("roulette_config", "[]");
    waitFor([this] { return sees("wheelCollect"); });
    Player::wait(1);
    tap("wheelCollect");
    EXPECT_NE(wallet(), had);
    Player::wait(3);
    goToMenu();
    Player::wait(2);
    EXPECT_FALSE(sees("eventRoulette"));
}

TEST_F(WithdrawnEvents, TheExchangeGivesWayToTheShop)
{
    const QString published = StoreSettings::ExchangeStoreConfig();
    tap("tab_shop");
    Player::wait(2);
    tap("exchange");
    ASSERT_TRUE(sees("exchangeRefresh"));
    arrive("exchange_store_config", "{}");
    EXPECT_FALSE(sees("exchange"));
    EXPECT_TRUE(sees("shopList"));
    arrive("exchange_store_config", published);
    tap("exchange");
    EXPECT_TRUE(sees("exchangeRefresh"));
}
