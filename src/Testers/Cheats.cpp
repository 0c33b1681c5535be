/*
 * Carries out the testers' actions by calling the game's managers and changing its saved data
 * directly. features(), sources() and actions() build their lists anew on each call, and
 * CheatPanel picks entries by position, so their order must stay the same while the game runs.
 * resetApp() keeps a strict order: the cloud first, then the wallet, then preferences and local
 * data, and the restart last.
 */
#include "Testers/Cheats.h"

#include "Accounts/UserAccountManager.h"
#include "Calendar/DailyRewardPerMonth.h"
#include "Calendar/DailyWordCalendarReworked.h"
#include "Core/Text/Utils.h"
#include "Economy/CurrencyIds.h"
#include "Economy/EconomyManager.h"
#include "Engine/Device.h"
#include "Engine/Preferences.h"
#include "Engine/Saves.h"
#include "Engine/Scenes.h"
#include "Engine/Stage.h"
#include "Levels/Lives/NormalModeEnergyManager.h"
#include "Levels/NormalModeController.h"
#include "Platform/Services.h"
#include "PlayerStats/PlayerLevelController.h"
#include "PlayerStats/PlayerStatsManager.h"
#include "PrizeWheel/RouletteManager.h"
#include "SaveData/DailyDataHandler.h"
#include "SaveData/NormalModeDataHandler.h"
#include "SaveData/PlayerStatsDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "Seltrane/SeltraneManager.h"
#include "Shell/GameManager.h"
#include "Testers/VGQAModeData.h"
#include "Themes/MiniCardGameController.h"
#include "Themes/ThemeShardingManager.h"
#include "Trellune/TrelluneManager.h"

namespace Pelmora::Cheats {

namespace {

void forceTrellune()
{
    // Set first, so that ForceInitialize() can already see it. It is separate from
    // ActivateTrellune, which the panel switches.
    CheatModeManager::Instance()->IsTrelluneForced = true;
    Trellune::TrelluneManager::Instance()->ForceInitialize();
}

void forceSeltrane()
{
    CheatModeManager::Instance()->IsSeltraneForced = true;
    Seltrane::SeltraneManager::Instance()->ForceInitialize();
}

void ActivateRoulette()
{
    Roulette::RouletteManager::Instance()->Initialize(true);
}

void forgetTodaysWords()
{
    DailyDataHandler &daily = saved<DailyDataHandler>();
    const GameManager &game = *GameManager::Instance();
    const QString language = game.SelectedLanguageName();
    // Each difficulty is a word length with its own saved data. Lengths without data for today are
    // skipped.
    for (const int length : game.difficulties()) {
        if (daily.GetSaveData(language, length, today()))
            daily.ResetLevelData(language, length, Utils::GetFormattedDateFromDateTime(today(), false));
    }
}

// Adds the missing experience. The level widget then raises the level, as after a game.
void completeLevel()
{
    PlayerStatsManager &stats = *PlayerStatsManager::Instance();
    PlayerStatsDataHandler &player = saved<PlayerStatsDataHandler>();
    // Never negative: with 500 needed, a player with 420 gets 80 and one with 520 gets 0.
    stats.AddedXPAmountForLastLevel =
        std::max(0, stats.GetActiveLevelData().RequiredXPToComplete - player.GetPlayerXP());
    player.SavePlayerXP(player.GetPlayerXP() + stats.AddedXPAmountForLastLevel);
    if (stats.ActiveLevelController)
        stats.ActiveLevelController->RefreshLabel();
}

// Null while it is closed.
DailyWordCalendarReworked *openCalendar()
{
    // The calendar may be in either layer. One that is found but hidden counts as closed, and the
    // search goes on.
    for (const Stage::Layer layer : {Stage::Layer::Scenes, Stage::Layer::Popups}) {
        auto *calendar = findChildView<DailyWordCalendarReworked>(Stage::instance().layer(layer));
        if (calendar && calendar->isActiveInHierarchy())
            return calendar;
    }
    return nullptr;
}

// If the calendar is closed, it adds them to its bar when it opens.
void addCalendarPoints()
{
    DailyRewardPerMonth::Instance()->AddPoints(10);
    // AddPoints() has already counted them; the bar of an open calendar must be told separately.
    // The day is read by property name, and an unknown name would give 0.
    if (auto *calendar = openCalendar())
        findChildView<PointsBar>(calendar)->GainPoints(calendar->property("selectedDay").toInt());
}

Task<bool> emptyCloud()
{
    Platform::CloudSave &cloud = *Platform::services().cloudSave;
    const Platform::Answer<Platform::CloudItems> stored = co_await cloud.loadAll();
    if (!stored)
        co_return false;
    // Only the keys are of use here: remove() wants them by name, so everything is loaded to learn
    // them.
    QStringList keys;
    for (const auto &[key, json] : stored.value)
        keys.append(key);
    const Platform::Answer<> removed = co_await cloud.remove(keys);
    co_return bool(removed);
}

// Keeps the tester's choices in the console, which aren't progress.
void forgetPreferences()
{
    using Console = Vantigo::VGQAModePersistenceClient;
    // Both must be read before removeAll(), which deletes them along with everything else.
    const Vantigo::VGQAMode mode = Console::GetQAMode();
    const bool hasAds = Console::GetAdsEnabled();
    Preferences::instance().removeAll();
    // An unknown mode isn't written back, unlike the ads setting, which is saved in either case.
    if (mode != Vantigo::VGQAMode::unknown)
        Console::SaveQAMode(mode);
    Console::SaveAdsEnabled(hasAds);
}

} // namespace

QList<Feature> features()
{
    // The ids are keys in CheatPanel::switched(). The last value, given only for the wheel, makes
    // the switch itself call ActivateRoulette() when turned on; the other two wait for force().
    return {
        {QStringLiteral("Trellune"), QStringLiteral("Crossword"), &CheatModeManager::ActivateTrellune, forceTrellune},
        {QStringLiteral("Seltrane"), QStringLiteral("Letter board"), &CheatModeManager::ActivateSeltrane,
         forceSeltrane},
        {QStringLiteral("Roulette"), QStringLiteral("Prize wheel"), &CheatModeManager::ActivateRouletteBool,
         ActivateRoulette, true},
    };
}

QList<Source> sources()
{
    return {{QStringLiteral("Trail"), QStringLiteral("Gift trail"), &CheatModeManager::FreeCarouselSource},
            {QStringLiteral("Exchange"), QStringLiteral("Exchange"), &CheatModeManager::ExchangeStoreSource}};
}

QList<Action> actions()
{
    return {
        {QStringLiteral("1000 gems"),
         [] {
             EconomyManager::Instance()->Give({CurrencyIds::GemsKey, 1000}, Category::Cheat);
         }},
        {QStringLiteral("Next player level"), completeLevel},
        {QStringLiteral("Unlimited lives"), [] { NormalModeEnergyManager::Instance()->AddUnlimitedLivesTime(15); }},
        {QStringLiteral("End unlimited lives"), [] { NormalModeEnergyManager::Instance()->ClearUnlimitedLivesTime(); }},
        {QStringLiteral("Today's words anew"), forgetTodaysWords},
        {QStringLiteral("10 calendar points"), addCalendarPoints},
        {QStringLiteral("Unlock all themes"), [] { ThemeShardingManager::Instance()->UnlockAllThemes(); }},
    };
}

void skipAhead()
{
    // At most one branch runs. An open calendar goes before a card game, and a card game before
    // the levels.
    if (auto *calendar = openCalendar()) {
        calendar->SelectLatestDay();
    } else if (auto *cards = findChildView<MiniCardGameController>(Stage::instance().layer(Stage::Layer::Popups))) {
        cards->Play();
    } else if (auto *levels = Scenes::instance().find<NormalModeController>()) {
        saved<NormalModeDataHandler>().SaveLevelOffer({.isCardGame = true, .isPaid = true});
        startTask(levels, NormalModeController::ShowOffer());
    }
}

Task<bool> resetApp()
{
    // Until this succeeds nothing local is touched, so a failure leaves the device's progress and
    // wallet as they were.
    const bool isEmptied = co_await emptyCloud();
    if (!isEmptied)
        co_return false;
    // The local wallet is deleted before OverrideServerData(), which is awaited so that the
    // restart can't overtake it.
    EconomyManager::Instance()->ForceDeleteData();
    co_await EconomyManager::Instance()->OverrideServerData();
    {
        // The guard spans both deletions, and the braces end it before the restart.
        const SaveAsOne together;
        forgetPreferences();
        SaveDataManager::Instance()->ForceDeleteAllLocalData();
    }
    UserAccountManager::Instance()->RestartApp();
    co_return true;
}

} // namespace Pelmora::Cheats
