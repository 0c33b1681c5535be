#pragma once

#include <QList>
#include <QString>
#include <QStringList>

#include <functional>
#include <optional>

namespace Pelmora::Platform {

struct WatchedView // a banner or rectangle
{
    QString unit;
    QString position; // such as "BottomCenter"
    int x = -1;       // only if the position isn't enough
    int y = -1;
};

struct AdQualityConfig
{
    QString androidKey; // never logged
    QString iosKey;
    bool isDebug = false;
    std::optional<QStringList> blockedDomains; // only for debugging
    bool mutesAds = false;
    int fullScreenLimit = 0; // seconds; for all three limits, 0 means the service's default
    int interstitialLimit = 0;
    int rewardedLimit = 0;
    // The ad units to check.
    std::optional<QList<WatchedView>> banners;
    std::optional<QList<WatchedView>> rectangles;
    std::optional<QStringList> interstitials;
    std::optional<QStringList> rewarded;
};

struct AdIncident
{
    QString result;
    QString format;
    QString network;
    QString unit;
    QString creative;
    bool needsNewAd = false;
    QStringList blockReasons;
    QStringList reportReasons;
};

// Checks the ads that the ad service shows, and blocks bad ones.
class AdQuality
{
public:
    virtual ~AdQuality() = default;

    virtual void start(const QString &adService, const AdQualityConfig &config) = 0;
    virtual void stopWatching() {} // for the rest of this run

    std::function<void(const QString &error)> onStarted; // called once; the error is empty on success
    std::function<void(const AdIncident &)> onBlocked;
    std::function<void(const AdIncident &)> onIncident;
    std::function<void(const AdIncident &)> onAnalysed;
};

} // namespace Pelmora::Platform
