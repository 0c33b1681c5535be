#pragma once

#include "Core/Words/WordValidator.h"
#include "SaveData/Records/LeaderboardEventConfig.h"

#include <optional>

// The points for a daily word while its event is running. N is the row of the guess, from 1.
namespace Pelmora::Leaderboard::DailyPuzzleEvent {

struct DailyPuzzleTimeBonusBand
{
    int duration = 0; // seconds of play after which it applies; the first band applies from the start
    int timeBonus = 0;
    FIELDS(duration, timeBonus)
};

struct DailyPuzzleEventPointsConfig
{
    int attempt1 = 0;
    int attempt2 = 0;
    int attempt3 = 0;
    int attempt4 = 0;
    int attempt5 = 0;
    int attempt6 = 0;
    QList<DailyPuzzleTimeBonusBand> timeBonusBands;
    FIELDS(attempt1, attempt2, attempt3, attempt4, attempt5, attempt6, timeBonusBands)

    int attemptBonus(int attempt) const; // 0 for a lost game, and after the sixth row
};

struct DailyPuzzleLeaderboardEventConfig : LeaderboardEventConfig
{
    DailyPuzzleEventPointsConfig pointsConfig;
    template<typename Visitor>
    void visitFields(Visitor &&visit)
    {
        LeaderboardEventConfig::visitFields(visit);
        visit("pointsConfig", pointsConfig);
    }
};

// Empty if no event is running, or if it has no time bands.
std::optional<DailyPuzzleLeaderboardEventConfig> GetCurrentRunningDailyPuzzleEvent();

// The points for letters of the answer. Each letter counts once when it is found, and again when it is placed.
class LetterDiscovery
{
public:
    // Returns the points for each position of the guess; empty if the guess is invalid.
    QList<int> score(const QString &guess, const QString &answer, const QList<LetterCheck> &checks, int attempt);
    int total() const;
    static int multiplier(int attempt); // higher for earlier guesses

private:
    struct LetterDiscoveryData
    {
        QChar letter;
        bool discoveredThisTurn = false;
        bool yellowScored = false;
        bool greenScored = false;
        int value = 0;
    };
    template<typename Condition>
    LetterDiscoveryData *find(QChar letter, Condition condition);

    QList<LetterDiscoveryData> m_letters;
};

} // namespace Pelmora::Leaderboard::DailyPuzzleEvent
