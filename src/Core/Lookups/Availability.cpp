/*
 * Keeps a table of callbacks, filled by SetFeature() and read by the other functions, so features
 * can be queried and opened by id alone.
 */
#include "Core/Lookups/Availability.h"

#include <QMap>

namespace Pelmora::Availability {

namespace {

struct Feature
{
    std::function<bool(const QString &)> canGive;
    std::function<void()> open;
};

QMap<FeatureId, Feature> &features()
{
    static QMap<FeatureId, Feature> map;
    return map;
}

} // namespace

void SetFeature(FeatureId feature, std::function<bool(const QString &)> canGive, std::function<void()> open)
{
    // Registering a feature again replaces both callbacks.
    features()[feature] = {std::move(canGive), std::move(open)};
}

void OpenFeature(FeatureId feature)
{
    // value() gives an empty Feature for an unregistered id, so nothing is inserted or called.
    if (const auto open = features().value(feature).open)
        open();
}

QList<FeatureId> GetRewardingFeatures(bool isTestMode, const QString &currencyId)
{
    QList<FeatureId> found;
    // This list sets the order of the result, whatever the order of registration.
    for (const FeatureId feature :
         {FeatureId::Roulette, FeatureId::DailyProgress, FeatureId::WordRun, FeatureId::Shop}) {
        const auto canGive = features().value(feature).canGive;
        if (isTestMode || (canGive && canGive(currencyId)))
            found << feature;
    }
    return found;
}

} // namespace Pelmora::Availability
