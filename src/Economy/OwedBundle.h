#pragma once

#include "Core/PelResource.h"
#include "Economy/Category.h"
#include "Engine/Task.h"

#include <functional>

namespace Pelmora {

// What a deed brings. It is owed from the moment of the deed, in one change with it; a screen that celebrates it hands
// it over. Debts add up, and none ends with its screen, day or event: what was not handed over comes in the menu, in
// this run or a later one, as soon as the wallet takes it (see OwedPayments).
//
//     const OwedBundle chest{"WordRunChest", Category::WordRun};
//
//     const SaveAsOne together;                           // with the win
//     chest.Owe(PelGachaBox(rewards).OpenBox());
//
//     co_await chest.GiveUntilSeen(OwedBundle::Show::InBoxes); // on the results
struct OwedBundle
{
    const char *id; // of this kind of debt
    Category category;

    enum class Show { InBoxes, Flying, Unseen };

    void Owe(const QList<PelResource> &bundle) const;        // beside what is owed already
    void GiveAtOnce(const QList<PelResource> &bundle) const; // without a show; what the wallet refuses is owed
    // All that is owed. The callback comes when the player has seen it: at once when there is nothing, or when the
    // wallet can't take it now.
    void Give(
        Show show, const std::function<void()> &finished = [] {}, const QStringList &boxes = {}) const;
    Task<> GiveUntilSeen(Show show) const;
    QList<PelResource> GetOwed() const;
};

} // namespace Pelmora
