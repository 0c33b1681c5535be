#pragma once

#include "Modules/Monetization/VGMediationAd.h"

#include <memory>

namespace Vantigo::inline Monetization {

class VGMax;

// The ad units of one format, and the order in which they are loaded. If a unit finds no ad, the next one is tried.
// After the last one it starts over, with a pause that doubles each time, up to half a minute.
class VGMaxAdContainer : public QObject
{
public:
    VGMaxAdContainer(VGMax &provider, VGAdType type);

    VGAdType AdType() const { return m_type; }
    const std::vector<std::unique_ptr<VGMediationAd>> &AdUnitsOrdered() const { return m_units; }

    void LoadFirst();
    void Show(const QString &placement, const AdCallback &callback); // a banner that isn't loaded yet is shown later
    void Hide();

private:
    std::vector<VGAdUnit> findUnits(const VGMax &provider) const;
    void add(VGMax &provider, const VGAdUnit &unit);
    void LoadNext();
    Task<> LoadWithDelay(double delay);

    VGMax &m_provider;
    VGAdType m_type;
    std::vector<std::unique_ptr<VGMediationAd>> m_units;
    size_t m_currentIndex = 0;
    int m_cycle = 0; // how often all units have failed in a row
    TaskHandle m_nextCycle;
    bool m_showRequested = false;
    QString m_currentPlacement;
    AdCallback m_currentCallback;
};

} // namespace Vantigo::inline Monetization
