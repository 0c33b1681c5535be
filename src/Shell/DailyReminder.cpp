/*
 * Keeps the reminder scheduled only while the game is paused: pausing schedules it, resuming
 * cancels it. Both use the same id, which is how cancel() finds what schedule() has set.
 */
#include "Shell/DailyReminder.h"

#include "Engine/Device.h"
#include "Engine/FrameLoop.h"
#include "Engine/LineBreaks.h"
#include "Engine/Texts.h"
#include "Platform/Notifications.h"
#include "Platform/Services.h"

namespace Pelmora {

namespace {

const QString ReminderId = QStringLiteral("daily_word");
constexpr double Hour = 10; // late enough to wake nobody

} // namespace

DailyReminder::DailyReminder(QObject *parent) : QObject(parent)
{
    // A reminder from an earlier run may still be waiting when the game starts anew.
    cancel();
    connect(&FrameLoop::instance(), &FrameLoop::paused, this, &DailyReminder::schedule);
    connect(&FrameLoop::instance(), &FrameLoop::resumed, this, &DailyReminder::cancel);
}

void DailyReminder::schedule()
{
    // Counts from the day of the pause: leaving on 10 March at 23:00 gives 11 March at 10:00.
    Platform::services().notifications->schedule({.id = ReminderId,
                                                  .title = plainText(text(QStringLiteral("daily_reminder_title"))),
                                                  .text = plainText(text(QStringLiteral("daily_reminder_message"))),
                                                  .when = today().addDays(1).addSeconds(Hour * 3600)});
}

void DailyReminder::cancel()
{
    Platform::services().notifications->cancel(ReminderId);
}

} // namespace Pelmora
