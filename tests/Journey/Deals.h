#pragma once

#include "Core/Core.h"
#include "Engine/Task.h"
#include "Support/Player.h"

#include <QString>
#include <QStringList>

#include <functional>
#include <vector>

namespace Pelmora {
class DailyProgressRewardPopup;
class SaveDataManager;
} // namespace Pelmora

// An action that takes something from the player and gives something in return, or gives something once. Whenever the
// game is killed, the player must have everything as it was before, or everything as it is afterwards. Each deal has a
// line in one of the tables, which KilledGameTest.cpp plays.
struct Deal
{
    const char *name;
    void (*prepare)();      // runs in the menu; the game is stopped afterwards
    void (*play)();         // runs after a restart
    QStringList (*has)();   // everything that the deal changes for the player
    bool settles = false;   // the next start changes more: start once before the deal
    bool needsLine = false; // must start online; the connection may drop at `meanwhile`
};

std::vector<Deal> gameDeals();
std::vector<Deal> eventDeals();
std::vector<Deal> soldDeals();
std::vector<Deal> adDeals();
std::vector<Deal> claims(); // rewards that can be claimed once: playing it again gives nothing

// --- For the tables ---

extern std::function<void()> meanwhile; // called once a deal that needs a connection can no longer be refused

QString count(int number);
QString gems();
QString wallet();
QStringList wallets();
void tapItem(const char *objectName);
void watchAd(const char *button);
void openStore(); // signed in and with prices loaded
void winTodaysWords();
Pelmora::DailyProgressRewardPopup *openDailyGoal();
