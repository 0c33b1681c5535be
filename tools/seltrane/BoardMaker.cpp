/*
 * Searches for letter boards by simulated annealing: make() starts from random letters, writes
 * words over them with place(), and keeps or drops each change by the cost that judge() derives
 * from the solver's results. Calls on one object build on each other, as m_used holds the scorable
 * words of its earlier boards and m_random runs on, so their order affects the boards.
 */
#include "BoardMaker.h"

#include "Seltrane/Levels/MatrixUtils.h"

#include <cmath>

using namespace Pelmora;
using namespace Pelmora::Seltrane;

namespace {

// Up to 40 * 1500 = 60,000 changes are judged for a board, each with two runs of the solver.
constexpr int Attempts = 40;
constexpr int StepsPerAttempt = 1500;

QHash<int, WordList> byLength(const QStringList &words)
{
    QHash<int, QStringList> lists;
    for (const QString &word : words)
        lists[int(word.size())].append(word);
    QHash<int, WordList> result;
    for (auto list = lists.cbegin(); list != lists.cend(); ++list)
        result.insert(list.key(), WordList(*list));
    return result;
}

QString reversed(QString text)
{
    std::reverse(text.begin(), text.end());
    return text;
}

// Uses rows() for both directions, so the board must be square. A board of 3 by 3 gives 12
// strings.
QStringList lines(const LetterGrid &board)
{
    QStringList result;
    for (int i = 0; i < board.rows(); ++i) {
        QString row, column;
        for (int j = 0; j < board.rows(); ++j) {
            row += board[{j, i}];
            column += board[{i, j}];
        }
        result << row << reversed(row) << column << reversed(column);
    }
    return result;
}

} // namespace

// m_common is built from m_commonWords because the parameter has been moved from by then, so
// m_commonWords must stay declared before it.
BoardMaker::BoardMaker(QStringList commonWords, QStringList forbidden, unsigned seed)
    : m_commonWords(std::move(commonWords)), m_common(byLength(m_commonWords)), m_forbidden(byLength(forbidden)),
      m_random(seed)
{
    for (int rank = 0; rank < m_commonWords.size(); ++rank)
        m_ranks.insert(m_commonWords[rank], rank);
    for (const QString &word : forbidden) {
        if (word.size() == 3)
            m_forbiddenShort.append(word);
    }
}

QString BoardMaker::make(const Wish &wish)
{
    LetterGrid best;
    Judgement bestJudgement{.cost = HUGE_VAL};
    // At least four attempts are made even if the first succeeds, as a later one may cost less.
    for (int attempt = 0; attempt < Attempts && !(bestJudgement.good && attempt >= 4); ++attempt) {
        LetterGrid board = firstBoard(wish);
        Judgement judgement = judge(board, wish);
        for (int step = 0; step < StepsPerAttempt; ++step) {
            LetterGrid changed = board;
            place(changed, pickWord(wish));
            const Judgement next = judge(changed, wish);
            const double warmth = 0.6 * (1 - double(step) / StepsPerAttempt) + 0.01;
            // Worse boards are sometimes kept, to get out of dead ends. At step 0 the warmth is
            // 0.61, so a change that costs 0.61 more is kept with a chance of 1/e, about 37%; at
            // the last step, with 0.0104, almost never.
            if (next.cost > judgement.cost && std::exp((judgement.cost - next.cost) / warmth) * 1000 < below(1000))
                continue;
            board = changed;
            judgement = next;
            if (judgement.cost < bestJudgement.cost) {
                best = board;
                bestJudgement = judgement;
            }
        }
    }
    if (!bestJudgement.good)
        qFatal("No board of %d tiles a side was found: ease its wishes.", wish.size);
    m_used += QSet<QString>(bestJudgement.scorable.begin(), bestJudgement.scorable.end());
    return QString(best.begin().base(), qsizetype(best.end() - best.begin()));
}

LetterGrid BoardMaker::firstBoard(const Wish &wish)
{
    LetterGrid board(wish.size, wish.size);
    for (QChar &letter : board) {
        // Letters from the better-known half of the words come up about as often as they do in
        // those words. The list needs at least two words, since below(0) would divide by zero.
        const QString &word = m_commonWords[below(int(m_commonWords.size()) / 2)];
        letter = word[below(int(word.size()))];
    }
    return board;
}

QString BoardMaker::pickWord(const Wish &wish)
{
    // Ends only if there is an unused word of at most max(longest, 5) letters.
    for (;;) {
        const QString &word = m_commonWords[below(int(m_commonWords.size()))];
        if (!m_used.contains(word) && word.size() <= std::max(wish.longest, 5))
            return word;
    }
}

// Writes the word along a random path. If the path reaches a dead end, the rest of the word is left out.
void BoardMaker::place(LetterGrid &board, const QString &word)
{
    TilePosition tile{below(board.columns()), below(board.rows())};
    QList<TilePosition> path;
    for (const QChar letter : word) {
        board[tile] = letter;
        path.append(tile);
        QList<TilePosition> next = MatrixUtils::GetNeighbors(board.columns(), board.rows(), tile, path);
        if (next.isEmpty())
            return;
        // Prefer tiles that already have the right letter, so that words cross.
        QList<TilePosition> fitting = next;
        // After the last letter there is no next one to compare with, and the tile chosen then
        // isn't used.
        if (path.size() < word.size())
            fitting.removeIf([&](TilePosition other) { return board[other] != word[path.size()]; });
        // Even if some tiles fit, one choice in four is made among all free neighbors, for
        // variety.
        tile = fitting.isEmpty() || below(4) == 0 ? next[below(int(next.size()))] : fitting[below(int(fitting.size()))];
    }
}

BoardMaker::Judgement BoardMaker::judge(const LetterGrid &board, const Wish &wish) const
{
    BoardSolver solver;
    solver.Solve(m_common, board);
    Judgement result;
    result.scorable = splitWords(solver, solver.PossibleWords, wish.difficulty).scorable;

    int idle = 0;
    for (const QSet<QString> &words : solver.WordsUsedPerTile)
        idle += !std::any_of(result.scorable.begin(), result.scorable.end(),
                             [&](const QString &word) { return words.contains(word); });
    int longest = 0, repeated = 0, alike = 0;
    double unknown = 0;
    for (const QString &word : result.scorable) {
        longest = std::max(longest, int(word.size()));
        repeated += m_used.contains(word);
        // Adds 0 for the best-known word and almost 1 for the last in the list.
        unknown += double(m_ranks.value(word)) / double(m_commonWords.size());
        // Compares all letters but the last, and at least 4. WORD and WORDS each find the other,
        // so such a pair counts twice.
        alike += std::any_of(result.scorable.begin(), result.scorable.end(), [&](const QString &other) {
            return other != word && other.startsWith(QStringView(word).left(std::max<qsizetype>(4, word.size() - 1)));
        });
    }
    const int count = int(result.scorable.size());
    const int missing = std::max(0, wish.fewest - count);
    const int tooMany = std::max(0, count - wish.most);
    const int tooShort = std::max(0, wish.longest - longest);

    int forbidden = 0;
    BoardSolver bad;
    bad.Solve(m_forbidden, board);
    forbidden = int(bad.PossibleWords.size());
    for (const QString &line : lines(board))
        forbidden += std::any_of(m_forbiddenShort.begin(), m_forbiddenShort.end(),
                                 [&](const QString &word) { return line.contains(word); });

    // Repeated, similar and little-known words add to the cost but don't keep a board from being
    // good.
    result.good = idle == 0 && missing == 0 && tooMany == 0 && tooShort == 0 && forbidden == 0;
    // max(1, count) avoids a division by zero on a board without scorable words.
    result.cost = idle + missing + 0.7 * tooMany + tooShort + 2.0 * forbidden + 0.5 * repeated + 0.4 * alike +
                  0.5 * unknown / std::max(1, count);
    return result;
}
