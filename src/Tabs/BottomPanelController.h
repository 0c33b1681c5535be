#pragma once

#include "Engine/Service.h"
#include "Engine/View.h"
#include "Tabs/HomePanel.h"

#include <QVariantList>
#include <QtQml/qqmlregistration.h>

#include <deque>
#include <functional>
#include <map>

namespace Pelmora {

class BottomPanelBotton;

// The bar at the bottom of the main menu: its tabs, the way back through the pages, and room for the pages above it. It
// exists only in the menu. Template "Tabs/TabBar".
class BottomPanelController : public View, public Service<BottomPanelController>
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QQuickItem *pages MEMBER m_pages)
    Q_PROPERTY(QQuickItem *covers MEMBER m_covers)
    Q_PROPERTY(QQuickItem *tabRow MEMBER m_tabRow)
    Q_PROPERTY(QVariantList tabs MEMBER m_tabs NOTIFY tabsChanged) // those that lead to a page

public:
    explicit BottomPanelController(QQuickItem *parent = nullptr);

    QQuickItem *pages() const { return m_pages; }   // above the bar
    QQuickItem *covers() const { return m_covers; } // the whole menu, including the bar

    // These do nothing while there is no bar, so callers needn't check.
    static void RefreshSetup(); // after a change of something that a tab shows
    static void RefreshTabs();  // the same if the player did nothing: their popups stay open
    static void EnablePanelSelection(const PageName &page); // as if its tab were tapped
    static void EnableHomePanelSelection() { EnablePanelSelection(PanelType::home); }
    static void EnableLeaderboardPanelSelection() { EnablePanelSelection(PanelType::leaderboard); }
    static bool IsBottomPanelButtonSelected(const PageName &page);

    static void DisableSelf();
    static void EnableSelf();

    static QQuickItem *GetHomeButtonTransform(); // null while something covers the bar

    BottomPanelBotton *GetTypeOfButton(const PageName &page) const; // or null
    // For taps on the tab of the open page.
    void AddButtonDoubleClickAction(const PageName &page, std::function<void()> action);
    void FireDoubleClickAction(const PageName &page) const;
    void CloseOtherPanels(const PageName &page);
    void SelectPanel(const PageName &page); // call it when the page has changed; remembers the way back
    void HandleBackButton();
    // Called when the back key closes popups of the first page.
    void RegisterPanelCloseCallback(std::function<void()> callback) { CloseCallback = std::move(callback); }

signals:
    void RefreshElements();
    void tabsChanged();

protected:
    void enabled() override;
    void disabled() override;

private:
    static constexpr int LongestHistory = 10;
    static QVariantList tabs();
    void followSettings();
    QList<BottomPanelBotton *> buttons() const;
    void refreshTabs();
    Task<> followTheClock();

    HomePanel m_home;
    QVariantList m_tabs;
    QQuickItem *m_pages = nullptr;
    QQuickItem *m_covers = nullptr;
    QQuickItem *m_tabRow = nullptr;
    std::map<QString, std::function<void()>> m_doubleClickActions; // by name of the page
    std::function<void()> CloseCallback;
    std::deque<PageName> m_navigationHistory;
    PageName m_currentPanel = PanelType::home;
    bool m_isNavigatingBack = false;
};

} // namespace Pelmora
