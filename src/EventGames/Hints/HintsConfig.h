#pragma once

#include "Core/PelResource.h"

#include <QList>

#include <optional>

namespace Pelmora::Hints {

struct HintData
{
    QString id; // also the wallet's name of a hint that the player owns
    QList<PelResource> cost;
    FIELDS(id, cost)

    // The price rises with each purchase of the day, up to the last one listed.
    const PelResource &price(int purchases) const { return cost[std::clamp<int>(purchases, 0, cost.size() - 1)]; }
};

// The hints of an event game, as remote settings describe them.
struct HintsConfig
{
    int maximumRVAds = 0;    // hints for a rewarded ad each day
    bool favorRVAds = false; // offer the ad even to those who could pay
    QList<HintData> hints;   // in the order of their buttons
    FIELDS(maximumRVAds, favorRVAds, hints)

    bool IsConfigValid() const; // logs what is wrong
};

QString testConfig(const QList<std::pair<QString, int>> &gemPrices); // of the given hints
std::optional<HintsConfig> readHintsConfig(const QString &json);     // none, with the reason in the log, for a bad one

} // namespace Pelmora::Hints
