#pragma once

#include "Calendar/DailyRewardPerMonth.h"
#include "Engine/Tween.h"
#include "Engine/View.h"

#include <QVariantList>
#include <QtQml/qqmlregistration.h>

namespace Pelmora {

// The month's points, with its chests along the bar. Template "Calendar/MonthPoints".
class PointsBar : public View
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(double points MEMBER m_points NOTIFY pointsChanged) // moves towards the true number
    Q_PROPERTY(int maxPoints READ maxPoints NOTIFY changed)
    Q_PROPERTY(QVariantList chests READ chests NOTIFY changed)
    Q_PROPERTY(bool canClaimAll READ canClaimAll NOTIFY changed)

public:
    using View::View;

    // Fills the bar from the points that the player last saw on `day`. A new call replaces the one before.
    void GainPoints(int day);

    Q_INVOKABLE void claim(int index);
    Q_INVOKABLE void claimAll() { DailyRewardPerMonth::Instance()->ClaimAllReward(); }

signals:
    void pointsChanged();
    void changed();
    void chestOpened(int index);

protected:
    void created() override;

private:
    static int maxPoints() { return DailyRewardPerMonth::Instance()->GetMaxPoints(); }
    static bool canClaimAll() { return DailyRewardPerMonth::Instance()->RewardAvailable(); }
    static QVariantList chests();
    Task<> GainPointRoutine(int day);
    Tween fillTo(int points);

    double m_points = 0;
    Tween m_filling;
    TaskHandle m_gaining;
};

} // namespace Pelmora
