#pragma once

namespace Pelmora {

// What can be asked of the player: for a badge, an avatar, a title or as a weekly mission. Saved as numbers, so the
// order stays. X and Y are the objectives of the achievement.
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
    FindXWordsOnTrellune, // from here on for missions only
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
    PurchaseStarterPack, // from here on for unlocking again
    PurchaseWinterPack,
    PurchaseBattlePass,
    ReachLevelXInNormalMode,
    ClaimBattlePassPremiumonMilesoneLevelX,
    PurchaseEasterBundle,
    GetTitlePremiumUnlock,
    GetAvatarPremiumUnlock,
    PurchaseDragonBoatBundle,
};

static_assert(int(AchievementType::GetXDiamonds) == 40 && int(AchievementType::PurchaseDragonBoatBundle) == 55);

} // namespace Pelmora
