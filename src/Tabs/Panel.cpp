/*
 * Holds what pages share: names made from enum keys, so PanelType::shop becomes "shop", the lock
 * by level, and the steps after opening.
 */
#include "Tabs/Panel.h"

#include "Engine/Texts.h"
#include "PlayerStats/PlayerStatsManager.h"
#include "Shell/RemoteConfigManager.h"
#include "Tabs/BottomPanelController.h"

#include <QMetaEnum>

namespace Pelmora {

PageName::PageName(PanelType type) : text(QString::fromLatin1(QMetaEnum::fromType<PanelType>().valueToKey(int(type))))
{}

TabNotice lockedByLevel(LockedFeatureType feature, TabNotice otherwise)
{
    int level = 0;
    const PlayerStatsManager *stats = PlayerStatsManager::Instance();
    // Fills in the lock alone; the rest of the notice stays as the page made it.
    if (stats && RemoteConfigManager::PlayerStatsEnabled() && stats->IsFeatureLocked(feature, level))
        otherwise.lock = fill(text(QStringLiteral("requires_level")), "X", level);
    return otherwise;
}

void Panel::opened()
{
    // The new tab is selected before the others are deselected.
    emit OnPanelOpen();
    if (BottomPanelController *bar = BottomPanelController::Instance())
        bar->CloseOtherPanels(name);
}

} // namespace Pelmora
