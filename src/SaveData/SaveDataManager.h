#pragma once

#include "Core/Core.h"
#include "Engine/Service.h"
#include "Engine/Task.h"
#include "Platform/CloudSave.h"
#include "SaveData/Base/SavedRecord.h"

#include <QObject>

#include <memory>
#include <optional>
#include <tuple>

namespace Pelmora {

class BaseDataHandler;
class BattlePassDataHandler;
class CloudSaveController;
class DailyDataHandler;
class DailyRewardDataHandler;
class EndlessDataHandler;
class ExchangeStoreDataHandler;
class FreeCarouselDataHandler;
class FtueTutorialDataHandler;
class HintsDataHandler;
class LinkedDevicesDataHandler;
class MainDataHandler;
class MilestoneBundleDataHandler;
class ModesDataHandler;
class NormalModeDataHandler;
class PlayerDataHandler;
class PlayerStatsDataHandler;
class RouletteDataHandler;
class SeltraneDataHandler;
class SocialChallengeDataHandler;
class TemporaryDataHandler;
class TrelluneDataHandler;
class WordRunDataHandler;
namespace Saved {
class LeaderboardDataHandler;
}

// Owns the save data of all features. Include the header of the handler that you need:
//
//     saved<PlayerDataHandler>().SetLanguage(language);
class SaveDataManager : public QObject, public Service<SaveDataManager>
{
    Q_OBJECT

public:
    explicit SaveDataManager(QObject *parent = nullptr);
    ~SaveDataManager() override;

    static QString SaveDataDirectory();

    Task<> Initialize(); // fill GameManager's list of languages first

    // These exist from Initialize() on.
    std::unique_ptr<Pelmora::MainDataHandler> MainDataHandler;
    std::unique_ptr<Pelmora::TemporaryDataHandler> TemporaryDataHandler;
    std::unique_ptr<Pelmora::PlayerDataHandler> PlayerDataHandler;
    std::unique_ptr<Pelmora::PlayerStatsDataHandler> PlayerStatsDataHandler;
    std::unique_ptr<Pelmora::DailyDataHandler> DailyDataHandler;
    std::unique_ptr<Pelmora::DailyRewardDataHandler> DailyRewardDataHandler;
    std::unique_ptr<Pelmora::EndlessDataHandler> EndlessDataHandler;
    std::unique_ptr<Pelmora::FtueTutorialDataHandler> FtueTutorialDataHandler;
    std::unique_ptr<Pelmora::SocialChallengeDataHandler> SocialChallengeDataHandler;
    std::unique_ptr<Pelmora::HintsDataHandler> HintsDataHandler;
    std::unique_ptr<Saved::LeaderboardDataHandler> CompetitionsDataHandler;
    std::unique_ptr<Pelmora::RouletteDataHandler> RouletteDataHandler;
    std::unique_ptr<Pelmora::WordRunDataHandler> WordRunDataHandler;
    std::unique_ptr<Pelmora::SeltraneDataHandler> SeltraneDataHandler;
    std::unique_ptr<Pelmora::TrelluneDataHandler> TrelluneDataHandler;
    std::unique_ptr<Pelmora::NormalModeDataHandler> NormalModeDataHandler;
    std::unique_ptr<Pelmora::BattlePassDataHandler> BattlePassDataHandler;
    std::unique_ptr<Pelmora::MilestoneBundleDataHandler> MilestoneBundleDataHandler;
    std::unique_ptr<Pelmora::LinkedDevicesDataHandler> LinkedDevicesDataHandler;
    std::unique_ptr<Pelmora::FreeCarouselDataHandler> FreeCarouselDataHandler;
    std::unique_ptr<Pelmora::ExchangeStoreDataHandler> ExchangeStoreDataHandler;
    std::unique_ptr<Pelmora::ModesDataHandler> ModesDataHandler; // for modes without a handler of their own
    std::unique_ptr<Pelmora::CloudSaveController> CloudSaveController;

    auto allHandlers() const
    {
        return std::tie(MainDataHandler, TemporaryDataHandler, PlayerDataHandler, PlayerStatsDataHandler,
                        DailyDataHandler, DailyRewardDataHandler, EndlessDataHandler, FtueTutorialDataHandler,
                        SocialChallengeDataHandler, HintsDataHandler, CompetitionsDataHandler, RouletteDataHandler,
                        WordRunDataHandler, SeltraneDataHandler, TrelluneDataHandler, NormalModeDataHandler,
                        BattlePassDataHandler, MilestoneBundleDataHandler, LinkedDevicesDataHandler,
                        FreeCarouselDataHandler, ExchangeStoreDataHandler, ModesDataHandler);
    }

    void ForceDeleteAllLocalData();
    QList<SavedRecords> GetAllDataFromHandlers() const; // for the cloud, in chunks of at most 20 records
    // Empty: everything is uploaded together.
    QList<SavedRecords> GetChangedDataFromHandlers() const { return {SavedRecords()}; }

    // Call this with the result of the sign-in at start-up. It starts the download from the cloud. Only the first call
    // counts.
    void HandleUserLogin(bool didSignIn);
    std::optional<TaskHandle> RemoteDataLoadTask; // the download; empty if none was started
    Task<> ConsolidateWhenLoaded();               // waits for the download and merges the result

    void ConsolidateLocalAndRemoteData();
    // Both this device and another one have new progress since they last synced. Nothing is merged or uploaded until
    // the player has chosen one of them.
    bool HasOtherProgressInCloud = false;
    void OverwriteLocalDataWithRemoteData(); // the player chose the progress in the cloud
    // The balances that belong to the progress in the cloud. Empty: those of the wallet in the cloud.
    OrderedMap<QString, qint64> GetRemoteBalances() const;
    // The player chose the progress here; the next upload replaces that in the cloud.
    void KeepLocalData();
    QString GetProgressMark(bool withSavings = true) const; // changes whenever the player makes progress
    Task<bool> PushLocalDataToCloudSave(); // false if the upload is incomplete: then keep the local data
    void StartPush();                      // the same without waiting

signals:
    void OnDataConversionStart(); // only if there are older save files
    void OnDataConversionEnd();

private:
    void InitializeMembers();
    void HandleDataConversion();
    void mergeUnmarkedData(bool isFromElsewhere);
    void agreeWithCloud();
    void takeOverBalances(const OrderedMap<QString, qint64> &balances);
    Task<> loadRemoteData();
    Task<> push();

    std::vector<BaseDataHandler *> _dataHandlers; // in upload order
    bool m_handledLogin = false;
    bool m_remoteDataLoaded = false;
};

template<typename Handler>
Handler &saved()
{
    return *std::get<const std::unique_ptr<Handler> &>(SaveDataManager::Instance()->allHandlers());
}

} // namespace Pelmora
