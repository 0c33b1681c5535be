#include "Offers/Bundles/Bundles.h"

#include "Economy/OwedBundle.h"
#include "Engine/Saves.h"
#include "Engine/SettingsFile.h"

namespace Pelmora {

const Bundles &bundles()
{
    static const Bundles all = readSettingsFile<Bundles>(QStringLiteral("Bundles.json"));
    return all;
}

void giveSoldRewards(const QList<RewardItemData> &rewards, Category category, const QStringList &boxes)
{
    const SaveAsOne together;
    const OwedBundle sold{"SoldBundle", category};
    for (const RewardItemData &reward : rewards) {
        if (RewardManager::IsCurrency(reward.itemType))
            sold.Owe({{reward.itemType, reward.itemAmount}});
        else
            RewardManager::Instance()->ClaimReward({reward}, category);
    }
    sold.Give(
        OwedBundle::Show::InBoxes, [] {}, boxes);
}

} // namespace Pelmora
