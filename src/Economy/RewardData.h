#pragma once

#include "Core/Core.h"
#include "Engine/Record.h"

#include <QList>
#include <QObject>

namespace Pelmora {

class RewardTypes
{
    Q_GADGET

public:
    // Reward types in reward tables. Saved as numbers, so the order must not change.
    enum class RewardType {
        Gems,
        HintBooster,
        BombBooster,
        AutoSwapBooster,
        UndoBooster,
        RevealRandomWordBooster,
        RevealWordCountBooster,
        NormalModeEnergy,
        LightningHint,
        ThemeShardToken,
        ExchangeChip,
    };
    Q_ENUM(RewardType)
};
using RewardType = RewardTypes::RewardType;

struct Reward
{
    Pelmora::RewardType RewardType = Pelmora::RewardType::Gems;
    int Amount = 0;
    FIELDS(RewardType, Amount)
    bool operator==(const Reward &) const = default;
};

struct RewardData
{
    QList<Reward> Rewards;
    FIELDS(Rewards)
    bool operator==(const RewardData &) const = default;
};

} // namespace Pelmora
