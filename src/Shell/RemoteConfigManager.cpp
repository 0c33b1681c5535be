#include "Shell/RemoteConfigManager.h"

#include "Core/Text/DebugUtils.h"
#include "Engine/FrameLoop.h"
#include "Engine/LongestWait.h"
#include "Engine/Texts.h"
#include "Modules/RemoteConfig/VGOVRemoteConfig.h"
#include "Modules/RemoteConfig/VGOVRemoteConfigNetworkAttribution.h"
#include "Modules/RemoteConfig/VGRemoteConfig.h"
#include "Modules/RemoteConfig/VGRemoteConfigManager.h"
#include "Modules/Tools/Conversions.h"
#include "Platform/CloudSuite.h"
#include "Platform/Phone.h"
#include "Platform/RemoteConfig.h"
#include "Platform/Repeat.h"
#include "Platform/Services.h"
#include "Shell/ChronoManager.h"
#include "Shell/WorldWatch.h"

namespace Pelmora {

using Vantigo::VGOVRemoteConfig;
using Vantigo::VGOVRemoteConfigNetworkAttribution;
using Vantigo::VGRemoteConfig;
using Vantigo::VGRemoteConfigManager;

namespace {

constexpr double SecondsToNextTry = 15;

// Returns nothing if the publisher hasn't set the value, or has returned to the game's own one by sending -1 or null.
std::optional<QString> findPublisherValue(const QString &key)
{
    const auto value = VGRemoteConfigManager::HasInstance() ? VGRemoteConfig::FindValue(key) : std::nullopt;
    const QString text = value ? Vantigo::textOf(*value) : QString();
    const bool mayBeMinusOne = key == u"EnergydailyRVAdsPurchases" || key == u"leaderboard_score_y";
    if (text.isEmpty() || text == u"null" || (text == u"-1" && !mayBeMinusOne))
        return {};
    return text;
}

} // namespace

RemoteConfigManager::RemoteConfigManager()
    : firebaseValue([](const QString &key) { return Platform::services().remoteConfig->value(key); }),
      publisherValue(findPublisherValue)
{
    connect(&FrameLoop::instance(), &FrameLoop::resumed, this, [this] {
        const bool isFetching = m_timeFetch.isRunning();
        m_timeFetch.stop(); // a request that is in progress may otherwise wait for its timeout
        if (isFetching || (ChronoManager::Instance() && ChronoManager::Instance()->IsStarted()))
            BeginFetchingTime();
        if (m_firebaseFetch.isRunning() && m_firebaseTried.isSent()) // start-up still waits for the first answer
            beginFetchingFirebase();
    });
}

RemoteConfigManager::~RemoteConfigManager() = default;

Task<bool> RemoteConfigManager::FetchFirebase(double longestWait)
{
    if (WorldWatch *world = WorldWatch::Instance())
        connect(world, &WorldWatch::changed, this, &RemoteConfigManager::fetchAgain, Qt::UniqueConnection);
    const Reply<bool> tried = m_firebaseTried = {};
    beginFetchingFirebase();
    co_await answeredWithin(tried, longestWait);
    if (!tried.isSent())
        co_return false;
    co_return co_await tried;
}

// Published settings can change every day, and couldn't be fetched while offline.
void RemoteConfigManager::fetchAgain(Changes changes)
{
    if (!(changes & (Change::Line | Change::Day)) || !Platform::services().phone->isOnline())
        return;
    beginFetchingFirebase();
    if (VGOVRemoteConfig::HasInstance())
        VGOVRemoteConfig::Instance().FetchAgain([](bool fetched) {
            if (fetched)
                tellChange(Change::Settings);
        });
}

void RemoteConfigManager::beginFetchingFirebase()
{
    m_firebaseFetch.stop();
    m_firebaseFetch = startTask(this, fetchFirebase());
}

// Start-up only waits for the first answer. If that is lost, the settings are fetched later.
Task<> RemoteConfigManager::fetchFirebase()
{
    const auto fetch = [] { return Platform::services().remoteConfig->fetchAndActivate(); };
    auto fetched = co_await Platform::answerInTime(fetch());
    m_firebaseTried.send(bool(fetched));
    if (fetched.failure.kind == Platform::Failure::Kind::Network) {
        co_await realSeconds(SecondsToNextTry);
        fetched = co_await Platform::untilAnswered(fetch);
    }
    if (fetched) {
        tellChange(Change::Settings);
    } else {
        DebugUtils::Log(QStringLiteral("No new remote settings: %1").arg(fetched.failure.message));
    }
}

Task<bool> RemoteConfigManager::FetchPublisher(double longestWait)
{
    VGRemoteConfig::Callbacks().OnInitialized.add(this, [](bool) { tellChange(Change::Settings); });
    VGOVRemoteConfigNetworkAttribution::OnDataFetched().add(this, [](bool fetched) {
        if (fetched)
            tellChange(Change::Settings);
    });
    co_await until(&VGRemoteConfigManager::HasEnded, longestWait);
    co_return VGRemoteConfigManager::HasEnded();
}

Task<bool> RemoteConfigManager::FetchServerTime(double longestWait)
{
    const auto started = [] { return ChronoManager::Instance() && ChronoManager::Instance()->IsStarted(); };
    BeginFetchingTime();
    co_await until(started, longestWait);
    co_return started();
}

void RemoteConfigManager::BeginFetchingTime()
{
    if (!m_timeFetch.isRunning())
        m_timeFetch = startTask(this, fetchServerTime());
}

Task<> RemoteConfigManager::fetchServerTime()
{
    // Ignores answers that took longer, because the device slept or the game was frozen.
    constexpr double LongestAnswer = 90;
    while (true) {
        const double asked = FrameLoop::instance().steadyTime();
        const auto settings = co_await Platform::answerInTime(Platform::services().cloud->fetchSettings());
        if (!ChronoManager::Instance())
            co_return;
        if (settings && FrameLoop::instance().steadyTime() - asked > LongestAnswer)
            continue;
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
