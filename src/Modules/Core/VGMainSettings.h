#pragma once

#include "Modules/Base/VGModule.h"
#include "Modules/Tools/CurrentPlatform.h"

namespace Vantigo::inline Core {

inline const QString RC_LOG_LEVEL = QStringLiteral("VGLogLevel"); // remote value; if 0, the settings decide

// Settings shared by all modules.
struct VGMainSettings : VGModuleSettingsAbstract<VGMainSettings>
{
    QString ApiKey;             // tells the server which key signed a request; see VGAPIHelpers
    QString SigningKey;         // never logged
    QString ApiAddress;         // the publisher's server, without a path
    QString GeolocationAddress; // the service that finds the player's country
    QString GeolocationKey;
    QString ConnectionCheckAddress; // a page that always responds
    Core::LogLevel LogLevel = Core::LogLevel::Verbose;
    Tools::Platform BuildPlatform = Tools::Platform::Android; // the platform that a desktop build simulates
    bool AmazonStoreSetup = false;                            // the build is for the Amazon store
    bool QaModeInEditor = false;                              // enables the testers' mode on a desktop
    MODULE_SETTINGS(ApiKey, SigningKey, ApiAddress, GeolocationAddress, GeolocationKey, ConnectionCheckAddress,
                    LogLevel, BuildPlatform, AmazonStoreSetup, QaModeInEditor)
};

} // namespace Vantigo::inline Core
