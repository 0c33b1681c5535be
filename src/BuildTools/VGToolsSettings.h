#pragma once

#include "Modules/Base/VGModuleSettings.h"

namespace Vantigo {

// What the iOS build changes in the project. Read from assets/Settings/Vantigo/VGToolsSettings.json.
struct VGToolsSettings : VGModuleSettingsAbstract<VGToolsSettings>
{
    bool AddIAPCapability = false;
    bool SetUsesNonExemptEncryptionFalse = false;
    bool SetPrivacyInfo = false;
    bool SetMarketingVersion = false;
    QList<QString> AddOtherLinkerFlags;
    MODULE_SETTINGS(AddIAPCapability, SetUsesNonExemptEncryptionFalse, SetPrivacyInfo, SetMarketingVersion,
                    AddOtherLinkerFlags)
};

} // namespace Vantigo
