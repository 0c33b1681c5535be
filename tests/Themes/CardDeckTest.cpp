/*
 * Checks the rules of a deck that mixes rewards with skulls: what opening a card returns, when the
 * deck is over and when it wins the bonus. The tests ask cards() for the places of either kind, so
 * they hold wherever the deck has put them.
 */
#include "Themes/CardDeck.h"

#include <gtest/gtest.h>

using namespace Pelmora;

namespace {

CardDeck deckOf(int rewards)
{
    QList<Reward> list;
    for (int i = 0; i < rewards; ++i)
        list.append({.RewardType = RewardType::Gems, .Amount = i + 1});
    return CardDeck(list);
}

QList<int> cards(const CardDeck &deck, bool skulls)
{
    QList<int> found;
    for (int i = 0; i < CardDeck::Count; ++i) {
        // A skull's card tests as false, since there is no reward behind it, so the comparison
        // holds for exactly the kind that was asked for.
        if (!deck.card(i) == skulls)
            found.append(i);
    }
    return found;
}

} // namespace

TEST(CardDeck, ASkullStopsTheGameUntilItIsPutBack)
{
    CardDeck deck = deckOf(7);
    const int skull = cards(deck, true).first();
    const QList<int> rewards = cards(deck, false);
    ASSERT_EQ(rewards.size(), 7);
    EXPECT_EQ(deck.open(rewards[0]), CardDeck::Turn::Found);
    EXPECT_EQ(deck.open(rewards[0]), CardDeck::Turn::Nothing);
    EXPECT_EQ(deck.open(skull), CardDeck::Turn::Skull);
    // The refused card stays closed, which is why the same card can still be Found after the
    // skulls are put back.
    EXPECT_EQ(deck.open(rewards[1]), CardDeck::Turn::Nothing);
    deck.putSkullsBack();
    EXPECT_FALSE(deck.isOpen(skull));
    EXPECT_TRUE(deck.isOpen(rewards[0]));
    EXPECT_EQ(deck.open(rewards[1]), CardDeck::Turn::Found);
    EXPECT_EQ(deck.collected().size(), 2);
}

TEST(CardDeck, AllRewardsWithoutASkullWinTheBonus)
{
    CardDeck deck = deckOf(7);
    for (const int card : cards(deck, false)) {
        EXPECT_FALSE(deck.isOver());
        deck.open(card);
    }
    EXPECT_TRUE(deck.isOver());
    EXPECT_TRUE(deck.winsBonus());

    CardDeck small = deckOf(6); // three skulls remain
    for (const int card : cards(small, false))
        small.open(card);
    EXPECT_TRUE(small.isOver());
    EXPECT_FALSE(small.winsBonus());
}
