#pragma once

#include "Core/Core.h"

#include <QList>
#include <QString>

#include <functional>

// Tells which features can give the player a currency.
namespace Pelmora::Availability {

enum class FeatureId { Roulette, DailyProgress, WordRun, Shop };

// Each feature registers at start-up how to check this, and how to open it. Features that don't register give nothing.
void SetFeature(FeatureId feature, std::function<bool(const QString &currencyId)> canGive,
                std::function<void()> open = {});
void OpenFeature(FeatureId feature);

QList<FeatureId> GetRewardingFeatures(bool isTestMode, const QString &currencyId); // in test mode, all features

} // namespace Pelmora::Availability
