#include "SaveData/Cloud/CloudSaveController.h"

#include "Core/Text/DebugUtils.h"
#include "Engine/Device.h"
#include "Engine/FrameLoop.h"
#include "Engine/Json.h"
#include "Engine/LongestWait.h"
#include "Engine/Saves.h"
#include "Platform/Accounts.h"
#include "Platform/Question.h"
#include "Platform/Repeat.h"
#include "Platform/Services.h"
#include "SaveData/Cloud/CloudPayments.h"
#include "SaveData/Cloud/CloudSets.h"
#include "SaveData/Cloud/EarlierVersions.h"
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
    Answer<SaveTexts> answer;
    std::optional<SaveTexts> whole;
    for (int tries = 3; tries > 0 && !whole; --tries) { // another device may have replaced items in the meantime
        const Platform::Question question;
        answer = co_await Platform::repeated([] { return Platform::services().cloudSave->loadAll(); });
        if (!answer)
            break;
        if (question.isOld()) {
            answer = Failure{Failure::Kind::Network, QStringLiteral("The answer took too long")};
            continue;
        }
        const auto keys = answer.value.keys();
        m_cloudKeys = QStringList(keys.begin(), keys.end());
        whole = wholeSet(answer.value);
    }
    if (answer && !whole) {
        DebugUtils::LogError(QStringLiteral("Cloud save: the progress there is not complete"));
        m_incomplete = readMark(answer.value).version;
    }
    if (answer)
        answer.value = withPaymentItems(whole.value_or(SaveTexts()), answer.value);
    co_return logged(answer,
                     QStringLiteral("Remote data successfully loaded at %1s").arg(FrameLoop::instance().realTime()));
}

Task<Answer<SaveTexts>> CloudSaveController::LoadRemoteData(QStringList keys)
{
    const auto request = [&keys] { return Platform::services().cloudSave->load(keys); };
    const Answer<SaveTexts> answer = co_await Platform::repeated(request);
    co_await nextFrame(); // the caller compares it with the local data, which takes a while after years of play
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

Task<Answer<CloudMark>> CloudSaveController::askMark()
{
    for (;;) {
        const Platform::Question question;
        const Answer<SaveTexts> answer = co_await LoadRemoteData(itemsForMark());
        if (!answer)
            co_return answer.failure;
        if (question.isOld())
            continue;
        CloudMark there = readMark(answer.value);
        if (there.account.isEmpty())
            static_cast<CloudSync &>(there) = markOf(answer.value, m_manager);
        NoteArrival(there);
        co_return there;
    }
}

Task<Answer<bool>> CloudSaveController::HasNewsFromOthers()
{
    for (;;) {
        const DateTime agreed = GetAgreed().version;
        const Answer<CloudMark> there = co_await askMark();
        if (!there)
            co_return there.failure;
        if (agreed != GetAgreed().version) // an upload of this phone ended meanwhile: the answer may be from before it
            continue;
        co_return !Context.IsVisiting() && there.value.version != m_incomplete && !there.value.account.isEmpty() &&
            !IsKnown(there.value);
    }
}

Task<bool> CloudSaveController::AgreeWithCloud()
{
    const Answer<CloudMark> there = co_await askMark();
    if (!there || Context.IsVisiting())
        co_return false;
    // Lives and keys change without the player, so they are no reason for an upload. Rewards that are owed count
    // already, because the wallet may pay them before it asks again.
    const auto agreed = GetAgreed().balances;
    const bool isSpentOrEarned = std::ranges::any_of(
        Context.GetLastingSavings(), [&agreed](const auto &each) { return each.second != agreed.value(each.first); });
    if (!HasGoneOn() && !isSpentOrEarned)
        co_return IsKnown(there.value); // otherwise the next start takes over the progress in the cloud
    const Platform::Question question;
    const bool isStored = co_await ForceSaveDataToCloudSave();
    if (!isStored || !question.isOld())
        co_return isStored;
    const Answer<CloudMark> now = co_await askMark(); // this phone may have slept while another one uploaded
    const bool isStillAgreed = now && now.value.version == GetAgreed().version;
    co_return isStillAgreed;
}

// A copy of the current data, because it may change or be deleted during the upload.
SaveTexts CloudSaveController::textsToStore(Unknown unknown) const
{
    SaveTexts texts;
    for (const SavedRecords &chunk : m_manager.GetAllDataFromHandlers()) {
        for (const auto &[key, record] : chunk)
            texts.insert(key, record.toJson());
    }
    texts.remove(MainDataHandler::CloudSyncKey);
    if (unknown == Unknown::Replace) // payments stay with the account
        texts.insert(PlayerKey, withPayments(GetPayments(), texts.value(PlayerKey)));
    return texts;
}

// The mark is sent last.
static QList<SaveTexts> requestsFor(const SaveTexts &items, const CloudMark &mark)
{
    QList<SaveTexts> requests = {{}};
    const auto add = [&requests](const QString &key, const QByteArray &text) {
        if (requests.last().size() == Platform::CloudSave::MaxItems)
            requests.append(SaveTexts());
        requests.last().insert(key, text);
    };
    for (const auto &[key, text] : items)
        add(key, text);
    add(MainDataHandler::CloudSyncKey, markItem(mark));
    return requests;
}

std::optional<Failure> CloudSaveController::refusal(const CloudSync &there, Unknown unknown) const
{
    const auto refused = [](const char *reason) { return Failure{Failure::Kind::Validation, QLatin1String(reason)}; };
    if (there.version == m_incomplete) // nobody can continue from an incomplete upload
        return {};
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
    if (HasMoreThan(there))
        m_manager.HasOtherProgressInCloud = true;
    return refused("Another device has stored its progress");
}

// Lets the next start recognise an upload whose result never arrived. Nothing is noted if the files here can't be
// written, for example on a full disk: the upload then contains more than they do.
void CloudSaveController::noteBeginning(const CloudSync &there, const CloudSync &sync)
{
    CloudSync agreed = GetAgreed();
    // An upload whose result never arrived, or the same progress from another device.
    if (there.account == sync.account && there.version != agreed.version)
        agreed = there;
    agreed.account = sync.account;
    agreed.begun = sync.version;
    agreed.begunProgress = sync.progress;
    Agree(agreed);
}

// Another device may have continued from that upload: then this one has nothing of its own.
void CloudSaveController::NoteArrival(const CloudSync &there)
{
    CloudSync agreed = GetAgreed();
    const QString device = Context.GetAuthUsername();
    if (agreed.account != there.account || agreed.begun <= agreed.version ||
        there.included.value(device) != agreed.begun)
        return;
    agreed.version = agreed.begun;
    agreed.progress = std::exchange(agreed.begunProgress, {});
    agreed.device = device;
    agreed.included.insert(device, agreed.begun);
    Agree(agreed);
}

// Sends a part of an upload. It may be sent again, because it checks each time whether it still may arrive.
Task<Answer<>> CloudSaveController::sendChecked(SaveTexts piece, DateTime before, CloudSync sync, Unknown unknown)
{
    const auto refused = [](Failure::Kind kind, const char *reason) {
        return logged(Answer<>(Failure{kind, QLatin1String(reason)}), {});
    };
    if (piece.contains(MainDataHandler::CloudSyncKey)) { // this phone may have slept while another one uploaded
        const Answer<CloudMark> now = co_await askMark();
        if (!now)
            co_return now.failure;
        // It has arrived, and only the answer was lost. After a clock was ahead, two phones may give the same version.
        if (now.value.version == sync.version && now.value.device == sync.device)
            co_return Answer<>();
        if (now.value.version != before) {
            refusal(now.value, unknown);
            co_return refused(Failure::Kind::Validation, "The cloud holds other progress");
        }
    }
    // The upload would end in another account, or hide a newer one.
    if (!isSignedInTo(sync.account) || m_latestUpload != sync.version)
        co_return refused(Failure::Kind::Service, "The upload is out of date");
    const Answer<> sent = co_await send(piece);
    co_return sent;
}

// Fails after an unexpected error, if the progress in the cloud must not be replaced, or if the balances there are
// unknown: other phones take over the balances that are uploaded here.
Task<Answer<bool>> CloudSaveController::upload(Unknown unknown)
{
    constexpr double LongestWait = 60; // in case an upload never ends
    co_await until([this] { return !m_isUploading; }, LongestWait);
    m_isUploading = true;
    const auto ended = qScopeGuard([this] { m_isUploading = false; });

    const QString account = Platform::services().accounts->playerId();
    const Answer<CloudMark> there = co_await askMark();
    if (!there)
        co_return there.failure;
    CloudMark before = there.value;
    if (const std::optional<Failure> refused = refusal(before, unknown)) {
        if (!Context.IsVisiting())
            co_await sendPayments();
        co_return logged(Answer<bool>(*refused), {});
    }
    if (unknown == Unknown::Refuse) { // otherwise the balances here replace those in the cloud
        const bool isComplete = co_await Context.CompleteWallet();
        if (!isComplete)
            co_return logged(Answer<bool>(Failure{Failure::Kind::Network, "The balances in the cloud are unknown"}),
                             {});
    }
    if (before.version == m_incomplete)
        before.places.clear(); // send everything again
    CloudMark sync;
    sync.account = account;
    sync.version = std::max(utcNow(), before.version + TimeSpan(1));
    sync.progress = m_manager.GetProgressMark();
    sync.device = Context.GetAuthUsername();
    sync.balances = Context.GetBalances();
    sync.included = before.included;
    sync.included.insert(before.device, before.version); // earlier versions of the game didn't list it
    sync.included.insert(sync.device, sync.version);
    m_manager.MainDataHandler->SetLastCloudSaveSyncDateTime(localNow());
    const SaveTexts items = newItems(textsToStore(unknown), before, sync);
    QList<SaveTexts> requests = requestsFor(items, sync);
    const QStringList noted = storedItemsOf(paymentsOf(*m_manager.PlayerDataHandler));
    if (unknown == Unknown::Refuse) {
        const SaveAsOne together;
        if (isStoredAgain(before)) // the other device may have paid what the progress owed, and so has this one
            Context.KeepBalances();
        else
            Context.NoteFormerBalances(before.balances);
        noteBeginning(before, sync);
    }
    m_latestUpload = sync.version;
    m_latestProgress = sync.progress;
    co_await nextFrame();

    bool allStored = true;
    for (SaveTexts &piece : requests) {
        if (!allStored)
            piece.remove(MainDataHandler::CloudSyncKey);
        const auto sendPiece = [&] { return sendChecked(piece, before.version, sync, unknown); };
        const Answer<> answer = co_await Platform::repeated(sendPiece);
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
            if (m_latestUpload == sync.version)
                sync.progress = m_latestProgress;
            Agree(sync);
        }
        startTask(&m_manager, remove(replacedKeys(m_cloudKeys, before, sync) + noted));
    }
    Log(QStringLiteral("Data has been saved to Cloud Save"));
    co_return allStored;
}

Payments CloudSaveController::GetPayments() const
{
    const Payments there = paymentsOf(PlayerDataHandler(StoredRemoteData.value_or(SaveTexts())));
    return Context.TakesPaymentsAlong() ? joined(paymentsOf(*m_manager.PlayerDataHandler), there) : there;
}

// Uploads only the payments, because the cloud refuses the progress.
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

// Saved only if all other files are: on a full disk, this small file might be the only one that still fits.
void CloudSaveController::Agree(const CloudSync &sync)
{
    m_unsaved = sync;
    m_unsaved->begun = std::max(sync.begun, sync.version);
    if (!retrySaves())
        return;
    m_manager.MainDataHandler->SetCloudSync(*m_unsaved);
    m_unsaved.reset();
}

// If the cloud has everything from before, or gets it with the upload in progress, the change counts as known, too.
bool CloudSaveController::NoteDoneByItself(const QString &before, const QString &now)
{
    CloudSync agreed = GetAgreed();
    if (agreed.account.isEmpty()) // nothing was ever uploaded or taken over
        return false;
    bool isRestKnown = false;
    for (QString *known : {&agreed.progress, &agreed.begunProgress, &m_latestProgress}) {
        if (hasMoreThan(before, *known))
            continue;
        *known = now;
        isRestKnown = true;
    }
    Agree(agreed);
    return isRestKnown;
}

bool CloudSaveController::HasGoneOn() const
{
    return hasMoreThan(m_manager.GetProgressMark(), GetAgreed().progress);
}

// The progress there may have replaced this device's without having seen it: after an upload in the same moment, or one
// by an earlier version of the game, which can't read today's.
bool CloudSaveController::HasMoreThan(const CloudSync &there) const
{
    const CloudSync here = GetAgreed();
    const bool isIncluded =
        here.account != there.account || here.included.isEmpty() || there.included.value(here.device) >= here.version;
    const bool hasOwnWallet = !isFromEarlierVersion(m_manager); // not shared by all phones
    return !isIncluded || (HasGoneOn() && hasMoreThan(m_manager.GetProgressMark(hasOwnWallet), there.progress));
}

// Whether another device has only stored the same progress again that this one knows.
bool CloudSaveController::isStoredAgain(const CloudSync &there) const
{
    const CloudSync here = GetAgreed();
    return there.version != here.version && there.included.value(here.device) >= here.version &&
           there.progress == here.progress;
}

bool CloudSaveController::IsKnown(const CloudSync &there) const
{
    const CloudSync here = GetAgreed();
    if (here.account != there.account)
        return false;
    if (there.device.isEmpty()) // stored before devices were recorded
        return there.version <= here.version;
    if (there.version == here.version)
        return true;
    if (isStoredAgain(there) && HasGoneOn()) // if nothing was played here since, it is taken over anyway
        return true;
    const bool isNoted = here.begun != DateTime::minimum(); // earlier versions didn't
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
        Context.SyncWallet();
    co_return allStored &&allStored.value;
}

Task<> CloudSaveController::SaveOnLeaving()
{
    // Players often come back for another word and leave again. A few uploads may therefore follow each other closely,
    // but not more in a month than with a pause after each.
    constexpr int InARow = 5;
    const double pause = RemoteConfigManager::CloudSaveWriteCooldownSeconds();
    const double now = FrameLoop::instance().steadyTime();
    if (m_leavingDue > now + (InARow - 1) * pause || !Context.IsLinkedWithAnyProvider() || !Context.GameLoaded() ||
        !HasGoneOn())
        co_return;
    constexpr double LongestUpload = 180; // seconds; the next time must not find this one still waiting
    const bool isStored = co_await resultWithin(&m_manager, LongestUpload, ForceSaveDataToCloudSave(), false);
    if (!isStored)
        co_return; // try again next time
    m_leavingDue = std::max(m_leavingDue, now) + pause;
    Context.SyncWallet();
}

} // namespace Pelmora
