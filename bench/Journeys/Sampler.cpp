/*
 * Collects call stacks in a signal handler and turns them into a list of functions for each place.
 * The timer's signal makes look() store raw addresses in a global array. endFrame() looks up their
 * names only if the frame was long and the longest so far at its place, and then empties the array
 * for the next frame. Array, counter and timer are shared by the whole program, so only one
 * Sampler can work at a time.
 */
#include "Journeys/Sampler.h"

#include <QHash>
#include <QSet>

#include <algorithm>
#include <array>
#include <csignal>
#include <cstdio>
#include <cxxabi.h>
#include <dlfcn.h>
#include <execinfo.h>
#include <ctime>

namespace {

// Enough for a frame of two seconds at one sample per half millisecond; look() drops further ones.
constexpr int MostSamples = 4000;
constexpr int Depth = 128;
struct Sample
{
    std::array<void *, Depth> functions;
    int count;
};
std::array<Sample, MostSamples> samples;
volatile int taken = 0;
timer_t timer;

void look(int)
{
    if (taken >= MostSamples)
        return;
    // Uses storage that exists from the start, since a signal handler must not allocate memory.
    Sample &sample = samples[taken];
    sample.count = backtrace(sample.functions.data(), Depth);
    taken = taken + 1;
}

QString nameOf(void *address)
{
    static QHash<void *, QString> names;
    // Creates an empty entry for a new address. Failed lookups are stored as "?", so they aren't
    // repeated either.
    QString &name = names[address];
    if (!name.isEmpty())
        return name;
    Dl_info info{};
    if (!dladdr(address, &info) || !info.dli_sname)
        return name = QStringLiteral("?");
    int status = 0;
    char *readable = abi::__cxa_demangle(info.dli_sname, nullptr, nullptr, &status);
    // Cuts off the parameters, so overloads of a function share one name. If the symbol isn't a
    // C++ name, `readable` is null and the symbol is used as it is.
    name = QString::fromUtf8(readable ? readable : info.dli_sname).section(u'(', 0, 0);
    free(readable);
    return name;
}

} // namespace

Sampler::Sampler(double longMilliseconds) : m_long(longMilliseconds)
{
    // The first call can allocate memory, so it has to happen here and not in the signal handler.
    void *warmUp[1];
    backtrace(warmUp, 1); // loads its libraries
    std::signal(SIGPROF, look);
    sigevent event{};
    event.sigev_notify = SIGEV_SIGNAL;
    event.sigev_signo = SIGPROF;
    timer_create(CLOCK_MONOTONIC, &event, &timer);
    // The interval comes first, then the delay before the first signal, which must not be zero
    // because that would leave the timer off.
    const itimerspec often{{0, 500'000}, {0, 500'000}};
    timer_settime(timer, 0, &often, nullptr);
}

Sampler::~Sampler()
{
    timer_delete(timer);
}

void Sampler::endFrame(const FrameTimes::Frame &frame)
{
    const double longest = std::max(frame.work, frame.drawing);
    // Signals keep coming during the evaluation below. The copy keeps their samples out of it, and
    // the reset at the end discards them.
    const int count = taken;
    if (longest >= m_long && longest > m_places[frame.where].longest) {
        QHash<QString, int> often;
        for (int i = 0; i < count; ++i) {
            // A set, so that a recursive function counts once per sample and no share exceeds
            // 100%.
            QSet<QString> each;
            for (int depth = 0; depth < samples[i].count; ++depth)
                each.insert(nameOf(samples[i].functions[depth]));
            for (const QString &name : each)
                ++often[name];
        }
        QList<std::pair<int, QString>> sorted;
        for (auto function = often.begin(); function != often.end(); ++function) {
            // Keeps functions seen in at least a twelfth of the samples: with 24 samples, 2 are
            // enough and are shown as 8%.
            if (function.value() * 12 >= count)
                sorted.append({function.value(), function.key()});
        }
        std::sort(sorted.rbegin(), sorted.rend());
        Place &place = m_places[frame.where];
        place = {longest, {}};
        for (const auto &[seen, name] : sorted)
            place.functions.append(QStringLiteral("%1% %2").arg(100 * seen / std::max(1, count), 3).arg(name));
    }
    taken = 0;
}

void Sampler::print() const
{
    QList<std::pair<double, QString>> sorted;
    for (auto place = m_places.begin(); place != m_places.end(); ++place)
        sorted.append({place->longest, place.key()});
    std::sort(sorted.rbegin(), sorted.rend());
    for (const auto &[longest, where] : sorted) {
        printf("\n%5.1f ms  %s\n", longest, qPrintable(where));
        for (const QString &function : m_places[where].functions)
            printf("        %s\n", qPrintable(function));
    }
}
