#include "Shell/RemoteConfigManager.h"

#include "Core/Text/DebugUtils.h"
#include "Engine/FrameLoop.h"
#include "Engine/Texts.h"
#include "Platform/CloudSuite.h"
#include "Platform/RemoteConfig.h"
#include "Platform/Services.h"
#include "Shell/ChronoManager.h"

namespace Pelmora {

namespace {

constexpr double SecondsToNextTry = 15;

Wait untilOrTimeout(std::function<bool()> condition, double longestWait)
{
    const double end = FrameLoop::instance().realTime() + longestWait;
    return until([=] { return condition() || FrameLoop::instance().realTime() >= end; });
}

} // namespace

RemoteConfigManager::RemoteConfigManager()
    : firebaseValue([](const QString &key) { return Platform::services().remoteConfig->value(key); }),
      publisherValue(firebaseValue) // one service publishes both until the publisher's own is connected here
{
    // The clock that runs the game stands still while the phone sleeps.
    connect(&FrameLoop::instance(), &FrameLoop::resumed, this, [this] {
        if (ChronoManager::Instance() && ChronoManager::Instance()->IsStarted())
            beginFetchingTime();
    });
}

RemoteConfigManager::~RemoteConfigManager() = default;

Task<bool> RemoteConfigManager::FetchFirebase(double longestWait)
{
    Reply<bool> ended;
    startTask(this, fetchFirebase(ended));
    const std::function<bool()> over = [=] { return ended.isSent(); };
    co_await untilOrTimeout(over, longestWait);
    if (!ended.isSent())
        co_return false;
    co_return co_await ended;
}

Task<> RemoteConfigManager::fetchFirebase(Reply<bool> ended)
{
    const auto fetched = co_await Platform::services().remoteConfig->fetchAndActivate();
    if (fetched)
        emit OnFirebaseRemoveConfigInitialized();
    else
        DebugUtils::Log(QStringLiteral("No new remote settings: %1").arg(fetched.failure.message));
    ended.send(bool(fetched));
}

Task<bool> RemoteConfigManager::FetchServerTime(double longestWait)
{
    const auto started = [] { return ChronoManager::Instance() && ChronoManager::Instance()->IsStarted(); };
    beginFetchingTime();
    const std::function<bool()> over = [=] { return started(); };
    co_await untilOrTimeout(over, longestWait);
    co_return started();
}

void RemoteConfigManager::beginFetchingTime()
{
    if (!m_timeFetch.isRunning())
        m_timeFetch = startTask(this, fetchServerTime());
}

Task<> RemoteConfigManager::fetchServerTime()
{
    while (true) {
        const auto settings = co_await Platform::services().cloud->fetchSettings();
        if (!ChronoManager::Instance())
            co_return;
        if (settings) {
            ChronoManager::Instance()->StartClock(settings.value.serverTime);
            co_return;
        }
        DebugUtils::Log(QStringLiteral("No server time yet: %1").arg(settings.failure.message));
        co_await realSeconds(SecondsToNextTry);
    }
}

QString RemoteConfigManager::GetNormalModeJSONConfig(const QString &language, bool)
{
    DebugUtils::Log(QStringLiteral("GetNormalModeJSONConfig"));
    const QString file = QStringLiteral("Data/NormalMode/NormalModeConfig_%1.json").arg(language.toUpper());
    return QString::fromUtf8(readAsset(file));
}

} // namespace Pelmora
