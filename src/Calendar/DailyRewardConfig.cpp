/*
 * Turns the remote JSON text into chest records for each month and answers questions about them.
 * Nothing is cached here, so each call of readDailyRewardConfig() parses its text again.
 */
#include "Calendar/DailyRewardConfig.h"

#include "Core/Text/DebugUtils.h"
#include "Engine/Json.h"
#include "Engine/SettingsFile.h"

namespace Pelmora {

int MonthlyRewards::GetMaxPoints() const
{
    int points = 0;
    for (const DailyReward &reward : DailyRewards)
        points = std::max(points, reward.RequiredPoints);
    return points;
}

QString MonthlyRewards::GetRewardId(const DailyReward &reward, int month, int year)
{
    // For 20 points in March 2025 this gives `2025320`. Saved claims are compared with this text,
    // so another format would make claimed chests available again.
    return QString::number(year) + QString::number(month) + QString::number(reward.RequiredPoints);
}

MonthlyRewards DailyRewardConfig::GetMonthlyRewards(int month, int year) const
{
    for (const MonthlyRewards &rewards : ListOfMonthlyRewards) {
        if (rewards.Month == month && rewards.Year == year)
            return rewards;
    }
    return ListOfMonthlyRewards.value(0);
}

DailyRewardConfig readDailyRewardConfig(const QString &serializedConfig)
{
    const auto config = parseJson<DailyRewardConfig>(serializedConfig.toUtf8());
    // Valid JSON without any month is treated like a parsing error.
    if (config && !config->ListOfMonthlyRewards.isEmpty())
        return *config;
    DebugUtils::LogError(QStringLiteral("[DAILYREWARD CONFIG] Error parsing daily reward config from RemoteConfig."));
    return readSettingsFile<DailyRewardConfig>(QStringLiteral("BuiltIn/daily_reward_config.json"));
}

} // namespace Pelmora
