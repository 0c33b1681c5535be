/*
 * Keeps the keys of the store's remote settings in one place, some with a built-in value beside
 * them. Calling a setting reads it; the winter pack also falls back on the built-in text when a
 * time isn't a number.
 */
#pragma once

#include "Shell/RemoteSetting.h"

// Remote settings.
namespace Pelmora::StoreSettings {

inline constexpr BoolSetting EnableInterOnShopEnter{"enable_interstitial_on_shop_enter", true};
inline constexpr BoolSetting EnableInterOnShopExit{"enable_interstitial_on_shop_exit", true};
inline constexpr DocumentSetting ShopConfig{"shop_config"};
inline constexpr TextSetting ShopMainBanner{"shop_main_banner", R"({"mainBannerLocKey":"","mainBannerSpriteName":""})"};
inline constexpr BoolSetting FirstPurchaseRewardEnabled = publisherSwitch("FirstPurchaseRewardEnabled");
inline constexpr BoolSetting HardCurrencySaleEnabled = publisherSwitch("HardCurrencySaleEnabled");
inline constexpr TextSetting HardCurrencyConfig{"hard_currency_sale_config"};
inline constexpr TextSetting ExchangeStoreConfig{"exchange_store_config"};
inline constexpr BoolSetting ChristmasThemePackEnabled = publisherSwitch("ChristmasThemePackEnabled");
// Unix seconds, as text because an int is too small from 2038 on.
inline constexpr TextSetting WinterPackStarttime{"WinterPackStarttime", "1733433268"};
// Has to be a whole number, as it is the fallback itself. The built-in times are 2634332 seconds
// apart, about 30 days.
inline constexpr TextSetting WinterPackEndTime{"WinterPackEndTime", "1736067600"};

} // namespace Pelmora::StoreSettings
