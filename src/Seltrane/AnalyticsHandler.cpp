/*
 * Reports the event's play along two routes and keeps no state. Named events go through send() to
 * the analytics manager, with the language and event id added, while the start and completion of
 * levels go to VGAnalytics as progress. Finishing a level uses both.
 */
#include "Seltrane/AnalyticsHandler.h"

#include "Modules/Analytics/VGAnalytics.h"
#include "Shell/AnalyticsManager.h"

namespace Pelmora::Seltrane::AnalyticsHandler {

namespace {

// Works on its own copy of the parameters, where the two common keys replace any of the same name.
// Without a manager the event is dropped.
void send(const char *event, const QString &language, int eventId, QVariantMap parameters)
{
    parameters.insert(QStringLiteral("language"), language);
    parameters.insert(QStringLiteral("event_id"), eventId);
    if (AnalyticsManager *analytics = AnalyticsManager::Instance())
        analytics->LogVantigoAnalyticsEvent(QLatin1String(event), parameters);
}

// The default score of -1 is what a start sends, as there is no score yet.
void sendProgress(Vantigo::LevelStatus status, const QString &level, int score = -1)
{
    Vantigo::VGAnalytics::NewProgressionEvent(status, QStringLiteral("Seltrane"), level, score);
}

} // namespace

void OnTutorialStepCompleted(const QString &language, int eventId, const QString &stepName)
{
    send("seltrane_tutorial", language, eventId, {{"step", stepName}});
}

void OnLevelStarted(const QString &level)
{
    sendProgress(Vantigo::LevelStatus::Start, level);
}

void OnLevelFinished(const QString &language, int eventId, const QString &level, int score, int scorablesFound,
                     int bonusFound)
{
    send("seltrane_end_level", language, eventId,
         {{"level", level}, {"score", score}, {"scorables", scorablesFound}, {"bonus", bonusFound}});
    // Progress is included here, so calling OnLevelCompleted() as well would report the level
    // twice.
    OnLevelCompleted(level, score);
}

// Here "scorables" and "bonus" count the words still to be found, while in "seltrane_end_level"
// the same keys count those found.
void OnHintUsed(const QString &language, int eventId, const QString &hintId, const QString &payment,
                const QString &level, int remainingScorables, int remainingBonus, int currencyBalance)
{
    send("seltrane_hint_used", language, eventId,
         {{"hint", hintId},
          {"payment", payment},
          {"level", level},
          {"scorables", remainingScorables},
          {"bonus", remainingBonus},
          {"currency_balance", currencyBalance}});
}

void OnEventCompleted(const QString &language, int eventId, int score)
{
    send("seltrane_event_complete", language, eventId, {{"score", score}});
}

void OnLevelCompleted(const QString &level, int score)
{
    sendProgress(Vantigo::LevelStatus::Complete, level, score);
}

} // namespace Pelmora::Seltrane::AnalyticsHandler
