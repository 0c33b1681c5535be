/*
 * Checks from which level on, and how often, endlessLevelBringsAd() asks for an ad.
 */
#include "Endless/EndlessController.h"

#include <gtest/gtest.h>

using namespace Pelmora;

TEST(Endless, AdsComeAfterTheFirstLevels)
{
    struct Case
    {
        int levelsWithoutAds, interval;
        std::vector<int> levelsWithAd;
    };
    // Ads fall on multiples of the interval above the levels without ads: 3 and 2 give 4, 6 and 8.
    // An interval of 0 gives none.
    for (const auto &[levelsWithoutAds, interval, levelsWithAd] :
         {Case{3, 1, {4, 5, 6, 7, 8}}, Case{3, 2, {4, 6, 8}}, Case{0, 3, {3, 6}}, Case{3, 0, {}}}) {
        std::vector<int> found;
        for (int level = 1; level <= 8; ++level) {
            if (endlessLevelBringsAd(level, levelsWithoutAds, interval))
                found.push_back(level);
        }
        EXPECT_EQ(found, levelsWithAd) << levelsWithoutAds << ", " << interval;
    }
}
