#pragma once

#include "Economy/EconomyManager.h"
#include "Engine/Saves.h"

#include <algorithm>

namespace Pelmora {

// Gives what was earned with an ad, and remembers that as one change: a player who leaves before the rewards panel is
// done can't claim it twice. A refused gift stays claimable.
enum class Claimed { InBox, Flying };
template<typename Remember>
bool giveClaimed(const QList<PelResource> &bundle, Category category, Claimed show, const Remember &remember)
{
    EconomyManager &economy = *EconomyManager::Instance();
    const bool accepted =
        economy.currencies && std::all_of(bundle.begin(), bundle.end(), [&](const PelResource &resource) {
            return bool(economy.currencies->RequestAdd(resource));
        });
    const SaveAsOne together;
    if (accepted)
        remember();
    if (show == Claimed::Flying)
        economy.GiveRevisedBundle(bundle, category); // says so when there is no connection, as the next one
    else
        economy.GiveBundle({}, bundle, category);
    return accepted;
}

} // namespace Pelmora
