/*
 * Finds the running daily puzzle event and works out points under its rules. LetterDiscovery keeps
 * a record for each letter of the answer, and score() updates these guess by guess, so guesses
 * must arrive in the order of play. A letter can earn three shares of a row's multiplier: all at
 * once if it is placed straight away, or one when found and two when placed later.
 */
#include "Leaderboard/DailyPuzzle/DailyPuzzleScore.h"

#include "Leaderboard/Boards.h"
#include "Leaderboard/LeaderboardManager.h"

#include <algorithm>
#include <numeric>

namespace Pelmora::Leaderboard::DailyPuzzleEvent {

int DailyPuzzleEventPointsConfig::attemptBonus(int attempt) const
{
    const int bonuses[] = {attempt1, attempt2, attempt3, attempt4, attempt5, attempt6};
    return attempt >= 1 && attempt <= int(std::size(bonuses)) ? bonuses[attempt - 1] : 0;
}

std::optional<DailyPuzzleLeaderboardEventConfig> GetCurrentRunningDailyPuzzleEvent()
{
    const LeaderboardManager *boards = LeaderboardManager::Instance();
    if (!boards)
        return {};
    const qint64 now = serverNow().toUnixSeconds();
    const QList<DailyPuzzleLeaderboardEventConfig> &events = boards->events().DailyPuzzles();
    // The end is exclusive, so of two events that follow each other directly only one matches at
    // the moment of change.
    const auto running = std::ranges::find_if(
        events, [=](const auto &each) { return each.startTimestamp <= now && now < each.endTimestamp; });
    if (running == events.end() || running->pointsConfig.timeBonusBands.isEmpty())
        return {};
    return *running;
}

// Returns the first match in the order of the answer, so the records of a repeated letter are used
// from left to right.
template<typename Condition>
LetterDiscovery::LetterDiscoveryData *LetterDiscovery::find(QChar letter, Condition condition)
{
    const auto found = std::find_if(m_letters.begin(), m_letters.end(),
                                    [&](const auto &each) { return each.letter == letter && condition(each); });
    return found == m_letters.end() ? nullptr : &*found;
}

QList<int> LetterDiscovery::score(const QString &guess, const QString &answer, const QList<LetterCheck> &checks,
                                  int attempt)
{
    if (checks.isEmpty())
        return {};
    // Filled by the first valid guess only. Later calls ignore the answer, so one object serves
    // one word. A letter that occurs twice gets two records.
    if (m_letters.isEmpty()) {
        for (const QChar letter : answer)
            m_letters.append({letter});
    }
    QList<int> earned(checks.size());
    for (qsizetype i = 0; i < std::min(checks.size(), guess.size()); ++i) {
        const bool isPlaced = checks[i] == LetterCheck::RightPlace;
        if (!isPlaced && checks[i] != LetterCheck::WrongPlace)
            continue;
        const QChar letter = guess[i];
        // Each hit marks one more record, so two hits of a repeated letter can count separately.
        if (auto *found = find(letter, [](const auto &each) { return !each.discoveredThisTurn && !each.greenScored; }))
            found->discoveredThisTurn = true;

        LetterDiscoveryData *scored = nullptr;
        // The inner lambda copies yellow, because it outlives the call that creates it.
        const auto isSeen = [&](bool yellow) {
            return [=](const LetterDiscoveryData &each) {
                return each.discoveredThisTurn && !each.greenScored && each.yellowScored == yellow;
            };
        };
        // In row 2, with a multiplier of 4, a new letter earns 4 points when found or 12 when
        // placed, and one found earlier earns 8 when placed. If the answer has a letter once,
        // finding it again in a wrong place matches no record and earns nothing.
        int share = 1;
        if (isPlaced && (scored = find(letter, isSeen(true))))
            share = 2;
        else if ((scored = find(letter, isSeen(false))))
            share = isPlaced ? 3 : 1;
        if (!scored)
            continue;
        // Set for a letter placed at once too, since its three shares include the one for finding
        // it. greenScored then keeps the record out of all later searches.
        scored->yellowScored = true;
        scored->greenScored = isPlaced;
        scored->value += share * multiplier(attempt);
        earned[i] = share * multiplier(attempt);
    }
    for (LetterDiscoveryData &each : m_letters)
        each.discoveredThisTurn = false;
    return earned;
}

int LetterDiscovery::multiplier(int attempt)
{
    // Rows 1 to 4 give 5, 4, 3 and 2. Any other number gives 1.
    return attempt >= 1 && attempt <= 4 ? 6 - attempt : 1;
}

int LetterDiscovery::total() const
{
    return std::accumulate(m_letters.begin(), m_letters.end(), 0,
                           [](int sum, const LetterDiscoveryData &each) { return sum + each.value; });
}

} // namespace Pelmora::Leaderboard::DailyPuzzleEvent
