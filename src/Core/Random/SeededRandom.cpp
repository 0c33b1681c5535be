/*
 * Fills a table from the seed, then makes each number from the difference of two entries and
 * writes it back. The two indices stay 21 places apart and wrap from 55 to 1. Both Next() methods
 * take one sample() per call, so the results depend on the order of the calls.
 */
#include "Core/Random/SeededRandom.h"

#include <limits>

namespace Pelmora {

namespace {

constexpr qint32 Big = std::numeric_limits<qint32>::max();
constexpr qint32 SeedBase = 161803398;

// The subtraction may overflow for very large seeds; it wraps around then.
qint32 differenceInRange(qint32 left, qint32 right)
{
    const auto difference = qint32(quint32(left) - quint32(right));
    return difference < 0 ? difference + Big : difference;
}

} // namespace

SeededRandom::SeededRandom(qint32 seed)
{
    const qint32 positive = seed == std::numeric_limits<qint32>::min() ? Big : std::abs(seed);
    qint32 last = SeedBase - positive;
    m_state[55] = last;
    qint32 value = 1;
    for (int i = 1; i < 55; ++i) {
        // 21 and 55 share no divisor, so the loop reaches each place from 1 to 54 once: 21, 42, 8
        // and so on.
        const int place = 21 * i % 55;
        m_state[place] = value;
        value = differenceInRange(last, value);
        last = m_state[place];
    }
    for (int round = 0; round < 4; ++round) {
        for (int i = 1; i < 56; ++i)
            m_state[i] = differenceInRange(m_state[i], m_state[1 + (i + 30) % 55]);
    }
}

double SeededRandom::sample()
{
    m_next = m_next == 55 ? 1 : m_next + 1;
    m_nextBehind = m_nextBehind == 55 ? 1 : m_nextBehind + 1;
    const auto difference = qint32(quint32(m_state[m_next]) - quint32(m_state[m_nextBehind]));
    // Keeps the result below Big, so that sample() never reaches 1.
    qint32 result = difference == Big ? Big - 1 : difference;
    if (result < 0)
        result += Big;
    m_state[m_next] = result;
    return result * (1.0 / Big);
}

int SeededRandom::Next(int endExclusive)
{
    return int(sample() * endExclusive);
}

int SeededRandom::Next(int lowest, int endExclusive)
{
    // Subtracts as double because the width of the range may not fit into an int.
    return int(qint64(sample() * (double(endExclusive) - lowest)) + lowest);
}

} // namespace Pelmora
