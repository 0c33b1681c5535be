#include "Leaderboard/LeaderboardMainButton.h"

#include "Core/Widgets/Clicks.h"
#include "Engine/Device.h"
#include "Leaderboard/LeaderboardManager.h"
#include "Leaderboard/LeaderboardSettings.h"
#include "MainMenu/MainMenuController.h"
#include "SaveData/LeaderboardDataHandler.h"
#include "SaveData/SaveDataManager.h"

namespace Pelmora::Leaderboard {

void LeaderboardMainButton::RefreshInMenu()
{
    const MainMenuController *menu = MainMenuController::Instance();
    if (!menu || !menu->metaGroup)
        return;
    auto *shown = findChildView<LeaderboardMainButton>(menu->metaGroup);
    if (LeaderboardSettings::BottomPanelEnabled() == 1) {
        if (shown)
            shown->destroy();
        return;
    }
    if (!shown)
        shown = createView<LeaderboardMainButton>(QStringLiteral("Leaderboard/MainButton"), menu->metaGroup);
    if (shown)
        shown->Refresh();
}

void LeaderboardMainButton::started()
{
    AddClickListener(m_button->button, this, [this] { open(); });
    startTask(this, followTheClock());
}

void LeaderboardMainButton::Refresh()
{
    m_isLocked = LeaderboardManager::IsLocked();
    const DateTime opened = saved<Saved::LeaderboardDataHandler>().LatestPanelOpenTime();
    m_button->notification->setVisible(!m_isLocked && (localNow() - opened).totalHours() >= randomInt(1, 6));
    TimerUpdate();
}

int LeaderboardMainButton::outOfTime()
{
    return LeaderboardSettings::LeaderboardMainButtonOutOfTime();
}

void LeaderboardMainButton::TimerUpdate()
{
    const DateTime end = LeaderboardManager::Instance()->GetSoonerEndTime();
    const TimeSpan left = end - utcNow();
    m_isLoading = !m_isLocked && (end == DateTime::maximum() || left.ticks() <= 0);
    if (!m_isLoading)
        m_countdown->SetTimeSpan(left);
    emit changed();
}

Task<> LeaderboardMainButton::followTheClock()
{
    while (true) {
        TimerUpdate();
        co_await realSeconds(1);
    }
}

void LeaderboardMainButton::open()
{
    if (m_isLocked)
        return LeaderboardManager::Instance()->OpenLockPopup();
    m_button->notification->setVisible(false);
    LeaderboardManager::Instance()->OpenLeaderboardPanel();
}

} // namespace Pelmora::Leaderboard
