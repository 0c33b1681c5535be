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
    int x = -1;       // where the position alone does not tell
    int y = -1;
};

struct AdQualityConfig
{
    QString androidKey; // never logged
    QString iosKey;
    bool isDebug = false;
    std::optional<QStringList> blockedDomains; // while debugging
    bool mutesAds = false;
    int fullScreenLimit = 0; // seconds; 0 leaves each of these to the service
    int interstitialLimit = 0;
    int rewardedLimit = 0;
    // The ad units to watch.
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

// Looks at the ads that the ad service shows, and keeps the bad ones from players.
class AdQuality
{
public:
    virtual ~AdQuality() = default;

    virtual void start(const QString &adService, const AdQualityConfig &config) = 0;
    virtual void stopWatching() {} // for the rest of this run

    std::function<void(const QString &error)> onStarted; // once; the error is empty when all went well
    std::function<void(const AdIncident &)> onBlocked;
    std::function<void(const AdIncident &)> onIncident;
    std::function<void(const AdIncident &)> onAnalysed;
};

} // namespace Pelmora::Platform
