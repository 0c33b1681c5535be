#include "Economy/EconomyManager.h"
#include "Engine/Device.h"
#include "Journey/Journey.h"
#include "Offers/Carousel/FreeCarouselManager.h"

using namespace Pelmora;
using namespace Pelmora::FreeCarousel;

TEST(Carousel, TheFirstListThatCoversTheDayDecides)
{
    const FreeCarouselSettings settings{.iconData = {{"a", "icon"}}, .priceData = {{"p", "PACK"}}};
    const DateTime now(2026, 3, 10, 12, 0, 0, DateTime::Kind::Utc);
    const auto choose = [&](const char *list) { return GetConfig(list, settings, now); };
    const struct
    {
        const char *what;
        const char *list;
        int id; // 0: none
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
{};

TEST_F(CarouselJourney, OneGiftAfterTheOther)
{
    startInMenu("English");
    Player::wait(2);
    const auto current = [] { return FreeCarouselManager::Instance()->currentItem(); };
    ASSERT_TRUE(sees("freeCarousel")) << "each month has one";
    tap("freeCarousel");
    Player::wait(1);
    picture("carousel");
    for (int offer = 0; offer < 8; ++offer) {
        ASSERT_EQ(current(), offer);
        tap("claimOffer");
        waitFor([&] { return current() == offer + 1; });
        Player::wait(2);
        if (offer == 3) { // killed before the player has collected it
            start();
            Player::wait(2);
            EXPECT_EQ(current(), offer + 1);
            tap("freeCarousel");
            Player::wait(1);
            picture("carousel-later");
            continue;
        }
        waitFor([&] { // until the next one is there
            if (sees("Collect"))
                tap("Collect");
            return offer == 7 ? !sees("Collect") : sees("claimOffer");
        });
    }
    Player::wait(2);
    picture("carousel-done");
    EXPECT_FALSE(sees("claimOffer"));
}
