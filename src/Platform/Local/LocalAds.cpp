#include "Engine/FrameLoop.h"
#include "Platform/Local/LocalNetwork.h"
#include "Platform/Local/LocalScreen.h"
#include "Platform/Local/Makers.h"

namespace Pelmora::Platform::Local {

namespace {

// Shows a test ad, as ad networks offer to developers.
class LocalAds : public QObject, public Ads
{
public:
    bool isReady(AdFormat) const override { return Screen::instance().adsReady && !network().offline && !m_playing; }

    void show(AdFormat format, const QString &placement, std::function<void(bool)> ended) override
    {
        startTask(this, play(format, placement, std::move(ended)));
    }

    void showBanner() override
    {
        const bool shown = isReady(AdFormat::Banner);
        emit Screen::instance().bannerChanged(shown);
        if (shown)
            count(AdFormat::Banner, {});
    }
    void hideBanner() override { emit Screen::instance().bannerChanged(false); }

private:
    void count(AdFormat format, const QString &placement)
    {
        struct Unit
        {
            const char *id;
            double dollars;
        };
        constexpr Unit units[] = {{"test-rewarded", 0.012}, {"test-interstitial", 0.008}, {"test-banner", 0.0004}};
        const Unit &unit = units[int(format)];
        if (onImpression)
            onImpression({format, QLatin1String(unit.id), QStringLiteral("Test ads"), placement, unit.dollars});
    }

    Task<> play(AdFormat format, QString placement, std::function<void(bool)> ended)
    {
        if (!isReady(format)) {
            co_await nextFrame();
            ended(false);
            co_return;
        }
        m_playing = true;
        const Answer<> trip = co_await network().request(QStringLiteral("Ads.show"));
        if (!trip) {
            m_playing = false;
            ended(false);
            co_return;
        }

        const auto closed = std::make_shared<bool>(false);
        const TestAd ad{format, placement, 3, [closed] { *closed = true; }};
        emit Screen::instance().adStarted(ad);
        count(format, placement);
        const double end = FrameLoop::instance().realTime() + ad.seconds;
        // Named, since the compiler frees what a lambda inside the waiting statement holds twice.
        const std::function<bool()> over = [=] { return *closed || FrameLoop::instance().realTime() >= end; };
        co_await until(over);
        m_playing = false;
        emit Screen::instance().adEnded();
        ended(format == AdFormat::Interstitial || !*closed);
    }

    bool m_playing = false;
};

} // namespace

std::unique_ptr<Ads> makeAds()
{
    return std::make_unique<LocalAds>();
}

} // namespace Pelmora::Platform::Local
