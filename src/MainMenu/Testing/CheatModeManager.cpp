/*
 * Picks the source of a configuration and reads the JSON files used for testing.
 */
#include "MainMenu/Testing/CheatModeManager.h"

#include "Core/Text/DebugUtils.h"
#include "Engine/Texts.h"
#include "Modules/Tools/VGBuildInfo.h"

namespace Pelmora {

ConfigSource configSourceInForce(ConfigSource ofSettings, ChosenSource chosen)
{
    if (!Vantigo::VGBuildInfo::IsTestEnvironment())
        return ConfigSource::Firebase;
    // `chosen` names a member of the cheat manager. If testers left it unset, or there is no
    // manager, the source from the settings file applies.
    const CheatModeManager *cheats = CheatModeManager::Instance();
    return cheats ? (cheats->*chosen).value_or(ofSettings) : ofSettings;
}

QByteArray readTestJson(const QString &name)
{
    const QByteArray text = readAsset(QStringLiteral("Settings/Testing/") + name);
    // An empty file is logged just like a missing one, and the caller gets empty data.
    if (text.isEmpty())
        DebugUtils::LogError(QStringLiteral("JSON file not found!"));
    return text;
}

} // namespace Pelmora
