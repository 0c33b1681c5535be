#pragma once

#include "Core/Core.h"
#include "Engine/View.h"
#include "Kit/NoticePlace.h"
#include "SaveData/Records/DailyMission.h"

#include <QPointer>
#include <QtQml/qqmlregistration.h>

namespace Pelmora {

// Tells when missions get further, of one after the other, and destroys itself. It stands in the place of a title, and
// waits until a screen has one with room for its words. Template "Missions/MissionProgressNotification".
class MissionProgressNotification : public View
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString name MEMBER m_name NOTIFY changed)
    Q_PROPERTY(int value MEMBER m_value NOTIFY changed)
    Q_PROPERTY(int target MEMBER m_target NOTIFY changed)
    Q_PROPERTY(double leastWidth MEMBER m_leastWidth) // that the name needs
    Q_PROPERTY(QRectF place MEMBER m_place NOTIFY moved)
    Q_PROPERTY(double shown MEMBER m_shown NOTIFY moved) // 0: nothing is seen, 1: in place

public:
    using View::View;

    static void Show(const DailyMission &mission);

signals:
    void changed();
    void moved();

private:
    void add(const DailyMission &mission);
    Task<> StartAnimation();
    Task<> takePlace();
    Task<> tellFirst();
    Task<> slideTo(double shown);
    Task<> stay(double seconds);
    void leave();

    QList<DailyMission> m_waiting;         // the first one is being told
    std::optional<AchievementType> m_told; // last
    QString m_name;
    int m_value = 0;
    int m_target = 1;
    double m_leastWidth = 0;
    QPointer<Kit::NoticePlace> m_title; // whose place it has
    QRectF m_place;
    double m_shown = 0;
};

} // namespace Pelmora
