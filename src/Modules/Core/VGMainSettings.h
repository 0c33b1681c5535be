#pragma once

#include "Modules/Base/VGModule.h"

namespace Vantigo::inline Core {

// What the whole tree of modules reads.
struct VGMainSettings : VGModuleSettingsAbstract<VGMainSettings>
{
    QString ApiKey;     // tells the publisher's server which key signs; see VGAPIHelpers
    QString SigningKey; // never logged
    QString ApiAddress; // of the publisher's server, without a path
    Core::LogLevel LogLevel = Core::LogLevel::Verbose;
    bool AmazonStoreSetup = false; // the build is for the Amazon store
    bool QaModeInEditor = false;   // the testers' mode on a desktop
    MODULE_SETTINGS(ApiKey, SigningKey, ApiAddress, LogLevel, AmazonStoreSetup, QaModeInEditor)
};

} // namespace Vantigo::inline Core
