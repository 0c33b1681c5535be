/*
 * Shows app-open ads at the start of the game and when the player comes back to it. The
 * constructor registers four conditions with VGMediation and listens for the first loaded ad, for
 * pauses and for returns; the last two measure the time away. Each attempt goes through Show() to
 * ShowAd(), which asks for the conditions before it calls the service. The remote frequency and
 * cool-down feed these conditions and are read again whenever the remote configuration reports
 * that it is initialized.
 */
#include "Modules/Monetization/VGMediationAppOpenAd.h"

#include "Engine/Device.h"
#include "Engine/FrameLoop.h"
#include "Engine/Preferences.h"
#include "Modules/Core/VantigoSDK.h"
#include "Modules/Monetization/VGMediationManager.h"
#include "Modules/RemoteConfig/VGRemoteConfig.h"
#include "Modules/Tools/Conversions.h"

namespace Vantigo::inline Monetization {

namespace {

// While one of these covers the game, phones put it in the background, although the player hasn't left.
constexpr VGAdType FullScreen[] = {VGAdType::Interstitial, VGAdType::Rewarded, VGAdType::AppOpen};

double wallClock() // seconds; also counts time spent outside the game
{
    return double(utcNow().instant()) / double(TimeSpan::TicksPerSecond);
}

} // namespace

VGMediationAppOpenAd::VGMediationAppOpenAd(VGModule &provider, VGMediationCallbacks &events, const VGAdUnit &unit)
    : VGMediationAd(provider, events, unit)
{
    const QPointer<VGMediationAppOpenAd> self = this; // conditions are never removed
    // With `self` gone, a condition answers false and doesn't touch the deleted object.
    for (const auto condition : {&VGMediationAppOpenAd::isTheirTurn, &VGMediationAppOpenAd::isSessionAllowed,
                                 &VGMediationAppOpenAd::hasCooledDown, &VGMediationAppOpenAd::isStartAllowed})
        VGMediation::AddAppOpenCondition([=] { return self && (self->*condition)(); });

    readRemoteValues(); // they arrived before the player was asked for consent, when this object didn't exist yet
    VGRemoteConfig::Callbacks().OnInitialized.add(this, [this](bool) { readRemoteValues(); });

    events.OnInitialized.add(this, [this](bool) { Load(); }); // VGAmazonWithMax doesn't load this format
    m_firstLoad = VGMediation::Callbacks().AppOpen.OnLoaded.add(this, [this](const VGAdInfo &) {
        // Only the first ad is shown on loading, and only while the game is still opening. Later
        // ones wait for a return to the game.
        m_firstLoad.end();
        if (VGMediationManager::Instance().IsOpening())
            Show({}, {});
    });
    connect(&FrameLoop::instance(), &FrameLoop::paused, this, [this] {
        m_hotStart = true;
        const VGMediationManager &ads = VGMediationManager::Instance();
        if (std::ranges::none_of(FullScreen, [&ads](VGAdType type) { return ads.IsAdShowing(type); }))
            m_timeWhenAppPaused = wallClock();
    });
    // Undoes the time noted by the pause, so that coming back from an ad doesn't count as a return
    // of the player.
    for (const VGAdType type : FullScreen) // on some phones, the game is paused first
        VGMediation::Callbacks().of(type).OnDisplayed.add(this,
                                                          [this](const VGAdInfo &) { m_timeWhenAppPaused.reset(); });
    connect(&FrameLoop::instance(), &FrameLoop::resumed, this, [this] {
        if (!m_timeWhenAppPaused) // the game had only lost the focus, or an ad covered it
            return;
        // Paused at second 1000 and resumed at 1045 gives 45, which hasCooledDown() adds to its
        // time.
        m_timeSpentOutOfApp = std::max(0.0, wallClock() - *m_timeWhenAppPaused); // the player may have set the clock
        m_timeWhenAppPaused.reset();
        Show({}, {});
    });
}

void VGMediationAppOpenAd::readRemoteValues()
{
    m_appOpenFrequency = VGRemoteConfig::GetIntValue(RC_APPOPEN_FREQ);
    m_appOpenCoolDown = VGRemoteConfig::GetIntValue(RC_APPOPEN_CD);
    Preferences::instance().setInt(RC_APPOPEN_FREQ, m_appOpenFrequency);
    Preferences::instance().setInt(RC_APPOPEN_CD, m_appOpenCoolDown);
    // isTheirTurn() compares for equality. If the frequency fell from 5 to 2 with the count at 3,
    // the count would already be past its goal of 1.
    m_lastAdIteration = 0;
}

bool VGMediationAppOpenAd::IsReady() const
{
    return !VantigoSDK::IsNoAd(VGAdType::AppOpen) && VGMediationAd::IsReady();
}

void VGMediationAppOpenAd::ShowAd()
{
    // Show() returns earlier if an ad is neither ready nor loading, so such an attempt doesn't use
    // up a turn in isTheirTurn().
    const bool isAllowed = VGMediationManager::Instance().MatchAppOpenCondition();
    provider().Log(QStringLiteral("Condition for AppOpen: ") + toText(isAllowed));
    if (!isAllowed)
        return;
    // Set before the request and cleared once the service reports the ad as displayed or failed.
    VGMediationManager::Instance().IsAppOpenAdComing = true;
    VGMediationAd::ShowAd();
}

void VGMediationAppOpenAd::onDisplayed()
{
    m_neverDisplayed = false;
    VGMediationManager::Instance().IsAppOpenAdComing = false;
}

void VGMediationAppOpenAd::onDisplayFailed()
{
    VGMediationManager::Instance().IsAppOpenAdComing = false;
}

// --- The conditions ---

bool VGMediationAppOpenAd::isTheirTurn()
{
    // Until the first ad has been displayed, each attempt may show one. A frequency of 0 turns the
    // format off, as both checks fail.
    if (m_appOpenFrequency != 0 && m_neverDisplayed)
        return true;
    // With a frequency of 3, the count goes from 0 to 1 and 2 with two refusals, and the third
    // attempt is allowed and starts over.
    if (m_appOpenFrequency != 0 && m_lastAdIteration == m_appOpenFrequency - 1) {
        m_lastAdIteration = 0;
        return true;
    }
    ++m_lastAdIteration;
    return false;
}

bool VGMediationAppOpenAd::isSessionAllowed()
{
    return VantigoSDK::CurrentSessionNumber() >= VGRemoteConfig::GetIntValue(RC_APPOPEN_FIRST_SESSION);
}

bool VGMediationAppOpenAd::hasCooledDown()
{
    const double since = VGMediation::TimeSinceLastInterstitial();
    // A negative time means that no interstitial was shown yet, so there is nothing to wait for.
    // With a cool-down of 30, an interstitial 10 seconds ago and 25 seconds away make 35, which is
    // enough.
    return since < 0 || since + m_timeSpentOutOfApp >= m_appOpenCoolDown;
}

bool VGMediationAppOpenAd::isStartAllowed()
{
    // In the very first session, an ad needs an earlier pause, so a new player doesn't meet one at
    // launch.
    return VantigoSDK::CurrentSessionNumber() == 1 ? m_hotStart
                                                   : VGRemoteConfig::GetBooleanValue(RC_APPOPEN_COLD_START);
}

} // namespace Vantigo::inline Monetization
