/*
 * Builds the list of tabs from the registered pages, refreshes their buttons and remembers the way
 * back. Selecting a page goes through its button, as a tap does: the button opens the page, the
 * page closes the others, and the button reports back to SelectPanel(). The list changes with the
 * settings, while the buttons are refreshed by the clock, the player's level and calls from
 * features. The static methods look up the current bar first.
 */
#include "Tabs/BottomPanelController.h"

#include "Core/Popups/AndroidNativeInput.h"
#include "Core/Popups/PopUpLayer.h"
#include "Engine/Device.h"
#include "PlayerStats/PlayerStatsManager.h"
#include "Shell/AdManager.h"
#include "Shell/GameManager.h"
#include "Shell/WorldWatch.h"
#include "Tabs/BottomPanelBotton.h"
#include "Tabs/BottomPanelManager.h"

#include <QScopedValueRollback>

namespace Pelmora {

QVariantList BottomPanelController::tabs()
{
    QList<const Panel *> pages;
    if (const BottomPanelManager *manager = BottomPanelManager::Instance()) {
        for (const auto &[name, page] : manager->Panels) {
            if (page && page->isOn())
                pages.append(page);
        }
    }
    // Pages with the same place keep the order they have in the manager.
    std::ranges::stable_sort(pages, {}, [](const Panel *page) { return page->tab.place; });
    QVariantList shown;
    for (const Panel *page : std::as_const(pages))
        shown.append(QVariantMap{{"name", page->name.text},
                                 {"icon", page->tab.icon},
                                 {"text", page->tab.text},
                                 {"counts", page->tab.counts}});
    return shown;
}

QList<BottomPanelBotton *> BottomPanelController::buttons() const
{
    QList<BottomPanelBotton *> found;
    if (!m_tabRow) // the menu is still being created
        return found;
    for (QQuickItem *child : m_tabRow->childItems()) {
        // The row may have other children as well, such as a Repeater, which are left out.
        if (auto *button = qobject_cast<BottomPanelBotton *>(child))
            found.append(button);
    }
    return found;
}

BottomPanelBotton *BottomPanelController::GetTypeOfButton(const PageName &page) const
{
    const auto all = buttons();
    const auto button =
        std::find_if(all.begin(), all.end(), [&](const auto *each) { return each->panelName() == page.text; });
    return button == all.end() ? nullptr : *button;
}

QQuickItem *BottomPanelController::GetHomeButtonTransform()
{
    // The bar has to be visible too, as the caller gets an item on the screen.
    const BottomPanelController *bar = Instance();
    if (!bar || !bar->isActiveInHierarchy())
        return nullptr;
    const QList<QQuickItem *> covers = bar->m_covers->childItems();
    if (std::any_of(covers.begin(), covers.end(), [](const QQuickItem *cover) { return cover->isVisible(); }))
        return nullptr;
    return bar->GetTypeOfButton(PanelType::home);
}

// --- Creating and updating the tabs ---

BottomPanelController::BottomPanelController(QQuickItem *parent) : View(parent)
{
    BottomPanelManager &manager = *BottomPanelManager::Instance();
    // Assigned directly, because RegisterPanelToDictionary() would keep an older home page that
    // still exists.
    manager.Panels[m_home.name.text] = &m_home; // the one of the previous menu may still exist
    keepUpToDate(this, Change::Settings, [this] { followSettings(); });
    if (const PlayerStatsManager *stats = PlayerStatsManager::Instance()) // the level may rise in the menu
        connect(stats, &PlayerStatsManager::OnMainMenuUpdated, this, [this] {
            if (isActiveInHierarchy())
                refreshTabs();
        });
    keepUpToDate(this, Change::Day | Change::ServerTime, [this] { refreshTabs(); });
}

// Returns to the home page if the open page no longer exists.
void BottomPanelController::followSettings()
{
    const QVariantList now = tabs();
    // Without a real difference tabsChanged isn't sent, so the tabs needn't be created again.
    if (now == m_tabs)
        return;
    for (const auto &[name, panel] : BottomPanelManager::Instance()->Panels) {
        // Done before the new list is announced, while the buttons are still those of the old one.
        // Opening the home page also closes the page that is no longer on.
        if (panel && !panel->isOn() && panel->IsPanelOpen())
            EnableHomePanelSelection();
    }
    m_tabs = now;
    emit tabsChanged();
}

void BottomPanelController::enabled()
{
    View::enabled();
    AndroidNativeInput::BackButtonPressed.add(this, &BottomPanelController::HandleBackButton);
    if (AdManager *ads = AdManager::Instance())
        ads->HideBanner();
    startTask(this, followTheClock());
}

void BottomPanelController::disabled()
{
    AndroidNativeInput::BackButtonPressed.remove(this, &BottomPanelController::HandleBackButton);
    if (AdManager *ads = AdManager::Instance())
        ads->ShowBanner();
    View::disabled();
}

Task<> BottomPanelController::followTheClock()
{
    const auto minuteNow = [] { return utcNow().toUnixSeconds() / 60; }; // the phone may have slept
    for (qint64 minute = minuteNow();;) {
        co_await realSeconds(1);
        // Any difference counts, so a sleep of many minutes or a clock that was set back leads to
        // one refresh. For example, second 179 is in minute 2 and second 180 in minute 3.
        const bool isNewMinute = minuteNow() != minute;
        minute = minuteNow();
        for (BottomPanelBotton *button : buttons()) {
            // Tabs with less than an hour left are refreshed each second, the others when the
            // minute changes.
            if (isNewMinute || button->countsSeconds())
                button->Refresh();
        }
    }
}

void BottomPanelController::refreshTabs()
{
    for (BottomPanelBotton *button : buttons())
        button->Refresh();
}

void BottomPanelController::RefreshSetup()
{
    if (BottomPanelController *bar = Instance()) {
        bar->refreshTabs();
        emit bar->RefreshElements();
    }
}

void BottomPanelController::RefreshTabs()
{
    if (BottomPanelController *bar = Instance())
        bar->refreshTabs();
}

void BottomPanelController::DisableSelf()
{
    if (Instance())
        Instance()->setActive(false);
}

void BottomPanelController::EnableSelf()
{
    if (Instance())
        Instance()->setActive(true);
}

// --- Pages ---

void BottomPanelController::EnablePanelSelection(const PageName &page)
{
    // Since this acts like a tap, asking for the page that is already selected runs its double
    // click action instead.
    if (BottomPanelBotton *button = Instance() ? Instance()->GetTypeOfButton(page) : nullptr)
        button->OpenPanel();
}

bool BottomPanelController::IsBottomPanelButtonSelected(const PageName &page)
{
    const BottomPanelBotton *button = Instance() ? Instance()->GetTypeOfButton(page) : nullptr;
    return button && button->GetCurrentState() == BottomPanelBotton::Selected;
}

void BottomPanelController::AddButtonDoubleClickAction(const PageName &page, std::function<void()> action)
{
    // A page has one action; a later one replaces it.
    m_doubleClickActions[page.text] = std::move(action);
}

void BottomPanelController::FireDoubleClickAction(const PageName &page) const
{
    if (const auto action = m_doubleClickActions.find(page.text); action != m_doubleClickActions.end())
        action->second();
}

void BottomPanelController::CloseOtherPanels(const PageName &page)
{
    for (const auto &[name, panel] : BottomPanelManager::Instance()->Panels) {
        // The home page is closed like the others: nothing moves, but its signal deselects the
        // tab.
        if (panel && panel->name != page && panel->IsPanelOpen())
            panel->ClosePanel();
    }
}

// --- The way back ---

void BottomPanelController::SelectPanel(const PageName &page)
{
    // Going back opens a page too, and without the flag the page being left would be added to the
    // history again.
    if (m_isNavigatingBack || page == m_currentPanel)
        return;
    // The page being left is stored, not the new one. After home, shop and theme, the history
    // holds home and shop, and theme is the current page.
    m_navigationHistory.push_back(m_currentPanel);
    m_currentPanel = page;
    // The eleventh entry makes the two oldest go, so 9 remain.
    if (m_navigationHistory.size() > LongestHistory)
        m_navigationHistory.erase(m_navigationHistory.begin(), m_navigationHistory.end() - (LongestHistory - 1));
}

// Popups handle the key themselves, the top one first.
void BottomPanelController::HandleBackButton()
{
    if (IsPopupOpen()) {
        // With a history, an open popup makes the bar ignore the key entirely.
        if (m_navigationHistory.empty() && CloseCallback)
            CloseCallback();
        return;
    }
    if (m_navigationHistory.empty()) {
        emit GameManager::Instance()->OpenLeaveApplicationPopup();
        return;
    }
    const PageName previous = m_navigationHistory.back();
    // Removed before the page is tried, so a page that is locked or has lost its tab uses up one
    // press and can't block the way.
    m_navigationHistory.pop_back();
    // Makes SelectPanel() ignore the coming selection until this method returns; the current page
    // is therefore set here.
    const QScopedValueRollback back(m_isNavigatingBack, true);
    EnablePanelSelection(previous);
    if (IsBottomPanelButtonSelected(previous)) // otherwise it is locked: the next press goes back further
        m_currentPanel = previous;
}

} // namespace Pelmora
