/*
 * Keeps the lock of a button in step with the player's level. When the menu is set up or settings
 * change, it turns the feature name into its enum value, asks PlayerStatsManager and emits
 * lockChanged, so that QML reads both the lock and the required level again.
 */
#include "PlayerStats/UnlockButtonByLevel.h"

#include "Engine/Log.h"
#include "Engine/Texts.h"
#include "PlayerStats/PlayerStatsManager.h"
#include "Shell/RemoteConfigManager.h"
#include "Shell/WorldWatch.h"

#include <QMetaEnum>

namespace Pelmora {

void UnlockButtonByLevel::started()
{
    if (const PlayerStatsManager *stats = PlayerStatsManager::Instance())
        connect(stats, &PlayerStatsManager::OnMainMenuUpdated, this, &UnlockButtonByLevel::CheckCanBeUnlocked);
    keepUpToDate(this, Change::Settings, [this] { CheckCanBeUnlocked(); });
}

bool UnlockButtonByLevel::IsFeatureLocked()
{
    bool known = false;
    const int type = QMetaEnum::fromType<LockedFeatureType>().keyToValue(m_feature.toLatin1().constData(), &known);
    if (!known)
        logError(QStringLiteral("There is no feature \"%1\" to unlock").arg(m_feature));
    const PlayerStatsManager *stats = PlayerStatsManager::Instance();
    // An unknown name leaves the button open after logging the error.
    return known && stats && stats->IsFeatureLocked(LockedFeatureType(type), m_requiredLevel);
}

void UnlockButtonByLevel::CheckCanBeUnlocked()
{
    // The name is checked first, because IsFeatureLocked would log an empty one as an unknown
    // feature.
    m_locked = !m_feature.isEmpty() && RemoteConfigManager::PlayerStatsEnabled() && IsFeatureLocked();
    emit lockChanged();
}

void UnlockButtonByLevel::EnableMessagePanel()
{
    if (m_lockedIcon) {
        // Ends a shake that is still running, so that two don't move the icon at once.
        m_shake.complete();
        m_shake = shake(m_lockedIcon, 12, 0.4);
    }
    emit PlayerStatsManager::Instance()->OnMessageRequested(
        fill(text(QStringLiteral("required_level_warning")), "X", m_requiredLevel));
}

} // namespace Pelmora
