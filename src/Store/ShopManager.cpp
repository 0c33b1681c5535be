/*
 * Keeps the shop's content current and decides how the shop opens. Initialize() makes the first
 * build; after that, RefreshShop() replaces m_content whenever settings, events, the day, the
 * account, the language or purchases change it. OpenShop() selects the tab if the menu is visible
 * and otherwise puts a page over the current screen, leaving the wanted category in m_aim for
 * PageOpened() to pick up. Pages report opening and closing here, so m_pages lists them in the
 * order they were opened. Finished purchases arrive in countPurchase(), whose saved count decides
 * whether the first-pack bonus still applies.
 */
#include "Store/ShopManager.h"

#include "Core/Popups/BasePopup.h"
#include "Core/Text/DebugUtils.h"
#include "Economy/EconomyManager.h"
#include "LiveEvents/EventsManager.h"
#include "Platform/BillingStore.h"
#include "Platform/Phone.h"
#include "Platform/Services.h"
#include "SaveData/PlayerStatsDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "Shell/AdManager.h"
#include "Shell/AnalyticsManager.h"
#include "Shell/ChronoManager.h"
#include "Shell/GameManager.h"
#include "Shell/WorldWatch.h"
#include "Store/ShopPage.h"
#include "Store/StoreSettings.h"
#include "Tabs/BottomPanelController.h"

#include <algorithm>

namespace Pelmora {

namespace {

constexpr QLatin1String EventBundles[] = {QLatin1String("BUNDLE_VQ"), QLatin1String("BUNDLE_QZ")};

PlayerStatsDataHandler &stats()
{
    return saved<PlayerStatsDataHandler>();
}

bool isFirstPack()
{
    return StoreSettings::FirstPurchaseRewardEnabled() && stats().GetPurchasedGemPackCount() == 0;
}

// Bundles of an event are sold while the event is running.
std::optional<Schedule> eventSchedule(const QString &catalogId)
{
    const EventsManager *events = EventsManager::Instance();
    // Every id other than the first bundle's is taken for the second, so pass only ids from
    // EventBundles.
    const QString feature = catalogId == EventBundles[0] ? QStringLiteral("seltrane") : QStringLiteral("trellune");
    if (!events)
        return {};
    for (const auto &[id, active] : events->GetActiveEvents()) {
        if (id.compare(feature, Qt::CaseInsensitive) == 0 && active.event && active.handler->IsShortcutAvailable())
            return active.event->schedule;
    }
    return {};
}

// Whether nothing covers the middle of the item. Popups that are closing don't count.
bool isInSight(const QQuickItem *item)
{
    const QPointF middle = item->mapToScene(QPointF(item->width() / 2, item->height() / 2));
    const QQuickItem *top = topmostAt(middle, [](const QQuickItem *each) {
        const auto *popup = qobject_cast<const BasePopup *>(each);
        return popup && !popup->IsShown();
    });
    // The topmost item may be the item itself or something inside it; anything else there covers
    // it.
    return top && (top == item || item->isAncestorOf(top));
}

} // namespace

ShopManager::ShopManager(QObject *parent) : QObject(parent)
{
    // Signals that come before Initialize() do no harm, since RefreshShop() returns until then.
    const EconomyManager *economy = EconomyManager::Instance();
    connect(economy, &EconomyManager::OnProductRedeemed, this, &ShopManager::countPurchase);
    connect(economy, &EconomyManager::OnRemoveAdsPurchased, this, &ShopManager::RefreshShop);
    if (const EventsManager *events = EventsManager::Instance())
        connect(events, &EventsManager::OnEventsUpdated, this, &ShopManager::followEvents);
    keepUpToDate(
        this, Change::Settings | Change::Events | Change::Day | Change::ServerTime | Change::Account | Change::Language,
        [this] { RefreshShop(); });
}

void ShopManager::Initialize()
{
    isInitialized = true;
    BuildShop();
}

void ShopManager::BuildShop()
{
    const EconomyManager &economy = *EconomyManager::Instance();
    ShopOffers offers{
        .firstPurchase = isFirstPack(),
        .sale = HardCurrencySaleManager.IsSaleAvailable(),
        .salePercentage = HardCurrencySaleManager.GetSalePercentage(),
        .ownsRemoveAds = economy.playerOwnsRemoveAdsToken,
        .eventSchedule = eventSchedule,
        .priceOf = [&](const Platform::RealMoneyPurchase &definition) { return economy.GetPrice(definition.id); }};
    // isOn() is asked again in every build, so a feature that switches on or off shows up only
    // after a refresh.
    std::copy_if(added.begin(), added.end(), std::back_inserter(offers.added),
                 [](const AddedShopItem &each) { return each.isOn(); });
    m_content = buildShop(economy.GetStoreProducts(), offers);
    m_hasPrices = economy.purchases && economy.purchases->IsOpen();
    // Comes after m_content and m_hasPrices are set, so that listeners read the new state.
    emit OnShopBuilt();
    BottomPanelController::RefreshTabs(); // the tab shows when there is a bonus
}

bool ShopManager::IsLoading() const
{
    // An empty shop counts as loading only while prices are still missing and billing is
    // available. Once m_hasPrices is set, empty means that there is nothing to sell, and MayOpen()
    // shows an error.
    return m_content.entries.isEmpty() && !m_hasPrices && Platform::services().billing->isAvailable();
}

void ShopManager::followEvents()
{
    QStringList running;
    for (const QLatin1String bundle : EventBundles) {
        const std::optional<Schedule> schedule = eventSchedule(bundle);
        // An active event that hasn't started yet isn't counted, so its start changes the list and
        // causes a refresh.
        if (schedule && ChronoManager::Instance()->ServerTime() >= schedule->GetStartDateTime())
            running.append(bundle);
    }
    // The list always follows the order of EventBundles, so it differs only if a bundle was added
    // or removed. This spares a rebuild at every update of the events.
    if (running == m_runningEvents)
        return;
    m_runningEvents = running;
    RefreshShop();
}

void ShopManager::RefreshShop()
{
    if (!isInitialized)
        return;
    logShop(QStringLiteral("Refreshing Shop"));
    BuildShop();
}

void ShopManager::OpenShop(const QString &categoryName)
{
    const BottomPanelController *bar = BottomPanelController::Instance();
    const bool seesMenu = bar && isInSight(bar);
    const bool isTabOpen = BottomPanelController::IsBottomPanelButtonSelected(PanelType::shop);
    ShopPage *open = page();
    // With the menu in sight, the selected tab decides, even if its page doesn't exist yet.
    // Otherwise an open page must itself be uncovered, for example one over a game.
    const bool seesShop = seesMenu ? isTabOpen : open && isInSight(open);
    if (seesShop && open && open->ShowsGoods()) {
        if (!categoryName.isEmpty())
            open->ScrollToTargetCategory(categoryName);
        return;
    }
    // Kept until a page reports to PageOpened(), as there may be none to scroll yet. An empty name
    // clears an earlier aim.
    m_aim = categoryName;
    // If the tab is selected but has no page yet, nothing is started, and the coming page picks up
    // m_aim. MayOpen() is asked last because it records an event and may show a popup, which must
    // not happen while a page is already on its way.
    if (seesMenu && !isTabOpen)
        BottomPanelController::EnablePanelSelection(PanelType::shop);
    else if (!(seesShop && !open) && !m_coming.isRunning() && MayOpen()) // otherwise it is already opening
        m_coming = startTask(this, openOnTop());
}

Task<> ShopManager::openOnTop()
{
    // Waiting here keeps m_coming running until the screen exists, so a second tap doesn't open
    // another one.
    co_await m_screens.GetObjByIdSlowly(QStringLiteral("shop"), QStringLiteral("Store/ShopOverGame"));
}

bool ShopManager::MayOpen() const
{
    // Recorded before the checks, so attempts that are then refused count too.
    AnalyticsManager::Instance()->OnPlayerOpenShopEvent();
    if (!Platform::services().phone->isOnline()) {
        logShop(QStringLiteral("Network not reachable. Showing error message."));
        emit GameManager::Instance()->ShowNoConnectionPopup();
        return false;
    }
    if (m_content.entries.isEmpty() && !IsLoading()) {
        logShop(QStringLiteral("Shop is empty. Showing generic error popup."));
        emit GameManager::Instance()->ShowErrorPopup();
        return false;
    }
    return true;
}

ShopPage *ShopManager::page() const
{
    // Searches from the end, so the active page that was opened last wins. Pages that were
    // destroyed in the meantime are null and skipped.
    const auto open = std::find_if(m_pages.crbegin(), m_pages.crend(),
                                   [](const auto &each) { return each && each->isActiveInHierarchy(); });
    return open == m_pages.crend() ? nullptr : open->data();
}

bool ShopManager::IsShopOpen() const
{
    return page();
}

void ShopManager::PageOpened(ShopPage *page)
{
    m_pages.removeAll(nullptr);
    // A page that opens again moves to the end instead of being listed twice, since CloseShop()
    // removes the last one.
    m_pages.removeAll(page);
    m_pages.append(page);
    // Cleared on use, so a later opening without a target doesn't scroll to an old category.
    if (const QString aim = std::exchange(m_aim, {}); !aim.isEmpty())
        page->ScrollToTargetCategory(aim);
    emit OnShopOpened();
    showInterstitial(StoreSettings::EnableInterOnShopEnter(), QStringLiteral("ShopOpen"));
}

void ShopManager::CloseShop()
{
    m_pages.removeAll(nullptr);
    // If all pages were destroyed, there is nothing to close: no signal and no ad.
    if (m_pages.isEmpty())
        return;
    m_pages.removeLast();
    emit OnShopClosed();
    showInterstitial(StoreSettings::EnableInterOnShopExit(), QStringLiteral("ShopExit"));
}

void ShopManager::showInterstitial(bool isOn, const QString &placement)
{
    if (!isOn)
        return;
    const auto ended = [](bool shown) {
        // The offer to remove ads follows only an ad that was really shown.
        if (shown)
            EconomyManager::Instance()->RequestRemoveAdsPopup();
    };
    AdManager::Instance()->ShowInterstitial(ended, placement);
}

bool ShopManager::ContainsProduct(const QString &productId) const
{
    const std::optional<Shop> shop = readShopConfig();
    if (!shop)
        return false;
    const QList<Platform::RealMoneyPurchase> &sold =
        EconomyManager::Instance()->GetStoreProducts().RealMoneyPurchasables;
    // Looks for productId among the rewards, not among the catalogue ids. Disabled or expired
    // items count as well, but items added by features don't.
    return std::any_of(shop->shopItems.begin(), shop->shopItems.end(), [&](const ShopItem &item) {
        const auto definition =
            std::find_if(sold.begin(), sold.end(), [&](const auto &each) { return each.id == item.catalogId; });
        return definition != sold.end() &&
               std::any_of(definition->rewards.begin(), definition->rewards.end(),
                           [&](const Platform::ItemQuantity &reward) { return reward.id == productId; });
    });
}

bool ShopManager::HasActiveBonusItems() const
{
    // Availability is checked at each call, so the answer can change with the time without a new
    // build.
    return std::any_of(m_content.entries.begin(), m_content.entries.end(),
                       [](const ShopEntry &entry) { return entry.bonus != 0 && entry.IsAvailable(); });
}

int ShopManager::GemBonus() const
{
    // The higher bonus counts and they are never added up: a first pack during a sale of 30
    // percent gives 50, during one of 80 percent 80. addCategory() chooses in the same way what
    // the page shows.
    return std::max(isFirstPack() ? FirstPackBonus : 0,
                    HardCurrencySaleManager.IsSaleAvailable() ? HardCurrencySaleManager.GetSalePercentage() : 0);
}

// Saved together with the purchase, so that the bonus for the first pack is granted only once, even if the game is
// closed right then.
void ShopManager::countPurchase(const QString &realMoneyPurchaseId)
{
    const std::optional<Shop> shop = readShopConfig();
    if (!shop)
        return;
    // Searches the settings and all added items instead of m_content, so a purchase still counts
    // if its item has left the page or its feature is switched off.
    QList<ShopItem> items = shop->shopItems;
    for (const AddedShopItem &each : std::as_const(added))
        items.append(each.item);
    const auto item = std::find_if(items.cbegin(), items.cend(),
                                   [&](const ShopItem &each) { return each.catalogId == realMoneyPurchaseId; });
    if (item == items.cend())
        return;
    stats().SaveTotalPurchasedIAPCount(1);
    if (item->category != QLatin1String("packs"))
        return;
    // Must be saved before the refresh, because BuildShop() reads this count through
    // isFirstPack().
    stats().SavePurchasedGemPackCount(1);
    RefreshShop(); // the bonus for the first pack is no longer available
}

} // namespace Pelmora
