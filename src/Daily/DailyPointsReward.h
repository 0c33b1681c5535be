#pragma once

#include "Core/Core.h"
#include "Engine/Record.h"

#include <QMap>
#include <QString>

namespace Pelmora {

struct DailyPointPerAttempt
{
    int points = 0;
    int attempts = 0; // guesses used
    FIELDS(points, attempts)
};

// How many points a daily win brings for its month, from the remote setting.
class DailyPointsReward
{
public:
    explicit DailyPointsReward(const QString &serializedConfig);
    int GetPoints(int attempts) const;

    QList<DailyPointPerAttempt> DailyPointPerAttempts;
    FIELDS(DailyPointPerAttempts)

private:
    QMap<int, int> m_pointsByAttempts;
};

} // namespace Pelmora
