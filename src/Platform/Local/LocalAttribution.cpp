/*
 * Records what the game reports to the attribution and social services in the shared list of
 * events, and takes the answers from attributionFacts(). LocalAttribution records its tracking
 * calls at once, whether or not start was called; only the install source depends on a network
 * request. LocalSocialEvents drops its events until initialize has succeeded. Answers reach the
 * game through callbacks that tasks call.
 */
#include "Platform/Local/LocalAnalytics.h"
#include "Platform/Local/LocalNetwork.h"
#include "Platform/Local/Makers.h"

#include <QObject>

namespace Pelmora::Platform::Local {

// One object for the whole process. The tasks below read it when they answer, not when they are
// started, so a test can still change it in between.
AttributionFacts &attributionFacts()
{
    static AttributionFacts facts;
    return facts;
}

namespace {

class LocalAttribution : public QObject, public Attribution
{
public:
    void addGlobalParameter(const QString &key, const QString &value) override
    {
        record("Global", {{QStringLiteral("key"), key}, {QStringLiteral("value"), value}});
    }
    void start(AttributionConfig config) override
    {
        record("Start", {{QStringLiteral("sandbox"), config.isSandbox}});
        startTask(this, findSource(std::move(config)));
    }
    void trackEvent(const QString &token, const QVariantMap &parameters) override
    {
        // The token itself becomes the event's name, next to fixed names such as "Start" and
        // "AdRevenue" for the other calls.
        recordEvent(QStringLiteral("Attribution"), token, parameters);
    }
    void trackAdRevenue(const AdRevenue &revenue) override
    {
        record("AdRevenue", {{QStringLiteral("source"), revenue.source},
                             {QStringLiteral("dollars"), revenue.dollars},
                             {QStringLiteral("network"), revenue.network},
                             {QStringLiteral("unit"), revenue.unit},
                             {QStringLiteral("placement"), revenue.placement}});
    }
    void trackSharing(bool isAllowed, const QString &partner, const QVariantMap &options) override
    {
        QVariantMap parameters = options;
        // Inserted after the options are copied, so an option called "allowed" or "partner" is
        // replaced by the argument.
        parameters.insert(QStringLiteral("allowed"), isAllowed);
        parameters.insert(QStringLiteral("partner"), partner);
        record("Sharing", parameters);
    }
    void trackMeasurementConsent(bool isGiven) override
    {
        record("MeasurementConsent", {{QStringLiteral("given"), isGiven}});
    }
    void askId(DeviceId id, std::function<void(const QString &)> answer) override
    {
        startTask(this, answerId(id, std::move(answer)));
    }

private:
    static void record(const char *event, const QVariantMap &parameters)
    {
        recordEvent(QStringLiteral("Attribution"), QLatin1String(event), parameters);
    }

    // Takes the config by value, because a reference could dangle while the coroutine waits. If
    // the request fails, onInstallSource isn't called at all, so the game gets no source rather
    // than a default one.
    Task<> findSource(AttributionConfig config)
    {
        const Answer<> trip = co_await network().request(QStringLiteral("Attribution.start"));
        if (trip && config.onInstallSource)
            config.onInstallSource(attributionFacts().source);
    }

    Task<> answerId(DeviceId id, std::function<void(const QString &)> answer)
    {
        co_await nextFrame();
        // With answersIds off the callback is never called, and the caller has to cope with the
        // silence. Otherwise the text ends with the number of the id: a DeviceId with the value 2
        // gives "local-id-2".
        if (attributionFacts().answersIds)
            answer(QStringLiteral("local-id-%1").arg(int(id)));
    }
};

class LocalSocialEvents : public QObject, public SocialEvents
{
public:
    bool isInitialized() const override { return m_isInitialized; }
    void initialize(std::function<void()> done) override { startTask(this, start(std::move(done))); }
    void activateApp() override { record(QStringLiteral("Activate"), {}); }
    void logPurchase(double dollars, const QVariantMap &parameters) override
    {
        QVariantMap shown = parameters;
        shown.insert(QStringLiteral("dollars"), dollars);
        record(QStringLiteral("Purchase"), shown);
    }
    void logEvent(const QString &name) override { record(name, {}); }

private:
    void record(const QString &event, const QVariantMap &parameters) const
    {
        // Events that come too early are lost, not kept until the start has finished.
        if (m_isInitialized)
            recordEvent(QStringLiteral("Social"), event, parameters);
    }

    Task<> start(std::function<void()> done)
    {
        co_await nextFrame();
        // Set before done is called, so that the callback can ask isInitialized. It has to ask,
        // because done is also called if there is no social network.
        m_isInitialized = attributionFacts().hasSocialNetwork;
        done();
    }

    bool m_isInitialized = false;
};

} // namespace

std::unique_ptr<Attribution> makeAttribution()
{
    return std::make_unique<LocalAttribution>();
}

std::unique_ptr<SocialEvents> makeSocialEvents()
{
    return std::make_unique<LocalSocialEvents>();
}

} // namespace Pelmora::Platform::Local
