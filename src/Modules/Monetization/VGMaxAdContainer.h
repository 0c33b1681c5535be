#pragma once

#include "Modules/Monetization/VGMediationAd.h"

#include <memory>

namespace Vantigo::inline Monetization {

class VGMax;

// The ad units of one format, and which of them loads next: the first one; when it finds nothing the next; after the
// last one the first again, with a pause that doubles up to half a minute.
class VGMaxAdContainer : public QObject
{
public:
    VGMaxAdContainer(VGMax &provider, VGAdType type);

    VGAdType AdType() const { return m_type; }
    const std::vector<std::unique_ptr<VGMediationAd>> &AdUnitsOrdered() const { return m_units; }

    void LoadFirst();
    void Show(const QString &placement, const AdCallback &callback); // a banner also as soon as there is one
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
    int m_cycle = 0; // times that all have failed
    TaskHandle m_nextCycle;
    bool m_showRequested = false;
    QString m_currentPlacement;
    AdCallback m_currentCallback;
};

} // namespace Vantigo::inline Monetization
