#include "Themes/MiniCardGameController.h"

#include "Core/Popups/AndroidNativeInput.h"
#include "Economy/RewardDataUtilities.h"
#include "Engine/Device.h"
#include "Engine/Saves.h"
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
    AndroidNativeInput::BackButtonPressed.add(this, &MiniCardGameController::CloseMiniGame);
}

void MiniCardGameController::disabled()
{
    AndroidNativeInput::BackButtonPressed.remove(this, &MiniCardGameController::CloseMiniGame);
}

Task<> MiniCardGameController::SetupMiniGame(RewardData deck, RewardData bonus)
{
    m_deck = CardDeck(deck.Rewards);
    m_bonusRewards = bonus.Rewards.mid(0, 1);
    m_bonus = m_bonusRewards.isEmpty() ? 0 : m_bonusRewards.first().Amount;
    m_bonusWon = m_asking = false;
    m_places.clear();
    for (int i = 0; i < CardDeck::Count; ++i)
        m_places.append(i);
    m_up = QList<bool>(CardDeck::Count, true);
    m_closed = {};
    emit moved();
    emit dealt();
    setPhase(Prepare);
    setActive(true);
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

// --- For an ad ---

void MiniCardGameController::playForAd(std::function<void()> begin)
{
    if (std::exchange(m_asking, true))
        return;
    AdManager::Instance()->ShowRewarded(
        [self = QPointer(this), begin = std::move(begin)](bool earned) {
            if (!self)
                return;
            self->m_asking = false;
            if (earned)
                begin();
        },
        QStringLiteral("PlayCardMiniGame"));
}

void MiniCardGameController::StartMiniGame()
{
    if (m_phase == Prepare)
        playForAd([this] { startTask(this, StartShuffleAnimation()); });
}

void MiniCardGameController::ContinueToPlay()
{
    if (m_phase != Skull)
        return;
    playForAd([this] {
        m_deck.putSkullsBack();
        startTask(this, StartShuffleAnimation());
    });
}

// Face down, together, and out again to other places; what was found lies open in the end.
Task<> MiniCardGameController::StartShuffleAnimation()
{
    setPhase(Shuffle);
    for (int i = 0; i < CardDeck::Count; ++i) {
        m_up[i] = false;
        emit moved();
        co_await seconds(SecondsBetweenCards);
    }
    co_await seconds(SecondsToSettle);
    QList<int> places = m_places;
    for (int i = int(places.size()) - 1; i > 0; --i)
        places.swapItemsAt(i, randomInt(0, i + 1));
    for (int i = 0; i < CardDeck::Count; ++i) {
        m_places[i] = Middle;
        emit moved();
        co_await seconds(SecondsBetweenCards);
    }
    co_await seconds(SecondsToSettle);
    for (int i = 0; i < CardDeck::Count; ++i) {
        m_places[i] = places[i];
        emit moved();
        co_await seconds(SecondsBetweenCards);
    }
    co_await seconds(SecondsToSettle);
    for (int i = 0; i < CardDeck::Count; ++i)
        m_up[i] = m_deck.isOpen(i);
    emit moved();
    setPhase(Turn);
}

// --- Turning cards ---

void MiniCardGameController::turn(int card)
{
    if (m_phase != Turn)
        return;
    const CardDeck::Turn turned = m_deck.open(card);
    if (turned == CardDeck::Turn::Nothing)
        return;
    m_up[card] = true;
    emit moved();
    if (turned == CardDeck::Turn::Found)
        owe(m_deck.collected()); // the player's from here on
    startTask(this, CheckGameEnd());
}

Task<> MiniCardGameController::CheckGameEnd()
{
    setPhase(Shuffle); // one card at a time
    co_await seconds(SecondsToSettle);
    if (m_deck.isOver()) {
        m_bonusWon = m_deck.winsBonus() && !m_bonusRewards.isEmpty();
        if (m_bonusWon) {
            owe(m_deck.collected() + m_bonusRewards);
            emit changed();
            co_await seconds(1.5);
        }
        setPhase(Over);
        EndMiniGame();
    } else {
        setPhase(m_deck.hasSkull() ? Skull : Turn);
    }
}

// --- The end ---

void MiniCardGameController::EndMiniGame()
{
    if ((m_phase != Skull && m_phase != Over) || std::exchange(m_asking, true))
        return;
    CardGamePrize.Give(OwedBundle::Show::InBoxes, [self = QPointer(this)] {
        if (!self)
            return;
        self->m_asking = false;
        self->finish(); // what the wallet has refused stays owed, and comes in the menu
    });
}

void MiniCardGameController::CloseMiniGame()
{
    if (m_phase == Prepare && !m_asking)
        finish();
}

void MiniCardGameController::finish()
{
    if (m_closed.isSent())
        return;
    SaveDataManager::Instance()->NormalModeDataHandler->SaveMilestoneRewardCount(1); // the next game has the next deck
    m_closed.send(true);
}

} // namespace Pelmora
