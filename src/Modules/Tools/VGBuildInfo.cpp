/*
 * Decides whether the game runs as a test build. The settings file is read when the Loaded
 * singleton is constructed. IsTestEnvironment consults it just on Android, because the editor and
 * iOS are answered before that.
 */
#include "Modules/Tools/VGBuildInfo.h"

#include "Engine/SettingsFile.h"
#include "Modules/Core/VGMainSettings.h"
#include "Modules/Tools/CurrentPlatform.h"
#include "Platform/Phone.h"
#include "Platform/Services.h"

namespace Vantigo::inline Tools {

using Pelmora::Platform::services;

namespace {

struct Loaded : VGSingleton<Loaded>
{
    VGBuildInfo info = readSettingsFile<VGBuildInfo>(QStringLiteral("Vantigo/VGBuildInfo.json"));
};

} // namespace

VGBuildInfo &VGBuildInfo::Instance()
{
    return Loaded::Instance().info;
}

bool VGBuildInfo::IsTestEnvironment()
{
    if (CurrentPlatform::Is(Platform::Editor))
        return true;
    if (CurrentPlatform::Is(Platform::IOS))
        return services().phone->device().isTestInstall;
    // On Android, a setup for the Amazon store rules out a test environment. Without main
    // settings, the file alone decides.
    const VGMainSettings *settings = VGMainSettings::settings();
    return CurrentPlatform::Is(Platform::Android) && !(settings && settings->AmazonStoreSetup) &&
           Instance().testEnvironment;
}

} // namespace Vantigo::inline Tools
