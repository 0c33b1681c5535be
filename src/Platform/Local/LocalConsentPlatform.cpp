/*
 * Plays the part of a consent service: it asks the player on the local screen and keeps the answer
 * as pairs of keys and values in a JSON file. The file is read once, when the object is made, and
 * the status stays Unknown until update() or show() sets it. show() replaces the pairs, while the
 * other requests are just simulated trips over network() whose failures go back to the caller.
 */
#include "Platform/Local/LocalNetwork.h"
#include "Platform/Local/LocalScreen.h"
#include "Platform/Local/LocalState.h"
#include "Platform/Local/Makers.h"

namespace Pelmora::Platform::Local {

namespace {

// Assumes that every player must be asked, and saves the answer for the next start.
class LocalConsentPlatform : public ConsentPlatform
{
public:
    explicit LocalConsentPlatform(const QString &folder)
        : m_file(folder + QStringLiteral("/Consent.json")), m_values(loadState<Values>(m_file))
    {}

    void setTestDevices(const QStringList &) override {}
    Task<Answer<>> startAds() override { return network().request(QStringLiteral("Consent.startAds")); }

    Task<Answer<>> update(ConsentRequest) override
    {
        const Answer<> trip = co_await network().request(QStringLiteral("Consent.update"));
        // Pairs from an earlier run, or from show() in this one, mean that the player has
        // answered. After a failed trip the former status stays.
        if (trip)
            m_status = m_values.isEmpty() ? ConsentStatus::Required : ConsentStatus::Obtained;
        co_return trip;
    }
    ConsentStatus status() const override { return m_status; }
    bool isFormAvailable() const override { return true; }

    Task<Answer<Form>> loadForm() override
    {
        const Answer<> trip = co_await network().request(QStringLiteral("Consent.loadForm"));
        if (!trip)
            co_return trip.failure;
        co_return QStringLiteral("form");
    }

    Task<Answer<>> show(Form) override
    {
        Reply<bool> allowed;
        // The coroutine sleeps until the screen calls this function, so nothing is stored before
        // the player has decided.
        emit Screen::instance().consentAsked([allowed](bool answer) { allowed.send(answer); });
        const bool isAllowed = co_await allowed;
        // A refusal is stored as well, with "0000000000" instead of "1111111111". The pairs are
        // then no longer empty, and the next update() gives Obtained instead of Required.
        m_values = {{QStringLiteral("IABTCF_TCString"), isAllowed ? QStringLiteral("all") : QStringLiteral("none")},
                    {QStringLiteral("IABTCF_PurposeConsents"), QString(10, isAllowed ? u'1' : u'0')}};
        m_status = ConsentStatus::Obtained;
        // The answer already counts in this run, even if saving it fails and the caller gets a
        // failure.
        co_return saveState(m_file, m_values);
    }

    QString storedValue(const QString &key) const override { return m_values.value(key); }

private:
    using Values = OrderedMap<QString, QString>;

    QString m_file;
    Values m_values;
    ConsentStatus m_status = ConsentStatus::Unknown;
};

} // namespace

std::unique_ptr<ConsentPlatform> makeConsentPlatform(const QString &folder)
{
    return std::make_unique<LocalConsentPlatform>(folder);
}

} // namespace Pelmora::Platform::Local
