/*
 * Keeps lists of dated events going by appending shifted copies of their items. For each list in
 * Lists, addRepeatedEvents() parses the setting, repeatsOf() works out how far one round moves the
 * whole list and which copies fall near the current time, and Event writes each copy with its new
 * id and dates.
 */
#include "Platform/Local/RepeatedEvents.h"

#include <QList>

namespace Pelmora::Platform::Local {

using namespace Engine;

namespace {

// Ids stay unique as long as a list's own ids span less than this number.
constexpr int IdsInRound = 1000; // event 5 is repeated as 1005, then as 2005
constexpr double DaysBehind = 7;
constexpr double DaysAhead = 62;

// Where the events of a list have their id and their dates.
struct ListForm
{
    const char *setting;
    const char *within; // the member that contains them; null if they are in the item itself
    const char *start;
    const char *end;
    const char *preview;
    bool isMonthly; // repeats keep their days of the month; other lists repeat without a gap
};

constexpr ListForm Lists[] = {
    {"trellune_config", "eventConfig", "startTimestamp", "endTimestamp", "previewTimestamp", false},
    {"seltrane_config", "eventConfig", "startTimestamp", "endTimestamp", "previewTimestamp", false},
    {"free_carousel_config", nullptr, "startDate", "endDate", nullptr, true},
};

using Members = OrderedMap<QString, RawJson>;

Members membersOf(const RawJson &object)
{
    return parseJson<Members>(object.text).value_or(Members());
}

// An item of a list. Its dates are either texts or Unix seconds, and repeats keep that format.
class Event
{
public:
    Event(const ListForm &form, const RawJson &item)
        : m_form(form), m_item(membersOf(item)), m_own(form.within ? membersOf(m_item.value(form.within)) : m_item)
    {}

    DateTime start() const { return date(m_form.start); }
    DateTime end() const { return date(m_form.end); }

    template<typename Move>
    RawJson repeated(int round, const Move &later) const
    {
        Members own = m_own;
        own.insert("id", {toJson(m_own.value("id").text.toInt() + round * IdsInRound)});
        for (const char *name : {m_form.preview, m_form.start, m_form.end}) {
            if (!name)
                continue;
            const DateTime moved = later(date(name), round);
            own.insert(name, {isText(name) ? toJson(moved.toIso()) : toJson(moved.toUnixSeconds())});
        }
        if (!m_form.within)
            return {toJson(own)};
        Members item = m_item;
        item.insert(m_form.within, {toJson(own)});
        item.insert("levelsOf", m_own.value("id"));
        return {toJson(item)};
    }

private:
    bool isText(const char *name) const { return m_own.value(name).text.startsWith('"'); }
    DateTime date(const char *name) const
    {
        const QByteArray json = m_own.value(name).text;
        return isText(name) ? parseJson<DateTime>(json).value_or(DateTime())
                            : DateTime::fromUnixSeconds(json.toLongLong());
    }

    const ListForm &m_form;
    // Must be declared before m_own, which is built from it.
    Members m_item;
    Members m_own;
};

QList<RawJson> repeatsOf(const QList<RawJson> &items, const ListForm &form, const DateTime &now)
{
    const Event first(form, items.first()), last(form, items.last());
    const DateTime listStart = first.start(), listEnd = last.end();
    // This also keeps the loop below finite: each round has to move the list forward, by a
    // positive time span or by at least one month.
    if (listEnd <= listStart || last.start() < listStart)
        return {}; // the list has no end, or its dates are invalid
    // Counts the months from the first start to the last, both included: January to March 2027
    // gives 3, so round 2 moves a January event to July.
    const int months = (last.start().year() - listStart.year()) * 12 + last.start().month() - listStart.month() + 1;
    // A list that isn't monthly and runs from 1 to 29 March lasts 28 days, so its first repeat
    // starts on 29 March.
    const auto later = [&](const DateTime &date, int rounds) {
        return form.isMonthly ? date.addMonths(rounds * months)
                              : date + TimeSpan(rounds * (listEnd - listStart).ticks());
    };

    QList<RawJson> repeats;
    // On 10 March this keeps repeats that end after 3 March and start before 11 May.
    const DateTime from = now.addDays(-DaysBehind), until = now.addDays(DaysAhead);
    // Rounds count from the list's original dates, not from now, so a repeat has the same id on
    // each call while the list is unchanged.
    for (int round = 1; later(listStart, round) < until; ++round) {
        if (later(listEnd, round) <= from)
            continue;
        for (const RawJson &item : items) {
            const Event event(form, item);
            // Relies on items sorted by start: the ones after this would start too late as well.
            if (later(event.start(), round) >= until)
                break;
            if (later(event.end(), round) > from)
                repeats.append(event.repeated(round, later));
        }
    }
    return repeats;
}

} // namespace

void addRepeatedEvents(OrderedMap<QString, RawJson> &settings, const DateTime &now)
{
    for (const ListForm &form : Lists) {
        const auto items = parseJson<QList<RawJson>>(settings.value(form.setting).text);
        // repeatsOf() takes the first and the last item, so it needs a list with at least one.
        if (!items || items->isEmpty())
            continue;
        if (const QList<RawJson> repeats = repeatsOf(*items, form, now); !repeats.isEmpty())
            settings.insert(form.setting, {toJson(*items + repeats)});
    }
}

} // namespace Pelmora::Platform::Local
