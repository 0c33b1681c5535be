#include "Classic/ClassicController.h"
#include "Journey/ClassicJourney.h"
#include "PlayerStats/AchievementsManager.h"
#include "SaveData/PlayerStatsDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "Shell/GameManager.h"
#include "Tabs/BottomPanelController.h"

using namespace Pelmora;

class NewPlayer : public ClassicJourney
{
protected:
    NewPlayer() { knowsTheGame = false; }
    void playTutorial()
    {
        constexpr int Levels = 4;
        start();
        tap("languageEN");
        for (int level = 0; level < Levels; ++level) {
            waitFor([] { return board() && !board()->CorrectWord.isEmpty(); });
            Player::wait(2);
            if (level == 0)
                tap("tutorialBegin");
            if (sees("tutorialTryIt"))
                tap("tutorialTryIt");
            guess(board()->CorrectWord);
            Player::wait(9);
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

TEST_F(NewPlayer, ComesFromTheTutorialToTheFirstBadge)
{
    playTutorial();
    const auto badges = [] { return SaveDataManager::Instance()->PlayerStatsDataHandler->GetAllClaimedBadges(); };
    EXPECT_TRUE(badges()->isEmpty());
    enter("daily5");
    winLevel();
    backToMenu();
    Player::wait(2);
    EXPECT_TRUE(AchievementsManager::Instance()->IsTutorialEnabled());
    picture("first-badge-hand");
    tap("profileButton");
    waitFor([this] { return sees("editName") && !GameManager::Instance()->loadingScreen->isActive(); });
    Player::wait(1);
    picture("first-badge");
    EXPECT_TRUE(BottomPanelController::isTutorialEnabled) << "the hand points at it";
    tap("badge-first-lightClaim");
    tap("unlockClose");
    Player::wait(2);
    EXPECT_EQ(QStringList(badges()), QStringList("first-light"));
    EXPECT_FALSE(AchievementsManager::Instance()->IsTutorialEnabled());
    picture("first-badge-claimed");
}
