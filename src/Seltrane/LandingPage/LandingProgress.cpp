/*
 * Shows the event's points as the filled share of a total and describes the gifts along the bar
 * for QML. Both ways of filling cap the points at the total, while m_points keeps the uncapped
 * value.
 */
#include "Seltrane/LandingPage/LandingProgress.h"

#include <QColor>

namespace Pelmora::Seltrane::LandingPage {

void ProgressBar::Initialize(const QList<Milestone> &milestones, int currentPoints, int totalPoints)
{
    m_milestones = milestones;
    m_points = currentPoints;
    m_totalPoints = totalPoints;
    fill(share(std::min(currentPoints, totalPoints), totalPoints));
    emit milestonesChanged();
}

Tween ProgressBar::AnimateToNewValue(int points)
{
    Tween filling = fillTo(share(std::min(points, m_totalPoints), m_totalPoints), 0.6);
    return filling.ease(Ease::OutCubic).onEnd([this, points] {
        // Updated only when the filling ends, so a gift turns completed as the bar arrives, not
        // when it starts to move.
        m_points = points;
        emit milestonesChanged();
    });
}

QVariantList ProgressBar::milestones() const
{
    QVariantList list;
    for (const Milestone &milestone : m_milestones) {
        list.append(QVariantMap{
            {"place", share(milestone.unlockPoints, m_totalPoints)},
            {"icon", milestone.iconName},
            {"amount", milestone.unlockPoints},
            {"color", QColor(milestone.labelBackgroundColor).isValid() ? milestone.labelBackgroundColor : QString()},
            {"completed", m_points >= milestone.unlockPoints}});
    }
    return list;
}

} // namespace Pelmora::Seltrane::LandingPage
