#pragma once

#include "Engine/Task.h"
#include "MainMenu/Testing/CheatModeManager.h"

#include <functional>

// What testers can do at a tap.
namespace Pelmora::Cheats {

// One that the panel opens and locks. Forced, it is set up at once, whatever the settings say.
struct Feature
{
    QString id;
    QString name;
    bool CheatModeManager::*isOn;
    std::function<void()> force;
    bool isForcedBySwitch = false;
};
QList<Feature> features();

struct Source
{
    QString id;
    QString name;
    ChosenSource chosen;
};
QList<Source> sources();

struct Action
{
    QString name;
    std::function<void()> run;
};
QList<Action> actions();

// For the Space key of a developer's keyboard: selects the latest day of an open calendar. In the levels it plays the
// card game without an ad.
void skipAhead();

// Progress and wallet go, here and in the cloud, and the game starts anew. False when the cloud can't be reached: it
// would bring everything back.
Task<bool> resetApp();

} // namespace Pelmora::Cheats
