#pragma once

#include <QList>
#include <QString>
#include <QVariantMap>

namespace Pelmora::Platform::Local {

struct RecordedEvent
{
    QString service; // "Cloud", "Firebase", "GameAnalytics" or "Attribution"
    QString name;
    QVariantMap parameters;
};

// The latest events of all services in order; a test may clear it.
QList<RecordedEvent> &recordedEvents();

} // namespace Pelmora::Platform::Local
