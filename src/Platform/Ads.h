#pragma once

#include <QColor>
#include <QString>

#include <functional>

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
    double dollars = 0; // for one that is seen
    QString precision;  // how sure that is
    int latency = 0;    // ms until it was loaded
};

struct AdEvent
{
    enum Kind { Loaded, LoadFailed, Displayed, DisplayFailed, Paid, Clicked, Rewarded, Hidden };
    Kind kind = Loaded;
    AdFacts ad; // names at least the unit
    QString error;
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

    virtual void load(AdFormat format, const QString &unit) = 0;
    // Over the whole screen: app-open ads, interstitials and rewarded ones.
    virtual bool isReady(const QString &unit) const = 0;
    virtual void show(const QString &unit, const QString &placement) = 0;
    // Banners and rectangles are created, which loads them, before all else.
    virtual void createView(AdFormat format, const QString &unit, AdPosition position, const QColor &background) = 0;
    virtual void showView(const QString &unit, const QString &placement) = 0;
    virtual void hideView(const QString &unit) = 0;

    std::function<void(const AdEvent &)> onEvent;
};

} // namespace Pelmora::Platform
