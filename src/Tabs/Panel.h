#pragma once

#include "Core/Core.h"
#include "Engine/DateTime.h"
#include "PlayerStats/PlayerLevelProgressData.h"

#include <QObject>

#include <optional>

namespace Pelmora {

class TabTerms
{
    Q_GADGET

public:
    enum class PanelType { weeklyMissions, leaderboard, wordRun, shop, theme, home };
    Q_ENUM(PanelType)
};
using PanelType = TabTerms::PanelType;

// Identifies a page: one of those above, or any other text that a feature chooses for a page of its own.
struct PageName
{
    PageName(PanelType type);
    PageName(const QString &text) : text(text) {}
    bool operator==(const PageName &) const = default;

    QString text;
};

// The tab that leads to a page.
struct Tab
{
    int place = 0;       // 0 is the home page's; tabs with lower numbers are to its left
    QString icon;        // "UI/shop"
    QString text;        // text key of its name
    bool counts = false; // whether it shows how long something lasts
};

// What the tab of a page shows besides its name.
struct TabNotice
{
    bool hasNews = false;             // a dot: there is something to collect or to see
    bool hasBonus = false;            // something with a bonus is sold there
    QString lock;                     // why the page is locked; empty: open
    bool isUnavailable = false;       // there is nothing to open, at any level
    std::optional<TimeSpan> timeLeft; // shown while the page is closed
    bool awaitsTime = false;          // the time isn't known yet: a mark is shown instead
};

// For pages that are unlocked by the player's level.
TabNotice lockedByLevel(LockedFeatureType feature, TabNotice otherwise = {});

// A page of the main menu with a tab of its own. Features register theirs with the BottomPanelManager when they start;
// most of them are a ScreenPanel.
class Panel : public QObject
{
    Q_OBJECT

public:
    Panel(const PageName &name, const Tab &tab) : name(name), tab(tab) {}

    virtual void OpenPanel() = 0;
    virtual void ClosePanel() = 0;
    virtual bool IsPanelOpen() const = 0; // true until it has closed completely
    virtual TabNotice notice() const { return {}; }
    virtual bool isOn() const { return true; } // otherwise it has no tab

    const PageName name;
    const Tab tab;

signals:
    void OnPanelOpen();
    void OnPanelClose(); // it begins to close

protected:
    void opened(); // signals that it is open, and closes the others
};

} // namespace Pelmora
