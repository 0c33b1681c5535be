#pragma once

#include "Core/Core.h"

#include <QObject>

namespace Pelmora {

// Why the player was given something or paid for it. Analytics use the names, so they must not change. The order must
// not change either: values are saved and sent as numbers.
class EconomyCategory
{
    Q_GADGET

public:
    enum class Category {
        EndGamePurchaseDaily,
        Announcement,
        EndlessHints,
        Competition,
        DailyReward,
        DailyHints,
        GameReset,
        Roulette,
        Share,
        Shop,
        WordRun,
        WordRunHints,
        EndGamePurchaseWordRun,
        SeltraneUnlock,
        SeltraneClear,
        SeltraneHints,
        Seltrane,
        Trellune,
        TrelluneRegen,
        TrelluneLives,
        TrelluneHints,
        Cheat,
        FTUETutorial,
        LevelComplete,
        PlayerNameChange,
        AvatarPurchase,
        MissionComplete,
        WeeklyMissions,
        NormalModeEnergy,
        normalModeEnergyRegen, // lower case, because reports already use this name
        StarterPack,
        ThemePack,
        ThemeSharding,
        CardMiniGame,
        NormalModeLevelReward,
        BattlePass,
        MilestoneBundle,
        ValentineDayBundle,
        AccountLinking,
        FreeGemPack,
        ForceUpdate,
        StPatrickBundle,
        EasterBundle,
        FreeCarousel,
        ExchangeStore,
        DragonBoatBundle,
        LeaderboardEvents,
    };
    Q_ENUM(Category)
};
using Category = EconomyCategory::Category;

static_assert(int(Category::LeaderboardEvents) == 46);

} // namespace Pelmora
