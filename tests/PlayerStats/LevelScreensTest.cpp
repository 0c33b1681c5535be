/*
 * Plays the level widget, the level-up screen and the level locks on a real stage, with saved
 * experience as input. open builds the stage and loads a page, make adds QML items to it, and
 * finishGame shows a finished game together with the widget. The tests then let time pass, tap,
 * and compare the saves and gems with what is shown. Saved levels start at 0 while the player sees
 * 1, so saved level 2 is shown as 3. The waits follow the animations and must change with them.
 */
#include "Core/QuietGame.h"
#include "Engine/LineBreaks.h"
#include "Engine/Scenes.h"
#include "Engine/Stage.h"
#include "Engine/Texts.h"
#include "PlayerStats/PlayerLevelCompleteScreen.h"
#include "PlayerStats/PlayerLevelController.h"
#include "PlayerStats/ProgressFixture.h"
#include "PlayerStats/UnlockButtonByLevel.h"
#include "Support/Player.h"
#include "Support/Reading.h"
#include "Shell/Notices/MainMenuEvents.h"
#include "Shell/WorldWatch.h"

#include <QQmlComponent>
#include <QQmlEngine>

using namespace Pelmora;

namespace {

// A game that has ended.
class FinishedGame : public QuietGame
{
    Q_OBJECT

public:
    using QuietGame::QuietGame;
    // Empty, so that what QuietGame does at these moments does not run.
    void created() override {}
    void enabled() override {}
    void disabled() override {}
};

class LevelScreens : public ProgressFixture
{
protected:
    void open(const QString &languageId = "EN", QSize size = {1080, 1920})
    {
        // Allows a test to open the stage several times, for example once for each language.
        close();
        stage = std::make_unique<Stage>(size);
        Texts::instance().setLanguage(languageId);
        qmlRegisterType<FinishedGame>("Game.Tests", 1, 0, "FinishedGame");
        startTask(stage.get(), load());
        // Loading runs as a task, so it gets up to 100 * 0.02 = 2 seconds.
        for (int i = 0; i < 100 && !Scenes::instance().isLoaded("Kit/Page"); ++i)
            wait(0.02);
        page = stage->layer(Stage::Layer::Scenes)->childItems().constFirst();
        // make puts its items on page, so page must be set first. This small item exists just to
        // hand the language to Theme from within QML.
        make(QStringLiteral("Item { Component.onCompleted: Theme.languageId = '%1' }").arg(languageId));
    }
    void close()
    {
        if (!stage)
            return;
        // The unloading task belongs to the stage, so it gets a moment to run before the stage is
        // deleted.
        startTask(stage.get(), Scenes::instance().unload("Kit/Page"));
        wait(0.1);
        stage.reset();
        // The game went with the stage and this is a plain pointer; widget is a QPointer and
        // clears itself.
        game = nullptr;
        Texts::instance().setLanguage("EN");
    }
    void TearDown() override
    {
        // The stage goes first, while the data of the base fixture still exists.
        close();
        ProgressFixture::TearDown();
    }
    static Task<> load() { co_await Scenes::instance().load("Kit/Page"); }

    QQuickItem *make(const QString &qml)
    {
        QQmlComponent component(stage->qmlEngine());
        component.setData(
            "import QtQuick\nimport Game.Kit\nimport Game.PlayerStats\nimport Game.Tests\n" + qml.toUtf8(), {});
        // The visual parent is given as an initial property, so bindings such as anchors.fill:
        // parent find it during creation.
        auto *item =
            qobject_cast<QQuickItem *>(component.createWithInitialProperties({{"parent", QVariant::fromValue(page)}}));
        EXPECT_TRUE(item) << component.errorString().toStdString();
        // The visual parent does not own the item; this makes the page delete it.
        item->setParent(page);
        return item;
    }
    // Shows the results of a won or lost game, with the level widget.
    void finishGame(bool won)
    {
        game = qobject_cast<FinishedGame *>(make(R"(FinishedGame {
            anchors.fill: parent
            z: 2
            playerLevelCompleteScreen: screen
            PlayerLevelComplete { id: screen }
        })"));
        game->DidPlayerWin = won;
        showWidget();
    }
    void showWidget() { widget = qobject_cast<PlayerLevelController *>(make("PlayerLevel { x: 310; y: 180 }")); }

    std::unique_ptr<Stage> stage;
    QQuickItem *page = nullptr;
    FinishedGame *game = nullptr;
    // Follows the widget made last, and becomes null when that one is destroyed.
    QPointer<PlayerLevelController> widget;
};

// Joins both texts with a space, which remains at the end when no added experience is shown.
QString shownProgress(const PlayerLevelController *widget)
{
    return QStringLiteral("%1 %2").arg(widget->property("targetXPText").toString(),
                                       widget->property("addedXPText").toString());
}

} // namespace

TEST_F(LevelScreens, PlayTwoLevelsOneAfterTheOther)
{
    // The player has 20 + 24 = 44 experience. Level 1 takes 30 and leaves 14, level 2 takes 10 and
    // leaves 4, which is too little for the 50 of level 3.
    stats->playerLevelProgressData.levelProgressData = {
        {1, 30, {{LevelCompleteRewardType::HardCurrency, 15}, {LevelCompleteRewardType::BoosterHint, 1}}},
        {2, 10, {{LevelCompleteRewardType::Shard, 20}}},
        {3, 50, {}}};
    saved().SavePlayerXP(20);
    stats->playerLevelProgressData.xpRewardPerGameModes = {{GameMode::Daily, 24, {}}};
    stats->OnLevelCompleted(GameMode::Daily, 0);
    int levelUps = 0, finished = 0;
    onMissionReport([&](AchievementType type, int) { levelUps += type == AchievementType::LevelupXTimes; });

    open();
    finishGame(true);
    widget->OnPlayerLeveledUp = [&] { ++finished; };
    // The total of 44 is cut to the 30 that the level needs, while the full gain is still shown.
    EXPECT_EQ(shownProgress(widget), "30 / 30 +24");
    wait(0.5);
    EXPECT_TRUE(widget->IsPlayerLeveledUp);
    EXPECT_EQ(saved().GetPlayerLevel(), 0) << "the level rises when the bar is full";
    Player::photograph("level-widget-filling");
    wait(0.6);
    EXPECT_EQ(saved().GetPlayerLevel(), 1);
    auto *screen = qobject_cast<PlayerLevelCompleteScreen *>(game->playerLevelCompleteScreen);
    ASSERT_TRUE(screen->isActive());
    // The saved level is now 1, which the player sees as 2.
    EXPECT_EQ(screen->property("level").toInt(), 2);

    wait(3);
    auto *claim = screen->property("claimButton").value<QQuickItem *>();
    Player::tap(claim);
    EXPECT_EQ(gems(), 15);
    EXPECT_EQ(economy.GetBalance("HINT_REVEAL_LETTER"), 1);
    EXPECT_FALSE(screen->isActive());

    wait(1.1); // the remaining experience is enough for the next level
    ASSERT_TRUE(screen->isActive());
    // The callback waits until no further level can be reached, so it comes once for two
    // level-ups.
    EXPECT_EQ(finished, 0);
    Player::tapAt({540, 1000}); // skips the animation
    wait(0.1);
    Player::tap(claim);
    // 15 from the first level and 20 from the second.
    EXPECT_EQ(gems(), 35) << "a shard is paid in gems";
    wait(0.5);
    EXPECT_EQ(shownProgress(widget), "4 / 50 +4");
    EXPECT_EQ(finished, 1);
    EXPECT_EQ(levelUps, 2);
    EXPECT_FALSE(widget->IsPlayerLeveledUp);
    wait(1);
    EXPECT_EQ(shownProgress(widget), "4 / 50 ");
}

TEST_F(LevelScreens, GiveTheRewardsOfALevelWhenItsGameWasLeft)
{
    open();
    // One more than needed, so the level is due as soon as the bar has filled.
    saved().SavePlayerXP(stats->GetActiveLevelData().RequiredXPToComplete + 1);
    finishGame(true);
    wait(0.5);
    // Leaves while the bar is still filling. The two seconds after it show that the level does not
    // rise once the widget is gone.
    widget->destroy();
    game->destroy();
    wait(2);
    EXPECT_EQ(saved().GetPlayerLevel(), 0);

    // Without a game there is no level-up screen to claim from, so the widget itself pays the
    // reward.
    showWidget(); // this time in the menu
    wait(1.1);
    EXPECT_EQ(saved().GetPlayerLevel(), 1);
    EXPECT_EQ(gems(), stats->GetLevelData(0).LevelCompleteRewards[0].Amount);
    EXPECT_FALSE(widget->IsPlayerLeveledUp);
    EXPECT_EQ(widget->property("level").toInt(), 2);
}

TEST_F(LevelScreens, GiveTheRewardsThatWereNotClaimedInTheMenu)
{
    open();
    saved().SavePlayerXP(stats->GetActiveLevelData().RequiredXPToComplete);
    finishGame(true);
    wait(2);
    ASSERT_TRUE(game->playerLevelCompleteScreen->isActive());
    // The level has risen by now but its reward is unclaimed, and leaving alone does not pay it.
    game->destroy(); // for example with the back key
    wait(1);
    EXPECT_EQ(gems(), 0);
    // The first visit to the menu pays the reward; the second must not pay it again.
    for (int visit = 0; visit < 2; ++visit) {
        emit MainMenuEvents::instance().OnMainMenuUpdated();
        wait(2);
        EXPECT_EQ(gems(), stats->GetLevelData(0).LevelCompleteRewards[0].Amount);
    }
}

TEST_F(LevelScreens, LockButtonsUntilTheirLevelAndSaySo)
{
    QString message;
    connect(stats.get(), &PlayerStatsManager::OnMessageRequested, this, [&](const QString &text) { message = text; });
    const WorldWatch world;
    const QString button =
        "LevelLock { y: 700; x: 200; width: 680; feature: 'WordRun'; GameButton { width: 680; text: 'Play' } }";
    open();
    QQuickItem *lock = make(button);
    wait(0.1);
    Player::tap(lock);
    EXPECT_EQ(Engine::plainText(message), "Reach player level 3 to unlock this");
    // Switching the player levels off opens the button and switching them on locks it again,
    // without making the item anew.
    for (const char *isOn : {"0", "1"}) { // while the menu is open
        settings["PlayerStatsEnabled"] = isOn;
        tellChange(Change::Settings);
        wait(0.1);
        EXPECT_EQ(lock->property("locked").toBool(), *isOn == '1');
    }

    // Saved level 2 is the level 3 that the message asked for. The lock looks again when the menu
    // updates.
    saved().SavePlayerLevel(2);
    emit stats->OnMainMenuUpdated();
    EXPECT_FALSE(lock->property("locked").toBool()) << "the level was reached in the menu";
    QQuickItem *next = make(button);
    wait(0.1);
    EXPECT_FALSE(next->property("locked").toBool());

    // With player levels switched off, even the lowest level locks nothing and the widget stays
    // inactive.
    settings["PlayerStatsEnabled"] = "0";
    saved().SavePlayerLevel(0);
    QQuickItem *unlocked = make(button);
    showWidget();
    wait(0.1);
    EXPECT_FALSE(unlocked->property("locked").toBool());
    EXPECT_FALSE(widget->isActive());
}

TEST_F(LevelScreens, LookLikeAGift)
{
    for (const auto &[language, height] : {std::pair("EN", 1920), {"DE", 2400}, {"AR", 1920}, {"KO", 2400}}) {
        saved().SavePlayerLevel(9);
        // The extra 25 experience leaves something for the bar to show after the level-up.
        saved().SavePlayerXP(stats->GetActiveLevelData().RequiredXPToComplete + 25);
        open(language, {1080, height});
        finishGame(true);
        // The level-up screen comes after 1.1 seconds; the rest lets its animation reach the claim
        // button.
        wait(1.1 + 2.9);
        Player::photographWords(QStringLiteral("level-up-%1").arg(language));
        Player::tap(game->playerLevelCompleteScreen->property("claimButton").value<QQuickItem *>());
        make("LevelLock { y: 700; x: 200; width: 680; feature: 'Seltrane'; GameButton { width: 680; text: 'Play' } }");
        // Lowered between two equal buttons, so that one picture holds the lock made at a high
        // level and the one made at saved level 1.
        saved().SavePlayerLevel(1);
        make("LevelLock { y: 900; x: 200; width: 680; feature: 'Seltrane'; GameButton { width: 680; text: 'Play' } }");
        wait(0.6);
        Player::photographWords(QStringLiteral("level-widget-%1").arg(language));
    }
    // Starts again with an empty page in English for the picture of the avatars.
    open();
    make(
        R"(Grid { y: 200; x: 90; columns: 4; spacing: 30; Repeater { model: ['fox', 'cat', 'bear', 'panda', 'owl', 'frog',
        'rabbit', 'lion', 'penguin', 'koala', 'pig', 'chick', 'dragon']; Icon { name: 'Avatars/' + modelData; size: 200 } } })");
    wait(0.1);
    Player::photographWords("avatars");
}

#include "LevelScreensTest.moc"
