/*
 * Checks that reading the tiers of extra tries yields at least one tier, whatever text comes in.
 */
#include "Classic/ExtraTries/EndGamePurchaseController.h"

#include <gtest/gtest.h>

using namespace Pelmora;

TEST(ExtraTries, AlwaysHaveATier)
{
    // Numbers may stand in quotes or bare, and a part that is left out counts as 0.
    const auto tiers =
        readExtraTriesTiers(R"([{"rvad":{"reward":"1"},"hc":{"reward":"2","amount":"40"}},{"hc":{"reward":3}}])");
    ASSERT_EQ(tiers.size(), 2);
    EXPECT_EQ(tiers[0].hc.amount, 40);
    EXPECT_EQ(tiers[1].rvad.reward, 0);
    EXPECT_EQ(tiers[1].hc.reward, 3);

    // Without a usable tier there is one built-in tier, with a reward of 1 for rvad and 0 for hc.
    for (const char *unusable : {"", "[]", "{", "null", R"([{"rvad":7}])"}) {
        const auto builtIn = readExtraTriesTiers(unusable);
        ASSERT_EQ(builtIn.size(), 1) << unusable;
        EXPECT_EQ(builtIn[0].rvad.reward, 1);
        EXPECT_EQ(builtIn[0].hc.reward, 0);
    }
}
