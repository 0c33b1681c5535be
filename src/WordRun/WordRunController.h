#pragma once

#include "Classic/LevelBar/LevelBar.h"
#include "Classic/RunController.h"
#include "Levels/Worlds/WorldTransitionController.h"
#include "WordRun/WordRunConfig.h"

namespace Pelmora {

// Word after word until one is lost, which ends the run. Levels are grouped in chapters, with chests on the way.
class WordRunController : public RunController
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(Pelmora::LevelBarController *chapterBar MEMBER m_chapterBar)
    Q_PROPERTY(Pelmora::WorldTransitionController *transition MEMBER m_transition)
    Q_PROPERTY(QString background MEMBER m_background NOTIFY titleChanged)
    Q_PROPERTY(QString current READ current NOTIFY titleChanged)
    Q_PROPERTY(QString best READ best NOTIFY titleChanged)

public:
    explicit WordRunController(QQuickItem *parent = nullptr);

    const WordRunConfigManager LoadedWordRunConfigManager;
    WordRunConfigManager::Place Current; // the level just played, also on the results
    const WordRunChapterConfig &Chapter() const;
    // The chapter's levels for a LevelBar, labelled with their numbers if `numbered`.
    QList<LevelBarController::Ball> ChapterBalls(bool numbered) const;

    Task<> Open() override;
    int GetAverageAttempts() const { return m_averageAttempts; } // guesses per word in this run, including the last one
    int GetBestLevelReached() const;
    QString GenerateRandomLengthWord() { return GenerateWordWithLength(0); }

    void ShareResult() override;

protected:
    void FindPlace() override;
    QString ChooseWord() override;
    Task<> WordBegan() override;
    void CountGame(GameResult result) override;
    void SaveWin(int attempts) override;
    void ReportGame(const GameResult &result) override;
    bool CountsForAds() const override;
    bool BringsAd() const override;
    void ContinueToNextLevel() override;
    void Leave() override;

private:
    QString current() const;
    QString best() const;
    QString GenerateWordWithLength(int length); // 0: random
    void setUpBackground();
    int averageWith(int attempts) const;
    Task<> goToNextChapter();

    LevelBarController *m_chapterBar = nullptr;
    WorldTransitionController *m_transition = nullptr;
    int m_averageAttempts = 0;
    QString m_background; // as shown; the save may be a chapter ahead
};

} // namespace Pelmora
