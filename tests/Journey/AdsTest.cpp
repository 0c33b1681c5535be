#include "Engine/FrameLoop.h"
#include "Journey/Journey.h"
#include "Platform/Local/LocalAnalytics.h"
#include "Platform/Local/LocalNetwork.h"
#include "Platform/Local/LocalScreen.h"
#include "Shell/AdManager.h"

using namespace Pelmora;

namespace {

class AdsJourney : public Journey
{
protected:
    AdManager::Answer answer()
    {
        return [this](bool success) { answers.append(success); };
    }
    static int reports(const QString &event)
    {
        return int(std::ranges::count(Platform::Local::recordedEvents(), event, &Platform::Local::RecordedEvent::name));
    }

    QList<bool> answers;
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
    emit FrameLoop::instance().paused(); // a call comes in
    emit FrameLoop::instance().resumed();
    Player::wait(4);
    EXPECT_EQ(answers, QList<bool>({false, true}));
    EXPECT_EQ(reports("ad_impression"), 1);
    EXPECT_EQ(reports("rewarded_seen"), 1);

    answers.clear();
    ASSERT_TRUE(ads.IsRewardedReady()) << "the next one is there";
    Platform::Local::network().failNext("Ads.show", {Platform::Failure::Kind::Service, "broken"});
    ads.ShowRewarded(answer(), "Hint");
    Player::wait(1);
    EXPECT_EQ(answers, QList<bool>{false});

    answers.clear();
    ads.ShowInterstitialNonConditional(answer(), "ShopOpen");
    Player::wait(4);
    EXPECT_EQ(answers, QList<bool>{true});
    EXPECT_EQ(reports("interstitial_seen"), 1);

    answers.clear();
    Platform::Local::network().offline = true;
    ads.ShowRewarded(answer(), "Hint");
    EXPECT_EQ(answers, QList<bool>{false});
    Platform::Local::network().offline = false;
    Player::wait(1);
    EXPECT_TRUE(ads.IsRewardedReady());
}
