#pragma once

#include "Core/Core.h"
#include "Engine/DateTime.h"
#include "Engine/View.h"

#include <QString>

#include <functional>

namespace Pelmora {

// What the features above bring into the menu. Each fills in its own part at start-up; what is empty is not there yet.
struct MainMenuSources
{
    // Pages that lie over the menu, by their templates. They are made when first opened and go with the menu.
    QString calendarPage;
    std::function<void(View *calendar, const DateTime &day, int wordLength)> openCalendar;
    std::function<void(View *calendar)> closeCalendar;
    QString missionsPage;
    QString themesPage;

    std::function<bool()> hasEnergy = [] { return true; }; // for normal mode; says so itself when there is none
    std::function<void()> closeOffers = [] {};             // full-screen ones that are no popups
};

inline MainMenuSources &mainMenuSources()
{
    static MainMenuSources sources;
    return sources;
}

} // namespace Pelmora
