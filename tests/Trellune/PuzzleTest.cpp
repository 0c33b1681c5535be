/*
 * Tests the crossword without any screen: placing words on the grid, jumbling them from a seed,
 * colouring the letters, counting swaps and finding the automatic swap. Words placed by hand give
 * known cells to check, while seeds make generated crosswords repeatable. The solver tells how
 * many swaps a puzzle still needs, which measures hints and levels from outside the puzzle class.
 * The last tests run the event and tutorial settings that come with the game through the same
 * classes.
 */
#include "Support/CrosswordSolver.h"

#include "Core/Words/Languages.h"
#include "Engine/Json.h"
#include "Engine/Texts.h"
#include "Trellune/Puzzle/CrosswordPuzzle.h"

#include <gmock/gmock.h>

using namespace Pelmora;
using namespace Pelmora::Trellune;

namespace {

// The grid as text, with a line for each row. Dots are empty cells.
std::string draw(const WordsManager &words)
{
    QStringList rows;
    for (int y = 0; y < CrosswordGrid::Rows; ++y) {
        QString row;
        for (int x = 0; x < CrosswordGrid::Columns; ++x)
            row.append(words.grid().isEmpty({x, y}) ? QChar('.') : words.grid().at({x, y}));
        rows.append(row);
    }
    return rows.join('\n').toStdString();
}

// The first letter lies at (x, y). Rows are counted from the top, so a larger y lies further down.
CustomWord across(int x, int y, const char *word)
{
    return {x, y, WordOrientation::Horizontal, QLatin1String(word)};
}
CustomWord down(int x, int y, const char *word)
{
    return {x, y, WordOrientation::Vertical, QLatin1String(word)};
}

} // namespace

TEST(CrosswordWords, FixedOnesFollowTheRulesOfCrosswords)
{
    // TABLE covers x = 1 to 5 in row 2. A word down from (3, 1) has its second letter on the B:
    // "ebb" fits, in small letters too, but EGG would need a G there. TABLE from x = 3 would end
    // at 7, while the last of the 7 columns is 6. ABLE repeats letters that are already there, but
    // two words may not share cells in the same direction.
    const struct
    {
        const char *what;
        QList<CustomWord> words;
        int placed;
    } cases[] = {
        {"crossing", {across(1, 2, "table"), down(3, 1, "ebb")}, 2},
        {"another letter there", {across(1, 2, "TABLE"), down(3, 1, "EGG")}, 1},
        {"side by side", {across(1, 2, "TABLE"), across(1, 3, "CHAIR")}, 1},
        {"touching its end", {across(1, 2, "TABLE"), down(6, 2, "EGG")}, 1},
        {"over the edge", {across(3, 2, "TABLE")}, 0},
        {"off the grid", {across(-1, 2, "TABLE"), across(1, 4, "EGG")}, 0},
        {"along another word", {across(0, 2, "TAB"), across(1, 2, "ABLE")}, 1},
    };
    for (const auto &each : cases) {
        SCOPED_TRACE(each.what);
        WordsManager words;
        // The result is true only if every word was placed. A word off the grid also keeps out the
        // ones after it: EGG alone would lie on the grid, yet none is placed.
        EXPECT_EQ(words.CreateCustomCrossWords(each.words), each.placed == each.words.size());
        EXPECT_EQ(words.GetAllCrossWords().size(), each.placed);
    }
}

TEST(CrosswordWords, TheFirstLiesInTheMiddle)
{
    // The first letter goes to (3, 5), the middle of the 7 by 10 grid, and moves back only as far
    // as the word needs to fit. LETTER has 6 letters, so it starts at x = 7 - 6 = 1 across and at
    // y = 10 - 6 = 4 down.
    const struct
    {
        const char *word;
        Position horizontal, vertical; // position of the first letter
    } cases[] = {{"GAME", {3, 5}, {3, 5}}, {"TABLE", {2, 5}, {3, 5}}, {"LETTER", {1, 5}, {3, 4}}};
    for (const auto &each : cases) {
        // The seed decides the direction, so eight seeds are tried and both directions must turn
        // up.
        QSet<int> seen;
        for (int seed = 0; seed < 8; ++seed) {
            SeededRandom rng(seed);
            WordsManager words;
            words.CreateCrossWords(rng, 1, {QLatin1String(each.word)});
            const WordData &word = words.GetAllCrossWords().first();
            const bool horizontal = word.orientation == WordOrientation::Horizontal;
            EXPECT_EQ(word.gridNodes.first(), horizontal ? each.horizontal : each.vertical) << each.word;
            seen.insert(horizontal);
        }
        EXPECT_EQ(seen.size(), 2) << "both ways come";
    }
}

// Saved moves are replayed on a newly generated puzzle, so the result must never change.
TEST(CrosswordWords, ASeedAlwaysGivesTheSameCrossword)
{
    const QStringList list{"STONE", "NOTE", "TIDE", "EAST", "ONION", "SALT", "TREE", "RIDE", "LATE", "NEST"};
    SeededRandom rng(123);
    WordsManager words;
    words.CreateCrossWords(rng, 6, list);
    EXPECT_EQ(draw(words), ".......\n"
                           "...S..T\n"
                           "...T..I\n"
                           "...O..D\n"
                           "...NOTE\n"
                           "LATE.R.\n"
                           ".....E.\n"
                           "..RIDE.\n"
                           ".......\n"
                           ".......");
    // One number more or less drawn while placing words would shift every later draw and so change
    // the jumble, even with the same crossword.
    EXPECT_EQ(rng.Next(0, 1000), 852) << "the jumble goes on with the same numbers";
}

TEST(CrosswordPuzzle, CountsItsSwapsInSinglePrecision)
{
    // Percentages are of the cells, and a swap takes two cells: 50 % of 20 are 10 cells or 5
    // perfect swaps. The extra 50 % of those are 2.5, rounded to 2, so 7 in total. At 200 % the
    // jumble stops at all 20 cells, which makes 10 swaps.
    const struct
    {
        int letters, jumble, extra, perfect, total;
    } cases[] = {
        {20, 70, 0, 7, 7},   // 14 cells, not 13
        {20, 0, 50, 1, 1},   // at least one; half a swap is rounded to even, which is 0
        {20, 30, 50, 3, 5},  // 1.5 is rounded to 2
        {20, 50, 50, 5, 7},  // 2.5 is rounded to 2
        {20, 200, 0, 10, 10} // no cell is swapped twice
    };
    const QStringList list{"ABCDEFGHIJ", "KLDMNO", "PQHRST"}; // 20 cells, each with a different letter
    for (const auto &each : cases) {
        const LevelConfig config{0, {3, 3}, {each.jumble, each.jumble}, {each.extra, each.extra}};
        // The words have 10 + 6 + 6 letters and can cross twice, which leaves 20 cells. Some seeds
        // may leave out a word, so the first one that places all of them is used.
        int seed = 0;
        while (CrosswordPuzzle(seed, list, config).cells().size() != 20)
            ++seed;
        const CrosswordPuzzle puzzle(seed, list, config);
        EXPECT_EQ(puzzle.PerfectSwaps, each.perfect) << each.jumble;
        EXPECT_EQ(puzzle.TotalSwaps, each.total) << each.jumble;
    }
}

TEST(CrosswordPuzzle, ColoursLettersByTheirWords)
{
    using enum NodeType;
    // PAPER across; ROSE down from its last letter.
    const QList<CustomWord> words{across(0, 1, "PAPER"), down(4, 1, "ROSE")};
    // The swap is part of the jumble and not a move of the player, so just these two letters are
    // out of place.
    const auto swapped = [&](Position a, Position b) {
        return CrosswordPuzzle(words, {{a, b, SwapInfluence::NoEffect}}, 3);
    };
    // A and P are both in PAPER but in each other's cell, so each is misplaced within its word.
    const CrosswordPuzzle within = swapped({0, 1}, {1, 1}); // A P P E R
    EXPECT_EQ(within.type({0, 1}), Misplace);
    EXPECT_EQ(within.type({1, 1}), Misplace);
    EXPECT_EQ(within.type({2, 1}), Correct);
    EXPECT_EQ(within.type({0, 0}), Grid);
    // S isn't in PAPER and A isn't in ROSE, so neither letter is of use to the word it landed in.
    const CrosswordPuzzle between = swapped({1, 1}, {4, 3}); // P S P E R, R O A E
    EXPECT_EQ(between.type({1, 1}), Wrong);
    EXPECT_EQ(between.type({4, 3}), Wrong);
    // The shared cell belongs to both words. Its E is judged by the one that can still use it.
    const CrosswordPuzzle crossing = swapped({4, 1}, {4, 4}); // P A P E E, E O S R
    EXPECT_EQ(crossing.type({4, 1}), Misplace) << "PAPER has its E, ROSE still needs one";
    EXPECT_EQ(crossing.GetCompletedWordCount(), 0);
}

TEST(CrosswordPuzzle, SwapsAreCountedByWhatTheyAre)
{
    CrosswordPuzzle puzzle({across(0, 1, "PAPER")}, {{{0, 1}, {1, 1}, SwapInfluence::NoEffect}}, 3);
    // The jumble itself isn't counted as moves.
    EXPECT_EQ(puzzle.CurrentSwaps, 0);
    puzzle.apply({{3, 1}, {4, 1}, SwapInfluence::Increase});
    EXPECT_EQ(puzzle.remainingSwaps(), 2);
    // A swap that is taken back returns its cost: 3 - 1 + 1 = 3.
    puzzle.apply({{3, 1}, {4, 1}, SwapInfluence::Decrease});
    EXPECT_EQ(puzzle.remainingSwaps(), 3);
    puzzle.apply({{0, 1}, {1, 1}, SwapInfluence::NoEffect});
    EXPECT_TRUE(puzzle.IsPuzzleCompleted());
    EXPECT_EQ(puzzle.GetCompletedWordCount(), 1);
    EXPECT_FALSE(puzzle.accepts({{0, 0}, {0, 1}, SwapInfluence::Increase})) << "an empty cell";
    EXPECT_FALSE(puzzle.accepts({{0, 1}, {9, 1}, SwapInfluence::Increase})) << "off the grid";
}

// Whatever the player did before, the puzzle then needs one swap less.
TEST(CrosswordPuzzle, TheAutomaticSwapBringsTheSolutionNearer)
{
    const QList<CustomWord> words{across(0, 1, "PAPER")};
    const auto swaps = [](const CrosswordPuzzle &puzzle) { return solve(puzzle).size(); };
    // Two pairs; a ring of three in which either P can be used; a ring of four.
    const QList<QList<Swap>> jumbles{{{{0, 1}, {1, 1}}, {{3, 1}, {4, 1}}},
                                     {{{0, 1}, {1, 1}}, {{0, 1}, {3, 1}}},
                                     {{{0, 1}, {1, 1}}, {{1, 1}, {3, 1}}, {{3, 1}, {4, 1}}}};
    for (const QList<Swap> &jumble : jumbles) {
        // The puzzle asks for a number below a limit when it has a choice. Different starting
        // values lead it through different choices.
        for (int first = 0; first < 5; ++first) {
            CrosswordPuzzle puzzle(words, jumble, 9);
            for (qsizetype needed = swaps(puzzle); needed > 0; --needed) {
                const auto swap = puzzle.findAutoSwap([=](int limit) { return first % limit; });
                ASSERT_TRUE(swap);
                // Measured before the swap, as each automatic swap must put at least one more
                // letter in its place, not just move letters about.
                const int right = puzzle.rightCells();
                puzzle.apply(*swap);
                EXPECT_GT(puzzle.rightCells(), right);
                EXPECT_EQ(swaps(puzzle), needed - 1);
            }
            EXPECT_TRUE(puzzle.IsPuzzleCompleted());
            // Automatic swaps don't use up the player's own.
            EXPECT_EQ(puzzle.CurrentSwaps, 0);
            EXPECT_FALSE(puzzle.findAutoSwap([](int) { return 0; }));
        }
    }
}

// The published levels: one event here, all of them when tools/trellune selects them.
TEST(CrosswordEvents, LevelsCanBeSolvedAndGetHarder)
{
    const auto events =
        parseJson<QList<TrelluneConfig>>(readAsset(QStringLiteral("Settings/RemoteConfig/trellune_config.json")));
    ASSERT_TRUE(events && !events->isEmpty());
    const TrelluneConfig &event = events->last();
    ASSERT_TRUE(event.isComplete());
    for (const char *language : {"English", "French", "Spanish", "German", "Italian", "Portuguese"}) {
        const QStringList words = loadLanguageWords(QLatin1String(language)).endless;
        // Counted in halves because single levels vary too much to be compared with each other.
        qsizetype moves[2] = {}; // in the lower and the upper half of the tower
        for (int level = 0; level < event.levelCount(); ++level) {
            SCOPED_TRACE(testing::Message() << language << " " << level);
            const CrosswordPuzzle puzzle(levelSeed(event.eventConfig.id, level), words, event.levelConfig(level));
            EXPECT_GE(puzzle.words().size(), 4);
            const QList<Swap> solution = solve(puzzle);
            EXPECT_GT(solution.size(), 0);
            // A level that needs more swaps than it allows could not be won.
            EXPECT_LE(solution.size(), puzzle.TotalSwaps);
            // The comparison serves as the index: with 4 levels, 0 and 1 count for the lower half,
            // 2 and 3 for the upper.
            moves[level >= event.levelCount() / 2] += solution.size();
        }
        EXPECT_GT(moves[1], moves[0] * 3 / 2) << language;
    }
}

TEST(CrosswordEvents, TutorialsShowEachColour)
{
    const auto tutorials = parseJson<QList<TutorialConfig>>(
        readAsset(QStringLiteral("Settings/RemoteConfig/trellune_tutorial_config.json")));
    ASSERT_TRUE(tutorials);
    EXPECT_EQ(tutorials->size(), 6);
    for (const TutorialConfig &each : *tutorials) {
        SCOPED_TRACE(each.language.toStdString());
        // A swap undoes itself. The same two swaps therefore make the jumble here and solve it
        // below.
        const Swap yellow{each.firstSwap->firstNodePos, each.firstSwap->secondNodePos, SwapInfluence::NoEffect};
        const Swap grey{each.secondSwap->firstNodePos, each.secondSwap->secondNodePos, SwapInfluence::NoEffect};
        CrosswordPuzzle puzzle(each.crossWords, {yellow, grey}, each.totalSwaps);
        EXPECT_EQ(puzzle.words().size(), each.crossWords.size());
        EXPECT_EQ(puzzle.type(yellow.firstNodePos), NodeType::Misplace);
        EXPECT_EQ(puzzle.type(grey.firstNodePos), NodeType::Wrong);
        const int before = puzzle.GetCompletedWordCount();
        puzzle.apply(yellow);
        // The first swap must complete exactly one word, so that the player sees a result before
        // the second one is explained.
        EXPECT_EQ(puzzle.GetCompletedWordCount(), before + 1);
        puzzle.apply(grey);
        EXPECT_TRUE(puzzle.IsPuzzleCompleted());
    }
}
