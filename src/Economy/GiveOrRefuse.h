#pragma once

#include "Economy/EconomyManager.h"

#include <memory>

namespace Pelmora {

// For rewards that can be claimed only once. Returns false if the wallet refuses the reward, so that it can be claimed
// later. Save the claim afterwards, within the same SaveAsOne:
//
//     const SaveAsOne together;
//     if (giveOrRefuse([&](const auto &answer) { economy.GiveBundle({}, rewards, category, answer); }))
//         saves.SetClaimed(id);
template<typename Give>
bool giveOrRefuse(Give give)
{
    const auto refused = std::make_shared<bool>(false); // a refusal is reported immediately
    give(EconomyManager::Callback([refused](CurrencyRequest answer) { *refused = !answer; }));
    return !*refused;
}

// For rewards that are marked as claimed or paid for before they are granted. If the wallet would refuse them, tells
// the player and returns false.
inline bool canGiveNow()
{
    if (EconomyCurrencies::HasConnection())
        return true;
    EconomyManager::Instance()->ShowNoConnectionPopup();
    return false;
}

} // namespace Pelmora
