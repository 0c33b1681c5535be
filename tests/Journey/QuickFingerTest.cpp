/*
 * Plays with fast, blind taps and checks that they neither press what the player couldn't have
 * seen nor get lost when they were meant. The tests note the place of a button first, let the
 * screen change, and then tap the old place. press() tells which button took the tap, while
 * balances, popups and the board show its effect. The pauses in seconds are the substance of these
 * tests, so changing one changes the rule that is checked. Counters such as thrown and hidden make
 * sure that the loops didn't skip nearly everything.
 */
#include "Journey/ClassicJourney.h"
#include "Journey/OldHand.h"
#include "Journey/ShownPages.h"

#include "Classic/ClassicController.h"
#include "Core/Popups/PopUpLayer.h"
#include "Economy/CurrencyIds.h"
#include "Economy/EconomyManager.h"
#include "Economy/Hints/HintsController.h"
#include "Economy/RewardManager.h"
#include "Engine/Stage.h"
#include "Leaderboard/RewardDetails.h"
#include "Missions/MissionClaims.h"
#include "Platform/Local/LocalScreen.h"
#include "SaveData/NormalModeDataHandler.h"
#include "SaveData/PlayerDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "Shell/AdManager.h"
#include "Shell/GameManager.h"
#include "Shell/Notices/NoticePopup.h"
#include "Shell/ShellSources.h"
#include "Tabs/BottomPanelController.h"

#include <QQmlComponent>
#include <QQmlEngine>
#include <QQuickWindow>

#include <memory>

using namespace Pelmora;

namespace {

// Taps every quarter to half second, and looks only before the first tap.
class QuickFinger : public ClassicJourney
{
protected:
    // The second start lets the game load what becomeOldHand() has changed. The popups are closed
    // because the tests begin with a free menu.
    void startAsOldHand()
    {
        startInMenu("English");
        becomeOldHand(12);
        start();
        closePopups();
    }

    // Lays out the window first, since positions could otherwise be out of date. The result is a
    // fixed point in the window that doesn't follow the item when it moves, which is what a blind
    // tap needs.
    static QPointF middleOf(const QQuickItem *item)
    {
        Player::layOut(Stage::instance().window()->contentItem());
        return item->mapToScene({item->width() / 2, item->height() / 2});
    }
    static bool isRolling(const QQuickItem *list) { return list->property("flicking").toBool(); }

    // Lists that can be scrolled and aren't covered.
    static QList<QQuickItem *> lists()
    {
        QList<QQuickItem *> found;
        // A lambda can't name itself, so it receives itself as its first argument to walk down the
        // tree. Parents are found before their children, and an invisible item hides its whole
        // subtree from the search.
        const auto look = [&](const auto &self, QQuickItem *item) -> void {
            if (!item->isVisible())
                return;
            // The content has to exceed the height by more than 50: a list 600 high needs more
            // than 650. A list whose middle is covered by something else is left out.
            if (item->inherits("QQuickFlickable") && item->property("interactive").toBool() &&
                item->property("contentHeight").toDouble() > item->height() + 50 && isWithin(item, middleOf(item)))
                found.append(item);
            for (QQuickItem *child : item->childItems())
                self(self, child);
        };
        Player::layOut(Stage::instance().window()->contentItem());
        look(look, Stage::instance().window()->contentItem());
        return found;
    }
    // Counts a hit on the list itself or on something inside it. If nothing lies at the point, the
    // answer is false.
    static bool isWithin(const QQuickItem *list, QPointF point)
    {
        const QQuickItem *hit = topmostAt(point);
        return hit && (hit == list || list->isAncestorOf(hit));
    }
    // The list's buttons at their current places.
    static QList<QPointer<QQuickItem>> buttonsIn(const QQuickItem *list)
    {
        QList<QPointer<QQuickItem>> found;
        // Collects areas whose middle can really be hit, so a button that is covered there or
        // scrolled out of sight is missing. The pointers are guarded because a list may destroy
        // its rows while it moves.
        const auto look = [&](const auto &self, QQuickItem *item) -> void {
            if (!item->isVisible() || !item->isEnabled())
                return;
            // A MouseArea has an enabled property of its own that shadows the item's, so both are
            // asked.
            if (item->property("label").isValid() && item->property("enabled").toBool() && // the tapped area itself
                item->inherits("QQuickMouseArea") && topmostAt(middleOf(item)) == item)
                found.append(item);
            for (QQuickItem *child : item->childItems())
                self(self, child);
        };
        look(look, list->property("contentItem").value<QQuickItem *>());
        return found;
    }
    // Climbs to the nearest ancestor with an object name and adds the label in quotes. The quotes
    // are there even if both texts are empty, so a name is never the empty string that press()
    // returns for no button.
    static std::string nameOf(const QQuickItem *area)
    {
        const std::string label = area->property("label").toString().toStdString();
        while (area && area->objectName().isEmpty())
            area = area->parentItem();
        return (area ? area->objectName().toStdString() : "") + " \"" + label + '"';
    }
    static std::string press(QPointF point) // returns the button that accepted the press
    {
        std::string pressed;
        // The name is taken in the callback, while the button is held, because the button may be
        // gone after the release.
        Player::tapAt(point, [&] {
            if (const QQuickItem *button = Player::heldButton())
                pressed = nameOf(button);
        });
        return pressed;
    }
    // Moves the finger by a share of the list's height, centred on its middle; a negative share
    // moves it up and the content further down. With a height of 600, a scale of 1 and by = -0.5,
    // way is -150, so the finger goes from 150 below the middle to 150 above it. A rest of 0
    // throws the list, while a rest before lifting lets it stop.
    static void scroll(const QQuickItem *list, double by, double seconds, double thenRests)
    {
        const QPointF middle = middleOf(list);
        const QPointF way(0, by * list->height() * Stage::instance().scale() / 2);
        Player::drag(middle - way, middle + way, seconds, thenRests);
    }
};

} // namespace

TEST_F(QuickFinger, StopsAThrownListAndPressesNothing)
{
    startAsOldHand();
    int thrown = 0;
    for (const MenuPage &page : menuPages()) {
        goToMenu();
        openPage(page);
        for (QQuickItem *list : lists()) {
            const QPointer<QQuickItem> rolling = list;
            // The tap comes at several moments of the roll, from shortly after the throw to nearly
            // a second later.
            for (const double seconds : {0.05, 0.15, 0.3, 0.45, 0.6, 0.75, 0.9}) {
                if (!rolling)
                    break;
                rolling->setProperty("contentY", 0);
                scroll(rolling, -0.5, 0.12, 0);
                Player::wait(seconds);
                const QList<QPointer<QQuickItem>> buttons = buttonsIn(rolling);
                // A list that has already stopped may be pressed normally, so it says nothing
                // about this rule.
                if (!isRolling(rolling) || buttons.isEmpty())
                    continue;
                ++thrown;
                // The growing counter picks a different button from throw to throw.
                EXPECT_EQ(press(middleOf(buttons[thrown % buttons.size()])), "")
                    << qPrintable(page.name) << " after " << seconds << " s";
                Player::wait(1);
                if (IsPopupOpen())
                    closePopups();
            }
        }
    }
    // Throws without a rolling list are skipped, so this ensures that enough of them were really
    // tested.
    EXPECT_GT(thrown, 20);
}

TEST_F(QuickFinger, PressesWhatItHasScrolledTo)
{
    startAsOldHand();
    int scrolled = 0;
    for (const MenuPage &page : menuPages()) {
        goToMenu();
        openPage(page);
        const QList<QQuickItem *> all = lists();
        if (all.isEmpty())
            continue;
        // lists() finds outer lists first, so the last one is the innermost or the last on the
        // page.
        const QPointer<QQuickItem> list = all.last();
        scroll(list, -0.2, 0.25, 0.1);
        const QList<QPointer<QQuickItem>> buttons = buttonsIn(list);
        if (buttons.isEmpty())
            continue;
        ++scrolled;
        const QQuickItem *button = buttons[buttons.size() / 2];
        // Place and name are noted before the wait and the button isn't touched afterwards, so the
        // press has to reach what was seen there.
        const QPointF aim = middleOf(button);
        const std::string name = nameOf(button);
        Player::wait(0.3); // without a display, the list creates its rows only now
        EXPECT_EQ(press(aim), name) << qPrintable(page.name);
        Player::wait(1);
    }
    EXPECT_GT(scrolled, 4);
}

// At the edges of a list, a costly button may show only a strip. The first tap on it brings its price into sight.
TEST_F(QuickFinger, PaysNoPriceThatIsHidden)
{
    constexpr double Strip = 8;
    windowSize = {405, 810};
    startAsOldHand();
    int hidden = 0;
    for (const MenuPage &page : menuPages()) {
        goToMenu();
        openPage(page);
        for (const QPointer<QQuickItem> list : lists()) {
            // Steps of 300 overlap, so the same button turns up repeatedly. It is tested once per
            // list.
            QSet<QQuickItem *> tried;
            for (double scrolled = 0; scrolled < list->property("contentHeight").toDouble(); scrolled += 300) {
                list->setProperty("contentY", scrolled);
                Player::wait(0.1);
                for (const QPointer<QQuickItem> &button : buttonsIn(list)) {
                    if (!button || button->property("harmless").toBool() || tried.contains(button))
                        continue;
                    tried << button;
                    // Moves the list until the button's lower edge is 8 below the top of the list.
                    // With contentY at 300 and the edge at 200, contentY becomes 300 + 200 - 8 =
                    // 492. Since both values are read now, this works wherever the previous button
                    // has left the list.
                    const double bottom = button->mapToItem(list, {0, button->height()}).y();
                    list->setProperty("contentY", list->property("contentY").toDouble() + bottom - Strip);
                    Player::wait(1);
                    // Aims at the middle of the strip, 4 above the button's lower edge.
                    const QPointF strip = button->mapToScene({button->width() / 2, button->height() - Strip / 2});
                    if (topmostAt(strip) != button)
                        continue; // the list ends before
                    ++hidden;
                    const std::string name = nameOf(button);
                    // The tap must press nothing and bring the button's middle into sight instead.
                    EXPECT_EQ(press(strip), "") << qPrintable(page.name);
                    Player::wait(1);
                    ASSERT_TRUE(button) << name;
                    EXPECT_EQ(topmostAt(middleOf(button)), button) << name << " is still hidden";
                }
            }
        }
    }
    EXPECT_GT(hidden, 15);
}

// The list closes the gap, but not under the finger.
TEST_F(QuickFinger, CollectsThreeMissionsFromTopToBottom)
{
    startAsOldHand();
    BottomPanelController::EnablePanelSelection(PanelType::weeklyMissions);
    Player::wait(2);
    const auto claimed = [] { return MissionClaims::week().claimed; };
    const int before = claimed();
    // The places are noted before the first tap. The three taps succeed only if collecting a
    // mission doesn't move the other buttons in the meantime.
    QList<QPointF> places;
    for (int mission = 0; mission < 3; ++mission)
        places << middleOf(find(QStringLiteral("mission%1claim").arg(mission)));
    for (int taps = 0; taps < 3; ++taps) {
        Player::tapAt(places[taps]);
        EXPECT_EQ(claimed(), before + taps + 1);
        Player::wait(0.3);
    }
    picture("missions-quickly");
    Player::wait(3);
    EXPECT_EQ(claimed(), before + 3);
    picture("missions-closed-up");
}

TEST_F(QuickFinger, MovesNoMissionWhileItTaps)
{
    startAsOldHand();
    BottomPanelController::EnablePanelSelection(PanelType::weeklyMissions);
    Player::wait(2);
    const QPointF claim = middleOf(find("mission0claim"));
    // Looks up the row each time, so it notices a move that the fixed point claim doesn't show.
    const auto place = [this] { return middleOf(find("mission0")).y(); };
    const double before = place();
    for (int taps = 0; taps < 8; ++taps) { // the first one collects
        Player::tapAt(claim);
        Player::wait(0.6);
        EXPECT_EQ(place(), before) << taps;
    }
    Player::wait(1.5);
    // After a pause without taps, the collected mission has to move down. This shows that the row
    // was held back before and not simply fixed.
    EXPECT_GT(place(), before);
}

class EachPace : public QuickFinger, public testing::WithParamInterface<int>
{};

// Very fast taps decline nothing, because the player can't have looked. At a slower pace, the second try succeeds.
TEST_P(EachPace, DeclinesWhenItLooks)
{
    const double pace = GetParam() * 0.01;
    startAsOldHand();
    GameManager::Instance()->EnterMode("WordRun");
    waitFor([] { return board() && !board()->CorrectWord.isEmpty(); });
    Player::wait(2);
    closePopups();
    guessWrong(board()->MaxAttempts);
    waitFor([this] { return sees("extraTriesDecline"); });
    // If a step above has failed, the test ends here, before it uses a button that may not exist.
    ASSERT_FALSE(HasFailure());
    const QPointF decline = middleOf(find("extraTriesDecline"));
    int tries = 0;
    for (int taps = 0; taps < 20 && !sees("Are you sure?"); ++taps) {
        // Counts a tap only if the decline button is what lies under the finger, so taps on
        // anything covering it don't use up the two allowed tries.
        tries += topmostAt(decline)->property("label").toString() == find("extraTriesDecline")->property("text");
        Player::tapAt(decline);
        // Leaves out 0.1 seconds for the tap itself, so that a parameter of 25 waits for 0.15.
        Player::wait(pace - 0.1);
    }
    // The limit lies between the paces 35 and 45. Twenty taps at 0.35 seconds go on for 7 seconds
    // and still must not decline.
    EXPECT_EQ(sees("Are you sure?"), GetParam() > 40);
    if (GetParam() > 40) {
        EXPECT_LE(tries, 2);
    }
}

// The back key costs as much as the X, so it follows the same rule.
TEST_P(EachPace, DeclinesByKeyWhenItLooks)
{
    const double pace = GetParam() * 0.01;
    startAsOldHand();
    GameManager::Instance()->EnterMode("WordRun");
    waitFor([] { return board() && !board()->CorrectWord.isEmpty(); });
    Player::wait(2);
    closePopups();
    guessWrong(board()->MaxAttempts);
    for (int presses = 0; presses < 20 && !sees("Are you sure?"); ++presses) {
        Player::pressKey(Qt::Key_Back);
        // A key press is counted with 0.05 seconds, half as much as a tap.
        Player::wait(pace - 0.05);
    }
    EXPECT_EQ(sees("Are you sure?"), GetParam() > 40);
}

INSTANTIATE_TEST_SUITE_P(HundredthsOfASecond, EachPace, testing::Values(15, 25, 35, 45, 55));

TEST_F(QuickFinger, SendsTheStarsItHasJustChosen)
{
    startAsOldHand();
    tap("settings");
    tap("rate");
    Player::wait(1);
    // The button is located before a star is chosen, so nothing looks at the screen between the
    // two taps.
    const QPointF send = middleOf(find("sendRating"));
    Player::tapAt(middleOf(find("star3")));
    Player::wait(0.25);
    Player::tapAt(send);
    EXPECT_TRUE(saved<PlayerDataHandler>().GetPlayerDidRate());
}

// A finger that keeps tapping on a notice touches the screen again just after the notice has closed.
TEST_F(QuickFinger, PressesNothingThatWasJustUncovered)
{
    startAsOldHand();
    QQmlComponent component(Stage::instance().qmlEngine());
    component.setData("import Game.Kit\nPressArea { label: 'below' }", {});
    // The area has no other owner, so the unique_ptr removes it at the end. Its parent is the
    // scenes layer, which puts it below the notice.
    std::unique_ptr<QObject> below(component.createWithInitialProperties(
        {{"parent", QVariant::fromValue(Stage::instance().layer(Stage::Layer::Scenes))}}));
    ASSERT_TRUE(below) << qPrintable(component.errorString());
    int pressed = 0;
    for (int pauses = 0; pauses < 49; ++pauses) {
        // 49 rounds combine seven first with seven second pauses, from 0.25 to 0.55 seconds. Round
        // 10 gives 0.25 + 0.05 * 3 = 0.40 and 0.25 + 0.05 * 1 = 0.30.
        const double first = 0.25 + 0.05 * (pauses % 7), second = 0.25 + 0.05 * (pauses / 7);
        SCOPED_TRACE(testing::Message() << first << " s, " << second << " s");
        showNotice({"UI/video", "no_ad_title", "no_ad_message"});
        Player::wait(1);
        const QPointF point = middleOf(find("accept"));
        for (const double pause : {0.25, first, second, 0.5, 0.5}) {
            Player::wait(pause - 0.25);
            // Notes what lies there 0.15 seconds before the finger comes down. The tap may press
            // that or nothing, but not a button that has appeared since.
            const QQuickItem *seen = topmostAt(point);
            Player::wait(0.15);
            Player::tapAt(point, [&] {
                const QQuickItem *button = Player::heldButton();
                pressed += button == below.get();
                EXPECT_TRUE(!button || button == seen) << nameOf(button);
            });
        }
        Player::wait(1);
    }
    // Without this, an area that ignores every tap would pass as well.
    EXPECT_GT(pressed, 10) << "it is not deaf";
}

// Nothing follows the popup, so the player needn't wait until it has closed.
TEST_F(QuickFinger, GoesOnWhileAPopupLeaves)
{
    startAsOldHand();
    const struct
    {
        const char *name;
        std::function<void()> open;
        const char *button = nullptr; // null: the back key
    } popups[] = {
        {"settings", [this] { tap("settings"); }},
        {"new avatar",
         [] {
             RewardManager::Instance()->ClaimReward(RewardManager::PlayerAvatarRewardKey, "3", 1,
                                                    Category::Announcement);
         }},
        {"what a rank brings",
         [] {
             Leaderboard::showRewardDetails(QStringLiteral("CHEST_GOLD"), {{CurrencyIds::GemsKey, 10}});
         }},
        {"a notice",
         [] {
             showNotice({"UI/video", "no_ad_title", "no_ad_message"});
         },
         "accept"},
    };
    for (const auto &popup : popups) {
        SCOPED_TRACE(popup.name);
        // Located while the menu is free, because the popup may cover the button later.
        const QPointF levels = middleOf(find("modeNormalMode"));
        popup.open();
        Player::wait(1.5);
        ASSERT_TRUE(IsPopupOpen());
        if (popup.button)
            Player::tapAt(middleOf(find(popup.button)));
        else
            Player::pressKey(Qt::Key_Back);
        // A quarter of a second after closing, the popup may still be on its way out, yet the tap
        // must reach the menu.
        Player::wait(0.25);
        Player::tapAt(levels);
        waitFor([] { return board() != nullptr; });
        Player::wait(2);
        goToMenu();
    }
}

// Eight letters a second, with real touches: none is lost, and none of them waits for a popup to slide away.
TEST_F(QuickFinger, TypesTheWholeWordRightAfterAnOk)
{
    startAsOldHand();
    saved<NormalModeDataHandler>().SaveLevelAfterWin("English", 2, 1, 2); // knows the levels
    const struct
    {
        const char *mode;
        std::function<void()> open;
        const char *button;
    } popups[] = {
        {"NormalMode", [] {}, "startLevel"},
        {"Endless",
         [] {
             showNotice({"UI/video", "no_ad_title", "no_ad_message"});
         },
         "accept"},
        {"Endless", [] { EconomyManager::Instance()->ShowNoConnectionPopup(); }, "accept"},
    };
    for (const auto &popup : popups) {
        SCOPED_TRACE(popup.button);
        GameManager::Instance()->EnterMode(popup.mode);
        waitFor([] { return board() && !board()->CorrectWord.isEmpty(); });
        Player::wait(3);
        popup.open();
        Player::wait(1.5);
        ASSERT_TRUE(sees(popup.button));
        Player::tapAt(middleOf(find(popup.button)));
        for (const QChar letter : board()->CorrectWord) {
            Player::tapAt(middleOf(board()->Keyboard->key(letter)));
            // Together with 0.1 seconds for the tap, this makes 0.125 seconds per letter, or eight
            // letters a second.
            Player::wait(0.025);
        }
        // The word isn't submitted, so the input still holds each letter that arrived, in its
        // order.
        EXPECT_EQ(board()->UserInputWord.toStdString(), board()->CorrectWord.toStdString());
        goToMenu();
    }
}

// Players tap the middle of the screen to skip the animations, and often once or twice more.
TEST_F(QuickFinger, PressesNoResultsWhileItSkipsThem)
{
    startAsOldHand();
    const QPointF middle = QRectF({}, Stage::instance().window()->size()).center();
    for (const char *mode : {"Daily", "Endless", "WordRun"}) {
        for (const double pace : {0.3, 0.45}) {
            SCOPED_TRACE(testing::Message() << mode << " every " << pace << " s");
            if (mode == QByteArray("Daily"))
                GameManager::Instance()->StartDailyWord(pace < 0.4 ? 5 : 6, -1);
            else
                GameManager::Instance()->EnterMode(mode);
            waitFor([] { return board() && !board()->CorrectWord.isEmpty(); });
            Player::wait(3);
            closePopups();
            Player::type(board()->CorrectWord + '\n');
            // Taps until two of them have been made with the results in place, or 30 in total.
            // hasResults() is asked before the tap, so the tap that brings up the results doesn't
            // count.
            for (int taps = 0, tapsMore = 0; taps < 30 && tapsMore < 2; ++taps) {
                tapsMore += hasResults();
                Player::layOut(Stage::instance().window()->contentItem());
                Player::tapAt(middle);
                Player::wait(pace - 0.1);
            }
            Player::wait(2);
            // The results must still be there and nothing opened on top, so the extra taps have
            // pressed none of their buttons.
            EXPECT_TRUE(hasResults());
            EXPECT_FALSE(IsPopupOpen());
            goToMenu();
        }
    }
}

TEST_F(QuickFinger, UsesThreeHintsInTurn)
{
    startAsOldHand();
    GameManager::Instance()->StartDailyWord(5, -1);
    waitFor([] { return board() && !board()->CorrectWord.isEmpty(); });
    Player::wait(3);
    closePopups();
    Player::wait(1);
    const auto *hints = Scenes::instance().find<HintsController>();
    QList<QPointF> places;
    for (const HintButton *hint : hints->findChildren<HintButton *>())
        places << middleOf(hint);
    ASSERT_EQ(places.size(), 3);
    Player::wait(0.5); // without a display, the buttons are placed side by side only now
    // Adds up the three kinds of hints, so the test needn't know which button uses which kind.
    const auto owned = [] {
        int count = 0;
        for (const QLatin1String hint :
             {CurrencyIds::HintRandomLetter, CurrencyIds::HintKeyboardKeys, CurrencyIds::HintKeyboardCorrectKeys})
            count += EconomyManager::Instance()->GetBalance(hint);
        return count;
    };
    const int before = owned();
    for (const QPointF place : places) {
        const int had = owned();
        Player::tapAt(place);
        // Checked directly after the tap: the hint is used at once, and exactly one of them.
        EXPECT_EQ(owned(), had - 1) << place.x();
        Player::wait(0.5);
    }
    EXPECT_EQ(before - owned(), places.size());
}

// The last owned hint turns into a price under the finger.
TEST_F(QuickFinger, PaysNoGemsByTappingOnAfterTheLastHint)
{
    startAsOldHand();
    Platform::Local::Screen::instance().adsReady = false;
    // Leaves one hint, so the first tap uses it up and the same button then asks for gems. Ads are
    // off so that they don't come into it.
    EconomyManager::Instance()->ResetBalance(CurrencyIds::HintRandomLetter, Category::Cheat, 1);
    const auto balance = [](QLatin1String id) { return EconomyManager::Instance()->GetBalance(id); };
    const int gems = balance(CurrencyIds::GemsKey);
    GameManager::Instance()->EnterMode("Endless");
    waitFor([] { return board() && !board()->CorrectWord.isEmpty(); });
    Player::wait(3);
    const QPointF hint = middleOf(Scenes::instance().find<HintsController>()->findChild<HintButton *>());
    Player::wait(0.5); // without a display, the buttons are placed side by side only now
    Player::tapAt(hint);
    EXPECT_EQ(balance(CurrencyIds::HintRandomLetter), 0);
    // A tap 2.3 seconds after the last hint still pays nothing. The next one, about a second
    // later, counts as meant and costs 100 gems.
    Player::wait(2.3);
    Player::tapAt(hint);
    EXPECT_EQ(balance(CurrencyIds::GemsKey), gems);
    Player::wait(1);
    Player::tapAt(hint);
    EXPECT_EQ(balance(CurrencyIds::GemsKey), gems - 100);
}

TEST_F(QuickFinger, ReachesNothingBelowAPage)
{
    startAsOldHand();
    QList<MenuPage> pages = menuPages();
    pages << MenuPage{"language", [this] {
                          tap("settings");
                          tap("language");
                      }};
    for (const MenuPage &page : pages) {
        goToMenu();
        Player::wait(2);
        goToMenu(); // an offer may have opened by itself
        // Remembers what a tap would hit in the menu at 19 by 11 points. The rows are eightieths
        // of the height, so they cover the top of the window: at a height of 800 they lie from 10
        // to 110.
        QMap<QPair<int, int>, QPointer<QQuickItem>> menu;
        const QSizeF window = Stage::instance().window()->size();
        for (int x = 1; x < 20; ++x) {
            for (int y = 1; y < 12; ++y)
                menu[{x, y}] = topmostAt({window.width() * x / 20, window.height() * y / 80});
        }
        openPage(page);
        if (sees("modeNormalMode")) // still the menu
            continue;
        for (auto place = menu.begin(); place != menu.end(); ++place) {
            const QPointF point(window.width() * place.key().first / 20, window.height() * place.key().second / 80);
            // The same item on top at the same point means that the page leaves it open to taps.
            // Items destroyed with the menu have become null and are passed over.
            if (*place && topmostAt(point) == *place) {
                ADD_FAILURE() << qPrintable(page.name) << " lets taps through at " << point.x() << ", " << point.y()
                              << " to " << place->data()->metaObject()->className();
                // One report per page is enough, since neighbouring points mostly hit the same
                // item.
                break;
            }
        }
    }
}

// "Continue" counts immediately, but the ad after it must not take the next tap.
TEST_F(QuickFinger, OpensNoAdBehindContinue)
{
    startAsOldHand();
    shellSources().isFirstDay = [] { return false; };
    enter("modeEndless");
    // Counts three levels in advance, so that an ad is due after the level that is won next.
    for (int words = 0; words < 3; ++words)
        AdManager::Instance()->IncrementLevelCount();
    winLevel();
    Player::wait(2);
    const QPointF point = middleOf(find("Continue"));
    // Serves only for comparison and isn't dereferenced, as the board may be replaced later.
    const ClassicController *before = board();
    for (int taps = 0; taps < 5; ++taps) {
        Player::tapAt(point);
        // Looks right after the tap and again after the pause, so an ad that opens in between is
        // noticed before the next tap.
        EXPECT_FALSE(sees("closeAd")) << taps;
        EXPECT_EQ(board(), before) << "another tap would press what the next level shows";
        Player::wait(0.15);
        EXPECT_FALSE(sees("closeAd")) << taps;
    }
    Player::wait(0.6);
    // The ad may come only when the tapping has stopped, but then it has to come, followed by a
    // new board.
    EXPECT_TRUE(sees("closeAd"));
    waitFor([&] { return board() && board() != before; });
}
