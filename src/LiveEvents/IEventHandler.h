#pragma once

#include "LiveEvents/Schedule.h"

#include <optional>

namespace Pelmora {

// What a feature shows in its shortcut in the menu.
struct EventsShortcutData
{
    QString buttonContent; // template
    QString nameKey;       // text below it; may be empty
};

// A feature that runs as a live event. Register it with the EventsManager, which it must outlive.
class IEventHandler
{
public:
    virtual ~IEventHandler() = default;

    virtual QString GetFeatureID() const = 0;
    virtual Schedule GetSchedule() const = 0; // of the event that it plays

    // --- Which event it plays ---
    virtual bool IsConfigValid(int configId) const = 0;
    // Whether the event may be replaced or ended now. It is asked every second while a change is due, and may take the
    // question as the wish for one.
    virtual bool CanChangeConfig() = 0;
    virtual void ChangeActiveConfig(int configId) = 0; // -1: its event has ended

    // --- Its shortcut in the menu ---
    virtual std::optional<EventsShortcutData> GetShortcutData(const QString & /*shortcutId*/) const { return {}; }
    virtual bool IsShortcutAvailable() const { return false; }
    virtual void OnShortcutClick() {}
    virtual QString GetShortcutCustomMessage() const { return {}; }    // empty: the time that is left
    virtual QString GetShortcutNotificationInfo() const { return {}; } // the badge; empty: none
    virtual bool IsEventButtonAvailable() const { return false; }
    virtual QString EventButtonText() const { return {}; } // how far the player is; empty: the event's name

    // --- Its announcement ---
    virtual bool CanOpenAnnouncement(int /*configId*/, const DateTime & /*end*/) const { return false; }
    virtual void OnAnnouncementOpened(int /*configId*/, const DateTime & /*end*/) {}
    virtual void OnAnnouncementDismissClick() {}
    virtual void OnAnnouncementContinueClick() {}
    virtual QString GetAnnouncementTemplate() const { return {}; } // of an AnnouncementPopup; empty: the usual one
};

} // namespace Pelmora
