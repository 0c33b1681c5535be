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
    const TimeSpan left = DateTime::fromUnixSeconds(config.endTimestamp) - utcNow();
    m_title = kind ? text(QLatin1String(kind->name)) : QString();
    m_timer = text(QStringLiteral("leaderboard_panel_reset"))
                  .replace(QStringLiteral("%t%"), FormatUtils::GetFormattedTimeLeft(left));
    m_bundle = toVariants(config.rewards.value(0).rewards, TimesAmount);
    emit changed();
    Show();
}

void EventAnnouncementPopup::GoToEvent()
{
    if (!IsShown())
        return;
    Hide();
    LeaderboardEventController::Open();
}

} // namespace Pelmora::Leaderboard
