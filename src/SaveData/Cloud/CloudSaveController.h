#pragma once

#include "Platform/CloudSave.h"
#include "SaveData/Base/SavedRecord.h"

#include <functional>
#include <optional>

namespace Pelmora {

class SaveDataManager;
struct CloudSync;
using SaveTexts = Platform::CloudItems;

// Answers that only features above the save data can give. Start-up fills them in.
struct CloudSaveContext
{
    std::function<bool()> IsLinkedWithAnyProvider = [] { return false; };
    std::function<QString()> GetAuthUsername = [] { return QString(); };
    std::function<bool()> GameLoaded = [] { return false; }; // the main menu has been shown in this run
    std::function<void()> RequestServerDataOverride = [] {}; // the wallet's balances follow the save data
    std::function<OrderedMap<QString, qint64>()> GetBalances = [] { return OrderedMap<QString, qint64>(); };
    std::function<void()> TakeOverBalances = [] {}; // see TakenOver.h
};

// Keeps a copy of all save data in the cloud, one item for each save key.
class CloudSaveController
{
public:
    explicit CloudSaveController(SaveDataManager &manager) : m_manager(manager) {}

    CloudSaveContext Context;

    // What the cloud held at the last download; nothing after one that failed.
    std::optional<SaveTexts> StoredRemoteData = SaveTexts{};
    void DeleteCachedRemoteData() { StoredRemoteData.reset(); }

    Task<bool> CacheRemoteData(); // false after an error that nobody expects; the old copy then stays
    Task<Platform::Answer<SaveTexts>> LoadRemoteData();
    Task<Platform::Answer<SaveTexts>> LoadRemoteData(QStringList keys);

    Task<Platform::Answer<>> ForceSaveData(SavedRecords saveData); // at most 20 records
    Task<Platform::Answer<>> ForceSaveData(QString key, SavedRecord value);

    // Both answer whether everything was stored.
    Task<bool> ForceSaveDataToCloudSave();
    Task<bool> SaveDataToCloudSave(); // now and then only: see AvailableToSync
    bool AvailableToSync() const;
    // Whatever the cloud holds goes, and this device still does not know the account: the player brings progress to it.
    Task<bool> ReplaceCloudData();
    // Uploads what is new here. False when the cloud lacks it, or has another device's progress.
    Task<bool> AgreeWithCloud();

    bool IsKnown(const CloudSync &there) const; // this device stored that state itself, or took it over

private:
    Task<Platform::Answer<>> send(SaveTexts items);
    enum class Unknown { Refuse, Replace }; // progress that another device has stored
    Task<Platform::Answer<bool>> upload(Unknown unknown = Unknown::Refuse);
    QList<SaveTexts> textsToStore(CloudSync &sync) const; // and says in it what they are

    SaveDataManager &m_manager;
    DateTime m_latestUpload; // its version; others may still be under way
};

} // namespace Pelmora
