#pragma once

#include "Classic/RunController.h"
#include "Levels/NormalModeConfigManager.h"

namespace Pelmora {

// Levels in worlds. Each world has its own picture and words, which get harder. A lost level costs a life and is played
// again with another word.
class NormalModeController : public RunController
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString background READ background NOTIFY titleChanged) // id of the world's picture

public:
    explicit NormalModeController(QQuickItem *parent = nullptr);

    using Place = NormalModeConfigManager::Place;
    const NormalModeConfigManager Levels; // of the selected language
    Place Current;                        // the level just played, also on the results
    const WorldDataConfig &World() const { return Levels.GetConfigForWorldNumber(Current.world); }
    QString GetWorldDescription(int absoluteLevel) const { return Levels.GetWorldDescription(absoluteLevel); }

    Q_INVOKABLE void RetryLevel(); // if a life is left
    static Task<> ShowOffer();     // if one is due, for this level or one after which the game was closed

    void GoToNextRow() override;
    void OfferIsOpen() override { showGuessesLeft(0); }

    QString ResultTitle() const override; // the guesses left while playing, then the level
    void ShareResult() override;
    bool MayContinue() const override { return DidPlayerWin; }
    int PreviewRows() const override;

protected:
    QString AdPlacement() const override { return QStringLiteral("WordRun"); }
    bool CountsForAds() const override { return DidPlayerWin; } // a lost level is only tried again
    void FindPlace() override;
    QString ChooseWord() override;
    Task<> WordBegan() override;
    void CountGame(GameResult result) override;
    void SaveWin(int attempts) override;
    void ReportGame(const GameResult &result) override;
    Task<> BeforeResults(bool didWin) override;
    void ContinueToNextLevel() override;
    void Leave() override;

private:
    QString background() const { return World().Background(); }
    void showGuessesLeft(int count);
    void introduce();
    Task<> goToNextWorld();

    int m_guessesLeft = 0;
    bool m_hasNewPiece = false; // of the world's picture
};

} // namespace Pelmora
