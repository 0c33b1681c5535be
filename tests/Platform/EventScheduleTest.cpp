/*
 * Walks through the local event schedule from noon to noon, from March 2026 to the end of 2035,
 * parsing all five lists each day to check the times within a list and to count running and coming
 * events across them.
 */
#include "Engine/Json.h"
#include "Engine/Record.h"
#include "Platform/Local/LocalBoards.h"

#include <gtest/gtest.h>

#include <algorithm>

using namespace Engine;
using namespace Pelmora::Platform::Local;

namespace {

struct Event
{
    int eventID = 0;
    QString eventName;
    qint64 previewTimestamp = 0;
    qint64 startTimestamp = 0;
    qint64 endTimestamp = 0;
    FIELDS(eventID, eventName, previewTimestamp, startTimestamp, endTimestamp)
};

} // namespace

// At any time, one event is running and another one starts soon.
TEST(EventSchedule, NeverEnds)
{
    const QList<LocalBoard> boards = localBoards();
    for (DateTime now(2026, 3, 1, 12, 0, 0, DateTime::Kind::Utc); now.year() < 2036; now = now.addDays(1)) {
        const auto lists = scheduledEvents(boards, now);
        ASSERT_EQ(lists.size(), 5);
        const qint64 time = now.toUnixSeconds();
        int running = 0;
        int coming = 0;
        for (const auto &[setting, list] : lists) {
            const auto events = parseJson<QList<Event>>(list.text);
            ASSERT_TRUE(events) << qPrintable(setting);
            for (qsizetype i = 0; i < events->size(); ++i) {
                const Event &event = (*events)[i];
                ASSERT_GT(event.eventID, 0);
                ASSERT_LE(event.previewTimestamp, event.startTimestamp);
                ASSERT_LT(event.startTimestamp, event.endTimestamp);
                ASSERT_TRUE(i == 0 || (*events)[i - 1].endTimestamp <= event.startTimestamp);
                // The end is exclusive: if one event ends at 1000 and the next starts at 1000,
                // only the second runs at 1000. As events of a list don't overlap, a list adds at
                // most one, so three running events mean three lists with one each.
                running += event.startTimestamp <= time && time < event.endTimestamp;
                coming += time < event.startTimestamp;
            }
        }
        ASSERT_GE(running, 3) << qPrintable(now.toIso());
        ASSERT_GE(coming, 1) << qPrintable(now.toIso());
    }
}
