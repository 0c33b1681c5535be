#pragma once

#include "Core/Core.h"
#include "Economy/RewardManager.h"
#include "Platform/CloudEconomy.h"

#include <QStringList>

namespace Pelmora {

class EconomyManager;

// What was paid for, from the moment the phone's store says so until it lies in the wallet. Kept over the end of a run.
class PaidRewards
{
public:
    explicit PaidRewards(EconomyManager &manager) : m_manager(manager) {}

    // Once for each purchase: the store reports it again when the game ended while it heard of it.
    static bool IsNew(const QString &purchaseId);

    // At once, or when the wallet takes it. What the catalogue lists, and what was sold beside it.
    void Grant(const QList<Platform::ItemQuantity> &rewards, const QList<RewardItemData> &alsoSold = {});

    // Products that can't be looked up before the catalogue comes.
    static void KeepUnknown(const QString &platformId);
    static QStringList TakeUnknown();

private:
    EconomyManager &m_manager;
};

} // namespace Pelmora
