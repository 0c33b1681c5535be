/*
 * Creates the wallet and store objects, and lets features change balances, show rewards and sync
 * with the cloud through one service. Start-up syncs the configuration, then createWallet() builds
 * both objects, and openStoreLate() keeps trying in the background if the store didn't open.
 * Single changes go through EconomyCurrencies, whose failures can come back here as a popup or an
 * offer of gems. Bundles are checked as a whole before anything is granted. Until the wallet
 * exists, balance changes answer Result::Unknown.
 */
#include "Economy/EconomyManager.h"

#include "Core/GameEvents/MissionReport.h"
#include "Core/Text/DebugUtils.h"
#include "Economy/OwedPayments.h"
#include "Economy/Panels/RewardInfoPopup.h"
#include "Economy/RewardManager.h"
#include "Engine/LongestWait.h"
#include "Engine/Saves.h"
#include "Engine/SceneEnd.h"
#include "Engine/Stage.h"
#include "Platform/Accounts.h"
#include "Platform/BillingStore.h"
#include "Platform/CloudEconomy.h"
#include "Platform/Phone.h"
#include "Platform/Services.h"
#include "SaveData/PlayerStatsDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "Shell/InFront.h"

namespace Pelmora {

using Result = CurrencyRequest::Result;

namespace {

const QString DebugTag = QStringLiteral("Economy");

void answer(const EconomyManager::Callback &callback, CurrencyRequest request)
{
    // Calling an empty std::function would throw.
    if (callback)
        callback(request);
}

bool canReachStore()
{
    // Stricter than EconomyCurrencies::HasConnection(), where being signed in or online is enough:
    // here all three must hold.
    const Platform::Services &services = Platform::services();
    return services.accounts->isSignedIn() && services.phone->isOnline() && services.billing->isAvailable();
}

void reportMissionProgress(const PelResource &resource)
{
    if (resource.id == EconomyCurrencies::GemsKey)
        reportMission(AchievementType::GetXDiamonds, resource.amount);
    else if (resource.id == EconomyCurrencies::SeltraneToken)
        reportMission(AchievementType::GetXSeltraneKeys, resource.amount);
}

} // namespace

EconomyManager::EconomyManager(QObject *parent)
    : QObject(parent), owedPayments(std::make_unique<OwedPayments>(*this)), m_rewards(std::make_unique<RewardManager>())
{}

EconomyManager::~EconomyManager() = default;

// --- Start-up ---

Task<> EconomyManager::Initialize(double longestWait)
{
    if (initialized)
        co_return;
    // Tests whether there was an answer, not whether it was good: after a failed sync the optional
    // holds false, so no new one starts here and start-up isn't held up.
    if (!m_configurationSynced)
        BeginConfigurationSync();
    // The task isn't stopped when the wait runs out, so a late answer can still reach
    // openStoreLate().
    co_await finishedWithin(m_configurationSync, longestWait);
    createWallet();
}

Task<bool> EconomyManager::ForceInitialize()
{
    const bool synced = co_await syncConfiguration();
    if (synced)
        createWallet();
    // Returns whether a wallet exists, so a failed sync still gives true if the wallet was created
    // earlier.
    co_return initialized;
}

void EconomyManager::BeginConfigurationSync()
{
    if (!m_configurationSync.isRunning())
        m_configurationSync = startTask(this, fetchConfiguration());
}

// Joins a sync that is already running. If it doesn't finish in time, the next call starts a new one.
Task<bool> EconomyManager::syncConfiguration()
{
    constexpr double LongestWait = 30;
    BeginConfigurationSync();
    co_await finishedWithin(m_configurationSync, LongestWait);
    // A task that hangs would still count as running, and BeginConfigurationSync() would join it
    // again instead of starting anew.
    m_configurationSync.stop();
    // After a timeout this falls back on the last stored answer, or on false if there was none.
    co_return m_configurationSynced.value_or(false);
}

Task<> EconomyManager::fetchConfiguration()
{
    const Platform::Answer<> synced = co_await Platform::services().cloudEconomy->syncConfiguration();
    m_configurationSynced = bool(synced);
    DebugUtils::Log(synced ? QStringLiteral("Economy configuration synced successfully!")
                           : QStringLiteral("Economy configuration sync failed. Error: ") + synced.failure.message,
                    DebugTag);
}

void EconomyManager::createWallet()
{
    // Initialize() and ForceInitialize() can wait at the same time, and the second to finish must
    // not replace a wallet that is in use.
    if (initialized)
        return;
    currencies = std::make_unique<EconomyCurrencies>(*this);
    // Forwards replacements made inside Data to the listeners of OnBalanceChanged, with the
    // balance read back through the wallet.
    connect(&currencies->Data, &CurrenciesData::BalanceReplaced, this,
            [this](const QString &currencyId) { emit OnBalanceChanged(currencyId, GetBalance(currencyId)); });
    purchases = std::make_unique<EconomyPurchases>(*this);
    // Set once both pointers are filled, so true means that wallet and store objects exist.
    initialized = true;
    startTask(this, openStoreLate());
    owedPayments->PayAllLater(); // from earlier runs
    DebugUtils::Log(QStringLiteral("Economy Manager initialized."), DebugTag);
}

// If start-up was offline, too slow or without an account, the wallet was created without a catalogue and prices.
Task<> EconomyManager::openStoreLate()
{
    constexpr double PauseAfterFailure = 30;
    const auto hasAnswered = [this] { return purchases->InitStatus != EconomyPurchases::Status::Wait; };
    co_await until(hasAnswered);
    if (purchases->IsOpen())
        co_return;
    while (!purchases->IsOpen()) {
        while (!canReachStore())
            co_await realSeconds(1);
        // A configuration that is already synced isn't fetched again; only Open() is repeated.
        if (!m_configurationSynced.value_or(false))
            co_await syncConfiguration();
        if (m_configurationSynced.value_or(false)) {
            purchases->Open();
            co_await until(hasAnswered);
        }
        // Ends early if the store opens during the pause; otherwise the loop checks the connection
        // again and retries.
        co_await until([this] { return purchases->IsOpen(); }, PauseAfterFailure);
    }
    co_await InitializeShop();
}

// --- Balances ---

int EconomyManager::GetBalance(const QString &currencyId) const
{
    return currencies ? currencies->GetCurrencyBalance(currencyId) : 0;
}

void EconomyManager::Give(const PelResource &resource, Category category, const Callback &callback)
{
    // Lives until the end of the method, so the balance, whatever the callback saves and the
    // mission progress are saved together.
    const SaveAsOne together;
    const CurrencyRequest request = currencies ? currencies->Add(resource, category) : Result::Unknown;
    answer(callback, request);
    if (request)
        reportMissionProgress(resource);
}

void EconomyManager::Use(const PelResource &resource, Category category, const Callback &callback)
{
    const SaveAsOne together;
    // Without a wallet the callback still gets an answer, but no popup or offer appears, since
    // those are triggered by EconomyCurrencies.
    const CurrencyRequest request = currencies ? currencies->Remove(resource, category) : Result::Unknown;
    answer(callback, request);
    if (request && SaveDataManager::Instance())
        saved<PlayerStatsDataHandler>().SetTotalResourceUsage(resource);
}

void EconomyManager::ResetBalance(const QString &currencyId, Category category, int balance, const Callback &callback)
{
    // Unlike Give() and Use(), this touches neither missions nor usage statistics.
    answer(callback, currencies ? currencies->Reset(currencyId, balance, category) : Result::Unknown);
}

// --- Bundles ---

CurrencyRequest EconomyManager::GiveBundle(const QStringList &boxes, const QList<PelResource> &bundle,
                                           Category category, const Callback &callback, bool scrollableReward)
{
    const auto style = scrollableReward ? RewardsShow::Style::Scroll : RewardsShow::Style::Boxes;
    return grantBundle({style, boxes.isEmpty() ? QStringList{ItemIds::BlueGiftBox} : boxes, bundle}, category, callback,
                       Missions::Report);
}

CurrencyRequest EconomyManager::GiveBundleWithIcon(const QStringList &boxes, const QList<PelResource> &bundle,
                                                   Category category, const Callback &callback, const QString &icon)
{
    return grantBundle({RewardsShow::Style::Boxes, boxes.isEmpty() ? QStringList{icon} : boxes, bundle}, category,
                       callback, Missions::Ignore);
}

CurrencyRequest EconomyManager::GiveRevisedBundle(const QStringList &boxes, const QList<PelResource> &bundle,
                                                  Category category, const Callback &callback)
{
    return grantBundle(
        {RewardsShow::Style::Revised, boxes.isEmpty() ? QStringList{ItemIds::BlueGiftBox} : boxes, bundle}, category,
        callback, Missions::Report);
}

CurrencyRequest EconomyManager::GiveRevisedBundle(const QList<PelResource> &bundle, Category category,
                                                  const Callback &callback)
{
    return grantBundle({RewardsShow::Style::Collect, {}, bundle}, category, callback, Missions::Report);
}

CurrencyRequest EconomyManager::grantBundle(RewardsShow show, Category category, const Callback &callback,
                                            Missions missions)
{
    CurrencyRequest request = currencies ? Result::Success : Result::Unknown;
    // Checks everything first and stops at the first refusal: 30 gems plus an unknown ID answers
    // CurrencyIdNotFound and grants no gems. An empty bundle passes if there is a wallet.
    for (auto resource = show.bundle.cbegin(); request && resource != show.bundle.cend(); ++resource)
        request = currencies->RequestAdd(*resource);
    if (!request) {
        answer(callback, request);
        return request;
    }
    const SaveAsOne together;
    if (missions == Missions::Report) {
        for (const PelResource &resource : show.bundle)
            reportMissionProgress(resource);
    }
    // Show the panel first, because it counts up from the balances before the grant.
    show.finished = [callback] { answer(callback, Result::Success); };
    const bool isShown = economySources().showRewards(show);
    // Each Add() repeats the check that passed above and sends its own signal and analytics event.
    for (const PelResource &resource : show.bundle)
        currencies->Add(resource, category);
    // Without a panel there is nothing to close, so the callback is answered here, after the
    // grant.
    if (!isShown)
        show.finished();
    return request;
}

// --- Balances in the cloud ---

Task<> EconomyManager::FullDataSync()
{
    if (currencies)
        co_await currencies->Data.RequestDataSync();
}

Task<> EconomyManager::OverrideServerData()
{
    if (currencies)
        co_await currencies->Data.RequestServerOverride();
}

void EconomyManager::RequestServerDataOverride()
{
    if (Platform::services().accounts->isSignedIn())
        startTask(this, OverrideServerData());
}

Task<> EconomyManager::OverrideLocalData()
{
    if (currencies)
        co_await currencies->Data.RequestLocalOverride();
}

Task<> EconomyManager::LoadServerBalances()
{
    // If the cloud can't be reached, ForceInitialize() leaves currencies null and the load below
    // is skipped.
    if (!initialized)
        co_await ForceInitialize();
    if (currencies)
        co_await currencies->Data.RequestServerDataAndWait();
}

std::optional<QList<BalanceRecord>> EconomyManager::ServerBalances() const
{
    return currencies ? currencies->Data.ServerBalances : std::nullopt;
}

void EconomyManager::ForceDeleteData()
{
    if (currencies)
        currencies->Data.Delete();
}

// --- Panels ---

void EconomyManager::ShowNoConnectionPopup()
{
    if (!Stage::exists())
        return;
    auto *popup =
        m_popups.GetObjById<SimplePopup>(QStringLiteral("noInternet"), QStringLiteral("Economy/NoInternetPanel"));
    // Several refused grants in a row leave an open popup as it is.
    if (popup && !popup->IsShown())
        popup->Show();
}

void EconomyManager::ShowRewardInfo(const QString &resourceName)
{
    if (!Stage::exists())
        return;
    auto *popup = createView<RewardInfoPopup>(QStringLiteral("Economy/RewardInfoPopup"),
                                              Stage::instance().layer(Stage::Layer::Popups));
    endWithScene(popup);
    if (popup)
        popup->Initialize(resourceName);
}

// Closes the panel even if no answer arrives, so that the player can continue.
static Task<> endLoadingPanel(View *panel)
{
    co_await secondsInFront(LongestCover);
    panel->destroy();
}

void EconomyManager::ShowEconomyLoadingPanel(bool shouldShow)
{
    // A repeated request to show does nothing while a panel is alive, and doesn't extend its time
    // limit either. A destroyed view can still be held by the pointer, hence the separate
    // isDestroyed() check.
    if (!shouldShow && m_taskLoadingPanel) {
        m_taskLoadingPanel->destroy();
    } else if (shouldShow && Stage::exists() && (!m_taskLoadingPanel || m_taskLoadingPanel->isDestroyed())) {
        m_taskLoadingPanel =
            createView<View>("Economy/TaskLoadingPanel", Stage::instance().layer(Stage::Layer::Popups));
        // Each new panel gets its own limit of LongestCover seconds, which ends it if nobody hides
        // it.
        if (m_taskLoadingPanel)
            startTask(m_taskLoadingPanel, endLoadingPanel(m_taskLoadingPanel));
        RestBehind(m_taskLoadingPanel);
    }
}

void EconomyManager::OfferGems()
{
    const EconomySources &sources = economySources();
    // openShop is optional, so the missing-gems panel also serves when no shop has been
    // registered.
    if (RemoteConfigManager::PlayerStatsEnabled() || !sources.openShop)
        sources.showMissingGems();
    else
        sources.openShop(QStringLiteral("PacksHolder"));
}

} // namespace Pelmora
