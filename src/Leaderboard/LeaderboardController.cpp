#include "Leaderboard/LeaderboardController.h"

#include "Accounts/UserAccountManager.h"
#include "Core/Text/DebugUtils.h"
#include "Leaderboard/LeaderboardDataHandler.h"
#include "Platform/Services.h"

namespace Pelmora::Leaderboard {

namespace {

// Start-up signs everybody in; who was offline then is now.
Task<> signIn()
{
    if (UserAccountManager *accounts = UserAccountManager::Instance())
        co_await accounts->SignIn();
}

LeaderboardDataHandler &queue()
{
    return *LeaderboardDataHandler::Instance();
}

Task<> sendWaiting(QString leaderboardId)
{
    co_await signIn();
    co_await queue().SyncScoresAsync(leaderboardId);
}

} // namespace

void LeaderboardController::LoadLiveLeaderboard(const QString &leaderboardId)
{
    startTask(this, loadLive(leaderboardId));
}

Task<> LeaderboardController::loadLive(QString leaderboardId)
{
    co_await sendWaiting(leaderboardId);
    const auto own = co_await LeaderboardUtilities::GetPlayerEntry(leaderboardId);
    const EntriesRequestResult top = co_await LeaderboardUtilities::GetScores(leaderboardId);
    m_handler->LiveLoadCompleted(own, top);
}

void LeaderboardController::SubmitScore(const QString &leaderboardId, int score, bool loadLiveLeaderboard)
{
    queue().AddScore(leaderboardId, score);
    if (loadLiveLeaderboard)
        startTask(this, loadAfterSubmission(leaderboardId));
}

Task<> LeaderboardController::loadAfterSubmission(QString leaderboardId)
{
    co_await sendWaiting(leaderboardId);
    if (queue().waiting(leaderboardId) == 0)
        co_await loadLive(leaderboardId);
}

void LeaderboardController::LoadArchivedLeaderboards(const QString &leaderboardId, const DateTime &participationDate)
{
    startTask(this, loadArchived(leaderboardId, participationDate));
}

Task<> LeaderboardController::loadArchived(QString leaderboardId, DateTime participationDate)
{
    co_await sendWaiting(leaderboardId);
    const auto versions = co_await LeaderboardUtilities::GetArchivedVersions(leaderboardId);
    if (!versions || versions->results.isEmpty()) {
        DebugUtils::Log(
            QStringLiteral("[Leaderboard] Could not find any archived participation for %1.").arg(leaderboardId));
        co_return;
    }
    const auto &results = versions->results; // the newest is the first
    const auto found = std::find_if(results.rbegin(), results.rend(), [&](const Platform::LeaderboardVersion &each) {
        return each.end > participationDate;
    });
    if (found == results.rend())
        co_return;
    const QString versionId = found->id;
    const auto entry = co_await LeaderboardUtilities::GetArchivedPlayerEntry(leaderboardId, versionId);
    if (entry)
        m_handler->ArchivedParticipationFound(*entry);
}

} // namespace Pelmora::Leaderboard
