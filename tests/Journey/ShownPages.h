#pragma once

#include <QMap>
#include <QString>

#include <functional>

// What the player reads and can tap on the pages of the menu. A game that lies open must show what one would show that
// starts now on the same data:
//
//     const ShownPages open = readAllPages();
//     ... // the game starts anew
//     expectSamePages(open, readAllPages());
using ShownPages = QMap<QString, QString>; // by the name of the page

// One that the player opens from the menu.
struct MenuPage
{
    QString name;
    std::function<void()> open;
    // What may differ between two looks at the same page, as a pattern, and what stands there instead.
    const char *changing = nullptr;
    const char *instead = nullptr;
    bool endsWithEvent = false; // and leads back to the menu
    double seconds = 1.5;       // until all of it stands still

    QString read() const; // as it is now
};

QList<MenuPage> menuPages(); // the tabs are those that are there now
void openPage(const MenuPage &page);
void goToMenu(); // from any of them, and from popups that came by themselves
bool isInMenu(); // with nothing over it

ShownPages readAllPages(); // one after the other, and ends in the menu
void expectSamePages(const ShownPages &open, const ShownPages &fresh);
