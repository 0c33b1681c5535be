#pragma once

#include <QString>
#include <QVariantMap>

namespace Pelmora::Platform {

// One service that counts what players do. Recording never fails and never waits.
class Analytics
{
public:
    virtual ~Analytics() = default;

    virtual void record(const QString &event, const QVariantMap &parameters = {}) = 0;
    virtual void setUserId(const QString &playerId) = 0;
};

enum class ProgressionStatus { Start, Complete, Fail };

// The publisher's analytics count steps through the game as well.
class PublisherAnalytics : public Analytics
{
public:
    // Up to three levels such as {"Endless", "12"}; a score of -1 stands for none.
    virtual void recordProgression(ProgressionStatus status, const QStringList &levels, int score = -1) = 0;
};

} // namespace Pelmora::Platform
