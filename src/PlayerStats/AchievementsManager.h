#pragma once

#include "Core/Tutorial/TutorialManager.h"
#include "Engine/Service.h"
#include "SaveData/Records/DailyMission.h"

#include <QPointer>

namespace Pelmora {

class AchievementsTutorial;

// Conditions over what the player has done so far. They unlock badges, avatars, titles and offers; as weekly missions
// they are counted by the mission itself.
class AchievementsManager : public QObject, public Service<AchievementsManager>
{
    Q_OBJECT

public:
    enum class TutorialStep { None, GoToProfile, ClaimBadge };

    explicit AchievementsManager(QObject *parent = nullptr) : QObject(parent) {}
    ~AchievementsManager() override;

    static bool IsAchievementCompleted(const RequiredAchievement &achievement);
    static int GetAchievementProgress(const RequiredAchievement &achievement); // 0 for what has no count
    static QString GetAchievementTranslation(const RequiredAchievement &achievement);
    // Of an avatar, a badge or a title. Where they count something else than a mission does, they have their own text.
    static QString GetGoalTranslation(const RequiredAchievement &achievement);

    // Leads the player to the first badge.
    void TryToEnableTutorial(); // when the menu is shown
    bool IsTutorialEnabled() const;
    void RegisterTutorialButton(TutorialStep step, QQuickItem *button);

private:
    AchievementsTutorial *tutorial(); // null while there is no stage
    QPointer<AchievementsTutorial> m_tutorial;
};

class AchievementsTutorial : public TutorialManager<AchievementsManager::TutorialStep>
{
    Q_OBJECT
    QML_ELEMENT

public:
    using TutorialManager::TutorialManager;

protected:
    using Step = AchievementsManager::TutorialStep;
    QList<Step> Steps() const override { return {Step::None, Step::GoToProfile, Step::ClaimBadge}; }
};

} // namespace Pelmora
