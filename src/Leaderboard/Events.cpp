#include "Core/Popups/BasePopup.h"
#include "Core/Text/DebugUtils.h"
#include "Engine/Stage.h"
#include "Leaderboard/EventAnnouncementPopup.h"
#include "Leaderboard/LeaderboardManager.h"
#include "Leaderboard/ResultPopup.h"
#include "Platform/Services.h"
#include "SaveData/SaveDataManager.h"
#include "Shell/GameManager.h"
#include "Engine/Texts.h"

// What the player hears of events: that one has begun, and how they did in one that has ended.
namespace Pelmora::Leaderboard {

void LeaderboardManager::CheckEvents()
{
    if (m_eventPopups.isRunning() || IsLocked() || !IsEventsAvailable())
        return;
    m_eventPopups = startTask(this, tellOfEvents());
}

Task<> LeaderboardManager::tellOfEvents()
{
    co_await seconds(0.5);
    if (const auto finished = m_events.GetArchivedEvent())
        co_await showEventResult(*finished);
    const auto begun = m_events.TakeEventToAnnounce();
    const BoardKind *kind = begun ? boardKindOfEvent(begun->eventName) : nullptr;
    if (!kind || !kind->isStanding())
        co_return; // the event games announce themselves
    co_await until([] { return !BasePopup::IsAnyPopupVisible(); });
    auto *popup = m_elements.GetObjById<EventAnnouncementPopup>(QStringLiteral("EventAnnouncement"),
                                                                QStringLiteral("Leaderboard/EventAnnouncementPopup"));
    if (popup)
        popup->EnablePanel(*begun);
}

// The board of an event keeps its name: the one that runs now may be another.
Task<> LeaderboardManager::showEventResult(LeaderboardEventConfig config)
{
    const BoardKind *kind = boardKindOfEvent(config.eventName);
    const QString language = GameManager::Instance()->SelectedLanguageName();
    const QString id = GetLeaderboardID(kind->baseEventId, language, config.eventID);
    LeaderboardVersionEntry entry;
    entry.rank = 24; // for those who did not take part
    std::optional<LeaderboardEntry> own = m_event[kind->mode].id == id ? m_event[kind->mode].playerEntry : std::nullopt;
    if (!own) {
        const auto answer = co_await Platform::services().leaderboards->playerEntry(id);
        const int code = answer.failure.code;
        if (!answer && code != Platform::Leaderboards::NoEntry && code != Platform::Leaderboards::NoSuchBoard)
            co_return; // asked again when the menu opens
        if (answer)
            own = answer.value;
    }
    if (own)
        entry.rank = own->rank;

    QList<Reward> rewards;
    for (const EventReward &tier : config.rewards)
        rewards.append({QString(), tier.rewards});
    co_await until([] { return !BasePopup::IsAnyPopupVisible(); });
    DebugUtils::Log(QStringLiteral("[Leaderboard] Showing Result popup!"));
    auto *popup = createView<ResultPopup>(QStringLiteral("Leaderboard/ResultPopup"),
                                          Stage::instance().layer(Stage::Layer::Popups));
    if (!popup)
        co_return;
    const Reply<bool> seen;
    popup->Initialize(text(QLatin1String(kind->name)), rewards, entry, Category::LeaderboardEvents, [=, this] {
        Saved::LeaderboardDataHandler &saves = *SaveDataManager::Instance()->CompetitionsDataHandler;
        (saves.*kind->addFinishedEvent)(language, QString::number(config.eventID));
        ResetEventScore(kind->mode, own, id);
        seen.send(true);
    });
    co_await seen;
}

} // namespace Pelmora::Leaderboard
