/*
 * Runs a shop whose pool number, remaining purchases and refresh count are saved, while the goods
 * come from the config. Initialize() loads the config and subscribes UpdateDay(), which moves on
 * to another pool once 2 a.m. has passed; BuyRefresh() moves on by one pool for gems. Both go
 * through GetNewPoolData(), which resets the amounts and emits PoolChanged(). The saved amounts
 * and items() share their indexes, and reading items() requires an open store.
 */
#include "Store/Exchange/ExchangeStoreManager.h"

#include "Core/Text/DebugUtils.h"
#include "Core/Text/TimeUtilities.h"
#include "Economy/EconomyManager.h"
#include "Economy/RewardManager.h"
#include "Engine/Device.h"
#include "Engine/Json.h"
#include "Engine/Saves.h"
#include "SaveData/ExchangeStoreDataHandler.h"
#include "SaveData/PlayerStatsDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "Shell/GlobalTimerManager.h"
#include "Tabs/BottomPanelController.h"
#include "Themes/ThemeShardingManager.h"

namespace Pelmora {

namespace {

// Must match the highest case in CurrentRefreshPrice(); a larger count would find no price there.
constexpr int RefreshesPerDay = 3;

bool isThemeUnlocked(const QString &themeId)
{
    const ThemeShardingManager &themes = *ThemeShardingManager::Instance();
    const ThemePack *theme = themes.GetThemeByID(themeId);
    return theme && themes.IsThemeUnlocked(*theme);
}

} // namespace

ExchangeStoreDataHandler &ExchangeStoreManager::saves()
{
    return saved<ExchangeStoreDataHandler>();
}

void ExchangeStoreManager::Initialize()
{
    const std::optional<ExchangeStoreConfig> former = std::exchange(config, loadExchangeStoreConfig());
    // On a repeated call, a config with the same JSON keeps the pool and the subscription as they
    // are.
    if (former && config && toJson(*former) == toJson(*config))
        return;
    // The timer must not call UpdateDay() without a config, because GetNewPoolData() reads it
    // unchecked.
    GlobalTimerManager::Instance()->Unsubscribe(this, &ExchangeStoreManager::UpdateDay);
    if (!config) {
        if (former) {
            emit PoolChanged();
            BottomPanelController::RefreshTabs();
        }
        return DebugUtils::LogError(QStringLiteral("Exchange Store config was not properly set up, aborting."));
    }
    // Read before UpdateDay(), which may replace both the pool number and the amounts.
    const int pool = saves().CurrentPoolID();
    const bool fits = pool >= 0 && pool < config->itemPools.size() &&
                      saves().CurrentPoolItemsAmounts()->size() == config->itemPools[pool].items.size();
    UpdateDay();
    // A shift of 0 keeps the pool number, wrapped to the new number of pools, and refills the
    // amounts.
    if (!fits && StoreDay::GetDaysSinceLastRefresh(saves().LastStoreUpdateTime(), localNow()) == 0)
        GetNewPoolData(0); // the saved pool belongs to another configuration
    GlobalTimerManager::Instance()->Subscribe(1, this, &ExchangeStoreManager::UpdateDay);
    emit PoolChanged(); // an open shop page then shows the tab
    BottomPanelController::RefreshTabs();
}

// --- The day and its pool ---

void ExchangeStoreManager::UpdateDay()
{
    const DateTime last = saves().LastStoreUpdateTime();
    // A saved time in the future would give 0 days and hold the pool until then, so the case of
    // WasClockAhead() counts as one day.
    const int days = TimeUtilities::WasClockAhead(last) ? 1 : StoreDay::GetDaysSinceLastRefresh(last, localNow());
    if (days == 0)
        return;
    {
        const SaveAsOne together;
        saves().SetCurrentRefreshAmount(RefreshesPerDay);
        saves().SetLastStoreUpdateTime(localNow());
        saves().SetShowNotification(true);
        GetNewPoolData(days); // an open page hides the notification again
    }
    BottomPanelController::RefreshTabs();
}

void ExchangeStoreManager::GetNewPoolData(int days)
{
    const SaveAsOne together;
    const qsizetype count = config->itemPools.size();
    // With 7 pools, pool 5 and 3 days give (5 + 3) % 7 = 1. A negative saved number counts as 0,
    // and qint64 keeps the sum from overflowing. Must be set before the loop, because items()
    // reads it.
    saves().SetCurrentPoolID(int((std::max(0, saves().CurrentPoolID()) + qint64(days)) % count));
    QList<int> left;
    for (const ExchangeStoreItemData &item : items())
        left.append(limitOf(item));
    saves().SetCurrentPoolItemsAmounts(left);
    emit PoolChanged();
}

// Unique items can be bought once, or not at all if already owned, whatever their purchaseLimit
// says; that field counts only for the other types.
int ExchangeStoreManager::limitOf(const ExchangeStoreItemData &item) const
{
    const PlayerStatsDataHandler &stats = saved<PlayerStatsDataHandler>();
    const int number = item.itemID.toInt();
    if (item.itemType == RewardManager::ThemeRewardKey)
        return isThemeUnlocked(item.itemID) ? 0 : 1;
    if (item.itemType == RewardManager::PlayerAvatarRewardKey)
        return stats.GetAllUnlockedAvatarIDs()->contains(number) ? 0 : 1;
    if (item.itemType == RewardManager::PlayerTitleRewardKey)
        return stats.GetUnlockedTitles()->contains(number) ? 0 : 1;
    return item.purchaseLimit;
}

const QList<ExchangeStoreItemData> &ExchangeStoreManager::items() const
{
    // The remainder keeps a number that was saved under a longer list of pools within range.
    return config->itemPools[saves().CurrentPoolID() % config->itemPools.size()].items;
}

// The player may have received a unique item elsewhere since the pool was created.
int ExchangeStoreManager::purchasesLeft(int item) const
{
    const int left = saves().CurrentPoolItemsAmounts()->value(item);
    return left > 0 ? std::min(left, limitOf(items()[item])) : 0;
}

TimeSpan ExchangeStoreManager::timeToNextPool() const
{
    // At 01:30 the last 2 a.m. was yesterday's, so adding a day leaves 30 minutes.
    return StoreDay::GetLast2AMTime(localNow()).addDays(1) - localNow();
}

// --- Buying ---

ExchangeStoreManager::Answer ExchangeStoreManager::ItemPressed(int place)
{
    if (!isOpen() || purchasesLeft(place) <= 0)
        return Answer::SoldOut;
    EconomyManager &economy = *EconomyManager::Instance();
    const ExchangeStoreItemData item = items()[place];
    const bool isCurrency = RewardManager::IsCurrency(item.itemType);
    if (economy.GetBalance(CurrencyIds::ExchangeChipKey) < item.costExchangeChips) {
        DebugUtils::LogError(QStringLiteral("Not enough exchange chips."));
        return Answer::NotEnoughChips;
    }
    // Spending chips works offline, but granting an item doesn't.
    if (isCurrency && !(economy.currencies && economy.currencies->RequestAdd({item.itemType, item.itemAmount}))) {
        economy.ShowNoConnectionPopup();
        return Answer::Refused;
    }
    bool sold = false;
    // Delivers the item only if the payment succeeded. It captures locals by reference and `sold`
    // is read right after the payment, so it has to run before this method returns.
    const auto give = [&](CurrencyRequest paid) {
        if (!paid)
            return;
        sold = true;
        QList<int> left = *saves().CurrentPoolItemsAmounts();
        --left[place];
        saves().SetCurrentPoolItemsAmounts(left);
        RewardManager::Instance()->ClaimReward(item.itemType, item.itemID, item.itemAmount, Category::ExchangeStore);
    };
    const SaveAsOne together;
    if (item.costExchangeChips > 0)
        economy.Use({CurrencyIds::ExchangeChipKey, item.costExchangeChips}, Category::ExchangeStore, give);
    else
        give(CurrencyRequest::Result::Success);
    return sold ? Answer::Sold : Answer::Refused;
}

int ExchangeStoreManager::RefreshesLeft() const
{
    return saves().CurrentRefreshAmount();
}

int ExchangeStoreManager::CurrentRefreshPrice() const
{
    // The count falls from 3, so 3 left means the first refresh of the store day. A closed store
    // is treated like one without refreshes.
    switch (isOpen() ? RefreshesLeft() : 0) {
    case 3:
        return config->refreshCost1;
    case 2:
        return config->refreshCost2;
    case 1:
        return config->refreshCost3;
    default:
        return -1;
    }
}

void ExchangeStoreManager::BuyRefresh()
{
    // The day may have changed since the player saw the goods. UpdateDay() then moves the saved
    // time, and no gems are spent on replacing the new pool.
    const DateTime shown = saves().LastStoreUpdateTime();
    UpdateDay();
    if (saves().LastStoreUpdateTime() != shown || CurrentRefreshPrice() <= 0) // new goods have just come
        return;
    const auto change = [this](CurrencyRequest paid) {
        if (!paid)
            return;
        // Lowered before GetNewPoolData(), so that listeners of PoolChanged() already see the new
        // count and price.
        saves().SetCurrentRefreshAmount(RefreshesLeft() - 1);
        GetNewPoolData(1);
    };
    EconomyManager::Instance()->Use({CurrencyIds::GemsKey, CurrentRefreshPrice()}, Category::ExchangeStore, change);
}

// --- News ---

bool ExchangeStoreManager::ShowNotification() const
{
    return isOpen() && saves().ShowNotification();
}

void ExchangeStoreManager::TryHideNotification()
{
    if (!ShowNotification())
        return;
    saves().SetShowNotification(false);
    BottomPanelController::RefreshSetup();
}

} // namespace Pelmora
