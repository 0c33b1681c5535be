/*
 * Turns the JSON of the remote setting into a checked HintsConfig. Missing, unreadable or
 * inconsistent settings are logged with their reason and give an empty result, so callers need no
 * checks of their own. For tests, a config can also be written as JSON.
 */
#include "EventGames/Hints/HintsConfig.h"

#include "Core/Text/DebugUtils.h"
#include "Engine/Json.h"

#include <QSet>

namespace Pelmora::Hints {

static void logFailure(const QString &reason)
{
    DebugUtils::LogError(QStringLiteral("[HintsManager] Failed to setup the hints") + reason);
}

bool HintsConfig::IsConfigValid() const
{
    if (hints.isEmpty())
        return logFailure(QStringLiteral(": Hints list is null or empty!")), false;
    QSet<QString> seen;
    for (const HintData &hint : hints) {
        if (hint.id.isEmpty())
            return logFailure(QStringLiteral(": Hint with empty id was found!")), false;
        if (seen.contains(hint.id))
            return logFailure(QStringLiteral(": Found multiple hints with the same id!")), false;
        // HintData::price() limits its index to between 0 and size - 1, so it needs at least one
        // entry.
        if (hint.cost.isEmpty())
            return logFailure(QStringLiteral(": One of the hints' gemsCost is null or empty!")), false;
        seen.insert(hint.id);
    }
    return true;
}

QString testConfig(const QList<std::pair<QString, int>> &gemPrices)
{
    HintsConfig config{.maximumRVAds = 3, .favorRVAds = true, .hints = {}};
    // With a single entry in the cost list, the price stays the same after each purchase.
    for (const auto &[id, price] : gemPrices)
        config.hints.append({id, {{QStringLiteral("GEM"), price}}});
    return QString::fromUtf8(toJson(config));
}

std::optional<HintsConfig> readHintsConfig(const QString &json)
{
    if (json.isEmpty()) {
        logFailure(QStringLiteral(". Config is null!"));
        return {};
    }
    HintsConfig config;
    if (const JsonResult result = readJson(json.toUtf8(), config); !result) {
        logFailure(QStringLiteral(". Deserialization failed! ") + result.error);
        return {};
    }
    return config.IsConfigValid() ? std::optional(config) : std::nullopt;
}

} // namespace Pelmora::Hints
