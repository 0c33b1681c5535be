/*
 * Tests rules of the word game that need no running scene: how a trace grows, how a word is
 * judged, what the lists, tile counts and level buttons show, and when a config is accepted. The
 * tests pass literal or built-in test data to plain functions and compare the results. They share
 * no data; the log listener, set while tutorials are checked, is removed after each check.
 */
#include "Engine/Log.h"
#include "Engine/Texts.h"
#include "Seltrane/Gameplay/TraceRules.h"
#include "Seltrane/Gameplay/WordsListsPanel.h"
#include "Seltrane/LandingPage/LandingBoard.h"
#include "Seltrane/Levels/TutorialConfig.h"
#include "Seltrane/SeltraneConfig.h"

#include <gmock/gmock.h>

using namespace Pelmora;
using namespace Pelmora::Seltrane;
using namespace Pelmora::Seltrane::Gameplay;
using testing::HasSubstr;
using Tiles = QList<TilePosition>;

TEST(Trace, GrowsToNeighboursAndGoesBackOverTheLastTileButOne)
{
    const Tiles trace = {{0, 0}, {1, 1}, {2, 1}};
    EXPECT_EQ(traceStep({}, {4, 4}), TraceStep::Add);
    EXPECT_EQ(traceStep(trace, {3, 2}), TraceStep::Add); // diagonal
    // Two tiles away from the last one, {2, 1}, so no neighbour. Below, the last tile but one
    // takes a step back, and the last tile itself changes nothing while the finger rests on it.
    EXPECT_EQ(traceStep(trace, {4, 1}), TraceStep::Ignore);
    EXPECT_EQ(traceStep(trace, {1, 1}), TraceStep::RemoveLast);
    EXPECT_EQ(traceStep(trace, {0, 0}), TraceStep::Ignore);
    EXPECT_EQ(traceStep(trace, {2, 1}), TraceStep::Ignore);
}

// A fast swipe across the board may arrive as only two events.
TEST(Trace, MissesNoTileHoweverFastTheFinger)
{
    EXPECT_EQ(tilesOnTheWay({0.5, 0.5}, {5.5, 0.4}), (Tiles{{0, 0}, {1, 0}, {2, 0}, {3, 0}, {4, 0}, {5, 0}}));
    // Tile {x, y} covers the unit square that begins there. An exact diagonal passes the corners
    // of {2, 3} and {3, 2} without adding them; likewise {0.95, 0.95}, though inside tile {0, 0},
    // is too near its corner to count.
    EXPECT_EQ(tilesOnTheWay({3.5, 3.5}, {0.5, 0.5}), (Tiles{{3, 3}, {2, 2}, {1, 1}, {0, 0}}));
    EXPECT_EQ(tilesOnTheWay({1.3, 0.6}, {1.6, 0.4}), (Tiles{{1, 0}}));
    EXPECT_TRUE(tilesOnTheWay({0.95, 0.95}, {1.02, 1.02}).isEmpty()); // the corner between four tiles
}

TEST(JudgeWord, TriesTheReasonsInTheirOrder)
{
    const QStringList found = {"FIND"};
    // FIND is missing here, so it is AlreadyFound only because the found words are asked before
    // these lists. Eight letters are still allowed, nine are not; two are too short in EN but are
    // looked up in KO.
    const LevelWords left{{"WORD", "TUTORIAL", QStringLiteral("나무")}, {"RARE"}};
    struct Case
    {
        const char *word;
        const char *languageId;
        Judgement judgement;
    };
    for (const auto &[word, languageId, judgement] :
         {Case{"A", "EN", Judgement::Nothing}, Case{"AN", "EN", Judgement::TooShort},
          Case{"AN", "KO", Judgement::Invalid}, Case{"나무", "KO", Judgement::Scorable},
          Case{"ABCDEFGHI", "EN", Judgement::TooLong}, Case{"FIND", "EN", Judgement::AlreadyFound},
          Case{"WORD", "EN", Judgement::Scorable}, Case{"TUTORIAL", "EN", Judgement::Scorable},
          Case{"RARE", "EN", Judgement::Bonus}, Case{"NONE", "EN", Judgement::Invalid}})
        EXPECT_EQ(judgeWord(QString::fromUtf8(word), found, left, languageId), judgement) << word << languageId;
}

TEST(GetTileRemainings, CountsAWordOnceThatStartsOnTheTile)
{
    // TREE both starts on the tile and runs over it, yet it counts once, giving 2 words and not 3.
    // SEED is left to find but doesn't touch the tile.
    EXPECT_EQ(GetTileRemainings({"TREE", "REED", "SEED"}, {"TREE"}, {"TREE", "REED"}), (RemainingData{2, 1, 2}));
    EXPECT_EQ(GetTileRemainings({}, {"TREE"}, {"TREE"}), RemainingData());
}

TEST(WordsLists, GroupByLengthAndHideBonusWordsNotFound)
{
    // Scorable words are grouped by length and sorted. Bonus words of different lengths share one
    // last list, where ARK is missing because it wasn't found.
    const QList<ListContent> lists =
        listsOf({{"CATS", "TREE", "ANT", "BEAR"}, {"ZOOS", "ARK", "OAK"}}, {"TREE", "OAK", "ZOOS"});
    ASSERT_EQ(lists.size(), 3);
    EXPECT_EQ(lists[0].title, "3\u00A0letters");
    EXPECT_EQ(lists[1].correctWords, (QStringList{"BEAR", "CATS", "TREE"}));
    EXPECT_EQ(lists[1].foundWords, QStringList{"TREE"});
    EXPECT_TRUE(lists[2].isBonus);
    EXPECT_EQ(lists[2].correctWords, (QStringList{"OAK", "ZOOS"}));
}

TEST(LandingBoard, OffersAllLevelsOrTheOpenOne)
{
    using LandingPage::BoardController;
    using State = BoardController::State;
    EXPECT_EQ(BoardController::GetElementState(4, 2, {0, 4}), State::Completed);
    EXPECT_EQ(BoardController::GetElementState(2, 2, {0, 4}), State::Playable);
    EXPECT_EQ(BoardController::GetElementState(3, 2, {0, 4}), State::Locked);
    // -1 means that no level is open; then those not completed are for sale, whereas an open level
    // locks the others.
    EXPECT_EQ(BoardController::GetElementState(3, -1, {0, 4}), State::Purchasable);
}

// Languages are taken in a fixed order and the first without a tutorial ends the check. So a
// doubled German after a missing French goes unnoticed, while a doubled English is reported.
TEST(TutorialConfig, IsCheckedLanguageByLanguageUntilOneHasNone)
{
    const auto entry = [](const char *language, const char *size = R"({"x":4,"y":4})") {
        return QStringLiteral(R"({"language":"%1","gridSize":%2,"words":[{"word":"WORD","positions":[]}]})")
            .arg(language, size);
    };
    const auto check = [](const QStringList &entries) {
        QString complaint;
        setLogListener([&](LogLevel, const QString &line) { complaint = line; });
        const bool valid = TutorialConfig::IsTutorialsConfigValid("[" + entries.join(u',') + "]");
        // The listener refers to the local complaint, so it must be gone before the lambda
        // returns.
        setLogListener({});
        return valid ? std::string("valid") : complaint.toStdString();
    };
    EXPECT_EQ(check({entry("English")}), "valid");
    // French, the second language, has none.
    EXPECT_EQ(check({entry("English"), entry("German"), entry("German")}), "valid");
    EXPECT_THAT(check({entry("English"), entry("English")}), HasSubstr("more than one config for English"));
    EXPECT_THAT(check({entry("English", R"({"x":0,"y":4})")}), HasSubstr("Tutorial for English"));
    EXPECT_THAT(check({}), HasSubstr("No tutorial found"));
    EXPECT_THAT(check({"{"}), HasSubstr("Failed to Deserialize"));
}

TEST(TutorialConfig, IsFoundByLanguageElseTheCommonOne)
{
    const auto named = [](const char *language) { return TutorialConfig{QString::fromLatin1(language), {}, {}}; };
    EXPECT_EQ(findTutorial({named("EN"), named("French")}, "French")->language, "French");
    // The order of preference is the language itself, then EN, then English, wherever they stand
    // in the list.
    EXPECT_EQ(findTutorial({named("English"), named("EN")}, "Korean")->language, "EN");
    EXPECT_EQ(findTutorial({named("French"), named("English")}, "Korean")->language, "English");
    EXPECT_FALSE(findTutorial({named("French")}, "Korean"));
}

TEST(TutorialConfig, LeavesPositionsOffTheBoardOut)
{
    // On this 2 by 2 board R at {2, 0} is left out, and D comes back to {0, 0}, where W already
    // stands, so the upper row reads WO.
    const TutorialConfig tutorial{{}, GridSize{2, 2}, {{QStringLiteral("WORD"), {{0, 0}, {1, 0}, {2, 0}, {0, 0}}}}};
    const LetterGrid grid = gridOfWord(tutorial, tutorial.words.first());
    EXPECT_EQ(QString(grid.begin().base(), 2), "WO"); // if a tile has two letters, the first one stays
    EXPECT_TRUE((grid[{0, 1}].isNull()));
}

TEST(SeltraneConfig, NeedsALevelForEachFieldAndItsDifficulty)
{
    const QList<Difficulty> difficulties = Difficulty::GetTestDifficulties();
    const SeltraneConfig good = SeltraneConfig::GetTestConfig();
    EXPECT_TRUE(good.isComplete(difficulties));
    EXPECT_FALSE(good.isComplete({difficulties.first()}));
    // Applies one change to a fresh copy, so a rejection can come from that change alone.
    const auto broken = [&](auto &&change) {
        SeltraneConfig config = good;
        change(config);
        return !config.isComplete(difficulties);
    };
    EXPECT_TRUE(broken([](SeltraneConfig &config) { config.levels.removeLast(); }));
    EXPECT_TRUE(broken([](SeltraneConfig &config) { config.backgroundImage.clear(); }));
    EXPECT_TRUE(broken([](SeltraneConfig &config) { config.initialBalance = -1; }));
    EXPECT_TRUE(broken([](SeltraneConfig &config) { config.gridSize.reset(); }));
}
