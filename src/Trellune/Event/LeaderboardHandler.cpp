#include "Trellune/Event/LeaderboardHandler.h"

#include "Core/Text/DebugUtils.h"
#include "Engine/Device.h"

namespace Pelmora::Trellune {

void LeaderboardHandler::LoadLive()
{
    constexpr double SecondsBetweenLoads = 900;
    if ((utcNow() - m_lastRefresh).totalSeconds() < SecondsBetweenLoads)
        return;
    m_lastRefresh = utcNow();
    m_controller.LoadLiveLeaderboard(LeaderboardId());
}

void LeaderboardHandler::Clear()
{
    LiveEntry.reset();
    LiveEntriesResult = {};
    m_lastRefresh = {};
}

void LeaderboardHandler::SubmitScore(int score)
{
    m_controller.SubmitScore(LeaderboardId(), score, true);
}

void LeaderboardHandler::LoadArchived(const DateTime &lastParticipationTime)
{
    m_controller.LoadArchivedLeaderboards(LeaderboardId(), lastParticipationTime);
}

void LeaderboardHandler::LiveLoadCompleted(const std::optional<Leaderboard::LeaderboardEntry> &playerEntry,
                                           const Leaderboard::EntriesRequestResult &topPlayers)
{
    if (topPlayers.entries.isEmpty()) {
        m_lastRefresh = {}; // the next visit tries again
        return;
    }
    m_lastRefresh = utcNow();
    LiveEntry = playerEntry;
    LiveEntriesResult = topPlayers;
    emit changed();
}

void LeaderboardHandler::ArchivedParticipationFound(const Leaderboard::LeaderboardVersionEntry &playerEntry)
{
    DebugUtils::Log(QStringLiteral("[Trellune] Leaderboard participation found!"));
    emit resultFound(playerEntry);
}

// Matches entries by id, because another player may have the same name.
void LeaderboardHandler::OnNameChanged(const QString &playerName)
{
    if (!LiveEntry)
        return;
    LiveEntry->playerName = playerName;
    for (Leaderboard::LeaderboardEntry &entry : LiveEntriesResult.entries) {
        if (entry.playerId == LiveEntry->playerId)
            entry.playerName = playerName;
    }
    emit changed();
}

} // namespace Pelmora::Trellune
