/*
 * Carries out single random actions on whatever the window shows, from blind taps to opening pages
 * from the menu. Most of them rest on buttons(), which searches the item tree for labelled items
 * that a tap on their middle would reach, and on tapQuickly(), which compares each press with what
 * was on show shortly before. Choices draw on the seeded m_random, also handed to guessAtRandom.
 * Visits and blind presses pile up in visitedScreens and blindPresses for the derived test to
 * read.
 */
#include "Journey/RandomPlayer.h"

#include "Core/Keyboard/KeyboardButton.h"
#include "Core/Popups/BasePopup.h"
#include "Engine/Stage.h"
#include "Journey/RandomGuess.h"
#include "MainMenu/MainMenuController.h"
#include "Missions/DailyMissionsData.h"
#include "Shell/GameManager.h"
#include "Support/Touch.h"

#include <QQuickWindow>
#include <QRegularExpression>

#include <iostream>

using namespace Pelmora;

namespace {

// The tapped area has no name, but the button around it does.
QString nameOf(const QQuickItem *area)
{
    // Climbs to the nearest named ancestor, and gives an empty string if there is none or area is
    // null.
    while (area && area->objectName().isEmpty())
        area = area->parentItem();
    return area ? area->objectName() : QString();
}

QString describe(const QQuickItem *button);

bool isDeal(const QQuickItem *button)
{
    static const QRegularExpression deals("collect|claim|buy|gems|free|spin|chest|unlock|exchange|reward|"
                                          "double|forAd|continue|ok|[€$]|^\\d+$",
                                          QRegularExpression::CaseInsensitiveOption);
    return describe(button).contains(deals);
}

QString describe(const QQuickItem *button)
{
    return nameOf(button) + ' ' + button->property("label").toString();
}

QPointF middleOf(const QQuickItem *item)
{
    // The layout is brought up to date first, since a pending one could still move or resize the
    // item after its middle was worked out.
    Player::layOut(Stage::instance().window()->contentItem());
    return item->mapToScene({item->width() / 2, item->height() / 2});
}

// While a popup slides away, the player can see through the dimmed area around its panel.
bool isSeenThrough(const QQuickItem *item, QPointF windowPoint)
{
    const auto *popup = qobject_cast<const BasePopup *>(item);
    // A popup that is still shown blocks the view, dimmed area included. One that is leaving hides
    // only what lies behind its content.
    return popup && !popup->IsShown() &&
           (!popup->content || !popup->content->contains(popup->content->mapFromScene(windowPoint)));
}

bool leadsSomewhere(const QQuickItem *button)
{
    const MainMenuController *menu = MainMenuController::Instance();
    return nameOf(button).startsWith(u"tab_") || menu->metaGroup->isAncestorOf(button) ||
           menu->merchandiseGroup->isAncestorOf(button);
}

} // namespace

QList<QQuickItem *> RandomPlayer::buttons(Which which)
{
    QList<QQuickItem *> found;
    const auto topmost = [which](QPointF point) {
        return which == Which::Tappable
                   ? topmostAt(point)
                   : topmostAt(point, [point](const QQuickItem *item) { return isSeenThrough(item, point); });
    };
    // A lambda can't name itself, so it is passed to itself as self to walk down the tree.
    const auto look = [&found, &topmost](const auto &self, QQuickItem *item) -> void {
        // Leaves out the whole branch, children included.
        if (!item->isVisible() || !item->isEnabled())
            return;
        const QPointF middle = item->mapToScene({item->width() / 2, item->height() / 2});
        // A button counts only if nothing covers its middle. The sign-out button and the
        // keyboard's keys are left out, but their children are still searched.
        if (item->objectName() != u"signOut" && !qobject_cast<KeyboardButton *>(item) &&
            item->property("label").isValid() && topmost(middle) == item)
            found.append(item);
        for (QQuickItem *child : item->childItems())
            self(self, child);
    };
    look(look, Stage::instance().window()->contentItem());
    return found;
}

void RandomPlayer::noteScreen()
{
    const QSize size = Stage::instance().window()->size();
    QQuickItem *item = topmostAt({size.width() / 2.0, size.height() / 2.0});
    // Climbs from the item in the middle of the window to the view around it; without one, no
    // visit is counted.
    while (item && !qobject_cast<View *>(item))
        item = item->parentItem();
    if (item)
        ++visitedScreens[QString(item->metaObject()->className()).section("::", -1).section("_QMLTYPE", 0, 0)];
}

void RandomPlayer::tapQuickly(QPointF windowPoint, int times)
{
    constexpr double SecondsToSee = 0.15; // too short to see anything
    for (int taps = 0; taps < times; ++taps) {
        Player::wait(0.01 * below(30));
        // Notes where each button is before the pause, so that the press can be compared with what
        // the player could have seen.
        QMap<QQuickItem *, QRectF> seen;
        for (QQuickItem *button : buttons(Which::Seen))
            seen.insert(button, button->mapRectToScene(button->boundingRect()));
        Player::wait(SecondsToSee);
        const auto look = [&] {
            QQuickItem *button = Player::heldButton();
            // A button that was missing from the map yields an empty rectangle, which contains no
            // point, so a new button counts as blind just like one that has moved under the
            // finger.
            if (button && !button->property("harmless").toBool() && !seen.value(button).contains(Touch::lastPress()))
                blindPresses << describe(button);
        };
        // One time in eight, when below(8) gives 0, a second finger joins in.
        if (below(8))
            Player::tapAt(windowPoint, look);
        else
            Touch::tapTogether(windowPoint, anywhere(), look);
    }
}

void RandomPlayer::tapAnywhere()
{
    tapQuickly(anywhere(), 1 + below(3));
}

QPointF RandomPlayer::anywhere()
{
    const QSize size = Stage::instance().window()->size();
    return QPointF(below(size.width()), below(size.height()));
}

void RandomPlayer::throwAList()
{
    QList<QQuickItem *> lists;
    const auto look = [&lists](const auto &self, QQuickItem *item) -> void {
        if (!item->isVisible())
            return;
        // A list qualifies if its middle is hit on the list itself or on something inside it,
        // which rules out lists behind a popup.
        const QQuickItem *hit = item->inherits("QQuickFlickable") ? topmostAt(middleOf(item)) : nullptr;
        if (hit && (hit == item || item->isAncestorOf(hit)))
            lists.append(item);
        for (QQuickItem *child : item->childItems())
            self(self, child);
    };
    look(look, Stage::instance().window()->contentItem());
    if (lists.isEmpty())
        return tapAButton();
    // The drag and the wait let the game run, which may delete the list; the guarded pointer then
    // turns null.
    const QPointer<QQuickItem> list = lists[below(int(lists.size()))];
    const QRectF place = list->mapRectToScene(list->boundingRect());
    // The drag goes from one side of the centre to the other: in a list 1000 high it starts 300
    // before the centre and ends 300 after it, so both ends stay inside the list.
    const QPointF way(0, place.height() * (below(2) ? 0.3 : -0.3));
    Player::drag(place.center() - way, place.center() + way, 0.05 + 0.01 * below(20), 0.05 * below(2));
    Player::wait(0.01 * below(50));
    // Read before the tap, because the tap itself stops the list.
    const bool isRolling = list && list->property("flicking").toBool();
    // Taps at the height where the drag ended, up to 40 percent of the width to either side. A tap
    // that stops a rolling list must not hold a button as well.
    Player::tapAt(place.center() + QPointF(place.width() * 0.01 * (below(80) - 40), way.y()), [&] {
        if (const QQuickItem *button = Player::heldButton(); button && isRolling)
            ADD_FAILURE() << "a rolling list was stopped by " << qPrintable(describe(button));
    });
}

void RandomPlayer::tapAButton()
{
    const GameManager *game = GameManager::Instance();
    // Waits at most 5 seconds, in 50 steps of 0.1, for the loading screen to go.
    for (int tenths = 0; tenths < 50 && game->loadingScreen && game->loadingScreen->isActiveInHierarchy(); ++tenths)
        Player::wait(0.1);
    noteScreen();
    QList<QQuickItem *> shown = buttons();
    if (shown.isEmpty())
        return;
    // Three times in four only deals stay in the choice. Checking first that there is one keeps
    // the list from becoming empty, which below could not handle.
    if (below(4) && std::any_of(shown.begin(), shown.end(), isDeal))
        shown.removeIf([](const QQuickItem *button) { return !isDeal(button); });
    const QQuickItem *button = shown[below(int(shown.size()))];
    std::cout << ':' << describe(button).toStdString();
    tapQuickly(middleOf(button), 1 + below(3));
}

void RandomPlayer::openAPage()
{
    // Up to four popups or pages are closed with the back key, with time after each for it to
    // leave.
    for (int popups = 0; popups < 4 && !sees("tab_home"); ++popups) {
        pressBack();
        Player::wait(0.7);
    }
    // leadsSomewhere uses the menu's instance without a null check, so it has to exist before
    // going on.
    if (!sees("tab_home") || !MainMenuController::Instance())
        return;
    if (below(2)) { // to the events and offers
        Player::tap(find("tab_home"));
        Player::wait(1);
    }
    GameManager &game = *GameManager::Instance();
    // Of 20 draws, 0 to 6 open one destination each, 7 to 9 start a daily word with a first
    // argument from 4 to 7, and the other half tap a button in the menu.
    switch (below(20)) {
    case 0:
        return EventGameLocks::OpenTrellune();
    case 1:
        return EventGameLocks::OpenSeltrane();
    case 2:
        return game.EnterEndlessMode();
    case 3:
        return game.EnterNormalMode();
    case 4:
        return game.EnterWordRunMode();
    case 5:
        return game.EnterMode(QStringLiteral("SendChallenge"));
    case 6:
        return openFriendsChallenge();
    case 7:
    case 8:
    case 9:
        return game.StartDailyWord(4 + below(4), -1);
    default:
        break;
    }
    QList<QQuickItem *> ways = buttons();
    ways.removeIf([](const QQuickItem *button) { return !leadsSomewhere(button); });
    if (ways.isEmpty())
        return;
    QQuickItem *way = ways[below(int(ways.size()))];
    std::cout << ':' << describe(way).toStdString();
    Player::tap(way);
}

void RandomPlayer::pressBack()
{
    Player::pressKey(Qt::Key_Back);
}

void RandomPlayer::guess()
{
    // tapAButton notes the screen itself, so the visit is noted here only after a game was found.
    if (!guessAtRandom(m_random))
        return tapAButton();
    noteScreen();
    Player::wait(below(30) * 0.1);
}
