/*
 * Keeps the menu's event buttons in line with the EventsManager. Each update asks for the events
 * that deserve a button, cuts the list to the number of slots, assigns the slots and then creates,
 * refreshes or clears the buttons. At most one button is created per pass; a task then runs the
 * whole update again in the next frame until none is missing. Slots refer to their event by
 * address, so an event that was loaded anew counts as a different one.
 */
#include "LiveEvents/EventsDrawer.h"

#include "Engine/Texts.h"
#include "LiveEvents/EventsAnalytics.h"
#include "MainMenu/MainMenuController.h"
#include "MainMenu/Testing/CheatModeManager.h"
#include "Shell/ChronoManager.h"
#include "Shell/WorldWatch.h"

#include <QMetaEnum>

namespace Pelmora {

// An empty text hides the badge, and show() later takes a hidden badge as a sign to leave it
// alone.
static void setNotification(QQuickItem *badge, const QString &info)
{
    badge->setVisible(!info.isEmpty());
    badge->setProperty("text", info);
}

// If testers have switched on the wheel, it has a button at any time.
static bool IsCheatMenuConfig(const QString &featureId)
{
    const CheatModeManager *cheats = CheatModeManager::Instance();
    return cheats && featureId == u"Roulette" && cheats->ActivateRouletteBool;
}

EventsDrawer::EventsDrawer()
{
    connect(EventsManager::Instance(), &EventsManager::OnEventsUpdated, this, &EventsDrawer::UpdateShortcuts);
    keepUpToDate(this, Change::Language, [this] {
        std::ranges::for_each(m_shortcuts, clear); // to create them with names in the new language
        UpdateShortcuts();
    });
}

void EventsDrawer::UpdateShortcuts()
{
    // The buttons live in the menu's groups, so without them there is nothing to fill. A later
    // update catches up.
    const MainMenuController *menu = MainMenuController::Instance();
    if (!menu || !menu->metaGroup || !menu->merchandiseGroup)
        return;
    // Read once, so that one pass judges all events by the same moment.
    const DateTime now = ChronoManager::Instance()->ServerTime();
    QList<Entry> waiting = shownEvents(now);
    // The list is sorted by end, so this drops the events that end last, even one that has a
    // button at the moment.
    if (waiting.size() > ShortcutsCount)
        waiting.resize(ShortcutsCount);

    // Events keep their button's place when others appear or disappear.
    std::array<std::optional<Entry>, ShortcutsCount> places;
    // Example: the slots hold A, B and C; B goes and D comes. A and C find their own slots again,
    // and D is left over for the gap in the middle.
    for (int i = 0; i < ShortcutsCount; ++i) {
        const auto own =
            std::ranges::find(waiting, m_shortcuts[i].event, [](const Entry &entry) { return entry.active.event; });
        if (own != waiting.end()) {
            places[i] = *own;
            waiting.erase(own);
        }
    }
    // The list is no longer than the number of slots, so everything left over finds a place.
    for (auto &place : places) {
        if (!place && !waiting.isEmpty())
            place = waiting.takeFirst();
    }

    for (int i = 0; i < ShortcutsCount; ++i) {
        // Even slots go to one group of the menu and odd ones to the other, so a button that kept
        // its slot also stays in its group.
        if (!places[i]) {
            clear(m_shortcuts[i]);
        } else if (show(m_shortcuts[i], *places[i], i % 2 == 0 ? menu->metaGroup : menu->merchandiseGroup, now)) {
            startTask(this, goOn()); // creating all buttons would take too long for one frame
            return;
        }
    }
}

Task<> EventsDrawer::goOn()
{
    // Starts over instead of going on with the next slot, because the events may have changed by
    // then. The buttons made so far are recognised and only refreshed.
    co_await nextFrame();
    UpdateShortcuts();
}

QList<EventsDrawer::Entry> EventsDrawer::shownEvents(const DateTime &now) const
{
    QList<Entry> events;
    for (const auto &[featureId, active] : EventsManager::Instance()->GetActiveEvents()) {
        // With the testers' switch on, the schedule is ignored and only the handler's answer
        // counts.
        const bool hasButton =
            IsCheatMenuConfig(featureId) ? active.handler->IsShortcutAvailable() : active.HasButton(now);
        // show() dereferences the shortcut data without a check, so events without any must be
        // left out here.
        if (hasButton && active.handler->GetShortcutData(active.event->config.shortcutId))
            events.append({featureId, active});
    }
    // Stable, so events with the same end keep their order and don't swap places between updates.
    std::stable_sort(events.begin(), events.end(), [](const Entry &a, const Entry &b) {
        return a.active.event->schedule.GetEndDateTime() < b.active.event->schedule.GetEndDateTime();
    });
    return events;
}

void EventsDrawer::clear(Shortcut &shortcut)
{
    if (shortcut.button)
        shortcut.button->destroy();
    // Also forgets the event, so the slot matches nothing until it is filled again.
    shortcut = {};
}

bool EventsDrawer::show(Shortcut &shortcut, const Entry &entry, QQuickItem *group, const DateTime &now)
{
    const PelEvent *event = entry.active.event;
    IEventHandler *handler = entry.active.handler;
    // The button can vanish with the menu, in which case the QPointer is null and the button is
    // made again for the same event.
    const bool isNew = !shortcut.button || shortcut.event != event;
    if (isNew) {
        clear(shortcut);
        const EventsShortcutData data = *handler->GetShortcutData(event->config.shortcutId);
        // Copies the id, because the button may outlive the event's config.
        const auto open = [handler, featureId = entry.featureId, id = event->config.id] {
            EventsAnalytics::OnShortcutOpen(featureId, id);
            handler->OnShortcutClick();
        };
        shortcut = {MainMenuButton::Add(group, QStringLiteral("event") + entry.featureId, {},
                                        data.nameKey.isEmpty() ? QString() : text(data.nameKey), open),
                    nullptr, event};
        // Reporting false keeps a failed creation from starting another pass in every frame.
        if (!shortcut.button)
            return false;
        setNotification(shortcut.button->notification, handler->GetShortcutNotificationInfo());
        QQuickItem *button = shortcut.button->button;
        button->setProperty("label", shortcut.button->property("text")); // for screen readers, as the text may change
        // Below the time and the badge.
        if (QQuickItem *face = createItem(data.buttonContent, shortcut.button->notification->parentItem()))
            face->setPosition({(button->width() - face->width()) / 2, (button->height() - face->height()) / 2});
        // keyToValue gives -1 for a name that isn't in the enum, so only features listed there get
        // a lock.
        if (QMetaEnum::fromType<LockedFeatureType>().keyToValue(entry.featureId.toLatin1().constData()) >= 0)
            shortcut.lock = createView<UnlockButtonByLevel>(QStringLiteral("LiveEvents/ShortcutLock"), button,
                                                            {{"feature", entry.featureId}});
    }

    const Schedule &schedule = event->schedule;
    const bool hasBegun = now >= schedule.GetStartDateTime();
    shortcut.button->button->setEnabled(hasBegun);
    if (shortcut.button->notification->isVisible()) // once hidden, it returns at the next visit to the menu
        setNotification(shortcut.button->notification, handler->GetShortcutNotificationInfo());
    const bool isLocked = shortcut.lock && shortcut.lock->property("locked").toBool();
    // Uses opacity because a badge made invisible would no longer be updated, and so would not
    // come back after unlocking.
    shortcut.button->notification->setOpacity(isLocked ? 0 : 1);
    if (const QString progress = handler->EventButtonText(); hasBegun && !isLocked && !progress.isEmpty())
        shortcut.button->setProperty("text", progress);
    // The first case that applies wins: a lock hides the countdown, a message of the handler
    // replaces it, and otherwise it runs to the start and then to the end. An end timestamp of 0
    // means that there is no end to count down to.
    if (isLocked)
        shortcut.button->countdownIndicator->SetTimeSpan({});
    else if (const QString message = handler->GetShortcutCustomMessage(); !message.isEmpty())
        shortcut.button->countdownIndicator->SetTimeSpan({}, message);
    else if (!hasBegun)
        shortcut.button->countdownIndicator->SetTimeSpan(schedule.GetStartDateTime() - now,
                                                         text(QStringLiteral("events_preview")) + u' ');
    else if (event->config.endTimestamp != 0)
        shortcut.button->countdownIndicator->SetTimeSpan(schedule.GetEndDateTime() - now);
    return isNew;
}

} // namespace Pelmora
