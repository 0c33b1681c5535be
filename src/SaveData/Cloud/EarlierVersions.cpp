#include "SaveData/Cloud/EarlierVersions.h"

#include "Core/Text/DebugUtils.h"
#include "Engine/Json.h"
#include "Engine/Preferences.h"
#include "Platform/Accounts.h"
#include "Platform/Services.h"
#include "SaveData/Cloud/CloudSaveController.h"
#include "SaveData/PlayerStatsDataHandler.h"
#include "SaveData/SaveDataManager.h"

namespace Pelmora {

using DebugUtils::Log;

namespace {

// Where a phone notes which unmarked progress it took over: the time of its upload. Empty on a new installation that
// hasn't taken over any.
const QString UnmarkedKey = QStringLiteral("UnmarkedProgressTakenOver");

// Each upload has its own time. It is only missing if the upload was interrupted.
QByteArray uploadTime(const SaveTexts &unmarkedData)
{
    return unmarkedData.value(MainDataHandler::LastRemoteSyncDateTimeKey, toJson(DateTime()));
}

// The account was last used on another device. Its progress in the cloud then takes precedence, as on a first launch.
bool wasLinkedElsewhere(const SaveTexts &remoteData, const QString &thisDevice)
{
    const auto stats = remoteData.find(PlayerStatsDataHandler::PlayerStatsDataKey);
    if (stats == remoteData.end())
        return false;
    Log(QStringLiteral("Loading stats data"));
    const auto record = parseJson<PlayerStats>(stats->second);
    if (!record || record->allLinkedDeviceIDs.isEmpty() || record->allLinkedDeviceIDs.last() == thisDevice)
        return false;
    Log(QStringLiteral("Simulating Like it's first launch!"));
    return true;
}

bool wasPlayedSinceUpdate(const SaveDataManager &saves)
{
    return saves.MainDataHandler->GetLastPlayed().time != DateTime(); // earlier versions didn't note it
}

// Whether another phone has uploaded since this one did.
bool isUploadedLater(const SaveTexts &remoteData, const SaveDataManager &saves)
{
    const auto time = parseJson<DateTime>(uploadTime(remoteData));
    return time && time->instant() > saves.MainDataHandler->GetLastCloudSaveSyncDateTime().instant();
}

bool isNewInstallation()
{
    const Preferences &preferences = Preferences::instance();
    return preferences.has(UnmarkedKey) && preferences.getText(UnmarkedKey).isEmpty();
}

} // namespace

void noteNewInstallation()
{
    Preferences::instance().setText(UnmarkedKey, {});
    Preferences::instance().saveNow(); // a game that is killed now must not look like an updated one
}

void noteTakenOver(const SaveTexts &remoteData)
{
    if (!remoteData.contains(MainDataHandler::CloudSyncKey)) // otherwise the mark tells
        Preferences::instance().setText(UnmarkedKey, QString::fromUtf8(uploadTime(remoteData)));
}

bool wasTakenOver(const SaveTexts &remoteData)
{
    return Preferences::instance().getText(UnmarkedKey) == QString::fromUtf8(uploadTime(remoteData));
}

bool isFromEarlierVersion(const SaveDataManager &saves)
{
    return saves.CloudSaveController->GetAgreed().account.isEmpty() && !isNewInstallation();
}

QStringList itemsForMark()
{
    return {MainDataHandler::CloudSyncKey, MainDataHandler::LastRemoteSyncDateTimeKey,
            PlayerStatsDataHandler::PlayerStatsDataKey};
}

CloudSync markOf(const SaveTexts &remoteData, const SaveDataManager &saves)
{
    CloudSync mark = MainDataHandler::ReadCloudSync(remoteData);
    const CloudSaveController &cloud = *saves.CloudSaveController;
    const bool isUnmarked = mark.account.isEmpty() && !remoteData.isEmpty();
    if (!isUnmarked || !cloud.GetAgreed().account.isEmpty() || wasTakenOver(remoteData))
        return mark;
    const bool isNew = isNewInstallation();
    const bool isFromElsewhere = !isNew && wasLinkedElsewhere(remoteData, cloud.Context.GetAuthUsername());
    if (isNew || isFromElsewhere || isUploadedLater(remoteData, saves))
        mark.account = Platform::services().accounts->playerId();
    if (isFromElsewhere && !wasPlayedSinceUpdate(saves))
        mark.progress = saves.GetProgressMark(); // so that it replaces the progress here without a question
    return mark;
}

} // namespace Pelmora
