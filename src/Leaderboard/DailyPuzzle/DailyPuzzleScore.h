#pragma once

#include "Core/Words/WordValidator.h"
#include "SaveData/Records/LeaderboardEventConfig.h"

#include <optional>

// The points of a daily word while its event runs. N is the row of the guess, from 1.
namespace Pelmora::Leaderboard::DailyPuzzleEvent {

struct DailyPuzzleTimeBonusBand
{
    int duration = 0; // seconds of play from which it holds; the first holds from the start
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

    int attemptBonus(int attempt) const; // 0 for a lost game, and beyond the sixth row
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

// None without a running event, nor when it has no bands to score by.
std::optional<DailyPuzzleLeaderboardEventConfig> GetCurrentRunningDailyPuzzleEvent();

// What the letters of the answer have earned: each counts once as found, and again as placed.
class LetterDiscovery
{
public:
    // Answers the points of each position of the guess; none for an invalid one.
    QList<int> score(const QString &guess, const QString &answer, const QList<LetterCheck> &checks, int attempt);
    int total() const;
    static int multiplier(int attempt); // the earlier, the more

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
