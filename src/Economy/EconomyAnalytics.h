/*
 * Declares stateless reporting functions that take their values from the caller, including
 * balances, which they don't look up themselves.
 */
#pragma once

#include "Economy/Category.h"

#include <QString>

// Analytics events for what players earn, spend and buy.
namespace Pelmora::EconomyAnalytics {

void GiveHardCurrencyEvent(const QString &resourceId, int amount, Category category, int totalBalance);
void UseHardCurrencyEvent(const QString &resourceId, int amount, Category category, int totalBalance);

struct Purchase
{
    QString language;
    QString productId;
    // Text that is passed on unchanged, so the caller decides how it is formatted.
    QString price;
    int gemsBalance = 0;
    int randomLetterBalance = 0;
    int keyboardKeysBalance = 0;
    int keyboardCorrectKeysBalance = 0;
    bool hasRemoveAds = false;
};
void ShopInAppPurchaseEvent(const Purchase &purchase);

} // namespace Pelmora::EconomyAnalytics
