/*
 * Checks a currency counter and a back button by tapping them and counting callbacks. The totals
 * run on through the test, so the order of the taps matters.
 */
#include "Core/CoreScreen.h"

#include "Economy/TestWallet.h"
#include "EventGames/TopBar/TopBarController.h"

using namespace Pelmora;
using Player::tap;
using TopBarTest = CoreScreen;

TEST_F(TopBarTest, CurrencyCounterFollowsTheWalletAndLeadsToTheStore)
{
    TestWallet wallet({{"GEM", 5}});
    int storeOpened = 0, called = 0;
    economySources().openShop = [&](const QString &) { ++storeOpened; };
    auto *bar = make<TopBarController>("import Game.EventGames\nScreenBar { TopBarSet { objectName: 'event' } }");
    EXPECT_FALSE(bar->AddCurrencyHandler()) << "before a set is chosen";
    bar->Initialize("no such set");
    CurrencyHandler *counter = bar->AddCurrencyHandler();
    ASSERT_TRUE(counter);
    counter->SetUp("GEM");
    EXPECT_EQ(counter->balance(), 5);
    wallet.set("GEM", 12);
    EXPECT_EQ(counter->balance(), 12);
    tap(counter);
    EXPECT_EQ(storeOpened, 1);
    // A callback of its own takes the place of the shop: storeOpened stays at 1.
    counter->SetUp("GEM", QColor("white"), [&] { ++called; });
    tap(counter);
    counter->EnableClickAction(false);
    tap(counter);
    EXPECT_EQ(storeOpened, 1);
    EXPECT_EQ(called, 1);

    BackButton *back = bar->AddBackButton();
    back->SetUp([&] { called = 100; });
    // Replaces the first handler: if both ran in turn, the tap would give 101, not 2.
    back->SetUp([&] { ++called; });
    tap(back);
    EXPECT_EQ(called, 2);
    bar->Enable(false);
    tap(back);
    EXPECT_EQ(called, 2);
    // The shop callback refers to a local variable, so it mustn't outlive the test.
    economySources() = {};
}
