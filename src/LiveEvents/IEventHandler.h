#pragma once

#include "LiveEvents/Schedule.h"

#include <optional>

namespace Pelmora {

// How a feature's shortcut in the menu looks.
struct EventsShortcutData
{
    QString buttonContent; // name of a template
    QString nameKey;       // text key of the name below it; may be empty
};

// A feature that runs as a live event. Register it with the EventsManager, which it must outlive.
class IEventHandler
{
public:
    virtual ~IEventHandler() = default;

    virtual QString GetFeatureID() const = 0;
    virtual Schedule GetSchedule() const = 0; // of its current event

    // --- The current event ---
    virtual bool IsConfigValid(int configId) const = 0;
    // Whether the event may be replaced or ended now. Called every second while a change is due, so it also tells the
    // feature that one is wanted.
    virtual bool CanChangeConfig() = 0;
    virtual void ChangeActiveConfig(int configId) = 0; // -1 if its event has ended

    // --- The shortcut in the menu ---
    virtual std::optional<EventsShortcutData> GetShortcutData(const QString & /*shortcutId*/) const { return {}; }
    virtual bool IsShortcutAvailable() const { return false; }
    virtual void OnShortcutClick() {}
    virtual QString GetShortcutCustomMessage() const { return {}; }    // if empty, the time left is shown
    virtual QString GetShortcutNotificationInfo() const { return {}; } // text of the badge; empty for none
    virtual bool IsEventButtonAvailable() const { return false; }
    virtual QString GetLargeEventButton() const { return {}; } // names of templates
    virtual QString GetSmallEventButton() const { return {}; }
    virtual QString EventButtonText() const { return {}; } // the player's progress; if empty, the event's name is shown

    // --- The announcement ---
    virtual bool CanOpenAnnouncement(int /*configId*/, const DateTime & /*end*/) const { return false; }
    virtual void OnAnnouncementOpened(int /*configId*/, const DateTime & /*end*/) {}
    virtual void OnAnnouncementDismissClick() {}
    virtual void OnAnnouncementContinueClick() {}
    virtual QString GetAnnouncementTemplate() const { return {}; } // of an AnnouncementPopup; empty for the default
};

} // namespace Pelmora
