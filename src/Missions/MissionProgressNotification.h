#pragma once

#include "Core/Core.h"
#include "Engine/View.h"
#include "SaveData/Records/DailyMission.h"

#include <QtQml/qqmlregistration.h>

namespace Pelmora {

// Slides in over any screen when missions get further, tells of one after the other, and destroys itself. Template
// "Missions/MissionProgressNotification".
class MissionProgressNotification : public View
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString name MEMBER m_name NOTIFY changed)
    Q_PROPERTY(int value MEMBER m_value NOTIFY changed)
    Q_PROPERTY(int target MEMBER m_target NOTIFY changed)
    Q_PROPERTY(double shown MEMBER m_shown NOTIFY moved) // 0: above the screen, 1: in place

public:
    using View::View;

    static void Show(const DailyMission &mission);

signals:
    void changed();
    void moved();

private:
    void add(const DailyMission &mission);
    Task<> StartAnimation();
    Task<> tellFirst();
    Task<> slideTo(double shown);

    QList<DailyMission> m_waiting;         // the first one is being told
    std::optional<AchievementType> m_told; // last
    QString m_name;
    int m_value = 0;
    int m_target = 1;
    double m_shown = 0;
};

} // namespace Pelmora
