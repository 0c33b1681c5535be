/*
 * Defines the remote settings for the levels and their lives, each with its key and built-in
 * default.
 */
#pragma once

#include "Shell/RemoteSetting.h"

// Remote settings.
namespace Pelmora::LevelsSettings {

inline constexpr BoolSetting NormalModeEnabled{"NormalModeEnabled", true, RemoteSource::Publisher};
// readEnergyConfig parses this text. 1200 seconds make 20 minutes for each life.
inline constexpr TextSetting NormalModeEnergyConfig{"NormalModeEnergyConfig", R"({"MaxEnergy":5,"RefillTime":1200})"};
inline constexpr IntSetting EnergydailyRVAdsPurchases{"EnergydailyRVAdsPurchases", 5, RemoteSource::Publisher};
inline constexpr IntSetting EnergyFullPackCost{"EnergyFullPackCost", 100, RemoteSource::Publisher};

} // namespace Pelmora::LevelsSettings
