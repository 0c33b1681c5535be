#pragma once

#include "Core/Core.h"
#include "Engine/View.h"
#include "Kit/NoticePlace.h"
#include "SaveData/Records/DailyMission.h"

#include <QPointer>
#include <QtQml/qqmlregistration.h>

namespace Pelmora {

// Shows the progress of missions, one after the other, then destroys itself. It covers a screen's title, and waits for
// a screen whose title has enough room. Template "Missions/MissionProgressNotification".
class MissionProgressNotification : public View
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString name MEMBER m_name NOTIFY changed)
    Q_PROPERTY(int value MEMBER m_value NOTIFY changed)
    Q_PROPERTY(int target MEMBER m_target NOTIFY changed)
    Q_PROPERTY(double leastWidth MEMBER m_leastWidth) // needed for the name
    Q_PROPERTY(QRectF place MEMBER m_place NOTIFY moved)
    Q_PROPERTY(double shown MEMBER m_shown NOTIFY moved) // 0: hidden, 1: in place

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

    QList<DailyMission> m_waiting;         // the first one is being shown
    std::optional<AchievementType> m_told; // the last one shown
    QString m_name;
    int m_value = 0;
    int m_target = 1;
    double m_leastWidth = 0;
    QPointer<Kit::NoticePlace> m_title; // the title that it covers
    QRectF m_place;
    double m_shown = 0;
};

} // namespace Pelmora
