/*
 * Checks how words are found on a square board of letters and divided into scorable and bonus
 * words, together with the prefix tree and grid functions involved. Small helpers turn string
 * literals into a grid and a dictionary keyed by word length, so a test can state its whole board
 * in one line. Hand-made boards pin down paths, length limits and order, while a slow recursive
 * search gives the expected words for boards made from the real word lists.
 */
#include "Core/Words/Languages.h"
#include "Seltrane/Levels/LevelWords.h"
#include "Seltrane/Levels/MatrixUtils.h"

#include <gmock/gmock.h>

#include <set>

using namespace Pelmora;
using namespace Pelmora::Seltrane;
using testing::ElementsAre;
using testing::UnorderedElementsAre;

namespace {

// The number of letters must be a square, or there is no grid for value() to return. Letters fill
// the rows from the left: in EKTARHEEI, T is at {2, 0} and R at {1, 1}.
LetterGrid board(const char *letters)
{
    return MatrixUtils::ConvertListToMatrix(QString::fromUtf8(letters)).value();
}

QHash<int, WordList> dictionary(const QStringList &words)
{
    QHash<int, QStringList> byLength;
    for (const QString &word : words)
        byLength[int(word.size())].append(word);
    QHash<int, WordList> result;
    for (auto list = byLength.cbegin(); list != byLength.cend(); ++list)
        result.insert(list.key(), WordList(*list));
    return result;
}

BoardSolver solve(const char *letters, const QStringList &words)
{
    BoardSolver solver;
    solver.Solve(dictionary(words), board(letters));
    return solver;
}

// A simple, slow search for all words that can be traced.
std::set<QString> searchPlainly(const QStringList &words, const LetterGrid &letters)
{
    // The path's size is also the index of the next letter: after T and R of TREE it is 2, and an
    // E is wanted. Passing the path to GetNeighbors leaves its tiles out, so none is used twice.
    // It is a std::function because it calls itself.
    const std::function<bool(const QString &, const QList<TilePosition> &)> continues =
        [&](const QString &word, const QList<TilePosition> &path) {
            if (path.size() == word.size())
                return true;
            for (const TilePosition next :
                 MatrixUtils::GetNeighbors(letters.columns(), letters.rows(), path.last(), path)) {
                if (letters[next] == word[path.size()] && continues(word, path + QList<TilePosition>{next}))
                    return true;
            }
            return false;
        };
    std::set<QString> found;
    for (const QString &word : words) {
        for (int y = 0; y < letters.rows(); ++y) {
            for (int x = 0; x < letters.columns(); ++x) {
                if (letters[{x, y}] == word[0] && continues(word, {{x, y}}))
                    found.insert(word);
            }
        }
    }
    return found;
}

} // namespace

TEST(BoardSolver, KnowsEachWordOnceWithItsFirstPathAndAllItsTiles)
{
    const BoardSolver solver = solve("EKTARHEEI", {"TREE", "TREES", "EAR"});
    EXPECT_THAT(solver.PossibleWords, ElementsAre("TREE"));
    // Both E's of the bottom row touch the R, so TREE can end in either order; the path found
    // first stays. The E at {0, 0} leads nowhere, as its other neighbours are K and A.
    EXPECT_THAT(solver.TileComboPerWord["TREE"],
                ElementsAre(TilePosition{2, 0}, TilePosition{1, 1}, TilePosition{0, 2}, TilePosition{1, 2}));
    EXPECT_THAT((solver.WordsStartingInTile[{2, 0}]), UnorderedElementsAre("TREE"));
    EXPECT_THAT((solver.WordsUsedPerTile[{1, 2}]), UnorderedElementsAre("TREE"));
    EXPECT_TRUE((solver.WordsUsedPerTile[{0, 0}].isEmpty()));
}

TEST(BoardSolver, TakesWordsOfFourToSevenLettersWithTheirBeginnings)
{
    // One path through the whole board: ABCD / HGFE / IJKL / PONM
    const BoardSolver solver =
        solve("ABCDHGFEIJKLPONM", {"ABCDEFGH", "ABCDEFG", "ABCDEF", "ABCDE", "ABCD", "ABC", "ABAB"});
    EXPECT_THAT(solver.PossibleWords, ElementsAre("ABCD", "ABCDE", "ABCDEF", "ABCDEFG"));
}

TEST(BoardSolver, ComposesAccentsOfTheDictionary)
{
    BoardSolver solver;
    // The literal is split because \x88DE would be read as a single escape. U and its combining
    // diaeresis must become the one letter Ü of the board; the key 4 counts the letters after
    // that.
    solver.Solve({{4, WordList(QByteArray("MU\xCC\x88"
                                          "DE"))}},
                 board("MÜXEDABCF"));
    EXPECT_EQ(solver.PossibleWords, QStringList{QStringLiteral("MÜDE")});
}

TEST(BoardSolver, FindsWhatAPlainSearchFindsInEveryLanguage)
{
    size_t wordsFound = 0;
    for (const LanguageInfo &language : loadLanguages()) {
        const LanguageWords words = loadLanguageWords(language.languageName);
        QStringList all;
        for (const WordList &list : words.guesses)
            all += list.toList();
        all.removeIf([](const QString &word) { return word.size() < 4 || word.size() > 7; });
        const QString text = words.endless.mid(0, 25).join(QString());
        const LetterGrid letters = MatrixUtils::ConvertListToMatrix(text.left(25)).value();
        BoardSolver solver;
        solver.Solve(words.guesses, letters);
        const std::set<QString> found(solver.PossibleWords.begin(), solver.PossibleWords.end());
        EXPECT_EQ(found.size(), size_t(solver.PossibleWords.size()));
        EXPECT_EQ(found, searchPlainly(all, letters)) << language.languageName.toStdString();
        wordsFound += found.size();
    }
    // Keeps the test from passing on empty results, which would agree with each other too.
    EXPECT_GT(wordsFound, 100u);
}

TEST(Tries, DoNotMarkTheBeginningOfAWordAddedBefore)
{
    // CAT comes after CATS and is only a prefix by then, so it isn't marked as a word, while
    // CATSUP goes beyond CATS and is. Shorter words therefore have to be added first.
    Tries words;
    words.Add(u"CATS");
    words.Add(u"CAT");
    words.Add(u"CATSUP");
    EXPECT_FALSE(words.FindWord(u"CAT"));
    EXPECT_TRUE(words.FindWord(u"CATS"));
    EXPECT_TRUE(words.FindWord(u"CATSUP"));
    EXPECT_FALSE(words.FindWord(u""));
    EXPECT_TRUE(words.FindPrefix(u""));
    EXPECT_TRUE(words.FindPrefix(u"CATSU"));
    EXPECT_FALSE(words.FindPrefix(u"CATSX"));
}

TEST(MatrixUtils, ShapesOnlySquares)
{
    const LetterGrid letters = board("ABCDEFGHIJKLMNOP");
    EXPECT_EQ((letters[{1, 0}]), u'B');
    EXPECT_EQ((letters[{0, 1}]), u'E');
    EXPECT_FALSE(MatrixUtils::ConvertListToMatrix(QStringLiteral("ABCDEFGHIJKLMNO")));
    EXPECT_FALSE(MatrixUtils::ConvertListToMatrix({}));
    EXPECT_THAT(MatrixUtils::GetNeighbors(4, 4, {0, 0}, {{1, 0}}), ElementsAre(TilePosition{0, 1}, TilePosition{1, 1}));
}

TEST(LevelWords, SplitsByNewTilesAndCaps)
{
    // Two rows of four letters with words, and two without.
    const char *letters = "ABCDEFGHXXXXYYYY";
    const QStringList words = {"ABCD", "DCBA", "EFGH", "HGFE", "BCDH", "ABFE"};
    const BoardSolver solver = solve(letters, words);
    // Ordered by the first tile, column by column: A {0, 0}, E {0, 1}, B {1, 0}, D {3, 0}, H {3,
    // 1}.
    ASSERT_EQ(solver.PossibleWords, (QStringList{"ABCD", "ABFE", "EFGH", "BCDH", "DCBA", "HGFE"}));
    const QStringList common = {"ABCD", "ABFE", "EFGH", "DCBA", "HGFE"};

    struct Case
    {
        int cap;
        QStringList scorable, bonus;
    };
    // ABCD comes first and covers no tiles; ABFE, EFGH and DCBA cover new ones; HGFE doesn't.
    for (const Case &c : {Case{0, {"ABCD", "ABFE", "EFGH", "DCBA"}, {"BCDH", "HGFE"}},
                          Case{4, {"ABCD", "ABFE", "EFGH", "DCBA"}, {"BCDH", "HGFE"}},
                          Case{5, {"ABCD", "ABFE", "EFGH", "DCBA", "HGFE"}, {"BCDH"}}}) {
        Difficulty difficulty;
        if (c.cap > 0) // a missing length counts as 0
            difficulty.maxWords.insert(4, c.cap);
        // ABFE covers A, B, F and E, EFGH adds G and H, DCBA adds D and C; these are taken even
        // with a cap of 0. HGFE adds nothing and needs room under the cap, as with 5. BCDH is not
        // in common, so it stays a bonus word.
        const LevelWords split = splitWords(solver, common, difficulty);
        EXPECT_EQ(split.scorable, c.scorable) << c.cap;
        EXPECT_EQ(split.bonus, c.bonus) << c.cap;
    }
}
