#pragma once

#include "Offers/Bundles/BundleOffer.h"

namespace Pelmora {

// A special offer for new players, available once for a few days.
class StarterPackManager : public BundleOffer
{
    Q_OBJECT

public:
    void refresh() override;
    const RewardBundleConfig *bundle() const override;
    std::optional<TimeSpan> timeLeft() const override;
    bool wantsToOpen() const override { return _newSession && !_showPopupFailedOnNewSession; }
    void openedByItself() override { _newSession = false; }
    QString noPriceMessage() const override
    {
        return QStringLiteral("[StarterPack] Product data not available for product id: ");
    }
    bool hasNews() const override { return !Opened; }
    void looked() override { Opened = true; }
    void redeem(const QString &catalogId) override;

private:
    bool mayBeOffered() const;
    const RewardBundleConfig *chosenPack() const; // null if the index in the settings is invalid

    // Kept until the game is closed
    static inline bool _newSession = true;
    static inline bool _showPopupFailedOnNewSession = false; // it wasn't available yet at an earlier visit to the menu
    static inline bool Opened = false;
};

} // namespace Pelmora
