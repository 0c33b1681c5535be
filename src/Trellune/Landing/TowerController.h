#pragma once

#include "Engine/Reveal.h"
#include "Engine/View.h"
#include "Trellune/TrelluneConfig.h"

#include <QVariantList>
#include <QtQml/qqmlregistration.h>

namespace Pelmora::Trellune {

// The tower with its floors, the reward at its top, and the hero who walks from door to door. Controlled by the landing
// page. Template `Tower`.
class TowerController : public View
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QQuickItem *scroll MEMBER m_scroll) // a Flickable
    Q_PROPERTY(QQuickItem *hero MEMBER m_hero)
    Q_PROPERTY(double floorHeight MEMBER m_floorHeight NOTIFY changed)
    Q_PROPERTY(double topHeight MEMBER m_topHeight NOTIFY changed) // above the highest floor
    Q_PROPERTY(double doorDistance MEMBER m_doorDistance NOTIFY changed)
    Q_PROPERTY(int floorCount MEMBER m_floorCount NOTIFY changed)
    Q_PROPERTY(QString rewardIcon MEMBER m_rewardIcon NOTIFY changed)
    Q_PROPERTY(bool walking MEMBER m_walking NOTIFY changed)
    // Where the hero is on the stairs: -1 at the foot of those to his floor, 0 on the floor, 1 at the top of those
    // behind its door.
    Q_PROPERTY(double stairs MEMBER m_stairs NOTIFY changed)
    Q_PROPERTY(Cheer cheer MEMBER m_cheer NOTIFY changed) // the current step of the celebration at the top

public:
    enum Cheer { None, Celebration, ShakeReward, ConfettiBurst };
    Q_ENUM(Cheer)

    using View::View;

    void Initialize(const TrelluneConfig &config);

    // Floors count from 0 at the bottom; the one after the last is the top.
    void ShowFloor(int floor);
    Task<> ScrollToFloor(int floor);
    bool RestsAtFloor(int floor) const;

    Tween PlaceHero(int floor, int level); // `level`: levels won on that floor. Ends when the hero is visible
    Task<> AnimateToNextLevel(int level);
    Task<> AnimateStairsIn();
    Task<> AnimateToNextFloor();
    Task<> AnimateCelebration();
    Wait Finished(const Tween &motion) { return m_reveal.show(motion); }
    Q_INVOKABLE void FinishMotion() { m_reveal.finish(); } // moves the hero to his destination at once
    Q_INVOKABLE void ShowRewardDetailsPopup();

signals:
    void changed();

private:
    double restOf(int floor) const;
    double heroY(int floor) const;
    Tween stepsTo(double share, double seconds);
    Task<> walk(Tween way);
    void setWalking(bool walking);

    QQuickItem *m_scroll = nullptr;
    QQuickItem *m_hero = nullptr;
    double m_floorHeight = 0;
    double m_topHeight = 0;
    double m_doorDistance = 0;
    int m_floorCount = 0;
    int m_levelsPerFloor = 1;
    TowerReward m_reward;
    QString m_rewardIcon;
    bool m_walking = false;
    double m_stairs = 0;
    Cheer m_cheer = None;
    int m_heroFloor = 0;
    Reveal m_reveal;
};

} // namespace Pelmora::Trellune
