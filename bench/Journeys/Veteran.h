#pragma once

#include "Economy/EconomyManager.h"
#include "Engine/Stage.h"
#include "Journey/ClassicJourney.h"
#include "Journey/FrameTimes.h"
#include "PlayerStats/PlayerStatsManager.h"
#include "YearsOfPlay.h"

#include <QQuickWindow>

// A player with three years of saves and all features unlocked, in the menu.
class Veteran : public ClassicJourney
{
protected:
    Veteran()
    {
        windowSize = {540, 960};
        Pelmora::writeYearsOfPlay(3);
        start();
        Pelmora::EconomyManager::Instance()->Give({"GEM", 5'000}, Pelmora::Category::Cheat);
        QCoreApplication::processEvents();
    }
};
