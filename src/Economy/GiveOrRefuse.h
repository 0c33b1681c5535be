#pragma once

#include "Economy/EconomyManager.h"

#include <memory>

namespace Pelmora {

// For a reward that can be had once: false when the wallet refused it, so that the claim stays open. Save the claim
// after it, within the same SaveAsOne.
//
//     const SaveAsOne together;
//     if (giveOrRefuse([&](const auto &answer) { economy.GiveBundle({}, rewards, category, answer); }))
//         saves.SetClaimed(id);
template<typename Give>
bool giveOrRefuse(Give give)
{
    const auto refused = std::make_shared<bool>(false); // which the wallet says at once
    give(EconomyManager::Callback([refused](CurrencyRequest answer) { *refused = !answer; }));
    return !*refused;
}

// For what is marked or paid for before it is given: false, and the player is told, when the wallet would refuse it.
inline bool canGiveNow()
{
    if (EconomyCurrencies::HasConnection())
        return true;
    EconomyManager::Instance()->ShowNoConnectionPopup();
    return false;
}

} // namespace Pelmora
