/*
 * Checks that settings sent by the server change the menu, shop, score and offers, and that they
 * still hold after a start without a connection. The test serves one answer, plays online, then
 * goes offline and starts again.
 */
#include "Classic/ClassicController.h"
#include "Journey/ClassicJourney.h"
#include "Leaderboard/LeaderboardManager.h"
#include "Platform/Local/LocalNetwork.h"
#include "Platform/Local/LocalWeb.h"
#include "SaveData/PlayerDataHandler.h"
#include "SaveData/SaveDataManager.h"

using namespace Pelmora;
using Platform::Local::network;
using Platform::Local::web;

class PublisherJourney : public ClassicJourney
{
protected:
    // Both objects are shared with other tests, so the offline state and the served page are reset
    // here.
    ~PublisherJourney() override
    {
        network() = {};
        web() = {};
    }
};

// The publisher's server sends settings, and an A/B test that has priority over them.
TEST_F(PublisherJourney, TheGameFollowsTheServerAlsoWhenStartedOffline)
{
    // The two entries disagree about egp_enable, and the offer at the end appears only if the
    // ABTEST wins. shop_config and egp_tiers_table are JSON inside a string, hence the escaped
    // quotes.
    web().pages["/v1/abtests"].body = R"([
        {"type": "CONFIG", "name": "game", "params": {"LeaderboardEventsEnabled": 0, "leaderboard_score_y": -1,
            "word_run_enabled": false, "shop_config": "{\"shopCategories\": [], \"shopItems\": []}",
            "egp_enable": false}},
        {"type": "ABTEST", "id": "1", "name": "offer", "params": {"egp_enable": true,
            "egp_tiers_table": "[{\"rvad\": {\"reward\": 0}, \"hc\": {\"reward\": 2, \"amount\": 77}}]"}}])";
    startInMenu("English");
    EXPECT_FALSE(sees("Word run"));
    tap("tab_shop");
    Player::wait(2);
    picture("publisher-shop");
    EXPECT_FALSE(sees("Super pack"));
    tap("tab_home");
    Player::wait(1);
    enter("daily4");
    guess(board()->CorrectWord);
    // The -1 is the served leaderboard_score_y.
    EXPECT_EQ(Leaderboard::LeaderboardManager::Instance()->LatestSubmitionData()->PointsAdded, 20 - 1);

    saved<PlayerDataHandler>().SetFtueDailyStatus(DailyStatus::Finished);
    network().offline = true;
    start();
    EXPECT_FALSE(sees("Word run"));
    enter("daily5");
    guessWrong(6);
    Player::wait(3);
    EXPECT_TRUE(sees("77")) << "the price of more guesses";
}
