/*
 * Turns the configured table into points for a win, looked up by the number of guesses.
 */
#include "Daily/DailyPointsReward.h"

#include "Core/Text/DebugUtils.h"
#include "Engine/Json.h"

namespace Pelmora {

DailyPointsReward::DailyPointsReward(const QString &serializedConfig)
{
    bool isSound = bool(readJson(serializedConfig.toUtf8(), *this));
    // With the list empty, the loop below doesn't run and can't set isSound back to true, so the
    // failure is still logged.
    if (!isSound)
        DailyPointPerAttempts.clear(); // half a table would be worse than none
    for (const DailyPointPerAttempt &entry : std::as_const(DailyPointPerAttempts)) {
        isSound = !m_pointsByAttempts.contains(entry.attempts);
        if (!isSound)
            break;
        m_pointsByAttempts.insert(entry.attempts, entry.points);
    }
    if (!isSound)
        DebugUtils::Log(QStringLiteral("[DAILYREWARD POINTS CONFIG] Error parsing daily reward points config from "
                                       "RemoteConfig."));
}

int DailyPointsReward::GetPoints(int attempts) const
{
    constexpr int PointsWithoutTable = 5;
    if (m_pointsByAttempts.isEmpty())
        return PointsWithoutTable;
    // The nearest entry; if two are equally near, the one with fewer attempts.
    const QList<int> known = m_pointsByAttempts.keys();
    // keys() is in ascending order and min_element() keeps the first of equals: with entries for 2
    // and 4, 3 guesses get the points for 2.
    return m_pointsByAttempts.value(*std::min_element(known.begin(), known.end(), [attempts](int a, int b) {
        return std::abs(a - attempts) < std::abs(b - attempts);
    }));
}

} // namespace Pelmora
