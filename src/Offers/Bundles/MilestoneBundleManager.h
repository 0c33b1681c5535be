#pragma once

#include "Offers/Bundles/Bundles.h"

namespace Pelmora {

// A bundle that is offered for some hours after a milestone. If the player passes several milestones at once, the last
// one counts.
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
    const MilestoneBundleConfig *current() const; // null if there is none
    void CheckMilestoneConditions();
    void TriggerMilestone(int id);
    static int clearedLevels();

    static inline bool newSession = true;
    bool m_wantsToOpen = false;
};

} // namespace Pelmora
