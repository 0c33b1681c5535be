/*
 * Turns what happens in the game into named events with parameters and passes them to the
 * analytics services. Many methods only build a parameter map for send(), which reports to
 * Firebase and to the cloud analytics. Finished levels take the way through sendLevel(), which
 * adds common parameters and a progression event. Milestones such as a finished game or a purchase
 * also go to the attribution service through LogAttributionEvent(). Event and parameter names are
 * plain strings that the services store as they are, so a renamed one appears there as a new one.
 */
#include "Shell/AnalyticsManager.h"

#include "Core/Text/DebugUtils.h"
#include "Modules/Analytics/VGFireBase.h"
#include "Modules/Base/Switches.h"
#include "Modules/Core/VGCore.h"
#include "Modules/MMP/VGAdjust.h"
#include "Modules/UserConsent/VGUserConsent.h"
#include "Platform/Analytics.h"
#include "Platform/Attribution.h"
#include "Platform/CloudSuite.h"
#include "Platform/Phone.h"
#include "Platform/Services.h"
#include "Shell/AdManager.h"
#include "Shell/ShellSources.h"

namespace Pelmora {

using Platform::services;
using Vantigo::CustomFields;
using Vantigo::LevelStatus;
using Vantigo::VGAdjust;
using Vantigo::VGAnalytics;
using Vantigo::VGFireBase;
using Vantigo::VGUserConsent;

namespace {

// Shared by the events with a "result" parameter, so that they all use the same two words.
QString outcome(bool didWin)
{
    return didWin ? QStringLiteral("victory") : QStringLiteral("loss");
}

// Reports the enumerator's own identifier, so renaming one in the code changes the reported value.
// For a number without an enumerator, valueToKey() returns null and the result is an empty string.
QString nameOf(GameMode mode)
{
    return QString::fromLatin1(QMetaEnum::fromType<GameMode>().valueToKey(int(mode)));
}

CustomFields toFields(const QVariantMap &parameters)
{
    CustomFields fields;
    for (auto each = parameters.begin(); each != parameters.end(); ++each)
        fields.insert(each.key(), each.value());
    return fields;
}

// Sends an event to all analytics services.
void send(const char *name, QVariantMap parameters)
{
    const QString event = QLatin1String(name);
    // Firebase is optional. Without its module, the event still goes to the cloud analytics.
    if (VGFireBase::HasInstance())
        VGFireBase::Instance().SendDesignEventDictio(event, toFields(parameters));
    AnalyticsManager::Instance()->LogCloudAnalyticsEvent(event, parameters);
}

// Reports a level in two ways: as an event with parameters, and as a progression event that is
// either Complete or Fail. For example, endless level 12 finished with 4 attempts sends
// "endless_level_complete" with attempts 4, level 12, the language and the online state, followed
// by Complete for the world "Endless" and the level "12".
void sendLevel(const char *name, const QString &world, const QString &language, int level, bool didWin,
               QVariantMap parameters)
{
    // Changes only this function's own copy of the map. These three keys win: insert() replaces a
    // value that the caller has passed under the same key.
    parameters.insert({{"language", language}, {"level", level}, {"isOnline", services().phone->isOnline()}});
    send(name, parameters);
    VGAnalytics::NewProgressionEvent(didWin ? LevelStatus::Complete : LevelStatus::Fail, world, QString::number(level));
}

void attribute(const char *event, const QVariantMap &parameters = {})
{
    AnalyticsManager::Instance()->LogAttributionEvent(QLatin1String(event), parameters);
}

} // namespace

// An event that comes before the cloud services are initialized is dropped with a log message. It
// isn't kept for later, so early events are missing there even if Firebase has received them.
void AnalyticsManager::LogCloudAnalyticsEvent(const QString &eventName, const QVariantMap &parameters)
{
    // The lambda copies the name and the parameters, so it doesn't depend on the caller's objects
    // when Report() runs it.
    if (services().cloud->isInitialized())
        VGUserConsent::Report([=] { services().cloudAnalytics->record(eventName, parameters); });
    else
        DebugUtils::Log(QStringLiteral("Cloud analytics are not initialized. Skipping event %1").arg(eventName));
}

// send() doesn't lead here. InAppPurchaseEvent() calls this directly.
void AnalyticsManager::LogVantigoAnalyticsEvent(const QString &eventName, const QVariantMap &parameters)
{
    if (parameters.isEmpty())
        VGAnalytics::NewDesignEvent(eventName);
    else
        VGAnalytics::NewDesignEvent(eventName, toFields(parameters));
}

// From attribute(), the token is a readable event name such as "end_game".
void AnalyticsManager::LogAttributionEvent(const QString &token, const QVariantMap &parameters)
{
    // The conditions are inside the lambda, so they are judged when Report() runs it, not when the
    // event is logged.
    VGUserConsent::Report([=] {
        // Without a VGAdjust instance, there is no switch to respect and tracking counts as on.
        const bool isOff = VGAdjust::HasInstance() && isSwitchedOff(VGAdjust::Instance());
        // Full consent is required only if VGCore exists. With VGCore but without full consent,
        // nothing is tracked; without VGCore, the switch alone decides.
        if (!isOff && (!Vantigo::VGCore::HasInstance() || VGUserConsent::IsFullConsentGiven()))
            services().attribution->trackEvent(token, parameters);
    });
}

// Reaches only the services behind send(). The attribution event of the same name comes from
// SendEndGameEventOnAdjust(), which this method doesn't call.
void AnalyticsManager::EndGameEvent(bool didWin, int attempts, const QString &language, int difficulty,
                                    const QString &date, int streak, int maxStreak)
{
    send("end_game", {{"result", outcome(didWin)},
                      {"attempts", attempts},
                      {"language", language},
                      {"difficulty", difficulty},
                      {"date", date},
                      {"streak", streak},
                      {"max_streak", maxStreak},
                      {"isOnline", services().phone->isOnline()}});
}

// Endless levels are reported only as won, so the progression event is always Complete. Each one
// raises two attribution events, the general "end_game" and "endless_complete", so endless levels
// are included in the count of the first.
void AnalyticsManager::CompleteEndlessLevelEvent(const QString &language, int level, int attemptsCount)
{
    sendLevel("endless_level_complete", "Endless", language, level, true, {{"attempts", attemptsCount}});
    SendEndGameEventOnAdjust();
    attribute("endless_complete");
}

// Raises no attribution event, so tutorial levels don't add to "end_game" there.
void AnalyticsManager::CompleteFtueTutorialLevelEvent(const QString &language, int level, int attemptsCount)
{
    sendLevel("FTUETutorial_level_complete", "FTUETutorial", language, level, true, {{"attempts", attemptsCount}});
}

// Lost levels are reported too, with the result "loss" and the progression status Fail. Unlike the
// endless and normal modes, this one sends no "end_game" to the attribution service.
void AnalyticsManager::CompleteWordRunLevelEvent(const QString &language, int level, bool didWin, int attemptsCount,
                                                 int maxStreak, int difficulty)
{
    sendLevel("wordrun_level_complete", "WordRun", language, level, didWin,
              {{"result", outcome(didWin)},
               {"attempts", attemptsCount},
               {"max_streak", maxStreak},
               {"difficulty", difficulty}});
}

void AnalyticsManager::CompleteNormalModeLevelEvent(const QString &language, int level, bool didWin, int attempts,
                                                    int maxStreak, int difficulty)
{
    sendLevel(
        "normalMode_level_complete", "NormalMode", language, level, didWin,
        {{"result", outcome(didWin)}, {"attempts", attempts}, {"max_streak", maxStreak}, {"difficulty", difficulty}});
    // Independent of didWin: a lost game is also a finished one.
    SendEndGameEventOnAdjust();
}

void AnalyticsManager::SendEndGameEventOnAdjust()
{
    attribute("end_game");
}

// Compares for equality, so it needs the running total after each completed word. Totals of 4, 5
// and 6 send the first milestone once, at 5. A jump from 4 to 6 would miss it, and a second call
// with 5 would send it again. After the first day, nothing is sent.
void AnalyticsManager::CheckDayZeroRetentionGameplayEvents(int completedWordsCount)
{
    if (!shellSources().isFirstDay())
        return;
    if (completedWordsCount == 5)
        attribute("day_zero_5_words_completed");
    else if (completedWordsCount == 8)
        attribute("day_zero_8_words_completed");
}

void AnalyticsManager::GameCompletedDuringFirstSessionEvent(GameMode mode, const QString &language, int /*difficulty*/,
                                                            bool didWin)
{
    send("ftue_first_session_game_completed",
         {{"game_mode", nameOf(mode)}, {"language", language}, {"result", outcome(didWin)}});
}

void AnalyticsManager::OnFTUEGameFinishedEvent(bool didWin, int attempts, const QString &language, int difficulty,
                                               const QString &date)
{
    send("ftue_tutorial_game_completed", {{"result", outcome(didWin)},
                                          {"attempts", attempts},
                                          {"language", language},
                                          {"difficulty", difficulty},
                                          {"date", date}});
}

void AnalyticsManager::OnFTUEStepCompletedEvent(const QString &step)
{
    send("ftue_step_completed", {{"step", step}});
}

void AnalyticsManager::HintUsedEvent(const QString &language, const QString &gameMode, int difficulty,
                                     const QString &level, HintType hint, const QString &paymentType, int attemptsCount,
                                     int currentBalance)
{
    // The hint is reported by its enumerator's identifier, as in nameOf(), so renaming an
    // enumerator changes the data.
    send("hint_used", {{"language", language},
                       {"game_mode", gameMode},
                       {"difficulty", difficulty},
                       {"level", level},
                       {"hint", QString::fromLatin1(QMetaEnum::fromType<HintType>().valueToKey(hint))},
                       {"payment_type", paymentType},
                       {"attempts", attemptsCount},
                       {"balance", currentBalance}});
}

void AnalyticsManager::EndGamePurchaseEvent(const QString &language, const QString &date, int difficulty,
                                            int currentAttempts, int purchaseCount, const QString &gameMode)
{
    send("end_game_purchase", {{"language", language},
                               {"date", date},
                               {"difficulty", difficulty},
                               {"attempts", currentAttempts},
                               {"purchase_count", purchaseCount},
                               {"game_mode", gameMode}});
}

// Look for it in the services as "game_reset". Its parameters are those of "end_game_purchase"
// without the game mode.
void AnalyticsManager::ResetLevelPurchaseEvent(const QString &language, const QString &date, int difficulty,
                                               int currentAttempts, int purchaseCount)
{
    send("game_reset", {{"language", language},
                        {"date", date},
                        {"difficulty", difficulty},
                        {"attempts", currentAttempts},
                        {"purchase_count", purchaseCount}});
}

void AnalyticsManager::OnPlayerCollectDailyProgressRewardEvent(bool isDouble)
{
    send("daily_progress_reward_collect", {{"double_reward", isDouble}});
}

void AnalyticsManager::OnPlayerOpenShopEvent()
{
    // A callable that takes a currency id, so the balances are those at the moment of this event.
    // While there is no AdManager, has_remove_ads is reported as false.
    const auto &balance = shellSources().balance;
    send("shop_opened", {{"gem_balance", balance("GEM")},
                         {"hint_reveal_letter_balance", balance("HINT_REVEAL_LETTER")},
                         {"hint_reveal_keyboard_balance", balance("HINT_REVEAL_KEYBOARD")},
                         {"has_remove_ads", AdManager::Instance() && AdManager::Instance()->OwnsRemoveAds()}});
}

// Goes to the attribution service and to VGAnalytics instead of through send(). Both get the same
// map under the same name, so their figures for a purchase can be compared.
void AnalyticsManager::InAppPurchaseEvent(const QString &transactionId, const QString &realMoneyPurchaseId,
                                          double price, const QString &currency)
{
    const QVariantMap purchase{{"transaction_id", transactionId},
                               {"product_id", realMoneyPurchaseId},
                               {"price", price},
                               {"currency", currency}};
    attribute("purchase", purchase);
    LogVantigoAnalyticsEvent(QStringLiteral("purchase"), purchase);
}

void AnalyticsManager::SocialChallengeSendEvent(const QString &language, int difficulty)
{
    send("social_challenge_send", {{"language", language}, {"difficulty", difficulty}});
}

// Carries the language and difficulty like "social_challenge_send", so that sent and completed
// challenges can be set against each other. Only this event has a result.
void AnalyticsManager::SocialChallengeCompleteEvent(bool didWin, int attempts, const QString &language, int difficulty)
{
    send("social_challenge_complete",
         {{"result", outcome(didWin)}, {"attempts", attempts}, {"language", language}, {"difficulty", difficulty}});
}

} // namespace Pelmora
