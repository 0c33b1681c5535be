#pragma once

#include "Engine/DateTime.h"
#include "Engine/Json.h"

#include <QList>

// The leaderboards that are played on this machine: assets/Settings/Leaderboards.json.
namespace Pelmora::Platform::Local {

// What the publisher's settings say of the events of a board. They come again and again.
struct BoardEvents
{
    QString setting; // that lists them
    QString name;
    double days = 7;        // each runs
    double previewDays = 2; // each is shown before
    Engine::RawJson rewards{"[]"};
    Engine::RawJson pointsConfig{"null"};
    FIELDS(setting, name, days, previewDays, rewards, pointsConfig)
};

struct LocalBoard
{
    QString id; // the beginning of it, for boards that exist in each language
    Engine::DateTime firstStart;
    double days = 7;        // until it starts anew
    int rivals = 0;         // who play on this machine
    double rivalsScore = 0; // of the best one in the end
    BoardEvents events;     // none for a board that starts anew by itself
    FIELDS(id, firstStart, days, rivals, rivalsScore, events)

    bool isEvent() const { return !events.name.isEmpty(); } // the number at the end of its name is its only version
    Engine::DateTime startOf(int version) const;
    Engine::DateTime endOf(int version) const;
    int versionAt(const Engine::DateTime &time) const;
};

QList<LocalBoard> localBoards();

// The lists of events, by their setting: those of the last weeks, whose results may not have been seen, the running
// ones, and what begins within a week.
Engine::OrderedMap<QString, Engine::RawJson> scheduledEvents(const QList<LocalBoard> &boards,
                                                             const Engine::DateTime &now);

} // namespace Pelmora::Platform::Local
