/*
 * Reads the refill settings and works out which lives are due from the time that has passed. It
 * changes no saved state, so the caller must store the result.
 */
#include "Levels/Lives/LivesRefill.h"

#include "Core/Text/DebugUtils.h"
#include "Engine/Json.h"

#include <cmath>

namespace Pelmora {

EnergyConfig readEnergyConfig(const QString &json)
{
    const auto config = parseJson<EnergyConfig>(json.toUtf8());
    // Values below 1 are refused, because refillLives divides by RefillTime.
    if (config && config->MaxEnergy >= 1 && config->RefillTime >= 1)
        return *config;
    DebugUtils::LogError(
        QStringLiteral("[Normal Mode Energy] The lives cannot be read from \"%1\"").arg(json.left(80)));
    return {};
}

LivesRefill refillLives(int balance, const DateTime &since, const DateTime &now, const EnergyConfig &config)
{
    const int missing = config.MaxEnergy - balance;
    if (missing <= 0)
        return {};
    if (since == DateTime::minimum() || since > now) // no refill has begun, or the clock was corrected
        return {0, now};
    // Counts whole waits only. With 1200 seconds for a life and 3000 passed, 2 lives are due and
    // the beginning moves on by 2400, so 600 seconds count towards the next.
    const double came = std::floor((now - since).totalSeconds() / config.RefillTime);
    if (came >= missing)
        return {missing, DateTime::minimum()};
    return {int(came), since + TimeSpan::fromSeconds(came * config.RefillTime)};
}

} // namespace Pelmora
