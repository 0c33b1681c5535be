/*
 * Answers the pass's signals with screens. A request to open starts a coroutine that creates the
 * board over the main menu, or reuses the one that still exists, and a purchase request puts the
 * premium popup on top. Both share the handle of the opening task: it keeps a second opening from
 * starting, and makes an offer wait for the board. Opening disables the bottom panel, and close()
 * enables it again.
 */
#include "SeasonPass/BattlePassScreens.h"

#include "Core/Popups/AndroidNativeInput.h"
#include "Engine/Incubation.h"
#include "Engine/SceneEnd.h"
#include "SaveData/BattlePassDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "SeasonPass/BattlePassManager.h"
#include "SeasonPass/BattlePassPopup.h"
#include "Shell/Notices/NoticePopup.h"
#include "Tabs/BottomPanelController.h"

namespace Pelmora {

BattlePassScreens::BattlePassScreens(BattlePassManager &pass)
{
    connect(&pass, &BattlePassManager::OnOpenRequested, this, &BattlePassScreens::open);
    connect(&pass, &BattlePassManager::OnCloseRequested, this, &BattlePassScreens::close);
    connect(&pass, &BattlePassManager::OnPurchasePopupRequested, this, &BattlePassScreens::offerPremium);
    connect(&pass, &BattlePassManager::OnPremiumActivated, this, [this] {
        if (m_offer) // a late payment may arrive while it is open again
            m_offer->Hide();
    });
    AndroidNativeInput::BackButtonPressed.add(this, &BattlePassScreens::handleBackButton);
}

BattlePassScreens::~BattlePassScreens()
{
    AndroidNativeInput::BackButtonPressed.remove(this, &BattlePassScreens::handleBackButton);
}

void BattlePassScreens::open()
{
    if (BottomPanelController *menu = BottomPanelController::Instance(); menu && !m_opening.isRunning())
        m_opening = startTask(menu, openOver(menu->covers()));
}

Task<> BattlePassScreens::openOver(QQuickItem *menu)
{
    // The menu owns the panel, so the pointer becomes null when the menu is destroyed, and the
    // next opening creates a new one.
    if (!m_panel)
        m_panel = co_await createViewSlowly<BattlePassPanel>(QStringLiteral("SeasonPass/SeasonPanel"), menu);
    // Creation may end without a panel. Leaving here keeps the bottom panel enabled.
    if (!m_panel)
        co_return;
    moveToFront(m_panel);
    m_panel->Open();
    BottomPanelController::DisableSelf();
    if (!saved<BattlePassDataHandler>().IsTutorialShown())
        startTask(m_panel, explainSoon(m_panel));
}

Task<> BattlePassScreens::explainSoon(QPointer<BattlePassPanel>)
{
    // The flag is set only after the pause, so an opening that doesn't get that far leaves the
    // tutorial for the next one.
    co_await seconds(0.5);
    saved<BattlePassDataHandler>().SetIsTutorialShown(true);
    showNotice({"GameResources/SEASON_PASS", "battle_pass_title", "battle_pass_tutorial"});
}

void BattlePassScreens::close()
{
    if (m_panel)
        m_panel->setActive(false);
    if (m_offer)
        m_offer->Hide();
    BottomPanelController::EnableSelf();
}

// Closes the board, unless a popup is open over it.
void BattlePassScreens::handleBackButton()
{
    if (IsClickable(m_panel))
        close();
}

static Task<> offerAfter(TaskHandle opening)
{
    co_await finished(opening);
    BattlePassManager::Instance()->OpenBattlePassPopup();
}

// Also called after a claim, when the player may already be in a game, or in a popup over the board.
void BattlePassScreens::offerPremium()
{
    if (m_opening.isRunning()) { // the board is still being created
        startTask(this, offerAfter(m_opening));
        return;
    }
    // If the board can't be clicked, the offer is dropped, not postponed.
    if (!IsClickable(m_panel) || BattlePassManager::Instance()->IsPremium())
        return;
    const QString name = QStringLiteral("SeasonPass/SeasonPopup");
    m_offer = m_elements.GetObjById<BattlePassPopup>(name, name);
    endWithScene(m_offer);
    if (m_offer)
        m_offer->Show();
}

} // namespace Pelmora
