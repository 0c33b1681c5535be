#pragma once

#include "Offers/Bundles/Bundles.h"

namespace Pelmora {

// A bundle for players who have just come far, for some hours. Whoever passes several milestones at once is offered the
// bundle of the last.
class MilestoneBundleManager : public BundleOffer
{
    Q_OBJECT

public:
    void refresh() override;
    void menuShown() override;
    const RewardBundleConfig *bundle() const override;
    std::optional<TimeSpan> timeLeft() const override;
    bool wantsToOpen() const override { return m_wantsToOpen; }
    void openedByItself() override;
    bool opensAfterShop() const override { return true; }
    bool standsOnTheme() const override { return true; }
    bool hasNews() const override;
    void looked() override;
    void redeem(const QString &catalogId) override;

private:
    const MilestoneBundleConfig *current() const; // null: none
    void CheckMilestoneConditions();
    void TriggerMilestone(int id);
    static int clearedLevels();

    static inline bool newSession = true;
    bool m_wantsToOpen = false;
};

} // namespace Pelmora
