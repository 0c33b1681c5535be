/*
 * Turns the repeating boards of the settings file into dated periods and lists the events around a
 * given time. Periods are counted from 0 at firstStart and their dates computed from the number,
 * so no schedule has to be stored.
 */
#include "Platform/Local/LocalBoards.h"

#include "Engine/SettingsFile.h"

#include <algorithm>

namespace Pelmora::Platform::Local {

using namespace Engine;

namespace {

constexpr double ShownDaysBehind = 60;
constexpr double ShownDaysAhead = 7;

struct ScheduledEvent
{
    int eventID = 0;
    QString eventName;
    qint64 previewTimestamp = 0;
    qint64 startTimestamp = 0;
    qint64 endTimestamp = 0;
    RawJson rewards;
    RawJson pointsConfig;
    FIELDS(eventID, eventName, previewTimestamp, startTimestamp, endTimestamp, rewards, pointsConfig)
};

} // namespace

DateTime LocalBoard::startOf(int version) const
{
    // With 7 days between resets, version 2 starts 14 days after firstStart.
    return firstStart.toUtc().addDays(version * days);
}

DateTime LocalBoard::endOf(int version) const
{
    // An event can be shorter than the interval: 3 days out of 7 leave 4 days without one.
    return startOf(version).addDays(isEvent() ? events.days : days);
}

int LocalBoard::versionAt(const DateTime &time) const
{
    // Rounds down to the running period: 20 days at 7 days each are 2.86, so version 2. Times
    // before firstStart give 0.
    return std::max(0, int((time - firstStart.toUtc()).totalDays() / days));
}

QList<LocalBoard> localBoards()
{
    return readSettingsFile<QList<LocalBoard>>(QStringLiteral("Leaderboards.json"));
}

OrderedMap<QString, RawJson> scheduledEvents(const QList<LocalBoard> &boards, const DateTime &now)
{
    OrderedMap<QString, RawJson> lists;
    for (const LocalBoard &board : boards) {
        if (!board.isEvent())
            continue;
        QList<ScheduledEvent> events;
        // With 7 days between starts and now 100 days after firstStart, the window reaches from
        // day 40 to day 107, which gives events 5 to 15.
        const int first = board.versionAt(now.addDays(-ShownDaysBehind));
        const int last = board.versionAt(now.addDays(ShownDaysAhead));
        for (int number = std::max(1, first); number <= last; ++number) { // event numbers start at 1; 0 means no event
            const DateTime start = board.startOf(number);
            events.append({number, board.events.name, start.addDays(-board.events.previewDays).toUnixSeconds(),
                           start.toUnixSeconds(), board.endOf(number).toUnixSeconds(), board.events.rewards,
                           board.events.pointsConfig});
        }
        lists.insert(board.events.setting, {toJson(events)});
    }
    return lists;
}

} // namespace Pelmora::Platform::Local
