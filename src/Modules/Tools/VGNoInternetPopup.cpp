/*
 * Sends a web request to find out whether the player is online, and shows or hides the game's
 * popup to match. The constructor registers defaults for the remote values and starts a first
 * check. When the remote values are known, UpdateRemoteConfigValues takes them over and restarts
 * the regular checks. Each finished check calls Show or Hide, which share m_isShown to notice a
 * change.
 */
#include "Modules/Tools/VGNoInternetPopup.h"

#include "Modules/Analytics/VGAnalytics.h"
#include "Modules/Core/VGCore.h"
#include "Modules/RemoteConfig/VGRemoteConfig.h"
#include "Modules/RemoteConfig/VGRemoteConfigManager.h"
#include "Modules/Tools/Conversions.h"
#include "Platform/Http.h"
#include "Platform/Phone.h"
#include "Platform/Services.h"

namespace Vantigo::inline Tools {

using Pelmora::Platform::services;

namespace {

const QString Activated = QStringLiteral("VGNoInternetPopup");
const QString DelayWhenConnected = QStringLiteral("CheckInternetDelayWhenConnected");
const QString DelayWhenNotConnected = QStringLiteral("CheckInternetDelayWhenNotConnected");

} // namespace

VGNoInternetPopup::VGNoInternetPopup() : m_hasConnection(services().phone->isOnline())
{
    VGRemoteConfig::AddDefaultValue(Activated, m_isActivated);
    VGRemoteConfig::AddDefaultValue(DelayWhenConnected, m_delayWhenConnected);
    VGRemoteConfig::AddDefaultValue(DelayWhenNotConnected, m_delayWhenNotConnected);
    VGRemoteConfigManager::Instance().OnValuesKnown.add(this, [this] { UpdateRemoteConfigValues(); });
    CheckConnection();
}

void VGNoInternetPopup::UpdateRemoteConfigValues()
{
    m_delayWhenConnected = VGRemoteConfig::GetDoubleValue(DelayWhenConnected);
    m_delayWhenNotConnected = VGRemoteConfig::GetDoubleValue(DelayWhenNotConnected);
    m_isActivated = VGRemoteConfig::GetBooleanValue(Activated);
    // Ends the loop that ran with the earlier values. If the popup is now deactivated, no new loop
    // starts.
    m_regularChecks.stop();
    if (m_isActivated)
        m_regularChecks = startTask(this, checkRegularly());
    CheckConnection();
}

Task<> VGNoInternetPopup::checkRegularly()
{
    while (true) {
        // The last result picks the delay: 60 seconds online and 30 offline by default. A remote
        // value of 0 becomes 1, so the loop can't send requests without a pause.
        const double delay = std::max(1.0, m_hasConnection ? m_delayWhenConnected : m_delayWhenNotConnected);
        co_await seconds(delay);
        VGCore::Instance().Log(QStringLiteral("Checking internet connection after %1 secs...").arg(delay));
        // Waiting for the answer lets the next round choose its delay by the new result.
        co_await check();
    }
}

void VGNoInternetPopup::CheckConnection()
{
    startTask(this, check());
}

void VGNoInternetPopup::CheckConnectionManually()
{
    // Stays set through failed checks until Hide reads and resets it.
    m_wasButtonClicked = true;
    CheckConnection();
}

Task<> VGNoInternetPopup::check()
{
    const VGMainSettings *settings = VGMainSettings::settings();
    Pelmora::Platform::HttpRequest request;
    request.url = settings ? settings->ConnectionCheckAddress : QString();
    request.longestWait = 10;
    const auto answer = co_await services().http->send(request);
    m_hasConnection = bool(answer);
    if (m_hasConnection)
        Hide();
    else
        Show();
    VGCore::Instance().Log(m_hasConnection ? QStringLiteral("...Internet connection OK !")
                                           : QStringLiteral("...No internet connection !"));
}

void VGNoInternetPopup::Show()
{
    // This leaves m_isShown alone, so a popup opened before the deactivation can still be hidden.
    if (!m_isActivated || !ShowPopup)
        return;
    // The event is sent just on the change from hidden to shown, but ShowPopup runs after each
    // failed check and must cope with an open popup.
    if (!std::exchange(m_isShown, true))
        VGAnalytics::NewDesignEvent(QStringLiteral("NoInternetPopupDisplayed"));
    ShowPopup();
}

void VGNoInternetPopup::Hide()
{
    if (!std::exchange(m_isShown, false))
        return;
    VGAnalytics::NewDesignEvent(QStringLiteral("NoInternetPopupDisabledManually: ") +
                                toText(std::exchange(m_wasButtonClicked, false)));
    HidePopup();
}

} // namespace Vantigo::inline Tools
