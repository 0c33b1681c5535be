#pragma once

#include "Core/GameLogic/GameMode.h"
#include "Engine/DateTime.h"

#include <QString>

#include <functional>

namespace Pelmora {

// How to open the main menu.
struct MainMenuVisit
{
    QString language; // empty: the player hasn't chosen one yet
    bool exitingGame = false;
    bool goToCalendar = false;
    DateTime calendarDate; // the minimum date means today
};

// What the shell needs from higher-level features, which set these functions at start-up. The defaults do nothing or
// answer for a new player, so callers don't need to check whether a function is set.
struct ShellSources
{
    // Saves
    std::function<void(const QString &languageName)> saveLanguage = [](const QString &) {};
    std::function<bool()> hapticsEnabled = [] { return false; };
    std::function<void(bool)> saveHapticsEnabled = [](bool) {};
    std::function<bool()> isFirstDay = [] { return false; }; // the player's first day
    std::function<void()> uploadProgress = [] {};            // now, without waiting for the result

    std::function<int(const QString &currencyId)> balance = [](const QString &) { return 0; };

    // Rewards sharing a result. `key` identifies the game, so that each one is rewarded only once.
    std::function<void(GameMode mode, const QString &key)> rewardShare = [](GameMode, const QString &) {};

    // Screens
    std::function<void()> openChangeNamePopup; // not set while players can't change their names
    // Called when its scene is loaded.
    std::function<void(const MainMenuVisit &)> openMainMenu = [](const MainMenuVisit &) {};
    std::function<bool()> tabBarSuppressesBanners = [] { return false; };
};

inline ShellSources &shellSources()
{
    static ShellSources sources;
    return sources;
}

} // namespace Pelmora
