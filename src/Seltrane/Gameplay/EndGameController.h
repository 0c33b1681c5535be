#pragma once

#include "Engine/Reveal.h"
#include "Engine/View.h"
#include "EventGames/TopBar/TopBarController.h"

namespace Pelmora::Seltrane::Gameplay {

class GameplayController;

struct LevelResult
{
    int scorables = 0;
    int bonus = 0;      // bonus words found
    int experience = 0; // for the season pass
};

// The end of a level: a short cheer, the words found, and leaving.
class EndGameController : public View
{
    Q_OBJECT
    QML_NAMED_ELEMENT(SeltraneEndGame)

public:
    using View::View;

    void Open(GameplayController *controller, const LevelResult &result);
    void CloseLevel(); // may show an ad first

    const LevelResult &Result() const { return m_result; }
    int GetLevelIndex() const;

private:
    Task<> show();
    Task<> TryShowInter();

    GameplayController *m_controller = nullptr;
    LevelResult m_result;
};

// Counts up the words found in the level. Template "Seltrane/SeltraneGameOver".
class GameOverPanel : public View
{
    Q_OBJECT
    QML_NAMED_ELEMENT(SeltraneGameOver)
    Q_PROPERTY(Pelmora::TopBarController *topBarController MEMBER topBarController)
    Q_PROPERTY(QQuickItem *ribbon MEMBER ribbon)
    Q_PROPERTY(QQuickItem *scorablesContainer MEMBER scorablesContainer)
    Q_PROPERTY(QQuickItem *bonusContainer MEMBER bonusContainer)
    Q_PROPERTY(QQuickItem *buttonsContainer MEMBER buttonsContainer)
    Q_PROPERTY(QQuickItem *shareButton MEMBER shareButton)
    Q_PROPERTY(QQuickItem *continueButton MEMBER continueButton)
    Q_PROPERTY(int scorables MEMBER m_scorables NOTIFY changed) // the number shown while counting up, like `bonus`
    Q_PROPERTY(int bonus MEMBER m_bonus NOTIFY changed)
    Q_PROPERTY(int experience MEMBER m_experience NOTIFY changed) // for the season pass; 0 if there is none
    Q_PROPERTY(bool takesInput MEMBER m_takesInput NOTIFY changed)

public:
    using View::View;

    void Open(EndGameController *controller);
    Q_INVOKABLE void FinishMotion() { m_reveal.finish(); }

    TopBarController *topBarController = nullptr;
    QQuickItem *ribbon = nullptr;
    QQuickItem *scorablesContainer = nullptr;
    QQuickItem *bonusContainer = nullptr;
    QQuickItem *buttonsContainer = nullptr;
    QQuickItem *shareButton = nullptr;
    QQuickItem *continueButton = nullptr;

signals:
    void changed();

private:
    Task<> Animate();
    Task<> AnimateLabelValue(int GameOverPanel::*label, double duration, int targetValue);
    void ShareLevelCompleted();
    void CloseLevel();

    EndGameController *m_controller = nullptr;
    int m_scorables = 0;
    int m_bonus = 0;
    int m_experience = 0;
    bool m_takesInput = false;
    Reveal m_reveal;
};

} // namespace Pelmora::Seltrane::Gameplay
