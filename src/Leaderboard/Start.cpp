#include "Leaderboard/Start.h"

#include "Classic/Results/BoardStanding.h"
#include "Leaderboard/LeaderboardManager.h"
#include "Shell/GameManager.h"

namespace Pelmora {

using Leaderboard::LeaderboardEventType;
using Leaderboard::LeaderboardManager;

static std::optional<BoardStanding> latestStanding()
{
    const auto &latest = LeaderboardManager::Instance()->LatestSubmitionData();
    if (!latest)
        return {};
    BoardStanding standing{latest->GameMode, latest->PointsAdded, latest->DataSynched, {}};
    if (const auto &entry = latest->PlayerEntry)
        standing.place = {entry->rank, latest->RankBefore.value_or(entry->rank), entry->score};
    return standing;
}

void startLeaderboard(Services &services)
{
    auto &boards = services.make<LeaderboardManager>();
    GameManager::Instance()->LanguageSteps.append([&boards](const QString &language) { boards.Initialize(language); });

    BoardStandingSource &source = boardStandingSource();
    source.latest = latestStanding;
    source.isLocked = LeaderboardManager::IsLocked;
    source.hasDailyWordEvent = [&boards] {
        return boards.events().IsLeaderboardEventAvailable(LeaderboardEventType::DailyWord);
    };
    services.atEnd([] { boardStandingSource() = {}; });
}

} // namespace Pelmora
