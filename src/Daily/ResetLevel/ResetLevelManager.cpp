/*
 * Works out what a reset costs, takes the payment and resets the saved day. The price depends on a
 * saved count of resets and the day it belongs to; a count from another day is treated as zero.
 * One payment runs at a time, and ads and gems end in the same callback, which leads to either the
 * reset or the failure signal.
 */
#include "Daily/ResetLevel/ResetLevelManager.h"

#include "Core/Text/DebugUtils.h"
#include "Core/Text/Utils.h"
#include "Daily/DailySettings.h"
#include "Daily/DailyWordMode.h"
#include "Economy/EconomyManager.h"
#include "Engine/Device.h"
#include "Engine/Json.h"
#include "Engine/Saves.h"
#include "SaveData/DailyDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "Shell/AdManager.h"
#include "Shell/AnalyticsManager.h"
#include "Shell/GameManager.h"
#include "Shell/RemoteConfigManager.h"

namespace Pelmora {

namespace {

QString dayKey(const DateTime &date)
{
    return Utils::GetFormattedDateFromDateTime(date, false);
}

QList<int> readPrices()
{
    const auto prices = parseJson<QList<int>>(DailySettings::ResetPriceTable().toUtf8());
    // One price of 0 or less rejects the whole table, so a reset paid with gems can't become free
    // through a bad setting.
    if (prices && !prices->isEmpty() && *std::min_element(prices->begin(), prices->end()) > 0)
        return *prices;
    DebugUtils::LogError(QStringLiteral("The remote setting reset_price_table cannot be used"));
    return *parseJson<QList<int>>(DailySettings::ResetPriceTable.builtIn);
}

} // namespace

bool ResetPayment::isPossible() const
{
    return isFree || RemoteConfigManager::EnableEconomy();
}

ResetPayment ResetLevelManager::GetPaymentMethod()
{
    if (const QString day = dayKey(today()); saved<DailyDataHandler>().GetLastResetDate() != day) {
        saved<DailyDataHandler>().SetResetPurchaseCount(0);
        saved<DailyDataHandler>().SetLastResetDate(day);
    }
    const int free = DailySettings::FreeResetPerDay();
    const int count = saved<DailyDataHandler>().GetResetPurchaseCount();
    if (m_nextAd.canBeOffered() && count < free)
        return {true, 0};
    const QList<int> prices = readPrices();
    // With one free reset and prices 10, 20 and 30, a count of 1 gives index 0 and costs 10; a
    // count of 3 or more costs 30. If no ad can be offered at a count of 0, the index -1 is raised
    // to 0 and the first price applies.
    return {false, prices[std::clamp(count - free, 0, int(prices.size()) - 1)]};
}

ResetPayment ResetLevelManager::GetPaymentMethod(const DateTime &wordDate)
{
    ResetPayment payment = GetPaymentMethod();
    if (!payment.isFree)
        payment.price = std::min(payment.price, PriceWithoutPass(wordDate).value_or(payment.price));
    return payment;
}

void ResetLevelManager::ResetLevelData(const DateTime &wordDate, int difficulty, const ResetPayment &shown)
{
    if (m_paying)
        return;
    m_paying = true;
    const QString language = GameManager::Instance()->SelectedLanguageName(); // it may change during an ad
    // Remembered now, because after the ad the question would no longer be about the one just
    // shown.
    const bool hasAd = shown.isFree && AdManager::Instance()->IsRewardedReady();
    // The answer may come after this method has returned, so the callback holds copies and does
    // nothing once the manager is gone.
    const auto paid = [=, self = QPointer(this), asked = today()](bool success) {
        if (!self)
            return;
        // Cleared before the outcome is reported, so that a listener can ask for another reset
        // right away.
        self->m_paying = false;
        if (hasAd)
            self->m_nextAd.expect();
        if (success)
            self->reset(language, wordDate, difficulty, asked);
        else
            emit self->OnFailCallback();
    };
    if (shown.isFree)
        AdManager::Instance()->ShowRewarded(paid, placement);
    else
        EconomyManager::Instance()->Use({CurrencyIds::GemsKey, shown.price}, Category::GameReset,
                                        [paid](CurrencyRequest answer) { paid(bool(answer)); });
}

void ResetLevelManager::reset(const QString &language, const DateTime &wordDate, int difficulty, const DateTime &asked)
{
    const SaveAsOne together;
    const QString day = dayKey(today());
    const bool isNewDay = saved<DailyDataHandler>().GetLastResetDate() != day;
    const int before = isNewDay ? 0 : saved<DailyDataHandler>().GetResetPurchaseCount();
    const bool countsToday = asked == today(); // an ad may have run past midnight
    // A reset asked for and finished today adds 1. One asked for before midnight and finished
    // after it adds 0, so it doesn't use up a reset of the new day.
    saved<DailyDataHandler>().SetResetPurchaseCount(before + countsToday);
    saved<DailyDataHandler>().SetLastResetDate(day);

    // Read before the day is reset below. The day must have saved attempts, since the result is
    // dereferenced directly.
    const int attempts = int(saved<DailyDataHandler>().GetAttempts(language, difficulty, wordDate)->size());
    AnalyticsManager::Instance()->ResetLevelPurchaseEvent(language, dayKey(wordDate), difficulty, attempts,
                                                          saved<DailyDataHandler>().GetResetPurchaseCount());
    saved<DailyDataHandler>().ResetLevelData(language, difficulty, dayKey(wordDate));
    keepDayOpen(wordDate, difficulty, language);
    emit OnSuccessCallback();
}

} // namespace Pelmora
