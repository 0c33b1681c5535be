#pragma once

#include "Engine/Task.h"
#include "MainMenu/Testing/CheatModeManager.h"

#include <functional>

// Actions for testers.
namespace Pelmora::Cheats {

// A feature that the panel switches on and off. `force` sets it up at once, whatever the settings say.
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

// For the space key of a developer's keyboard: selects the latest day of an open calendar. In the levels it plays the
// card game without an ad.
void skipAhead();

// Deletes progress and wallet, here and in the cloud, and restarts the game. Returns false if the cloud can't be
// reached, because it would restore everything.
Task<bool> resetApp();

} // namespace Pelmora::Cheats
