#include "Journey/RandomPlayer.h"

#include "Core/Keyboard/KeyboardButton.h"
#include "Engine/Stage.h"
#include "Journey/RandomGuess.h"
#include "MainMenu/MainMenuController.h"
#include "Missions/DailyMissionsData.h"
#include "Shell/GameManager.h"

#include <QQuickWindow>
#include <QRegularExpression>

#include <iostream>

using namespace Pelmora;

namespace {

// The area that is tapped bears no name, the button around it does.
QString nameOf(const QQuickItem *area)
{
    while (area && area->objectName().isEmpty())
        area = area->parentItem();
    return area ? area->objectName() : QString();
}

bool isDeal(const QQuickItem *button)
{
    static const QRegularExpression deals("collect|claim|buy|gems|free|spin|chest|unlock|exchange|reward|"
                                          "double|forAd|continue|ok|[€$]|^\\d+$",
                                          QRegularExpression::CaseInsensitiveOption);
    return (nameOf(button) + ' ' + button->property("label").toString()).contains(deals);
}

void tapAndTell(QQuickItem *button)
{
    std::cout << ':' << (nameOf(button) + ' ' + button->property("label").toString()).toStdString();
    Player::tap(button);
}

bool leadsSomewhere(const QQuickItem *button)
{
    const MainMenuController *menu = MainMenuController::Instance();
    return nameOf(button).startsWith(u"tab_") || menu->metaGroup->isAncestorOf(button) ||
           menu->merchandiseGroup->isAncestorOf(button);
}

} // namespace

QList<QQuickItem *> RandomPlayer::buttons()
{
    QList<QQuickItem *> found;
    const auto look = [&found](const auto &self, QQuickItem *item) -> void {
        if (!item->isVisible() || !item->isEnabled())
            return;
        const QPointF middle = item->mapToScene({item->width() / 2, item->height() / 2});
        if (item->objectName() != u"signOut" && !qobject_cast<KeyboardButton *>(item) &&
            item->property("label").isValid() && topmostAt(middle) == item)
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
    while (item && !qobject_cast<View *>(item))
        item = item->parentItem();
    if (item)
        ++visitedScreens[QString(item->metaObject()->className()).section("::", -1).section("_QMLTYPE", 0, 0)];
}

void RandomPlayer::tapAnywhere()
{
    const QSize size = Stage::instance().window()->size();
    Player::tapAt(QPointF(below(size.width()), below(size.height())));
}

void RandomPlayer::tapAButton()
{
    const GameManager *game = GameManager::Instance();
    for (int tenths = 0; tenths < 50 && game->loadingScreen && game->loadingScreen->isActiveInHierarchy(); ++tenths)
        Player::wait(0.1);
    noteScreen();
    QList<QQuickItem *> shown = buttons();
    if (shown.isEmpty())
        return;
    if (below(4) && std::any_of(shown.begin(), shown.end(), isDeal))
        shown.removeIf([](const QQuickItem *button) { return !isDeal(button); });
    QQuickItem *button = shown[below(int(shown.size()))];
    tapAndTell(button);
}

void RandomPlayer::openAPage()
{
    for (int popups = 0; popups < 4 && !sees("tab_home"); ++popups) {
        pressBack();
        Player::wait(0.7);
    }
    if (!sees("tab_home") || !MainMenuController::Instance())
        return;
    if (below(2)) { // the events and offers stand there
        Player::tap(find("tab_home"));
        Player::wait(1);
    }
    GameManager &game = *GameManager::Instance();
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
    if (!ways.isEmpty())
        tapAndTell(ways[below(int(ways.size()))]);
}

void RandomPlayer::pressBack()
{
    Player::pressKey(Qt::Key_Back);
}

void RandomPlayer::guess()
{
    if (!guessAtRandom(m_random))
        return tapAButton();
    noteScreen();
    Player::wait(below(30) * 0.1);
}
