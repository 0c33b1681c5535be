#include "Offers/Bundles/RewardBundlePopup.h"

#include "Core/Text/DebugUtils.h"
#include "Economy/EconomyManager.h"
#include "Engine/Texts.h"
#include "Shell/BackgroundPicture.h"
#include "Tabs/BottomPanelController.h"
#include "Themes/ThemeShardingManager.h"

namespace Pelmora {

void RewardBundlePopup::created()
{
    SimplePopup::created();
    if (const BottomPanelController *bar = BottomPanelController::Instance()) {
        connect(bar, &BottomPanelController::RefreshElements, this, [this] {
            if (m_hidesWithTabs && IsShown())
                Hide();
        });
    }
}

void RewardBundlePopup::Init(const BundleOffer &offer)
{
    const RewardBundleConfig &bundle = *offer.bundle();
    m_bundle = bundle;
    m_hidesWithTabs = offer.hidesWithTabs();
    const auto theme =
        std::ranges::find(bundle.Rewards, QString(RewardManager::ThemeRewardKey), &RewardItemData::itemType);
    m_background = offer.standsOnTheme() && theme != bundle.Rewards.end() ? theme->itemID : QString();
    m_price = bundle.unknownPrice;
    m_buying = false;
    m_catalogueRewards.clear();
    const EconomyManager &economy = *EconomyManager::Instance();
    for (const Platform::RealMoneyPurchase &definition : economy.GetStoreProducts().RealMoneyPurchasables) {
        if (definition.id != bundle.CatalogID)
            continue;
        for (const Platform::ItemQuantity &reward : definition.rewards)
            m_catalogueRewards.append({reward.id, reward.amount});
    }
    if (const QString price = economy.GetPrice(bundle.CatalogID); !price.isEmpty())
        m_price = price;
    else
        DebugUtils::LogError(QStringLiteral("No product data found for ") + bundle.CatalogID);
    emit changed();
}

void RewardBundlePopup::SetTimeLeft(std::optional<TimeSpan> left)
{
    if (countdownIndicator)
        countdownIndicator->SetTimeSpan(left.value_or(TimeSpan()));
}

QString RewardBundlePopup::title() const
{
    return text(m_bundle.TitlePopupLocalizationID);
}

QVariantList RewardBundlePopup::rewards() const
{
    QVariantList shown;
    const auto add = [&](const QString &icon, int amount) {
        shown.append(QVariantMap{{"icon", QStringLiteral("GameResources/") + icon},
                                 {"picture", QString()},
                                 {"text", QStringLiteral("x%1").arg(amount)}});
    };
    for (const RewardItemData &reward : std::as_const(m_bundle.Rewards)) {
        const ThemePack *theme = reward.itemType == RewardManager::ThemeRewardKey
                                     ? ThemeShardingManager::Instance()->GetThemeByID(reward.itemID)
                                     : nullptr;
        if (theme)
            shown.append(QVariantMap{{"icon", QString()},
                                     {"picture", BackgroundPicture::source(reward.itemID)},
                                     {"rarity", rarityName(theme->themeRarityType)},
                                     {"text", text(QStringLiteral("rarity_") + rarityName(theme->themeRarityType))}});
        else if (RewardManager::IsCurrency(reward.itemType))
            add(reward.itemType, reward.itemAmount);
    }
    for (const PelResource &reward : m_catalogueRewards)
        add(reward.id, reward.amount);
    return shown;
}

void RewardBundlePopup::buy()
{
    if (!canBuy())
        return;
    m_buying = true;
    emit changed();
    const QPointer<RewardBundlePopup> self = this;
    EconomyManager::Instance()->BuyProduct(m_bundle.CatalogID, [self](const RealMoneyPurchaseResult &result) {
        if (result.purchaseStatus != PurchaseStatus::Success)
            DebugUtils::Log(QStringLiteral("Purchase failed"));
        if (!self)
            return;
        self->m_buying = false;
        emit self->changed();
        if (result.purchaseStatus == PurchaseStatus::Success)
            self->Hide();
    });
}

} // namespace Pelmora
