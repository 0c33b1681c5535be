/*
 * Gets the exchange store's config as JSON text from one of three sources, parses it and checks
 * its items before it is handed out. configText() picks the source; loadExchangeStoreConfig()
 * returns a config only if problemOf() finds nothing wrong with any item of any pool. The StoreDay
 * functions are independent of this: they keep no state and count store days by moving both times
 * back to the last 2 a.m.
 */
#include "Store/Exchange/ExchangeStoreConfig.h"

#include "Core/Text/DebugUtils.h"
#include "Economy/EconomySources.h"
#include "Economy/RewardManager.h"
#include "Engine/Json.h"
#include "Engine/SettingsFile.h"
#include "Levels/Lives/NormalModeEnergyManager.h"
#include "MainMenu/Testing/CheatModeManager.h"
#include "Shell/BackgroundPicture.h"
#include "Store/StoreSettings.h"

#include <algorithm>

namespace Pelmora {

namespace {

struct ExchangeStoreSettings // assets/Settings/ExchangeStore.json
{
    ConfigSource configSource = ConfigSource::Firebase; // only used in test builds
    ExchangeStoreConfig testConfig;
    FIELDS(configSource, testConfig)
};

QByteArray configText()
{
    const auto settings = readSettingsFile<ExchangeStoreSettings>(QStringLiteral("ExchangeStore.json"));
    switch (configSourceInForce(settings.configSource, &CheatModeManager::ExchangeStoreSource)) {
    case ConfigSource::Settings:
        // Turned back into text so that the test config passes through the same parsing and checks
        // as the other sources.
        return toJson(settings.testConfig);
    case ConfigSource::TestJSON:
        return readTestJson(QStringLiteral("ExchangeStoreTest.json"));
    case ConfigSource::Firebase:
        return StoreSettings::ExchangeStoreConfig().toUtf8();
    }
    return {};
}

// Returns why an item can't be sold, or an empty text.
QString problemOf(const ExchangeStoreItemData &item)
{
    const int number = item.itemID.toInt(); // 0 if it isn't a number
    const auto unless = [](bool exists, const QString &problem) { return exists ? QString() : problem; };
    // For currencies only the type counts; their itemID isn't looked at.
    if (RewardManager::IsCurrency(item.itemType))
        return {};
    if (item.itemType == RewardManager::ThemeRewardKey)
        return unless(!BackgroundPicture::source(item.itemID).isEmpty(),
                      QStringLiteral("No theme found with ID: %1.").arg(item.itemID));
    if (item.itemType == RewardManager::PlayerAvatarRewardKey)
        return unless(economySources().avatarPicture(number).has_value(),
                      QStringLiteral("No player avatar found with ID: %1.").arg(number));
    if (item.itemType == RewardManager::PlayerTitleRewardKey)
        return unless(economySources().titleName(number).has_value(),
                      QStringLiteral("No player title found with ID: %1.").arg(number));
    if (item.itemType == RewardManager::UnlimitedLivesRewardKey) {
        // Without a NormalModeEnergyManager each unlimited lives pack counts as unknown, so the
        // manager must exist before the config is loaded.
        const NormalModeEnergyManager *lives = NormalModeEnergyManager::Instance();
        return unless(lives && lives->unlimitedLivesSettings.GetUnlimitedLivesDuration(item.itemID),
                      QStringLiteral("No unlimited lives pack found with ID: %1").arg(item.itemID));
    }
    return QStringLiteral("No such item type supported: %1. Please check for typos.").arg(item.itemType);
}

} // namespace

std::optional<ExchangeStoreConfig> loadExchangeStoreConfig()
{
    const auto refuse = [](const QString &reason) {
        DebugUtils::LogError(reason);
        return std::nullopt;
    };
    const QByteArray text = configText();
    if (text.trimmed().isEmpty())
        return refuse(QStringLiteral("No config was loaded, aborting."));
    ExchangeStoreConfig config;
    if (const JsonResult result = readJson(text, config, {.ignoreCase = true}); !result)
        return refuse(QStringLiteral("Deserialization of config failed. Exception: %1.").arg(result.error));
    if (config.itemPools.isEmpty())
        return refuse(QStringLiteral("The exchange store has no pools."));
    // One unsellable item is enough to refuse the whole config, and only the first problem is
    // logged.
    for (const ExchangeStoreItemPool &pool : std::as_const(config.itemPools)) {
        for (const ExchangeStoreItemData &item : pool.items) {
            if (const QString problem = problemOf(item); !problem.isEmpty())
                return refuse(problem);
        }
    }
    return config;
}

DateTime StoreDay::GetLast2AMTime(const DateTime &time)
{
    // So close to the minimum, the step back by a day below could end up before it.
    if (time <= DateTime::minimum().addDays(1))
        return DateTime::minimum();
    const DateTime twoOClock = time.date() + TimeSpan::fromHours(2);
    // Tuesday 01:30 still belongs to the store day that began on Monday at 02:00, while Tuesday
    // 02:00 sharp starts a new one.
    return time.hour() >= 2 ? twoOClock : twoOClock.addDays(-1);
}

int StoreDay::GetDaysSinceLastRefresh(const DateTime &last, const DateTime &now)
{
    // From Tuesday 01:30 to Tuesday 02:10 is one day, because 02:00 lies between them; from
    // Tuesday 03:00 to Wednesday 01:00 is none. If `last` is later than `now`, the negative
    // difference becomes 0.
    return std::max(0, (GetLast2AMTime(now) - GetLast2AMTime(last)).days());
}

} // namespace Pelmora
