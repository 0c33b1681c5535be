/*
 * Runs a card game that is paid for with ads and can resume from the saved offer. SetupMiniGame
 * rebuilds the deck and waits on m_closed, while the player's actions move m_phase from Prepare
 * through Shuffle to Turn, and on to Skull or Over. Play saves the payment before the shuffle,
 * turn() records each find as owed before the animation, and EndMiniGame gives what is owed.
 * settle() ends the offer, and finish() sends the reply that lets SetupMiniGame return. m_asking
 * keeps a second ad or payout from starting while one is under way.
 */
#include "Themes/MiniCardGameController.h"

#include "Core/Popups/AndroidNativeInput.h"
#include "Core/Widgets/Celebration.h"
#include "Economy/RewardDataUtilities.h"
#include "Engine/Device.h"
#include "Engine/Saves.h"
#include "Engine/TapGuard.h"
#include "SaveData/NormalModeDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "Shell/AdManager.h"

namespace Pelmora {

namespace {

constexpr double SecondsBetweenCards = 0.1;
constexpr double SecondsToSettle = 0.5;

void owe(const QList<Reward> &rewards)
{
    CardGamePrize.Owe(RewardDataUtilities::GetResource({rewards}));
}

} // namespace

void MiniCardGameController::enabled()
{
    AndroidNativeInput::BackButtonPressed.add(this, &MiniCardGameController::closeByKey);
}

void MiniCardGameController::disabled()
{
    AndroidNativeInput::BackButtonPressed.remove(this, &MiniCardGameController::closeByKey);
}

Task<> MiniCardGameController::SetupMiniGame(RewardData deck, RewardData bonus)
{
    const LevelOffer left = saved<NormalModeDataHandler>().GetLevelOffer();
    m_deck = CardDeck(deck.Rewards, left.openCards);
    // Keeps one bonus reward at most; an empty bonus leaves an empty list, which the next line
    // checks before it calls first().
    m_bonusRewards = bonus.Rewards.mid(0, 1);
    m_bonus = m_bonusRewards.isEmpty() ? 0 : m_bonusRewards.first().Amount;
    m_bonusWon = m_asking = m_isSettled = false;
    m_places.clear();
    for (int i = 0; i < CardDeck::Count; ++i)
        m_places.append(i);
    // Without open cards the deck is new and lies face up, so the player sees what can be won.
    // Otherwise only the cards opened so far show their face.
    const bool isNew = m_deck.openCards().isEmpty();
    m_up.clear();
    for (int i = 0; i < CardDeck::Count; ++i)
        m_up.append(isNew || m_deck.isOpen(i));
    m_closed = {};
    emit moved();
    emit dealt();
    // An unpaid game with open cards was stopped by a skull, because turn() saves it as unpaid
    // just then. A paid one leaves this phase for the shuffle started below.
    setPhase(isNew ? Prepare : Skull);
    setActive(true);
    if (left.isPaid)
        startTask(this, StartShuffleAnimation());
    const Reply<bool> closed = m_closed;
    co_await closed;
    setActive(false);
}

QVariantList MiniCardGameController::cards() const
{
    QVariantList shown;
    for (int i = 0; i < m_places.size(); ++i) {
        const auto &reward = m_deck.card(i);
        shown.append(reward ? QVariantMap{{"icon", RewardDataUtilities::GetCurrencyId(reward->RewardType)},
                                          {"amount", reward->Amount}}
                            : QVariantMap{{"icon", QString()}, {"amount", 0}});
    }
    return shown;
}

void MiniCardGameController::setPhase(Phase phase)
{
    m_phase = phase;
    emit changed();
}

// --- Playing for an ad ---

void MiniCardGameController::playForAd()
{
    // Sets the flag and tests its old value in one step, so a second tap during the ad ends here.
    if (std::exchange(m_asking, true))
        return;
    AdManager::Instance()->ShowRewarded(
        [self = QPointer(this)](bool earned) {
            if (!self)
                return;
            self->m_asking = false;
            if (earned)
                self->Play();
        },
        QStringLiteral("PlayCardMiniGame"));
}

void MiniCardGameController::Play()
{
    if (m_phase != Prepare && m_phase != Skull)
        return;
    // The skull goes back before the save, so a game closed during the shuffle resumes as paid and
    // with only the found cards open.
    m_deck.putSkullsBack();
    save(true);
    startTask(this, StartShuffleAnimation());
}

void MiniCardGameController::StartMiniGame()
{
    if (m_phase == Prepare)
        playForAd();
}

void MiniCardGameController::ContinueToPlay()
{
    if (m_phase == Skull)
        playForAd();
}

void MiniCardGameController::save(bool isPaid) const
{
    LevelOffer offer = saved<NormalModeDataHandler>().GetLevelOffer();
    offer.isPaid = isPaid;
    offer.openCards = m_deck.openCards();
    saved<NormalModeDataHandler>().SaveLevelOffer(offer);
}

// Turns the cards face down, gathers them and deals them to other places. Those already found end face up.
Task<> MiniCardGameController::StartShuffleAnimation()
{
    Celebration celebration(this);
    setPhase(Shuffle);
    for (int i = 0; i < CardDeck::Count; ++i) {
        m_up[i] = false;
        emit moved();
        co_await Celebration::pause(SecondsBetweenCards);
    }
    co_await Celebration::pause(SecondsToSettle);
    // Shuffles a copy, because m_places still tells where the cards lie until each has been
    // gathered.
    QList<int> places = m_places;
    for (int i = int(places.size()) - 1; i > 0; --i)
        places.swapItemsAt(i, randomInt(0, i + 1));
    for (int i = 0; i < CardDeck::Count; ++i) {
        // All cards meet in the central cell, 9 / 2 = 4, which hides where each one is dealt to
        // next.
        m_places[i] = Middle;
        emit moved();
        co_await Celebration::pause(SecondsBetweenCards);
    }
    co_await Celebration::pause(SecondsToSettle);
    for (int i = 0; i < CardDeck::Count; ++i) {
        m_places[i] = places[i];
        emit moved();
        co_await Celebration::pause(SecondsBetweenCards);
    }
    co_await Celebration::pause(SecondsToSettle);
    for (int i = 0; i < CardDeck::Count; ++i)
        m_up[i] = m_deck.isOpen(i);
    emit moved();
    // Comes last, because turn() refuses cards in other phases and so ignores taps during the
    // animation.
    setPhase(Turn);
}

// --- Turning cards ---

void MiniCardGameController::turn(int card)
{
    if (m_phase != Turn)
        return;
    const SaveAsOne together;
    const CardDeck::Turn turned = m_deck.open(card);
    if (turned == CardDeck::Turn::Nothing)
        return;
    m_up[card] = true;
    emit moved();
    // open() has just appended this card, so the last collected reward is the new one.
    if (turned == CardDeck::Turn::Found)
        owe({m_deck.collected().last()}); // it belongs to the player from now on
    // A skull uses up the payment: a game reopened after it waits in Skull, where going on takes
    // another ad.
    save(turned == CardDeck::Turn::Found);
    if (m_deck.isOver()) {
        if (m_deck.winsBonus())
            owe(m_bonusRewards);
        // Settled now and not after the pause, so that closing the game in between doesn't bring
        // back a finished deck.
        settle();
    }
    startTask(this, CheckGameEnd());
}

Task<> MiniCardGameController::CheckGameEnd()
{
    Celebration celebration(this);
    setPhase(Shuffle); // one card at a time
    co_await Celebration::pause(SecondsToSettle);
    if (m_deck.isOver()) {
        // Without a bonus reward there is nothing to announce, even if the count of cards would
        // win.
        m_bonusWon = m_deck.winsBonus() && !m_bonusRewards.isEmpty();
        if (m_bonusWon) {
            emit changed();
            co_await Celebration::pause(1.5);
        }
        // Must precede EndMiniGame, which accepts only Skull and Over.
        setPhase(Over);
        EndMiniGame();
    } else {
        setPhase(m_deck.hasSkull() ? Skull : Turn);
    }
}

// --- The end ---

void MiniCardGameController::EndMiniGame()
{
    // The phase is tested first, so a refused call leaves m_asking as it was and doesn't block
    // later ones.
    if ((m_phase != Skull && m_phase != Over) || std::exchange(m_asking, true))
        return;
    const SaveAsOne together;
    settle();
    CardGamePrize.Give(OwedBundle::Show::InBoxes, [self = QPointer(this)] {
        if (!self)
            return;
        self->m_asking = false;
        self->finish(); // what the wallet refused stays owed, and is given in the menu
    });
}

void MiniCardGameController::closeByKey()
{
    if (!IsClickable(this)) // below the notice that no ad is available
        return;
    // In this phase CloseMiniGame keeps the saved offer and gives nothing up, so the key needs no
    // check against the way out.
    const bool goesOnLater = m_phase == Turn;
    if (goesOnLater || TapGuard::instance().acceptsKey(property("wayOut").value<QQuickItem *>()))
        CloseMiniGame();
}

void MiniCardGameController::CloseMiniGame()
{
    if (m_asking)
        return;
    if (m_phase == Prepare)
        finish();
    else if (m_phase == Turn) // by the back key: the game is paid for, and continues before the next level
        m_closed.send(true);
    else
        EndMiniGame();
}

void MiniCardGameController::settle()
{
    // turn() has already settled a finished game when EndMiniGame and finish() get here; the flag
    // keeps the milestone from being saved again.
    if (std::exchange(m_isSettled, true))
        return;
    const SaveAsOne together;
    saved<NormalModeDataHandler>().SaveMilestoneRewardCount(1); // the next game has the next deck
    saved<NormalModeDataHandler>().SaveLevelOffer({});
}

void MiniCardGameController::finish()
{
    if (m_closed.isSent())
        return;
    // Matters for a game skipped in Prepare, which nothing has settled yet. After EndMiniGame it
    // has no effect.
    settle();
    m_closed.send(true);
}

} // namespace Pelmora
