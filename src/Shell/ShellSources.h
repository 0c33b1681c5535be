#pragma once

#include "Core/GameLogic/GameMode.h"
#include "Engine/DateTime.h"

#include <QString>

#include <functional>

namespace Pelmora {

// How the main menu is to be opened.
struct MainMenuVisit
{
    QString language; // empty: the player has yet to choose one
    bool exitingGame = false;
    bool goToCalendar = false;
    DateTime calendarDate; // the minimum date: today
};

// What the shell asks of the features above it. Start-up fills these in; until then each does nothing or gives the
// answer of a new player, so nobody has to look whether one is set.
struct ShellSources
{
    // Saves
    std::function<void(const QString &languageName)> saveLanguage = [](const QString &) {};
    std::function<bool()> hapticsEnabled = [] { return false; };
    std::function<void(bool)> saveHapticsEnabled = [](bool) {};
    std::function<bool()> isFirstDay = [] { return false; }; // of this player

    std::function<int(const QString &currencyId)> balance = [](const QString &) { return 0; };

    // A result was shared; `key` names the game, so that each is rewarded once.
    std::function<void(GameMode mode, const QString &key)> rewardShare = [](GameMode, const QString &) {};

    // Screens
    std::function<void()> openChangeNamePopup; // not set while players can't change their names
    std::function<void(const MainMenuVisit &)> openMainMenu = [](const MainMenuVisit &) {}; // its scene is loaded
    std::function<bool()> tabBarSuppressesBanners = [] { return false; };
};

inline ShellSources &shellSources()
{
    static ShellSources sources;
    return sources;
}

} // namespace Pelmora
