#pragma once

#include "Seltrane/Levels/LevelWords.h"

#include <random>

// Looks for boards that are fun to play: well-known words that cross, no unused tiles, about as many words as
// requested, and nothing offensive.
class BoardMaker
{
public:
    struct Wish
    {
        int size = 3;   // tiles on each side
        int fewest = 4; // words to find
        int most = 7;
        int longest = 5; // minimum length of the longest word
        Pelmora::Seltrane::Difficulty difficulty;
    };

    // `commonWords` starts with the best known. `forbidden` words of any length can never be traced.
    BoardMaker(QStringList commonWords, QStringList forbidden, unsigned seed);

    QString make(const Wish &wish); // returns the letters row by row; later boards don't use its words again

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
    QStringList m_forbiddenShort; // too short for the solver, so rows and columns are searched for them
    QSet<QString> m_used;
    std::mt19937 m_random;
};
