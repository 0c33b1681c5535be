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

// Functions of features that the save data can't depend on. They are set at start-up.
struct CloudSaveContext
{
    std::function<bool()> IsLinkedWithAnyProvider = [] { return false; };
    std::function<QString()> GetAuthUsername = [] { return QString(); };
    std::function<bool()> GameLoaded = [] { return false; }; // the main menu has been shown since the start
    std::function<void()> SyncWallet = [] {};                // in both directions, after an upload
    std::function<OrderedMap<QString, qint64>()> GetBalances = [] { return OrderedMap<QString, qint64>(); };
    // Returns whether the wallet knows what the player has in the cloud. Asks for it if necessary.
    std::function<Task<bool>()> CompleteWallet = []() -> Task<bool> { co_return true; };
    // Makes the balances that are being uploaded win over the former ones in the cloud's wallet.
    std::function<void(const OrderedMap<QString, qint64> &former)> NoteFormerBalances = [](const auto &) {};
    std::function<void()> KeepBalances = [] {}; // the same, over all that the cloud's wallet contains
    // Balances including what is owed, without lives, which regenerate.
    std::function<OrderedMap<QString, qint64>()> GetSavings = [] { return OrderedMap<QString, qint64>(); };
    // The same without the letter board's keys, which each event starts with.
    std::function<OrderedMap<QString, qint64>()> GetLastingSavings = [] { return OrderedMap<QString, qint64>(); };
    std::function<void()> TakeOverBalances = [] {}; // see TakenOver.h
    // The progress here belongs to a different account than the one signed in, whose progress is only being viewed.
    std::function<bool()> IsVisiting = [] { return false; };
    // Payments made with the progress here also belong to the signed-in account.
    std::function<bool()> TakesPaymentsAlong = [] { return true; };
};

// Keeps a copy of all save data in the cloud, with one item for each save key.
class CloudSaveController
{
public:
    explicit CloudSaveController(SaveDataManager &manager) : m_manager(manager) {}

    CloudSaveContext Context;

    // The cloud data of the last download, all from the same upload. Empty if the download failed.
    std::optional<SaveTexts> StoredRemoteData = SaveTexts{};
    void DeleteCachedRemoteData() { StoredRemoteData.reset(); }

    Task<bool> CacheRemoteData(); // false after an unexpected error, which keeps the old copy
    Task<Platform::Answer<SaveTexts>> LoadRemoteData();
    Task<Platform::Answer<SaveTexts>> LoadRemoteData(QStringList keys);

    Task<Platform::Answer<>> ForceSaveData(SavedRecords saveData); // at most 20 records
    Task<Platform::Answer<>> ForceSaveData(QString key, SavedRecord value);

    // Both return whether everything was stored.
    Task<bool> ForceSaveDataToCloudSave();
    Task<bool> SaveDataToCloudSave(); // only from time to time: see AvailableToSync()
    bool AvailableToSync() const;
    TaskHandle Leaving; // the upload that started when the player left the game
    // Uploads new progress, as the player may continue on another phone; every few minutes on average.
    Task<> SaveOnLeaving();
    // Uploads the progress to an account that the player is moving it to, replacing whatever is there. This device
    // still doesn't count that state as known. Refused if another device has uploaded since the player was shown the
    // progress there.
    Task<bool> ReplaceCloudData();
    // Uploads new progress. Returns false if that fails, or if the cloud has another device's progress.
    Task<bool> AgreeWithCloud();
    // Whether another device has uploaded progress that this one doesn't know.
    Task<Platform::Answer<bool>> HasNewsFromOthers();
    // Whether the progress here was compared with that in the cloud since the start, which doesn't wait for a slow
    // connection, and since the player last returned to the game.
    bool IsCompared = false;

    Payments GetPayments() const; // of the account: those in the cloud, and those here if they belong to it
    CloudSync GetAgreed() const;  // the state of the cloud that this device knows
    void Agree(const CloudSync &sync);
    // The progress mark has changed, but not because of the player: see DoneByItself.h. Returns whether the cloud has
    // everything from before, or gets it with the upload in progress.
    bool NoteDoneByItself(const QString &before, const QString &now);
    void NoteArrival(const CloudSync &there);       // of an upload whose answer got lost, if that state includes it
    bool IsKnown(const CloudSync &there) const;     // this device uploaded it, took it over, or knew the same progress
    bool HasGoneOn() const;                         // there is new progress here since then
    bool HasMoreThan(const CloudSync &there) const; // taking over that state would lose progress

private:
    Task<Platform::Answer<>> send(SaveTexts items);
    Task<Platform::Answer<CloudMark>> askMark(); // the current one in the cloud
    enum class Unknown { Refuse, Replace };      // what to do with progress that another device has uploaded
    Task<Platform::Answer<bool>> upload(Unknown unknown = Unknown::Refuse);
    Task<Platform::Answer<>> sendChecked(SaveTexts piece, DateTime before, CloudSync sync, Unknown unknown);
    bool isStoredAgain(const CloudSync &there) const;
    std::optional<Platform::Failure> refusal(const CloudSync &there, Unknown unknown) const;
    SaveTexts textsToStore(Unknown unknown) const;
    Task<> sendPayments();
    QStringList storedItemsOf(const Payments &payments) const;
    void noteBeginning(const CloudSync &there, const CloudSync &sync);
    Task<> remove(QStringList cloudKeys);

    SaveDataManager &m_manager;
    std::optional<CloudSync> m_unsaved;          // agreed with the cloud, but files here can't be written yet
    DateTime m_latestUpload;                     // its version
    QString m_latestProgress;                    // its progress mark
    DateTime m_incomplete = DateTime::maximum(); // a version in the cloud with missing items
    bool m_isUploading = false;
    double m_leavingDue = 0; // when the next upload on leaving would be due if they were evenly spaced, in steady time
    QStringList m_cloudKeys; // keys known to be in the cloud
};

} // namespace Pelmora
