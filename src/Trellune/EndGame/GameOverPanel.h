#pragma once

#include "Engine/Reveal.h"
#include "Engine/View.h"
#include "Trellune/Widgets/VisualLivesController.h"
#include "Trellune/Widgets/VisualRewardController.h"

#include <QtQml/qqmlregistration.h>

namespace Pelmora::Trellune {

class EndGameController;
class GameplayController;

// The result of a level: the swaps used, and the points won for the reward track or the life lost. Template
// "Trellune/GameOverPanel".
class GameOverPanel : public View
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(Pelmora::Trellune::VisualRewardController *rewardTrack MEMBER m_rewardTrack)
    Q_PROPERTY(Pelmora::Trellune::VisualLivesController *lives MEMBER m_lives)
    Q_PROPERTY(QQuickItem *stars MEMBER m_stars)        // on top of everything else: the remaining swaps fly through it
    Q_PROPERTY(int shown MEMBER m_shown NOTIFY changed) // the last Part that is visible
    Q_PROPERTY(bool victory MEMBER m_victory NOTIFY changed)
    Q_PROPERTY(bool canTryAgain MEMBER m_canTryAgain NOTIFY changed) // after a defeat, while the event is running
    Q_PROPERTY(QString levelText MEMBER m_levelText NOTIFY changed)
    Q_PROPERTY(int perfectSwaps MEMBER m_perfectSwaps NOTIFY changed)
    Q_PROPERTY(int usedSwaps MEMBER m_usedSwaps NOTIFY changed)
    Q_PROPERTY(QString rating MEMBER m_rating NOTIFY changed)           // a text key
    Q_PROPERTY(QString boardPoints MEMBER m_boardPoints NOTIFY changed) // empty while the player is in the tower
    Q_PROPERTY(int experience MEMBER m_experience NOTIFY changed)       // for the season pass; 0 if there is none

public:
    using View::View;

    enum Part { Ribbon, Rewards, Swaps, Rating, Points, Buttons };
    Q_ENUM(Part)

    void Open(GameplayController &controller, EndGameController &end, bool victory);
    Q_INVOKABLE void FinishMotion() { m_reveal.finish(); }
    Q_INVOKABLE void GoOn(); // to the next level, or the same one again
    Q_INVOKABLE void ShareLevelResult();
    Q_INVOKABLE void Leave();

signals:
    void changed();

private:
    void show(Part part);
    Task<> revealVictory();
    Task<> revealDefeat();
    Task<> countPoints(RewardsData rewards);
    static Task<> giveRewards(QStringList boxes);
    void flyStars(int count);
    void leaveOnce(std::function<void()> way);

    VisualRewardController *m_rewardTrack = nullptr;
    VisualLivesController *m_lives = nullptr;
    QQuickItem *m_stars = nullptr;
    int m_shown = -1;
    bool m_victory = false;
    bool m_canTryAgain = false;
    QString m_levelText;
    int m_perfectSwaps = 0;
    int m_usedSwaps = 0;
    QString m_rating;
    QString m_boardPoints;
    int m_experience = 0;

    GameplayController *m_controller = nullptr;
    EndGameController *m_end = nullptr;
    int m_remainingSwaps = 0;
    Reveal m_reveal;
    bool m_leaving = false; // an ad may be shown between the tap and the next screen
};

QString ratingKey(int perfectSwaps, int usedSwaps);

} // namespace Pelmora::Trellune
