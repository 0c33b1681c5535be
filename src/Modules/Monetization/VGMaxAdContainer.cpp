/*
 * Loads and shows the ads of one format from a list of units in order of priority. The constructor
 * finds the units and subscribes to their events, which then drive the loading: a failure moves on
 * to the next unit, and a closed ad starts again from the first. When the list is used up, a new
 * round follows after a growing pause. Show takes the first ready unit and remembers the request,
 * so that a banner can appear once it has loaded.
 */
#include "Modules/Monetization/VGMaxAdContainer.h"

#include "Engine/Log.h"
#include "Modules/Monetization/VGMax.h"
#include "Modules/Monetization/VGMediationAppOpenAd.h"
#include "Modules/Monetization/VGMediationManager.h"
#include "Modules/Monetization/VGMediationViewAd.h"
#include "Modules/RemoteConfig/VGRemoteConfig.h"
#include "Platform/Services.h"

#include <algorithm>
#include <cmath>

namespace Vantigo::inline Monetization {

namespace {

constexpr double LongestPause = 32; // seconds; short, so that ads return soon after hours offline

// The settings may contain any number.
VGAdPosition GetMaxAdViewPosition(VGAdPosition position)
{
    const bool isKnown = position >= VGAdPosition::TopLeft && position <= VGAdPosition::BottomRight;
    return isKnown ? position : VGAdPosition::BottomCenter;
}

} // namespace

VGMaxAdContainer::VGMaxAdContainer(VGMax &provider, VGAdType type) : m_provider(provider), m_type(type)
{
    for (const VGAdUnit &unit : findUnits(provider))
        add(provider, unit);
}

// Remote ad units replace the one from the settings.
std::vector<VGAdUnit> VGMaxAdContainer::findUnits(const VGMax &provider) const
{
    std::vector<VGAdUnit> units;
    for (const QString &key : VGMax::unitKeys()) {
        const std::optional<VGAdUnit> unit = VGAdUnit::fromRemote(VGRemoteConfig::GetStringValue(key));
        if (unit && unit->platform == currentStore() && unit->adType == m_type)
            units.push_back(*unit);
    }
    // Lowest number first, and equal ones keep the order of their keys: priorities 2, 1, 1 put the
    // second key first, then the third, then the first.
    std::ranges::stable_sort(units, {}, &VGAdUnit::prio);
    const QString fallback = provider.Settings()->defaultId(m_type);
    if (units.empty() && !fallback.isEmpty())
        units.push_back({.unitId = fallback, .adType = m_type, .platform = currentStore()});
    return units;
}

void VGMaxAdContainer::add(VGMax &provider, const VGAdUnit &unit)
{
    const VGMediationSettings &positions = *VGMediationManager::Instance().Settings();
    const VGAdPosition position = m_type == VGAdType::Banner ? positions.BannerPosition : positions.MrecPosition;
    std::unique_ptr<VGMediationAd> ad;
    if (m_type == VGAdType::Banner || m_type == VGAdType::MREC)
        ad = std::make_unique<VGMediationViewAd>(provider, provider.Callbacks(), unit, GetMaxAdViewPosition(position),
                                                 QColor(provider.Settings()->BannerBackgroundColor));
    else if (m_type == VGAdType::AppOpen)
        ad = std::make_unique<VGMediationAppOpenAd>(provider, provider.Callbacks(), unit);
    else
        ad = std::make_unique<VGMediationAd>(provider, provider.Callbacks(), unit);

    ad->OnAdLoaded.add(this, [this](VGMediationAd &loaded) {
        // Only banners appear by themselves after loading. Other formats need a new Show call.
        if (m_type == VGAdType::Banner && m_showRequested)
            loaded.Show(m_currentPlacement, m_currentCallback);
    });
    ad->OnAdLoadFailed.add(this, [this] {
        // The search goes on only while there is nothing to show; a ready or visible ad is enough.
        if (std::ranges::none_of(m_units, [](const auto &each) { return each->IsReady() || each->IsShowing(); }))
            LoadNext();
    });
    ad->OnAdClosed.add(this, [this] {
        m_showRequested = false;
        LoadFirst();
    });
    ad->OnAdDisplayFailed.add(this, [this] { m_showRequested = false; });
    provider.Log(QStringLiteral("Ad initialized: %1 (%2) : %3").arg(nameOf(m_type)).arg(unit.prio).arg(unit.unitId));
    m_units.push_back(std::move(ad));
}

void VGMaxAdContainer::LoadFirst()
{
    // A pending round must not run beside this one. Resetting the cycle also makes the pauses
    // short again.
    m_nextCycle.stop();
    m_cycle = 0;
    m_currentIndex = 0;
    if (m_units.empty())
        return;
    if (m_units.front()->IsLoading())
        LoadNext();
    else
        m_units.front()->Load();
}

void VGMaxAdContainer::LoadNext()
{
    // Skips units that are still loading: from index 0, with unit 1 busy, it goes to unit 2.
    do {
        ++m_currentIndex;
    } while (m_currentIndex < m_units.size() && m_units[m_currentIndex]->IsLoading());
    if (m_currentIndex < m_units.size())
        return m_units[m_currentIndex]->Load();
    ++m_cycle;
    m_currentIndex = 0;
    m_nextCycle.stop();
    // The pauses are 2, 4, 8, 16 and 32 seconds, and stay at 32 from then on.
    m_nextCycle = startTask(this, LoadWithDelay(std::min(std::pow(2.0, m_cycle), LongestPause)));
}

Task<> VGMaxAdContainer::LoadWithDelay(double delay)
{
    logInfo(QStringLiteral("Retry delay :%1").arg(delay));
    co_await seconds(delay);
    if (m_units.front()->IsLoading()) // it has reached its time limit, but the service hasn't answered yet
        LoadNext();
    else
        m_units.front()->Load();
}

void VGMaxAdContainer::Show(const QString &placement, const AdCallback &callback)
{
    m_currentPlacement = placement;
    m_currentCallback = callback;
    // The old value tells a repeated request from a first one. The flag stays set if no unit is
    // ready, which lets OnAdLoaded show the banner later.
    const bool isAskedAgain = std::exchange(m_showRequested, true);
    const auto ready = std::ranges::find_if(m_units, [](const auto &unit) { return unit->IsReady(); });
    if (ready != m_units.end())
        (*ready)->Show(placement, callback);
    else if (m_type == VGAdType::Banner && !isAskedAgain)
        m_provider.Log(QStringLiteral("Subscribe to banner loaded event"));
    if (m_type == VGAdType::Banner && isAskedAgain)
        m_provider.Log(QStringLiteral("Banner is already asked !"));
}

void VGMaxAdContainer::Hide()
{
    // Cleared first, so that a banner that finishes loading later stays hidden.
    m_showRequested = false;
    for (const auto &unit : m_units) {
        unit->Hide();
        // A unit that is still showing after Hide is not called off.
        if (!unit->IsShowing())
            Pelmora::Platform::services().ads->callOff(unit->AdUnitId());
    }
}

} // namespace Vantigo::inline Monetization
