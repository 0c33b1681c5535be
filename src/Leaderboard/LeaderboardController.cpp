/*
 * Loads the board of an event game, submits scores to it and looks up past results. Each load
 * first goes through sendWaiting, which signs in and gives queued scores time to arrive, as the
 * board would otherwise lack the player's latest points. What follows differs: a live load carries
 * on regardless, a load after a submission waits for the queue, and an archive search gives up.
 */
#include "Leaderboard/LeaderboardController.h"

#include "Accounts/UserAccountManager.h"
#include "Core/Text/DebugUtils.h"
#include "Leaderboard/LeaderboardDataHandler.h"

#include <algorithm>

namespace Pelmora::Leaderboard {

namespace {

// Needed if the phone was offline at start-up.
Task<> signIn()
{
    if (UserAccountManager *accounts = UserAccountManager::Instance())
        co_await accounts->SignIn();
}

LeaderboardDataHandler &queue()
{
    return *LeaderboardDataHandler::Instance();
}

Task<bool> sendWaiting(QString leaderboardId) // false if scores still wait for the connection
{
    co_await signIn();
    // The queue limits this wait to 30 seconds, so scores can still be unsent afterwards.
    co_await queue().SendWaiting();
    // Scores that the board refuses don't count as waiting here, so they can't hold up a load for
    // good.
    co_return !queue().awaitsConnection(leaderboardId);
}

} // namespace

void LeaderboardController::LoadLiveLeaderboard(const QString &leaderboardId)
{
    startTask(this, loadLive(leaderboardId));
}

Task<> LeaderboardController::loadLive(QString leaderboardId)
{
    // The result is ignored on purpose: with scores still unsent, the board is shown without them.
    co_await sendWaiting(leaderboardId);
    const auto own = co_await LeaderboardUtilities::AskForPlayerEntry(leaderboardId);
    const EntriesRequestResult top = co_await LeaderboardUtilities::GetScores(leaderboardId);
    // There are three outcomes. An entry is passed on with the top list, and a player without an
    // entry gets the top list alone. After any other failure the top list is withheld too, so that
    // the handler takes the board as not loaded rather than the player as unranked.
    if (own)
        m_handler->LiveLoadCompleted(own.value, top);
    else
        m_handler->LiveLoadCompleted({}, LeaderboardUtilities::HasNoEntry(own.failure) ? top : EntriesRequestResult());
}

void LeaderboardController::SubmitScore(const QString &leaderboardId, int score, bool loadLiveLeaderboard)
{
    // The queue saves the score to its file, so it isn't lost if the phone is offline or the load
    // below is replaced.
    queue().AddScore(leaderboardId, score);
    if (!loadLiveLeaderboard)
        return;
    // Only the latest submission waits for the board. The older score stays in the queue, so two
    // submissions made offline lead to one load at the end.
    m_submission.stop();
    m_submission = startTask(this, loadAfterSubmission(leaderboardId));
}

Task<> LeaderboardController::loadAfterSubmission(QString leaderboardId)
{
    const bool isSent = co_await sendWaiting(leaderboardId);
    if (!isSent) {
        logBoards(QStringLiteral("Failed to submit player's score to leaderboard %1.").arg(leaderboardId));
        // Checks every second without a time limit, until the scores are sent or refused, or a
        // newer submission stops this task.
        while (queue().awaitsConnection(leaderboardId))
            co_await realSeconds(1);
    }
    co_await loadLive(leaderboardId);
}

void LeaderboardController::LoadArchivedLeaderboards(const QString &leaderboardId, const DateTime &participationDate)
{
    startTask(this, loadArchived(leaderboardId, participationDate));
}

Task<> LeaderboardController::loadArchived(QString leaderboardId, DateTime participationDate)
{
    const bool isSent = co_await sendWaiting(leaderboardId);
    if (!isSent)
        co_return; // the next load tries again
    const auto versions = co_await LeaderboardUtilities::GetArchivedVersions(leaderboardId);
    if (!versions || versions->results.isEmpty()) {
        DebugUtils::Log(
            QStringLiteral("[Leaderboard] Could not find any archived participation for %1.").arg(leaderboardId));
        co_return;
    }
    QList<Platform::LeaderboardVersion> ended = versions->results; // newest first
    // Oldest first, so that the first hit is the earliest board that ended after the date. With
    // participation on day 5 and boards that ended on days 3, 7 and 9, day 3 is skipped, day 7 is
    // asked for first, and day 9 only if the player has no entry on day 7.
    std::ranges::reverse(ended);
    for (const Platform::LeaderboardVersion &version : ended) {
        if (version.end <= participationDate)
            continue;
        const auto entry = co_await LeaderboardUtilities::GetArchivedPlayerEntry(leaderboardId, version.id);
        if (entry)
            co_return m_handler->ArchivedParticipationFound(entry.value);
        if (entry.failure.code != Platform::Leaderboards::NoEntry)
            co_return; // there may be an entry: the next load tries again
    }
}

} // namespace Pelmora::Leaderboard
