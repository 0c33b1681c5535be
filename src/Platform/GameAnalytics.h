#pragma once

#include "Engine/OrderedMap.h"

#include <QList>
#include <QString>
#include <QStringList>

#include <optional>

namespace Pelmora::Platform {

struct GameAnalyticsSettings
{
    struct Keys // for one platform
    {
        QString platform; // such as "Android"
        QString gameKey;
        QString secretKey;
        QString build; // the game's version
    };

    QList<Keys> platforms;
    bool submitErrors = false;
    bool reportNativeErrors = false;
    bool sendStartEvent = false;
    bool countFrameRates = false;
    bool countMemory = false;
    bool sendHealthEvents = false;
    bool trackHardware = false;
    bool trackMemory = false;
};

enum class ProgressionStatus { Start, Complete, Fail };

class GameAnalytics
{
public:
    using Fields = Engine::OrderedMap<QString, QString>;

    virtual ~GameAnalytics() = default;

    virtual bool isAvailable() const = 0;                // whether the build includes it
    virtual GameAnalyticsSettings &settings() = 0;       // read by initialize()
    virtual void subscribeToAdRevenue() = 0;             // reports ad revenue automatically
    virtual void setSubmissionEnabled(bool enabled) = 0; // while off, events are dropped
    virtual void setCustomDimension01(const QString &value) = 0;
    virtual void initialize() = 0;
    virtual QString userId() const = 0;

    // One to three levels, such as {"Endless", "12"}.
    virtual void addProgressionEvent(ProgressionStatus status, const QStringList &levels, std::optional<int> score) = 0;
    virtual void addDesignEvent(const QString &id, float value) = 0;
    virtual void addDesignEvent(const QString &id, const Fields &fields) = 0;
    virtual void addAdEvent(const QString &action, const QString &type, const QString &sdkName,
                            const QString &placement) = 0;
};

} // namespace Pelmora::Platform
