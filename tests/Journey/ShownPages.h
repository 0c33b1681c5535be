#pragma once

#include <QMap>
#include <QString>

#include <functional>

// What the player reads and can tap on the pages of the menu. An open game must show the same as a game that is started
// now on the same data:
//
//     const ShownPages open = readAllPages();
//     ... // restart the game
//     expectSamePages(open, readAllPages());
using ShownPages = QMap<QString, QString>; // by the name of the page

// A page that the player opens from the menu.
struct MenuPage
{
    QString name;
    std::function<void()> open;
    // A pattern for texts that may differ between two looks at the same page, and what replaces them.
    const char *changing = nullptr;
    const char *instead = nullptr;
    bool endsWithEvent = false; // and then returns to the menu
    double seconds = 1.5;       // until nothing moves any more

    QString read() const; // the page as it is now
};

QList<MenuPage> menuPages(); // with the tabs that are available now
void openPage(const MenuPage &page);
void goToMenu(); // from any page, closing popups that opened by themselves
bool isInMenu(); // and nothing covers it

ShownPages readAllPages(); // returns to the menu afterwards
void expectSamePages(const ShownPages &open, const ShownPages &fresh);
