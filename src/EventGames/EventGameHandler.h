#pragma once

#include "Economy/Category.h"
#include "Engine/Json.h"
#include "LiveEvents/IEventHandler.h"
#include "LiveEvents/PelEvent.h"
#include "SaveData/EventDataHandler.h"
#include "SeasonPass/BattlePassSetting.h"

#include <QHash>

#include <optional>

namespace Pelmora {

// The differences between the event games, apart from their screens.
struct EventGame
{
    QString name;                                 // "Trellune": its key in the live events
    QString logTag;                               // "[Trellune]"
    QString featureId;                            // "trellune"
    QString currency;                             // its lives or keys
    Category category;                            // booked for everything that an event gives or takes
    QStringList scenes;                           // the player is in the game while one of them is open
    QHash<QString, EventsShortcutData> shortcuts; // its buttons in the menu, by the id that events use
};

// Runs the events of an event game. A new event starts with fresh lives or keys and no progress. If an event ends while
// the player is in the game, it stays until they have been told. Subclasses check and apply the configurations.
//
// Store the handler before calling RefreshEvents(), which calls back before it returns.
class EventGameHandler : public IEventHandler
{
public:
    EventGameHandler(EventGame game, EventDataHandler &saves) : m_game(std::move(game)), m_saves(saves) {}

    // Call it at start-up, and whenever the server's clock or the game's remote setting may have changed. Does nothing
    // while the player is in the game: call it again once they are back in the menu.
    void RefreshEvents(const QString &configs);
    bool IsSwitchedOff = false; // by remote settings: hidden in the menu

    // Set when the event should change. The landing page then tells the player and allows the change.
    bool ChangeConfigRequested = false;
    void AllowConfigChange() { m_allowConfigChange = true; }
    // True if the event is over or was withdrawn, but its screens are open until the player has been told. A level can
    // still be finished, but nothing is sold, promised or offered any more.
    bool HasEnded() const;

    // The ids of the events that can be played within that time, for at least a day or all of it.
    QList<int> EventsWithin(TimeSpan time) const;
    bool IsAnyOpen() const { return !EventsWithin(TimeSpan::fromSeconds(1)).isEmpty(); }

    QString GetFeatureID() const override { return m_game.featureId; }
    Schedule GetSchedule() const override { return m_schedule; }
    bool CanChangeConfig() override;
    void ChangeActiveConfig(int configId) override;

    std::optional<EventsShortcutData> GetShortcutData(const QString &shortcutId) const override;
    bool IsShortcutAvailable() const override { return !IsSwitchedOff; }
    void OnShortcutClick() override;
    QString GetShortcutNotificationInfo() const override;
    bool IsEventButtonAvailable() const override { return !IsSwitchedOff; }
    QString GetLargeEventButton() const override { return m_game.shortcuts.value("default").buttonContent; }
    QString GetSmallEventButton() const override { return GetLargeEventButton(); } // it has only one size

    bool CanOpenAnnouncement(int configId, const DateTime &end) const override;
    void OnAnnouncementOpened(int configId, const DateTime &end) override;
    void OnAnnouncementContinueClick() override { OnShortcutClick(); }

protected:
    // Parses the remote setting with read(), keeps the game's own part and returns the part that all event games share.
    virtual std::optional<QList<PelEventConfig>> ReadConfigs(const QString &configs) = 0;
    template<typename Config>
    std::optional<QList<PelEventConfig>> read(const QString &json, QList<Config> &configs) const
    {
        QList<Config> all;
        if (const JsonResult result = readJson(json.isEmpty() ? "[]" : json.toUtf8(), all); !result) {
            logUnreadable(result.error);
            return {};
        }
        configs = all;
        return eventsOf(all);
    }
    virtual void TakeConfig(int configId) = 0;     // makes it the current one; -1: none
    virtual int StartingBalance() const = 0;       // of the currency, at the start of the current event
    virtual void ForgetProgress(int configId) = 0; // of the last event; from now on, progress is saved for `configId`
    virtual void OpenGame() = 0;                   // opens its landing page
    void logInvalidConfig(int configId) const;

private:
    void logUnreadable(const QString &error) const;
    bool isOpen() const;
    void startEvent(int configId, int balance);
    static bool isTestSchedule();

    EventGame m_game;
    EventDataHandler &m_saves;
    std::optional<QString> m_configs; // the setting that was last read
    QList<PelEventConfig> m_events;
    Schedule m_schedule;
    bool m_allowConfigChange = false;
};

// --- Helpers for the managers of both event games ---

// Returns whether the phone is offline. If so, tells the player, then optionally opens the menu.
bool showNoConnectionPopup(bool loadMainMenu);

// Adds the season pass experience for a won level: once for the level and once for its result. Returns the sum.
int gainSeasonExperience(GameModes mode);

// Added to the end of shared texts
inline const QString ShareTags = QStringLiteral("\n #lintra #dailyquillbright #dailylintraclub");

} // namespace Pelmora
