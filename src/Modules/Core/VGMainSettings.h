#pragma once

#include "Modules/Base/VGModule.h"
#include "Modules/Tools/CurrentPlatform.h"

namespace Vantigo::inline Core {

inline const QString RC_LOG_LEVEL = QStringLiteral("VGLogLevel"); // remote value; 0 leaves it to the settings

// What the whole tree of modules reads.
struct VGMainSettings : VGModuleSettingsAbstract<VGMainSettings>
{
    QString ApiKey;             // tells the publisher's server which key signs; see VGAPIHelpers
    QString SigningKey;         // never logged
    QString ApiAddress;         // of the publisher's server, without a path
    QString GeolocationAddress; // of the service that tells where a player is
    QString GeolocationKey;
    QString ConnectionCheckAddress; // of a page that always answers
    Core::LogLevel LogLevel = Core::LogLevel::Verbose;
    Tools::Platform BuildPlatform = Tools::Platform::Android; // what a desktop build plays
    bool AmazonStoreSetup = false;                            // the build is for the Amazon store
    bool QaModeInEditor = false;                              // the testers' mode on a desktop
    MODULE_SETTINGS(ApiKey, SigningKey, ApiAddress, GeolocationAddress, GeolocationKey, ConnectionCheckAddress,
                    LogLevel, BuildPlatform, AmazonStoreSetup, QaModeInEditor)
};

} // namespace Vantigo::inline Core
