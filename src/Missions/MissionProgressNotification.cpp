/*
 * Shows mission progress in a small notice placed over a screen's title. Show() passes each report
 * to the notice that already exists, or creates one and starts its loop. The loop in
 * StartAnimation() works through the queue: tellFirst() finds a title, slides in and moves the
 * bar, and removes the mission only if it was seen. add() may change the queue at any pause of the
 * loop, so the steps read the first mission again instead of keeping a copy.
 */
#include "Missions/MissionProgressNotification.h"

#include "Core/GameLogic/BaseGameController.h"
#include "Engine/FrameLoop.h"
#include "Engine/Scenes.h"
#include "Engine/Stage.h"
#include "Engine/Tween.h"
#include "Missions/DailyMissionsManager.h"

namespace Pelmora {

namespace {

constexpr int MostInARow = 3; // one game can advance many missions
constexpr double SlideSeconds = 0.5;
constexpr double QuietSeconds = 5; // seconds before the last mission can be shown again

AchievementType typeOf(const DailyMission &mission)
{
    return mission.requiredAchievement.AchievementType;
}

} // namespace

void MissionProgressNotification::Show(const DailyMission &mission)
{
    // Playing time is only announced once its goal is reached.
    const bool comesEachMinute = typeOf(mission) == AchievementType::PlayXMinutes && !mission.IsCompleted();
    if (!Stage::exists() || comesEachMinute)
        return;
    QQuickItem *layer = Stage::instance().layer(Stage::Layer::Toasts);
    for (QQuickItem *child : layer->childItems()) {
        // A notice that is being destroyed can still be among the children, but its loop has ended
        // and would show nothing more.
        if (auto *there = qobject_cast<MissionProgressNotification *>(child); there && !there->isDestroyed())
            return there->add(mission);
    }
    auto *notification =
        createView<MissionProgressNotification>(QStringLiteral("Missions/MissionProgressNotification"), layer);
    if (!notification)
        return;
    // Must come before the start, since the loop destroys the notice if nothing is waiting.
    notification->add(mission);
    startTask(notification, notification->StartAnimation());
}

// Completed missions are always shown.
void MissionProgressNotification::add(const DailyMission &mission)
{
    // Holds back further progress of the type that was just shown, as long as nothing else is
    // waiting.
    const bool isRepeated = m_waiting.isEmpty() && m_told == typeOf(mission);
    // A waiting mission is updated in place, even while it is being shown; tellFirst() then moves
    // the bar on.
    if (const auto same = std::ranges::find(m_waiting, typeOf(mission), typeOf); same != m_waiting.end())
        *same = mission;
    else if (mission.IsCompleted() || (m_waiting.size() < MostInARow && !isRepeated))
        m_waiting.append(mission);
}

Task<> MissionProgressNotification::slideTo(double shown)
{
    if (m_shown == shown)
        co_return;
    co_await finished(tweenValue(this, m_shown, shown, SlideSeconds, [this](double value) {
                          m_shown = value;
                          emit moved();
                      }).ease(Ease::OutCubic));
}

Task<> MissionProgressNotification::StartAnimation()
{
    // After leaving, the notice stays alive for the quiet time so that it still knows which type
    // it showed last. A new mission in that time starts another round.
    while (!m_waiting.isEmpty()) {
        if (const auto *game = Scenes::instance().find<BaseGameController>())
            co_await seconds(game->SecondsToReveal()); // the notice would give the word away
        while (!m_waiting.isEmpty())
            co_await tellFirst();
        co_await slideTo(0);
        leave();
        const double end = FrameLoop::instance().time() + QuietSeconds;
        while (m_waiting.isEmpty() && FrameLoop::instance().time() < end)
            co_await seconds(0.25);
    }
    destroy();
}

// The bar starts one step below the new progress. The mission may advance further while it is shown.
Task<> MissionProgressNotification::tellFirst()
{
    // The name is published before the search for a place, because the width it needs decides
    // which titles are suitable.
    m_name = DailyMissionsManager::Instance()->GetMissionName(m_waiting.first());
    emit changed();
    co_await takePlace();
    m_target = std::max(1, m_waiting.first().requiredAchievement.Objectives.value(0));
    // With progress 4 of 10 the bar starts at 3 and then moves to 4. The limits keep it in range
    // if progress is 0 or past the goal.
    m_value = std::clamp(m_waiting.first().CurrentValue - 1, 0, m_target);
    emit changed();
    co_await slideTo(1);
    // Read before stay(), which may let go of the title.
    const bool isSeen = m_title && m_title->isSeen();
    co_await stay(0.5);
    const auto reached = [this] { return std::min(m_waiting.first().CurrentValue, m_target); };
    // Repeats for as long as new progress arrives, so the last value shown is the current one.
    do {
        m_value = reached();
        emit changed();
        co_await stay(1.2);
    } while (m_title && m_value != reached());
    if (isSeen) // otherwise it is shown on the next screen
        m_told = typeOf(m_waiting.takeFirst());
}

// --- Position ---

Task<> MissionProgressNotification::takePlace()
{
    if (m_title && m_place.width() >= m_leastWidth)
        co_return;
    // Releases a title that is too narrow and sets the notice to hidden, so that it slides in
    // again at the new place.
    leave();
    QRectF before;
    while (!m_title) {
        Kit::NoticePlace *title = Kit::NoticePlace::find(m_leastWidth);
        m_place = title ? title->onCanvas() : QRectF();
        // Needs the same position in two looks in a row, 0.1 seconds apart.
        if (title && m_place == before) // its page has stopped moving
            m_title = title;
        else
            co_await seconds(0.1);
        before = m_place;
    }
    m_title->setTaken(true);
}

// Ends early if the title disappears or is covered.
Task<> MissionProgressNotification::stay(double duration)
{
    const double end = FrameLoop::instance().time() + duration;
    while (m_title && m_title->isSeen() && FrameLoop::instance().time() < end) {
        // Read again at each step, so that the notice follows a title that moves.
        m_place = m_title->onCanvas();
        emit moved();
        co_await seconds(0.1);
    }
    if (!m_title || !m_title->isSeen())
        leave();
}

// Can be called repeatedly, and also after the title has been destroyed, as the pointer is then
// null.
void MissionProgressNotification::leave()
{
    if (m_title)
        m_title->setTaken(false);
    m_title.clear();
    m_shown = 0;
    emit moved();
}

} // namespace Pelmora
