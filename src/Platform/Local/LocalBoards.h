#pragma once

#include "Engine/DateTime.h"
#include "Engine/Json.h"

#include <QList>

// The local leaderboards, defined in assets/Settings/Leaderboards.json.
namespace Pelmora::Platform::Local {

// The repeating events of a leaderboard, as listed in the publisher's settings.
struct BoardEvents
{
    QString setting; // the setting that lists the events
    QString name;
    double days = 7;        // length of each event
    double previewDays = 2; // how long before its start an event is announced
    Engine::RawJson rewards{"[]"};
    Engine::RawJson pointsConfig{"null"};
    FIELDS(setting, name, days, previewDays, rewards, pointsConfig)
};

struct LocalBoard
{
    QString id; // only the prefix, for boards that exist once per language
    Engine::DateTime firstStart;
    double days = 7;        // between two resets
    int rivals = 0;         // simulated opponents
    double rivalsScore = 0; // final score of the best rival
    BoardEvents events;     // empty for a board that isn't tied to events
    FIELDS(id, firstStart, days, rivals, rivalsScore, events)

    // Each event has its own board, whose id ends with the event's number.
    bool isEvent() const { return !events.name.isEmpty(); }
    Engine::DateTime startOf(int version) const;
    Engine::DateTime endOf(int version) const;
    int versionAt(const Engine::DateTime &time) const;
};

QList<LocalBoard> localBoards();

// The lists of events, by the setting that contains them: events of the last weeks, because players may not have seen
// the results yet, current ones, and those that start within a week.
Engine::OrderedMap<QString, Engine::RawJson> scheduledEvents(const QList<LocalBoard> &boards,
                                                             const Engine::DateTime &now);

} // namespace Pelmora::Platform::Local
