/*
 * Drives rewarded ads by hand: none is ready until setReady(true), and the close callback of the
 * latest started ad is kept. finish(false) calls that callback, so an ad must have started first;
 * finish(true) only lets time pass.
 */
#pragma once

#include "Platform/Local/LocalScreen.h"
#include "Shell/AdManager.h"
#include "Shell/ReadyAds.h"

namespace Pelmora {

// Lets a test provide rewarded ads and end them. Needs the local services.
class TestAds : public QObject
{
public:
    TestAds()
    {
        setReady(false);
        connect(&Platform::Local::Screen::instance(), &Platform::Local::Screen::adStarted, this,
                [this](const Platform::Local::TestAd &ad) { m_close = ad.close; });
    }
    ~TestAds() override { setReady(true); }

    static void setReady(bool ready) { Platform::Local::Screen::instance().adsReady = ready; }
    void finish(bool earned) const
    {
        if (!earned)
            m_close();
        FrameLoop::instance().advance(4);
    }

private:
    ReadyAds m_network;
    AdManager m_manager;
    std::function<void()> m_close;
};

} // namespace Pelmora
