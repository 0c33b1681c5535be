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

namespace {

struct Tab
{
    PanelType type;
    const char *icon;
    const char *text;
    bool counts = false; // it shows how long something lasts
};

// From left to right; pages slide in from the side of their tab.
constexpr Tab Tabs[] = {
    {PanelType::shop, "UI/shop", "tab_shop"},
    {PanelType::theme, "UI/themes", "tab_themes"},
    {PanelType::home, "UI/home", "tab_home"},
    {PanelType::wordRun, "UI/flame", "tab_word_run"},
    {PanelType::weeklyMissions, "UI/missions", "tab_missions", true},
    {PanelType::leaderboard, "UI/trophy", "tab_leaderboard", true},
};

} // namespace

QVariantList BottomPanelController::tabs()
{
    QVariantList shown;
    const BottomPanelManager *manager = BottomPanelManager::Instance();
    for (const Tab &tab : Tabs) {
        if (const Panel *page = manager ? manager->find(tab.type) : nullptr; page && page->isOn())
            shown.append(QVariantMap{{"name", manager->nameOf(tab.type)},
                                     {"icon", QLatin1String(tab.icon)},
                                     {"text", QLatin1String(tab.text)},
                                     {"counts", tab.counts}});
    }
    return shown;
}

QList<BottomPanelBotton *> BottomPanelController::buttons() const
{
    QList<BottomPanelBotton *> found;
    if (!m_tabRow) // the menu is still being created
        return found;
    for (QQuickItem *child : m_tabRow->childItems()) {
        if (auto *button = qobject_cast<BottomPanelBotton *>(child))
            found.append(button);
    }
    return found;
}

BottomPanelBotton *BottomPanelController::GetTypeOfButton(PanelType type) const
{
    const QString name = BottomPanelManager::nameOf(type);
    const auto all = buttons();
    const auto button =
        std::find_if(all.begin(), all.end(), [&](const auto *each) { return each->panelName() == name; });
    return button == all.end() ? nullptr : *button;
}

QQuickItem *BottomPanelController::GetHomeButtonTransform()
{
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
    manager.Panels[manager.nameOf(PanelType::home)] = &m_home; // the one of the previous menu may still exist
    keepUpToDate(this, Change::Settings, [this] { followSettings(); });
    if (const PlayerStatsManager *stats = PlayerStatsManager::Instance()) // the level may rise in the menu
        connect(stats, &PlayerStatsManager::OnMainMenuUpdated, this, [this] {
            if (isActiveInHierarchy())
                refreshTabs();
        });
    keepUpToDate(this, Change::Day, [this] { refreshTabs(); });
}

// Returns to the home page if the open page no longer exists.
void BottomPanelController::followSettings()
{
    const QVariantList now = tabs();
    if (now == m_tabs)
        return;
    for (const auto &[name, panel] : BottomPanelManager::Instance()->Panels) {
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
        const bool isNewMinute = minuteNow() != minute;
        minute = minuteNow();
        for (BottomPanelBotton *button : buttons()) {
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

void BottomPanelController::EnablePanelSelection(PanelType type)
{
    if (BottomPanelBotton *button = Instance() ? Instance()->GetTypeOfButton(type) : nullptr)
        button->OpenPanel();
}

bool BottomPanelController::IsBottomPanelButtonSelected(PanelType type)
{
    const BottomPanelBotton *button = Instance() ? Instance()->GetTypeOfButton(type) : nullptr;
    return button && button->GetCurrentState() == BottomPanelBotton::Selected;
}

void BottomPanelController::AddButtonDoubleClickAction(PanelType type, std::function<void()> action)
{
    m_doubleClickActions[type] = std::move(action);
}

void BottomPanelController::FireDoubleClickAction(PanelType type) const
{
    if (const auto action = m_doubleClickActions.find(type); action != m_doubleClickActions.end())
        action->second();
}

void BottomPanelController::CloseOtherPanels(PanelType type)
{
    for (const auto &[name, panel] : BottomPanelManager::Instance()->Panels) {
        if (panel && panel->type != type && panel->IsPanelOpen())
            panel->ClosePanel();
    }
}

// --- The way back ---

void BottomPanelController::SelectPanel(PanelType type)
{
    if (m_isNavigatingBack || type == m_currentPanel)
        return;
    m_navigationHistory.push_back(m_currentPanel);
    m_currentPanel = type;
    if (m_navigationHistory.size() > LongestHistory)
        m_navigationHistory.erase(m_navigationHistory.begin(), m_navigationHistory.end() - (LongestHistory - 1));
}

// Popups handle the key themselves, the top one first.
void BottomPanelController::HandleBackButton()
{
    if (IsPopupOpen())
        return;
    if (m_navigationHistory.empty()) {
        emit GameManager::Instance()->OpenLeaveApplicationPopup();
        return;
    }
    const PanelType previous = m_navigationHistory.back();
    m_navigationHistory.pop_back();
    const QScopedValueRollback back(m_isNavigatingBack, true);
    EnablePanelSelection(previous);
    if (IsBottomPanelButtonSelected(previous)) // otherwise it is locked: the next press goes back further
        m_currentPanel = previous;
}

} // namespace Pelmora
