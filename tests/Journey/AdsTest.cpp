#include "Classic/ClassicController.h"
#include "Economy/EconomyManager.h"
#include "Engine/Device.h"
#include "Engine/Files.h"
#include "Engine/FrameLoop.h"
#include "Engine/Stage.h"
#include "Journey/Journey.h"
#include "Modules/MMP/VGMMP.h"
#include "Platform/Local/LocalAnalytics.h"
#include "Platform/Local/LocalNetwork.h"
#include "Platform/Local/LocalWeb.h"
#include "SeasonPass/BattlePassManager.h"
#include "Shell/AdManager.h"
#include "Shell/GameManager.h"
#include "Shell/ShellSources.h"
#include "Store/ShopManager.h"

#include <QFile>

using namespace Pelmora;
using Platform::Failure;
using Platform::Local::network;
using Platform::Local::web;

namespace {

class AdsJourney : public Journey
{
protected:
    ~AdsJourney() override
    {
        web() = {};
        FrameLoop::instance().useManualTime(m_begin);
    }

    static void leaveAndReturn()
    {
        emit FrameLoop::instance().paused();
        emit FrameLoop::instance().resumed();
    }
    AdManager::Answer answer()
    {
        return [this](bool success) { answers.append(success); };
    }
    static int reports(const QString &event)
    {
        return int(std::ranges::count(Platform::Local::recordedEvents(), event, &Platform::Local::RecordedEvent::name));
    }

    QList<bool> answers;

private:
    const DateTime m_begin = utcNow();
};

} // namespace

TEST_F(AdsJourney, EveryAdEndsInAnAnswerAndTheNextOneIsLoaded)
{
    startInMenu("English");
    Platform::Local::recordedEvents().clear();
    AdManager &ads = *AdManager::Instance();
    ASSERT_TRUE(ads.IsRewardedReady());
    ads.ShowRewarded(answer(), "Hint");
    ads.ShowRewarded(answer(), "Hint"); // a second tap
    EXPECT_EQ(answers, QList<bool>{false});
    Player::wait(1);
    picture("rewarded-ad");
    leaveAndReturn(); // a phone call
    Player::wait(4);
    EXPECT_EQ(answers, QList<bool>({false, true}));
    EXPECT_EQ(reports("ad_impression"), 1);
    EXPECT_EQ(reports("rewarded_seen"), 1);

    answers.clear();
    ASSERT_TRUE(ads.IsRewardedReady()) << "the next one is there";
    network().failNext("Ads.show", {Failure::Kind::Service, "broken"});
    ads.ShowRewarded(answer(), "Hint");
    Player::wait(1);
    EXPECT_EQ(answers, QList<bool>{false});

    answers.clear();
    ads.ShowInterstitialNonConditional(answer(), "TrelluneVictory");
    Player::wait(4);
    EXPECT_EQ(answers, QList<bool>{true});
    EXPECT_EQ(reports("interstitial_seen"), 1);

    answers.clear();
    network().offline = true;
    ads.ShowRewarded(answer(), "Hint");
    EXPECT_EQ(answers, QList<bool>{false});
    network().offline = false;
    Player::wait(1);
    EXPECT_TRUE(ads.IsRewardedReady());

    network().failNext("Ads.load", {Failure::Kind::Service, "no ad"});
    ads.ShowRewarded(answer(), "Hint");
    Player::wait(3.5);
    EXPECT_FALSE(ads.IsRewardedReady());
    Player::wait(3);
    EXPECT_TRUE(ads.IsRewardedReady()) << "asked again";
    ads.ShowRewarded(answer(), "Hint");
    Player::wait(1);
    network().latency = 60;
    Player::wait(30);
    answers.clear();
    ads.ShowRewarded(answer(), "Hint");
    EXPECT_EQ(answers, QList<bool>{false}) << "nobody waits for one that is still on its way";
    Player::wait(40);
    EXPECT_TRUE(ads.IsRewardedReady());
}

TEST_F(AdsJourney, AdsAreBackSoonAfterAnEveningWithoutALine)
{
    network().offline = true;
    startInMenu("English");
    Player::wait(4 * 3600);
    EXPECT_FALSE(AdManager::Instance()->IsRewardedReady());
    network().offline = false;
    Player::wait(50);
    EXPECT_TRUE(AdManager::Instance()->IsRewardedReady());
}

TEST_F(AdsJourney, WhoHasPaidIsLeftAlone)
{
    startInMenu("English");
    FrameLoop::instance().useManualTime(utcNow().addDays(2)); // no ads on the first day
    for (int word = 0; word < 3; ++word)
        AdManager::Instance()->IncrementLevelCount();
    Player::wait(5);
    EconomyManager::Instance()->BuyProduct("HC_S", {});
    waitFor([this] { return sees("Collect"); });
    const auto comes = [this] {
        AdManager::Instance()->ShowInterstitial([](bool) {}, "AnyLevel");
        Player::wait(1);
        return sees("closeAd");
    };
    EXPECT_FALSE(comes());
    Player::wait(10 * 60);
    EXPECT_TRUE(comes());
}

TEST_F(AdsJourney, FreeGemsComeOnceWhateverBecomesOfTheAd)
{
    web().pages["/v1/abtests"].body.replace("\"PlayerStatsEnabled\": 1",
                                            "\"PlayerStatsEnabled\": 1, \"AppOpenFrequency\": 1");
    startInMenu("English");
    Player::wait(2);
    ShopManager::Instance()->OpenShop("PacksHolder");
    Player::wait(1);
    const auto gems = [] { return EconomyManager::Instance()->GetBalance("GEM"); };
    const int before = gems();

    network().failNext("Ads.show", {Failure::Kind::Service, "broken"});
    tap("claimFreeGems");
    Player::wait(1);
    EXPECT_TRUE(find("claimFreeGems")->isEnabled()) << "it can be tried again";
    tap("claimFreeGems");
    tap("closeAd");
    Player::wait(1);
    EXPECT_TRUE(find("claimFreeGems")->isEnabled());
    EXPECT_EQ(gems(), before);

    Platform::Local::recordedEvents().clear();
    network().latency = 5;
    tap("claimFreeGems");
    EXPECT_FALSE(find("claimFreeGems")->isEnabled());
    Player::wait(5);
    network().latency = 0.05;
    EXPECT_TRUE(sees("closeAd"));
    leaveAndReturn(); // returning shows no second ad on top of this one
    waitFor([&] { return gems() != before; });
    Player::wait(8);
    EXPECT_EQ(gems(), before + 10);
    EXPECT_EQ(reports("rewarded_seen"), 1);

    leaveAndReturn();
    Player::wait(1);
    EXPECT_TRUE(sees("closeAd")) << "one that greets who comes back";
    picture("app-open-ad");
    Player::wait(4);
    EXPECT_TRUE(sees("freeGems"));
    EXPECT_EQ(gems(), before + 10);
}

TEST_F(AdsJourney, EachHintThatAnAdPaysIsReportedOnce)
{
    startInMenu("English");
    Player::wait(2);
    GameManager::Instance()->SelectedDifficulty = 5;
    for (const char *mode : {"Daily", "Endless", "WordRun", "NormalMode", "FTUETutorial"}) {
        SCOPED_TRACE(mode);
        Platform::Local::recordedEvents().clear();
        GameManager::Instance()->EnterMode(mode);
        Player::wait(8);
        const auto hints = Scenes::instance().find<ClassicController>()->screen->hintBar->findChildren<HintButton *>();
        const auto offered = std::ranges::count(hints, HintPaymentType::RVAd, &HintButton::payment);
        EXPECT_EQ(offered > 0, mode != QLatin1String("FTUETutorial")) << "the first lesson has none";
        EXPECT_EQ(reports("RvSuggested:Hint"), offered);
    }
}

TEST_F(AdsJourney, TheMenuIsThereAfterAnInterstitial)
{
    startInMenu("English");
    shellSources().isFirstDay = [] { return false; };
    Player::wait(2);
    Platform::Local::recordedEvents().clear();
    for (const bool breaks : {true, false}) {
        for (int word = 0; word < 3; ++word)
            AdManager::Instance()->IncrementLevelCount();
        tap("tab_shop");
        waitFor([this] { return sees("shopList"); });
        Player::wait(1);
        if (breaks)
            network().failNext("Ads.show", {Failure::Kind::Service, "broken"});
        tap("tab_home");
        EXPECT_EQ(sees("closeAd"), !breaks);
        leaveAndReturn();
        Player::wait(4);
        EXPECT_TRUE(sees("daily5"));
        EXPECT_EQ(reports("interstitial_seen"), breaks ? 0 : 1);
    }
}

TEST_F(AdsJourney, ValuesForACampaignMoveAdsButLoadNone)
{
    startInMenu("English");
    Player::wait(2);
    GameManager &game = *GameManager::Instance();
    EXPECT_EQ(game.LevelInterstitialLocations["endless"], LevelInterstitialLocation::End);
    game.ShouldShowLevelStartInterstitial["endless"] = false; // one was just shown
    AdManager::Instance()->ShowRewarded(answer(), "Hint");
    Player::wait(1);
    const qsizetype loaded = network().requests.count("Ads.load");

    web().pages["/v1/abtests"].body.replace(
        "\"PlayerStatsEnabled\": 1", R"("PlayerStatsEnabled": 1,"level_interstitial_location":"{\"endless\":2}")");
    Vantigo::VGMMP::Callbacks().OnAttributionChanged.raise({.network = "Ads"});
    Player::wait(1);
    EXPECT_EQ(game.LevelInterstitialLocations["endless"], LevelInterstitialLocation::Both);
    EXPECT_FALSE(game.ShouldShowLevelStartInterstitial["endless"]);
    EXPECT_EQ(network().requests.count("Ads.load"), loaded);
    EXPECT_TRUE(sees("closeAd"));
    Player::wait(3);
    EXPECT_EQ(answers, QList<bool>{true});
}

TEST_F(AdsJourney, ABannerStaysOutOfTheMenu)
{
    network().offline = true;
    startInMenu("English");
    shellSources().isFirstDay = [] { return false; };
    GameManager::Instance()->EnterMode("Endless"); // which requests an ad
    Player::wait(8);
    GameManager::Instance()->LoadMainMenuScene();
    waitFor([this] { return sees("daily5"); });
    network().offline = false;
    Player::wait(60);
    EXPECT_FALSE(sees("bannerAd")) << "it was loaded after the game";
    GameManager::Instance()->EnterMode("Endless");
    Player::wait(8);
    EXPECT_TRUE(sees("bannerAd"));
    GameManager::Instance()->LoadMainMenuScene();
    waitFor([this] { return sees("daily5"); });
    EXPECT_FALSE(sees("bannerAd"));
    BattlePassManager::Instance()->Open(); // hides the tabs
    Player::wait(3);
    tap("OK"); // closes the introduction to the season
    Player::wait(2);
    EXPECT_FALSE(sees("bannerAd"));
}

TEST_F(AdsJourney, WithoutAdsTheGameTakesTheSpaceOfTheBannerWhenNoFingerIsBusy)
{
    const auto isWhole = [] {
        return Stage::instance().layer(Stage::Layer::Scenes)->height() == Stage::instance().height();
    };
    startInMenu("English");
    for (const bool isBought : {false, true}) {
        SCOPED_TRACE(isBought);
        web().pages["/v1/abtests"].status = 500; // the publisher's values arrive late
        start();
        shellSources().isFirstDay = [] { return false; };
        GameManager::Instance()->EnterMode("Endless");
        Player::wait(8);
        EXPECT_TRUE(sees("bannerAd"));
        Player::tapAt({5, 5});
        if (isBought) {
            AdManager::Instance()->RemoveAds();
        } else {
            web().pages["/v1/abtests"] = {.body = R"([{"type":"CONFIG","name":"ads","params":{"VGNoAds":1}}])"};
        }
        for (int tenths = 0; tenths < 200 && sees("bannerAd"); ++tenths) {
            Player::tapAt({5, 5});
            Player::wait(0.1);
        }
        EXPECT_FALSE(sees("bannerAd"));
        EXPECT_FALSE(isWhole()) << "not while the player is tapping";
        Player::wait(1);
        EXPECT_TRUE(isWhole());
        stop();
        QFile::remove(dataDirectory() + "/remoteConfig.json");
    }
}

TEST_F(AdsJourney, NothingIsLoadedBeforeThePlayerHasAnswered)
{
    web().pages["/json"].body = R"({"countryCode": "DE"})";
    start();
    Player::wait(10);
    EXPECT_FALSE(network().requests.contains("Ads.load"));
    tap("consentAgree");
    Player::wait(3);
    EXPECT_TRUE(AdManager::Instance()->IsRewardedReady());
}
