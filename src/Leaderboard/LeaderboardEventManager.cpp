#include "Leaderboard/LeaderboardEventManager.h"

#include "Engine/Json.h"
#include "Leaderboard/LeaderboardManager.h"
#include "Leaderboard/LeaderboardSettings.h"
#include "SaveData/SaveDataManager.h"
#include "Shell/GameManager.h"
#include "Shell/GlobalTimerManager.h"
#include "Shell/RemoteConfigManager.h"

#include <algorithm>

namespace Pelmora::Leaderboard {

namespace {

qint64 now()
{
    return serverNow().toUnixSeconds();
}

bool isOfType(const LeaderboardEventConfig &config, LeaderboardEventType type)
{
    const BoardKind *kind = boardKindOfEvent(config.eventName);
    return kind && kind->eventType == type;
}

// Moves those over whose time has come, and tells whether there were any.
template<typename HasCome>
bool move(QList<LeaderboardEventConfig> &from, QList<LeaderboardEventConfig> &to, HasCome hasCome)
{
    const auto rest = std::stable_partition(from.begin(), from.end(), std::not_fn(hasCome));
    const bool any = rest != from.end();
    std::copy(rest, from.end(), std::back_inserter(to));
    from.erase(rest, from.end());
    return any;
}

bool wasAnnounced(const LeaderboardEventConfig &config)
{
    const LeaderboardEventManager::Configs announced =
        SaveDataManager::Instance()->CompetitionsDataHandler->GetSavedActiveLeaderboardEventConfigs();
    return std::any_of(announced.begin(), announced.end(), [&](const LeaderboardEventConfig &saved) {
        return saved.eventID == config.eventID && saved.eventName == config.eventName;
    });
}

} // namespace

LeaderboardEventConfigType GetEventConfigType(const LeaderboardEventConfig &config)
{
    using enum LeaderboardEventConfigType;
    const qint64 time = now();
    return time < config.previewTimestamp ? ComingSoon
           : time < config.startTimestamp ? OnPreview
           : time < config.endTimestamp   ? Running
                                          : NotActive;
}

LeaderboardEventManager::LeaderboardEventManager()
{
    if (RemoteConfigManager *settings = RemoteConfigManager::Instance()) {
        connect(settings, &RemoteConfigManager::OnFirebaseRemoveConfigInitialized, this,
                &LeaderboardEventManager::FetchConfigs);
    }
    FetchConfigs();
    GlobalTimerManager *timer = GlobalTimerManager::Instance();
    if (timer && LeaderboardManager::IsEventsAvailable())
        timer->Subscribe(1, this, &LeaderboardEventManager::CheckCurrentRunningEvents);
}

std::optional<LeaderboardEventManager::Configs> LeaderboardEventManager::GetActiveEventConfigs()
{
    Configs all;
    for (const TextSetting &setting :
         {LeaderboardSettings::DailyLeaderboardEventsConfig, LeaderboardSettings::EndlessLeaderboardEventsConfig,
          LeaderboardSettings::WordrunLeaderboardEventsConfig, LeaderboardSettings::TrelluneLeaderboardEventsConfig,
          LeaderboardSettings::SeltraneLeaderboardEventsConfig}) {
        const QByteArray list = setting().toUtf8();
        const auto configs = list.isEmpty() ? std::nullopt : parseJson<Configs>(list);
        if (!configs)
            return {};
        std::copy_if(configs->begin(), configs->end(), std::back_inserter(all),
                     [](const LeaderboardEventConfig &each) { return boardKindOfEvent(each.eventName) != nullptr; });
    }
    return all;
}

void LeaderboardEventManager::FetchConfigs()
{
    const auto all = GetActiveEventConfigs();
    if (!all)
        return;
    m_future.clear();
    m_incoming.clear();
    m_running.clear();
    m_archived.clear();
    const qint64 time = now();
    for (const LeaderboardEventConfig &each : *all) {
        Configs &list = each.endTimestamp <= time       ? m_archived
                        : each.startTimestamp <= time   ? m_running
                        : each.previewTimestamp <= time ? m_incoming
                                                        : m_future;
        list.append(each);
    }
}

void LeaderboardEventManager::CheckCurrentRunningEvents()
{
    const qint64 time = now();
    const bool ended = move(m_running, m_archived, [=](const auto &each) { return each.endTimestamp <= time; });
    const bool began = move(m_incoming, m_running, [=](const auto &each) { return each.startTimestamp <= time; });
    if (ended || began)
        emit OnLeaderboardEventsUpdated();
}

bool LeaderboardEventManager::IsLeaderboardEventAvailable(LeaderboardEventType type) const
{
    return !LeaderboardManager::IsLocked() && GetAvailableEvent(type);
}

std::optional<LeaderboardEventConfig> LeaderboardEventManager::GetAvailableEvent(LeaderboardEventType type) const
{
    const auto found =
        std::find_if(m_running.begin(), m_running.end(), [=](const auto &each) { return isOfType(each, type); });
    return found == m_running.end() ? std::nullopt : std::optional(*found);
}

int LeaderboardEventManager::GetRunningEventID(LeaderboardEventType type) const
{
    const auto running = GetAvailableEvent(type);
    return running ? running->eventID : 0;
}

std::optional<LeaderboardEventConfig> LeaderboardEventManager::GetArchivedEvent() const
{
    const Saved::LeaderboardDataHandler &saves = *SaveDataManager::Instance()->CompetitionsDataHandler;
    const QString language = GameManager::Instance()->SelectedLanguageName();
    for (const LeaderboardEventConfig &each : m_archived) {
        const QStringList seen = (saves.*boardKindOfEvent(each.eventName)->finishedEvents)(language);
        if (wasAnnounced(each) && !seen.contains(QString::number(each.eventID)))
            return each;
    }
    return {};
}

std::optional<LeaderboardEventConfig> LeaderboardEventManager::TakeEventToAnnounce()
{
    const auto found = std::find_if_not(m_running.begin(), m_running.end(), wasAnnounced);
    if (found == m_running.end())
        return {};
    SaveDataManager::Instance()->CompetitionsDataHandler->SaveActiveLeaderboardEventConfigs(*found);
    return *found;
}

std::optional<EventReward> LeaderboardEventManager::GetPlayerRewards(int playerRank,
                                                                     const LeaderboardEventConfig &config)
{
    return playerRank >= 1 && playerRank <= config.rewards.size() ? std::optional(config.rewards[playerRank - 1])
                                                                  : std::nullopt;
}

} // namespace Pelmora::Leaderboard
