/*
 * Keeps nine cards and the list of open ones, and works out skull, end and bonus from these two
 * each time, so no other state has to be kept in step.
 */
#include "Themes/CardDeck.h"

namespace Pelmora {

CardDeck::CardDeck(const QList<Reward> &rewards, const QList<int> &open)
{
    for (int i = 0; i < Count; ++i) {
        // Places past the last reward become skulls: with six rewards, cards 6 to 8.
        m_cards.append(i < rewards.size() ? std::optional(rewards[i]) : std::nullopt);
        // Saved indexes that are repeated or outside 0 to 8 drop out here.
        if (open.contains(i))
            m_open.append(i);
    }
}

CardDeck::Turn CardDeck::open(int index)
{
    if (isOpen(index) || hasSkull() || isOver())
        return Turn::Nothing;
    m_open.append(index);
    return m_cards[index] ? Turn::Found : Turn::Skull;
}

void CardDeck::putSkullsBack()
{
    m_open.removeIf([this](int index) { return !m_cards[index]; });
}

bool CardDeck::hasSkull() const
{
    return std::any_of(m_open.begin(), m_open.end(), [this](int index) { return !m_cards[index]; });
}

bool CardDeck::isOver() const
{
    for (int i = 0; i < Count; ++i) {
        if (m_cards[i] && !isOpen(i))
            return false;
    }
    return true;
}

bool CardDeck::winsBonus() const
{
    // Seven open cards win, as 7 + 2 = 9. A finished deck of six rewards gives 6 + 2 = 8 and no
    // bonus.
    constexpr int LeftOver = 2;
    return isOver() && m_open.size() + LeftOver == Count;
}

QList<Reward> CardDeck::collected() const
{
    QList<Reward> rewards;
    for (const int index : m_open) {
        if (m_cards[index])
            rewards.append(*m_cards[index]);
    }
    return rewards;
}

} // namespace Pelmora
