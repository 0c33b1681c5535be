/*
 * Decides what to tell the player about standing boards: first the results of those that have
 * ended, then the news of new ones. findFinishedBoards collects at most one result per mode in
 * m_archived. ShowFlow drops those already seen, hands the rest to the result popup and passes
 * showNews along as the next step; without results it goes straight to the news. Saved lists of
 * finished version ids, kept by language, stop a result from coming up twice.
 */
#include "Core/Text/DebugUtils.h"
#include "Leaderboard/LeaderboardManager.h"
#include "Leaderboard/LeaderboardResult.h"
#include "SaveData/LeaderboardDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "Shell/GameManager.h"
#include "Shell/Notices/NoticePopup.h"

// Results of standing boards that have ended, and news of new ones.
namespace Pelmora::Leaderboard {

Task<> LeaderboardManager::findFinishedBoards()
{
    for (const BoardKind &kind : boardKinds()) {
        if (!kind.isStanding())
            continue;
        const auto found = co_await findFinished(&kind);
        // Without a find, the mode's earlier result is removed, so m_archived reflects the latest
        // search.
        if (found)
            m_archived[kind.mode] = *found;
        else
            m_archived.erase(kind.mode);
    }
}

// Finds the latest finished board in which the player took part. Boards without an entry are marked as seen.
Task<std::optional<LeaderboardVersionEntry>> LeaderboardManager::findFinished(const BoardKind *kind)
{
    // A copy, because m_standing may change while the requests below are awaited.
    const Board board = m_standing[kind->mode];
    // While scores still wait to be sent, a missing entry proves nothing, and the version would be
    // marked as finished too early.
    if (!board.versions || m_queue.awaitsConnection(board.id))
        co_return std::nullopt;
    // Kept for the whole search, so that a change of language during a request doesn't mark
    // versions under the wrong language.
    const QString language = m_languageId;
    // Say the list is C, B, A and none is marked yet. If C has no entry but B has one, C is
    // marked, B is returned and A isn't asked for. B itself stays unmarked here, so later searches
    // find it again until it has been seen.
    for (const Platform::LeaderboardVersion &version : board.versions->results) {
        Saved::LeaderboardDataHandler &saves = saved<Saved::LeaderboardDataHandler>();
        if (QStringList((saves.*kind->finished)(language)).contains(version.id))
            continue;
        // While the boards are locked, nothing is requested and each unmarked version is marked at
        // once, so that it doesn't turn up as a result after unlocking.
        if (!IsLocked()) {
            const auto entry = co_await LeaderboardUtilities::GetArchivedPlayerEntry(board.id, version.id);
            if (entry)
                co_return entry.value;
            if (entry.failure.code != Platform::Leaderboards::NoEntry)
                co_return std::nullopt; // there may be an entry: the next load tries again
        }
        (saves.*kind->addFinished)(language, version.id);
    }
    co_return std::nullopt;
}

// Drops results that the player has already seen: a load that was running at that time finds them again.
void LeaderboardManager::dropSeenResults()
{
    const Saved::LeaderboardDataHandler &saves = saved<Saved::LeaderboardDataHandler>();
    std::erase_if(m_archived, [&](const auto &found) {
        const auto &[mode, entry] = found;
        return QStringList((saves.*boardKind(mode).finished)(m_languageId)).contains(entry.version.id);
    });
}

bool LeaderboardManager::ShowFlow()
{
    if (!m_isArchivedDataReady)
        return false;
    dropSeenResults();
    if (m_archived.empty())
        return showNews();
    auto *popup = m_elements.GetObjById<LeaderboardResult>(QStringLiteral("Result"),
                                                           QStringLiteral("Leaderboard/LeaderboardResult"));
    // Returns true if the popup is already up and false if it couldn't be created. In both cases
    // m_archived is kept.
    if (!popup || popup->IsShown())
        return popup;
    DebugUtils::Log(QStringLiteral("[Leaderboard] Showing Result popup!"));
    // The exchange empties m_archived, so the same results aren't handed over twice. The QPointer
    // covers the case that the manager is destroyed before the popup calls back.
    popup->Open(std::exchange(m_archived, {}), [self = QPointer(this)] {
        if (self)
            self->showNews();
    });
    return true;
}

// Not a mere query: it stores the newest version of each board, so a second call returns false
// until a board changes again.
bool LeaderboardManager::IsNew()
{
    Saved::LeaderboardDataHandler &saves = saved<Saved::LeaderboardDataHandler>();
    const QString language = GameManager::Instance()->SelectedLanguageName();
    bool isNew = false;
    for (const BoardKind &kind : boardKinds()) {
        if (!kind.isStanding() || !m_standing[kind.mode].versions)
            continue;
        const auto &versions = m_standing[kind.mode].versions->results;
        // A board without versions is stored as "NA", so its first version differs from that and
        // counts as new.
        const QString newest = versions.isEmpty() ? QStringLiteral("NA") : versions.first().id;
        if ((saves.*kind.previous)(language) == newest)
            continue;
        (saves.*kind.setPrevious)(language, newest);
        // The loop goes on after a hit, so that all boards are stored in one go. Otherwise each
        // changed board would bring its own news on a later call.
        isNew = true;
    }
    return isNew;
}

bool LeaderboardManager::showNews()
{
    if (!IsNew())
        return false;
    DebugUtils::Log(QStringLiteral("[Leaderboard] Showing News popup!"));
    // Available events hold back the news as well, not only the lock. IsNew() has already stored
    // the versions, so news skipped here isn't shown later.
    if (IsLocked() || IsEventsAvailable()) {
        DebugUtils::Log(
            QStringLiteral("[Leaderboard] Leaderboards are still locked in this language. Skipping news popup!"));
        return false;
    }
    showNotice({.icon = "UI/trophy",
                .title = "leaderboard_news_title",
                .message = "leaderboard_news_message",
                .accept = "leaderboard_news_open"},
               [this] { OpenLeaderboardPanel(); });
    return true;
}

} // namespace Pelmora::Leaderboard
