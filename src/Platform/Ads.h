#pragma once

#include <QString>

#include <functional>

namespace Pelmora::Platform {

enum class AdFormat { Rewarded, Interstitial, Banner };

// What an ad that was seen has brought in.
struct AdImpression
{
    AdFormat format = AdFormat::Rewarded;
    QString unit;
    QString network;
    QString placement;
    double dollars = 0;
};

// Ads on the whole screen, and the banner at its lower edge.
class Ads
{
public:
    virtual ~Ads() = default;

    virtual bool isReady(AdFormat format) const = 0;
    // Always answers, once, in a later frame: true when the reward was earned or the interstitial was shown.
    virtual void show(AdFormat format, const QString &placement, std::function<void(bool success)> ended) = 0;

    virtual void showBanner() = 0;
    virtual void hideBanner() = 0;

    std::function<void(const AdImpression &)> onImpression;
};

} // namespace Pelmora::Platform
