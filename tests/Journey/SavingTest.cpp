/*
 * Checks the game's hold on its save folder, and a back key pressed too early. The tests act
 * through taps, keys and waits, and judge by what is on the screen or in the saved file.
 */
#include "Journey/Journey.h"

#include "Daily/DailyWordController.h"
#include "Engine/Device.h"
#include "SaveData/PlayerDataHandler.h"
#include "SaveData/SaveDataManager.h"

#include <QDir>

using namespace Pelmora;

class Saving : public Journey
{};

TEST_F(Saving, OneGameAtATimeHasTheDataFolder)
{
    startInMenu("English");
    const Boot second({folder(), windowSize, {}, false});
    EXPECT_TRUE(second.problem().reason.contains("open already")) << qPrintable(second.problem().reason);
    EXPECT_TRUE(sees("Daily word"));
}

TEST_F(Saving, TheBackKeyWaitsUntilAGameHasOpened)
{
    startInMenu("English");
    for (int tenths = 0; tenths < 30; ++tenths) { // at any moment while the game opens
        SCOPED_TRACE(tenths);
        tap("daily5");
        // From 0 to 2.9 seconds after the tap. The key may fall before or after the game has
        // opened, so both the menu and today's game are accepted, but never the question about
        // leaving.
        Player::wait(tenths * 0.1);
        Player::pressKey(Qt::Key_Back);
        Player::wait(3);
        EXPECT_FALSE(sees("Leave the game?"));
        const auto *game = Scenes::instance().find<DailyWordController>();
        if (game) {
            EXPECT_EQ(game->SelectedDate, today());
            tap("BackButton");
            Player::wait(3);
        }
        EXPECT_TRUE(sees("Daily word"));
    }
}

TEST_F(Saving, ThePlayerHearsOnceThatNothingCanBeSaved)
{
    startInMenu("English");
    // A folder of this name keeps the file from being created, while the rest of the data folder
    // stays writable.
    const QString inTheWay = folder() + "/Pelmora/SaveData/Player_SaveData.json.new";
    ASSERT_TRUE(QDir().mkpath(inTheWay));
    PlayerDataHandler &player = saved<PlayerDataHandler>();
    player.SetPlayerRating(4);
    Player::wait(6);
    EXPECT_TRUE(sees("Your progress can't be saved"));
    picture("not-saved");
    tap("accept");
    player.SetPlayerRating(5);
    Player::wait(60);
    EXPECT_FALSE(sees("Your progress can't be saved"));
    EXPECT_FALSE(savedFile("Player").contains("\"rating\":5"));

    ASSERT_TRUE(QDir().rmdir(inTheWay));
    // No value is set again: the rating of 5 must reach the disk through a later attempt by the
    // game itself.
    Player::wait(6);
    EXPECT_TRUE(savedFile("Player").contains("\"rating\":5"));
}
