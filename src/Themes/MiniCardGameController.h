#pragma once

#include "Core/Core.h"
#include "Economy/OwedBundle.h"
#include "Engine/Task.h"
#include "Engine/View.h"
#include "Themes/CardDeck.h"

#include <QVariantList>
#include <QtQml/qqmlregistration.h>

namespace Pelmora {

inline constexpr OwedBundle CardGamePrize{"CardGamePrize", Category::CardMiniGame};

// A game of luck after some levels: for an ad the cards are shuffled, and the player turns them over one by one. It is
// saved after each step, and continues there if the game was closed. Template "Themes/CardGame".
class MiniCardGameController : public View
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QVariantList cards READ cards NOTIFY dealt)
    Q_PROPERTY(QList<int> places MEMBER m_places NOTIFY moved) // of each card, on the table of three by three
    Q_PROPERTY(QList<bool> up MEMBER m_up NOTIFY moved)        // which of them show their face
    Q_PROPERTY(Phase phase MEMBER m_phase NOTIFY changed)
    Q_PROPERTY(int bonus MEMBER m_bonus NOTIFY changed)
    Q_PROPERTY(bool bonusWon MEMBER m_bonusWon NOTIFY changed)

public:
    enum Phase { Prepare, Shuffle, Turn, Skull, Over };
    Q_ENUM(Phase)

    using View::View;

    Task<> SetupMiniGame(RewardData deck, RewardData bonus); // finishes when the game is over or skipped

    Q_INVOKABLE void StartMiniGame(); // these two show an ad first
    Q_INVOKABLE void ContinueToPlay();
    void Play();                      // once it is paid for
    Q_INVOKABLE void CloseMiniGame(); // skips it
    Q_INVOKABLE void EndMiniGame();   // takes the rewards that were found; can be repeated if that failed
    Q_INVOKABLE void turn(int card);

signals:
    void dealt();
    void moved();
    void changed();

protected:
    void enabled() override;
    void disabled() override;

private:
    static constexpr int Middle = CardDeck::Count / 2;

    void closeByKey();
    QVariantList cards() const;
    void setPhase(Phase phase);
    void playForAd();
    void save(bool isPaid) const;
    void settle();
    Task<> StartShuffleAnimation();
    Task<> CheckGameEnd();
    void finish();

    CardDeck m_deck;
    QList<int> m_places;
    QList<bool> m_up;
    Phase m_phase = Prepare;
    QList<Reward> m_bonusRewards;
    int m_bonus = 0;
    bool m_bonusWon = false;
    bool m_asking = false;    // an ad is playing, or the wallet hasn't answered
    bool m_isSettled = false; // all its rewards are saved
    Reply<bool> m_closed;
};

} // namespace Pelmora
