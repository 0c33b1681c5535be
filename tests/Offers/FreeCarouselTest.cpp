/*
 * Checks how the current gift trail is chosen from a list, and then plays trails in the running
 * game. The choice is tested directly with a fixed time, while the journeys move a manual clock to
 * end one trail and begin another. What they follow is the manager's current item, the index of
 * the next gift to claim. It is saved, goes up by one with each claimed or paid gift, and so must
 * survive restarts.
 */
#include "Economy/EconomyManager.h"
#include "Engine/Device.h"
#include "Engine/FrameLoop.h"
#include "Journey/Journey.h"
#include "Offers/Carousel/FreeCarouselManager.h"
#include "Platform/Accounts.h"
#include "Platform/BillingStore.h"
#include "Platform/Local/LocalNetwork.h"
#include "Platform/Services.h"
#include "SaveData/FreeCarouselDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "Shell/CrashLog.h"

#include <QScopeGuard>

using namespace Pelmora;
using namespace Pelmora::FreeCarousel;

TEST(Carousel, UsesTheFirstTrailThatIncludesTheDay)
{
    // Only the icon "a" and the price "p" are known, which is what makes "?" and "q" in the cases
    // below invalid.
    const FreeCarouselSettings settings{.iconData = {{"a", "icon"}}, .priceData = {{"p", "PACK"}}};
    // One case ends at exactly this moment and expects no trail, so the end time itself no longer
    // belongs to a trail.
    const DateTime now(2026, 3, 10, 12, 0, 0, DateTime::Kind::Utc);
    const auto choose = [&](const char *list) { return GetConfig(list, settings, now); };
    // An invalid trail that includes the day blocks the choice, but one with unreadable dates is
    // passed over. A next start is expected only in the first case, the one list with a trail that
    // begins after now.
    const struct
    {
        const char *what;
        const char *list;
        int id; // 0 = none
        bool hasNext;
    } Cases[] = {
        {"the first of two, and the one after it",
         R"([{"id":1,"iconID":"a","startDate":"2026-03-01","endDate":"2026-03-11"},
             {"id":2,"iconID":"a","startDate":"2026-03-01","endDate":"2026-03-12"},
             {"id":3,"iconID":"a","startDate":"2026-04-01","endDate":"2026-04-12"}])",
         1, true},
        {"a broken one is not followed by the next",
         R"([{"id":1,"iconID":"?","startDate":"2026-03-01","endDate":"2026-03-11"},
             {"id":2,"iconID":"a","startDate":"2026-03-01","endDate":"2026-03-12"}])",
         0, false},
        {"unreadable dates only switch off their own",
         R"([{"id":1,"iconID":"a","startDate":"soon","endDate":"2026-03-11"},
             {"id":2,"iconID":"a","startDate":"2026-03-01","endDate":"2026-03-12"}])",
         2, false},
        {"it ends at its end", R"([{"id":1,"iconID":"a","startDate":"2026-03-01","endDate":"2026-03-10T12:00:00Z"}])",
         0, false},
        {"an unknown price",
         R"([{"id":1,"iconID":"a","startDate":"2026-03-01","endDate":"2026-03-11",
              "offers":[{"offerType":"IAP","purchaseID":"q"}]}])",
         0, false},
        {"a reward that is no currency",
         R"([{"id":1,"iconID":"a","startDate":"2026-03-01","endDate":"2026-03-11",
              "offers":[{"offerType":"Free","rewards":[{"itemType":"THEME","itemAmount":1}]}]}])",
         0, false},
        {"no list", "{", 0, false},
    };
    for (const auto &each : Cases) {
        const Choice choice = choose(each.list);
        EXPECT_EQ(choice.config ? choice.config->id : 0, each.id) << each.what;
        EXPECT_EQ(choice.nextStart.has_value(), each.hasNext) << each.what;
    }
}

class CarouselJourney : public Journey
{
protected:
    // The frame loop and its clock are shared by all tests, so a later test would otherwise start
    // days or weeks ahead.
    ~CarouselJourney() override { FrameLoop::instance().useManualTime(begin); }

    const DateTime begin = utcNow();
};

TEST_F(CarouselJourney, OneGiftAfterTheOther)
{
    startInMenu("English");
    Player::wait(2);
    // Asks for the instance at each call, so that it also works after the restart in the middle of
    // the test.
    const auto current = [] { return FreeCarouselManager::Instance()->currentItem(); };
    ASSERT_TRUE(sees("freeCarousel")) << "each month has one";
    tap("freeCarousel");
    Player::wait(1);
    picture("carousel");
    int complaints = 0; // about products that aren't sold
    showLogTo([&](LogLevel, const QString &line) { complaints += line.contains("No Real Money Purchase"); });
    // The listener refers to a local variable and a failed ASSERT leaves the test early, so a
    // guard removes it on every way out.
    const auto quiet = qScopeGuard([] { showLogTo({}); });
    for (int offer = 0; offer < 8; ++offer) {
        ASSERT_EQ(current(), offer);
        Player::wait(1); // the next gift moves up
        tap("claimOffer");
        // The item moves on with the claim itself, before the gift is collected. The restart below
        // depends on this.
        waitFor([&] { return current() == offer + 1; });
        Player::wait(2);
        // After the restart the current item must be 4, so gift 3 isn't offered a second time. The
        // window is closed again and has to be opened for the rest of the trail.
        if (offer == 3) { // killed before the player has collected the gift
            start();
            Player::wait(2);
            EXPECT_EQ(current(), offer + 1);
            tap("freeCarousel");
            Player::wait(1);
            picture("carousel-later");
            continue;
        }
        // There is no further offer after the last gift, number 7, so there the end of the
        // collecting is awaited instead of the next claim button.
        waitFor([&] { // wait for the next gift
            if (sees("Collect"))
                tap("Collect");
            return offer == 7 ? !sees("Collect") : sees("claimOffer");
        });
    }
    Player::wait(2);
    picture("carousel-done");
    EXPECT_FALSE(sees("claimOffer"));
    EXPECT_EQ(complaints, 0);
}

// A gift is paid for, but somebody has to approve the purchase, which takes a while.
TEST_F(CarouselJourney, APaidGiftIsAlwaysGranted)
{
    using Platform::Local::network;
    // What happens between the attempt to pay and the approval.
    struct Meanwhile
    {
        const char *what;
        int days;
        bool restarts;
        bool cutsLine;
        bool isStruckOff; // true if the same trail is still running
    };
    startInMenu("English");
    Player::wait(2);
    const auto current = [] { return FreeCarouselManager::Instance()->currentItem(); };
    const auto gems = [] { return EconomyManager::Instance()->GetBalance("GEM"); };
    for (const Meanwhile &each : {Meanwhile{"nothing", 0, false, false, true},
                                  {"a new start", 0, true, false, true},
                                  {"no line", 0, false, true, true},
                                  {"the trail ends", 10, false, false, false},
                                  {"another month", 31, true, false, false}}) {
        SCOPED_TRACE(each.what);
        // Set back before the start, so that each round begins in the same trail even if the last
        // one moved the clock by 31 days.
        FrameLoop::instance().useManualTime(begin);
        start();
        Player::wait(3);
        const auto &offers = FreeCarouselManager::Instance()->offers();
        // Finds the first gift that costs money. The running trail must have one.
        int paid = 0;
        while (offers[paid].offerType != u"IAP")
            ++paid;
        // A copy, because the manager and its list may be replaced by a restart or by the next
        // trail while the gift is still needed.
        const FreeCarouselOfferData gift = offers[paid];
        // Moves the saved position straight to the paid gift, so that the earlier gifts needn't be
        // claimed and don't change the balance.
        saved<FreeCarouselDataHandler>().ResetCurrentItemID();
        while (current() < paid)
            saved<FreeCarouselDataHandler>().IncreaseCurrentItemID();
        // The purchase fails at first, as it does for the game while somebody still has to approve
        // it.
        network().failNext("BillingStore.buy", {Platform::Failure::Kind::Service, "a parent has to allow it"});
        FreeCarouselManager::Instance()->claim();
        Player::wait(3);
        const int before = gems();

        FrameLoop::instance().useManualTime(begin.addDays(each.days));
        if (each.restarts)
            start();
        Player::wait(5);
        const QString catalogId = FreeCarouselManager::Instance()->settings.GetCatalogId(gift.purchaseID);
        const auto definition = EconomyManager::Instance()->purchases->GetRealMoneyPurchaseDefinition(catalogId);
        ASSERT_TRUE(definition);
        if (each.cutsLine) {
            network().offline = true;
            Platform::services().accounts->signOut();
        }
        // Plays the part of the store, which reports the approved purchase on its own, without a
        // new claim from the player.
        emit Platform::services().billing->transactionsChanged({{{catalogId, definition->googlePlayId, {}, 0, {}},
                                                                 Platform::BillingTransaction::State::Purchased,
                                                                 {},
                                                                 each.what}});
        Player::wait(2);
        network().offline = false;
        Player::wait(5);
        // Only gems are counted because only their balance is compared: a gift of 50 GEM and 1
        // ENERGY owes 50. The sum must not be 0, or a lost gift would go unnoticed.
        int owed = 0;
        for (const RewardItemData &reward : gift.rewards)
            owed += reward.itemType == u"GEM" ? reward.itemAmount : 0;
        ASSERT_GT(owed, 0);
        EXPECT_EQ(gems(), before + owed);
        // In another trail the current item says nothing about this gift, so it is checked only if
        // the trail is the same.
        if (each.isStruckOff) {
            EXPECT_EQ(current(), paid + 1);
        }
    }
}

TEST_F(CarouselJourney, TheNextTrailBeginsInAnOpenGame)
{
    startInMenu("English");
    Player::wait(2);
    // Ten days later the first trail is over and the next one hasn't begun, so the button has to
    // disappear.
    FrameLoop::instance().useManualTime(begin.addDays(10));
    Player::wait(4);
    EXPECT_FALSE(sees("freeCarousel"));
    // Both numbers count from the beginning of the test, not from each other. The game isn't
    // restarted in between, so it must notice the new trail by itself.
    for (const int days : {31, 62}) { // the second trail starts while the phone sleeps and the first one is open
        FrameLoop::instance().useManualTime(begin.addDays(days));
        Player::wait(4);
        EXPECT_TRUE(sees("freeCarousel")) << days;
    }
}
