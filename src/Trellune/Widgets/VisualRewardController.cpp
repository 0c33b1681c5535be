/*
 * Shows the current reward tier and animates its points. SetProgress() counts from the points
 * already on display, so Show() has to set them first.
 */
#include "Trellune/Widgets/VisualRewardController.h"

#include "Core/Popups/SimplePopup.h"

namespace Pelmora::Trellune {

void VisualRewardController::Show(const RewardsData &rewards)
{
    const RewardConfig tier = rewards.GetCurrentConfig();
    m_iconName = tier.iconName;
    m_target = tier.neededPoints();
    m_points = rewards.currentProgress;
    emit changed();
}

Tween VisualRewardController::SetProgress(int currentProgress)
{
    constexpr double SecondsPerPoint = 0.2;
    // Going from 2 to 5 points takes 3 * 0.2 = 0.6 seconds: the label grows, rests and shrinks for
    // 0.2 seconds each.
    const double seconds = (currentProgress - m_points) * SecondsPerPoint;
    const Tween count = tweenValue(this, m_points, currentProgress, seconds, [this](double points) {
        m_points = points;
        emit changed();
    });
    // Without a gain there is no time for a pulse, so only the count is returned.
    if (seconds <= 0)
        return count;
    return together(
        {count, inTurn({propertyTo(this, "labelScale", 1.2, seconds / 3).ease(Ease::OutCubic), pause(seconds / 3),
                        propertyTo(this, "labelScale", 1, seconds / 3).ease(Ease::InCubic)})});
}

void VisualRewardController::OpenHelpPopup()
{
    const QString name = QStringLiteral("Trellune/RewardHelpPopup");
    if (auto *popup = m_popups.GetObjById<SimplePopup>(name, name))
        popup->Show();
}

} // namespace Pelmora::Trellune
