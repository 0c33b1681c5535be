/*
 * Checks the dated settings that the local remote config hands out, by setting the clock to chosen
 * moments and reading the settings as a game would. turnTo moves the clock and makes the services
 * again; setting and list then read one key as text or as parsed items. The tests cover the ids
 * and dates of events already fixed, the running and coming events over many years, and the yearly
 * offers. All dates are taken as UTC.
 */
#include "Platform/LocalServicesFixture.h"

#include "Engine/Device.h"
#include "Engine/Json.h"
#include "Engine/Texts.h"
#include "Platform/RemoteConfig.h"

#include <QSet>

using namespace Engine;
using namespace Pelmora::Platform;

namespace {

struct Times
{
    int id = 0;
    qint64 previewTimestamp = 0;
    qint64 startTimestamp = 0;
    qint64 endTimestamp = 0;
    FIELDS(id, previewTimestamp, startTimestamp, endTimestamp)
};

struct GameEvent
{
    Times eventConfig;
    std::optional<int> levelsOf;
    FIELDS(eventConfig, levelsOf)
};

struct Trail
{
    int id = 0;
    QString startDate, endDate;
    FIELDS(id, startDate, endDate)
};

DateTime day(const QString &iso)
{
    // The text must be a valid ISO date, since the result is used without a check.
    return DateTime::fromIso(iso)->withKind(DateTime::Kind::Utc);
}

class PublishedCalendar : public LocalServicesFixture
{
protected:
    // The clock belongs to the shared frame loop, so it is put back to the time at which this
    // fixture was made.
    ~PublishedCalendar() override { FrameLoop::instance().useManualTime(m_began); }

    void turnTo(const DateTime &time) // as if the game had just been installed
    {
        // The clock is set first, so that the new services start at the new date.
        FrameLoop::instance().useManualTime(time);
        restart();
    }
    static QString setting(const QString &key) { return services().remoteConfig->value(key).value_or(QString()); }
    template<typename Item>
    static QList<Item> list(const QString &key)
    {
        // A missing key or unreadable JSON gives an empty list, which then fails the checks on
        // size or on running events.
        return parseJson<QList<Item>>(setting(key).toUtf8()).value_or(QList<Item>());
    }

private:
    DateTime m_began = utcNow();
};

} // namespace

// Players' progress is saved under these ids, so they must not change once an event has begun. Add new events at the
// end. If tools/trellune has chosen later crosswords again for new words, list their new ids.
TEST_F(PublishedCalendar, EventsKeepTheirIdsAndDates)
{
    const QList<int> crosswords{5,  8,  11, 12, 15, 16, 21, 23, 24, 25, 30, 31, 34,
                                37, 38, 40, 43, 46, 53, 55, 59, 60, 74, 83, 93, 102};
    // The 26th event starts 25 * 28 = 700 days after 2026-01-05, on 2027-12-06, so on this day it
    // is running.
    turnTo(day("2027-12-20"));
    const auto towers = list<GameEvent>("trellune_config");
    const auto boards = list<GameEvent>("seltrane_config");
    // Later events may follow, but the loop below indexes both lists by the ids above, so neither
    // may be shorter.
    ASSERT_GE(std::min(towers.size(), boards.size()), crosswords.size());
    for (int i = 0; i < crosswords.size(); ++i) {
        const qint64 start = day("2026-01-05").addDays(28 * i).toUnixSeconds();
        EXPECT_EQ(towers[i].eventConfig.id, crosswords[i]);
        EXPECT_EQ(boards[i].eventConfig.id, i + 1);
        EXPECT_EQ(towers[i].eventConfig.startTimestamp, start);
        EXPECT_EQ(boards[i].eventConfig.startTimestamp, start);
    }
}

TEST_F(PublishedCalendar, OneEventRunsTheNextIsKnownAndIdsAreUnique)
{
    QHash<QString, qint64> starts; // by list and id
    const auto isItsOnlyStart = [&](const QString &key, int id, qint64 start) {
        // An id not seen before falls back to start and passes; a known id must have the same
        // start as before. The comparison with end() is true after any insert and just lets the
        // insertion be part of the expression. As starts outlives the loop over days, an id cannot
        // be used again for another date years later.
        return starts.value(key + QString::number(id), start) == start &&
               starts.insert(key + QString::number(id), start) != starts.end();
    };
    // 2028-01-03 and 2029-12-31 are 26 and 52 periods of 28 days after 2026-01-05, so events
    // change there; the second before the first of them is checked too.
    QList<DateTime> days{day("2028-01-03").addSeconds(-1), day("2028-01-03"), day("2029-12-31"), day("2140-02-29")};
    // Steps of seven months pass through all twelve calendar months in turn.
    for (DateTime each = day("2027-11-10"); each.year() < 2047; each = each.addMonths(7))
        days.append(each);
    for (const DateTime &now : std::as_const(days)) {
        SCOPED_TRACE(now.toIso().toStdString());
        turnTo(now);
        const qint64 time = now.toUnixSeconds();
        for (const QString key : {"trellune_config", "seltrane_config"}) {
            int running = 0, coming = 0;
            for (const auto &[event, levelsOf] : list<GameEvent>(key)) {
                // Without levelsOf an id must be below 1000. With it, the last three digits must
                // name the event whose levels are used: id 2005 needs levelsOf 5.
                ASSERT_EQ(levelsOf.value_or(event.id), event.id % 1000) << "whose levels are known to be good";
                ASSERT_TRUE(isItsOnlyStart(key, event.id, event.startTimestamp));
                ASSERT_EQ(event.previewTimestamp, event.startTimestamp);
                ASSERT_EQ((event.startTimestamp - day("2026-01-05").toUnixSeconds()) % (28 * 86'400), 0)
                    << "in step with its leaderboard";
                // The start belongs to the event and the end does not, so at a changeover the old
                // and the new event are not both counted.
                running += event.startTimestamp <= time && time < event.endTimestamp;
                coming += time < event.startTimestamp;
            }
            ASSERT_EQ(running, 1) << qPrintable(key);
            ASSERT_GE(coming, 1) << qPrintable(key);
        }
        QSet<QString> trails;
        for (const Trail &trail : list<Trail>("free_carousel_config")) {
            ASSERT_TRUE(isItsOnlyStart("trail", trail.id, day(trail.startDate).toUnixSeconds()));
            trails.insert(trail.startDate + trail.endDate);
        }
        // The trail of the following month must already be listed, from the 8th to the 15th: on
        // 2029-12-31 that is 2030-01-08 to 2030-01-15. The 8th exists in every month, so adding a
        // month cannot shift the day.
        const DateTime next = DateTime(now.year(), now.month(), 8, 0, 0, 0, DateTime::Kind::Utc).addMonths(1);
        ASSERT_TRUE(trails.contains(next.toIso() + next.addDays(7).toIso()));
    }
}

TEST_F(PublishedCalendar, HolidayOffersRepeatEveryYear)
{
    struct Case
    {
        const char *key, *from, *until;
    };
    // Each offer runs from the first date up to, but not including, the second. The winter offer
    // crosses the new year, so its end lies in the year after its start.
    const Case cases[] = {
        {"easter_bundle_config", "2027-03-22", "2027-03-30"},
        {"easter_bundle_config", "2031-04-07", "2031-04-15"}, // Easter Sunday is April 13th
        {"easter_bundle_config", "2035-03-19", "2035-03-27"},
        {"easter_bundle_config", "2038-04-19", "2038-04-27"},
        {"easter_bundle_config", "2045-04-03", "2045-04-11"},
        {"dragon_boat_bundle_config", "2027-06-04", "2027-06-11"},
        {"dragon_boat_bundle_config", "2031-06-20", "2031-06-27"}, // the festival is on June 24th
        {"dragon_boat_bundle_config", "2033-05-28", "2033-06-04"},
        {"dragon_boat_bundle_config", "2036-05-26", "2036-06-02"},
        {"dragon_boat_bundle_config", "2039-05-23", "2039-05-30"},
        {"WinterPackEndTime", "2026-12-15", "2027-01-03"},
        {"WinterPackEndTime", "2044-12-15", "2045-01-03"},
    };
    for (const auto &[key, from, until] : cases) {
        // The winter setting holds its end as Unix seconds, the others as an ISO date.
        const QString end = key[0] == 'W' ? QString::number(day(until).toUnixSeconds()) : day(until).toIso();
        // The four moments lie just outside and just inside both ends, so the expected results are
        // no, yes, yes, no.
        for (const DateTime &now : {day(from).addSeconds(-1), day(from), day(until).addSeconds(-1), day(until)}) {
            turnTo(now);
            EXPECT_EQ(setting(key).contains(end), day(from) <= now && now < day(until))
                << key << " " << qPrintable(now.toIso());
        }
    }
}
