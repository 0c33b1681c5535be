#include "Platform/Local/LocalAnalytics.h"

#include "Engine/Log.h"
#include "Platform/Local/Makers.h"

#include <QJsonDocument>
#include <QJsonObject>

namespace Pelmora::Platform::Local {

QList<RecordedEvent> &recordedEvents()
{
    static QList<RecordedEvent> events;
    return events;
}

namespace {

// One kind serves for all: only the publisher's is asked for progressions.
class LocalAnalytics : public PublisherAnalytics
{
public:
    explicit LocalAnalytics(const QString &service) : m_service(service) {}

    void record(const QString &event, const QVariantMap &parameters) override
    {
        constexpr qsizetype kept = 1000;
        QList<RecordedEvent> &events = recordedEvents();
        events.append({m_service, event, parameters});
        if (events.size() > kept)
            events.removeFirst();
        const QByteArray shown = QJsonDocument(QJsonObject::fromVariantMap(parameters)).toJson(QJsonDocument::Compact);
        logInfo(QStringLiteral("%1 event %2 %3").arg(m_service, event, QString::fromUtf8(shown)));
    }

    void setUserId(const QString &) override {} // all that it records is about the player on this machine

    void recordProgression(ProgressionStatus status, const QStringList &levels, int score) override
    {
        constexpr const char *names[] = {"Start", "Complete", "Fail"};
        const QString name = QLatin1String(names[int(status)]) + u':' + levels.join(u':');
        record(name, score == -1 ? QVariantMap() : QVariantMap{{QStringLiteral("score"), score}});
    }

private:
    QString m_service;
};

} // namespace

std::unique_ptr<PublisherAnalytics> makeAnalytics(const QString &service)
{
    return std::make_unique<LocalAnalytics>(service);
}

} // namespace Pelmora::Platform::Local
