#include "Seltrane/AnalyticsHandler.h"

#include "Modules/Analytics/VGAnalytics.h"
#include "Shell/AnalyticsManager.h"

namespace Pelmora::Seltrane::AnalyticsHandler {

namespace {

void send(const char *event, const QString &language, int eventId, QVariantMap parameters)
{
    parameters.insert(QStringLiteral("language"), language);
    parameters.insert(QStringLiteral("event_id"), eventId);
    if (AnalyticsManager *analytics = AnalyticsManager::Instance())
        analytics->LogVantigoAnalyticsEvent(QLatin1String(event), parameters);
}

} // namespace

void OnTutorialStepCompleted(const QString &language, int eventId, const QString &stepName)
{
    send("seltrane_tutorial", language, eventId, {{"step", stepName}});
}

void OnLevelFinished(const QString &language, int eventId, const QString &level, int score, int scorablesFound,
                     int bonusFound)
{
    send("seltrane_end_level", language, eventId,
         {{"level", level}, {"score", score}, {"scorables", scorablesFound}, {"bonus", bonusFound}});
    sendProgression(level, score);
}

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

void sendProgression(const QString &level, int score)
{
    Vantigo::VGAnalytics::NewProgressionEvent(Vantigo::LevelStatus::Complete, QStringLiteral("Seltrane"), level, score);
}

} // namespace Pelmora::Seltrane::AnalyticsHandler
