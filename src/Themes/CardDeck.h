#pragma once

#include "Economy/RewardData.h"

#include <QList>

#include <optional>

namespace Pelmora {

// The rules of the card game. Cards without a reward are skulls: one stops the game, and returns to the deck if the
// player pays to continue.
class CardDeck
{
public:
    static constexpr int Count = 9;

    explicit CardDeck(const QList<Reward> &rewards = {}, const QList<int> &open = {});

    const std::optional<Reward> &card(int index) const { return m_cards[index]; }
    bool isOpen(int index) const { return m_open.contains(index); }
    const QList<int> &openCards() const { return m_open; }

    enum class Turn { Nothing, Found, Skull };
    Turn open(int index); // Nothing: the card is already open, all is found, or a skull is open
    void putSkullsBack();

    bool hasSkull() const;
    bool isOver() const;             // no reward is left under the cards
    bool winsBonus() const;          // and exactly two cards are left
    QList<Reward> collected() const; // in the order in which they were found

private:
    QList<std::optional<Reward>> m_cards;
    QList<int> m_open;
};

} // namespace Pelmora
