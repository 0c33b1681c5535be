#include "Store/Widgets/ShopItemUI.h"

#include "Core/Text/FormatUtils.h"
#include "Economy/EconomyManager.h"
#include "Engine/Device.h"
#include "Engine/Texts.h"
#include "SaveData/PlayerDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "Shell/AdManager.h"
#include "Shell/ChronoManager.h"
#include "Store/Widgets/Claims.h"
#include "Tabs/BottomPanelController.h"

#include <QPointer>

namespace Pelmora {

namespace {

const QString AdPlacement = QStringLiteral("shopItem");

QString textOrNone(const QString &key)
{
    return key.isEmpty() ? QString() : text(key);
}

} // namespace

ShopItemUI::ShopItemUI(QQuickItem *parent) : View(parent)
{
    connect(&Texts::instance(), &Texts::languageChanged, this, &ShopItemUI::changed);
}

void ShopItemUI::Setup(const ShopEntry &entry)
{
    m_entry = entry;
    setObjectName(entry.item.catalogId);
    if (isFree())
        AdManager::Instance()->SendRvSuggestedEvent(AdPlacement);
    shown();
    emit changed();
    Update();
}

void ShopItemUI::Update()
{
    setActive(m_entry.IsAvailable());
    emit updated();
}

void ShopItemUI::buy()
{
    if (isFree())
        return claim();
    const auto bought = [isOnSale = m_entry.isOnSale](const RealMoneyPurchaseResult &result) {
        if (isOnSale && result.purchaseStatus == PurchaseStatus::Success)
            BottomPanelController::EnableHomePanelSelection();
    };
    EconomyManager::Instance()->BuyProduct(m_entry.item.catalogId, bought, m_entry.discountEnabled,
                                           m_entry.discountPercentage);
}

// --- What it says ---

QString ShopItemUI::title() const
{
    return textOrNone(m_entry.item.nameKey);
}

QString ShopItemUI::description() const
{
    return textOrNone(m_entry.item.descriptionKey);
}

QString ShopItemUI::icon() const
{
    return m_entry.item.mainIconName.isEmpty() ? QString()
                                               : QStringLiteral("GameResources/") + m_entry.item.mainIconName;
}

QVariantList ShopItemUI::rewards() const
{
    QVariantList shown;
    for (const PelResource &reward : m_entry.rewards) {
        const QString icon = reward.id == CurrencyIds::GemsKey ? QStringLiteral("GEM_M") : reward.id;
        shown.append(QVariantMap{{"icon", QStringLiteral("GameResources/") + icon}, {"amount", reward.amount}});
    }
    return shown;
}

QString ShopItemUI::badge() const
{
    if (m_entry.item.badges.contains(QStringLiteral("bestValue")))
        return text(QStringLiteral("shop_best_value"));
    return m_entry.item.badges.contains(QStringLiteral("topSeller")) ? text(QStringLiteral("shop_top_seller"))
                                                                     : QString();
}

QString ShopItemUI::timeLeft() const
{
    const std::optional<Schedule> &schedule = m_entry.item.schedule;
    if (!m_entry.item.showTimer || !schedule || schedule->GetEndDateTime() == DateTime::maximum())
        return {};
    return FormatUtils::GetFormattedTimeLeft(schedule->GetEndDateTime() - ChronoManager::Instance()->ServerTime());
}

// --- For an ad ---

// The last claim was saved as seconds of the device's clock.
TimeSpan ShopItemUI::cooldownLeft() const
{
    const qint64 last =
        SaveDataManager::Instance()->PlayerDataHandler->GetLastPurchaseTimestampForId(m_entry.item.purchaseId);
    const double passed = double(localNow().toUnixSeconds() - last);
    return TimeSpan::fromSeconds(m_entry.item.purchaseCooldown - passed);
}

bool ShopItemUI::isClaimable() const
{
    return isFree() && !isPending && cooldownLeft() <= TimeSpan() && AdManager::Instance()->IsRewardedReady();
}

QString ShopItemUI::waitText() const
{
    if (!isFree() || isPending)
        return {};
    if (const TimeSpan left = cooldownLeft(); left > TimeSpan())
        return text(QStringLiteral("next")).toUpper() + QStringLiteral(": ") + FormatUtils::GetFormattedTimeLeft(left);
    return AdManager::Instance()->IsRewardedReady() ? QString() : text(QStringLiteral("unavailable")).toUpper();
}

void ShopItemUI::claim()
{
    if (!isClaimable())
        return;
    isPending = true;
    emit updated();
    EconomyManager::Instance()->ShowEconomyLoadingPanel(true);
    const QPointer<ShopItemUI> self = this;
    const auto ended = [self, item = m_entry.item](bool rewarded) {
        EconomyManager::Instance()->ShowEconomyLoadingPanel(false);
        if (rewarded)
            giveClaimed(item.customRewardBundle, Category::Shop, Claimed::InBox, [&item] {
                SaveDataManager::Instance()->PlayerDataHandler->SetLastPurchaseTimestampForId(
                    item.purchaseId, localNow().toUnixSeconds());
            });
        if (self) {
            self->isPending = false;
            emit self->updated();
        }
    };
    AdManager::Instance()->ShowRewarded(ended, AdPlacement);
}

} // namespace Pelmora
