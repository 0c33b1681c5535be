/*
 * Opens bundles and gift trails in the running game and checks what the player sees and can tap. A
 * test prepares settings, the saved level or the clock, opens an offer from the menu or the shop,
 * and then looks up items by their object names and reads their properties. Saved levels need a
 * restart and published settings a change notice before the screens are opened. Many steps also
 * take a picture, since layout is hard to check in code.
 */
#include "Core/Popups/RewardInfoBubble.h"
#include "Engine/Device.h"
#include "Engine/FrameLoop.h"
#include "Engine/Log.h"
#include "Journey/Journey.h"
#include "MainMenu/MainMenuController.h"
#include "Offers/Bundles/Bundles.h"
#include "Offers/Bundles/RewardBundlePopup.h"
#include "Offers/Carousel/FreeCarouselManager.h"
#include "Offers/Carousel/FreeCarouselWindow.h"
#include "Platform/Local/LocalNetwork.h"
#include "SaveData/PlayerStatsDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "Shell/GameManager.h"
#include "Shell/WorldWatch.h"
#include "Tabs/BottomPanelController.h"

using namespace Pelmora;

namespace {

class OfferScreens : public Journey
{
protected:
    // Undoes the date that a test may have set, because the clock is shared with the tests that
    // follow.
    ~OfferScreens() override { FrameLoop::instance().useManualTime(begin); }

    // Brings the menu to the front, whatever has opened by itself, and taps the button. The button
    // must be in the menu at that time.
    void openFromMenu(const QString &button)
    {
        Player::wait(4);
        Player::pressKey(Qt::Key_Back); // closes any popup that opened on its own
        Player::wait(1);
        // One press of Back may not be enough to uncover the button, so a second one follows, but
        // only if it is still hidden.
        if (!sees(button))
            Player::pressKey(Qt::Key_Back);
        Player::wait(1);
        tap(button);
        Player::wait(1);
    }
    // Also false if the tile or the mark doesn't exist. A check that a mark is hidden is therefore
    // paired with one that another mark on the same tile is visible.
    bool shows(const QString &tile, const char *mark) const
    {
        const QQuickItem *item = find(tile) ? find(tile)->findChild<QQuickItem *>(mark) : nullptr;
        return item && item->isVisible();
    }

    const DateTime begin = utcNow();
};

// An offer without conditions, so that a bundle can be shown whatever the date, the level or
// earlier purchases. It keeps its own copy of the bundle, and the pointer from bundle() is valid
// as long as the offer is.
class AlwaysOffered : public BundleOffer
{
public:
    explicit AlwaysOffered(const RewardBundleConfig &bundle) : m_bundle(bundle) {}
    const RewardBundleConfig *bundle() const override { return &m_bundle; }
    std::optional<TimeSpan> timeLeft() const override { return TimeSpan::fromHours(35); }
    bool wantsToOpen() const override { return false; }
    void openedByItself() override {}
    bool hasNews() const override { return false; }
    void looked() override {}
    void redeem(const QString &) override {}

private:
    const RewardBundleConfig m_bundle;
};

} // namespace

TEST_F(OfferScreens, TrailTilesShowHowToGetTheGift)
{
    startInMenu("English");
    openFromMenu("freeCarousel");
    picture("trail-tiles");
    const auto &offers = FreeCarousel::FreeCarouselManager::Instance()->offers();
    // The first gift for an ad. Its position in the list is part of the tile's name: index 2 would
    // be "carouselOffer2".
    const auto forAd = std::ranges::find(offers, QStringLiteral("RV"), &FreeCarousel::FreeCarouselOfferData::offerType);
    const QString locked = QStringLiteral("carouselOffer%1").arg(forAd - offers.begin());
    EXPECT_FALSE(Player::findText(find(locked), "Free"));
    EXPECT_TRUE(shows(locked, "lockedMark") && !shows(locked, "availableMark"));
    EXPECT_TRUE(shows("carouselOffer0", "availableMark") && !shows("carouselOffer0", "lockedMark"));

    QQuickItem *tile = find(locked);
    Player::wait(1);                                          // a new popup ignores taps at first
    Player::tapAt(tile->mapToScene({tile->width() / 2, 60})); // on the gift
    // Only a moment, because the tile has to be caught while it is still shaking.
    Player::wait(0.05);
    EXPECT_TRUE(tile->property("shaking").toBool());

    // The mark is looked up before the claim, so that it can be checked directly after the tap. It
    // has to appear at once, not only when the gift has been collected.
    const QQuickItem *bought = find("carouselOffer0")->findChild<QQuickItem *>("purchasedMark");
    ASSERT_TRUE(bought);
    tap("claimOffer");
    EXPECT_TRUE(bought->isVisible());
    Player::wait(3);
    tap("Collect");
    waitFor([this] { return sees("claimOffer"); });
    picture("trail-bought");
}

TEST_F(OfferScreens, GiftsOfNoneOrManyRewardsAreInABox)
{
    startInMenu("English");
    // The trail has gifts with none, one and three rewards, and only the one with a single reward
    // is shown without a box. The dates are far apart so that it runs on whatever day the test
    // does.
    publish("free_carousel_config",
            R"([{"id": 77, "iconID": "gifts", "startDate": "2020-01-01", "endDate": "2100-01-01",
        "offers": [{"offerType": "Free", "rewards": []},
                   {"offerType": "Free", "rewards": [{"itemType": "GEM", "itemAmount": 1}]},
                   {"offerType": "Free", "rewards": [{"itemType": "GEM", "itemAmount": 1},
                                                     {"itemType": "ENERGY", "itemAmount": 1},
                                                     {"itemType": "EXCHANGE_CHIP", "itemAmount": 1}]}]}])");
    // Must follow publish(), because it is what tells the running game to look at its settings
    // again.
    tellChange(Change::Settings);
    openFromMenu("freeCarousel");
    picture("trail-boxes");
    EXPECT_TRUE(shows("carouselOffer0", "giftBox"));
    EXPECT_FALSE(shows("carouselOffer1", "giftBox"));
    EXPECT_TRUE(shows("carouselOffer2", "giftBox"));
    tap("claimOffer");
    Player::wait(1);
    // The next gift is available without a tap on "Collect", since there is nothing to collect.
    EXPECT_TRUE(shows("carouselOffer1", "availableMark")) << "an empty box holds nobody up";
}

TEST_F(OfferScreens, TheBubbleWithAGiftsContentsPointsAtIt)
{
    startInMenu("English");
    // A failed ASSERT inside the lambda only leaves the current look; it doesn't end the whole
    // test.
    inEveryLook([this](const QString &look) {
        openFromMenu("freeCarousel");
        const auto &offers = FreeCarousel::FreeCarouselManager::Instance()->offers();
        // Looks for a gift with at least three rewards, which has a box and a bubble that lists
        // its contents. The running trail must have one.
        const auto box = std::ranges::find_if(offers, [](const auto &offer) { return offer.rewards.size() > 2; });
        const QQuickItem *tile = find(QStringLiteral("carouselOffer%1").arg(box - offers.begin()));
        ASSERT_TRUE(tile);
        Player::wait(1); // a new popup ignores taps at first
        // The gift takes up the top 120 units of the tile. In scene coordinates it can be compared
        // with the bubble, which has a different parent.
        const QRectF gift = tile->mapRectToScene({0, 0, tile->width(), 120});
        Player::tapAt(gift.center());
        Player::wait(0.5);
        picture("trail-bubble" + look);
        const auto *trail = MainMenuController::Instance()->popup<FreeCarousel::FreeCarouselWindow>(
            QStringLiteral("Offers/FreeCarouselWindow"));
        const auto *bubble = trail->property("infoBubble").value<RewardInfoBubble *>();
        ASSERT_TRUE(bubble && bubble->isActive());
        // The bubble points with the middle of its lower edge. If it is 200 wide and 90 high, its
        // point (100, 90) must lie on the gift after mapping to the scene.
        EXPECT_TRUE(gift.contains(bubble->mapToScene({bubble->width() / 2, bubble->height()}))) << qPrintable(look);
    });
}

TEST_F(OfferScreens, TheLogNamesTheStarterPackThatHasNoPrice)
{
    startInMenu("English");
    // Saved before start(), so that the restarted game already has the level when it decides on
    // its offers.
    saved<PlayerStatsDataHandler>().SavePlayerLevel(2);
    // More failures than one, so that repeated attempts to reach the store don't bring the price
    // after all.
    for (int i = 0; i < 20; ++i)
        Platform::Local::network().failNext("BillingStore.initialize", {Platform::Failure::Kind::Service, "try later"});
    start();
    QStringList log;
    setLogListener([&](LogLevel, const QString &line) { log.append(line); });
    openFromMenu("offerSTARTER_PACK");
    // Removed before the test ends, because the listener writes to a local list.
    setLogListener({});
    picture("offer-without-price");
    // The popup still opens without a price, but nothing can be bought from it.
    EXPECT_FALSE(find("buyBundle")->isEnabled());
    EXPECT_FALSE(log.filter("[StarterPack] Product data not available for product id: ").isEmpty())
        << qPrintable(log.join('\n'));
}

TEST_F(OfferScreens, CloseWhenTheTabsAreRefreshedButNotForRemoteChanges)
{
    // On this day both the St. Patrick's bundle and a trail are on offer, so one date serves both
    // rounds.
    FrameLoop::instance().useManualTime(DateTime(2026, 3, 13, 12, 0, 0, DateTime::Kind::Utc));
    startInMenu("English");
    for (const auto &[button, part] :
         {std::pair{"offerST_PATRICK_BUNDLE", "buyBundle"}, {"freeCarousel", "claimOffer"}}) {
        SCOPED_TRACE(button);
        openFromMenu(button);
        // Changes from afar and more than a minute of waiting must leave the popup open, so that
        // it doesn't vanish under the player's finger.
        for (const Change change : {Change::Settings, Change::Events, Change::Line})
            tellChange(change);
        Player::wait(70);
        EXPECT_TRUE(sees(part));
        // Unlike the changes above, a refresh of the tabs has to close the popup.
        BottomPanelController::RefreshSetup();
        Player::wait(1);
        EXPECT_FALSE(sees(part));
    }
}

TEST_F(OfferScreens, AMilestoneBundleShowsItsTheme)
{
    startInMenu("English");
    saved<PlayerStatsDataHandler>().SavePlayerLevel(21);
    start();
    openFromMenu("offerMILESTONE_BUNDLE_3");
    picture("offer-milestone-theme");
    // Climbs from the button to the nearest ancestor that has a background property, because that
    // is the item with the theme. Without such an ancestor the loop ends at null and the ASSERT
    // reports it.
    const QQuickItem *popup = find("buyBundle");
    while (popup && !popup->property("background").isValid())
        popup = popup->parentItem();
    ASSERT_TRUE(popup);
    EXPECT_EQ(popup->property("background"), "Starry Orbit");
    // The picture of the theme covers the bundle. The first Back must close only the picture and
    // return to the bundle.
    tap("bundleReward0");
    Player::wait(1);
    picture("offer-picture");
    EXPECT_TRUE(sees("Starry Orbit")) << "in full, with its name";
    EXPECT_FALSE(sees("buyBundle"));
    Player::pressKey(Qt::Key_Back);
    Player::wait(1);
    EXPECT_TRUE(sees("buyBundle"));
}

TEST_F(OfferScreens, EachSeasonHasItsPictureInTheShop)
{
    inEveryLook([&](const QString &look) {
        // The names become keys such as "easter_bundle_config", so all four seasons are running at
        // once.
        for (const char *feast : {"valentine_day", "st_patrick", "easter", "dragon_boat"})
            publish(feast + QStringLiteral("_bundle_config"), R"({"IsEnabled": true, "EndTime": "2026-03-20"})");
        // The winter pack has a key of its own with a plain number instead of a JSON config.
        publish("WinterPackEndTime", "1774000000");
        tellChange(Change::Settings);
        tap("tab_shop");
        Player::wait(2);
        pictureOfWords("shop-feasts" + look);
        tap("ST_PATRICK_BUNDLEPicture");
        Player::wait(1);
        pictureOfWords("shop-picture" + look);
        Player::pressKey(Qt::Key_Back);
        Player::wait(1);
        // Moves the list directly to its lower part, so that the bundles there get into a picture
        // too.
        find("shopList")->setProperty("contentY", 1'900);
        pictureOfWords("shop-bundles" + look);
    });
}

TEST_F(OfferScreens, EveryBundleCanBeReadInEveryLanguage)
{
    // Taken from the settings and not from the current offers, so bundles that are out of season
    // or need a higher level are included.
    QList<RewardBundleConfig> all = bundles().starterPacks;
    for (const auto &[name, season] : bundles().seasons)
        all.append(season);
    for (const MilestoneBundleConfig &milestone : bundles().milestones)
        all.append(milestone.bundle);

    startInMenu("English");
    for (const LanguageInfo &language : GameManager::Instance()->languageInfo) {
        // Changes the language in the running game. The wait gives the coroutine time to finish
        // before texts are shown.
        startTask(GameManager::Instance(), GameManager::Instance()->SetLanguageCoroutine(language.languageName));
        Player::wait(2);
        for (const RewardBundleConfig &bundle : std::as_const(all)) {
            auto *popup = MainMenuController::Instance()->popup<RewardBundlePopup>("Offers/RewardBundlePopup");
            // Lives until the end of the round, so it is still there while the popup shows it and
            // is hidden again.
            const AlwaysOffered offer(bundle);
            popup->Init(offer);
            // The popup is given its remaining time separately. A fixed 35 hours makes the text
            // the same in each run.
            popup->SetTimeLeft(offer.timeLeft());
            popup->Show();
            Player::wait(1);
            pictureOfWords(QStringLiteral("bundle-%1-%2").arg(bundle.CatalogID, language.languageId));
            popup->Hide();
            Player::wait(1);
        }
    }
}
