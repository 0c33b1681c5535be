#include "Core/Lookups/Availability.h"

#include <QMap>

namespace Pelmora::Availability {

namespace {

QMap<FeatureId, std::function<bool(const QString &)>> &features()
{
    static QMap<FeatureId, std::function<bool(const QString &)>> map;
    return map;
}

} // namespace

void SetFeature(FeatureId feature, std::function<bool(const QString &)> canGive)
{
    features()[feature] = std::move(canGive);
}

QList<FeatureId> GetRewardingFeatures(bool isTestMode, const QString &currencyId)
{
    QList<FeatureId> found;
    for (const FeatureId feature :
         {FeatureId::Roulette, FeatureId::DailyProgress, FeatureId::WordRun, FeatureId::Shop}) {
        const auto canGive = features().value(feature);
        if (isTestMode || (canGive && canGive(currencyId)))
            found << feature;
    }
    return found;
}

} // namespace Pelmora::Availability
