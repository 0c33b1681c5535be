/*
 * Reads the bundle definitions and hands out rewards that were paid for: currencies are gathered
 * in one debt that is given after the loop, while other items are claimed one by one.
 */
#include "Offers/Bundles/Bundles.h"

#include "Economy/OwedBundle.h"
#include "Engine/Saves.h"
#include "Engine/SettingsFile.h"
#include "Themes/ThemeShardingManager.h"

namespace Pelmora {

const Bundles &bundles()
{
    // Read on the first call and kept until the program ends. Callers hold pointers into it, and
    // MilestoneBundleManager even compares them, so it must not be replaced while the game runs.
    static const Bundles all = readSettingsFile<Bundles>(QStringLiteral("Bundles.json"));
    return all;
}

void giveSoldRewards(const QList<RewardItemData> &rewards, Category category, const QStringList &boxes)
{
    const SaveAsOne together;
    const OwedBundle sold{"SoldBundle", category};
    ThemeShardingManager *themes = ThemeShardingManager::Instance();
    for (const RewardItemData &reward : rewards) {
        const ThemePack *picture = themes ? themes->GetThemeByID(reward.itemID) : nullptr;
        if (RewardManager::IsCurrency(reward.itemType))
            sold.Owe({{reward.itemType, reward.itemAmount}});
        else if (picture && themes->IsThemeUnlocked(*picture))
            themes->CollectAll(*picture); // grants its value in gems, and announces nothing
        else
            RewardManager::Instance()->ClaimReward({reward}, category);
    }
    sold.Give(
        OwedBundle::Show::InBoxes, [] {}, boxes);
}

} // namespace Pelmora
