#pragma once

#include "Offers/Bundles/BundleOffer.h"

namespace Pelmora {

// One good offer in a player's first days, once.
class StarterPackManager : public BundleOffer
{
    Q_OBJECT

public:
    void refresh() override;
    const RewardBundleConfig *bundle() const override;
    std::optional<TimeSpan> timeLeft() const override;
    bool wantsToOpen() const override { return _newSession && !_showPopupFailedOnNewSession; }
    void openedByItself() override { _newSession = false; }
    bool hasNews() const override { return !Opened; }
    void looked() override { Opened = true; }
    void redeem(const QString &catalogId) override;

private:
    bool mayBeOffered() const;
    const RewardBundleConfig *chosenPack() const; // null for a bad index

    // For the whole run
    static inline bool _newSession = true;
    static inline bool _showPopupFailedOnNewSession = false; // the player was not ready at one visit of the menu
    static inline bool Opened = false;
};

} // namespace Pelmora
