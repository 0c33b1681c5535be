#include "Engine/Scenes.h"
#include "Engine/Stage.h"
#include "Modules/Tools/VGLoadingScreen.h"
#include "Platform/Local/LocalScreen.h"
#include "Shell/AdManager.h"
#include "Shell/GameManager.h"
#include "Shell/ReadyAds.h"
#include "ShellFixture.h"

#include <QQmlComponent>
#include <QQmlEngine>

using namespace Pelmora;

// Scenes without content: these tests only check when they open and close.
class ScenesOfTheGame : public ShellFixture
{
protected:
    ScenesOfTheGame()
    {
        for (const char *scene : {"Boot", "MainMenuScene", "EndlessScene", "DailyWordScene"})
            Scenes::instance().registerScene(scene, "Kit/SafeArea");
        Scenes::instance().registerScene("BrokenScene", "Kit/NoSuchTemplate");
        resultOf(Scenes::instance().load("Boot"), 1);
        game.loadingScreen = createView<LoadingScreen>("Core/LoadingScreen", stage.layer(Stage::Layer::Loading));
        game.loadingScreen->ShowLoadingPanel(true);
        shellSources().openMainMenu = [this](const MainMenuVisit &visit) {
            steps.append(visit.goToCalendar ? "calendar" : visit.exitingGame ? "menu after game" : "menu");
        };
        game.registerMode({.name = "Endless", .scene = "EndlessScene", .adKey = "endless", .start = [this] {
                               steps.append("endless");
                           }});
        game.registerMode(
            {.name = "Daily", .scene = "DailyWordScene", .adKey = "daily", .start = [this] {
                 steps.append(QStringLiteral("daily %1 %2").arg(game.SelectedDifficulty).arg(game.SelectedWordIndex));
             }});
        game.registerMode({.name = "Broken", .scene = "BrokenScene", .start = [this] { steps.append("broken"); }});
    }
    ~ScenesOfTheGame() override
    {
        EXPECT_FALSE(game.loadingScreen->isActive()); // nothing covers the screen at the end
        game.loadingScreen->destroy();
        startTask(this, Scenes::instance().unloadAllButFirst());
        wait(1);
        startTask(this, Scenes::instance().unload("Boot"));
        wait(1);
    }

    std::vector<QString> loaded() const { return Scenes::instance().loaded(); }

    Stage stage{QSize(540, 960)};
    GameManager game;
    AdManager ads;
    QStringList steps;
};

TEST_F(ScenesOfTheGame, OneModeAfterTheOther)
{
    game.LoadMainMenuScene();
    wait(2);
    game.EnterEndlessMode();
    game.EnterEndlessMode(); // a double tap
    wait(2);
    EXPECT_EQ(loaded(), std::vector<QString>({"Boot", "EndlessScene"}));

    game.ExitWordRunMode([this] { steps.append("back"); });
    game.StartDailyWord(5, 3); // requested while the menu is still opening
    wait(4);
    EXPECT_EQ(loaded(), std::vector<QString>({"Boot", "DailyWordScene"}));
    game.ExitDailyWord(true, DateTime(2026, 3, 1));
    wait(2);
    EXPECT_EQ(steps, QStringList({"menu", "endless", "menu after game", "back", "daily 5 3", "calendar"}));
    EXPECT_EQ(loaded(), std::vector<QString>({"Boot", "MainMenuScene"}));
}

TEST_F(ScenesOfTheGame, AModeThatCannotBeOpenedLeadsBackToTheMenu)
{
    int errors = 0;
    connect(&game, &GameManager::ShowErrorPopup, this, [&] { ++errors; });
    game.EnterMode("Broken");
    wait(3);
    EXPECT_EQ(errors, 1);
    EXPECT_EQ(steps, QStringList("menu after game"));
    EXPECT_EQ(loaded(), std::vector<QString>({"Boot", "MainMenuScene"}));

    game.EnterMode("Unknown");
    game.EnterGameMode({"UnknownScene", Qt::red, "Side"});
    wait(3);
    EXPECT_EQ(loaded(), std::vector<QString>({"Boot", "MainMenuScene"}));
}

TEST_F(ScenesOfTheGame, AnAdBeforeALevelComesOnceAndOnlyWhereItIsAllowed)
{
    const ReadyAds network;
    QStringList placements;
    connect(&Platform::Local::Screen::instance(), &Platform::Local::Screen::adStarted, this,
            [&](const Platform::Local::TestAd &ad) { placements.append(ad.placement); });
    game.LevelInterstitialLocations["endless"] = LevelInterstitialLocation::Both;
    for (int word = 0; word < 3; ++word)
        ads.IncrementLevelCount();
    game.StartDailyWord(5, -1); // only after the game
    wait(5);
    EXPECT_EQ(steps.size(), 1);
    EXPECT_TRUE(placements.isEmpty());

    game.EnterEndlessMode();
    wait(2);
    EXPECT_EQ(steps.size(), 1); // the game waits until the ad is over
    wait(3);
    EXPECT_EQ(steps.size(), 2);
    wait(180);
    for (int word = 0; word < 3; ++word)
        ads.IncrementLevelCount();
    game.EnterEndlessMode();
    wait(5);
    EXPECT_EQ(placements, QStringList("StartEndless"));
}

TEST_F(ScenesOfTheGame, TheModulesLoadingScreenMakesRoomForTheNextScene)
{
    game.loadingScreen->ShowLoadingPanel(false);
    resultOf(Scenes::instance().load("MainMenuScene"), 1);
    QQmlComponent component(stage.qmlEngine());
    component.setData("import Game.Modules\nVGLoadingScreen { maxLoadingTime: 2 }", {});
    auto *screen = qobject_cast<Vantigo::VGLoadingScreen *>(component.create());
    ASSERT_TRUE(screen) << qPrintable(component.errorString());
    screen->setParentItem(stage.layer(Stage::Layer::Loading));
    wait(1);
    EXPECT_EQ(loaded(), std::vector<QString>({"Boot", "MainMenuScene"}));
    wait(3);
    EXPECT_EQ(loaded(), std::vector<QString>({"Boot", "EndlessScene"}));
    EXPECT_FALSE(screen->isActive());
}
