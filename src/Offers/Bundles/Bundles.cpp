#include "Offers/Bundles/Bundles.h"

#include "Engine/SettingsFile.h"
#include "Themes/LevelRewards.h"

namespace Pelmora {

const Bundles &bundles()
{
    static const Bundles all = readSettingsFile<Bundles>(QStringLiteral("Bundles.json"));
    return all;
}

QList<RewardItemData> rewardsOf(const RewardBundleConfig &bundle)
{
    QList<RewardItemData> rewards = bundle.Rewards;
    if (!LevelRewards::instance().PiecesOf)
        rewards.removeIf([](const RewardItemData &each) { return each.itemType == RewardManager::ThemeRewardKey; });
    return rewards;
}

} // namespace Pelmora
