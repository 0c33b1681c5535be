#include "Leaderboard/Start.h"

#include "Classic/Results/BoardStanding.h"
#include "Leaderboard/LeaderboardManager.h"
#include "Engine/Device.h"
#include "SaveData/SaveDataManager.h"
#include "Shell/GameManager.h"
#include "Shell/Notices/MainMenuEvents.h"
#include "Tabs/BottomPanelController.h"
#include "Tabs/BottomPanelManager.h"
#include "Tabs/ScreenPanel.h"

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

static TabNotice leaderboardNotice()
{
    const DateTime opened = SaveDataManager::Instance()->CompetitionsDataHandler->LatestPanelOpenTime();
    const int patience = 1 + opened.minute() % 5; // hours until there is something new to see
    const DateTime end = LeaderboardManager::Instance()->GetSoonerEndTime();
    TabNotice notice;
    notice.hasNews = (localNow() - opened).totalHours() >= patience;
    if (end != DateTime::maximum())
        notice.timeLeft = end - utcNow();
    return lockedByLevel(LockedFeatureType::Tournament, notice);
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
    source.selectLeaderboardTab = BottomPanelController::EnableLeaderboardPanelSelection;
    QObject::connect(&MainMenuEvents::instance(), &MainMenuEvents::OnMainMenuUpdated, &boards,
                     &LeaderboardManager::ShowFlow);
    QObject::connect(&MainMenuEvents::instance(), &MainMenuEvents::OnMainMenuUpdated, &boards,
                     &LeaderboardManager::CheckEvents);
    QObject::connect(&boards, &LeaderboardManager::changed, &boards, &BottomPanelController::RefreshSetup);
    BottomPanelManager::Instance()->RegisterPanelToDictionary(services.make<ScreenPanel>(PageRecord{
        PanelType::leaderboard, QStringLiteral("Leaderboard/LeaderboardPanel"), PageRecord::Right, leaderboardNotice}));
    services.atEnd([] { boardStandingSource() = {}; });
}

} // namespace Pelmora
