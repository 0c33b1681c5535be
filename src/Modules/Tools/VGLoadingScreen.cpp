#include "Modules/Tools/VGLoadingScreen.h"

#include "Engine/FrameLoop.h"
#include "Engine/Log.h"
#include "Engine/Scenes.h"
#include "Engine/Stage.h"
#include "Modules/Analytics/VGAnalytics.h"
#include "Modules/Core/VGCore.h"
#include "Modules/Monetization/VGMediationManager.h"

namespace Vantigo {

namespace {

constexpr double LongestWaitForAd = 5; // players must not get stuck waiting for an ad

// Waits until the app-open ad is on the screen, if one should be shown. If it loads too late, it is kept until the
// player returns to the game.
Task<> letAdCome()
{
    VGMediationManager &ads = VGMediationManager::Instance();
    co_await until([&ads] { return !ads.IsOpeningAdDue(); }, LongestWaitForAd);
    ads.EndOpening();
    co_await until([&ads] { return !ads.IsAppOpenAdComing; }, LongestWaitForAd);
}

Task<> showNextScene(QPointer<VGLoadingScreen> screen)
{
    co_await Scenes::instance().loadNext();
    if (screen)
        screen->setActive(false);
}

} // namespace

void VGLoadingScreen::enabled()
{
    startTask(this, load());
}

Task<> VGLoadingScreen::load()
{
    const FrameLoop &loop = FrameLoop::instance();
    const double shownSince = m_shownSince.value_or(loop.realTime());
    co_await letAdCome();
    const VGCore &core = VGCore::Instance();
    const double began = loop.realTime();
    double passed = 0;
    while (core.Status() != InitializationStatus::COMPLETED && passed < m_maxLoadingTime) {
        co_await nextFrame();
        passed = loop.realTime() - began;
        m_progress = m_progressMode == LoadWithTime
                         ? passed / m_maxLoadingTime
                         : core.TotalSubModulesCompleted() / std::max(1.0F, core.TotalSubModules());
        emit progressChanged();
    }
    const double totalTime = loop.realTime() - shownSince;
    VGAnalytics::NewDesignEvent(QStringLiteral("LoadingScreenCompleted"), float(totalTime));
    logInfo(QStringLiteral("[VGLoadingScreen] Loading screen completed in %1 seconds.").arg(totalTime));
    emit loaded();
    if (m_actionWhenLoaded == LoadNextScene) // the task must outlive this screen
        startTask(Stage::instance().layer(Stage::Layer::Scenes), showNextScene(this));
    else
        setActive(false);
}

} // namespace Vantigo
