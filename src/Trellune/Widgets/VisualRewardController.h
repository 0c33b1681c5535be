/*
 * Gives QML the icon, points and target of one reward tier. The points are kept as a fraction
 * while they are animated, so the bar glides while the number moves in whole steps.
 */
#pragma once

#include "Core/Core.h"
#include "Core/Popups/UIElements.h"
#include "Engine/Tween.h"
#include "Engine/View.h"
#include "Trellune/TrelluneConfig.h"

#include <QtQml/qqmlregistration.h>

namespace Pelmora::Trellune {

// The current tier of the reward track. Template `RewardTrack`.
class VisualRewardController : public View
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString iconName MEMBER m_iconName NOTIFY changed)
    Q_PROPERTY(int points READ points NOTIFY changed)
    Q_PROPERTY(int target MEMBER m_target NOTIFY changed)
    Q_PROPERTY(double progress READ progress NOTIFY changed)
    Q_PROPERTY(double labelScale MEMBER m_labelScale NOTIFY changed)

public:
    using View::View;

    void Show(const RewardsData &rewards);  // without animation
    Tween SetProgress(int currentProgress); // point by point, with a pulsing label
    Q_INVOKABLE void OpenHelpPopup();

signals:
    void changed();

private:
    // Cuts off the fraction, so 2.7 still reads as 2 until the third point is full.
    int points() const { return int(m_points); }
    // 3 of 4 points give 0.75, and 5 of 4 stay at 1. Before Show() the target is 0, which must not
    // be divided by.
    double progress() const { return m_target > 0 ? std::min(1.0, m_points / m_target) : 0; }

    QString m_iconName;
    double m_points = 0;
    int m_target = 0;
    // SetProgress() animates this through the property name "labelScale", so the two names must
    // stay the same.
    double m_labelScale = 1;
    UIElements m_popups;
};

} // namespace Pelmora::Trellune
