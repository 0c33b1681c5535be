#include "Economy/PaidRewards.h"

#include "Core/Text/DebugUtils.h"
#include "Economy/EconomyManager.h"
#include "Economy/OwedPayments.h"
#include "Engine/Json.h"
#include "Engine/Preferences.h"
#include "Engine/Saves.h"

namespace Pelmora {

namespace {

constexpr OwedBundle Paid{"Purchases", Category::Shop};

const QString UnknownKey = QStringLiteral("UnknownPurchases");
const QString HandledKey = QStringLiteral("HandledPurchases");

template<typename T>
QList<T> savedList(const QString &key)
{
    return parseJson<QList<T>>(Preferences::instance().getText(key).toUtf8()).value_or(QList<T>());
}

template<typename T>
void saveList(const QString &key, const QList<T> &list)
{
    if (list.isEmpty())
        Preferences::instance().remove(key);
    else
        Preferences::instance().setText(key, QString::fromUtf8(toJson(list)));
}

} // namespace

bool isNewPurchase(const QString &purchaseId)
{
    constexpr qsizetype Remembered = 20;
    if (purchaseId.isEmpty())
        return true;
    QStringList handled = savedList<QString>(HandledKey);
    if (handled.contains(purchaseId))
        return false;
    handled.append(purchaseId);
    saveList<QString>(HandledKey, handled.mid(std::max<qsizetype>(0, handled.size() - Remembered)));
    return true;
}

void keepUnknownPurchase(const QString &platformId)
{
    saveList(UnknownKey, savedList<QString>(UnknownKey) << platformId);
}

QStringList takeUnknownPurchases()
{
    const QStringList unknown = savedList<QString>(UnknownKey);
    saveList<QString>(UnknownKey, {});
    return unknown;
}

void grantPaidRewards(const QList<Platform::ItemQuantity> &rewards, const QList<RewardItemData> &alsoSold)
{
    EconomyManager &economy = *EconomyManager::Instance();
    const SaveAsOne together;
    QList<PelResource> owed;
    const auto owe = [&](const QString &id, int amount) {
        if (amount > 0 && RewardManager::IsCurrency(id))
            owed.append({id, amount});
        else
            DebugUtils::LogError(QStringLiteral("A purchase holds %1 of %2; that is left out.").arg(amount).arg(id));
    };
    for (const Platform::ItemQuantity &reward : rewards) {
        if (reward.id == ItemIds::RemoveAdsToken)
            economy.GiveRemoveAdsToken();
        else
            owe(reward.id, reward.amount);
    }
    for (const RewardItemData &item : alsoSold) {
        if (RewardManager::IsUniqueReward(item.itemType))
            RewardManager::Instance()->ClaimReward({item}, Category::Shop);
        else
            owe(item.itemType, item.itemAmount);
    }
    Paid.Owe(owed);
    if (economy.owedPayments->canPay())
        Paid.Give(OwedBundle::Show::InBoxes);
    else
        economy.owedPayments->PayLater(QLatin1String(Paid.id));
}

} // namespace Pelmora
