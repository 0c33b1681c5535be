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

// The latest events of all services, in order. Tests may clear the list.
QList<RecordedEvent> &recordedEvents();
void recordEvent(const QString &service, const QString &event, const QVariantMap &parameters = {});

// The player and device ids ("UserId") and error reports ("Error") that were sent to services, in order. The text is in
// the parameter "value". An empty id means that the service was told to forget the last one.
QList<RecordedEvent> &personalData();
void notePersonalData(const QString &service, const QString &name, const QString &value);

// Whether the services "Ads" and "Bidding" were told that the player agrees to personalised ads.
QHash<QString, bool> &adConsents();
void noteAdConsent(const QString &service, bool isGiven);

// What the attribution services report about this phone. Tests can change it.
struct AttributionFacts
{
    InstallSource source{.network = QStringLiteral("Organic")};
    bool answersIds = true;
    bool hasSocialNetwork = true;
};
AttributionFacts &attributionFacts();

} // namespace Pelmora::Platform::Local
