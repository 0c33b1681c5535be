/*
 * Turns the classic game into a fixed run of levels: Setup holds the list and CurrentLevel picks
 * the entry that Level() and IsLastLevel() work from. The inherited game still drives play, and
 * the overrides here replace the parts that differ. Several are reduced to a constant or an empty
 * body, which turns off extra rows, the lose screen, sharing and the ad before the next level. The
 * popups and the level bar belong to the QML scene and reach this class through its properties.
 */
#pragma once

#include "Classic/ClassicController.h"
#include "Classic/LevelBar/LevelBar.h"
#include "Core/Tutorial/TutorialHandController.h"
#include "Tutorial/TutorialConfig.h"
#include "Tutorial/TutorialPopups.h"

#include <QtQml/qqmlregistration.h>

namespace Pelmora {

// The first levels of a new player. Each has its own word, some revealed letters and unlimited rows, so it can't be
// lost. They teach the colours and the hints.
class FTUETutorialController : public ClassicController
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(Pelmora::LevelBarController *progressBar MEMBER progressBar)
    Q_PROPERTY(Pelmora::FTUETutorialPopup *firstLevelPopup MEMBER firstLevelPopup)
    Q_PROPERTY(Pelmora::FTUETutorialYellowLetterPopup *yellowLetterPopup MEMBER yellowLetterPopup)
    Q_PROPERTY(Pelmora::TutorialLesson *lesson MEMBER lesson)
    Q_PROPERTY(Pelmora::SimplePopup *endTutorialPopup MEMBER endTutorialPopup)
    Q_PROPERTY(bool showsGems MEMBER m_showsGems NOTIFY titleChanged)

public:
    explicit FTUETutorialController(QQuickItem *parent = nullptr);

    int CurrentLevel = 0; // from 0
    OnboardingSetupConfig Setup;
    QList<LevelBarController::Ball> Balls() const; // with a gift where a level has one
    // CurrentLevel must be a valid index, since nothing is checked here. The reference points into
    // Setup, so don't keep it across a change of Setup.
    const FTUETutorialLevelConfig &Level() const { return Setup.Levels[CurrentLevel]; }
    // With five levels the last one has CurrentLevel 4, as 4 + 1 == 5. An empty setup has no last
    // level.
    bool IsLastLevel() const { return CurrentLevel + 1 == Setup.Levels.size(); }

    Task<> Open() override;
    void GoToNextRow() override;
    int GetEndGamePurchasesCount() override { return 0; }
    // The levels before this one stand in for a streak: 0 on the first level, 3 on the fourth.
    int GetCurrentStreak() override { return CurrentLevel; }
    void ShowLoseGame() override {}
    void AddAdditionalRows(int) override {}
    void SaveAttempt(bool didWin, bool lastAttempt) override;
    Task<> GameOver(bool didWin, int attempts) override;
    void RevealedRandomLetterCallback(int indexToReveal) override;
    QList<int> GetRevealedIndexes() override;
    QStringList GetRevealedKeyboardLabels() override;

    QString ResultTitle() const override;
    void ShareResult() override {}
    bool CanBeShared() const override { return false; }

protected:
    WordList ValidWords(const QString &word) const override;
    void SaveRevealedKeys(const QStringList &labels) override;
    QString LevelName() const override { return QString::number(CurrentLevel); }
    bool BringsAd() const override { return false; } // it was shown before the results, if at all
    void ContinueToNextLevel() override;
    void Leave() override;

private:
    void startLevel(const QString &word, const QStringList &attempts, int rows);
    void revealFirstLetters();
    Task<> teachHints();
    Task<> teach(HintType hint, int gift);
    void pointAt(HintType hint);

    // QML sets these five pointers through the MEMBER properties. They are null until it has done
    // so.
    LevelBarController *progressBar = nullptr;
    FTUETutorialPopup *firstLevelPopup = nullptr;
    FTUETutorialYellowLetterPopup *yellowLetterPopup = nullptr;
    TutorialLesson *lesson = nullptr;
    SimplePopup *endTutorialPopup = nullptr;
    // QML hears of a change only through titleChanged, so emit that after setting it, or the
    // bindings keep the old value.
    bool m_showsGems = false;
    std::unique_ptr<TutorialHandController> m_hand;
};

} // namespace Pelmora
