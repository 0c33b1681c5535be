#include "Leaderboard/LeaderboardPanel.h"

#include "Calendar/DailyWordCalendarReworked.h"
#include "Core/GameEvents/GameEventsManager.h"
#include "Core/Popups/SimplePopup.h"
#include "Core/Text/FormatUtils.h"
#include "Engine/Device.h"
#include "Engine/Stage.h"
#include "Engine/Texts.h"
#include "Leaderboard/BoardRows.h"
#include "Leaderboard/LeaderboardSettings.h"
#include "Leaderboard/ResultPopup.h"
#include "Platform/Accounts.h"
#include "Platform/Services.h"
#include "SaveData/SaveDataManager.h"
#include "Shell/GameManager.h"
#include "Shell/Notices/NoticePopup.h"
#include "Tabs/BottomPanelController.h"

namespace Pelmora::Leaderboard {

void LeaderboardPanel::enabled()
{
    View::enabled();
    LeaderboardManager *manager = LeaderboardManager::Instance();
    connect(manager, &LeaderboardManager::changed, this, &LeaderboardPanel::refresh, Qt::UniqueConnection);
    refresh();
    startTask(this, followTheClock());
    if (!Platform::services().accounts->isSignedIn())
        emit GameManager::Instance()->ShowNoConnectionPopup();
    GameEventsManager::Instance()->LeaderboardPanelOpen();
    manager->ShowFlow();
}

void LeaderboardPanel::disabled()
{
    if (GameEventsManager *events = GameEventsManager::Instance())
        events->LeaderboardPanelClose();
    View::disabled();
}

// While boards load, and when there is none to show, the page waits.
void LeaderboardPanel::refresh()
{
    if (!isActiveInHierarchy())
        return;
    m_loading = !LeaderboardManager::Instance()->IsReady() || tabs().isEmpty();
    if (!m_loading)
        display();
    emit changed();
    UpdateTimer();
}

void LeaderboardPanel::display()
{
    if (m_currentGameMode == GameMode::Invalid || !isBoardOpen(m_currentGameMode))
        m_currentGameMode = GameMode(tabs().first().toMap()[QStringLiteral("mode")].toInt());
    Saved::LeaderboardDataHandler &saves = *SaveDataManager::Instance()->CompetitionsDataHandler;
    if (!saves.GetCompletedFTUE()) {
        saves.SetCompletedFTUE(true);
        if (!LeaderboardManager::IsEventsAvailable())
            ShowInfoPopup();
    }
    saves.SetLatestPanelOpenTime(localNow());
    BottomPanelController::RefreshSetup();
}

// --- What is shown ---

QVariantList LeaderboardPanel::tabs() const
{
    QVariantList tabs;
    for (const BoardKind &kind : boardKinds()) {
        if (isBoardOpen(kind.mode)) {
            tabs.append(QVariantMap{{"mode", int(kind.mode)},
                                    {"name", text(QLatin1String(kind.name))},
                                    {"icon", QLatin1String(kind.icon)}});
        }
    }
    return tabs;
}

QVariantList LeaderboardPanel::rows() const
{
    return m_loading ? QVariantList() : boardRows(m_currentGameMode);
}

QVariantMap LeaderboardPanel::own() const
{
    return m_loading ? QVariantMap() : ownRow(m_currentGameMode);
}

QString LeaderboardPanel::unrankedMessage() const
{
    return text(QLatin1String(boardKind(m_currentGameMode).unrankedMessage));
}

QUrl LeaderboardPanel::flag()
{
    return GameManager::Instance()->GetCurrentFlag();
}

// --- The clock ---

DateTime LeaderboardPanel::shownEnd() const
{
    const LeaderboardManager &manager = *LeaderboardManager::Instance();
    const auto event = manager.events().GetAvailableEvent(boardKind(m_currentGameMode).eventType);
    return LeaderboardManager::IsEventsAvailable() && event ? DateTime::fromUnixSeconds(event->endTimestamp)
                                                            : manager.GetSoonerEndTime();
}

double LeaderboardPanel::UpdateTimer()
{
    const DateTime end = shownEnd();
    const TimeSpan left = end - utcNow();
    if (left.ticks() < 0 || end == DateTime::maximum())
        m_timer = text(QStringLiteral("leaderboard_calculating_results"));
    else
        m_timer = text(QStringLiteral("leaderboard_panel_reset"))
                      .replace(QStringLiteral("%t%"), FormatUtils::GetFormattedTimeLeft(left));
    m_isOutOfTime = left.totalSeconds() <= LeaderboardSettings::LeaderboardTournamentOutOfTime();
    emit ticked();
    return left.totalHours() < 1 ? 1 : 60; // nothing smaller is shown
}

Task<> LeaderboardPanel::followTheClock()
{
    while (true)
        co_await realSeconds(UpdateTimer());
}

// --- What the player does ---

void LeaderboardPanel::ShowEntries(int mode)
{
    m_currentGameMode = GameMode(mode);
    emit changed();
    UpdateTimer();
}

void LeaderboardPanel::OpenRewardsPopup(int rank)
{
    const Reward reward = rewardOf(m_currentGameMode, rank);
    auto *popup = createView<SimplePopup>(QStringLiteral("Leaderboard/BundleDetailsPopup"),
                                          Stage::instance().layer(Stage::Layer::Popups),
                                          {{"iconName", reward.iconName}, {"bundle", toVariants(reward.bundle)}});
    if (popup) {
        popup->HideAction = [popup] { popup->destroy(); };
        popup->Show();
    }
}

void LeaderboardPanel::ShowInfoPopup()
{
    showNotice({.icon = "UI/trophy", .title = "leaderboard_help_title", .message = "leaderboard_help_message"});
}

void LeaderboardPanel::Play()
{
    GameManager &game = *GameManager::Instance();
    switch (m_currentGameMode) {
    case GameMode::Daily:
        BottomPanelController::EnableHomePanelSelection();
        return DailyWordCalendarReworked::Open();
    case GameMode::Endless:
        return game.EnterEndlessMode();
    case GameMode::WordRun:
        return game.EnterWordRunMode();
    case GameMode::Trellune:
    case GameMode::Seltrane:
        BottomPanelController::EnableHomePanelSelection(); // its button is there while it runs
        return;
    case GameMode::Invalid:
        return;
    }
}

} // namespace Pelmora::Leaderboard
