#pragma once

#include "Core/PelResource.h"
#include "Economy/Category.h"
#include "Engine/Task.h"

#include <functional>

namespace Pelmora {

// A reward for something that the player did. It is owed as soon as that is saved, in the same change, and paid by the
// screen that presents it. If that never happens, the reward is paid in the menu, in this run or a later one, as soon
// as the wallet accepts it (see OwedPayments). Owed rewards add up and never expire.
//
//     const OwedBundle chest{"WordRunChest", Category::WordRun};
//
//     const SaveAsOne together;                           // with the win
//     chest.Owe(PelGachaBox(rewards).OpenBox());
//
//     co_await chest.GiveUntilSeen(OwedBundle::Show::InBoxes); // on the results
struct OwedBundle
{
    const char *id; // identifies this kind of reward in the save data
    Category category;

    enum class Show { InBoxes, Flying, Unseen };

    void Owe(const QList<PelResource> &bundle) const;        // adds to what is already owed
    void GiveAtOnce(const QList<PelResource> &bundle) const; // without an animation; owed if the wallet refuses it
    // Pays everything that is owed. Calls `finished` when the player has seen it, or immediately if nothing is owed or
    // the wallet can't accept it now.
    void Give(
        Show show, const std::function<void()> &finished = [] {}, const QStringList &boxes = {}) const;
    Task<> GiveUntilSeen(Show show) const;
    QList<PelResource> GetOwed() const;
};

} // namespace Pelmora
