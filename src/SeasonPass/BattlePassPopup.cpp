/*
 * Sells the premium track. The price is kept in m_price and read again when the store changes,
 * while the rewards come straight from the purchase settings. buy() holds m_buying from the tap
 * until the store answers, and a success goes to the manager, which gives the gift and activates
 * the pass.
 */
#include "SeasonPass/BattlePassPopup.h"

#include "Economy/EconomyManager.h"
#include "Engine/WrittenNumbers.h"
#include "SeasonPass/BattlePassManager.h"
#include "Shell/WorldWatch.h"

namespace Pelmora {

void BattlePassPopup::created()
{
    SimplePopup::created();
    keepUpToDate(this, Change::Store, [this] { HandleIAP(); });
}

void BattlePassPopup::HandleIAP()
{
    m_price = BattlePassManager::Instance()->GetPremiumPrice();
    emit changed();
}

QVariantList BattlePassPopup::rewards()
{
    const BattlePassManager &pass = *BattlePassManager::Instance();
    QVariantList shown;
    for (const Reward &reward : pass.battlePassIAPSetting.Rewards)
        shown.append(QVariantMap{{"icon", pass.battlePassSetting.GetRewardSprite(reward.RewardType, true)},
                                 {"text", writtenTimes(reward.Amount)}});
    return shown;
}

void BattlePassPopup::buy()
{
    if (!canBuy())
        return;
    m_buying = true;
    emit changed();
    EconomyManager::Instance()->BuyProduct(BattlePassManager::Instance()->battlePassIAPSetting.CloudPurchaseID,
                                           [self = QPointer(this)](const RealMoneyPurchaseResult &result) {
                                               // Handled before the check of self, so a payment
                                               // counts even if the popup is gone;
                                               // OnPurchasePremium() accepts null.
                                               if (result.purchaseStatus == PurchaseStatus::Success)
                                                   BattlePassManager::Instance()->OnPurchasePremium(self);
                                               if (!self)
                                                   return;
                                               // Cleared after a failed purchase too, so that the
                                               // player can try again.
                                               self->m_buying = false;
                                               emit self->changed();
                                           });
}

} // namespace Pelmora
