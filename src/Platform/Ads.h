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

// One ad, as its network tells of it.
struct AdFacts
{
    QString unit;
    QString format;
    QString network;
    QString networkPlacement;
    QString placement;
    QString creative;
    double dollars = 0;     // for one that is seen
    QString precision;      // how sure that is
    int latency = 0;        // ms until it was loaded
    QString demandPlatform; // that bought it
};

struct AdError
{
    int code = 0;
    QString message;
    QString details;
    int networkCode = 0; // what the network itself says
    QString networkMessage;
};

// What one network answered when it was asked for an ad.
struct AdNetworkAnswer
{
    QString network;
    QString adapterVersion;
    QString sdkVersion;
    QString adapterClass;
    QString loadState;
    bool isBidding = false;
    int latency = 0;         // ms
    QVariantMap credentials; // of the game at the network: never logged
    AdError error;
};

// All that were asked, in their order.
struct AdWaterfall
{
    QString name;
    QString test; // of which it is a part
    int latency = 0;
    QList<AdNetworkAnswer> answers;
};

struct AdEvent
{
    enum Kind { Loaded, LoadFailed, Displayed, DisplayFailed, Paid, Clicked, Rewarded, Hidden };
    Kind kind = Loaded;
    AdFacts ad; // names at least the unit
    AdError error;
    std::optional<AdWaterfall> waterfall; // of a load
};

// The service that finds, for each of the game's ad units, the network that pays best. What comes of a call is told by
// onEvent, in a later frame.
class Ads
{
public:
    virtual ~Ads() = default;

    virtual void initialize(const QString &key, std::function<void()> done) = 0; // told whatever came of it
    virtual bool isInitialized() const = 0;
    virtual void setConsent(bool isGiven) = 0; // without it the player's data is not sold either
    virtual void setUserId(const QString &id) = 0;
    virtual void setOption(const QString &key, const QString &value) = 0;
    virtual void setUnitOption(const QString &unit, const QString &key, const QString &value) = 0;
    virtual void setLocalOption(const QString &unit, const QString &key,
                                const QVariant &value) = 0; // for its next load

    virtual void load(AdFormat format, const QString &unit) = 0;
    // Over the whole screen: app-open ads, interstitials and rewarded ones.
    virtual bool isReady(const QString &unit) const = 0;
    virtual void show(const QString &unit, const QString &placement) = 0;
    // One that was to be shown and has not appeared yet: if the service can, it doesn't come any more.
    virtual void callOff(const QString & /*unit*/) {}
    // Banners and rectangles are created, which loads them, before all else.
    virtual void createView(AdFormat format, const QString &unit, AdPosition position, const QColor &background) = 0;
    virtual void showView(const QString &unit, const QString &placement) = 0;
    virtual void hideView(const QString &unit) = 0;
    virtual void setAutoRefresh(const QString &unit, bool isOn) = 0; // on from the start; a load wants it off

    virtual void showMediationDebugger() = 0; // the service's own screen, for testers: how each unit stands

    std::function<void(const AdEvent &)> onEvent;
};

} // namespace Pelmora::Platform
