#include "Missions/MissionProgressNotification.h"

#include "Core/GameLogic/BaseGameController.h"
#include "Engine/Scenes.h"
#include "Engine/Stage.h"
#include "Engine/Tween.h"
#include "Missions/DailyMissionsManager.h"

#include <set>

namespace Pelmora {

namespace {

constexpr int MostAtOnce = 3; // a won game may count for many missions
constexpr double SlideSeconds = 1;

} // namespace

void MissionProgressNotification::Show(const DailyMission &mission)
{
    if (!Stage::exists())
        return;
    QQuickItem *layer = Stage::instance().layer(Stage::Layer::Toasts);
    std::set<int> taken;
    for (const QQuickItem *child : layer->childItems()) {
        if (const auto *other = qobject_cast<const MissionProgressNotification *>(child);
            other && !other->isDestroyed())
            taken.insert(other->property("column").toInt());
    }
    int column = 0;
    while (taken.contains(column))
        ++column;
    if (column >= MostAtOnce)
        return;
    auto *notification = createView<MissionProgressNotification>(QStringLiteral("Missions/MissionProgressNotification"),
                                                                 layer, {{"column", column}});
    if (notification)
        startTask(notification, notification->StartAnimation(mission));
}

Task<> MissionProgressNotification::slideTo(double shown)
{
    co_await finished(tweenValue(this, m_shown, shown, SlideSeconds, [this](double value) {
                          m_shown = value;
                          emit moved();
                      }).ease(Ease::InOutBack));
}

// The mission stands as it is after the progress: the bar shows one less first.
Task<> MissionProgressNotification::StartAnimation(DailyMission mission)
{
    m_name = DailyMissionsManager::Instance()->GetMissionName(mission);
    m_target = std::max(1, mission.requiredAchievement.Objectives.value(0));
    m_value = std::clamp(mission.CurrentValue - 1, 0, m_target);
    emit changed();
    if (const auto *game = Scenes::instance().find<BaseGameController>())
        co_await seconds(game->SecondsToReveal()); // it would give the word away
    co_await slideTo(1);
    m_value = std::min(mission.CurrentValue, m_target);
    emit changed();
    co_await seconds(1);
    co_await slideTo(0);
    destroy();
}

} // namespace Pelmora
