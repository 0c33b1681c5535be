/*
 * Sends economy events to two analytics back ends. Earnings and spendings share one path that
 * builds a single map for both, while a purchase builds two maps that differ in their fields. All
 * of them end in send(), which keeps no state.
 */
#include "Economy/EconomyAnalytics.h"

#include "Shell/AnalyticsManager.h"

#include <QMetaEnum>

namespace Pelmora::EconomyAnalytics {

namespace {

void send(const QString &event, const QVariantMap &parameters, const QVariantMap &designFields)
{
    // Without an AnalyticsManager the event is dropped, not queued.
    if (AnalyticsManager *analytics = AnalyticsManager::Instance()) {
        analytics->LogCloudAnalyticsEvent(event, parameters);
        analytics->LogVantigoAnalyticsEvent(event, designFields);
    }
}

void sendMovement(const QString &event, const QString &resourceId, int amount, Category category, int totalBalance)
{
    // The category travels as the name of its enumerator, so renaming one changes the reported
    // value.
    const QVariantMap parameters{
        {"resource_id", resourceId},
        {"amount", amount},
        {"category", QString::fromLatin1(QMetaEnum::fromType<Category>().valueToKey(int(category)))},
        {"currentBalance", totalBalance},
    };
    send(event, parameters, parameters);
}

} // namespace

void GiveHardCurrencyEvent(const QString &resourceId, int amount, Category category, int totalBalance)
{
    sendMovement(QStringLiteral("economy_earning"), resourceId, amount, category, totalBalance);
}

void UseHardCurrencyEvent(const QString &resourceId, int amount, Category category, int totalBalance)
{
    // The amount stays positive: spending 30 of 100 gems reports amount 30 and currentBalance 70.
    sendMovement(QStringLiteral("economy_spending"), resourceId, amount, category, totalBalance);
}

void ShopInAppPurchaseEvent(const Purchase &purchase)
{
    QVariantMap fields{
        {"language", purchase.language},
        {"productId", purchase.productId},
        {"price", purchase.price},
        {"hc_balance", purchase.gemsBalance},
        {"hintRandomLetter_balance", purchase.randomLetterBalance},
        {"hintKeyboardKeys_balance", purchase.keyboardKeysBalance},
    };
    // Copied before the two maps diverge: one gets another balance and a bool, the other the same
    // flag as the text True or False.
    QVariantMap parameters = fields;
    parameters.insert("hintKeyboardCorrectKeys_balance", purchase.keyboardCorrectKeysBalance);
    parameters.insert("hasRemoveAds", purchase.hasRemoveAds);
    fields.insert("removeAds", purchase.hasRemoveAds ? QStringLiteral("True") : QStringLiteral("False"));
    send(QStringLiteral("iap_purchased"), parameters, fields);
}

} // namespace Pelmora::EconomyAnalytics
