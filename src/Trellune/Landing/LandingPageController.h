#pragma once

#include "EventGames/TopBar/TopBarController.h"
#include "Trellune/Landing/TowerController.h"
#include "Trellune/TrelluneManager.h"
#include "Trellune/Widgets/VisualLivesController.h"
#include "Trellune/Widgets/VisualRewardController.h"

namespace Pelmora::Trellune {

// The event's main screen: the tower that the player climbs, and the leaderboard once they have reached its top.
class LandingPageController : public View
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(Pelmora::TopBarController *topBar MEMBER m_topBar)
    Q_PROPERTY(Pelmora::Trellune::TowerController *tower MEMBER m_tower)
    Q_PROPERTY(QQuickItem *board MEMBER m_board) // a LeaderboardPanel
    Q_PROPERTY(Pelmora::Trellune::VisualLivesController *lives MEMBER m_lives)
    Q_PROPERTY(Pelmora::Trellune::VisualRewardController *rewardTrack MEMBER m_rewardTrack)
    Q_PROPERTY(QString timeLeft MEMBER m_timeLeft NOTIFY changed) // empty for an event without an end
    Q_PROPERTY(QString playText MEMBER m_playText NOTIFY changed)
    Q_PROPERTY(double boardShare MEMBER m_boardShare NOTIFY changed) // 0: shows the tower, 1: the leaderboard
    Q_PROPERTY(bool canPlay MEMBER m_canPlay NOTIFY changed)

public:
    using View::View;

    void Initialize();
    Q_INVOKABLE void StartCurrentLevel();

signals:
    void changed();

protected:
    void enabled() override;
    void started() override;
    void disabled() override;

private:
    Task<> introduce();
    Task<> rewardTower();
    Tween showBoard(double seconds);
    void activatePlayButton();
    Task<> startLevel();
    Task<> followTheClock();
    bool tellEnd();
    void handleBackButton();
    void close();

    std::unique_ptr<TrelluneManager> m_testManager; // when the page is opened without the game
    TopBarController *m_topBar = nullptr;
    TowerController *m_tower = nullptr;
    QQuickItem *m_board = nullptr;
    VisualLivesController *m_lives = nullptr;
    VisualRewardController *m_rewardTrack = nullptr;
    QString m_timeLeft;
    QString m_playText;
    double m_boardShare = 0;
    bool m_canPlay = false;
    TaskHandle m_introduction;
    bool m_introduced = false; // until then, only the player's way out interrupts it
    bool m_toldEnd = false;
};

} // namespace Pelmora::Trellune
