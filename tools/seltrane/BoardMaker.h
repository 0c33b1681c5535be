#pragma once

#include "Seltrane/Levels/LevelWords.h"

#include <random>

// Looks for boards that are a pleasure to play: well-known words that cross, no tile idle, about as many words as
// wished, and nothing on them that a player should not read.
class BoardMaker
{
public:
    struct Wish
    {
        int size = 3;   // tiles on a side
        int fewest = 4; // words to find
        int most = 7;
        int longest = 5; // letters that at least one word should have
        Pelmora::Seltrane::Difficulty difficulty;
    };

    // The common words begin with the best known; forbidden ones can never be traced, whatever their length.
    BoardMaker(QStringList commonWords, QStringList forbidden, unsigned seed);

    QString make(const Wish &wish); // the letters row by row; its words are not used by the next boards

private:
    struct Judgement
    {
        double cost = 0; // 0 is perfect
        bool good = false;
        QStringList scorable;
    };

    Pelmora::Seltrane::LetterGrid firstBoard(const Wish &wish);
    void place(Pelmora::Seltrane::LetterGrid &board, const QString &word);
    QString pickWord(const Wish &wish);
    Judgement judge(const Pelmora::Seltrane::LetterGrid &board, const Wish &wish) const;
    int below(int end) { return int(m_random() % unsigned(end)); }

    QStringList m_commonWords;
    QHash<QString, int> m_ranks;
    QHash<int, Pelmora::WordList> m_common;
    QHash<int, Pelmora::WordList> m_forbidden;
    QStringList m_forbiddenShort; // too short for the solver: looked for in rows and columns
    QSet<QString> m_used;
    std::mt19937 m_random;
};
