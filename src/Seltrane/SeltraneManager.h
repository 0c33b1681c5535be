#pragma once

#include "Engine/Service.h"
#include "Engine/Task.h"
#include "Economy/OwedBundle.h"
#include "EventGames/Hints/IHintsHandler.h"
#include "SaveData/SeltraneDataHandler.h"
#include "Seltrane/SeltraneConfig.h"

#include <QObject>

#include <memory>

namespace Pelmora::Seltrane {

class EventHandler;

inline constexpr OwedBundle EventGifts{"SeltraneGifts", Category::Seltrane}; // for milestones
inline constexpr OwedBundle ReturnedKeys{"SeltraneKeys", Category::Seltrane};

// The letter-board event. Decides when it is available, sells its levels for keys and switches between its screens,
// which save and report through this class. Each language has its own progress.
class SeltraneManager : public QObject, public Service<SeltraneManager>
{
    Q_OBJECT

public:
    static inline const QString InterstitialKey = QStringLiteral("seltrane");

    explicit SeltraneManager(QObject *parent = nullptr);
    ~SeltraneManager() override;

    void Initialize();      // call it at start-up, after the wallet is created
    void ForceInitialize(); // for testers, even if the event is locked
    bool IsLocked() const;  // until enough classic games are finished

    std::unique_ptr<Seltrane::EventHandler> EventHandler; // null while the event is switched off or locked
    QList<Difficulty> Difficulties;
    const SeltraneConfig *CurrentConfig() const; // null while no event is running

    // --- Screens ---
    void LoadLandingPageScene();
    void LoadGameplayScene(const Level &level);
    void LoadMainMenuScene();
    void CloseLevel(bool isTutorial);

    // --- Levels and keys ---
    bool UnlockLevel(const Level &level, const QString &languageId); // false: not enough keys, or no valid board
    void RevertUnlockedLevel();                                      // refunds the keys
    int GetUnlockedLevel() const;                                    // -1 if there is none
    QList<int> GetCompletedLevels() const;
    int GetLevelIndex(const Level &level) const; // -1 if it isn't in this event
    void SaveProgress(int remainingRewardedPoints, int progressIncrease, int completedLevelIndex);
    // Returns the experience for the season pass.
    int LevelFinished(const QString &boardSetup, int score, int scorablesCount, int bonusCount);
    void RegisterEventCompleted();
    void SaveFoundWords(const QStringList &foundWords, const QString &randomWordHint);

    // --- Tutorials ---
    void RegisterTutorialStep(const QString &stepName);
    void GameplayTutorialCompleted();
    void LandingTutorialCompleted();

    // --- Hints ---
    SeltraneDataHandler::Tiles GetRandomWordHintTiles() const;
    SeltraneDataHandler::Tiles GetWordCountHintTiles() const;
    void SaveHintUsage(const QString &boardSetup, const QString &hintId, const QString &paymentCurrencyId,
                       Hints::HintPaymentType paymentType, const SeltraneDataHandler::Tiles &hintTiles,
                       int remainingScorables, int remainingBonus);

    static SeltraneDataHandler &saves();

private:
    void refresh();
    void SetUpEvent();
    Task<> openLandingPage();
    Task<> openTutorial();
    Task<> openLevel(Level level);
    Task<> rearmInterstitial();
    int eventId() const;

    TaskHandle m_interstitialPause;
};

} // namespace Pelmora::Seltrane
