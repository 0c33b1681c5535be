#include "Modules/Tools/VGLoadingScreen.h"

#include "Engine/FrameLoop.h"
#include "Engine/Log.h"
#include "Modules/Analytics/VGAnalytics.h"
#include "Modules/Core/VGCore.h"

namespace Vantigo {

void VGLoadingScreen::enabled()
{
    startTask(this, load());
}

Task<> VGLoadingScreen::load()
{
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
    setActive(false);
}

} // namespace Vantigo
