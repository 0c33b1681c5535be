#pragma once

#include "Core/Core.h"
#include "Engine/Task.h"
#include "Platform/CloudEconomy.h"

#include <QObject>
#include <QStringList>

namespace Pelmora {

class EconomyManager;

// What was paid for, from the moment the phone's store says so until it lies in the wallet. Kept over the end of a run.
class PaidRewards : public QObject
{
    Q_OBJECT

public:
    explicit PaidRewards(EconomyManager &manager) : m_manager(manager) {}

    // Once for each purchase: the store reports it again when the game ended while it heard of it.
    static bool IsNew(const QString &purchaseId);

    // At once, or when there is a connection and the player sees it.
    void Grant(const QList<Platform::ItemQuantity> &rewards);
    void GrantOwed();

    // Products that can't be looked up before the catalogue comes.
    static void KeepUnknown(const QString &platformId);
    static QStringList TakeUnknown();

private:
    bool grantOwedNow();
    Task<> grantOwedLater();

    EconomyManager &m_manager;
    TaskHandle m_granting;
};

} // namespace Pelmora
