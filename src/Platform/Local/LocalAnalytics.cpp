/*
 * Keeps what analytics services would send in memory, where it can be inspected, and writes the
 * events to the log. The services bring their events into a common shape and pass them to
 * recordEvent(), with their name to tell them apart. Personal data and ad consents are noted
 * separately, also by services outside analytics. The collections are shared by all services and
 * last until the program ends.
 */
#include "Platform/Local/LocalAnalytics.h"

#include "Engine/Log.h"
#include "Platform/Local/LocalNetwork.h"
#include "Platform/Local/Makers.h"

#include <QJsonDocument>
#include <QJsonObject>

namespace Pelmora::Platform::Local {

// Keeps the latest 1000 entries: the 1001st pushes out the first. Without the limit, a long
// session would use more and more memory.
static void note(QList<RecordedEvent> &list, const RecordedEvent &event)
{
    constexpr qsizetype kept = 1000;
    list.append(event);
    if (list.size() > kept)
        list.removeFirst();
}

// Returns the list itself and not a copy, so callers can also empty it.
QList<RecordedEvent> &recordedEvents()
{
    static QList<RecordedEvent> events;
    return events;
}

void recordEvent(const QString &service, const QString &event, const QVariantMap &parameters)
{
    note(recordedEvents(), {service, event, parameters});
    const QByteArray shown = QJsonDocument(QJsonObject::fromVariantMap(parameters)).toJson(QJsonDocument::Compact);
    // Passing all texts in one call matters: a "%1" inside an event name or parameter is then left
    // as it is.
    logInfo(QStringLiteral("%1 event %2 %3").arg(service, event, QString::fromUtf8(shown)));
}

QList<RecordedEvent> &personalData()
{
    static QList<RecordedEvent> data;
    return data;
}

// Unlike recordEvent(), this writes nothing to the log, so the value doesn't end up there.
void notePersonalData(const QString &service, const QString &name, const QString &value)
{
    note(personalData(), {service, name, {{QStringLiteral("value"), value}}});
}

QHash<QString, bool> &adConsents()
{
    static QHash<QString, bool> consents;
    return consents;
}

void noteAdConsent(const QString &service, bool isGiven)
{
    // The latest choice replaces the earlier one. A service that never passed on a choice has no
    // entry, which is not the same as a refusal.
    adConsents().insert(service, isGiven);
}

namespace {

class LocalAnalytics : public Analytics
{
public:
    explicit LocalAnalytics(const QString &service) : m_service(service) {}

    void record(const QString &event, const QVariantMap &parameters) override
    {
        recordEvent(m_service, event, parameters);
    }
    QString userId() const override { return QStringLiteral("local-player"); }

private:
    QString m_service;
};

class LocalFirebaseAnalytics : public FirebaseAnalytics
{
public:
    Task<DependencyStatus> checkDependencies() override
    {
        const Answer<> trip = co_await network().request(QStringLiteral("Firebase.checkDependencies"));
        // They are installed on the phone, so being offline doesn't matter.
        const bool fails = !trip && trip.failure.kind != Failure::Kind::Network;
        co_return fails ? DependencyStatus::NeedsUpdate : DependencyStatus::Available;
    }
    void setCollectionEnabled(bool enabled) override { m_collects = enabled; }
    // Events that arrive while collection is off are dropped, not saved for later.
    void logEvent(const QString &name, const Parameters &parameters) override
    {
        if (!m_collects)
            return;
        QVariantMap shown;
        // Each value can hold one of several types; the visitor wraps whichever it is. If a key
        // occurs twice, the last value wins.
        for (const auto &[key, value] : parameters)
            shown.insert(key, std::visit([](const auto &held) { return QVariant(held); }, value));
        recordEvent(QStringLiteral("Firebase"), name, shown);
    }
    void setUserId(const QString &id) override
    {
        notePersonalData(QStringLiteral("Firebase"), QStringLiteral("UserId"), id);
    }

private:
    bool m_collects = true;
};

// Records progression events as "Complete:Endless:12" and ad events as "Ad:Show:Banner".
class LocalGameAnalytics : public GameAnalytics
{
public:
    bool isAvailable() const override { return true; }
    GameAnalyticsSettings &settings() override { return m_settings; }
    void subscribeToAdRevenue() override {}
    void setSubmissionEnabled(bool enabled) override { m_submits = enabled; }
    void setCustomDimension01(const QString &value) override
    {
        logInfo(QStringLiteral("GameAnalytics counts this phone as ") + value);
    }
    void initialize() override { m_isInitialized = true; }
    QString userId() const override { return QStringLiteral("local-player"); }

    void addProgressionEvent(ProgressionStatus status, const QStringList &levels, std::optional<int> score) override
    {
        // Indexed by the enum's number, so keep the order of ProgressionStatus.
        constexpr const char *names[] = {"Start", "Complete", "Fail"};
        // Tests whether there is a score, not its value, so a score of 0 is recorded.
        submit(QLatin1String(names[int(status)]) + u':' + levels.join(u':'),
               score ? QVariantMap{{QStringLiteral("score"), *score}} : QVariantMap());
    }
    void addDesignEvent(const QString &id, float value) override
    {
        // Here 0 counts as no value, so the event is recorded without parameters.
        submit(id, value == 0 ? QVariantMap() : QVariantMap{{QStringLiteral("value"), value}});
    }
    void addDesignEvent(const QString &id, const Fields &fields) override
    {
        QVariantMap shown;
        for (const auto &[key, value] : fields)
            shown.insert(key, value);
        submit(id, shown);
    }
    void addAdEvent(const QString &action, const QString &type, const QString &sdkName,
                    const QString &placement) override
    {
        submit(QStringLiteral("Ad:%1:%2").arg(action, type),
               {{QStringLiteral("sdkName"), sdkName}, {QStringLiteral("placement"), placement}});
    }

private:
    // All events of this service pass through here. Those sent before initialize() or while
    // submission is off are lost, so initialize first.
    void submit(const QString &event, QVariantMap parameters)
    {
        if (m_isInitialized && m_submits)
            recordEvent(QStringLiteral("GameAnalytics"), event, parameters);
    }

    GameAnalyticsSettings m_settings;
    bool m_submits = true;
    bool m_isInitialized = false;
};

} // namespace

// The service's name appears in each recorded event, so several of these can share the list.
std::unique_ptr<Analytics> makeAnalytics(const QString &service)
{
    return std::make_unique<LocalAnalytics>(service);
}

std::unique_ptr<FirebaseAnalytics> makeFirebaseAnalytics()
{
    return std::make_unique<LocalFirebaseAnalytics>();
}

std::unique_ptr<GameAnalytics> makeGameAnalytics()
{
    return std::make_unique<LocalGameAnalytics>();
}

} // namespace Pelmora::Platform::Local
