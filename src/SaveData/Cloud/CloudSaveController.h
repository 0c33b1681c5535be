#pragma once

#include "Platform/CloudSave.h"
#include "SaveData/MainDataHandler.h"
#include "SaveData/PaymentNotes.h"

#include <functional>
#include <optional>

namespace Pelmora {

struct CloudMark;
class SaveDataManager;
using SaveTexts = Platform::CloudItems;

// Answers that only features above the save data can give. Start-up fills them in.
struct CloudSaveContext
{
    std::function<bool()> IsLinkedWithAnyProvider = [] { return false; };
    std::function<QString()> GetAuthUsername = [] { return QString(); };
    std::function<bool()> GameLoaded = [] { return false; }; // the main menu has been shown in this run
    std::function<void()> RequestServerDataOverride = [] {}; // the wallet's balances follow the save data
    std::function<OrderedMap<QString, qint64>()> GetBalances = [] { return OrderedMap<QString, qint64>(); };
    // Of the currencies that neither grow by themselves nor end with an event, with what is owed.
    std::function<OrderedMap<QString, qint64>()> GetSavings = [] { return OrderedMap<QString, qint64>(); };
    std::function<void()> TakeOverBalances = [] {}; // see TakenOver.h
    // The progress here belongs to another account than the one signed in, which is only looked at.
    std::function<bool()> IsVisiting = [] { return false; };
    // What was paid for with the progress here belongs to the account that is signed in, too.
    std::function<bool()> TakesPaymentsAlong = [] { return true; };
};

// Keeps a copy of all save data in the cloud, one item for each save key.
class CloudSaveController
{
public:
    explicit CloudSaveController(SaveDataManager &manager) : m_manager(manager) {}

    CloudSaveContext Context;

    // What the cloud held at the last download, all from one upload; nothing after one that failed.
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
    TaskHandle Leaving;     // the upload that began when the game was left
    Task<> SaveOnLeaving(); // the player may take up another phone next: what is new here, every few minutes at most
    // Whatever the cloud holds goes, and this device still does not know the account: the player brings progress to it.
    // Refused when another device has stored something since the progress there was shown.
    Task<bool> ReplaceCloudData();
    // Uploads what is new here. False when the cloud lacks it, or has another device's progress.
    Task<bool> AgreeWithCloud();
    // Whether another device has stored progress that this one doesn't know; false without an answer.
    Task<bool> HasNewsFromOthers();

    Payments GetPayments() const; // of the account: those in the cloud, and those here if they belong to it
    CloudSync GetAgreed() const;  // the state of the cloud that this device knows
    void Agree(const CloudSync &sync);
    bool IsKnown(const CloudSync &there) const; // this device stored that state itself, or took it over
    bool HasGoneOn() const;                     // something was reached here since

private:
    Task<Platform::Answer<>> send(SaveTexts items);
    Task<Platform::Answer<CloudMark>> askMark(); // as it is in the cloud now
    enum class Unknown { Refuse, Replace };      // progress that another device has stored
    Task<Platform::Answer<bool>> upload(Unknown unknown = Unknown::Refuse);
    std::optional<Platform::Failure> refusal(const CloudSync &there, Unknown unknown) const;
    SaveTexts textsToStore(Unknown unknown) const;
    Task<> sendPayments();
    QStringList storedItemsOf(const Payments &payments) const;
    void noteBeginning(const CloudSync &there, const CloudSync &sync);
    Task<> remove(QStringList cloudKeys);

    SaveDataManager &m_manager;
    std::optional<CloudSync> m_unsaved;          // agreed with the cloud, while files here still can't be written
    DateTime m_latestUpload;                     // its version
    DateTime m_incomplete = DateTime::maximum(); // version in the cloud that lacks some of its items
    bool m_isUploading = false;
    DateTime m_left;         // when the last upload on leaving began
    QStringList m_cloudKeys; // that were seen or stored
};

} // namespace Pelmora
