#pragma once

#include "Core/Core.h"

#include <QList>
#include <QString>

#include <functional>

// Which features can give the player a currency.
namespace Pelmora::Availability {

enum class FeatureId { Roulette, DailyProgress, WordRun, Shop };

// Each feature says at start-up how it finds out, and how a player gets there; one that says nothing gives nothing.
void SetFeature(FeatureId feature, std::function<bool(const QString &currencyId)> canGive,
                std::function<void()> open = {});
void OpenFeature(FeatureId feature);

QList<FeatureId> GetRewardingFeatures(bool isTestMode, const QString &currencyId); // all of them in test mode

} // namespace Pelmora::Availability
