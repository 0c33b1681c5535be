#pragma once

#include "Core/PelResource.h"
#include "Economy/RewardManager.h"
#include "Engine/DateTime.h"

#include <QObject>

#include <optional>

namespace Pelmora {

// Several things for one price, as the tables in assets/Settings/Bundles.json have them. Currencies belong into the
// catalogue: what it grants is never lost, whatever the line does.
struct RewardBundleConfig
{
    QString CatalogID; // what is bought; the catalogue may grant more than stands here
    QString icon;      // of the button in the menu
    QString TitleButtonLocalizationID;
    QString TitlePopupLocalizationID;
    QString banner;             // a picture of assets/Art/Shop
    int ValuePercentAmount = 0; // how much more it is worth than it costs; 0: nothing is said
    int ShowStartupPopupEachXHours = 0;
    QString unknownPrice; // shown while the store has no price; empty: it can't be bought then
    QList<RewardItemData> Rewards;
    FIELDS(CatalogID, icon, TitleButtonLocalizationID, TitlePopupLocalizationID, banner, ValuePercentAmount,
           ShowStartupPopupEachXHours, unknownPrice, Rewards)
};

// A bundle that is sold for a time. The OffersManager gives it a button in the menu and a popup, and asks here for the
// rules. All of these may be asked at any time.
class BundleOffer : public QObject
{
    Q_OBJECT

public:
    virtual void refresh() {}                             // time to look what is on offer now
    virtual void menuShown() {}                           // and whether it wants to open
    virtual const RewardBundleConfig *bundle() const = 0; // null: nothing is on offer
    virtual std::optional<TimeSpan> timeLeft() const = 0; // empty: nobody knows
    virtual bool isInShop() const { return false; }       // sold there, too

    // The popup may open by itself.
    virtual bool wantsToOpen() const = 0;
    virtual void openedByItself() = 0;
    virtual bool opensAfterShop() const { return false; }

    virtual bool standsOnTheme() const { return false; } // its popup, on that which it sells
    virtual bool hidesWithTabs() const { return false; } // its popup, when the tabs are refreshed

    virtual bool hasNews() const = 0; // until the player has looked at it
    virtual void looked() = 0;

    // Somebody paid for it, maybe in an earlier run: gives what the catalogue doesn't. It is saved with the purchase.
    virtual void redeem(const QString &catalogId) = 0;
};

} // namespace Pelmora
