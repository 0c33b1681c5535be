/*
 * Feeds the exchange store's page from ExchangeStoreManager. The window keeps no copy of the pool,
 * so each read of a property asks the manager again, and signals tell QML when to read: changed()
 * after a sale, a change of language or when the page is enabled, poolChanged() after a change of
 * the pool. Presses go to the manager as positions in the list, and its answer decides which
 * signal QML gets back. A task started in enabled() sets the countdown once a second.
 */
#include "Store/Exchange/ExchangeStoreWindow.h"

#include "Core/Popups/RewardInformationData.h"
#include "Economy/EconomySources.h"
#include "Economy/RewardManager.h"
#include "Engine/Texts.h"
#include "Engine/WrittenNumbers.h"
#include "Levels/Lives/NormalModeEnergyManager.h"
#include "Shell/BackgroundPicture.h"
#include "Store/Exchange/ExchangeStoreManager.h"
#include "Store/Exchange/ExchangeStoreRefreshPopup.h"
#include "Themes/ThemeShardingManager.h"

namespace Pelmora {

namespace {

QString titleOf(const ExchangeStoreItemData &item)
{
    // Hints have their own title keys; other rewards use the name from their reward information,
    // or a general word if that is missing or empty.
    if (RewardManager::IsHint(item.itemType))
        return text(QStringLiteral("ceremony_title_") + item.itemType);
    const auto information = RewardInformationData::GetRewardInformation(item.itemType);
    const QString name = information ? text(information->rewardNameLocalizationKey) : QString();
    return name.isEmpty() ? text(QStringLiteral("reward")) : name;
}

QString captionOf(const ExchangeStoreItemData &item)
{
    if (item.itemType == RewardManager::ThemeRewardKey) {
        const ThemePack *theme = ThemeShardingManager::Instance()->GetThemeByID(item.itemID);
        return theme ? text(QStringLiteral("rarity_") + rarityName(theme->themeRarityType)).toUpper() : QString();
    }
    if (item.itemType == RewardManager::PlayerTitleRewardKey) {
        const auto title = economySources().titleName(item.itemID.toInt());
        return title ? text(QStringLiteral("title_") + *title).toUpper() : QString();
    }
    if (item.itemType == RewardManager::UnlimitedLivesRewardKey) {
        const auto minutes =
            NormalModeEnergyManager::Instance()->unlimitedLivesSettings.GetUnlimitedLivesDuration(item.itemID);
        return minutes ? fill(text(QStringLiteral("exchange_minutes")), "count", *minutes) : QString();
    }
    // Amounts are written for currencies only; zero or less leaves the caption empty.
    return item.itemAmount > 0 && RewardManager::IsCurrency(item.itemType) ? writtenTimes(item.itemAmount) : QString();
}

QString pictureOf(const ExchangeStoreItemData &item)
{
    if (item.itemType == RewardManager::ThemeRewardKey)
        return BackgroundPicture::source(item.itemID);
    // An avatar without a picture of its own falls back to the GameResources icon of its type,
    // like the other rewards.
    const auto avatar = item.itemType == RewardManager::PlayerAvatarRewardKey
                            ? economySources().avatarPicture(item.itemID.toInt())
                            : std::nullopt;
    return assetUrl(QStringLiteral("Icons/") + avatar.value_or(QStringLiteral("GameResources/") + item.itemType));
}

} // namespace

ExchangeStoreWindow::ExchangeStoreWindow(QQuickItem *parent) : View(parent)
{
    connect(ExchangeStoreManager::Instance(), &ExchangeStoreManager::PoolChanged, this, [this] {
        if (isActiveInHierarchy())
            ExchangeStoreManager::Instance()->TryHideNotification();
        if (!isActiveInHierarchy() || !isOpen()) // an open page animates the change instead, see ExchangeStore.qml
            emit changed();
        // Also sent when changed() was, so a listener to both gets two signals for one pool.
        emit poolChanged();
    });
    connect(&Texts::instance(), &Texts::languageChanged, this, &ExchangeStoreWindow::changed);
}

bool ExchangeStoreWindow::isOpen()
{
    return ExchangeStoreManager::Instance()->isOpen();
}

void ExchangeStoreWindow::enabled()
{
    ExchangeStoreManager::Instance()->TryHideNotification();
    emit changed();
    startTask(this, followTheClock());
}

Task<> ExchangeStoreWindow::followTheClock()
{
    // QML must have assigned countdownIndicator before the page is enabled, as the first pass
    // already uses it.
    for (;;) {
        countdownIndicator->SetTimeSpan(ExchangeStoreManager::Instance()->timeToNextPool());
        co_await seconds(1);
    }
}

QVariantList ExchangeStoreWindow::items() const
{
    QVariantList shown;
    const ExchangeStoreManager &store = *ExchangeStoreManager::Instance();
    if (!store.isOpen())
        return shown;
    for (int i = 0; i < store.items().size(); ++i) {
        const ExchangeStoreItemData &item = store.items()[i];
        const int left = store.purchasesLeft(i);
        // Unique rewards that are sold out are flagged instead of left out: press() hands a
        // position to the manager, so positions in this list must match those in store.items().
        shown.append(QVariantMap{{"title", titleOf(item)},
                                 {"caption", captionOf(item)},
                                 {"picture", pictureOf(item)},
                                 {"price", item.costExchangeChips},
                                 {"left", left},
                                 {"hidden", left <= 0 && RewardManager::IsUniqueReward(item.itemType)}});
    }
    return shown;
}

int ExchangeStoreWindow::refreshPrice() const
{
    // A closed store and a negative price from the manager both become 0, which the page takes as
    // no refreshes left.
    return isOpen() ? std::max(0, ExchangeStoreManager::Instance()->CurrentRefreshPrice()) : 0;
}

bool ExchangeStoreWindow::hasNews()
{
    return ExchangeStoreManager::Instance()->ShowNotification();
}

void ExchangeStoreWindow::press(int item)
{
    // A sale needs changed() so that QML reads the remaining purchases again; a refused press
    // sends no signal at all.
    switch (ExchangeStoreManager::Instance()->ItemPressed(item)) {
    case ExchangeStoreManager::Answer::Sold:
        return emit changed();
    case ExchangeStoreManager::Answer::SoldOut:
        return emit soldOut();
    case ExchangeStoreManager::Answer::NotEnoughChips:
        return emit notEnoughChips(item);
    case ExchangeStoreManager::Answer::Refused:
        return;
    }
}

void ExchangeStoreWindow::askToRefresh()
{
    const QString popup = QStringLiteral("Store/ExchangeStoreRefreshPopup");
    if (auto *question = m_popups.GetObjById<ExchangeStoreRefreshPopup>(popup, popup))
        question->Show();
}

} // namespace Pelmora
