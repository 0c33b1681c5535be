#pragma once

#include "Accounts/UserAccountManager.h"
#include "Boot/Boot.h"
#include "Boot/SaveWatch.h"
#include "Boot/Sounds.h"
#include "Core/GameEvents/GameEventsManager.h"
#include "Economy/EconomyManager.h"
#include "Engine/FrameLoop.h"
#include "Engine/Services.h"
#include "PlayerStats/AchievementsManager.h"
#include "PlayerStats/PlayerStatsManager.h"
#include "SaveData/SaveDataManager.h"
#include "Shell/AdManager.h"
#include "Shell/AnalyticsManager.h"
#include "Shell/ChallengeManager.h"
#include "Shell/ChronoManager.h"
#include "Shell/DailyReminder.h"
#include "Shell/GameManager.h"
#include "Shell/GlobalTimerManager.h"
#include "Shell/Notices/AnnouncementManager.h"
#include "Shell/RemoteConfigManager.h"
#include "Shell/ShareManager.h"
#include "Shell/WorldWatch.h"

namespace Pelmora {

// Everything that lives as long as the game, in the order in which it is created.
struct Boot::Game
{
    const double began = FrameLoop::instance().realTime();
    GameManager game;
    GameEventsManager events;
    GlobalTimerManager timer;
    WorldWatch world;
    RemoteConfigManager remoteConfig;
    ChronoManager chrono;
    AnalyticsManager analytics;
    AdManager ads;
    ShareManager share;
    ChallengeManager challenges;
    SaveDataManager saves;
    EconomyManager economy;
    UserAccountManager accounts;
    AnnouncementManager announcements;
    AchievementsManager achievements;

    // These read saves and settings in their constructors.
    std::unique_ptr<PlayerStatsManager> playerStats;
    std::unique_ptr<Sounds> sounds;
    std::unique_ptr<DailyReminder> reminder;
    SaveWatch saveWatch;

    Services features; // created last, destroyed first
};

} // namespace Pelmora
