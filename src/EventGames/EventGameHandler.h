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

// What tells one event game from the other, outside its own screens.
struct EventGame
{
    QString name;                                 // "Trellune": its key in the live events
    QString logTag;                               // "[Trellune]"
    QString featureId;                            // "trellune"
    QString currency;                             // its lives or keys
    Category category;                            // the reason for what an event gives or takes
    QStringList scenes;                           // while one of them is open, the player is in the game
    QHash<QString, EventsShortcutData> shortcuts; // its looks in the menu, by the id that events name
};

// Plays the events of an event game: a new one begins with fresh lives or keys and no progress. One that is over while
// the player is in the game stays until he has been told so. The game says which configurations it can play, and takes
// them.
//
// Make it first, hold it, then call RefreshEvents(): that calls back before it returns.
class EventGameHandler : public IEventHandler
{
public:
    EventGameHandler(EventGame game, EventDataHandler &saves) : m_game(std::move(game)), m_saves(saves) {}

    // At start-up, and whenever the server's clock or the game's remote setting may be another. Nothing changes for
    // somebody who is in the game: call it again when he is back in the menu.
    void RefreshEvents(const QString &configs);
    bool IsSwitchedOff = false; // from afar: the menu doesn't show it

    // The event should change. The landing page then tells the player, and allows it.
    bool ChangeConfigRequested = false;
    void AllowConfigChange() { m_allowConfigChange = true; }
    // Over or withdrawn, though its screens stay until the player has been told. A level can still be finished there,
    // but nothing is sold, promised or offered any more.
    bool HasEnded() const;

    // The ids of the events that can be played from now on within that time: for a day at least, or for all of it.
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

    bool CanOpenAnnouncement(int configId, const DateTime &end) const override;
    void OnAnnouncementOpened(int configId, const DateTime &end) override;
    void OnAnnouncementContinueClick() override { OnShortcutClick(); }

protected:
    // Keeps what the remote setting says of the game's events, by read(), and answers what all games say of theirs.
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
    virtual void TakeConfig(int configId) = 0;     // as the one that is played; -1: none
    virtual int StartingBalance() const = 0;       // of the currency, when the taken one begins
    virtual void ForgetProgress(int configId) = 0; // of the event before; what is saved from now on is this one's
    virtual void OpenGame() = 0;                   // its landing page
    void logInvalidConfig(int configId) const;

private:
    void logUnreadable(const QString &error) const;
    bool isOpen() const;
    void startEvent(int configId, int balance);
    static bool isTestSchedule();

    EventGame m_game;
    EventDataHandler &m_saves;
    std::optional<QString> m_configs; // as they were read last
    QList<PelEventConfig> m_events;
    Schedule m_schedule;
    bool m_allowConfigChange = false;
};

// --- For the managers of both event games ---

// Whether the phone is offline; then says so, and goes to the menu afterwards if told to.
bool showNoConnectionPopup(bool loadMainMenu);

// For a won level. The pass counts it once for the level and once for its result; the answer is all that it brought.
int gainSeasonExperience(GameModes mode);

// At the end of what players share
inline const QString ShareTags = QStringLiteral("\n #lintra #dailyquillbright #dailylintraclub");

} // namespace Pelmora
