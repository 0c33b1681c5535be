/*
 * Walks through the menu of a running game page by page and keeps what each page shows as plain
 * text, so that two such walks can be compared line by line. readAllPages() first gets back to the
 * bare menu, then takes the entries of menuPages() in turn: open, wait until it has settled, read
 * the item tree of the stage, return to the menu. Everything acts on the one global stage, and
 * only the waits let the game go on, so a reading is worth something only after them.
 */
#include "Journey/ShownPages.h"

#include "Calendar/DailyWordCalendarReworked.h"
#include "Core/Popups/PopUpLayer.h"
#include "Engine/Scenes.h"
#include "Engine/Stage.h"
#include "Engine/View.h"
#include "MainMenu/MainMenuController.h"
#include "Missions/DailyMissionsData.h"
#include "Offers/Carousel/FreeCarouselManager.h"
#include "PrizeWheel/RouletteManager.h"
#include "Profile/PlayerProfilePageController.h"
#include "SaveData/BattlePassDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "SeasonPass/BattlePassManager.h"
#include "Shell/GameManager.h"
#include "Shell/InFront.h"
#include "Support/Player.h"
#include "Tabs/BottomPanelController.h"
#include "Tabs/BottomPanelManager.h"

#include <gtest/gtest.h>

#include <QQmlEngine>
#include <QQmlIncubationController>
#include <QQuickItem>
#include <QQuickWindow>
#include <QRegularExpression>

using namespace Pelmora;

namespace {

// Collects only visible texts: lists also create items that can't be seen.
void collect(const QQuickItem *item, QRectF window, QStringList &shown)
{
    // The first pattern takes two numbers with short units at the end of a text, the second takes
    // clocks: "Ends in 3h 12m" becomes "Ends in <time>", and so does "Ends in 1:05:09". Without
    // this, the time between two readings would count as a difference.
    static const QRegularExpression runningTime(
        QStringLiteral("\\d+ ?[^\\d\\s:]{1,4}[: ]+\\d+ ?\\D{1,4}$|\\d+(:\\d+)+"));
    // Leaves out the children too, as a hidden or fully transparent parent hides them.
    if (!item->isVisible() || item->opacity() == 0)
        return;
    const QRectF place = item->mapRectToScene(item->boundingRect());
    // Being outside the window doesn't end the search: children may lie outside their parent's
    // rectangle, and a parent without a size may still have visible children.
    const bool isSeen = window.intersects(place);
    // Narrows the window for the children only. It is passed by value, so siblings keep the wider
    // one.
    if (item->clip())
        window &= place;
    if (isSeen && item->inherits("QQuickText")) {
        const QString text = item->property("text").toString().replace(runningTime, QStringLiteral("<time>"));
        const bool isOfTitle = text.trimmed().size() <= 1;             // the title behind the first screen
        const bool isAgain = !shown.isEmpty() && shown.last() == text; // the copy on a progress bar
        if (!isOfTitle && !isAgain)
            shown << text;
    } else if (isSeen && item->property("label").isValid() && !item->objectName().isEmpty()) {
        // The state is part of the line: a button that is enabled in one game and not in the other
        // gives "[claim]" against "[claim off]".
        shown << QStringLiteral("[%1%2]").arg(item->objectName(),
                                              item->isEnabled() ? QString() : QStringLiteral(" off"));
    }
    for (const QQuickItem *child : item->childItems())
        collect(child, window, shown);
}

// The four seconds have to outlast the loading of the scene, since the controller is used right
// after it is looked up.
void openProfile(int tab)
{
    if (!Scenes::instance().find<PlayerProfilePageController>()) {
        GameManager::Instance()->LoadPlayerProfileScene();
        Player::wait(4);
    }
    Scenes::instance().find<PlayerProfilePageController>()->setProperty("page", tab); // also works under a notice
}

void openSeasonPass()
{
    saved<BattlePassDataHandler>().SetIsTutorialShown(true); // it is explained only once
    // Between seasons nothing opens, and the reading then holds what the menu itself shows.
    if (BattlePassManager::Instance()->IsSeasonOn())
        BattlePassManager::Instance()->Open();
}

// Whether the event is locked is asked when the page is opened, not when menuPages() builds the
// list.
void openUnlessLocked(const std::function<void()> &eventGame, const std::function<bool()> &isLocked)
{
    if (!isLocked())
        eventGame();
}

// Compares the lines as a bag: order doesn't matter, but repetitions do. With a, a, b in the open
// game and a, b, c in the fresh one, it reports a as only in the first and c as only in the
// second. An empty result means no difference.
QString difference(const QString &open, const QString &fresh)
{
    QStringList added = open.split(u'\n'), missing;
    for (const QString &line : fresh.split(u'\n')) {
        if (!added.removeOne(line))
            missing << line;
    }
    return added.isEmpty() && missing.isEmpty()
               ? QString()
               : QStringLiteral("only in the open game: %1\nonly after a new start: %2")
                     .arg(added.join(QStringLiteral(" | ")), missing.join(QStringLiteral(" | ")));
}

// Lists create their cells during layout, and a cell may need some frames to load.
void waitUntilMade()
{
    const QQmlIncubationController *workshop = Stage::instance().qmlEngine()->incubationController();
    // The layout has to come before the first look at the count, which can be zero just because no
    // cell has been asked for yet.
    do {
        Player::layOut(Stage::instance().window()->contentItem());
        Player::wait(0.1);
    } while (workshop->incubatingObjectCount() > 0);
}

// Pages remember how far the player has scrolled.
void scrollToTop(QQuickItem *item)
{
    // The top of a list isn't necessarily at 0, because its origin can move while cells are
    // created, hence originY.
    if (item->inherits("QQuickFlickable") && item->property("interactive").toBool())
        item->setProperty("contentY", item->property("originY"));
    for (QQuickItem *child : item->childItems())
        scrollToTop(child);
}

QStringList shownTexts()
{
    waitUntilMade();
    QStringList texts;
    // A popup doesn't hide the page under it from collect(), so the texts of both end up in the
    // list.
    for (const Stage::Layer layer : {Stage::Layer::Scenes, Stage::Layer::Popups}) {
        Player::layOut(Stage::instance().layer(layer));
        collect(Stage::instance().layer(layer), QRectF({}, Stage::instance().window()->size()), texts);
    }
    return texts;
}

} // namespace

QString MenuPage::read() const
{
    scrollToTop(Stage::instance().window()->contentItem());
    QStringList texts = shownTexts(), before;
    // Ends as soon as two readings 0.1 seconds apart are equal, or after 20 tries with the last
    // one.
    for (int tries = 0; tries < 20 && texts != before; ++tries) { // some numbers count up
        before = texts;
        Player::wait(0.1);
        texts = shownTexts();
    }
    if (changing) {
        // Works line by line, and only after the numbers have settled. Whoever sets `changing` has
        // to set `instead` too.
        texts.replaceInStrings(QRegularExpression(QLatin1String(changing)), QLatin1String(instead));
        texts.removeDuplicates(); // by chance, a score can equal the reward next to it, which collect() skips
    }
    texts.sort();
    return texts.join(u'\n');
}

QList<MenuPage> menuPages()
{
    QList<MenuPage> pages;
    for (int tab = 0; tab < 5; ++tab)
        pages << MenuPage{QStringLiteral("profile %1").arg(tab), [tab] { openProfile(tab); }};
    for (const auto &[name, panel] : BottomPanelManager::Instance()->Panels) {
        if (!panel->isOn() || panel->name == PanelType::wordRun) // which isn't a page
            continue;
        // Copies the panel's type, because the loop's reference is gone by the time the page is
        // opened.
        MenuPage page{name, [page = panel->name] { BottomPanelController::EnablePanelSelection(page); }};
        // Fits only texts made of digits, commas and spaces: "12,400" becomes "<score>", while a
        // name with a digit in it stays.
        if (panel->name == PanelType::leaderboard)
            std::tie(page.changing, page.instead) =
                std::pair("^[\\d,\\s\\x{a0}\\x{202f}]+$", "<score>"); // rivals keep playing
        // "7/30" becomes "<count>/30", so the goal is still compared.
        if (panel->name == PanelType::weeklyMissions)
            std::tie(page.changing, page.instead) = std::pair("^\\d+/", "<count>/"); // minutes of play are counted
        pages << page;
    }
    pages << MenuPage{"calendar", [] { DailyWordCalendarReworked::Open(); }}
          << MenuPage{"settings", [] { MainMenuController::Instance()->openSettings(); }}
          << MenuPage{"season pass", openSeasonPass}
          << MenuPage{"gift trail", [] { FreeCarousel::FreeCarouselManager::Instance()->OpenUI(); }, {}, {}, true}
          << MenuPage{"prize wheel",
                      [] { Roulette::RouletteManager::Instance()->OpenRoulettePanel(false); },
                      {},
                      {},
                      false,
                      3}
          << MenuPage{"crossword tower",
                      [] { openUnlessLocked(EventGameLocks::OpenTrellune, EventGameLocks::IsTrelluneLocked); },
                      {},
                      {},
                      true,
                      4}
          << MenuPage{"letter board",
                      [] { openUnlessLocked(EventGameLocks::OpenSeltrane, EventGameLocks::IsSeltraneLocked); },
                      {},
                      {},
                      true,
                      4};
    return pages;
}

void openPage(const MenuPage &page)
{
    page.open();
    Player::wait(page.seconds);
    if (!IsSomethingInFront())
        return;
    for (int seconds = 0; seconds < 60 && IsSomethingInFront(); ++seconds) // an ad that opened with the page
        Player::wait(1);
    Player::wait(2); // until the next one is loaded
}

bool isInMenu()
{
    const BottomPanelController *bar = BottomPanelController::Instance();
    return bar && bar->isActiveInHierarchy() && !IsPopupOpen();
}

void goToMenu()
{
    // Has to be asked before the loop, during which the bar may appear. The second call then finds
    // the bar and goes on to the home tab.
    const bool menuOpens = !BottomPanelController::Instance();
    for (int tries = 0; tries < 12 && !isInMenu(); ++tries) {
        Player::pressKey(Qt::Key_Back);
        Player::wait(1);
    }
    if (menuOpens) { // and shows its popups
        Player::wait(2);
        return goToMenu();
    }
    BottomPanelController::EnableHomePanelSelection();
    Player::wait(0.6);
}

ShownPages readAllPages()
{
    do { // the prizes of several events may be shown one after the other
        goToMenu();
        Player::wait(2);
    } while (!isInMenu());
    ShownPages all;
    // The list is built only now, in the menu, because it depends on the panels that are on at
    // this moment.
    for (const MenuPage &page : menuPages()) {
        openPage(page);
        all[page.name] = page.read();
        goToMenu();
    }
    return all;
}

void expectSamePages(const ShownPages &open, const ShownPages &fresh)
{
    for (auto page = fresh.begin(); page != fresh.end(); ++page)
        if (const QString other = difference(open.value(page.key()), page.value()); !other.isEmpty())
            ADD_FAILURE() << qPrintable(page.key()) << ": " << qPrintable(other);
    // The loop above goes through the fresh pages only. A page that only the open game had is
    // noticed here.
    EXPECT_EQ(open.keys(), fresh.keys());
}
