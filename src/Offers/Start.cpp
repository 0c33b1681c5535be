/*
 * Sets up the offers: startOffers() creates their managers, adds an item to the shop for each
 * season and records how products are booked by catalogue id. Each seasonal manager is shared
 * between the offers and its shop item. The shop is refreshed after all seasons are added, and the
 * trail must exist before the product terms, which read its prices.
 */
#include "Economy/ProductTerms.h"
#include "Engine/Device.h"
#include "Engine/Services.h"
#include "Offers/Bundles/Bundles.h"
#include "Offers/Bundles/MilestoneBundleManager.h"
#include "Offers/Bundles/OffersManager.h"
#include "Offers/Bundles/SeasonalRewardManager.h"
#include "Offers/Bundles/StarterPackManager.h"
#include "Offers/Carousel/FreeCarouselManager.h"
#include "Shell/WorldWatch.h"
#include "Store/ShopManager.h"

namespace Pelmora {

namespace {

// The shop also sells the seasonal bundles.
AddedShopItem inShop(const std::shared_ptr<SeasonalRewardManager> &season)
{
    const RewardBundleConfig &bundle = season->config();
    ShopItem item{.enabled = true, .catalogId = bundle.CatalogID, .nameKey = bundle.TitlePopupLocalizationID};
    item.category = item.itemType = season->season().shopKey;
    // Finds the first reward of the theme kind; without one, the item's theme stays empty.
    const auto picture =
        std::ranges::find(bundle.Rewards, QString(RewardManager::ThemeRewardKey), &RewardItemData::itemType);
    // Works on a copy of the item and reads the end time at each call. If there is no end, or it
    // has passed, the item comes back without a timer.
    const auto untilEnd = [season](ShopItem item) {
        if (const auto end = season->endTime(); end && *end > utcNow()) {
            item.schedule = Schedule(0, 0, end->toUnixSeconds());
            item.showTimer = true;
        }
        return item;
    };
    // Both callbacks hold the shared pointer, so the manager lives at least as long as they do.
    return {.item = item,
            .widget = QStringLiteral("Store/BundleItem"),
            .theme = picture == bundle.Rewards.end() ? QString() : picture->itemID,
            .isOn = [season] { return season->isInShop(); },
            .complete = untilEnd};
}

void describeProducts(const FreeCarousel::FreeCarouselManager &trail)
{
    ProductTerms &terms = productTerms();
    for (const Season &season : seasons())
        terms.bookings[bundles().seasons.value(season.name).CatalogID] = {season.category, season.boxes};
    for (const MilestoneBundleConfig &milestone : bundles().milestones)
        terms.bookings[milestone.bundle.CatalogID] = {Category::MilestoneBundle};
    for (const auto &price : trail.settings.priceData)
        terms.bookings[price.catalogID] = {Category::FreeCarousel};
    // Captures the trail by reference, so this function must not be called after the trail is
    // destroyed.
    terms.alsoSold = [&trail](const QString &id) { return trail.giftSoldAs(id); };
}

} // namespace

void startOffers(Services &services)
{
    auto &offers = services.make<OffersManager>();
    offers.add(std::make_shared<StarterPackManager>());
    offers.add(std::make_shared<MilestoneBundleManager>());
    for (const Season &season : seasons()) {
        const auto manager = std::make_shared<SeasonalRewardManager>(season);
        offers.add(manager);
        ShopManager::Instance()->added.append(inShop(manager));
    }
    ShopManager::Instance()->RefreshShop();
    auto &trail = services.make<FreeCarousel::FreeCarouselManager>();
    keepUpToDate(&trail, Change::Settings | Change::Day | Change::Store, [&trail] { trail.Initialize(); });
    describeProducts(trail);
    // Puts back the default of a fresh ProductTerms, which drops the reference to the trail.
    services.atEnd([] { productTerms().alsoSold = ProductTerms().alsoSold; });
}

} // namespace Pelmora
