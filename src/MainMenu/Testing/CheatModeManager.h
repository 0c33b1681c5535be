#pragma once

#include "Core/Core.h"
#include "Engine/Service.h"

#include <optional>

namespace Pelmora {

// Where a test build reads a configuration from. All other builds use the remote one.
enum class ConfigSource { Settings = 0, TestJSON = 10, Firebase = 20 };

// What testers have switched in their panel (Testers/CheatPanel.h), until the game is closed. It exists only in test
// builds. Features are notified of changes as if a setting had changed.
class CheatModeManager : public Service<CheatModeManager>
{
public:
    // In test builds, these decide whether the event games are open and whether the wheel turns.
    bool ActivateRouletteBool = false;
    bool ActivateTrellune = false;
    bool ActivateSeltrane = false;

    // Open even if the remote settings have switched them off
    bool IsTrelluneForced = false;
    bool IsSeltraneForced = false;

    // Replace the sources that the settings files name
    std::optional<ConfigSource> FreeCarouselSource;
    std::optional<ConfigSource> ExchangeStoreSource;
};

using ChosenSource = std::optional<ConfigSource> CheatModeManager::*;
ConfigSource configSourceInForce(ConfigSource ofSettings, ChosenSource chosen);

QByteArray readTestJson(const QString &name); // from assets/Settings/Testing; a missing file is logged

} // namespace Pelmora
