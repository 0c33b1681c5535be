#pragma once

#include "Core/PelResource.h"
#include "Economy/RewardManager.h"
#include "Engine/DateTime.h"

#include <QObject>

#include <optional>

namespace Pelmora {

// Several rewards for one price, as defined in assets/Settings/Bundles.json. List currencies in the catalogue instead:
// its rewards are never lost, even when offline.
struct RewardBundleConfig
{
    QString CatalogID; // id in the catalogue, which may contain further rewards
    QString icon;      // for the button in the menu
    QString TitleButtonLocalizationID;
    QString TitlePopupLocalizationID;
    QString banner;             // a picture in assets/Art/Shop
    int ValuePercentAmount = 0; // how much more it is worth than its price; 0 = not shown
    int ShowStartupPopupEachXHours = 0;
    QString unknownPrice; // shown if the store has no price; if empty, the bundle can't be bought then
    QList<RewardItemData> Rewards;
    FIELDS(CatalogID, icon, TitleButtonLocalizationID, TitlePopupLocalizationID, banner, ValuePercentAmount,
           ShowStartupPopupEachXHours, unknownPrice, Rewards)
};

// A bundle that is sold for a limited time. The OffersManager shows its button in the menu and its popup, and uses
// these functions for the rules. They can be called at any time.
class BundleOffer : public QObject
{
    Q_OBJECT

public:
    virtual void refresh() {}                             // updates what is on offer
    virtual void menuShown() {}                           // also decides whether the popup wants to open
    virtual const RewardBundleConfig *bundle() const = 0; // null if nothing is on offer
    virtual std::optional<TimeSpan> timeLeft() const = 0; // empty if unknown
    virtual bool isInShop() const { return false; }       // also sold in the shop

    // Whether the popup may open on its own.
    virtual bool wantsToOpen() const = 0;
    virtual void openedByItself() = 0;
    virtual bool opensAfterShop() const { return false; }

    virtual bool standsOnTheme() const { return false; } // the popup shows the theme that it sells as its background
    virtual bool hidesWithTabs() const { return false; } // the popup closes when the tabs are refreshed
    // Logged when the store has no price, followed by the product's id.
    virtual QString noPriceMessage() const { return QStringLiteral("No product data found for "); }

    virtual bool hasNews() const = 0; // true until the player has looked at the offer
    virtual void looked() = 0;

    // The bundle was paid for, possibly in an earlier run. Grants the rewards that aren't in the catalogue. This is
    // saved together with the purchase.
    virtual void redeem(const QString &catalogId) = 0;
};

} // namespace Pelmora
