/*
 * Shows one bundle and starts its purchase. Init() copies what it needs from the offer, looks up
 * the price and the further rewards in the catalogue, and emits changed() so that QML reads the
 * properties again. The list of rewards is built on each read, because it depends on which
 * pictures the player owns by then. buy() only handles the payment and the state of the button;
 * the rewards are granted when OffersManager passes the redeemed product to the offers.
 */
#include "Offers/Bundles/RewardBundlePopup.h"

#include "Core/Text/DebugUtils.h"
#include "Economy/EconomyManager.h"
#include "Engine/Texts.h"
#include "Engine/WrittenNumbers.h"
#include "Shell/BackgroundPicture.h"
#include "Tabs/BottomPanelController.h"
#include "Themes/ThemeShardingManager.h"

namespace Pelmora {

void RewardBundlePopup::created()
{
    SimplePopup::created();
    if (const BottomPanelController *bar = BottomPanelController::Instance()) {
        connect(bar, &BottomPanelController::RefreshElements, this, [this] {
            // The flag is read when the signal arrives, so it follows the offer of the latest
            // Init().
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
    // Only the first theme of the bundle can become the background. Without one, or if the offer
    // doesn't want it, the text stays empty.
    m_background = offer.standsOnTheme() && theme != bundle.Rewards.end() ? theme->itemID : QString();
    // Used until the store's price replaces it below. If both are empty, price() shows "--" and
    // canBuy() is false.
    m_price = bundle.unknownPrice;
    m_buying = false;
    m_catalogueRewards.clear();
    // Needed only for the log message. It stays the catalogue's id if the loop finds no matching
    // product.
    QString productId = bundle.CatalogID;
    const EconomyManager &economy = *EconomyManager::Instance();
    for (const Platform::RealMoneyPurchase &definition : economy.GetStoreProducts().RealMoneyPurchasables) {
        if (definition.id != bundle.CatalogID)
            continue;
        productId = EconomyPurchases::platformIdOf(definition);
        for (const Platform::ItemQuantity &reward : definition.rewards)
            m_catalogueRewards.append({reward.id, reward.amount});
    }
    if (const QString price = economy.GetPrice(bundle.CatalogID); !price.isEmpty())
        m_price = price;
    else
        DebugUtils::LogError(offer.noPriceMessage() + productId);
    emit changed();
}

void RewardBundlePopup::SetTimeLeft(std::optional<TimeSpan> left)
{
    // The indicator is null until QML sets it. An unknown time is shown as zero.
    if (countdownIndicator)
        countdownIndicator->SetTimeSpan(left.value_or(TimeSpan()));
}

QString RewardBundlePopup::title() const
{
    return text(m_bundle.TitlePopupLocalizationID);
}

// If the player already owns the picture, its value in gems is shown instead.
QVariantList RewardBundlePopup::rewards() const
{
    const ThemeShardingManager &themes = *ThemeShardingManager::Instance();
    QVariantList shown;
    QList<PelResource> others;
    for (const RewardItemData &reward : std::as_const(m_bundle.Rewards)) {
        const ThemePack *theme =
            reward.itemType == RewardManager::ThemeRewardKey ? themes.GetThemeByID(reward.itemID) : nullptr;
        // A picture that the player already owns gets no entry here; the loop over
        // m_bundle.Rewards further down adds its worth to `others`.
        if (theme && !themes.IsThemeUnlocked(*theme))
            shown.append(QVariantMap{{"icon", QString()},
                                     {"theme", reward.itemID},
                                     {"picture", BackgroundPicture::source(reward.itemID)},
                                     {"rarity", rarityName(theme->themeRarityType)},
                                     {"text", text(theme->name)}});
        else if (RewardManager::IsCurrency(reward.itemType))
            others.append({reward.itemType, reward.itemAmount});
    }
    // Joined before the worth of owned pictures is added, so that the worth is worked out on the
    // complete list. New pictures come first in the result, then these amounts.
    others += m_catalogueRewards;
    for (const RewardItemData &reward : std::as_const(m_bundle.Rewards))
        others = themes.AddWorthOfCollected(others, reward.itemID);
    for (const PelResource &reward : std::as_const(others))
        shown.append(QVariantMap{{"icon", QStringLiteral("GameResources/") + reward.id},
                                 {"picture", QString()},
                                 {"text", writtenTimes(reward.amount)}});
    return shown;
}

void RewardBundlePopup::showPicture(const QString &theme)
{
    ThemeShardingManager::Instance()->ShowPicture(theme);
}

void RewardBundlePopup::buy()
{
    // Also stops a second tap while the store is still working on the first.
    if (!canBuy())
        return;
    // Set before the call, so that an answer that arrives immediately can reset it.
    m_buying = true;
    emit changed();
    // The popup may be destroyed before the store answers. A failure is logged even then, but the
    // rest of the callback needs the popup.
    const QPointer<RewardBundlePopup> self = this;
    EconomyManager::Instance()->BuyProduct(m_bundle.CatalogID, [self](const RealMoneyPurchaseResult &result) {
        if (result.purchaseStatus != PurchaseStatus::Success)
            DebugUtils::Log(QStringLiteral("Purchase failed"));
        if (!self)
            return;
        self->m_buying = false;
        emit self->changed();
        // After a failure the popup stays open with its button enabled again, so the player can
        // retry.
        if (result.purchaseStatus == PurchaseStatus::Success)
            self->Hide();
    });
}

} // namespace Pelmora
