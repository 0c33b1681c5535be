/*
 * Turns the registered offers into menu buttons and popups. Each menu update refreshes the offers,
 * lets them decide whether they want to open, and starts a delayed turn that opens one popup at
 * most. Update() is driven by the timer, and also follows refreshes, purchases and taps; it brings
 * the buttons and the open popup in line with what is on offer. The order of m_offers sets the
 * priority, both for popups and for places in the menu.
 */
#include "Offers/Bundles/OffersManager.h"

#include "Core/Popups/PopUpLayer.h"
#include "Economy/EconomyManager.h"
#include "Engine/Texts.h"
#include "MainMenu/MainMenuController.h"
#include "Offers/Bundles/RewardBundlePopup.h"
#include "Shell/GlobalTimerManager.h"
#include "Shell/Notices/AnnouncementManager.h"
#include "Shell/Notices/MainMenuEvents.h"
#include "Shell/WorldWatch.h"
#include "Store/ShopManager.h"
#include "Tabs/BottomPanelController.h"

namespace Pelmora {

OffersManager::OffersManager()
{
    connect(&MainMenuEvents::instance(), &MainMenuEvents::OnMainMenuUpdated, this, &OffersManager::followMenu);
    connect(ShopManager::Instance(), &ShopManager::OnShopClosed, this, &OffersManager::followShop);
    connect(EconomyManager::Instance(), &EconomyManager::OnProductRedeemed, this, &OffersManager::redeem);
    // The title of a button is translated when the button is created, so the old ones must go when
    // the language changes.
    connect(&Texts::instance(), &Texts::languageChanged, this, &OffersManager::removeButtons);
    GlobalTimerManager::Instance()->Subscribe(1, this, &OffersManager::Update);
    keepUpToDate(this, Change::Settings | Change::Language | Change::Day, [this] { refresh(); });
}

OffersManager::~OffersManager() = default;

void OffersManager::followMenu()
{
    // The offers must be up to date before menuShown(), because they look at their current bundle
    // there.
    refresh();
    for (const auto &offer : std::as_const(m_offers))
        offer->menuShown();
    // Stops a turn that is still waiting from an earlier update, so that several updates in quick
    // succession lead to one popup.
    m_turn.stop();
    m_turn = startTask(this, offerSomething());
}

void OffersManager::refresh()
{
    for (const auto &offer : std::as_const(m_offers))
        offer->refresh();
    Update();
}

// Waits a moment, so that events can be announced first and the player sees the menu.
Task<> OffersManager::offerSomething()
{
    co_await seconds(1.5);
    AnnouncementManager *announcements = AnnouncementManager::Instance();
    // Checked after the wait, since the player may have opened something or changed the tab in the
    // meantime.
    if (!announcements->CanAnnounce() || MainMenuController::IsCovered() ||
        !BottomPanelController::IsBottomPanelButtonSelected(PanelType::home))
        co_return;
    for (const auto &offer : std::as_const(m_offers)) {
        // Both checks are needed: wantsToOpen() can be true for an offer without a bundle, such as
        // a season that is over.
        if (!offer->bundle() || !offer->wantsToOpen())
            continue;
        announcements->RegisterAnnouncement();
        offer->openedByItself();
        ShowPopup(offer.get());
        co_return;
    }
}

void OffersManager::followShop()
{
    // Not in the menu: let the player continue with what they were doing.
    if (!MainMenuController::Instance() || IsPopupOpen())
        return;
    // Doesn't ask wantsToOpen() and doesn't call openedByItself(), so a popup after the shop has
    // no effect on when the next one opens in the menu.
    for (const auto &offer : std::as_const(m_offers)) {
        if (offer->bundle() && offer->opensAfterShop())
            return ShowPopup(offer.get());
    }
}

void OffersManager::redeem(const QString &catalogId)
{
    // Each offer gets the id and picks out its own, including offers whose time is already over.
    for (const auto &offer : std::as_const(m_offers))
        offer->redeem(catalogId);
    // The bought bundle may be gone now, which removes its button and closes its popup.
    Update();
    ShopManager::Instance()->RefreshShop(); // the shop also sells some of them
}

void OffersManager::ShowPopup(BundleOffer *offer)
{
    MainMenuController *menu = MainMenuController::Instance();
    m_popup = menu ? menu->popup<RewardBundlePopup>(QStringLiteral("Offers/RewardBundlePopup")) : nullptr;
    // The offer may have ended since the tap, and Init() dereferences its bundle.
    if (!m_popup || !offer->bundle())
        return;
    m_shown = offer;
    m_popup->Init(*offer);
    m_popup->SetTimeLeft(offer->timeLeft());
    m_popup->Show();
}

void OffersManager::Update()
{
    // Leaves room in the menu for the game modes: further offers get no button if the shop sells them too.
    constexpr int MostButtons = 2;
    // A sale of gem packs also has a button.
    int places = MostButtons - ShopManager::Instance()->HardCurrencySaleManager.IsSaleAvailable();
    for (const auto &offer : std::as_const(m_offers)) {
        // An offer that isn't in the shop gets a button even without a free place. During a sale
        // one place is left: the first offer takes it, a second one that is also in the shop gets
        // none, and a third that isn't in the shop still gets its button, which brings `places` to
        // -1.
        const RewardBundleConfig *bundle = places > 0 || !offer->isInShop() ? offer->bundle() : nullptr;
        showButton(offer.get(), bundle);
        places -= bundle != nullptr;
    }
    // m_shown keeps its value after the popup closes, so the popup itself must be asked whether it
    // is still visible.
    if (!m_shown || !m_popup || !m_popup->IsShown())
        return;
    if (m_shown->bundle())
        m_popup->SetTimeLeft(m_shown->timeLeft());
    else
        m_popup->Hide(); // bought or expired
}

void OffersManager::removeButtons()
{
    for (const Shortcut &shortcut : std::as_const(m_shortcuts)) {
        if (shortcut.button)
            shortcut.button->destroy();
    }
    m_shortcuts.clear(); // the next update creates new ones
}

void OffersManager::showButton(BundleOffer *offer, const RewardBundleConfig *bundle)
{
    const MainMenuController *menu = MainMenuController::Instance();
    Shortcut &shortcut = m_shortcuts[offer];
    // The address identifies the bundle. When an offer moves on to another one, or to none, the
    // old button has the wrong icon, title and name.
    if (shortcut.button && shortcut.bundle != bundle)
        shortcut.button->destroy();
    if (!menu || !menu->merchandiseGroup || !bundle)
        return;
    // The pointer may still be set for a button that was destroyed just above, hence the second
    // check.
    if (!shortcut.button || shortcut.button->isDestroyed()) {
        const auto open = [this, offer] {
            // Marks the offer as seen before Update(), so that the notification on the button
            // disappears at once.
            offer->looked();
            Update();
            ShowPopup(offer);
        };
        shortcut = {MainMenuButton::Add(menu->merchandiseGroup, QStringLiteral("offer") + bundle->CatalogID,
                                        bundle->icon, text(bundle->TitleButtonLocalizationID), open),
                    bundle};
        if (!shortcut.button)
            return;
    }
    shortcut.button->notification->setVisible(offer->hasNews());
    // Without a known end, the countdown is left as it is.
    if (const std::optional<TimeSpan> left = offer->timeLeft(); left && shortcut.button->countdownIndicator)
        shortcut.button->countdownIndicator->SetTimeSpan(*left);
}

} // namespace Pelmora
