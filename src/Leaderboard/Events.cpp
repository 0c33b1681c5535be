#include "Core/Text/DebugUtils.h"
#include "Economy/OwedBundle.h"
#include "Engine/SceneEnd.h"
#include "Engine/Stage.h"
#include "Engine/Texts.h"
#include "Leaderboard/Events/EventAnnouncementPopup.h"
#include "Leaderboard/LeaderboardManager.h"
#include "Leaderboard/ResultPopup.h"
#include "MainMenu/MainMenuController.h"
#include "SaveData/LeaderboardDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "Shell/GameManager.h"
#include "Shell/Notices/AnnouncementManager.h"

#include <algorithm>

// Announces events that have begun, and shows the player's result in those that have ended.
namespace Pelmora::Leaderboard {

namespace {

constexpr OwedBundle EventPrize{"LeaderboardEventPrize", Category::LeaderboardEvents};

bool isInMenu()
{
    const MainMenuController *menu = MainMenuController::Instance();
    return menu && !SlowEnd::covers(menu);
}

QString boardOf(const LeaderboardEventConfig &event)
{
    return LeaderboardManager::GetLeaderboardID(boardKindOfEvent(event.eventName)->baseEventId,
                                                GameManager::Instance()->SelectedLanguageName(), event.eventID);
}

bool isMenuFreeOrLeft()
{
    const LoadingScreen *screen = GameManager::Instance()->loadingScreen; // active while a scene is opening or closing
    return !isInMenu() || !((screen && screen->isActive()) || MainMenuController::IsCovered());
}

} // namespace

void LeaderboardManager::BeginVisit()
{
    m_keepsVisit = false; // it was set for the last visit
    const auto isOutdated = [this](const BoardKind &kind) {
        const QString id = m_event[kind.mode].id;
        return !id.isEmpty() && id != eventBoardId(kind); // an event ended while the player was in a game
    };
    if (std::ranges::any_of(boardKinds(), isOutdated))
        UpdateData();
}

// Never interrupts a game: the menu calls this again when it opens.
void LeaderboardManager::CheckEvents()
{
    if (m_eventPopups.isRunning() || IsLocked() || !isInMenu())
        return;
    m_eventPopups = startTask(this, tellOfEvents());
}

bool LeaderboardManager::KeepVisitForResult()
{
    LeaderboardEventManager::Configs ended = m_events.GetArchivedEvents();
    if (ended.removeIf([this](const auto &each) { return m_unanswered.contains(boardOf(each)); }) > 0)
        CheckEvents(); // asks those boards again, whatever this visit shows
    if (IsLocked() || ended.isEmpty() || !LeaderboardEventManager::WasAnnounced(ended.first()))
        return false;
    m_keepsVisit = true;
    CheckEvents();
    return true;
}

bool LeaderboardManager::mayTell() const
{
    return isInMenu() && (m_keepsVisit || AnnouncementManager::Instance()->CanAnnounce());
}

Task<> LeaderboardManager::tellOfEvents()
{
    co_await seconds(0.5);
    LeaderboardEventManager::Configs ended = m_events.GetArchivedEvents();
    // Known results first: others may take too long.
    std::stable_partition(ended.begin(), ended.end(),
                          [this](const auto &each) { return m_finalEntries.contains(boardOf(each)); });
    for (const LeaderboardEventConfig &each : ended) {
        const bool wasTold = co_await showEventResult(each);
        if (wasTold) {
            m_keepsVisit = false;
            break;
        }
    }
    co_await until(isMenuFreeOrLeft);
    const auto begun = m_events.GetEventToAnnounce();
    if (!begun || !IsEventsAvailable() || !mayTell())
        co_return;
    LeaderboardEventManager::SetAnnounced(*begun);
    m_keepsVisit = false;
    if (!boardKindOfEvent(begun->eventName)->isStanding())
        co_return; // event games announce their events themselves
    AnnouncementManager::Instance()->RegisterAnnouncement();
    auto *popup = m_elements.GetObjById<EventAnnouncementPopup>(QStringLiteral("EventAnnouncement"),
                                                                QStringLiteral("Leaderboard/EventAnnouncementPopup"));
    endWithScene(popup);
    if (popup)
        popup->EnablePanel(*begun);
}

// `m_event` may already have the board of the next event, so the ids are compared. Players who didn't take part see no
// result. Nor do those who have just unlocked the boards, unless they won a prize.
Task<bool> LeaderboardManager::showEventResult(LeaderboardEventConfig config)
{
    const BoardKind *kind = boardKindOfEvent(config.eventName);
    const QString language = GameManager::Instance()->SelectedLanguageName();
    const QString id = boardOf(config);
    if (!m_finalEntries.contains(id)) {
        m_unanswered.insert(id);
        if (m_queue.awaitsConnection(id))
            co_await m_queue.SendWaiting(); // games played offline may still count
        if (m_queue.awaitsConnection(id))
            co_return false; // the next menu tries again, as below
        const auto answer = co_await LeaderboardUtilities::AskForPlayerEntry(id);
        const Board &board = m_event[kind->mode];
        if (answer)
            m_finalEntries[id] = answer.value;
        else if (board.id == id && board.playerEntry) // loaded while the event was running
            m_finalEntries[id] = *board.playerEntry;
        else if (!LeaderboardUtilities::HasNoEntry(answer.failure))
            co_return false;
        m_unanswered.remove(id);
    }
    const auto found = m_finalEntries.constFind(id);
    const auto own = found == m_finalEntries.cend() ? std::nullopt : std::optional(*found);
    const auto remember = [=, this] {
        m_queue.Forget(id);
        Saved::LeaderboardDataHandler &saves = saved<Saved::LeaderboardDataHandler>();
        (saves.*kind->addFinishedEvent)(language, QString::number(config.eventID));
        if (own)
            saves.SavePlayerRank(own->rank + 1);
    };
    const bool isFirstNews = saved<Saved::LeaderboardDataHandler>().GetSavedActiveLeaderboardEventConfigs()->isEmpty();
    if (!own || (isFirstNews && !LeaderboardEventManager::GetPlayerRewards(own->rank + 1, config))) {
        remember();
        co_return false;
    }
    LeaderboardVersionEntry entry;
    entry.rank = own->rank;

    QList<Reward> rewards;
    for (int rank = 1; const auto tier = LeaderboardEventManager::GetPlayerRewards(rank, config); ++rank)
        rewards.append({QString(), tier->rewards});
    co_await until(isMenuFreeOrLeft);
    if (!mayTell())
        co_return true; // the next visit tries again
    AnnouncementManager::Instance()->RegisterAnnouncement();
    DebugUtils::Log(QStringLiteral("[Leaderboard] Showing Result popup!"));
    auto *popup = createView<ResultPopup>(QStringLiteral("Leaderboard/ResultPopup"),
                                          Stage::instance().layer(Stage::Layer::Popups));
    if (!popup)
        co_return true;
    endWithScene(popup);
    const Reply<bool> seen;
    const QColor resultColor(0x0C, 0x84, 0x74);
    popup->Initialize(text(QLatin1String(kind->name)), rewards, entry, EventPrize, resultColor, [=, this] {
        remember();
        ResetEventScore(kind->mode, own, id);
        seen.send(true);
    });
    const auto isOver = [seen, shown = QPointer(popup)] { return seen.isSent() || !shown; };
    co_await until(isOver);
    co_return true;
}

} // namespace Pelmora::Leaderboard
