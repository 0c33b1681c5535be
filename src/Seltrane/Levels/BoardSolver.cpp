#include "Seltrane/Levels/BoardSolver.h"

#include "Seltrane/Levels/MatrixUtils.h"

#include <array>

namespace Pelmora::Seltrane {

namespace {

constexpr int ShortestWord = 4;
constexpr int LongestWord = 7;

// Stores which letters are neighbours anywhere on a board. Most words of a dictionary already fail at their first
// letters, so only a few have to be decoded and added to the trie.
class LetterPairs
{
public:
    explicit LetterPairs(const LetterGrid &board, const Grid<QList<TilePosition>> &neighbors) : m_numbers(0x10000)
    {
        for (const QChar letter : board) {
            quint8 &number = m_numbers[letter.unicode()];
            if (number == 0 && !letter.isNull())
                number = quint8(std::min<size_t>(++m_count, m_after.size() - 1)); // the rest share the last number
        }
        for (int y = 0; y < board.rows(); ++y) {
            for (int x = 0; x < board.columns(); ++x) {
                for (const TilePosition neighbor : neighbors[{x, y}])
                    m_after[numberOf(board[{x, y}])] |= bit(numberOf(board[neighbor]));
            }
        }
        m_after[0] = ~bit(0); // the start of a word: any letter on the board
    }

    // Reads one word of a UTF-8 list and skips the space after it. Returns an empty view if the word can't be on the
    // board.
    QStringView takeWord(const char *&at, const char *end)
    {
        quint8 last = 0;
        size_t length = 0;
        while (at != end && *at != ' ') {
            const char16_t letter = takeLetter(at, end);
            const quint8 number = m_numbers[letter];
            if (number == 0 || !(m_after[last] & bit(number)) || length == m_word.size()) {
                length = 0;
                at = std::find(at, end, ' ');
                break;
            }
            m_word[length++] = letter;
            last = number;
        }
        at += at != end;
        return {m_word.data(), qsizetype(length)};
    }

private:
    static constexpr quint64 bit(quint8 number) { return quint64(1) << number; }
    quint8 numberOf(QChar letter) const { return m_numbers[letter.unicode()]; }

    static char16_t takeLetter(const char *&at, const char *end)
    {
        const auto first = uchar(*at++);
        if (first < 0x80)
            return first;
        char16_t letter = first < 0xE0 ? first & 0x1F : first & 0x0F;
        while (at != end && (uchar(*at) & 0xC0) == 0x80)
            letter = char16_t(letter << 6 | (uchar(*at++) & 0x3F));
        return first < 0xF0 ? letter : u'\0'; // boards have no letters outside the basic multilingual plane
    }

    std::vector<quint8> m_numbers; // one for each letter on the board, starting at 1
    std::array<quint64, 64> m_after{};
    size_t m_count = 0;
    std::array<char16_t, LongestWord> m_word{};
};

QByteArray composed(const QByteArray &words)
{
    // Composes letters with combining marks. In the alphabets that have them, only these two bytes start a mark.
    if (words.contains('\xCC') || words.contains('\xCD'))
        return QString::fromUtf8(words).normalized(QString::NormalizationForm_C).toUtf8();
    return words;
}

} // namespace

void BoardSolver::Solve(const QHash<int, WordList> &dictionary, const LetterGrid &board)
{
    m_numbers.clear();
    m_found.clear();
    m_board = board;
    m_used = Grid<char>(board.columns(), board.rows());
    m_neighbors = Grid<QList<TilePosition>>(board.columns(), board.rows());
    for (int y = 0; y < board.rows(); ++y) {
        for (int x = 0; x < board.columns(); ++x)
            m_neighbors[{x, y}] = MatrixUtils::GetNeighbors(board.columns(), board.rows(), {x, y});
    }

    m_words = {};
    LetterPairs pairs(board, m_neighbors);
    for (int length = ShortestWord; length <= LongestWord; ++length) {
        const QByteArray words = composed(dictionary.value(length).text());
        const char *const end = words.constEnd();
        for (const char *at = words.constBegin(); at != end;) {
            if (const QStringView word = pairs.takeWord(at, end); word.size() == length)
                m_words.Add(word);
        }
    }

    for (int x = 0; x < board.columns(); ++x) {
        for (int y = 0; y < board.rows(); ++y)
            FindWords({x, y}, Tries::Root);
    }
    listWords();
}

void BoardSolver::FindWords(TilePosition tile, Tries::Node beginning)
{
    const Tries::Node node = m_words.next(beginning, m_board[tile]);
    if (node == Tries::None)
        return;
    m_path.append(tile);
    m_word.append(m_board[tile]);
    m_used[tile] = true;
    if (m_words.isWord(node))
        addWord(node);
    for (const TilePosition neighbor : m_neighbors[tile]) {
        if (!m_used[neighbor])
            FindWords(neighbor, node);
    }
    m_used[tile] = false;
    m_word.chop(1);
    m_path.removeLast();
}

void BoardSolver::addWord(Tries::Node end)
{
    auto number = m_numbers.constFind(end);
    if (number == m_numbers.constEnd()) {
        const Grid<char> none(m_board.columns(), m_board.rows());
        number = m_numbers.insert(end, int(m_found.size()));
        m_found.push_back({m_word, m_path, none, none});
    }
    FoundWord &found = m_found[size_t(*number)];
    found.starts[m_path.first()] = true;
    for (const TilePosition tile : std::as_const(m_path))
        found.used[tile] = true;
}

void BoardSolver::listWords()
{
    PossibleWords.clear();
    TileComboPerWord.clear();
    WordsUsedPerTile = WordsStartingInTile = Grid<QSet<QString>>(m_board.columns(), m_board.rows());
    for (const FoundWord &found : m_found) {
        PossibleWords.append(found.word);
        TileComboPerWord.insert(found.word, found.path);
        for (int y = 0; y < m_board.rows(); ++y) {
            for (int x = 0; x < m_board.columns(); ++x) {
                if (found.used[{x, y}])
                    WordsUsedPerTile[{x, y}].insert(found.word);
                if (found.starts[{x, y}])
                    WordsStartingInTile[{x, y}].insert(found.word);
            }
        }
    }
}

} // namespace Pelmora::Seltrane
