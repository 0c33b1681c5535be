/*
 * Moves the device's clock to dates around sales, seasons and milestones and checks which offers
 * the menu and the shop show, what a purchase pays and when an offer disappears. The fixture
 * shifts the clock that it found at its construction and puts that one back at the end. Tests
 * usually set a date, start in the menu, change saved player data and then reload the menu or just
 * wait. Some leave the menu open on purpose, to see that offers come and go without a reload.
 */
#include "Core/Popups/BasePopup.h"
#include "Economy/EconomyManager.h"
#include "Engine/Device.h"
#include "Engine/FrameLoop.h"
#include "Journey/Journey.h"
#include "SaveData/MilestoneBundleDataHandler.h"
#include "SaveData/PlayerStatsDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "Shell/GameManager.h"
#include "Store/ShopManager.h"

using namespace Pelmora;

class OffersJourney : public Journey
{
protected:
    // The device outlives the fixture, so a shifted clock left in place would move the dates of
    // later tests.
    ~OffersJourney() override { device().utcClock = m_clock; }

    // Changes the phone's clock, or lets the player return on another day.
    void setClock(const DateTime &utc)
    {
        // Measured against the original clock, not the shifted one, so repeated calls replace the
        // shift instead of adding to it. The time keeps running from the new date.
        const TimeSpan ahead = utc - m_clock();
        // Captures a copy of the clock rather than the fixture, so the function does not depend on
        // the fixture's lifetime.
        device().utcClock = [clock = m_clock, ahead] { return clock() + ahead; };
        Player::wait(2);
    }
    // Counts from the present, already shifted time, so hours passed in several calls add up.
    void passHours(double hours) { setClock(utcNow() + TimeSpan::fromHours(hours)); }

    static PlayerStatsDataHandler &player() { return saved<PlayerStatsDataHandler>(); }
    static int gems() { return EconomyManager::Instance()->GetBalance("GEM"); }
    static void openMenu()
    {
        GameManager::Instance()->LoadMainMenuScene();
        Player::wait(6);
    }
    void closeEvent() // an event's announcement
    {
        if (sees("goToEvent")) {
            Player::pressKey(Qt::Key_Back);
            Player::wait(1);
        }
    }
    void collectAll()
    {
        // Rewards may come as a chain of popups, and the number differs between bundles. Five
        // rounds look for both buttons after a pause; a round without either does nothing, so
        // missing popups are noticed only by the checks that follow.
        for (int i = 0; i < 5; ++i) {
            Player::wait(3);
            for (const char *button : {"Collect", "Continue"}) {
                if (sees(button))
                    tap(button);
            }
        }
    }

private:
    // Must be read before the first setClock(), which the initializer ensures. It is the base for
    // every shift and the value that the destructor restores.
    const std::function<DateTime()> m_clock = device().utcClock;
};

TEST_F(OffersJourney, StarterPackComesWithTheSecondLevelAndForThreeDays)
{
    startInMenu("English");
    EXPECT_FALSE(sees("offerSTARTER_PACK"));
    // Levels are counted from zero, so 1 stands for the second one.
    player().SavePlayerLevel(1); // the second level
    openMenu();
    EXPECT_TRUE(sees("offerSTARTER_PACK")) << "in this run it does not open by itself";
    picture("offer-starter-menu");
    tap("offerSTARTER_PACK");
    Player::wait(1);
    picture("offer-starter");
    const int before = gems();
    tap("buyBundle");
    Player::wait(6);
    collectAll();
    EXPECT_EQ(gems(), before + 300);
    EXPECT_TRUE(player().GetStarterPackPurchased());
    EXPECT_FALSE(sees("offerSTARTER_PACK"));

    // Takes the purchase back in the saved data. The offer must return without a reload of the
    // menu, and its three days still count from its first appearance.
    player().SaveStarterPackPurchased(false);
    Player::wait(1);
    EXPECT_TRUE(sees("offerSTARTER_PACK"));
    passHours(3 * 24);
    EXPECT_FALSE(sees("offerSTARTER_PACK"));
}

TEST_F(OffersJourney, SeasonComesAndGoes)
{
    setClock(DateTime(2026, 3, 13, 12, 0, 0, DateTime::Kind::Utc));
    startInMenu("English");
    Player::wait(4);
    EXPECT_TRUE(sees("Lucky clover")) << "the first visit shows it";
    picture("offer-season");
    Player::pressKey(Qt::Key_Back);
    Player::wait(1);
    EXPECT_TRUE(sees("offerST_PATRICK_BUNDLE"));
    // Loading the menu again within the same season must not repeat the popup, although the offer
    // is still available as a button.
    openMenu();
    EXPECT_FALSE(sees("Lucky clover")) << "and the next one leaves the player alone";
    tap("tab_shop");
    Player::wait(1);
    picture("offer-season-shop");
    tap("buyST_PATRICK_BUNDLE");
    Player::wait(6);
    collectAll();
    // An absolute amount, unlike in the test of the starter pack: it holds because this player
    // starts without gems.
    EXPECT_EQ(gems(), 500);
    EXPECT_FALSE(sees("buyST_PATRICK_BUNDLE"));
    tap("tab_home");
    Player::wait(1);
    EXPECT_FALSE(sees("offerST_PATRICK_BUNDLE"));

    // Makes the offer visible again, so that its absence after the next change of the clock is due
    // to the date and not to the purchase.
    player().SaveStPatrickBundlePurchased(false);
    Player::wait(1);
    EXPECT_TRUE(sees("offerST_PATRICK_BUNDLE"));
    // Two seconds past midnight UTC, when the season must be over. The check runs after the pause
    // inside setClock(), which gives the open menu time to notice.
    setClock(DateTime(2026, 3, 18, 0, 0, 2, DateTime::Kind::Utc));
    EXPECT_FALSE(sees("offerST_PATRICK_BUNDLE"));
}

TEST_F(OffersJourney, NoneOpensOverTheCalendar)
{
    // Starts before the season, so that its popup has not been shown yet when the menu opens on
    // the calendar.
    setClock(DateTime(2026, 3, 11, 12, 0, 0, DateTime::Kind::Utc));
    startInMenu("English");
    setClock(DateTime(2026, 3, 13, 12, 0, 0, DateTime::Kind::Utc)); // the season begins
    GameManager::Instance()->OpenMainMenuOnCalendar({});            // as after a past day's word
    Player::wait(6);
    EXPECT_FALSE(sees("Lucky clover"));
    openMenu();
    // The announcement was held back, not used up: the next ordinary visit to the menu still shows
    // it.
    EXPECT_TRUE(sees("Lucky clover"));
}

TEST_F(OffersJourney, MilestoneIsOfferedForADay)
{
    setClock(DateTime(2026, 3, 19, 12, 0, 0, DateTime::Kind::Utc));
    startInMenu("English");
    saved<PlayerStatsDataHandler>().SaveStarterPackPurchased(true);
    player().SavePlayerLevel(11); // reaches the second milestone, and so the first one, too
    openMenu();
    // Bundle IDs start at zero while the names of the buttons start at one, so ID 1 belongs to
    // MILESTONE_BUNDLE_2.
    EXPECT_EQ(saved<MilestoneBundleDataHandler>().GetCurrentBundleID(), 1);
    closeEvent();
    tap("offerMILESTONE_BUNDLE_2");
    Player::wait(1);
    picture("offer-milestone");
    Player::pressKey(Qt::Key_Back);
    passHours(24);
    EXPECT_FALSE(sees("offerMILESTONE_BUNDLE_2"));
    openMenu();
    // Once the second bundle has expired, reloading the menu must not fall back to the first one,
    // whose level was passed as well.
    EXPECT_FALSE(sees("offerMILESTONE_BUNDLE_1"));
}

TEST_F(OffersJourney, GemSale)
{
    setClock(DateTime(2026, 3, 25, 12, 0, 0, DateTime::Kind::Utc));
    startInMenu("English");
    Player::wait(2);
    EXPECT_TRUE(sees("+30%")) << "the larger bonus of a first pack does not end with it";
    // With one pack on record, the bonus for a first pack no longer applies and the sale can show.
    // The shop is refreshed because it was filled before this change.
    player().SavePurchasedGemPackCount(1);
    player().SavePlayerLevel(14);
    ShopManager::Instance()->RefreshShop();
    openMenu();
    closeEvent();
    EXPECT_TRUE(sees("offerSTARTER_PACK") && sees("offerMILESTONE_BUNDLE_2")) << "they stand nowhere else";
    picture("offer-sale-menu");
    tap("gemSale");
    Player::wait(1);
    picture("offer-sale");
    tap("buyHC_S");
    Player::wait(6);
    collectAll();
    EXPECT_EQ(gems(), 195);
    tap("tab_home");
    setClock(DateTime(2026, 3, 27, 0, 0, 3, DateTime::Kind::Utc));
    EXPECT_FALSE(sees("gemSale"));
    tap("tab_shop");
    EXPECT_FALSE(sees("More gems in every pack"));
}

// Never reloads the menu between the dates: the same open menu has to add the season, remove it
// again and then show the sale.
TEST_F(OffersJourney, SalesAndSeasonsBeginInAnOpenGame)
{
    setClock(DateTime(2026, 3, 11, 12, 0, 0, DateTime::Kind::Utc));
    startInMenu("English");
    player().SavePurchasedGemPackCount(1);
    setClock(DateTime(2026, 3, 13, 12, 0, 0, DateTime::Kind::Utc));
    Player::wait(3);
    EXPECT_TRUE(sees("offerST_PATRICK_BUNDLE"));
    setClock(DateTime(2026, 3, 24, 12, 0, 0, DateTime::Kind::Utc));
    Player::wait(3);
    EXPECT_FALSE(sees("offerST_PATRICK_BUNDLE"));
    EXPECT_TRUE(sees("gemSale"));
    tap("tab_shop");
    Player::wait(1);
    EXPECT_TRUE(sees("More gems in every pack"));
}

TEST_F(OffersJourney, WinterPackIsInTheShopOverTheHolidays)
{
    setClock(DateTime(2026, 12, 25, 12, 0, 0, DateTime::Kind::Utc));
    startInMenu("English");
    Player::wait(2);
    picture("winter-menu");
    tap("tab_shop");
    Player::wait(1);
    picture("winter-shop");
    tap("buyCHRISTMAS_PACK");
    Player::wait(6);
    collectAll();
    EXPECT_EQ(gems(), 600);
    EXPECT_FALSE(sees("buyCHRISTMAS_PACK"));
}

// All offers that can be available at once: the menu has room for them, and only one popup opens by itself.
TEST_F(OffersJourney, EverythingAtOnce)
{
    for (const char *language : {"English", "German", "Arabic"}) {
        setClock(DateTime(2026, 3, 16, 12, 0, 0, DateTime::Kind::Utc));
        // The first start provides a running game whose language and saved data can be changed.
        // The second one opens the menu with those changes in effect.
        start();
        startTask(GameManager::Instance(), GameManager::Instance()->SetLanguageCoroutine(language));
        Player::wait(1);
        player().SavePlayerLevel(14);
        // Forgets the bundle triggered in the previous round. Saved data carries over between
        // languages, so without this the milestone would not count as newly reached again.
        saved<MilestoneBundleDataHandler>().SetLastTriggeredBundleID(-1);
        start();
        Player::wait(4);
        picture(QStringLiteral("offers-popup-") + language);
        if (BasePopup::IsAnyPopupVisible())
            Player::pressKey(Qt::Key_Back);
        Player::wait(5);
        picture(QStringLiteral("offers-menu-") + language);
        // Five seconds after the first popup was closed, no second one may have followed it.
        EXPECT_FALSE(BasePopup::IsAnyPopupVisible());
        EXPECT_TRUE(sees("offerSTARTER_PACK") && sees("offerMILESTONE_BUNDLE_2"));
        EXPECT_FALSE(sees("offerST_PATRICK_BUNDLE")) << "the shop has it";
    }
}
