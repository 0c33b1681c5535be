#include "Platform/Local/LocalAnalytics.h"

#include "Engine/Files.h"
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

// Writes the last error, with what led to it, to "CrashReport.txt".
class LocalCrashReporter : public CrashReporter
{
public:
    explicit LocalCrashReporter(const QString &folder) : m_file(folder + QStringLiteral("/CrashReport.txt")) {}

    void log(const QString &line) override
    {
        constexpr qsizetype kept = 200;
        m_lines.append(line);
        if (m_lines.size() > kept)
            m_lines.removeFirst();
    }

    void recordError(const QString &message) override
    {
        if (m_writing) // writing the report failed, and was logged as an error
            return;
        m_writing = true;
        const QStringList report{QStringLiteral("Player: ") + m_userId, QStringLiteral("Error: ") + message, QString(),
                                 m_lines.join(u'\n'), QString()};
        writeFile(m_file, report.join(u'\n').toUtf8());
        m_writing = false;
    }

    void setUserId(const QString &playerId) override { m_userId = playerId; }

private:
    QString m_file;
    QString m_userId;
    QStringList m_lines;
    bool m_writing = false;
};

} // namespace

std::unique_ptr<PublisherAnalytics> makeAnalytics(const QString &service)
{
    return std::make_unique<LocalAnalytics>(service);
}

std::unique_ptr<CrashReporter> makeCrashReporter(const QString &folder)
{
    return std::make_unique<LocalCrashReporter>(folder);
}

} // namespace Pelmora::Platform::Local
