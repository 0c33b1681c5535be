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

// The differences between seasons.
struct Season
{
    QString name;    // key in assets/Settings/Bundles.json
    QString shopKey; // category in the shop
    BoolSetting isOn;
    TextSetting config; // contains a SeasonalRewardData
    DateTime::Kind zoneIfNone;
    Category category;
    QStringList boxes; // the boxes that the rewards appear in; empty = the default one
    bool endsByClock;  // otherwise it ends when remote settings disable it
    bool (*isPurchased)(const PlayerStatsDataHandler &saved);
    void (*savePurchase)(PlayerStatsDataHandler &saved);
    bool (*mayOpenAgain)(const PlayerStatsDataHandler &saved, int eachXHours);
    void (*saveOpened)(PlayerStatsDataHandler &saved);
};

const QList<Season> &seasons();

// The bundle of one season. Each player can buy it once.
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
    mutable QString m_text; // the text that m_data was read from
    mutable std::optional<SeasonalRewardData> m_data;
};

} // namespace Pelmora
