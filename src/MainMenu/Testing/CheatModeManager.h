#pragma once

#include "Core/Core.h"
#include "Engine/Service.h"

#include <optional>

namespace Pelmora {

// Where a test build takes a configuration from. All others take the remote one.
enum class ConfigSource { Settings = 0, TestJSON = 10, Firebase = 20 };

// What testers have switched in their panel (Testers/CheatPanel.h), until the game is closed. There is one only in
// builds for testers. Features hear of a change as of one in their settings.
class CheatModeManager : public Service<CheatModeManager>
{
public:
    // Where there is a panel, these decide whether the event games are open and whether the wheel turns.
    bool ActivateRouletteBool = false;
    bool ActivateTrellune = false;
    bool ActivateSeltrane = false;

    // Also when the remote settings have switched them off
    bool IsTrelluneForced = false;
    bool IsSeltraneForced = false;

    // In place of those that the settings files name
    std::optional<ConfigSource> FreeCarouselSource;
    std::optional<ConfigSource> ExchangeStoreSource;
};

using ChosenSource = std::optional<ConfigSource> CheatModeManager::*;
ConfigSource configSourceInForce(ConfigSource ofSettings, ChosenSource chosen);

QByteArray readTestJson(const QString &name); // in assets/Settings/Testing; one that is missing is logged

} // namespace Pelmora
