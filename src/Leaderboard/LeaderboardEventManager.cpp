#include "Leaderboard/LeaderboardEventManager.h"

#include "Engine/Json.h"
#include "Leaderboard/LeaderboardManager.h"
#include "Leaderboard/LeaderboardSettings.h"
#include "SaveData/LeaderboardDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "Shell/GameManager.h"
#include "Shell/GlobalTimerManager.h"
#include "Shell/Notices/AnnouncementManager.h"
#include "Shell/RemoteConfigManager.h"
#include "Shell/WorldWatch.h"

#include <algorithm>
#include <array>

namespace Pelmora::Leaderboard {

namespace {

qint64 now()
{
    return serverNow().toUnixSeconds();
}

bool contains(const QList<LeaderboardEventConfig> &configs, const LeaderboardEventConfig &config)
{
    return std::any_of(configs.begin(), configs.end(), [&](const LeaderboardEventConfig &each) {
        return each.eventID == config.eventID && each.eventName == config.eventName;
    });
}

bool isOfType(const LeaderboardEventConfig &config, LeaderboardEventType type)
{
    const BoardKind *kind = boardKindOfEvent(config.eventName);
    return kind && kind->eventType == type;
}

template<typename Config>
std::optional<QList<Config>> read(const TextSetting &setting)
{
    const QByteArray list = setting().toUtf8();
    return list.isEmpty() ? std::nullopt : parseJson<QList<Config>>(list);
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
    keepUpToDate(this, Change::Settings, [this] { FetchConfigs(); });
    if (GlobalTimerManager *timer = GlobalTimerManager::Instance())
        timer->Subscribe(1, this, &LeaderboardEventManager::CheckCurrentRunningEvents);
}

void LeaderboardEventManager::FetchConfigs()
{
    using namespace LeaderboardSettings;
    const auto daily = read<DailyPuzzleEvent::DailyPuzzleLeaderboardEventConfig>(DailyLeaderboardEventsConfig);
    if (!daily)
        return;
    Configs all(daily->begin(), daily->end());
    for (const TextSetting &setting : {EndlessLeaderboardEventsConfig, WordrunLeaderboardEventsConfig,
                                       TrelluneLeaderboardEventsConfig, SeltraneLeaderboardEventsConfig}) {
        const auto configs = read<LeaderboardEventConfig>(setting);
        if (!configs)
            return;
        all += *configs;
    }
    all.removeIf([](const LeaderboardEventConfig &each) { return !boardKindOfEvent(each.eventName); });
    m_all = all;
    m_dailyPuzzles = *daily;
    sortByTime();
}

void LeaderboardEventManager::sortByTime()
{
    for (Configs *list : {&m_future, &m_incoming, &m_running, &m_archived})
        list->clear();
    for (const LeaderboardEventConfig &each : std::as_const(m_all)) {
        switch (GetEventConfigType(each)) {
        case LeaderboardEventConfigType::ComingSoon:
            m_future.append(each);
            break;
        case LeaderboardEventConfigType::OnPreview:
            m_incoming.append(each);
            break;
        case LeaderboardEventConfigType::Running:
            m_running.append(each);
            break;
        case LeaderboardEventConfigType::NotActive:
            m_archived.append(each);
            break;
        }
    }
}

void LeaderboardEventManager::CheckCurrentRunningEvents()
{
    // Over time, events only move forward through these lists, so any move changes the lengths.
    const auto lengths = [this] { return std::array{m_future.size(), m_incoming.size(), m_running.size()}; };
    const auto before = lengths();
    sortByTime();
    if (lengths() == before || !LeaderboardManager::IsEventsAvailable())
        return;
    emit OnLeaderboardEventsUpdated();
    tellChange(Change::Events);
}

bool LeaderboardEventManager::IsLeaderboardEventAvailable(LeaderboardEventType type) const
{
    return LeaderboardManager::IsEventsAvailable() && !LeaderboardManager::IsLocked() && GetAvailableEvent(type);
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

int LeaderboardEventManager::GetEventID(LeaderboardEventType type, const DateTime &time) const
{
    const qint64 moment = time.toUnixSeconds();
    const auto found = std::ranges::find_if(m_all, [=](const LeaderboardEventConfig &each) {
        return isOfType(each, type) && each.startTimestamp <= moment && moment < each.endTimestamp;
    });
    return found == m_all.end() ? 0 : found->eventID;
}

LeaderboardEventManager::Configs LeaderboardEventManager::GetArchivedEvents() const
{
    const Saved::LeaderboardDataHandler &saves = saved<Saved::LeaderboardDataHandler>();
    const QString language = GameManager::Instance()->SelectedLanguageName();
    Configs ended = m_archived;
    const Configs known =
        Configs(saves.GetSavedActiveLeaderboardEventConfigs()) + Configs(saves.GetPlayedLeaderboardEventConfigs());
    for (const LeaderboardEventConfig &each : known) {
        if (boardKindOfEvent(each.eventName) && GetEventConfigType(each) == LeaderboardEventConfigType::NotActive &&
            !contains(ended, each))
            ended.append(each); // its prize is still owed after it has been removed from the remote settings
    }
    ended.removeIf([&](const LeaderboardEventConfig &each) {
        const QStringList seen = (saves.*boardKindOfEvent(each.eventName)->finishedEvents)(language);
        return seen.contains(QString::number(each.eventID));
    });
    return ended;
}

bool LeaderboardEventManager::WasAnnounced(const LeaderboardEventConfig &config)
{
    return contains(saved<Saved::LeaderboardDataHandler>().GetSavedActiveLeaderboardEventConfigs(), config);
}

std::optional<LeaderboardEventConfig> LeaderboardEventManager::GetEventToAnnounce() const
{
    const auto found = std::ranges::find_if(m_running, [](const LeaderboardEventConfig &each) {
        return !WasAnnounced(each) && each.endTimestamp - now() >= AnnouncementManager::SecondsWorthATell;
    });
    return found == m_running.end() ? std::nullopt : std::optional(*found);
}

void LeaderboardEventManager::SetAnnounced(const LeaderboardEventConfig &config)
{
    saved<Saved::LeaderboardDataHandler>().SaveActiveLeaderboardEventConfigs(config);
}

void LeaderboardEventManager::SetPlayed(LeaderboardEventType type, int eventID) const
{
    Saved::LeaderboardDataHandler &saves = saved<Saved::LeaderboardDataHandler>();
    for (const LeaderboardEventConfig &each : m_all) {
        if (each.eventID == eventID && isOfType(each, type) && !WasAnnounced(each) &&
            !contains(saves.GetPlayedLeaderboardEventConfigs(), each))
            saves.SavePlayedLeaderboardEventConfig(each);
    }
}

std::optional<EventReward> LeaderboardEventManager::GetPlayerRewards(int playerRank,
                                                                     const LeaderboardEventConfig &config)
{
    return playerRank >= 1 && playerRank <= config.rewards.size() ? std::optional(config.rewards[playerRank - 1])
                                                                  : std::nullopt;
}

} // namespace Pelmora::Leaderboard
