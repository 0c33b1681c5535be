/*
 * Declares the controller of a challenge game, which follows the flow of BaseGameController and
 * replaces the steps where a guess is accepted, judged and the game ended. The properties for the
 * screen share one change signal, sent when the challenge is loaded and when it is over.
 */
#pragma once

#include "Classic/EndGamePanel/EndGamePanelController.h"
#include "Core/GameLogic/BaseGameController.h"
#include "Shell/ChallengeManager.h"

#include <QtQml/qqmlregistration.h>

namespace Pelmora {

// Plays a word that a friend has set. The game isn't saved, and there are no hints.
class PlayChallengeController : public BaseGameController
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(Pelmora::EndGamePanelController *endGamePopup MEMBER endGamePopup)
    Q_PROPERTY(QString challenger MEMBER m_challenger NOTIFY challengeChanged)
    Q_PROPERTY(QString hint MEMBER m_hint NOTIFY challengeChanged)
    Q_PROPERTY(QString flag MEMBER m_flag NOTIFY challengeChanged)
    Q_PROPERTY(bool over MEMBER m_over NOTIFY challengeChanged)

public:
    explicit PlayChallengeController(QQuickItem *parent = nullptr);

    // Expects the pending challenge in ChallengeManager and leaves the screen if there is none.
    void StartChallenge();
    // False after the game has ended, and for a real challenge also after ConfirmExit has emptied
    // the data.
    bool IsPlaying(const ChallengeData &challenge) const { return !m_over && challenge == challengeData; }
    Q_INVOKABLE void ConfirmExit();
    Q_INVOKABLE void ChallengeBack();

    void GuessAccepted(const CheckWordResult &result) override;
    void HandleValidWord(const CheckWordResult &result) override;
    Task<> GameOver(bool didWin, int attempts) override;
    Q_INVOKABLE void Exit() override;

    // The base class requires answers about purchases, streaks, extra rows and revealed letters. A
    // challenge has none of them, so these stay empty.
    int GetEndGamePurchasesCount() override { return 0; }
    int GetCurrentStreak() override { return 0; }
    void ShowLoseGame() override {}
    void AddAdditionalRows(int) override {}
    void SaveAttempt(bool, bool) override {}
    void RevealedRandomLetterCallback(int) override {}
    void RevealedKeyboardLettersCallback(const QList<KeyboardButton *> &) override {}
    void RevealedKeyboardLettersCorrectCallback(const QList<KeyboardButton *> &) override {}
    QList<int> GetRevealedIndexes() override { return {}; }
    QStringList GetRevealedKeyboardLabels() override { return {}; }

signals:
    void challengeChanged();

private:
    // Must be set by the template before a game ends, because GameOver uses it directly.
    EndGamePanelController *endGamePopup = nullptr;
    // Filled by StartChallenge and emptied by ConfirmExit. ChallengeBack still needs its language.
    ChallengeData challengeData;
    QString m_challenger;
    QString m_hint;
    QString m_flag;
    bool m_over = false;
};

} // namespace Pelmora
