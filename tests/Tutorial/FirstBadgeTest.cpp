/*
 * Plays the game as someone who has never seen it, from the first start to the first badge, by
 * tapping named items and checking what is on screen. Both tests begin with the shared tutorial
 * run, win the daily5 game and return to the menu, where a tutorial hand should appear. One then
 * restarts into the consent dialog and tries the menu's buttons while the badge is unclaimed; the
 * other follows the hand to the profile and claims the badge.
 */
#include "Classic/ClassicController.h"
#include "Engine/Stage.h"
#include "Journey/ClassicJourney.h"
#include "Platform/Local/LocalWeb.h"
#include "PlayerStats/AchievementsManager.h"
#include "SaveData/PlayerStatsDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "Shell/GameManager.h"

#include <QQuickWindow>

using namespace Pelmora;
using Platform::Local::web;

class NewPlayer : public ClassicJourney
{
protected:
    // Set in the constructor because GoogleTest builds the fixture before it calls SetUp.
    NewPlayer() { knowsTheGame = false; }
    static bool showsHand()
    {
        // Several items can share this object name, so one visible hand is enough; with no match
        // the result is false.
        const auto hands = Stage::instance().window()->contentItem()->findChildren<QQuickItem *>("tutorialHand");
        return std::any_of(hands.begin(), hands.end(), [](const auto *hand) { return hand->isVisible(); });
    }
    void playTutorial()
    {
        constexpr int Levels = 4;
        start();
        if (sees("consentChoose")) {
            tap("consentChoose");
            tap("consent_ads");
            tap("consentConfirm");
            Player::wait(3);
        }
        tap("languageEN");
        for (int level = 0; level < Levels; ++level) {
            // The board may not exist yet or may still lack its word, and guess() below needs
            // both.
            waitFor([] { return board() && !board()->CorrectWord.isEmpty(); });
            Player::wait(2);
            if (level == 0)
                tap("tutorialBegin");
            if (sees("tutorialTryIt"))
                tap("tutorialTryIt");
            guess(board()->CorrectWord);
            Player::wait(9);
            // The number of rewards varies, so this collects until no button is left; Continue is
            // tapped only after that.
            while (sees("Collect")) {
                tap("Collect");
                Player::wait(3);
            }
            Player::wait(3);
            tap("Continue");
            Player::wait(2);
        }
        tap("tutorialEnd");
        waitFor([this] { return sees("Daily word"); });
        Player::wait(2);
    }
};

TEST_F(NewPlayer, WhoRefusedAdsIsAskedAgainAndPlaysOn)
{
    web().pages["/json"].body = R"({"countryCode": "DE"})";
    playTutorial();
    enter("daily5");
    winLevel();
    backToMenu();
    Player::wait(2);
    EXPECT_TRUE(showsHand());

    start();
    picture("first-badge-consent");
    EXPECT_FALSE(showsHand());
    tap("consentChoose");
    tap("consentConfirm");
    Player::wait(2);

    // The badge is still uncollected, and everything in the menu works.
    for (const char *button : {"calendar", "statistics", "settings", "daily4", "tab_shop", "tab_theme",
                               "tab_weeklyMissions", "modeEndless", "modeNormalMode"}) {
        SCOPED_TRACE(button);
        // Tapping a button makes the hand go away, so the tutorial is enabled anew for each one.
        AchievementsManager::Instance()->TryToEnableTutorial();
        Player::wait(1);
        EXPECT_TRUE(showsHand());
        picture(QStringLiteral("first-badge-") + button);
        tap(button);
        Player::wait(4);
        EXPECT_FALSE(sees("calendar")) << "it leads somewhere";
        EXPECT_FALSE(showsHand());
        // Screens can lie several levels deep: back is pressed up to four times, stopping once the
        // calendar button shows the menu again.
        for (int presses = 0; presses < 4 && !sees("calendar"); ++presses) {
            Player::pressKey(Qt::Key_Back);
            Player::wait(4);
        }
    }
}

TEST_F(NewPlayer, ComesFromTheTutorialToTheFirstBadge)
{
    playTutorial();
    const auto badges = [] { return saved<PlayerStatsDataHandler>().GetAllClaimedBadges(); };
    EXPECT_TRUE(badges()->isEmpty());
    enter("daily5");
    winLevel();
    backToMenu();
    Player::wait(2);
    EXPECT_TRUE(AchievementsManager::Instance()->IsTutorialEnabled());
    picture("first-badge-hand");
    constexpr double Radius = 60;
    const QPointF portrait = find("profileButton")->mapToScene({Radius, Radius});
    // Measures from the point (60, 60) inside the button to the hand's origin, so a distance of 62
    // still passes and 63 fails.
    EXPECT_LE(QLineF(portrait, find("tutorialHand")->mapToScene({})).length(), Radius + 2) << "it touches the portrait";
    tap("profileButton");
    waitFor([this] { return sees("editName") && !GameManager::Instance()->loadingScreen->isActive(); });
    Player::wait(1);
    picture("first-badge");
    EXPECT_TRUE(showsHand());
    Player::pressKey(Qt::Key_Back);
    waitFor([this] { return sees("Daily word"); });
    Player::wait(2);
    EXPECT_TRUE(showsHand()) << "from the first step again";
    tap("profileButton");
    // The name editor can be present while the loading screen still covers it, so both conditions
    // must hold before tapping.
    waitFor([this] { return sees("editName") && !GameManager::Instance()->loadingScreen->isActive(); });
    tap("badge-first-lightClaim");
    tap("unlockClose");
    Player::wait(2);
    EXPECT_EQ(QStringList(badges()), QStringList("first-light"));
    EXPECT_FALSE(AchievementsManager::Instance()->IsTutorialEnabled());
    picture("first-badge-claimed");
}
