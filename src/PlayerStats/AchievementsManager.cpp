/*
 * Writes the descriptions of achievements, and leads the player to the first badge with a
 * tutorial. The texts are found by the name of the achievement's type and filled with its
 * objectives. The tutorial's view is created when it is first needed, and both starting it and
 * registering its buttons go through tutorial().
 */
#include "PlayerStats/AchievementsManager.h"

#include "Engine/Stage.h"
#include "Engine/Texts.h"
#include "PlayerStats/PlayerStatsManager.h"
#include "SaveData/PlayerStatsDataHandler.h"
#include "SaveData/SaveDataManager.h"

#include <QMetaEnum>

namespace Pelmora {

namespace {

// The key is the prefix plus the name of the enum value, for example "goal_UseXKeys". Renaming a
// value therefore also requires renaming its texts.
QString describe(const char *keyPrefix, const RequiredAchievement &achievement)
{
    const char *name = QMetaEnum::fromType<AchievementType>().valueToKey(int(achievement.AchievementType));
    QString description = text(QLatin1String(keyPrefix) + QLatin1String(name));
    const QList<int> &objectives = achievement.Objectives;
    // Only lists of one or two numbers are filled in. With any other size, the placeholders stay
    // in the text.
    if (objectives.size() == 1 || objectives.size() == 2)
        description = fill(description, "X", objectives[0]);
    if (objectives.size() == 2)
        description = fill(description, "Y", objectives[1]);
    return description;
}

} // namespace

AchievementsManager::~AchievementsManager()
{
    // The view lives on a layer of the stage. If it was deleted along with that, the QPointer is
    // already null.
    if (m_tutorial)
        m_tutorial->destroy();
}

QString AchievementsManager::GetAchievementTranslation(const RequiredAchievement &achievement)
{
    return describe("achievement_", achievement);
}

QString AchievementsManager::GetGoalTranslation(const RequiredAchievement &achievement)
{
    const QString own = describe("goal_", achievement);
    return own.isEmpty() ? GetAchievementTranslation(achievement) : own;
}

bool AchievementsManager::IsTutorialEnabled() const
{
    const PlayerStatsManager *stats = PlayerStatsManager::Instance();
    // True only while the very first badge waits: one can be claimed, and none has been claimed
    // before.
    return stats && stats->GetUnclaimedBadgeCount() == 1 &&
           saved<PlayerStatsDataHandler>().GetAllClaimedBadges()->isEmpty();
}

void AchievementsManager::TryToEnableTutorial()
{
    AchievementsTutorial *guide = tutorial();
    if (!guide)
        return;
    guide->setActive(false); // restarts the tutorial at its first step
    guide->setActive(IsTutorialEnabled());
}

void AchievementsManager::RegisterTutorialButton(TutorialStep step, QQuickItem *button)
{
    if (AchievementsTutorial *guide = tutorial())
        guide->RegisterInteractionButton(step, button);
}

AchievementsTutorial *AchievementsManager::tutorial()
{
    // Also creates a new view if the last one was deleted, because the QPointer is null again
    // then.
    if (!m_tutorial && Stage::exists())
        m_tutorial = createView<AchievementsTutorial>(QStringLiteral("PlayerStats/AchievementsTutorial"),
                                                      Stage::instance().layer(Stage::Layer::Popups));
    return m_tutorial;
}

} // namespace Pelmora
