#pragma once

#include "Core/Tutorial/TutorialManager.h"
#include "Engine/Service.h"
#include "SaveData/Records/DailyMission.h"

#include <QPointer>

namespace Pelmora {

class AchievementsTutorial;

// Checks whether the player has done enough to unlock badges, avatars, titles and offers. Weekly missions use the same
// types, but count their own progress.
class AchievementsManager : public QObject, public Service<AchievementsManager>
{
    Q_OBJECT

public:
    enum class TutorialStep { None, GoToProfile, ClaimBadge };

    explicit AchievementsManager(QObject *parent = nullptr) : QObject(parent) {}
    ~AchievementsManager() override;

    static bool IsAchievementCompleted(const RequiredAchievement &achievement);
    static int GetAchievementProgress(const RequiredAchievement &achievement); // 0 for types without a count
    static QString GetAchievementTranslation(const RequiredAchievement &achievement);
    // The description for an avatar, badge or title. It differs from that of a mission if they count different things.
    static QString GetGoalTranslation(const RequiredAchievement &achievement);

    // A tutorial that leads the player to their first badge.
    void TryToEnableTutorial(); // call it when the menu is shown
    bool IsTutorialEnabled() const;
    void RegisterTutorialButton(TutorialStep step, QQuickItem *button);

private:
    AchievementsTutorial *tutorial(); // null if there is no stage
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
