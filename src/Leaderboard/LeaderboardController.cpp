#include "Leaderboard/LeaderboardController.h"

#include "Accounts/UserAccountManager.h"
#include "Core/Text/DebugUtils.h"
#include "Platform/Services.h"

namespace Pelmora::Leaderboard {

namespace {

// Start-up signs everybody in; who was offline then is now.
Task<> signIn()
{
    if (UserAccountManager *accounts = UserAccountManager::Instance())
        co_await accounts->SignIn();
}

} // namespace

void LeaderboardController::LoadLiveLeaderboard(const QString &leaderboardId)
{
    startTask(this, loadLive(leaderboardId));
}

Task<> LeaderboardController::loadLive(QString leaderboardId)
{
    co_await signIn();
    const auto own = co_await LeaderboardUtilities::GetPlayerEntry(leaderboardId);
    const EntriesRequestResult top = co_await LeaderboardUtilities::GetScores(leaderboardId);
    m_handler->LiveLoadCompleted(own, top);
}

void LeaderboardController::SubmitScore(const QString &leaderboardId, int score, bool loadLiveLeaderboard)
{
    startTask(this, submit(leaderboardId, score, loadLiveLeaderboard));
}

Task<> LeaderboardController::submit(QString leaderboardId, int score, bool loadLive)
{
    co_await signIn();
    const auto own = co_await Platform::services().leaderboards->addScore(leaderboardId, score);
    if (!own) {
        DebugUtils::LogError(
            QStringLiteral("[Leaderboard] Failed to submit player's score to leaderboard %1.").arg(leaderboardId));
        co_return;
    }
    if (!loadLive)
        co_return;
    const EntriesRequestResult top = co_await LeaderboardUtilities::GetScores(leaderboardId);
    m_handler->LiveLoadCompleted(own.value, top);
}

void LeaderboardController::LoadArchivedLeaderboards(const QString &leaderboardId, const DateTime &participationDate)
{
    startTask(this, loadArchived(leaderboardId, participationDate));
}

Task<> LeaderboardController::loadArchived(QString leaderboardId, DateTime participationDate)
{
    co_await signIn();
    const auto versions = co_await LeaderboardUtilities::GetArchivedVersions(leaderboardId);
    if (!versions || versions->results.isEmpty()) {
        DebugUtils::Log(
            QStringLiteral("[Leaderboard] Could not find any archived participation for %1.").arg(leaderboardId));
        co_return;
    }
    const auto &results = versions->results;
    const auto found = std::find_if(results.begin(), results.end(), [&](const Platform::LeaderboardVersion &each) {
        return each.end > participationDate;
    });
    if (found == results.end())
        co_return;
    const QString versionId = found->id;
    const auto entry = co_await LeaderboardUtilities::GetArchivedPlayerEntry(leaderboardId, versionId);
    if (entry)
        m_handler->ArchivedParticipationFound(*entry);
}

} // namespace Pelmora::Leaderboard
