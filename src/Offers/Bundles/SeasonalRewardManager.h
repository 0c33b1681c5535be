#pragma once

#include "Offers/Bundles/BundleOffer.h"
#include "Shell/RemoteSetting.h"

namespace Pelmora {

class PlayerStatsDataHandler;

struct SeasonalRewardData
{
    bool IsEnabled = false;
    QString EndTime;
    FIELDS(IsEnabled, EndTime)
};

// What makes one season different from another.
struct Season
{
    QString name;    // in assets/Settings/Bundles.json
    QString shopKey; // its category in the shop
    BoolSetting isOn;
    TextSetting config; // SeasonalRewardData
    DateTime::Kind zoneIfNone;
    Category category;
    QStringList boxes; // what the rewards come in; empty: the usual one
    bool endsByClock;  // else when remote settings switch it off
    bool (*isPurchased)(const PlayerStatsDataHandler &saved);
    void (*savePurchase)(PlayerStatsDataHandler &saved);
    bool (*mayOpenAgain)(const PlayerStatsDataHandler &saved, int eachXHours);
    void (*saveOpened)(PlayerStatsDataHandler &saved);
};

const QList<Season> &seasons();

// The bundle of one season: sold once to each player.
class SeasonalRewardManager : public BundleOffer
{
    Q_OBJECT

public:
    explicit SeasonalRewardManager(const Season &season);

    bool IsBundlePurchased() const;
    bool IsBundleAvailable() const;
    bool isInShop() const override { return IsBundleAvailable(); }
    std::optional<DateTime> endTime() const; // UTC

    const RewardBundleConfig &config() const { return rewardBundleConfig; }
    const Season &season() const { return m_season; }

    const RewardBundleConfig *bundle() const override { return IsBundleAvailable() ? &rewardBundleConfig : nullptr; }
    std::optional<TimeSpan> timeLeft() const override;
    bool wantsToOpen() const override;
    void openedByItself() override;
    bool hidesWithTabs() const override { return true; }
    bool hasNews() const override { return !menuButtonPressedThisSession; }
    void looked() override { menuButtonPressedThisSession = true; }
    void redeem(const QString &catalogId) override;

private:
    const std::optional<SeasonalRewardData> &data() const;
    bool isRunning() const;
    void GetBundleContent();

    static inline bool menuButtonPressedThisSession = false;

    Season m_season;
    RewardBundleConfig rewardBundleConfig;
    mutable QString m_text; // what was read last
    mutable std::optional<SeasonalRewardData> m_data;
};

} // namespace Pelmora
