#include "Calendar/DailyWordCalendarReworked.h"
#include "Core/Popups/PopUpLayer.h"
#include "Core/Text/DebugUtils.h"
#include "Economy/OwedBundle.h"
#include "Engine/SceneEnd.h"
#include "Engine/Stage.h"
#include "Engine/Texts.h"
#include "Leaderboard/Events/EventAnnouncementPopup.h"
#include "Leaderboard/LeaderboardManager.h"
#include "Leaderboard/ResultPopup.h"
#include "MainMenu/MainMenuController.h"
#include "Platform/Services.h"
#include "SaveData/SaveDataManager.h"
#include "Shell/GameManager.h"
#include "Shell/Notices/AnnouncementManager.h"

#include <algorithm>

// What the player hears of events: that one has begun, and how they did in one that has ended.
namespace Pelmora::Leaderboard {

namespace {

constexpr OwedBundle EventPrize{"LeaderboardEventPrize", Category::LeaderboardEvents};

bool isInMenu()
{
    return MainMenuController::Instance();
}

bool isMenuFreeOrLeft()
{
    return !isInMenu() || !(IsPopupOpen() || DailyWordCalendarReworked::IsOpen());
}

} // namespace

// Nothing comes over a game: the menu asks again when it opens.
void LeaderboardManager::CheckEvents()
{
    const auto isOutdated = [this](const BoardKind &kind) {
        const QString id = m_event[kind.mode].id;
        return !id.isEmpty() && id != runningBoardId(kind); // an event ended while the player was in its game
    };
    if (isInMenu() && std::ranges::any_of(boardKinds(), isOutdated))
        UpdateData();
    if (m_eventPopups.isRunning() || IsLocked() || !isInMenu())
        return;
    m_eventPopups = startTask(this, tellOfEvents());
}

bool LeaderboardManager::KeepVisitForResult()
{
    const auto ended = m_events.GetArchivedEvent();
    if (IsLocked() || !ended || !LeaderboardEventManager::WasAnnounced(*ended))
        return false;
    m_keepsVisit = true;
    CheckEvents();
    return true;
}

Task<> LeaderboardManager::tellOfEvents()
{
    co_await seconds(0.5);
    bool wasTold = false;
    while (!wasTold) {
        const auto finished = m_events.GetArchivedEvent();
        if (!finished)
            break;
        wasTold = co_await showEventResult(*finished);
    }
    const bool isVisitFree = std::exchange(m_keepsVisit, false) && !wasTold; // it was kept for nothing
    co_await until(isMenuFreeOrLeft);
    if (!IsEventsAvailable() || !(isVisitFree || AnnouncementManager::Instance()->CanAnnounce()))
        co_return;
    const auto begun = m_events.TakeEventToAnnounce();
    const BoardKind *kind = begun ? boardKindOfEvent(begun->eventName) : nullptr;
    if (!kind || !kind->isStanding())
        co_return; // the event games announce themselves
    AnnouncementManager::Instance()->RegisterAnnouncement();
    auto *popup = m_elements.GetObjById<EventAnnouncementPopup>(QStringLiteral("EventAnnouncement"),
                                                                QStringLiteral("Leaderboard/EventAnnouncementPopup"));
    endWithScene(popup);
    if (popup)
        popup->EnablePanel(*begun);
}

// The board of an event keeps its name: the one that runs now may be another. What was played without a connection
// still counts there. Who did not play hears nothing of its end.
Task<bool> LeaderboardManager::showEventResult(LeaderboardEventConfig config)
{
    const BoardKind *kind = boardKindOfEvent(config.eventName);
    const QString language = GameManager::Instance()->SelectedLanguageName();
    const QString id = GetLeaderboardID(kind->baseEventId, language, config.eventID);
    std::optional<LeaderboardEntry> own;
    if (m_queue.isWaiting(id)) {
        co_await m_queue.SendWaiting();
        if (m_queue.isWaiting(id))
            co_return true; // asked again when the menu opens
    } else if (m_event[kind->mode].id == id) {
        own = m_event[kind->mode].playerEntry;
    }
    if (!own) {
        const auto answer = co_await Platform::services().leaderboards->playerEntry(id);
        const int code = answer.failure.code;
        if (!answer && code != Platform::Leaderboards::NoEntry && code != Platform::Leaderboards::NoSuchBoard)
            co_return true; // asked again when the menu opens
        if (answer)
            own = answer.value;
    }
    const auto remember = [=] {
        Saved::LeaderboardDataHandler &saves = *SaveDataManager::Instance()->CompetitionsDataHandler;
        (saves.*kind->addFinishedEvent)(language, QString::number(config.eventID));
        if (own)
            saves.SavePlayerRank(own->rank + 1);
    };
    if (!own) {
        remember();
        co_return false;
    }
    LeaderboardVersionEntry entry;
    entry.rank = own->rank;

    QList<Reward> rewards;
    for (int rank = 1; const auto tier = LeaderboardEventManager::GetPlayerRewards(rank, config); ++rank)
        rewards.append({QString(), tier->rewards});
    co_await until(isMenuFreeOrLeft);
    if (!m_keepsVisit && !AnnouncementManager::Instance()->CanAnnounce())
        co_return true; // the next visit asks again
    AnnouncementManager::Instance()->RegisterAnnouncement();
    DebugUtils::Log(QStringLiteral("[Leaderboard] Showing Result popup!"));
    auto *popup = createView<ResultPopup>(QStringLiteral("Leaderboard/ResultPopup"),
                                          Stage::instance().layer(Stage::Layer::Popups));
    if (!popup)
        co_return true;
    const Reply<bool> seen;
    const QColor resultColor(0x0C, 0x84, 0x74);
    popup->Initialize(text(QLatin1String(kind->name)), rewards, entry, EventPrize, resultColor, [=, this] {
        remember();
        ResetEventScore(kind->mode, own, id);
        seen.send(true);
    });
    co_await seen;
    co_return true;
}

} // namespace Pelmora::Leaderboard
