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

// Something that takes from the player and gives, or gives once. However the game ends meanwhile, the player has it as
// it was before, or as it is afterwards. Each has a line in one of the tables, which KilledGameTest.cpp plays.
struct Deal
{
    const char *name;
    void (*prepare)();      // the game lies in the menu, and ends after it
    void (*play)();         // the game has started anew
    QStringList (*has)();   // all that the deal changes for the player
    bool settles = false;   // the next start brings other things, too
    bool needsLine = false; // to begin with; it may go `meanwhile`
};

std::vector<Deal> gameDeals();
std::vector<Deal> eventDeals();
std::vector<Deal> soldDeals();
std::vector<Deal> adDeals();
std::vector<Deal> claims(); // rewards that are had once: playing it again brings nothing

// --- For the tables ---

extern std::function<void()> meanwhile; // called when a deal that needs the line can't be refused any more

Pelmora::SaveDataManager &saves();
QString count(int number);
QString gems();
QString wallet();
QStringList wallets();
void tapItem(const char *objectName);
void watchAd(const char *button);
void openStore(); // signed in, and with its prices
void winTodaysWords();
Pelmora::DailyProgressRewardPopup *openDailyGoal();
