/*
 * Manages the three older save files: loads their data into memory, tells whether and when they
 * were written, and deletes them. SaveFile and GameData count as progress, while PlayerData holds
 * settings and is the one with a password and compression. Initialize() must run before the loaded
 * maps are used; it sets aside unreadable settings, updates the data and fills the maps last.
 */
#include "SaveData/Legacy/DataManager.h"

#include "Core/Text/DebugUtils.h"
#include "Engine/SettingsFile.h"
#include "Shell/RemoteConfigManager.h"

namespace Pelmora::Legacy {

using DebugUtils::Log;

namespace {

struct LegacySettings // assets/Settings/LegacySaves.json
{
    QString playerDataPassword; // of existing files, which can't be read if it changes
    FIELDS(playerDataPassword)
};

LegacyFile::Settings playerDataSettings()
{
    return {.name = QStringLiteral("PlayerData"),
            .password = readSettingsFile<LegacySettings>(QStringLiteral("LegacySaves.json")).playerDataPassword,
            .compressed = true};
}

// The totals of the daily words dereference each day unchecked, so entries without an object must
// go before the maps are used.
template<typename Map>
void dropNulls(Map &map)
{
    map.removeIf([](const auto &entry) { return !entry.second; });
}

} // namespace

DataManager::DataManager()
    : m_playerData(playerDataSettings()), m_gameData({.name = QStringLiteral("GameData")}),
      m_saveFile({.name = QStringLiteral("SaveFile"), .readable = true})
{}

void DataManager::Initialize()
{
    Log(QStringLiteral("Initializing the older save files."));
    setBrokenSettingsAside();
    UpdateSaveData();
    LoadAllSaveData();
}

// The progress is in the other files and can be read without them.
void DataManager::setBrokenSettingsAside()
{
    // Without a progress file, unreadable settings stay where they are.
    if (!HasProgress() || m_playerData.isReadable())
        return;
    // Keeping comes first, because removeFile() takes the original away.
    m_playerData.keepDamaged();
    m_playerData.removeFile();
}

bool DataManager::HasOldDataFiles() const
{
    // Settings alone count as old data, but not as progress.
    return HasProgress() || m_playerData.exists();
}

bool DataManager::HasProgress() const
{
    return m_saveFile.exists() || m_gameData.exists();
}

DateTime DataManager::LastWritten() const
{
    // The newest of the three times, so a write to just one file is enough to move it forward.
    return std::max({m_saveFile.lastWritten(), m_playerData.lastWritten(), m_gameData.lastWritten()});
}

void DataManager::DeleteOldDataFiles()
{
    const auto remove = [](LegacyFile &file, const char *name) {
        if (!file.exists())
            return;
        Log(QStringLiteral("%1 file exists. Deleting.").arg(QLatin1String(name)));
        file.removeFile();
    };
    remove(m_saveFile, "Old Save Data");
    remove(m_gameData, "Game Data");
    remove(m_playerData, "Player Data");
}

void DataManager::LoadAllSaveData()
{
    const auto load = [this](auto &target, const char *key, const char *name) {
        Log(QStringLiteral("Loading %1 data.").arg(QLatin1String(name)));
        // A missing key gives an empty value. Each load therefore replaces what the target held
        // before, including changes that were not saved.
        target = gameValue(QLatin1String(key), std::remove_reference_t<decltype(target)>());
    };
    load(LoadedDailySaveData, "daily_save_data_key", "daily save");
    // The days sit two levels down, under language and length, so each innermost map is cleared of
    // nulls by itself.
    for (auto &[language, lengths] : LoadedDailySaveData) {
        for (auto &[length, days] : lengths)
            dropNulls(days);
    }
    load(LoadedDailyStreaksData, "daily_streaks_key", "daily streaks");
    load(LoadedDailyMaxStreaksData, "daily_max_streaks_key", "daily max streaks");
    load(LoadedEndlessSaveData, "endless_save_data_key", "endless save");
    dropNulls(LoadedEndlessSaveData);
    load(FTUEData, "ftue_key", "FTUE");
    load(ResetLevelData, "reset_level_key", "Reset Level");
    load(HintsUsageData, "hints_key", "Hints Usage");
    load(SocialChallengeData, "social_challenge_key", "social challenge");
}

void DataManager::UpdateSaveDataTimestamp()
{
    m_playerData.write(QStringLiteral("last_save_datetime_key"), localNow());
}

bool DataManager::HapticsEnabled()
{
    return playerValueKept("haptics_key", RemoteConfigManager::HapticsEnabled());
}

} // namespace Pelmora::Legacy
