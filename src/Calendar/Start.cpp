/*
 * Connects the calendar with the rest of the game at startup. Scene starts add the result widgets,
 * daily wins record the reward, and two callbacks answer questions from outside: the price of a
 * past day and whether daily progress brings a given currency.
 */
#include "Calendar/CalendarMonth.h"
#include "Calendar/CalendarSettings.h"
#include "Calendar/DailyRewardPerMonth.h"
#include "Calendar/Results/DailyProgressPopups.h"
#include "Core/Lookups/Availability.h"
#include "Daily/DailyWordController.h"
#include "Daily/DailyWordEvents.h"
#include "Daily/ResetLevel/ResetLevelManager.h"
#include "Engine/Device.h"
#include "Engine/Services.h"
#include "Shell/GameManager.h"

namespace Pelmora {

// Before the statistics, so that the player first sees what the game brought.
static void addResultWidgets(DailyWordController *game)
{
    constexpr const char *Widgets = "widgetTemplates";
    QStringList widgets = game->screen->results->property(Widgets).toStringList();
    // Without the statistics widget, indexOf gives -1 and both widgets go to the front. Both use
    // the same place, so the one inserted last comes first: progress, points, statistics.
    const qsizetype place = widgets.indexOf(QStringLiteral("Daily/DailyStatisticsWidget"));
    widgets.insert(std::max<qsizetype>(0, place), QStringLiteral("Calendar/DailyPointRewardWidget"));
    widgets.insert(std::max<qsizetype>(0, place), QStringLiteral("Calendar/DailyProgressWidget"));
    // The list read above is a copy, so it has to be written back.
    game->screen->results->setProperty(Widgets, widgets);
}

void startCalendar(Services &services)
{
    auto &points = services.make<DailyRewardPerMonth>();
    QObject::connect(&DailyWordEvents::instance(), &DailyWordEvents::OnSceneStarted, &points, addResultWidgets);
    // The reward is owed at the win itself, so it doesn't depend on the player waiting for the
    // results.
    QObject::connect(&DailyWordEvents::instance(), &DailyWordEvents::OnDailyWin, &points, [] {
        if (CalendarSettings::DailyProgressEnabled())
            DailyProgressRewardPopup::OweIfEarned();
    });
    ResetLevelManager::Instance()->PriceWithoutPass = [](const DateTime &day) {
        const bool isPast = day < today();
        // Today, future days and days that a pass doesn't open have no price.
        return isPast && isOpenWithPass(day) ? std::optional(calculateGemCost(day, today())) : std::nullopt;
    };
    Availability::SetFeature(
        Availability::FeatureId::DailyProgress,
        [](const QString &currencyId) {
            return CalendarSettings::DailyProgressEnabled() && DailyProgressRewardPopup::reward().id == currencyId;
        },
        [] { GameManager::Instance()->OpenMainMenuOnCalendar(); });
}

} // namespace Pelmora
