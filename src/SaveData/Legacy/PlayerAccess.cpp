/*
 * Works out what kind of session this is, and handles purchases and the exchange of whole files.
 * IsFirstSessionOfNewVersion() compares the stored version with the running one and, if none is
 * stored, asks IsFirstGameSession() for signs of earlier play. That check uses the loaded endless
 * levels, so the save data must be loaded before it.
 */
#include "Core/Text/DebugUtils.h"
#include "Engine/Preferences.h"
#include "Platform/Phone.h"
#include "Platform/Services.h"
#include "SaveData/Base/Statistics.h"
#include "SaveData/Legacy/DataManager.h"
#include "Shell/GameManager.h"

#include <QElapsedTimer>

#include <algorithm>

// First sessions, purchases and whole files of the old game.
namespace Pelmora::Legacy {

using DebugUtils::Log;

void DataManager::CheckIfIsNewUser()
{
    IsFirstSession = !HasOldDataFiles();
    Log(IsFirstSession ? QStringLiteral("Is new user!") : QStringLiteral("Not a new user!"));
    if (IsFirstSession)
        Preferences::instance().setText("custom_first_open_time", QString::number(utcNow().toUnixSeconds()));
}

bool DataManager::IsFirstSessionOfNewVersion()
{
    const QString current = Platform::services().phone->appVersion();
    const bool hasVersion = KeyExistsInPlayerData("game_version_key");
    if (hasVersion)
        PreviousSessionVersion = LoadFromPlayerData<QString>("game_version_key");
    // With "1.4" stored and "1.5" running this is true. With no stored version it is true only for
    // a player who has progress, and a fresh install gives false.
    const bool isNew = hasVersion ? PreviousSessionVersion != current : !IsFirstGameSession();
    if (PreviousSessionVersion.isEmpty())
        PreviousSessionVersion = QStringLiteral("0.0.0");
    // Stored after the comparison. A second call in the same session finds the current version,
    // returns false and overwrites PreviousSessionVersion with it, so call this once.
    SaveToPlayerData("game_version_key", current);
    return isNew;
}

bool DataManager::IsFirstGameSession() const
{
    if (GetTotalPlayedDailyGames() > 0)
        return false;
    return !KeyExistsInGameData("endless_save_data_key") ||
           std::none_of(LoadedEndlessSaveData.begin(), LoadedEndlessSaveData.end(), [](const auto &entry) {
               // GetEndlessLevelData() creates an entry as soon as a level is requested, so level
               // 0 without attempts doesn't count as played.
               return entry.second && (entry.second->level > 0 || !entry.second->attempts.isEmpty());
           });
}

std::optional<DateTime> DataManager::GetLastPlayTime() const
{
    if (!KeyExistsInPlayerData("last_playtime_key"))
        return {};
    return LoadFromPlayerData<DateTime>("last_playtime_key").date();
}

bool DataManager::GetRemoveAdsPurchased(const QString &productId) const
{
    // One product ID is stored, so a purchase counts just for the ID that was set last.
    return playerValue("remove_ads_purchased_key", false) && playerValue("iap_product_id_key", QString()) == productId;
}

void DataManager::SetRemoveAdsPurchased(bool didPurchase, const QString &productId)
{
    SaveToPlayerData("remove_ads_purchased_key", didPurchase);
    SaveToPlayerData("iap_product_id_key", productId);
}

int DataManager::GetDayZeroWordsCompleted()
{
    if (!KeyExistsInGameData("d0_words_completed_key"))
        SaveToGameData("d0_words_completed_key", 0);
    return LoadFromGameData<int>("d0_words_completed_key");
}

void DataManager::ForceSaveGameData()
{
    // These maps can be changed in memory without a save, so they are written here again, one file
    // write each.
    SaveDailyData();
    SaveToGameData("daily_streaks_key", LoadedDailyStreaksData);
    SaveToGameData("daily_max_streaks_key", LoadedDailyMaxStreaksData);
    saveEndlessData();
}

void DataManager::OverwritePlayerDataWithRemote(const QByteArray &bytes)
{
    Log(QStringLiteral("Overwriting player data with remote data!"));
    m_playerData.overwrite(bytes);
}

void DataManager::OverwriteGameDataWithRemote(const QByteArray &bytes)
{
    Log(QStringLiteral("Overwriting game data with remote data!"));
    m_gameData.overwrite(bytes);
}

void DataManager::LoadGameDataFromSavedGame(const QByteArray &data)
{
    OverwriteGameDataWithRemote(data);
    // Must follow the overwrite, as it refreshes the Loaded members from the new file. If the
    // bytes are rejected, FileError skips it and the former progress stays loaded.
    LoadAllSaveData();
}

DataManager::GameDataSummary DataManager::GetGameDataFromBytes(const QByteArray &data) const
{
    QElapsedTimer watch;
    watch.start();
    const LegacyFile image = LegacyFile::fromBytes(data);
    const GameManager *game = GameManager::Instance();
    const QString language = game ? game->SelectedLanguageName() : QString();
    GameDataSummary summary;
    const auto daily = valueOr(image, "daily_save_data_key", OrderedMap<QString, DaysByLength>());
    // Adds up the days of all word lengths: 3 days with four letters and 2 with five give 5.
    summary.dailyGames = sum(daily.value(language), [](const auto &length) { return length.second.size(); });
    summary.endlessLevel = valueOr(image, "endless_level_key", OrderedMap<QString, int>()).value(language);
    Log(QStringLiteral("Getting data took %1ms").arg(watch.elapsed()));
    return summary;
}

} // namespace Pelmora::Legacy
