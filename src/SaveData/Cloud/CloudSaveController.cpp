#include "SaveData/Cloud/CloudSaveController.h"

#include "Core/Text/DebugUtils.h"
#include "Engine/Device.h"
#include "Engine/FrameLoop.h"
#include "Engine/Json.h"
#include "Engine/Saves.h"
#include "Platform/Accounts.h"
#include "Platform/Services.h"
#include "SaveData/Cloud/CloudPayments.h"
#include "SaveData/Cloud/CloudSets.h"
#include "SaveData/Cloud/ProgressMark.h"
#include "SaveData/PaymentNotes.h"
#include "SaveData/SaveDataManager.h"
#include "Shell/RemoteConfigManager.h"

#include <QScopeGuard>

#include <algorithm>

namespace Pelmora {

using DebugUtils::Log;
using Platform::Answer;
using Platform::Failure;

namespace {

template<typename T>
const Answer<T> &logged(const Answer<T> &answer, const QString &success)
{
    if (answer)
        Log(success);
    else
        DebugUtils::LogError(QStringLiteral("Cloud save: %1").arg(answer.failure.message));
    return answer;
}

bool isUnexpected(const Failure &failure)
{
    return failure.kind == Failure::Kind::Unexpected;
}

bool isSignedInTo(const QString &account)
{
    const Platform::Accounts &accounts = *Platform::services().accounts;
    return accounts.isSignedIn() && accounts.playerId() == account;
}

} // namespace

Task<bool> CloudSaveController::CacheRemoteData()
{
    const Answer<SaveTexts> answer = co_await LoadRemoteData();
    if (isUnexpected(answer.failure))
        co_return false;
    Log(QStringLiteral("Caching remote save data."));
    StoredRemoteData = answer ? std::optional(answer.value) : std::nullopt;
    co_return true;
}

Task<Answer<SaveTexts>> CloudSaveController::LoadRemoteData()
{
    Answer<SaveTexts> answer = co_await Platform::services().cloudSave->loadAll();
    if (answer) {
        const auto keys = answer.value.keys();
        m_cloudKeys = QStringList(keys.begin(), keys.end());
        answer.value = withPaymentItems(wholeSet(answer.value), answer.value);
    }
    co_return logged(answer,
                     QStringLiteral("Remote data successfully loaded at %1s").arg(FrameLoop::instance().realTime()));
}

Task<Answer<SaveTexts>> CloudSaveController::LoadRemoteData(QStringList keys)
{
    const Answer<SaveTexts> answer = co_await Platform::services().cloudSave->load(keys);
    co_await nextFrame(); // it is compared with what is here: with years of play, that takes a while
    co_return logged(answer, QStringLiteral("Elements loaded!"));
}

static SaveTexts textsOf(const SavedRecords &records)
{
    SaveTexts texts;
    for (const auto &[key, record] : records)
        texts.insert(key, record.toJson());
    return texts;
}

Task<Answer<>> CloudSaveController::ForceSaveData(SavedRecords saveData)
{
    return send(textsOf(saveData));
}

Task<Answer<>> CloudSaveController::ForceSaveData(QString key, SavedRecord value)
{
    return send({{key, value.toJson()}});
}

Task<Answer<>> CloudSaveController::send(SaveTexts items)
{
    const Answer<> answer = co_await Platform::services().cloudSave->forceSave(items);
    co_return logged(answer, QStringLiteral("Successfully sent save data to Cloud Save."));
}

Task<bool> CloudSaveController::ForceSaveDataToCloudSave()
{
    const Answer<bool> allStored = co_await upload();
    co_return allStored &&allStored.value;
}

Task<bool> CloudSaveController::ReplaceCloudData()
{
    const Answer<bool> allStored = co_await upload(Unknown::Replace);
    co_return allStored &&allStored.value;
}

Task<bool> CloudSaveController::AgreeWithCloud()
{
    const Answer<SaveTexts> answer = co_await LoadRemoteData(QStringList(MainDataHandler::CloudSyncKey));
    if (!answer || Context.IsVisiting())
        co_return false;
    const CloudSync there = MainDataHandler::ReadCloudSync(answer.value);
    const CloudSync here = GetAgreed();
    if (!HasGoneOn() && here.balances == Context.GetBalances())
        co_return IsKnown(there); // or the next start takes over what is there
    const bool isDownloadMissing = there.account.isEmpty() && m_manager.MainDataHandler->IsFirstLaunch &&
                                   StoredRemoteData && !StoredRemoteData->isEmpty();
    if (isDownloadMissing) // progress from before there was a version
        co_return false;
    const bool isStored = co_await ForceSaveDataToCloudSave();
    co_return isStored;
}

// All as it is now: the player goes on, or the data is deleted, while it is sent. The mark goes last.
QList<SaveTexts> CloudSaveController::textsToStore(const CloudSync &sync, Unknown unknown) const
{
    QList<SaveTexts> pieces;
    for (const SavedRecords &chunk : m_manager.GetAllDataFromHandlers()) {
        pieces.append(SaveTexts());
        for (const auto &[key, record] : chunk) {
            if (key != MainDataHandler::CloudSyncKey)
                pieces.last().insert(cloudKey(key, sync.version), record.toJson());
        }
    }
    if (unknown == Unknown::Replace) { // what was paid stays with the account
        const QString player = cloudKey(PlayerKey, sync.version);
        for (SaveTexts &piece : pieces) {
            if (piece.contains(player))
                piece.insert(player, withPayments(GetPayments(), piece.value(player)));
        }
    }
    if (pieces.last().size() == Platform::CloudSave::MaxItems)
        pieces.append(SaveTexts());
    pieces.last().insert(MainDataHandler::CloudSyncKey, toJson(sync));
    return pieces;
}

std::optional<Failure> CloudSaveController::refusal(const CloudSync &there, Unknown unknown) const
{
    const auto refused = [](const char *reason) { return Failure{Failure::Kind::Validation, QLatin1String(reason)}; };
    if (unknown == Unknown::Replace) {
        const CloudSync shown = MainDataHandler::ReadCloudSync(StoredRemoteData.value_or(SaveTexts()));
        if (there.version == shown.version)
            return {};
        return refused("Another device has stored its progress since the player chose");
    }
    if (Context.IsVisiting())
        return refused("The progress here belongs to another account");
    if (there.account.isEmpty() || IsKnown(there))
        return {};
    if (HasGoneOn())
        m_manager.HasOtherProgressInCloud = true;
    return refused("Another device has stored its progress");
}

// At the next start this tells an upload that nobody heard the end of from one that has more than the files here, as
// after a full disk: then nothing is noted.
void CloudSaveController::noteBeginning(const CloudSync &there, const CloudSync &sync)
{
    CloudSync agreed = GetAgreed();
    if (there.account == sync.account && there.version != agreed.version) // an upload of which nobody heard the end
        agreed = there;
    agreed.account = sync.account;
    agreed.begun = sync.version;
    Agree(agreed);
}

// Fails for what nobody expects, which ends it, and when the progress in the cloud must not be replaced.
Task<Answer<bool>> CloudSaveController::upload(Unknown unknown)
{
    constexpr double LongestWait = 60; // for one that never ends
    co_await until([this] { return !m_isUploading; }, LongestWait);
    m_isUploading = true;
    const auto ended = qScopeGuard([this] { m_isUploading = false; });

    const QString account = Platform::services().accounts->playerId();
    const QStringList syncKey(MainDataHandler::CloudSyncKey);
    const Answer<SaveTexts> there = co_await LoadRemoteData(syncKey);
    if (!there)
        co_return there.failure;
    const CloudSync before = MainDataHandler::ReadCloudSync(there.value);
    if (const std::optional<Failure> refused = refusal(before, unknown)) {
        if (!Context.IsVisiting())
            co_await sendPayments();
        co_return logged(Answer<bool>(*refused), {});
    }
    const CloudSync sync{.account = account,
                         .version = std::max(utcNow(), before.version + TimeSpan(1)),
                         .progress = m_manager.GetProgressMark(),
                         .device = Context.GetAuthUsername(),
                         .balances = Context.GetBalances()};
    m_manager.MainDataHandler->SetLastCloudSaveSyncDateTime(localNow());
    QList<SaveTexts> pieces = textsToStore(sync, unknown);
    const QStringList noted = storedItemsOf(paymentsOf(*m_manager.PlayerDataHandler));
    if (unknown == Unknown::Refuse)
        noteBeginning(before, sync);
    m_latestUpload = sync.version;
    co_await nextFrame();

    bool allStored = true;
    for (SaveTexts &piece : pieces) {
        if (!allStored)
            piece.remove(MainDataHandler::CloudSyncKey);
        if (!isSignedInTo(account) || m_latestUpload != sync.version) // it would end in another's, or hide a newer one
            co_return logged(Answer<bool>(Failure{Failure::Kind::Service, QStringLiteral("The upload is out of date")}),
                             {});
        const Answer<> answer = co_await send(piece);
        if (isUnexpected(answer.failure))
            co_return answer.failure;
        allStored = allStored && answer;
        for (const auto &[key, text] : piece)
            m_cloudKeys.append(key);
    }
    if (allStored) {
        if (unknown == Unknown::Replace) {
            if (!StoredRemoteData)
                StoredRemoteData.emplace();
            StoredRemoteData->insert(MainDataHandler::CloudSyncKey, toJson(sync));
        } else if (isSignedInTo(account)) {
            Agree(sync);
        }
        startTask(&m_manager, remove(replacedKeys(m_cloudKeys, before.version) + noted));
    }
    Log(QStringLiteral("Data has been saved to Cloud Save"));
    co_return allStored;
}

Payments CloudSaveController::GetPayments() const
{
    const Payments there = paymentsOf(PlayerDataHandler(StoredRemoteData.value_or(SaveTexts())));
    return Context.TakesPaymentsAlong() ? joined(paymentsOf(*m_manager.PlayerDataHandler), there) : there;
}

// Without the progress that the cloud refuses.
Task<> CloudSaveController::sendPayments()
{
    const Payments known = paymentsOf(PlayerDataHandler(StoredRemoteData.value_or(SaveTexts())));
    Payments fresh = paymentsOf(*m_manager.PlayerDataHandler);
    fresh.removeIf([&](const auto &payment) { return known.contains(payment.first); });
    const SaveTexts items = paymentItems(fresh);
    for (const auto &[key, text] : items) {
        if (m_cloudKeys.contains(key))
            continue;
        SaveTexts item;
        item.insert(key, text);
        const Answer<> sent = co_await send(item);
        if (!sent)
            co_return; // the next upload tries again
        m_cloudKeys.append(key);
    }
}

QStringList CloudSaveController::storedItemsOf(const Payments &payments) const
{
    QStringList stored;
    for (const auto &[key, text] : paymentItems(payments)) {
        if (m_cloudKeys.contains(key))
            stored.append(key);
    }
    return stored;
}

Task<> CloudSaveController::remove(QStringList cloudKeys)
{
    if (cloudKeys.isEmpty())
        co_return;
    const Answer<> removed = co_await Platform::services().cloudSave->remove(cloudKeys);
    if (!logged(removed, QStringLiteral("Replaced progress removed from Cloud Save")))
        co_return; // the next upload tries again
    const QSet<QString> gone(cloudKeys.begin(), cloudKeys.end());
    m_cloudKeys.removeIf([&gone](const QString &key) { return gone.contains(key); });
}

CloudSync CloudSaveController::GetAgreed() const
{
    return m_unsaved.value_or(m_manager.MainDataHandler->GetCloudSync());
}

// Saved only with all that it speaks of: the small file may fit on a disk that has no room for the others.
void CloudSaveController::Agree(const CloudSync &sync)
{
    m_unsaved = sync;
    m_unsaved->begun = std::max(sync.begun, sync.version);
    if (!retrySaves())
        return;
    m_manager.MainDataHandler->SetCloudSync(*m_unsaved);
    m_unsaved.reset();
}

bool CloudSaveController::HasGoneOn() const
{
    return hasMoreThan(m_manager.GetProgressMark(), GetAgreed().progress);
}

bool CloudSaveController::IsKnown(const CloudSync &there) const
{
    const CloudSync here = GetAgreed();
    if (here.account != there.account)
        return false;
    if (there.device.isEmpty()) // stored before devices were told apart
        return there.version <= here.version;
    if (there.version == here.version)
        return true;
    const bool isNoted = here.begun != DateTime::minimum(); // by earlier versions never
    return there.device == Context.GetAuthUsername() && (there.version <= here.begun || !isNoted);
}

bool CloudSaveController::AvailableToSync() const
{
    const auto secondsSinceLast = [this] {
        const qint64 last = m_manager.MainDataHandler->GetLastCloudSaveSyncDateTime().instant();
        return TimeSpan(utcNow().ticks() - last).totalSeconds();
    };
    return Context.IsLinkedWithAnyProvider() &&
           secondsSinceLast() >= RemoteConfigManager::CloudSaveWriteCooldownSeconds() && Context.GameLoaded();
}

Task<bool> CloudSaveController::SaveDataToCloudSave()
{
    if (!AvailableToSync())
        co_return false;
    const Answer<bool> allStored = co_await upload();
    if (allStored)
        Context.RequestServerDataOverride();
    co_return allStored &&allStored.value;
}

Task<> CloudSaveController::SaveOnLeaving()
{
    const double sinceLast = (utcNow() - m_left).totalSeconds();
    const bool isDue = sinceLast < 0 || sinceLast >= RemoteConfigManager::CloudSaveWriteCooldownSeconds();
    if (!isDue || !Context.IsLinkedWithAnyProvider() || !Context.GameLoaded() || !HasGoneOn())
        co_return;
    m_left = utcNow();
    const bool isStored = co_await ForceSaveDataToCloudSave();
    if (isStored)
        Context.RequestServerDataOverride();
    else
        m_left = DateTime::minimum(); // the next time tries again
}

} // namespace Pelmora
