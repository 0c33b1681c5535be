/*
 * Wins a daily level after one wrong guess and checks that the results show the season points
 * gained, then opens the finished level again, where they must be missing.
 */
#include "Classic/ClassicController.h"
#include "Engine/WrittenNumbers.h"
#include "Journey/ClassicJourney.h"
#include "SaveData/BattlePassDataHandler.h"
#include "SaveData/SaveDataManager.h"

using namespace Pelmora;

class SeasonResultsJourney : public ClassicJourney, public testing::WithParamInterface<const char *>
{};

TEST_P(SeasonResultsJourney, ShowWhatAWinBrought)
{
    const QString language = GetParam();
    windowSize = language == u"Arabic" ? QSize(1080, 2400) : QSize(1080, 1920);
    startInMenu(language);
    enter("daily5");
    guessWrong(1);
    winLevel();
    picture("season-results-" + language);
    EXPECT_TRUE(sees("seasonPoints"));
    // Nothing was earned before this win, so the whole experience is the gain that the screen has
    // to show.
    const int gained = saved<BattlePassDataHandler>().GetBattlePassXP();
    EXPECT_TRUE(sees(writtenGain(gained)));
    backToMenu();
    tap("daily5");
    waitFor(hasResults);
    EXPECT_FALSE(sees("seasonPoints")) << "the same game brings nothing more";
}

INSTANTIATE_TEST_SUITE_P(Languages, SeasonResultsJourney, testing::Values("English", "Arabic"));
