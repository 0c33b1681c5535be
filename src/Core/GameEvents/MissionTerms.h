#pragma once

#include "Core/Core.h"

#include <QObject>

namespace Pelmora {

// Types of missions and their rewards. Saves store them as numbers, so never reorder them; settings use the names.
class MissionTerms
{
    Q_GADGET

public:
    // Requirements for badges, avatars and titles, and the types of missions. X and Y are the objectives of the
    // achievement.
    enum class AchievementType {
        Free,
        ReachLevelX,
        FindXWordsInEndlessMode,
        FindXWordsInLessThanYTries,
        LaunchXPlayWithYourFriendsMatch,
        UseTotalXBoosters,
        SpendSomeIAP,
        ClaimXDailyPuzzleChests,
        SpendATotalOfXDiamonds,
        ClaimADailyPuzzleChest,
        UseXHintBoosters,
        UseXBombBoosters,
        CompleteXTrelluneLevels,
        CompleteXSeltraneLevels,
        CompleteATotalOfXLevelsInClassicMode,
        CollectXProfileAvatars,
        UseXKeys,
        CompleteAllWordsInASingleMonth,
        CompleteXTournamentInTopY,
        OpenXGiftsInWordRun,
        WinXGamesAgainstAFriend,
        CompleteXDailyWords,
        CompletedXDailyWordsInASingleMonth,
        PlayXLevelsInATotal,
        Locked,
        RequiresXGems,
        UseXBoostersInTrellune,
        UseXBoostersInSeltrane,
        FindXWordsOnTrellune, // from here on only for missions
        FindXWordsInSeltrane,
        ClearXTowerLevel,
        CompleteXWordrunLevel,
        CompleteXDailyWordsWith4Letter,
        CompleteXDailyWordsWith5Letter,
        CompleteXDailyWordsWith6Letter,
        CompleteXDailyWordsWith7Letter,
        RevealXPanelsInSeltrane,
        GetScoreOfXInWordrun,
        FindXDailyWordsInLessThanYTries,
        OpenXGiftsInSeltrane,
        GetXDiamonds,
        SpinRouletteXTimes,
        FindXBonusWordsInSeltrane,
        GetXSeltraneKeys,
        PlayXMinutes,
        LevelupXTimes,
        CompleteYourFirstWord,
        PurchaseStarterPack, // from here on only for unlocking
        PurchaseWinterPack,
        PurchaseBattlePass,
        ReachLevelXInNormalMode,
        ClaimBattlePassPremiumonMilesoneLevelX,
        PurchaseEasterBundle,
        GetTitlePremiumUnlock,
        GetAvatarPremiumUnlock,
        PurchaseDragonBoatBundle,
    };
    Q_ENUM(AchievementType)

    // Where the mission is played.
    enum class DailyMissionCategory { Default, MainMenu, DailyWord, Wordrun, Seltrane, Trellune };
    Q_ENUM(DailyMissionCategory)

    enum class DailyMissionType { Normal, FTUE }; // FTUE: for the player's first week
    Q_ENUM(DailyMissionType)

    enum class MissionRewardType {
        Gems,
        HintBooster,
        BombBooster,
        Keys,
        RevealRandomWordBooster,
        RevealWordCountBooster,
        Life,
        AutoSwapBooster,
        UndoBooster,
        ThemeShard,
    };
    Q_ENUM(MissionRewardType)
};
using AchievementType = MissionTerms::AchievementType;
using DailyMissionCategory = MissionTerms::DailyMissionCategory;
using DailyMissionType = MissionTerms::DailyMissionType;
using MissionRewardType = MissionTerms::MissionRewardType;

static_assert(int(AchievementType::GetXDiamonds) == 40 && int(AchievementType::PurchaseDragonBoatBundle) == 55);

} // namespace Pelmora
