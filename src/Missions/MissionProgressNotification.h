#pragma once

#include "Core/Core.h"
#include "Engine/View.h"
#include "SaveData/Records/DailyMission.h"

#include <QtQml/qqmlregistration.h>

namespace Pelmora {

// Slides in over any screen when a mission gets further, and destroys itself. Template
// "Missions/MissionProgressNotification".
class MissionProgressNotification : public View
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString name MEMBER m_name NOTIFY changed)
    Q_PROPERTY(int value MEMBER m_value NOTIFY changed)
    Q_PROPERTY(int target MEMBER m_target NOTIFY changed)
    Q_PROPERTY(double shown MEMBER m_shown NOTIFY moved) // 0: beside the screen, 1: in place

public:
    using View::View;

    static void Show(const DailyMission &mission); // below those that are still there

signals:
    void changed();
    void moved();

private:
    Task<> StartAnimation(DailyMission mission);
    Task<> slideTo(double shown);

    QString m_name;
    int m_value = 0;
    int m_target = 1;
    double m_shown = 0;
};

} // namespace Pelmora
