#pragma once

#include <QColor>
#include <QString>
#include <QVariant>

#include <functional>
#include <optional>

namespace Pelmora::Platform {

enum class AdPosition {
    TopLeft,
    TopCenter,
    TopRight,
    Centered,
    CenterLeft,
    CenterRight,
    BottomLeft,
    BottomCenter,
    BottomRight,
};

enum class AdFormat { Interstitial, Rewarded, Banner, Rectangle, AppOpen };

// What the ad network reports about an ad.
struct AdFacts
{
    QString unit;
    QString format;
    QString network;
    QString networkPlacement;
    QString placement;
    QString creative;
    double dollars = 0;     // revenue, once the ad was shown
    QString precision;      // how exact the revenue is
    int latency = 0;        // loading time in ms
    QString demandPlatform; // the platform that bought the ad
};

struct AdError
{
    int code = 0;
    QString message;
    QString details;
    int networkCode = 0; // the ad network's own error code
    QString networkMessage;
};

// How one ad network answered a request for an ad.
struct AdNetworkAnswer
{
    QString network;
    QString adapterVersion;
    QString sdkVersion;
    QString adapterClass;
    QString loadState;
    bool isBidding = false;
    int latency = 0;         // ms
    QVariantMap credentials; // for the ad network; never logged
    AdError error;
};

// All ad networks that were asked, in order.
struct AdWaterfall
{
    QString name;
    QString test; // the A/B test it belongs to
    int latency = 0;
    QList<AdNetworkAnswer> answers;
};

struct AdEvent
{
    enum Kind { Loaded, LoadFailed, Displayed, DisplayFailed, Paid, Clicked, Rewarded, Hidden };
    Kind kind = Loaded;
    AdFacts ad; // at least the unit is set
    AdError error;
    std::optional<AdWaterfall> waterfall; // only for Loaded and LoadFailed
};

// The ad mediation service: it finds the ad network that pays best for each of the game's ad units. Results are
// reported through onEvent, in a later frame.
class Ads
{
public:
    virtual ~Ads() = default;

    virtual void initialize(const QString &key, std::function<void()> done) = 0; // `done` is also called on failure
    virtual bool isInitialized() const = 0;
    virtual void setConsent(bool isGiven) = 0; // without consent, the player's data isn't sold either
    virtual void setUserId(const QString &id) = 0;
    virtual void setOption(const QString &key, const QString &value) = 0;
    virtual void setUnitOption(const QString &unit, const QString &key, const QString &value) = 0;
    // Only for the next load.
    virtual void setLocalOption(const QString &unit, const QString &key, const QVariant &value) = 0;

    virtual void load(AdFormat format, const QString &unit) = 0;
    // Full-screen ads: app-open, interstitial and rewarded.
    virtual bool isReady(const QString &unit) const = 0;
    virtual void show(const QString &unit, const QString &placement) = 0;
    // Cancels an ad that was requested with show() but hasn't appeared yet, if the service supports it.
    virtual void callOff(const QString & /*unit*/) {}
    // Banners and rectangles: call createView() first. It also loads the ad.
    virtual void createView(AdFormat format, const QString &unit, AdPosition position, const QColor &background) = 0;
    virtual void showView(const QString &unit, const QString &placement) = 0;
    virtual void hideView(const QString &unit) = 0;
    virtual void setAutoRefresh(const QString &unit, bool isOn) = 0; // on by default; must be off to call load()

    virtual void showMediationDebugger() = 0; // the service's own screen for testers, with the state of each ad unit

    std::function<void(const AdEvent &)> onEvent;
};

} // namespace Pelmora::Platform
