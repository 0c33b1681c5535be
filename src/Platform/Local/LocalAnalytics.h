#pragma once

#include "Platform/Attribution.h"

#include <QHash>
#include <QList>
#include <QString>
#include <QVariantMap>

namespace Pelmora::Platform::Local {

struct RecordedEvent
{
    QString service; // "Cloud", "Firebase", "GameAnalytics", "Attribution", "Social", "Facebook" or "Purchases"
    QString name;
    QVariantMap parameters;
};

// The latest events of all services in order; a test may clear it.
QList<RecordedEvent> &recordedEvents();
void recordEvent(const QString &service, const QString &event, const QVariantMap &parameters = {});

// What has named the player or his phone to a service ("UserId"), and the reports of his errors ("Error"), in order;
// the text is the parameter "value". An empty id takes the last one back.
QList<RecordedEvent> &personalData();
void notePersonalData(const QString &service, const QString &name, const QString &value);

// Whether the services "Ads" and "Bidding" take the player for one who wants ads that know him.
QHash<QString, bool> &adConsents();
void noteAdConsent(const QString &service, bool isGiven);

// What the services of attribution know of this phone.
struct AttributionFacts
{
    InstallSource source{.network = QStringLiteral("Organic")};
    bool answersIds = true;
    bool hasSocialNetwork = true;
};
AttributionFacts &attributionFacts();

} // namespace Pelmora::Platform::Local
