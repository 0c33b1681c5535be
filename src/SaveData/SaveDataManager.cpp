#include "SaveData/SaveDataManager.h"

#include "Core/Text/DebugUtils.h"
#include "Engine/Files.h"
#include "Engine/FrameLoop.h"
#include "Engine/Saves.h"
#include "Platform/CloudSave.h"
#include "SaveData/BattlePassDataHandler.h"
#include "SaveData/Cloud/CloudSaveController.h"
#include "SaveData/Cloud/EarlierVersions.h"
#include "SaveData/DailyDataHandler.h"
#include "SaveData/DailyRewardDataHandler.h"
#include "SaveData/EndlessDataHandler.h"
#include "SaveData/ExchangeStoreDataHandler.h"
#include "SaveData/FreeCarouselDataHandler.h"
#include "SaveData/FtueTutorialDataHandler.h"
#include "SaveData/HintsDataHandler.h"
#include "SaveData/LeaderboardDataHandler.h"
#include "SaveData/Legacy/DataManager.h"
#include "SaveData/Legacy/SaveDataConverter.h"
#include "SaveData/LinkedDevicesDataHandler.h"
#include "SaveData/MainDataHandler.h"
#include "SaveData/MilestoneBundleDataHandler.h"
#include "SaveData/ModesDataHandler.h"
#include "SaveData/NormalModeDataHandler.h"
#include "SaveData/PlayerDataHandler.h"
#include "SaveData/PlayerStatsDataHandler.h"
#include "SaveData/RouletteDataHandler.h"
#include "SaveData/SeltraneDataHandler.h"
#include "SaveData/SocialChallengeDataHandler.h"
#include "SaveData/TemporaryDataHandler.h"
#include "SaveData/TrelluneDataHandler.h"
#include "SaveData/WordRunDataHandler.h"

#include <algorithm>

namespace Pelmora {

using DebugUtils::Log;

SaveDataManager::SaveDataManager(QObject *parent) : QObject(parent)
{
    connect(&FrameLoop::instance(), &FrameLoop::paused, this, [this] {
        for (BaseDataHandler *handler : _dataHandlers)
            handler->JoinFiles();
        if (CloudSaveController && !CloudSaveController->Leaving.isRunning())
            CloudSaveController->Leaving = startTask(this, CloudSaveController->SaveOnLeaving());
    });
}
SaveDataManager::~SaveDataManager()
{
    stopTasks(this); // uploads use the handlers
}

QString SaveDataManager::SaveDataDirectory()
{
    return dataDirectory() + QStringLiteral("/Pelmora/SaveData");
}

Task<> SaveDataManager::Initialize()
{
    InitializeMembers();
    HandleDataConversion();
    co_return;
}

void SaveDataManager::HandleDataConversion()
{
    bool isConverting = false;
    SaveAsOne together; // the old files are removed in the same change that saves their progress in the new place
    try {
        Legacy::DataManager oldDataManager;
        oldDataManager.Initialize();
        if (!oldDataManager.HasOldDataFiles()) {
            Log(QStringLiteral("Player has no old data files. Skipping conversion."));
        } else {
            Log(QStringLiteral("Player has old data files. Starting conversion."));
            isConverting = true;
            emit OnDataConversionStart();
            Legacy::ConvertSaveData(oldDataManager, *this);
        }
    } catch (const std::exception &exception) { // the game continues and keeps the files
        DebugUtils::LogException(exception);
        together.discard();
    }
    if (isConverting)
        emit OnDataConversionEnd();
}

void SaveDataManager::InitializeMembers()
{
    const auto create = [this](auto &handler, const char *logName, const auto &...fileName) {
        using Handler = typename std::remove_reference_t<decltype(handler)>::element_type;
        handler = std::make_unique<Handler>(fileName...);
        Log(QStringLiteral("%1 Initialized.").arg(QLatin1String(logName)));
        if constexpr (std::is_base_of_v<BaseDataHandler, Handler>)
            _dataHandlers.push_back(handler.get());
    };
    _dataHandlers.clear();
    create(MainDataHandler, "MainData", "Main");
    create(TemporaryDataHandler, "TemporaryData");
    create(PlayerDataHandler, "PlayerData", "Player");
    create(PlayerStatsDataHandler, "PlayerStatsData", "PlayerStats");
    create(DailyDataHandler, "DailyData", "Daily");
    create(DailyRewardDataHandler, "DailyRewardData", "DailyReward");
    create(EndlessDataHandler, "EndlessData", "Endless");
    create(FtueTutorialDataHandler, "FtueTutorialData", "FTUETutorial");
    create(SocialChallengeDataHandler, "ChallengeData", "SocialChallenge");
    create(HintsDataHandler, "HintsData", "Hints");
    create(CompetitionsDataHandler, "CompetitionsData", "Competitions");
    create(RouletteDataHandler, "RouletteData", "Roulette");
    create(WordRunDataHandler, "WordRunData", "Wordrun");
    create(SeltraneDataHandler, "SeltraneData", "Seltrane");
    create(TrelluneDataHandler, "Trellune", "Trellune");
    create(NormalModeDataHandler, "Normal Mode", "NormalMode");
    create(BattlePassDataHandler, "BattlePassData", "BattlePass");
    create(MilestoneBundleDataHandler, "MilestoneBundleData", "MilestoneBundle");
    create(LinkedDevicesDataHandler, "LinkedDevicesData", "LinkedDevices");
    create(FreeCarouselDataHandler, "FreeCarouselData", "FreeCarousel");
    create(ExchangeStoreDataHandler, "ExchangeStoreData", "ExchangeStore");
    create(ModesDataHandler, "ModesData", "Modes");

    // In the cloud, the word run has always been stored before these two.
    const auto competitions = std::ranges::find(_dataHandlers, CompetitionsDataHandler.get());
    std::rotate(competitions, competitions + 2, competitions + 3);
    CloudSaveController = std::make_unique<Pelmora::CloudSaveController>(*this);
    if (MainDataHandler->IsFirstLaunch)
        noteNewInstallation();
}

void SaveDataManager::ForceDeleteAllLocalData()
{
    const SaveAsOne together;
    for (BaseDataHandler *handler : _dataHandlers)
        handler->ForceDeleteLocalData();
}

QList<SavedRecords> SaveDataManager::GetAllDataFromHandlers() const
{
    QList<SavedRecords> chunks = {{}};
    QStringList keys;
    for (const BaseDataHandler *handler : _dataHandlers) {
        if (handler == LinkedDevicesDataHandler.get() && LinkedDevicesDataHandler->GetLinkedDevices()->isEmpty())
            continue;
        for (const auto &[key, record] : handler->GetLoadedData()) {
            if (chunks.last().size() == Platform::CloudSave::MaxItems)
                chunks.append(SavedRecords());
            chunks.last().insert(key, record);
            keys.append(key);
        }
    }
    Log(QStringLiteral("Cloud Save Elements: %1").arg(keys.join(QStringLiteral(", "))));
    Log(QStringLiteral("Cloud Save Elements Length: %1").arg(chunks.size()));
    return chunks;
}

} // namespace Pelmora
