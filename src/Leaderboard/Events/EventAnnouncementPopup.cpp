/*
 * Fills the popup from an event's configuration and starts a task that rewrites the remaining time
 * about once a second, while its button leads on to the events screen.
 */
#include "Leaderboard/Events/EventAnnouncementPopup.h"

#include "Core/Text/FormatUtils.h"
#include "Engine/Device.h"
#include "Engine/Texts.h"
#include "Leaderboard/Boards.h"
#include "Leaderboard/Events/LeaderboardEventController.h"
#include "Leaderboard/ResultPopup.h"

namespace Pelmora::Leaderboard {

void EventAnnouncementPopup::EnablePanel(const LeaderboardEventConfig &config)
{
    const BoardKind *kind = boardKindOfEvent(config.eventName);
    m_title = kind ? text(QLatin1String(kind->name)) : QString();
    // Only the first reward entry is shown.
    m_bundle = toVariants(config.rewards.value(0).rewards, TimesAmount);
    emit changed();
    Show();
    startTask(this, followTheClock(DateTime::fromUnixSeconds(config.endTimestamp)));
}

Task<> EventAnnouncementPopup::followTheClock(DateTime end)
{
    while (true) {
        m_timer = text(QStringLiteral("leaderboard_event_ends"))
                      .replace(QStringLiteral("%t%"), FormatUtils::GetFormattedTimeLeft(end - utcNow()));
        // Sent before the wait, so that the first text doesn't come a second late.
        emit ticked();
        co_await realSeconds(1);
    }
}

void EventAnnouncementPopup::GoToEvent()
{
    // A late tap on a popup that is no longer shown must not open the events screen.
    if (!IsShown())
        return;
    Hide();
    LeaderboardEventController::Open();
}

} // namespace Pelmora::Leaderboard
