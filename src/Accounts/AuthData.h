#pragma once

#include "Core/PelResource.h"
#include "Engine/SettingsFile.h"

namespace Pelmora {

// assets/Settings/Accounts.json
struct AuthData
{
    QString password;    // of the accounts that are bound to a device; their usernames tell them apart
    QString playerIdKey; // where the preferences keep the player's id
    QString supportEmail;
    QString storeTitle;
    int playerLevelToTriggerIntroductionPopup = 0;
    QList<PelResource> facebookSigninRewardData; // for the first time
    FIELDS(password, playerIdKey, supportEmail, storeTitle, playerLevelToTriggerIntroductionPopup,
           facebookSigninRewardData)
};

inline AuthData readAuthData()
{
    return readSettingsFile<AuthData>(QStringLiteral("Accounts.json"));
}

} // namespace Pelmora
