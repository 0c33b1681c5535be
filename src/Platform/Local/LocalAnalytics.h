#pragma once

#include "Platform/Attribution.h"

#include <QList>
#include <QString>
#include <QVariantMap>

namespace Pelmora::Platform::Local {

struct RecordedEvent
{
    QString service; // "Cloud", "Firebase", "GameAnalytics", "Attribution", "Social" or "Purchases"
    QString name;
    QVariantMap parameters;
};

// The latest events of all services in order; a test may clear it.
QList<RecordedEvent> &recordedEvents();
void recordEvent(const QString &service, const QString &event, const QVariantMap &parameters = {});

// What the services of attribution know of this phone.
struct AttributionFacts
{
    InstallSource source{.network = QStringLiteral("Organic")};
    bool answersIds = true;
    bool hasSocialNetwork = true;
};
AttributionFacts &attributionFacts();

} // namespace Pelmora::Platform::Local
