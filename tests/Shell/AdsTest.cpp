/*
 * Checks when AdManager shows an ad and what it answers to the caller, against a simulated network
 * and screen. A test asks for an ad with a callback from answer(), lets simulated time pass with
 * wait, and compares the collected answers with the placements that really started. The network
 * and screen are shared objects, so settings changed on them outlast a single request and have to
 * be put back. The cases cover rewards, missing and late ads, pacing, purchases, the first day and
 * the banner.
 */
#include "Modules/Core/VGCore.h"
#include "Modules/RemoteConfig/VGRemoteConfig.h"
#include "Platform/Local/LocalAnalytics.h"
#include "Platform/Local/LocalNetwork.h"
#include "Platform/Local/LocalScreen.h"
#include "Shell/AdManager.h"
#include "Shell/InFront.h"
#include "Shell/ReadyAds.h"
#include "Shell/RemoteConfigManager.h"
#include "ShellFixture.h"

using namespace Pelmora;
using Platform::Local::Screen;

class Ads : public ShellFixture
{
protected:
    Ads()
    {
        // The signal reports ads that really started, so a refused request leaves no trace in
        // placements. Closing from inside the handler ends the ad as soon as it starts.
        connect(&Screen::instance(), &Screen::adStarted, this, [this](const Platform::Local::TestAd &ad) {
            placements.append(ad.placement);
            if (closesEarly)
                ad.close();
        });
    }
    // Screen is a shared instance, so a test that ends with adsReady off would otherwise pass that
    // on to the next one.
    ~Ads() override { Screen::instance().adsReady = true; }

    // Clears the list when a request is made, before the manager runs, so an immediate answer is
    // kept. Comparing with a list of one value therefore also proves that the request was answered
    // exactly once. Callbacks of earlier requests write to the same list, so a belated second
    // answer would show up too.
    AdManager::Answer answer()
    {
        answers.clear();
        return [this](bool success) { answers.append(success); };
    }

    // Declared before the manager, so it is constructed first and destroyed last.
    ReadyAds network;
    AdManager ads;
    QStringList placements;
    QList<bool> answers;
    bool closesEarly = false;
};

TEST_F(Ads, ARewardNeedsTheWholeAd)
{
    ads.ShowRewarded(answer(), "Hint");
    wait(2);
    EXPECT_TRUE(answers.isEmpty());
    wait(2);
    EXPECT_EQ(answers, QList<bool>{true});

    closesEarly = true;
    ads.ShowRewarded(answer(), "Hint");
    wait(1);
    EXPECT_EQ(answers, QList<bool>{false});

    Screen::instance().adsReady = false;
    ads.ShowRewarded(answer(), "Hint");
    EXPECT_EQ(answers, QList<bool>{false}); // immediately
    // Only the first two requests started an ad. The third was refused before anything appeared.
    EXPECT_EQ(placements.size(), 2);
}

TEST_F(Ads, AnInterstitialStandsInForAVideoWhereThePublisherWantsIt)
{
    // The failures are queued before the show, because the ad it uses up has to be followed by
    // loads that fail. Otherwise a new video would be ready and the interstitial would not be
    // needed.
    for (int formats = 0; formats < 2; ++formats) // another one may be loading, too
        Platform::Local::network().failNext("Ads.load", {Platform::Failure::Kind::Service, "none"});
    ads.ShowRewarded(answer(), "Hint"); // the last one for now
    wait(4);
    ASSERT_FALSE(ads.IsRewardedReady());
    Vantigo::VGRemoteConfig::OverrideDefaultValue("vg_enable_int_backfill_for_rv", true);
    // No time passes after the setting changes, so the interstitial that stands in must be loaded
    // already.
    EXPECT_TRUE(ads.IsRewardedReady());
    ads.ShowRewarded(answer(), "Hint");
    wait(4);
    EXPECT_EQ(answers, QList<bool>{true});
}

TEST_F(Ads, NobodyWaitsForAnAdThatNeverAppears)
{
    // Far longer than the 20 seconds waited below, so the manager has to give up by itself and
    // answer false.
    Platform::Local::network().latency = 1'000;
    ads.ShowInterstitialNonConditional(answer(), "TrelluneVictory");
    wait(20);
    EXPECT_EQ(answers, QList<bool>{false});
    Platform::Local::network() = {};

    // Stops rewarded ads as well, even one that is already loaded. RemoveAds, used in a later
    // test, leaves them available.
    Vantigo::VGCore::Instance().RemoveAdsForSession({});
    ads.ShowRewarded(answer(), "Hint"); // an ad that was loaded before
    EXPECT_EQ(answers, QList<bool>{false});
}

TEST_F(Ads, AnAdThatIsNeverSaidToBeOverHoldsNobody)
{
    using Platform::Local::Manners;
    constexpr double Ad = 3.2, AFewSeconds = 4;
    for (const Manners manners : {Manners::Silent, Manners::Late}) {
        SCOPED_TRACE(int(manners));
        const bool isPaidAtOnce = manners == Manners::Silent; // else the service only says later that it was earned
        Platform::Local::network().beRude("Ads.end", manners);
        ads.ShowRewarded(answer(), "Hint");
        // 7.2 seconds in all: the length of the ad and a grace period in which the manager has to
        // stop waiting for the end.
        wait(Ad + AFewSeconds);
        EXPECT_EQ(answers, QList<bool>{isPaidAtOnce});
        EXPECT_FALSE(IsSomethingInFront());
        EXPECT_TRUE(ads.IsRewardedReady()) << "the next one";
        wait(60);
        ads.ShowRewarded(answer(), "Hint");
        // With Late, the reward reported during the 60 seconds is paid inside this call, so one
        // answer is there before time moves on. With Silent, the first request was already paid,
        // so this one has to wait for a new ad.
        EXPECT_EQ(answers.size(), isPaidAtOnce ? 0 : 1) << "what was earned counts for the next wish";
        wait(Ad);
        EXPECT_EQ(answers, QList<bool>{true});
    }
    Platform::Local::network().beRude("Ads.end", Manners::Silent);
    ads.ShowInterstitialNonConditional(answer(), "TrelluneVictory");
    wait(Ad + AFewSeconds);
    EXPECT_EQ(answers, QList<bool>{true});
    EXPECT_FALSE(IsSomethingInFront());
}

TEST_F(Ads, WhatIsWatchedTooLatePaysForTheNextWish)
{
    // The ad needs 20 seconds to appear, but the request is answered false by second 16. If it can
    // be called off, no ad has started by second 26. If not, it has played by then, but must not
    // answer the old request again. The next request is then paid at once from that ad, without a
    // second one. Either way one placement is counted in the end.
    for (const bool canBeCalledOff : {true, false}) {
        Screen::instance().adsCanBeCalledOff = canBeCalledOff;
        placements.clear();
        Platform::Local::network().latency = 20;
        ads.ShowRewarded(answer(), "Hint");
        EXPECT_TRUE(IsSomethingInFront());
        wait(16);
        EXPECT_EQ(answers, QList<bool>{false});
        EXPECT_FALSE(IsSomethingInFront());
        wait(10);
        EXPECT_EQ(answers, QList<bool>{false});
        EXPECT_EQ(placements.size(), canBeCalledOff ? 0 : 1);

        Platform::Local::network() = {};
        ads.ShowRewarded(answer(), "Hint");
        EXPECT_EQ(answers.size(), canBeCalledOff ? 0 : 1);
        wait(40);
        EXPECT_EQ(answers, QList<bool>{true});
        EXPECT_EQ(placements.size(), 1);
    }
    // The fixture's destructor restores only adsReady, so this shared setting is put back here.
    Screen::instance().adsCanBeCalledOff = true;
}

TEST_F(Ads, InterstitialsArePacedByFinishedWordsAndTimeAndEndWithThePurchase)
{
    constexpr double Minute = 60;
    const auto finishWords = [this](int words) {
        for (int word = 0; word < words; ++word)
            ads.IncrementLevelCount();
    };
    // Two finished words are one too few; the third, added below, allows an ad.
    finishWords(2);
    ads.ShowInterstitial(answer(), "ShopOpen");
    EXPECT_EQ(answers, QList<bool>{false});

    finishWords(1);
    Screen::instance().adsReady = false;
    ads.ShowInterstitial(answer(), "Endless");
    EXPECT_EQ(answers, QList<bool>{false});
    Screen::instance().adsReady = true;
    // The refusal for lack of an ad did not use up the three words, so the same request succeeds
    // without finishing more.
    ads.ShowInterstitial(answer(), "Endless"); // the words still count
    wait(4);
    EXPECT_EQ(answers, QList<bool>{true});

    finishWords(3);
    // Enough words but only about two minutes since the last ad, so the answer is no. One minute
    // more makes it yes.
    wait(2 * Minute);
    ads.ShowInterstitial(answer(), "Endless");
    EXPECT_EQ(answers, QList<bool>{false});
    wait(Minute);
    ads.ShowInterstitial(answer(), "Endless");
    wait(4);
    EXPECT_EQ(answers, QList<bool>{true});

    RemoteConfigManager settings;
    // Lowers the limits to one word and 30 seconds. An empty optional stands for keys without a
    // value from the publisher.
    settings.publisherValue = [](const QString &key) {
        const QHash<QString, QString> values{{"interstitial_after_words", "1"}, {"interstitial_pause_seconds", "30"}};
        return values.contains(key) ? std::optional(values[key]) : std::nullopt;
    };
    finishWords(1);
    wait(30);
    ads.ShowInterstitial(answer(), "Endless");
    wait(4);
    EXPECT_EQ(answers, QList<bool>{true});

    ads.RemoveAds();
    finishWords(1);
    wait(3 * Minute);
    ads.ShowInterstitialNonConditional(answer(), "TrelluneVictory");
    EXPECT_EQ(answers, QList<bool>{false});
    ads.ShowRewarded(answer(), "Hint"); // still allowed, because players choose to watch them
    wait(4);
    EXPECT_EQ(answers, QList<bool>{true});
    // One entry for each request that was answered true. The refused ones, among them "ShopOpen"
    // and "TrelluneVictory", started nothing.
    EXPECT_EQ(placements, QStringList({"Endless", "Endless", "Endless", "Hint"}));
}

TEST_F(Ads, EventGamesShowTheirsWithoutPacing)
{
    shellSources().isFirstDay = [] { return true; };
    ads.SpareBuyer();
    // Neither finished words nor a pause come before these requests, and it is the first day, yet
    // both are shown.
    for (int level = 0; level < 2; ++level) {
        ads.ShowInterstitialNonConditional(answer(), "SeltraneLevelEnd");
        wait(4);
        EXPECT_EQ(answers, QList<bool>{true}) << level;
    }
}

TEST_F(Ads, OnTheFirstDayOnlyThoseThatThePlayerAsksFor)
{
    bool hasBanner = false;
    connect(&Screen::instance(), &Screen::bannerChanged, this, [&](bool on) { hasBanner = on; });
    shellSources().isFirstDay = [] { return true; };
    for (int word = 0; word < 3; ++word)
        ads.IncrementLevelCount();
    ads.ShowInterstitial(answer(), "Endless");
    EXPECT_EQ(answers, QList<bool>{false});
    ads.ShowBanner();
    EXPECT_FALSE(hasBanner);
    ads.ShowRewarded(answer(), "Hint");
    wait(4);
    EXPECT_EQ(answers, QList<bool>{true});

    // The three words from the first day still count. What holds the interstitial back now is the
    // rewarded ad just watched, until 180 seconds have passed.
    shellSources().isFirstDay = [] { return false; };
    ads.ShowInterstitial(answer(), "Endless");
    EXPECT_EQ(answers, QList<bool>{false}) << "the player has just watched one";
    wait(180);
    ads.ShowInterstitial(answer(), "Endless");
    wait(4);
    EXPECT_EQ(answers, QList<bool>{true});
    ads.ShowBanner();
    EXPECT_TRUE(hasBanner);
}

TEST_F(Ads, TheBannerStaysAwayWhereItIsNotWanted)
{
    QList<bool> shown;
    connect(&Screen::instance(), &Screen::bannerChanged, this, [&](bool on) { shown.append(on); });
    ads.ShowBanner();
    AdManager::hideBanner = true;
    ads.ShowBanner();
    AdManager::hideBanner = false;
    shellSources().tabBarSuppressesBanners = [] { return true; };
    ads.ShowBanner();
    shellSources().tabBarSuppressesBanners = [] { return false; };
    ads.RemoveAds();
    ads.ShowBanner();
    // Four calls of ShowBanner lead to just two changes: the banner appears once, goes away once
    // and is not brought back. Each obstacle is lifted before the next is tried, so that every one
    // has to work alone.
    EXPECT_EQ(shown, QList<bool>({true, false}));
}
