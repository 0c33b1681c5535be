/*
 * Plays through the bar of hints in an event game: what a hint costs, how it is paid for with an
 * owned one, gems or an ad, and what happens when this fails or is interrupted. The bar asks Game
 * for its counts and reports payments back to it, while TestWallet and TestAds decide what the
 * player can afford. A test sets these up, calls open() and taps buttons. After a successful
 * payment, game.finish() has to be called before the next hint can be bought.
 */
#include "Core/CoreScreen.h"

#include "Core/Popups/BasePopup.h"
#include "Core/Popups/PopUpLayer.h"
#include "Economy/TestWallet.h"
#include "Engine/Device.h"
#include "EventGames/Hints/HintsManager.h"
#include "Modules/Analytics/VGGameAnalytics.h"
#include "Platform/Local/LocalAnalytics.h"
#include "Shell/TestAds.h"

using namespace Pelmora;
using PaymentType = Hints::HintPaymentType;
using Player::tap;
using Player::wait;

namespace {

// The game's side of the bar. It keeps the counts that the price depends on and logs the calls
// about payments, so that tests can check their order.
struct Game : Hints::IHintsHandler
{
    int GetUsedRVAds() const override { return usedAds; }
    DateTime GetLastResetDate() const override { return resetDate; }
    int GetPurchasesCount(const QString &) const override { return purchases; }
    void ResetData() override { resetDate = today(), usedAds = purchases = 0; }
    bool IsHintUsable(const QString &) const override { return usable; }
    bool IsHintAvailable(const QString &id) const override { return id != hidden; }
    void PaymentRequested(const QString &id) override { log << "requested " + id; }
    void PaymentFailed(const QString &id) override { log << "failed " + id; }
    void PaymentSucceeded(const QString &id, const QString &currency, PaymentType type,
                          std::function<void()> onFinish) override
    {
        log << "succeeded " + id + " " + currency;
        // A comparison adds 1 or 0, so an ad and a purchase raise their own count, and an owned
        // hint raises neither.
        usedAds += type == PaymentType::RVAd;
        purchases += type == PaymentType::Currency;
        // The bar waits for this call before it enables its buttons again. Keeping it lets a test
        // decide when the hint has had its effect.
        finish = onFinish;
    }

    int usedAds = 0;
    int purchases = 0;
    DateTime resetDate = today();
    bool usable = true;
    QString hidden;
    QStringList log;
    std::function<void()> finish;
};

class EventHints : public CoreScreen
{
protected:
    void SetUp() override { openStage("EN", {1080, 1920}); }
    // Builds a bar with two hints, of which the first costs 50 gems and then 80. The game's counts
    // that matter for the first offer must be set before.
    void open(bool favorAds = false)
    {
        bar = make<Hints::HintsManager>("import Game.EventGames\nEventHintBar { x: 300; y: 1600 }");
        bar->Initialize(QStringLiteral(R"({"maximumRVAds":2,"favorRVAds":%1,"hints":[
            {"id":"HINT_QZ_AUTO_SWAP","cost":[{"id":"GEM","amount":50},{"id":"GEM","amount":80}]},
            {"id":"HINT_QZ_UNDO","cost":[{"id":"GEM","amount":20}]}]})")
                            .arg(favorAds ? "true" : "false"),
                        &game, 20);
        wait(0.1);
    }
    // Finds a button by the id of its hint. The result is null if there is none, and the tests use
    // it without a check.
    HintButton *button(const QString &name) const
    {
        for (QQuickItem *each : bar->property("buttons").value<QQuickItem *>()->childItems()) {
            if (each->objectName() == name)
                return qobject_cast<HintButton *>(each);
        }
        return nullptr;
    }
    QString offer() const
    {
        const HintButton *hint = button("HINT_QZ_AUTO_SWAP");
        // The payment type is the index, so the order of these words must match the values of the
        // enum.
        const char *types[] = {"ad", "price", "owned"};
        return QLatin1String(types[hint->payment]) +
               (hint->payment == HintPaymentTypes::RVAd ? QString() : " " + QString::number(hint->amount));
    }

    TestWallet wallet{{{"GEM", 200}}};
    TestAds ads;
    Game game;
    Hints::HintsManager *bar = nullptr;
};

} // namespace

TEST_F(EventHints, OfferTheCheapestWayToPay)
{
    // An owned hint wins even over favoured ads. An ad is offered if it is favoured or the gems
    // don't suffice, but it must be loaded and fewer than 2 may have been used. Purchases select
    // the price: 0 gives 50, 1 gives 80, and 9 is past the end of the list and stays at 80.
    const struct
    {
        const char *what;
        int owned, gems, purchases, usedAds;
        bool adReady, favorAds;
        const char *offer;
    } cases[] = {
        {"an owned one first", 3, 200, 0, 0, true, true, "owned 3"},
        {"who can pay pays", 0, 200, 0, 0, true, false, "price 50"},
        {"who can't sees an ad", 0, 10, 0, 0, true, false, "ad"},
        {"ads are favoured", 0, 200, 0, 1, true, true, "ad"},
        {"no ads left today", 0, 10, 0, 2, true, true, "price 50"},
        {"no ad loaded", 0, 10, 0, 0, false, true, "price 50"},
        {"the second costs more", 0, 200, 1, 0, false, false, "price 80"},
        {"the last price stays", 0, 200, 9, 0, false, false, "price 80"},
    };
    for (const auto &each : cases) {
        SCOPED_TRACE(each.what);
        wallet.set("GEM", each.gems);
        wallet.set("HINT_QZ_AUTO_SWAP", each.owned);
        game.purchases = each.purchases;
        game.usedAds = each.usedAds;
        ads.setReady(each.adReady);
        open(each.favorAds);
        EXPECT_EQ(offer(), each.offer);
        // The bar goes at once, so that the next case starts with a new one and its own counts.
        bar->destroyNow();
    }
}

TEST_F(EventHints, AreBoughtOneAtATime)
{
    open();
    Player::photograph("event-hints");
    tap(button("HINT_QZ_AUTO_SWAP"));
    EXPECT_EQ(game.log, QStringList({"requested HINT_QZ_AUTO_SWAP", "succeeded HINT_QZ_AUTO_SWAP GEM"}));
    // The first price of 50 is taken from 200 as soon as the button is tapped, before the hint has
    // had its effect.
    EXPECT_EQ(wallet["GEM"], 150);
    EXPECT_FALSE(button("HINT_QZ_UNDO")->isEnabled()) << "the first has not had its effect";
    game.finish();
    EXPECT_TRUE(button("HINT_QZ_UNDO")->isEnabled());
    EXPECT_EQ(offer(), "price 80");

    game.log.clear();
    game.usable = false;
    tap(button("HINT_QZ_UNDO"));
    // A hint that can't be used now is not even requested, so nothing can be charged for it.
    EXPECT_TRUE(game.log.isEmpty());

    game.usable = true;
    wallet.set("GEM", 5);
    tap(button("HINT_QZ_UNDO"));
    // 5 gems don't cover the price of 20. The failure is reported after the request, and the
    // button must work again, because no effect will follow that could enable it.
    EXPECT_EQ(game.log, QStringList({"requested HINT_QZ_UNDO", "failed HINT_QZ_UNDO"}));
    EXPECT_TRUE(button("HINT_QZ_UNDO")->isEnabled());
}

TEST_F(EventHints, QuickTapsBuyOnce)
{
    open();
    tap(button("HINT_QZ_AUTO_SWAP"));
    game.finish();
    const QQuickItem *swap = button("HINT_QZ_AUTO_SWAP");
    // The price has just risen to 80, and a tap this soon is ignored. One second later the same
    // tap counts and leaves 70 of the 150 gems.
    Player::tapAt(swap->mapToScene({swap->width() / 2, swap->height() / 2}));
    EXPECT_EQ(wallet["GEM"], 150) << "nobody has seen the new price";
    wait(1);
    tap(button("HINT_QZ_AUTO_SWAP"));
    EXPECT_EQ(wallet["GEM"], 70);
}

TEST_F(EventHints, AnAdMayOutliveTheScreen)
{
    wallet.set("GEM", 0);
    open();
    ads.setReady(true);
    // The bar was opened without an ad, so it has to notice by itself that one is loaded now.
    wait(1.1);
    EXPECT_EQ(offer(), "ad") << "as soon as one is loaded";
    tap(button("HINT_QZ_AUTO_SWAP"));
    ads.finish(false);
    EXPECT_EQ(game.log.last(), "failed HINT_QZ_AUTO_SWAP");
    tap(button("HINT_QZ_AUTO_SWAP"));
    // The ad is still running when the bar is deleted. Its result comes later and must not reach
    // the game through a bar that is gone.
    bar->destroyNow();
    game.log.clear();
    ads.finish(true);
    EXPECT_TRUE(game.log.isEmpty());
}

TEST_F(EventHints, AFreeOneCostsNothingWhileTheNextAdLoads)
{
    ads.setReady(true);
    open(true);
    tap(button("HINT_QZ_AUTO_SWAP"));
    ads.setReady(false); // the next one takes a while
    ads.finish(false);
    tap(button("HINT_QZ_AUTO_SWAP"));
    // The player was offered an ad, so the tap must not take gems instead just because the next ad
    // isn't loaded. The offer stays for a while and falls back to the price if no ad has come
    // after the wait.
    EXPECT_EQ(offer(), "ad");
    EXPECT_EQ(wallet["GEM"], 200);
    EXPECT_TRUE(IsPopupOpen()) << "a notice says that there is none yet";
    Player::pressKey(Qt::Key_Back);
    wait(10);
    EXPECT_EQ(offer(), "price 50") << "none has come";
}

TEST_F(EventHints, EachOfferOfAnAdIsReported)
{
    const auto offers = [] {
        // Taking the events empties the record, so a call counts what was reported since the one
        // before.
        const auto events = std::exchange(Platform::Local::recordedEvents(), {});
        return std::ranges::count(events, "RvSuggested:Hint", &Platform::Local::RecordedEvent::name);
    };
    Vantigo::VGGameAnalytics::Instance();
    ads.setReady(true);
    // Throws away what was recorded before the bar opens.
    offers();
    open(true);
    wait(5);
    // One report for each of the two hints. The number must not grow while the same offers stay on
    // screen for 5 seconds.
    EXPECT_EQ(offers(), 2);
    tap(button("HINT_QZ_AUTO_SWAP"));
    ads.finish(false);
    EXPECT_EQ(offers(), 2) << "again, after the ad";
}

TEST_F(EventHints, MidnightBringsBackTheFirstPrice)
{
    game.purchases = 1;
    open();
    EXPECT_EQ(offer(), "price 80");
    // A day later, the date of the last reset is no longer today, so the bar has the game reset
    // its data. Purchases go from 1 to 0, and the price from 80 to 50.
    wait(24 * 3600);
    EXPECT_EQ(offer(), "price 50");
}

TEST_F(EventHints, ABrokenConfigurationLeavesTheBarEmpty)
{
    // In turn: no text, JSON that breaks off, no hints, a hint without a price, one without an id,
    // and two with the same id. One bad hint makes the whole configuration fail.
    for (const char *config :
         {"", "{", R"({"hints":[]})", R"({"hints":[{"id":"A","cost":[]}]})", R"({"hints":[{"cost":[{"id":"GEM"}]}]})",
          R"({"hints":[{"id":"A","cost":[{"id":"GEM"}]},{"id":"A","cost":[{"id":"GEM"}]}]})"})
        EXPECT_FALSE(Hints::readHintsConfig(QLatin1String(config))) << config;
}

TEST_F(EventHints, HelpTellsWhatTheyDo)
{
    for (const char *language : {"EN", "DE", "AR", "KO"}) {
        // The stage is opened anew because the language is chosen there, and the bar is made
        // afterwards so that it belongs to the new stage.
        openStage(language, {1080, 1920});
        open();
        tap(bar->GetHintsHelpButtonReference());
        wait(1);
        Player::photograph(QStringLiteral("event-hints-help-") + QLatin1String(language));
        EXPECT_TRUE(BasePopup::IsAnyPopupVisible());
        bar->destroyNow();
    }
}
