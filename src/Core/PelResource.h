#pragma once

#include "Core/Core.h"
#include "Engine/Record.h"

#include <QString>

namespace Pelmora {

// An amount of a currency, or of an item such as an avatar. Used for prices, rewards and offers.
struct PelResource
{
    QString id;
    int amount = 0;
    FIELDS(id, amount)
    bool operator==(const PelResource &) const = default;
};

} // namespace Pelmora
