#include "Economy/PaidRewards.h"

#include "Core/Text/DebugUtils.h"
#include "Economy/EconomyManager.h"
#include "Engine/Json.h"
#include "Engine/Preferences.h"
#include "Engine/Saves.h"
#include "Shell/GameManager.h"

namespace Pelmora {

namespace {

const QString OwedKey = QStringLiteral("OwedPurchases");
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

bool PaidRewards::IsNew(const QString &purchaseId)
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

void PaidRewards::KeepUnknown(const QString &platformId)
{
    saveList(UnknownKey, savedList<QString>(UnknownKey) << platformId);
}

QStringList PaidRewards::TakeUnknown()
{
    const QStringList unknown = savedList<QString>(UnknownKey);
    saveList<QString>(UnknownKey, {});
    return unknown;
}

void PaidRewards::Grant(const QList<Platform::ItemQuantity> &rewards)
{
    const SaveAsOne together;
    QList<PelResource> owed = savedList<PelResource>(OwedKey);
    for (const Platform::ItemQuantity &reward : rewards) {
        if (reward.id == ItemIds::RemoveAdsToken)
            m_manager.GiveRemoveAdsToken();
        else if (reward.amount > 0 && m_manager.currencies->Data.GetBalance(reward.id))
            owed.append({reward.id, reward.amount});
        else
            DebugUtils::LogError(
                QStringLiteral("A purchase holds %1 of %2; that is left out.").arg(reward.amount).arg(reward.id));
    }
    saveList(OwedKey, owed);
    GrantOwed();
}

void PaidRewards::GrantOwed()
{
    if (!grantOwedNow() && !m_granting.isRunning())
        m_granting = startTask(this, grantOwedLater());
}

bool PaidRewards::grantOwedNow()
{
    const QList<PelResource> owed = savedList<PelResource>(OwedKey);
    if (owed.isEmpty())
        return true;
    const GameManager *game = GameManager::Instance();
    const bool isLoading = game && game->loadingScreen && game->loadingScreen->isActive();
    if (!EconomyCurrencies::HasConnection() || isLoading) // the wallet would refuse it, the player would not see it
        return false;
    const SaveAsOne together;
    saveList<PelResource>(OwedKey, {});
    m_manager.GiveBundle({}, owed, Category::Shop);
    return true;
}

Task<> PaidRewards::grantOwedLater()
{
    do
        co_await realSeconds(1);
    while (!grantOwedNow());
}

} // namespace Pelmora
