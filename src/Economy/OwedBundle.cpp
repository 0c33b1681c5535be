/*
 * Records rewards as debts in the save data, one per id, and leaves paying them to the
 * OwedPayments of the EconomyManager. Payment reads the saved debts, so a reward must be owed
 * before it can be given.
 */
#include "Economy/OwedBundle.h"

#include "Economy/EconomyManager.h"
#include "Economy/OwedPayments.h"
#include "Engine/Saves.h"

namespace Pelmora {

static OwedPayments &payments()
{
    return *EconomyManager::Instance()->owedPayments;
}

void OwedBundle::Owe(const QList<PelResource> &bundle) const
{
    if (bundle.isEmpty())
        return;
    QList<Debt> debts = savedDebts();
    const auto debt = std::find_if(debts.begin(), debts.end(), [this](const Debt &each) { return each.id == id; });
    if (debt == debts.end()) {
        debts.append({QLatin1String(id), category, bundle});
        return saveDebts(debts);
    }
    // Equal resources are merged: 50 owed on top of a saved 50 leaves one entry of 100. The debt
    // keeps the category it was first saved with.
    for (const PelResource &resource : bundle) {
        const auto same = std::ranges::find(debt->bundle, resource);
        if (same == debt->bundle.end())
            debt->bundle.append(resource);
        else // such as a reward doubled for an ad; booked as one earning
            same->amount += resource.amount;
    }
    saveDebts(debts);
}

void OwedBundle::GiveAtOnce(const QList<PelResource> &bundle) const
{
    const SaveAsOne together;
    Owe(bundle);
    Give(Show::Unseen);
}

QList<PelResource> OwedBundle::GetOwed() const
{
    for (const Debt &debt : savedDebts()) {
        if (debt.id == id)
            return debt.bundle;
    }
    return {};
}

void OwedBundle::Give(Show show, const std::function<void()> &finished, const QStringList &boxes) const
{
    // False means that Pay() hasn't called `finished` and won't, so calling it here doesn't repeat
    // it.
    if (!payments().Pay(QLatin1String(id), show, finished, boxes))
        finished();
}

Task<> OwedBundle::GiveUntilSeen(Show show) const
{
    Reply<bool> seen;
    Give(show, [seen] { seen.send(true); });
    co_await seen;
}

} // namespace Pelmora
