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

constexpr double LongestWaitForAd = 5; // an ad that never answers keeps nobody from playing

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
    if (VGMediationManager::Instance().MatchAppOpenCondition()) { // an ad is due: the wait begins when it has answered
        const auto isOver = std::make_shared<bool>(false);
        VGAdEvents &ads = VGMediation::Callbacks().AppOpen;
        ads.OnLoaded.add(this, [isOver](const VGAdInfo &) { *isOver = true; });
        ads.OnClosed.add(this, [isOver](const VGAdInfo &) { *isOver = true; });
        ads.OnFailedToLoad.add(this, [isOver] { *isOver = true; });
        const double end = FrameLoop::instance().realTime() + LongestWaitForAd;
        const std::function<bool()> over = [isOver, end] {
            return *isOver || FrameLoop::instance().realTime() >= end || VGMediation::IsAdReady(VGAdType::AppOpen) ||
                   VantigoSDK::IsNoAd(VGAdType::AppOpen);
        };
        co_await until(over);
    }
    const FrameLoop &loop = FrameLoop::instance();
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
    VGAnalytics::NewDesignEvent(QStringLiteral("LoadingScreenCompleted"), float(passed));
    logInfo(QStringLiteral("[VGLoadingScreen] Loading screen completed in %1 seconds.").arg(passed));
    emit loaded();
    if (m_actionWhenLoaded == LoadNextScene) // which outlives this one
        startTask(Stage::instance().layer(Stage::Layer::Scenes), showNextScene(this));
    else
        setActive(false);
}

} // namespace Vantigo
