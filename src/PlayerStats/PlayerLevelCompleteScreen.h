#pragma once

#include "Core/GameLogic/LevelCompleteScreen.h"
#include "Engine/Task.h"
#include "Engine/Tween.h"
#include "PlayerStats/PlayerLevelProgressData.h"

#include <QtQml/qqmlregistration.h>

#include <vector>

namespace Pelmora {

// A reward on the level-up screen.
class PlayerLevelRewardController : public View
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString sprite MEMBER m_sprite NOTIFY rewardChanged)
    Q_PROPERTY(int amount MEMBER m_amount NOTIFY rewardChanged)

public:
    using View::View;
    void SetReward(const QString &rewardSprite, int rewardAmount);

signals:
    void rewardChanged();

private:
    QString m_sprite;
    int m_amount = 0;
};

// Shows the new level, then its rewards one after the other. A tap shows everything immediately. Each classic mode
// places the template `PlayerLevelComplete` in its scene, and passes it on as `playerLevelCompleteScreen`.
class PlayerLevelCompleteScreen : public LevelCompleteScreen
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QQuickItem *rewardsParent MEMBER m_rewardsParent)
    Q_PROPERTY(QQuickItem *claimButton MEMBER m_claimButton)
    Q_PROPERTY(QQuickItem *medal MEMBER m_medal)
    Q_PROPERTY(QQuickItem *headline MEMBER m_headline)
    Q_PROPERTY(int level MEMBER m_level NOTIFY levelChanged)
    Q_PROPERTY(bool celebrates MEMBER m_celebrates NOTIFY celebratesChanged) // shows confetti

public:
    using LevelCompleteScreen::LevelCompleteScreen;
    void EnableScreen(std::function<void()> onScreenClosed) override;
    Q_INVOKABLE void skipAnimation();

signals:
    void levelChanged();
    void celebratesChanged();

protected:
    void created() override;
    void enabled() override;
    void disabled() override;

private:
    Task<> showRewards();
    Wait pauseUnlessSkipped(double length);
    void animate(const Tween &tween);
    void celebrate(bool on);
    void claimAllRewards();

    QQuickItem *m_rewardsParent = nullptr;
    QQuickItem *m_claimButton = nullptr;
    QQuickItem *m_medal = nullptr;
    QQuickItem *m_headline = nullptr;
    int m_level = 0;
    bool m_celebrates = false;
    bool m_isAnimationSkipped = false;
    QList<LevelCompleteReward> m_levelCompleteRewards;
    std::vector<Tween> m_animations;
    std::function<void()> m_onScreenClosed;
};

} // namespace Pelmora
