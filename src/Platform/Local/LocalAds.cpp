/*
 * Simulates an ad network, from loading an ad to the events the game gets about it. A load makes a
 * network trip and enters the unit in m_loaded; show() starts play(), which takes the unit out,
 * has Screen display the ad and sends the events. m_playing is held from the start of play() until
 * the ad ends or fails, so that only one full-screen ad runs at a time. The network's manners can
 * make the events come late, twice or not at all.
 */
#include "Engine/LongestWait.h"
#include "Platform/Local/LocalAnalytics.h"
#include "Platform/Local/LocalNetwork.h"
#include "Platform/Local/LocalScreen.h"
#include "Platform/Local/Makers.h"

#include <QMap>

namespace Pelmora::Platform::Local {

namespace {

struct FormatFacts
{
    const char *name;
    // Reported as the revenue of each showing.
    double dollars;
    double seconds; // duration of the ad
};

const FormatFacts &factsOf(AdFormat format)
{
    // Indexed by the enum's number, so keep the order of AdFormat. Banners and MRECs have no
    // duration, as they stay until they are hidden.
    static constexpr FormatFacts facts[] = {
        {"INTER", 0.008, 3}, {"REWARDED", 0.012, 3}, {"BANNER", 0.0004, 0}, {"MREC", 0.001, 0}, {"APPOPEN", 0.006, 3},
    };
    return facts[int(format)];
}

// Shows test ads like those that ad networks offer to developers.
class LocalAds : public QObject, public Ads
{
public:
    void initialize(const QString &, std::function<void()> done) override { startTask(this, start(std::move(done))); }
    bool isInitialized() const override { return m_isInitialized; }
    void setConsent(bool isGiven) override { noteAdConsent(QStringLiteral("Ads"), isGiven); }
    void setUserId(const QString &id) override
    {
        notePersonalData(QStringLiteral("Ads"), QStringLiteral("UserId"), id);
    }
    void setOption(const QString &, const QString &) override {}
    void setUnitOption(const QString &, const QString &, const QString &) override {}
    void setLocalOption(const QString &, const QString &, const QVariant &) override {}

    void load(AdFormat format, const QString &unit) override { startTask(this, fetch(format, unit)); }
    bool isReady(const QString &unit) const override
    {
        return m_loaded.contains(unit) && Screen::instance().adsReady && !network().offline && !m_playing;
    }
    void show(const QString &unit, const QString &placement) override
    {
        // Ask before starting play(), which sets m_playing and so makes isReady() false.
        const bool canPlay = isReady(unit);
        const TaskHandle playing = startTask(this, play(unit, placement));
        // play() runs in either case, because it also reports the failure. But only an ad that can
        // play is remembered, so a useless second call doesn't replace the one that callOff() may
        // have to stop.
        if (!canPlay)
            return;
        m_coming = playing;
        m_comingUnit = unit;
    }
    void callOff(const QString &unit) override
    {
        // Works only between show() and the ad's appearance. Later, play() must run to its end, or
        // the game would stay covered.
        if (!m_playing || m_isOnScreen || unit != m_comingUnit || !Screen::instance().adsCanBeCalledOff)
            return;
        m_coming.stop();
        // The stopped task can't do this any more, and no other ad could play. The unit is still
        // in m_loaded, so it can be shown again.
        m_playing = false;
    }

    void createView(AdFormat format, const QString &unit, AdPosition, const QColor &) override { load(format, unit); }
    void showView(const QString &unit, const QString &placement) override
    {
        // The banner appears only if its load has finished by now. A missing unit gives the format
        // with number 0, the interstitial.
        if (m_loaded.value(unit) == AdFormat::Banner)
            emit Screen::instance().bannerChanged(true);
        startTask(this, countView(unit, placement));
    }
    void hideView(const QString &unit) override
    {
        if (m_loaded.value(unit) == AdFormat::Banner)
            emit Screen::instance().bannerChanged(false);
    }
    void setAutoRefresh(const QString &, bool) override {} // there is only one test ad, so nothing to refresh

    void showMediationDebugger() override
    {
        QVariantList units;
        for (const auto &[unit, asked] : std::as_const(m_asked).asKeyValueRange()) {
            const bool isLoaded = m_loaded.contains(unit);
            units.append(QVariantMap{{"unit", unit},
                                     {"format", QLatin1String(factsOf(asked.format).name)},
                                     {"isLoaded", isLoaded},
                                     {"state", isLoaded ? QStringLiteral("Loaded") : asked.state}});
        }
        emit Screen::instance().mediationDebuggerOpened(units);
    }

private:
    struct Asked
    {
        AdFormat format = AdFormat::Interstitial;
        QString state; // shown while no ad is loaded
    };

    Task<> start(std::function<void()> done)
    {
        // Lets initialize() return before `done` is called.
        co_await nextFrame();
        m_isInitialized = true;
        done();
    }

    void tell(AdEvent::Kind kind, AdFormat format, const QString &unit, const QString &placement = {},
              const QString &error = {}) const
    {
        const FormatFacts &facts = factsOf(format);
        AdFacts ad{.unit = unit,
                   .format = QLatin1String(facts.name),
                   .network = QStringLiteral("Test ads"),
                   .placement = placement,
                   .dollars = facts.dollars,
                   .precision = QStringLiteral("exact"),
                   .latency = int(network().latency * 1'000)};
        if (onEvent)
            onEvent({kind, ad, {.message = error}, {}});
    }

    // Takes the unit by value, because the task outlives the caller's string.
    Task<> fetch(AdFormat format, QString unit)
    {
        m_asked[unit] = {format, QStringLiteral("Loading")};
        const Answer<> trip = co_await network().request(QStringLiteral("Ads.load"));
        const bool isFound = trip && Screen::instance().adsReady;
        // "Used up" is written in advance. The debugger shows "Loaded" instead until play()
        // removes the ad, so play() needn't change the state.
        m_asked[unit].state = isFound ? QStringLiteral("Used up")
                              : trip  ? QStringLiteral("No fill")
                                      : trip.failure.message;
        // After a failed load, an ad that was loaded earlier stays available.
        if (isFound)
            m_loaded.insert(unit, format);
        tell(isFound ? AdEvent::Loaded : AdEvent::LoadFailed, format, unit, {}, trip.failure.message);
    }

    Task<> countView(QString unit, QString placement)
    {
        co_await nextFrame();
        tell(AdEvent::Paid, m_loaded.value(unit), unit, placement);
    }

    Task<> play(QString unit, QString placement)
    {
        const AdFormat format = m_loaded.value(unit);
        const bool canPlay = isReady(unit);
        // Set only after isReady(), which would otherwise refuse this very ad. The old value is
        // kept, so that a call that can't play doesn't release the flag of an ad that is playing.
        m_playing = m_playing || canPlay;
        const QString name = QStringLiteral("Ads.show");
        const Manners manners = network().takeManners(name);
        if (manners == Manners::Silent) {
            // Sends no event at all. Releases the flag if this call took it, and leaves it alone
            // if it belongs to another ad.
            m_playing = m_playing && !canPlay;
            co_return;
        }
        const Answer<> trip = co_await network().request(name, manners);
        // The ad is used up even if the trip fails, and the flag is then released.
        if (canPlay) {
            m_loaded.remove(unit); // each ad is shown only once
            m_playing = bool(trip);
        }
        if (!canPlay || !trip) {
            tell(AdEvent::DisplayFailed, format, unit, placement, trip.failure.message);
            co_return;
        }

        m_isOnScreen = true;
        const Reply<bool> closed; // sent if the player closes the ad early
        const TestAd ad{format, placement, factsOf(format).seconds, [closed] { closed.send(true); }};
        emit Screen::instance().adStarted(ad);
        Screen::coverGame(true);
        tell(AdEvent::Displayed, format, unit, placement);
        tell(AdEvent::Paid, format, unit, placement);
        // Continues when the player closes the ad or its time is over, whichever comes first.
        co_await answeredWithin(closed, ad.seconds);
        // Released before the last events, so a listener can show the next ad at once.
        m_playing = m_isOnScreen = false;
        emit Screen::instance().adEnded();
        Screen::coverGame(false);
        const Manners atEnd = network().takeManners(QStringLiteral("Ads.end"));
        if (atEnd == Manners::Late)
            co_await realSeconds(60);
        // With Twice, a rewarded ad sends Rewarded, Hidden, Rewarded, Hidden. Closing early loses
        // the reward. If the end is Silent, only Hidden is left out.
        for (int times = manners == Manners::Twice ? 2 : 1; times > 0; --times) {
            if (format == AdFormat::Rewarded && !closed.isSent())
                tell(AdEvent::Rewarded, format, unit, placement);
            if (atEnd != Manners::Silent)
                tell(AdEvent::Hidden, format, unit, placement);
        }
    }

    QMap<QString, Asked> m_asked;
    // The ads that are ready, by unit. Only play() removes them, so banners stay after hideView().
    QMap<QString, AdFormat> m_loaded;
    bool m_isInitialized = false;
    bool m_playing = false; // also while an ad is about to appear
    bool m_isOnScreen = false;
    TaskHandle m_coming;
    QString m_comingUnit;
};

} // namespace

std::unique_ptr<Ads> makeAds()
{
    return std::make_unique<LocalAds>();
}

} // namespace Pelmora::Platform::Local
