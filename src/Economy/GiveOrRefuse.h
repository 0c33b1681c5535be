#pragma once

#include "Economy/EconomyManager.h"

#include <memory>

namespace Pelmora {

// EconomyManager::GiveBundle() for a reward that can be had once: false when the wallet refused it, so that the claim
// stays open. Save the claim after it, within the same SaveAsOne.
inline bool giveOrRefuse(const QStringList &boxes, const QList<PelResource> &bundle, Category category)
{
    const auto refused = std::make_shared<bool>(false); // which it says at once
    EconomyManager::Instance()->GiveBundle(boxes, bundle, category,
                                           [refused](CurrencyRequest answer) { *refused = !answer; });
    return !*refused;
}

} // namespace Pelmora
