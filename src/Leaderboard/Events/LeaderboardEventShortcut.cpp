/*
 * Keeps the events button of the main menu in step with the events. CheckButtonVisibility creates
 * the button, sets its countdown and removes it; it runs on menu updates, on timer ticks and after
 * a change of language. Each run decides anew from the current events, so no state has to be
 * carried over except the button and its menu.
 */
#include "Leaderboard/Events/LeaderboardEventShortcut.h"

#include "Engine/Texts.h"
#include "Leaderboard/Events/LeaderboardEventController.h"
#include "Leaderboard/LeaderboardManager.h"
#include "MainMenu/MainMenuController.h"
#include "Shell/GlobalTimerManager.h"
#include "Shell/Notices/MainMenuEvents.h"
#include "Shell/WorldWatch.h"

namespace Pelmora::Leaderboard {

LeaderboardEventShortcut::LeaderboardEventShortcut()
{
    connect(&MainMenuEvents::instance(), &MainMenuEvents::OnMainMenuUpdated, this,
            &LeaderboardEventShortcut::CheckButtonVisibility);
    GlobalTimerManager::Instance()->Subscribe(1, this, &LeaderboardEventShortcut::CheckButtonVisibility);
    keepUpToDate(this, Change::Language, [this] {
        if (m_button)
            m_button->destroy();
        m_button = nullptr; // it is created again in the new language
        CheckButtonVisibility();
    });
}

void LeaderboardEventShortcut::CheckButtonVisibility()
{
    MainMenuController *menu = MainMenuController::Instance();
    // Until the menu and its group exist, there is no place for the button; a later tick tries
    // again.
    if (!menu || !menu->merchandiseGroup)
        return;
    const LeaderboardEventManager &events = LeaderboardManager::Instance()->events();
    const bool isOn = LeaderboardManager::IsEventsAvailable() && !LeaderboardManager::IsLocked();
    const auto countDown = [&](qint64 timestamp, const QString &before) {
        // A new menu needs a button of its own, even if the one for the old menu still exists. In
        // the same menu the button is reused, and only its countdown is set again.
        if (m_menu != menu || !m_button) {
            m_menu = menu;
            m_button = MainMenuButton::Add(menu->merchandiseGroup, QStringLiteral("leaderboardEvents"),
                                           QStringLiteral("Trophies/gold"), text(QStringLiteral("leaderboard_events")),
                                           [] { LeaderboardEventController::Open(); });
        }
        if (m_button)
            m_button->countdownIndicator->SetEndDate(DateTime::fromUnixSeconds(timestamp), before);
    };
    // A running event takes precedence: if one ends in two hours and another starts in one, the
    // button counts down the two hours. Future events alone don't bring up the button.
    if (isOn && !events.CurrentRunningEventConfigs().isEmpty())
        countDown(events.CurrentRunningEventConfigs().first().endTimestamp, {});
    else if (isOn && !events.IncomingEventConfigs().isEmpty())
        countDown(events.IncomingEventConfigs().first().startTimestamp, text(QStringLiteral("events_preview")) + u' ');
    else if (m_button)
        m_button->destroy();
}

} // namespace Pelmora::Leaderboard
