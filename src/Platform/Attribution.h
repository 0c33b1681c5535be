#pragma once

#include "Platform/Answer.h"

#include <QVariantMap>

#include <functional>

namespace Pelmora::Platform {

// What brought the player to the game, as far as the service knows.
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
    int logLevel = 3;              // 1 writes all, 7 nothing
    bool tracksPreinstalls = true; // of phones that were sold with the game
    bool sendsInBackground = true;
    std::function<void(const InstallSource &)> onInstallSource; // first or changed; may never be called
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

// The service that finds out which advertisement an install came from, and what it was worth. It takes reports before
// it is started, too. Reporting never fails and never waits.
class Attribution
{
public:
    virtual ~Attribution() = default;

    virtual void addGlobalParameter(const QString &key, const QString &value) = 0; // goes with every later report
    virtual void start(AttributionConfig config) = 0;

    virtual void trackEvent(const QString &token, const QVariantMap &parameters = {}) = 0;
    virtual void trackAdRevenue(const AdRevenue &revenue) = 0;
    // Whether partners may be told of this player, with options for one of them.
    virtual void trackSharing(bool isAllowed, const QString &partner, const QVariantMap &options) = 0;
    virtual void trackMeasurementConsent(bool isGiven) = 0;

    virtual void askId(DeviceId id, std::function<void(const QString &)> answer) = 0; // which may never come
};

} // namespace Pelmora::Platform
