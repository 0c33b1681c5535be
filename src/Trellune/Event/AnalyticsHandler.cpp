#include "Trellune/Event/AnalyticsHandler.h"

#include "Modules/Analytics/VGAnalytics.h"
#include "Platform/Accounts.h"
#include "Platform/Services.h"
#include "Shell/AnalyticsManager.h"

namespace Pelmora::Trellune::AnalyticsHandler {

namespace {

using Status = Vantigo::LevelStatus;

void send(const char *event, const QVariantMap &parameters)
{
    if (AnalyticsManager *analytics = AnalyticsManager::Instance())
        analytics->LogVantigoAnalyticsEvent(QLatin1String(event), parameters);
}

void sendProgress(Status status, const QString &step)
{
    Vantigo::VGAnalytics::NewProgressionEvent(status, QStringLiteral("Trellune"), step);
}

} // namespace

void OnTutorialStepCompleted(const QString &language, int eventId, const QString &stepName)
{
    send("trellune_tutorial", {{"language", language}, {"event_id", eventId}, {"step", stepName}});
}

void OnLevelStarted(int level)
{
    sendProgress(Status::Start, QString::number(level));
}

void OnLevelRetried(int level)
{
    sendProgress(Status::Fail, QString::number(level));
}

void OnLevelFinished(const QString &language, int eventId, bool didWin, int level, int totalSwaps, int remainingSwaps)
{
    send("trellune_end_level", {{"language", language},
                                {"event_id", eventId},
                                {"didWin", didWin ? "victory" : "loss"},
                                {"level", level},
                                {"total_swaps", totalSwaps},
                                {"remaining_swaps", remainingSwaps}});
    sendProgress(didWin ? Status::Complete : Status::Fail, QString::number(level));
}

void OnTowerCompleted(const QString &language, int eventId)
{
    send("trellune_tower_complete", {{"language", language}, {"event_id", eventId}});
    sendProgress(Status::Complete, QStringLiteral("Tower"));
}

void OnLivesPurchased(const QString &language, int eventId, int level, const QString &payment)
{
    send("trellune_lives_purchased",
         {{"language", language}, {"event_id", eventId}, {"level", level}, {"payment", payment}});
}

void OnEndGamePurchase(const QString &language, int level, int purchaseCount, const QString &payment, int totalSwaps)
{
    send("trellune_end_game_purchase", {{"language", language},
                                        {"level", level},
                                        {"purchase_count", purchaseCount},
                                        {"payment", payment},
                                        {"total_swaps", totalSwaps}});
}

void OnHintUsed(const QString &language, int eventId, const QString &hintId, const QString &payment, int level,
                int currentSwaps, int totalSwaps, int currencyBalance)
{
    send("trellune_hint_used", {{"language", language},
                                {"event_id", eventId},
                                {"hint", hintId},
                                {"payment", payment},
                                {"level", level},
                                {"current_swaps", currentSwaps},
                                {"total_swaps", totalSwaps},
                                {"currency_balance", currencyBalance}});
}

void OnPlayerRanked(int eventId, int rank)
{
    send("trellune_player_ranked",
         {{"event_id", eventId}, {"rank", rank}, {"auth_id", Platform::services().accounts->playerId()}});
}

void OnOutOfLives(const QString &language, int eventId, int level)
{
    send("trellune_out_of_lives", {{"language", language}, {"event_id", eventId}, {"level", level}});
    sendProgress(Status::Fail, QStringLiteral("OutOfLives at level%1").arg(level));
}

} // namespace Pelmora::Trellune::AnalyticsHandler
