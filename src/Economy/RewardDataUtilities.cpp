#include "Economy/RewardDataUtilities.h"

#include "Core/Text/DebugUtils.h"
#include "Core/Text/Utilities.h"
#include "Economy/CurrencyIds.h"

#include <algorithm>
#include <array>

namespace Pelmora::RewardDataUtilities {

namespace {

// By RewardType. Tokens of the event games don't appear in reward tables.
constexpr std::array Currencies{
    CurrencyIds::GemsKey,
    CurrencyIds::HintRandomLetter,
    CurrencyIds::HintKeyboardKeys,
    CurrencyIds::TrelluneAutoSwapHint,
    CurrencyIds::TrelluneUndoHint,
    CurrencyIds::SeltraneRandomWordHint,
    CurrencyIds::SeltraneWordCountHint,
    CurrencyIds::NormalModeEnergyKey,
    CurrencyIds::HintKeyboardCorrectKeys,
    CurrencyIds::ThemeShardTokenKey,
    CurrencyIds::ExchangeChipKey,
};
static_assert(Currencies.size() == size_t(RewardType::ExchangeChip) + 1);

} // namespace

QString GetCurrencyId(RewardType type)
{
    const auto place = size_t(type); // may be out of range, because it can come from a file
    return place < Currencies.size() ? QString(Currencies[place]) : QString();
}

QList<PelResource> GetResource(const RewardData &rewardData)
{
    QList<PelResource> resources;
    for (const Reward &reward : rewardData.Rewards) {
        if (const QString id = GetCurrencyId(reward.RewardType); !id.isNull())
            resources.append({id, reward.Amount});
    }
    return resources;
}

std::optional<Reward> GetRewardFromPelResource(const PelResource &resource)
{
    const auto found = std::find(Currencies.begin(), Currencies.end(), resource.id);
    if (found == Currencies.end()) {
        DebugUtils::LogError(QStringLiteral("Incorrect PelResource ID: %1.").arg(resource.id));
        return {};
    }
    return Reward{RewardType(found - Currencies.begin()), resource.amount};
}

RewardData GetRewardDataFromPelResources(const QList<PelResource> &resources)
{
    RewardData data;
    for (const PelResource &resource : resources) {
        if (const std::optional<Reward> reward = GetRewardFromPelResource(resource))
            data.Rewards.append(*reward);
    }
    return data;
}

QString GetResourceSprite(const Reward &reward)
{
    const QString id = GetCurrencyId(reward.RewardType);
    return id.isNull() ? QString() : Utilities::GetResourceSprite(id);
}

} // namespace Pelmora::RewardDataUtilities
