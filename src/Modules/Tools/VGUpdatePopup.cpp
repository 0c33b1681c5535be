/*
 * Compares the installed version with the one in the remote configuration and lets the game open
 * its popup if the installed one is older. The constructor registers the defaults and subscribes
 * to the end of the consent questions, which calls ActivatePopup.
 */
#include "Modules/Tools/VGUpdatePopup.h"

#include "Modules/Analytics/VGAnalytics.h"
#include "Modules/RemoteConfig/VGRemoteConfig.h"
#include "Modules/Tools/AppstoreHandler.h"
#include "Modules/Tools/VersionUtils.h"
#include "Modules/UserConsent/VGUserConsent.h"
#include "Platform/Phone.h"
#include "Platform/Services.h"

namespace Vantigo::inline Tools {

using Pelmora::Platform::services;

namespace {

const QString VersionToBeUpdated = QStringLiteral("VGVersionToBeUpdated");
const QString Closable = QStringLiteral("VGUpdatePopupClosable");

} // namespace

VGUpdatePopup::VGUpdatePopup()
{
    // With the installed version as the default, the app counts as up to date unless a remote
    // value differs.
    VGRemoteConfig::AddDefaultValue(VersionToBeUpdated, services().phone->appVersion());
    VGRemoteConfig::AddDefaultValue(Closable, 1);
    VGUserConsent::OnComplete().add(this, [this] { ActivatePopup(); });
}

bool VGUpdatePopup::IsAppUpToDate() const
{
    return VersionUtils::CompareVersions(services().phone->appVersion(),
                                         VGRemoteConfig::GetStringValue(VersionToBeUpdated)) !=
           CompareVersionResult::SecondIsGreater;
}

bool VGUpdatePopup::IsClosable() const
{
    return VGRemoteConfig::GetBooleanValue(Closable);
}

bool VGUpdatePopup::ActivatePopup()
{
    // A refused attempt leaves m_wasShown false, so a later call can still open the popup, for
    // example once Show is set.
    if (m_wasShown || !Show || IsAppUpToDate())
        return false;
    m_wasShown = true;
    Show();
    VGAnalytics::NewDesignEvent(QStringLiteral("UpdatePopupDisplayed"));
    return true;
}

void VGUpdatePopup::GoToStore() const
{
    AppstoreHandler::Instance().openAppInStore();
}

} // namespace Vantigo::inline Tools
