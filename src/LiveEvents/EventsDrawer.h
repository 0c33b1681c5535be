#pragma once

#include "Core/Widgets/MainMenuButton.h"
#include "LiveEvents/EventsManager.h"
#include "PlayerStats/UnlockButtonByLevel.h"

#include <QPointer>

#include <array>

namespace Pelmora {

// The events in the main menu: a button for each of the five that end first, with the time until its start or end.
class EventsDrawer : public QObject
{
    Q_OBJECT

public:
    EventsDrawer();

    static constexpr int ShortcutsCount = 5;

private:
    struct Shortcut
    {
        QPointer<MainMenuButton> button;    // owned by the menu
        QPointer<UnlockButtonByLevel> lock; // for features that unlock at a certain level
        const PelEvent *event = nullptr;
    };
    struct Entry
    {
        QString featureId;
        EventsManager::ActiveEvent active;
    };

    void UpdateShortcuts();
    Task<> goOn();
    QList<Entry> shownEvents(const DateTime &now) const;
    // Returns whether it created a button.
    static bool show(Shortcut &shortcut, const Entry &entry, QQuickItem *group, const DateTime &now);
    static void clear(Shortcut &shortcut);

    std::array<Shortcut, ShortcutsCount> m_shortcuts;
};

} // namespace Pelmora
