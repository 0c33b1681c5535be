#pragma once

#include "Core/Popups/UIElements.h"
#include "EventGames/TopBar/TopBarController.h"
#include "Seltrane/LandingPage/LandingBoard.h"
#include "Seltrane/LandingPage/LandingProgress.h"

namespace Pelmora::Seltrane {

class SeltraneManager;

namespace LandingPage {

namespace Tutorial {
class TutorialHandler;
}

// The event's main page: the picture that its levels uncover, the gifts, the keys, and the time left. After a finished
// level, it adds the points and gives the gifts. Without a SeltraneManager, it plays a built-in event and saves
// nothing.
class LandingPageController : public View
{
    Q_OBJECT
    QML_NAMED_ELEMENT(SeltraneLanding)
    Q_PROPERTY(Pelmora::TopBarController *topBarController MEMBER topBarController)
    Q_PROPERTY(Pelmora::Seltrane::LandingPage::BoardController *boardController MEMBER boardController)
    Q_PROPERTY(Pelmora::Seltrane::LandingPage::ProgressBar *progressBar MEMBER progressBar)
    Q_PROPERTY(QQuickItem *safeArea MEMBER safeArea)
    Q_PROPERTY(QString timeLeft MEMBER m_timeLeft NOTIFY changed)
    Q_PROPERTY(bool takesInput MEMBER m_takesInput NOTIFY changed)

public:
    explicit LandingPageController(QQuickItem *parent = nullptr);

    // `previouslyRewardedPoints` were won in a level but aren't on the progress bar yet.
    void Initialize(SeltraneManager *manager, const SeltraneConfig &currentConfig, int currentProgress,
                    int previouslyRewardedPoints, const QString &languageId, bool tutorialRequested);

    // --- The board and the tutorial ---
    void UnlockLevel(const Level &level, QQuickItem *button);
    void PlayLevel(const Level &level);
    void PlayConfetti(QQuickItem *place);
    QList<Difficulty> GetDifficulties() const;
    void RegisterTutorialStep(const QString &stepName);
    void RegisterTutorialCompleted();

    bool TakesInput() const { return m_takesInput; }
    Q_INVOKABLE void FinishMotion();

    void ShowMoreKeysPopup();
    void ShowHelpPopup();
    void CloseLandingPage();

    TopBarController *topBarController = nullptr;
    BoardController *boardController = nullptr;
    ProgressBar *progressBar = nullptr;
    QQuickItem *safeArea = nullptr;

signals:
    void changed();
    void confetti(QPointF place); // at this position on the page

protected:
    void enabled() override;
    void started() override;
    void disabled() override;

private:
    void HandleBackButton();
    void DisableInput(bool disable);
    Task<> followTheEvent();
    void UpdateEventTimer();
    bool TellEnd();
    Task<> animateUnlock(Level level, QPointer<QQuickItem> button);
    void flyKeys(const QQuickItem *button);
    Task<> AnimateProgress(int unlockedLevelIndex, int rewardedPoints);
    Task<> creditPoints(int unlockedLevelIndex, int rewardedPoints);
    const Milestone *GetNextMilestone(int progress) const;
    void SaveProgress(int remainingRewardedPoints, int progressIncrease, int completedLevelIndex);
    QList<int> GetCompletedLevels() const;
    int GetUnlockedLevel() const;

    SeltraneManager *manager = nullptr;
    SeltraneConfig currentConfig;
    QString languageId;
    int currentProgress = 0; // the points shown
    bool finishedIntroAnimations = false;
    bool m_toldEnd = false;
    bool m_takesInput = false; // false until the page is set up, and during animations
    QString m_timeLeft;
    QList<int> testCompletedLevels; // used without a manager
    QPointer<CurrencyHandler> currencyHandler;
    QPointer<Tutorial::TutorialHandler> tutorialHandler;
    UIElements elements;
};

} // namespace LandingPage
} // namespace Pelmora::Seltrane
