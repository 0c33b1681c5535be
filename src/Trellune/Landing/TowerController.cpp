/*
 * Scrolls the tower and moves the hero on it. Positions are computed from the floor and level
 * numbers and the sizes that the template sets. Movements run through the one m_reveal, which is
 * how FinishMotion() reaches whichever is running.
 */
#include "Trellune/Landing/TowerController.h"

#include "Leaderboard/RewardDetails.h"

namespace Pelmora::Trellune {

void TowerController::Initialize(const TrelluneConfig &config)
{
    m_floorCount = config.floorCount;
    m_levelsPerFloor = config.levelsPerFloor;
    m_reward = *config.towerReward;
    m_rewardIcon = m_reward.iconName;
    emit changed();
}

// --- Scrolling ---

double TowerController::restOf(int floor) const
{
    // Centres the floor in the view, within the scroll range. With a top of 100 and 5 floors of
    // 200, floor 0 has its middle at 1000; a view of 600 would start at 700, but content of 1100
    // limits that to 500.
    const double middle = m_topHeight + (m_floorCount - floor - 0.5) * m_floorHeight;
    const double lowest = m_scroll->property("contentHeight").toDouble() - m_scroll->height();
    return std::clamp(middle - m_scroll->height() / 2, 0.0, std::max(0.0, lowest));
}

void TowerController::ShowFloor(int floor)
{
    m_scroll->setProperty("contentY", restOf(floor));
}

Task<> TowerController::ScrollToFloor(int floor)
{
    // A flick still in progress would also change contentY and work against the animation.
    QMetaObject::invokeMethod(m_scroll, "cancelFlick");
    co_await m_reveal.show(propertyTo(m_scroll, "contentY", restOf(floor), 0.4).ease(Ease::OutSine));
}

bool TowerController::RestsAtFloor(int floor) const
{
    return std::abs(m_scroll->property("contentY").toDouble() - restOf(floor)) < 5;
}

// --- The hero ---

double TowerController::heroY(int floor) const
{
    return m_topHeight + (m_floorCount - 1 - floor) * m_floorHeight;
}

Tween TowerController::PlaceHero(int floor, int level)
{
    // Remembered for AnimateToNextFloor(), which climbs from here. The position changes at once;
    // only the fade is left to the returned tween.
    m_heroFloor = floor;
    m_hero->setY(heroY(floor));
    m_hero->setX(m_doorDistance * level / m_levelsPerFloor);
    m_hero->setOpacity(0);
    return fadeTo(m_hero, 1, 0.6).ease(Ease::OutCubic);
}

void TowerController::setWalking(bool walking)
{
    m_walking = walking;
    emit changed();
}

Tween TowerController::stepsTo(double share, double seconds)
{
    return moveXTo(m_hero, m_doorDistance * share, seconds).ease(Ease::Linear);
}

// Takes the tween by value: the coroutine may outlive the caller's temporary.
Task<> TowerController::walk(Tween way)
{
    setWalking(true);
    co_await m_reveal.show(way);
    setWalking(false);
}

Task<> TowerController::AnimateToNextLevel(int level)
{
    // The cast keeps the fraction: 1 of 4 levels is 0.25 of the way to the door, not 0.
    return walk(stepsTo(double(level) / m_levelsPerFloor, 0.8));
}

Task<> TowerController::AnimateStairsIn()
{
    co_await walk(stepsTo(1, 0.5));
    const Tween up =
        together({propertyTo(this, "stairs", 1, 0.8).ease(Ease::Linear), fadeTo(m_hero, 0, 0.8).ease(Ease::InQuint)});
    co_await walk(up);
}

Task<> TowerController::AnimateToNextFloor()
{
    co_await AnimateStairsIn();
    // The hero reappears at the foot of the next stairs. This needs no signal of its own, as
    // walk() emits changed before it moves him.
    m_stairs = -1;
    const Tween out = together({PlaceHero(m_heroFloor + 1, 0), propertyTo(this, "stairs", 0, 0.6).ease(Ease::Linear)});
    co_await walk(out);
}

// --- The top ---

Task<> TowerController::AnimateCelebration()
{
    static constexpr std::pair<Cheer, double> Steps[] = {{Celebration, 2.3}, {ShakeReward, 1}, {ConfettiBurst, 1.3}};
    for (const auto &[cheer, seconds] : Steps) {
        m_cheer = cheer;
        emit changed();
        co_await m_reveal.pause(seconds);
    }
}

void TowerController::ShowRewardDetailsPopup()
{
    Leaderboard::showRewardDetails(m_reward.iconName, m_reward.reward);
}

} // namespace Pelmora::Trellune
