#pragma once

#include "Seltrane/FillingBar.h"
#include "Seltrane/SeltraneConfig.h"

#include <QVariantList>

namespace Pelmora::Seltrane::LandingPage {

// The event's progress bar, with the gifts along it.
class ProgressBar : public FillingBar
{
    Q_OBJECT
    QML_NAMED_ELEMENT(EventProgress)
    // {place, icon, amount, color, completed}: `place` is from 0 to 1, `color` may be empty
    Q_PROPERTY(QVariantList milestones READ milestones NOTIFY milestonesChanged)

public:
    using FillingBar::FillingBar;

    void Initialize(const QList<Milestone> &milestones, int currentPoints, int totalPoints);
    Tween AnimateToNewValue(int points);

signals:
    void milestonesChanged();

private:
    QVariantList milestones() const;

    QList<Milestone> m_milestones;
    int m_points = 0;
    int m_totalPoints = 0;
};

} // namespace Pelmora::Seltrane::LandingPage
