/*
 * Plays through the tabs at the bottom of the menu: which pages open, what keeps them closed and
 * where the back key leads. Several tests first put plain pages in place of the game's own and
 * then load the menu again, so that it comes up with them. Taps and key presses follow, and the
 * panels or BottomPanelController tell which page is open.
 */
#include "Journey/Journey.h"

#include "SaveData/PlayerStatsDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "Shell/GameManager.h"
#include "Tabs/BottomPanelBotton.h"
#include "Tabs/BottomPanelController.h"
#include "Tabs/BottomPanelManager.h"
#include "Tabs/ScreenPanel.h"

using namespace Pelmora;

namespace {

// A page that doesn't depend on any feature.
struct TestPage
{
    // The map gets a bare pointer to `panel`, and the panel asks for `notice` through `this`, so a
    // TestPage must stay where it was built. Its tab is taken from the game's own panel, which has
    // to be looked up before the entry is replaced.
    explicit TestPage(PanelType type)
        : panel({.name = type,
                 .tab = BottomPanelManager::Instance()->find(type)->tab,
                 .screen = "Kit/Page",
                 .notice = [this] { return notice; }})
    {
        BottomPanelManager::Instance()->Panels[panel.name.text] = &panel; // replaces the game's own panel
    }

    // Read anew at each question, so a test can change it after the page is registered.
    TabNotice notice;
    ScreenPanel panel;
};

} // namespace

class TabsJourney : public Journey
{
protected:
    static void pressBack()
    {
        Player::pressKey(Qt::Key_Back);
        Player::wait(1);
    }
    static bool isOpen(PanelType type) { return BottomPanelController::IsBottomPanelButtonSelected(type); }
};

TEST_F(TabsJourney, PagesAndTheWayBack)
{
    startInMenu("English");
    TestPage shop(PanelType::shop), themes(PanelType::theme), missions(PanelType::weeklyMissions),
        boards(PanelType::leaderboard);
    // One page each with news, a countdown (2 days, 5 hours and 10 seconds) and a lock, so that a
    // single picture shows all three beside the plain shop.
    themes.notice.hasNews = true;
    missions.notice.timeLeft = TimeSpan::fromSeconds(2 * 24 * 3600 + 5 * 3600 + 10);
    boards.notice.lock = "Level 5";
    GameManager::Instance()->LoadMainMenuScene();
    Player::wait(5);
    picture("tabs");

    // Starts at home. The locked leaderboard is tapped too but must leave no trace on the way
    // back, so the pages visited are shop, theme, missions, home and shop.
    for (const char *tab : {"tab_shop", "tab_theme", "tab_weeklyMissions", "tab_leaderboard", "tab_home", "tab_shop"}) {
        tap(tab);
        Player::wait(1);
    }
    EXPECT_TRUE(shop.panel.IsPanelOpen());
    EXPECT_FALSE(themes.panel.IsPanelOpen());
    EXPECT_FALSE(boards.panel.IsPanelOpen()) << "the player's level has not opened it";
    picture("tabs-page");

    // The same visits in reverse, down to the home page from which they started. Only one more
    // press may ask whether to leave.
    for (const PanelType type :
         {PanelType::home, PanelType::weeklyMissions, PanelType::theme, PanelType::shop, PanelType::home}) {
        pressBack();
        EXPECT_TRUE(isOpen(type)) << int(type);
    }
    EXPECT_FALSE(sees("Leave the game?"));
    pressBack();
    EXPECT_TRUE(sees("Leave the game?"));
}

TEST_F(TabsJourney, AnUnavailablePageStaysClosedUntilItIsBack)
{
    startInMenu("English");
    TestPage boards(PanelType::leaderboard);
    boards.notice.isUnavailable = true;
    GameManager::Instance()->LoadMainMenuScene();
    Player::wait(5);
    picture("tabs-unavailable");
    tap("tab_leaderboard");
    Player::wait(1);
    EXPECT_FALSE(boards.panel.IsPanelOpen());
    boards.notice.isUnavailable = false;
    // Changing the field tells nobody, so the tabs have to be refreshed before the next tap can
    // open the page.
    BottomPanelController::RefreshTabs();
    tap("tab_leaderboard");
    Player::wait(1);
    EXPECT_TRUE(boards.panel.IsPanelOpen());
}

TEST_F(TabsJourney, ANewPageBringsItsTab)
{
    startInMenu("English");
    // The name is a plain string, not one of the PanelType values, and the tab is then found as
    // "tab_friends".
    ScreenPanel friends({.name = QStringLiteral("friends"), .tab = {-3, "UI/user", "tab_home"}, .screen = "Kit/Page"});
    BottomPanelManager::Instance()->RegisterPanelToDictionary(friends);
    GameManager::Instance()->LoadMainMenuScene();
    Player::wait(5);
    EXPECT_LT(find("tab_friends")->x(), find("tab_shop")->x());
    tap("tab_friends");
    Player::wait(1);
    EXPECT_TRUE(friends.IsPanelOpen());
    pressBack();
    EXPECT_FALSE(friends.IsPanelOpen());
    EXPECT_TRUE(isOpen(PanelType::home));
}

TEST_F(TabsJourney, LeadsTheSameWayBackHoweverQuickly)
{
    startInMenu("English");
    TestPage shop(PanelType::shop), themes(PanelType::theme), missions(PanelType::weeklyMissions);
    GameManager::Instance()->LoadMainMenuScene();
    Player::wait(5);
    const PanelType way[] = {PanelType::home, PanelType::shop, PanelType::theme, PanelType::shop,
                             PanelType::weeklyMissions};
    for (const PanelType type : way) {
        // The check follows without a wait, so the selection has to change with the tap and not
        // when the slide ends.
        Player::tap(BottomPanelController::Instance()->GetTypeOfButton(type)); // while the last page is still sliding
        EXPECT_TRUE(isOpen(type)) << int(type);
    }
    // The last page is the one that is open, so the way back starts at the one before it: shop,
    // theme, shop, home. The index is signed because the loop ends at -1.
    for (int i = std::size(way) - 2; i >= 0; --i) {
        Player::pressKey(Qt::Key_Back);
        EXPECT_TRUE(isOpen(way[i])) << i;
    }
}

TEST_F(TabsJourney, TheWayBackIsNotEndless)
{
    startInMenu("English");
    TestPage shop(PanelType::shop);
    GameManager::Instance()->LoadMainMenuScene();
    Player::wait(5);
    // Eleven changes from home, beginning and ending with the shop.
    for (int i = 0; i < 11; ++i) {
        BottomPanelController::EnablePanelSelection(i % 2 ? PanelType::home : PanelType::shop);
        Player::wait(1);
    }
    int steps = 0;
    // The limit of 20 turns an endless way back into a failure instead of a test that hangs.
    while (!sees("Leave the game?") && steps < 20) {
        pressBack();
        ++steps;
    }
    // Nine steps back, and a tenth press that brings the question. If all eleven changes were
    // remembered, it would take twelve.
    EXPECT_EQ(steps, 9 + 1);
}

TEST_F(TabsJourney, TheWordRunsTabLeadsIntoItOnceItsLevelIsReached)
{
    startInMenu("English");
    const auto runs = [] { return Scenes::instance().isLoaded("WordRun"); };
    EXPECT_TRUE(Player::findText(find("tab_wordRun"), "Level 3"));
    tap("tab_wordRun");
    Player::wait(3);
    EXPECT_FALSE(runs());

    saved<PlayerStatsDataHandler>().SavePlayerLevel(4);
    GameManager::Instance()->LoadMainMenuScene();
    Player::wait(5);
    while (!sees("tab_home")) // popups that open by themselves
        pressBack();
    // Leaves a page open before the game starts. At the end of the test a single press of the back
    // key has to ask about leaving, so this visit must be forgotten by then.
    tap("tab_shop");
    Player::wait(1);
    QQuickItem *tab = find("tab_wordRun");
    Player::tap(tab);
    Player::tap(tab); // an impatient second tap
    waitFor(runs);
    Player::wait(4);
    EXPECT_FALSE(BottomPanelController::Instance()) << "the menu has gone";

    for (int steps = 0; steps < 10 && !sees("tab_home"); ++steps) // introductions for newcomers cover the game
        pressBack();
    EXPECT_TRUE(isOpen(PanelType::home));
    EXPECT_FALSE(isOpen(PanelType::wordRun));
    pressBack();
    EXPECT_TRUE(sees("Leave the game?")) << "no page lies behind it";
}

TEST_F(TabsJourney, AllTabsHaveRoomInEveryLanguage)
{
    startInMenu("English");
    // A copy, so that the loop goes through its own list while the manager changes the language.
    const QList<LanguageInfo> languages = GameManager::Instance()->languageInfo;
    for (const LanguageInfo &language : languages) {
        startTask(GameManager::Instance(), GameManager::Instance()->SetLanguageCoroutine(language.languageName));
        for (const int level : {0, 12}) { // first with locked tabs, then with countdowns
            saved<PlayerStatsDataHandler>().SavePlayerLevel(level);
            GameManager::Instance()->LoadMainMenuScene();
            Player::wait(5);
            pictureOfWords(QStringLiteral("tabs-%1-%2").arg(language.languageId).arg(level));
            EXPECT_TRUE(BottomPanelController::Instance()->GetTypeOfButton(PanelType::wordRun));
        }
    }
}

TEST_F(TabsJourney, HomeTabClosesPopups)
{
    startInMenu("English");
    TestPage shop(PanelType::shop);
    GameManager::Instance()->LoadMainMenuScene();
    Player::wait(5);
    tap("settings");
    EXPECT_TRUE(sees("haptics"));
    // Home is already the open page here, but choosing it must still close the settings.
    BottomPanelController::EnableHomePanelSelection();
    Player::wait(1);
    EXPECT_FALSE(sees("haptics"));
}
