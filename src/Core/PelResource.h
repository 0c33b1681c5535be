#pragma once

#include "Core/Core.h"
#include "Engine/Record.h"

#include <QString>

namespace Pelmora {

// So much of something: a currency, or an item such as an avatar. Prices, rewards and offers are made of these.
struct PelResource
{
    QString id;
    int amount = 0;
    FIELDS(id, amount)
    bool operator==(const PelResource &) const = default;
};

} // namespace Pelmora
