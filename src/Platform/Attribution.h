#pragma once

#include "Platform/Answer.h"

#include <QVariantMap>

#include <functional>

namespace Pelmora::Platform {

// Where the install came from, as far as the service knows.
struct InstallSource
{
    QString network;
    QString campaign;
    QString adgroup;
    QString creative;
    QString trackerName;
    QString trackerToken;
};

struct AttributionConfig
{
    QString appToken;
    bool isSandbox = false;
    int logLevel = 3;              // from 1 (everything) to 7 (nothing)
    bool tracksPreinstalls = true; // installs on phones that are sold with the game
    bool sendsInBackground = true;
    std::function<void(const InstallSource &)> onInstallSource; // called when the source is found or changes
    std::function<void(const QString &link)> onDeferredDeepLink;
};

struct AdRevenue
{
    QString source;
    double dollars = 0;
    QString network;
    QString unit;
    QString placement;
};

enum class DeviceId { Attribution, Google, Idfa, Idfv, Amazon };

// Finds out which advertisement led to an install, and reports what the player was worth. Accepts reports before
// start(), too. Reporting never fails and never blocks.
class Attribution
{
public:
    virtual ~Attribution() = default;

    virtual void addGlobalParameter(const QString &key, const QString &value) = 0; // added to every later report
    virtual void start(AttributionConfig config) = 0;

    virtual void trackEvent(const QString &token, const QVariantMap &parameters = {}) = 0;
    virtual void trackAdRevenue(const AdRevenue &revenue) = 0;
    // Whether the player's data may be shared with partners, with options for one partner.
    virtual void trackSharing(bool isAllowed, const QString &partner, const QVariantMap &options) = 0;
    virtual void trackMeasurementConsent(bool isGiven) = 0;

    virtual void askId(DeviceId id, std::function<void(const QString &)> answer) = 0; // may never answer
};

} // namespace Pelmora::Platform
