#include "FirstMonth/MonthPlayer.h"
#include "LiveEvents/EventsManager.h"
#include "MainMenu/MainMenuController.h"
#include "Missions/DailyMissionsManager.h"
#include "PlayerStats/AchievementsManager.h"
#include "PlayerStats/PlayerStatsManager.h"
#include "SaveData/PlayerStatsDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "Tabs/BottomPanelBotton.h"

#include <QMetaEnum>
#include <QRegularExpression>

using namespace Pelmora;

// Finds what MonthPlayer sees for the first time.

void MonthPlayer::note(const QString &news)
{
    if (m_known.contains(news))
        return;
    m_known.insert(news);
    now().isNew.append(news);
}

QString MonthPlayer::nextFeature()
{
    const PlayerStatsManager &stats = *PlayerStatsManager::Instance();
    const LevelProgressData level = stats.GetActiveLevelData();
    for (const LockedFeature &feature : stats.playerLevelProgressData.lockedFeatures) {
        if (feature.TargetLevelToUnlock > level.Level)
            return QStringLiteral("%1 at level %2")
                .arg(QMetaEnum::fromType<LockedFeatureType>().valueToKey(int(feature.LockedFeatureType)))
                .arg(feature.TargetLevelToUnlock);
    }
    return QStringLiteral("new words");
}

void MonthPlayer::lookForNews()
{
    const auto look = [this](const auto &self, QQuickItem *item) -> void {
        if (!item->property("visible").toBool())
            return;
        const auto *tab = qobject_cast<BottomPanelBotton *>(item);
        if (tab && tab->GetCurrentState() == BottomPanelBotton::Locked)
            return;
        static const QRegularExpression button(
            "^(mode[A-Z]|tab_|event[A-Z]|offer[A-Z]|seasonPass|freeCarousel|gemSale)");
        if (item->objectName().contains(button))
            note(item->objectName());
        for (QQuickItem *child : item->childItems())
            self(self, child);
    };
    look(look, MainMenuController::Instance());

    for (const auto &[feature, active] : EventsManager::Instance()->GetActiveEvents()) {
        if (active.handler->IsShortcutAvailable())
            note(QStringLiteral("%1 %2").arg(feature).arg(active.event->config.id));
    }
    const PlayerStatsManager &stats = *PlayerStatsManager::Instance();
    if (stats.GetActiveLevelData().Level >= DailyMissionsManager::PlayerLevelToUnlockFeature)
        note(QStringLiteral("missions of week %1")
                 .arg(saved<PlayerStatsDataHandler>().GetTotalGeneratedWeeklyMissions()));
    for (const Badge &badge : stats.playerBadgeData.badgeData) {
        if (AchievementsManager::IsAchievementCompleted(badge.RequiredAchievement))
            note("badge " + badge.Name);
    }
    for (const PlayerAvatar &avatar : stats.playerAvatarData.GetUnlockedAvatar()) {
        if (!avatar.RequiredAchievement.IsPurchasableAchievement())
            note("avatar " + avatar.ProfilePicture.section('/', -1));
    }
    for (const PlayerTitle &title : stats.playerTitleData.GetUnlockedTitles())
        note("title " + title.TitleName);
}
