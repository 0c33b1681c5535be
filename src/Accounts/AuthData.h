#pragma once

#include "Core/PelResource.h"
#include "Engine/SettingsFile.h"

namespace Pelmora {

// assets/Settings/Accounts.json
struct AuthData
{
    QString password;    // shared by all accounts that are bound to a device; their usernames differ
    QString playerIdKey; // the key of the player's id in the preferences
    QString supportEmail;
    QString storeTitle;
    int playerLevelToTriggerIntroductionPopup = 0;
    QList<PelResource> facebookSigninRewardData; // for the first link
    FIELDS(password, playerIdKey, supportEmail, storeTitle, playerLevelToTriggerIntroductionPopup,
           facebookSigninRewardData)
};

inline AuthData readAuthData()
{
    return readSettingsFile<AuthData>(QStringLiteral("Accounts.json"));
}

} // namespace Pelmora
