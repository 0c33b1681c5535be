/*
 * Times the conversion to and from JSON, in memory and through files, on one sample that history()
 * builds on its first call. The benchmarks that handle bytes prepare their text before the timed
 * loop, while those that handle records convert inside it, so the difference between the two is
 * the cost of the conversion. Each passes the size of its text to report(), which makes the
 * results comparable as bytes per second.
 */
#include "Engine/DateTime.h"
#include "Engine/Files.h"
#include "Engine/Json.h"

#include <benchmark/benchmark.h>

#include <QFile>
#include <QTemporaryDir>

using namespace Engine;

// Compares a 1 MB save file, made of records as the game saves them, with writing and reading the same bytes directly.
namespace {

struct Round
{
    QString word;
    QList<QString> guesses;
    DateTime playedAt;
    int score = 0;
    float seconds = 0;
    bool won = false;
    FIELDS(word, guesses, playedAt, score, seconds, won)
};

struct History
{
    OrderedMap<QString, std::vector<Round>> rounds;
    FIELDS(rounds)
};

const History &history()
{
    static const History sample = [] {
        History result;
        for (int language = 0; language < 10; ++language) {
            std::vector<Round> &rounds = result.rounds[QStringLiteral("language_%1").arg(language)];
            for (int i = 0; i < 620; ++i) {
                // The quarter second in the step gives most records a time with a fraction: for i
                // = 2, 80,000.5 s after noon is 10:13:20.5 on the next day.
                rounds.push_back({QStringLiteral("crane"),
                                  {QStringLiteral("slate"), QStringLiteral("brown"), QStringLiteral("crane")},
                                  DateTime(2026, 1, 1, 12, 0, 0, DateTime::Kind::Local).addSeconds(i * 40'000.25),
                                  i * 10,
                                  float(i) * 1.7f,
                                  i % 3 != 0});
            }
        }
        return result;
    }();
    return sample;
}

struct Folder
{
    // Has to stay above `path`, whose initializer uses it. The folder is deleted together with
    // this object, so the path is of use only as long as the object lives.
    QTemporaryDir folder;
    QString path = folder.filePath(QStringLiteral("save.json"));
};

void report(benchmark::State &state, qsizetype size)
{
    // The size is that of one iteration: 50 iterations with 1,000,000 bytes count as 50 MB.
    state.SetBytesProcessed(state.iterations() * size);
}

void ToText(benchmark::State &state)
{
    qsizetype size = 0;
    for (auto _ : state)
        size = toJson(history()).size();
    report(state, size);
}

void FromText(benchmark::State &state)
{
    const QByteArray text = toJson(history());
    for (auto _ : state)
        benchmark::DoNotOptimize(parseJson<History>(text));
    report(state, text.size());
}

void WriteBytes(benchmark::State &state)
{
    const Folder files;
    const QByteArray text = toJson(history());
    for (auto _ : state)
        writeFile(files.path, text);
    report(state, text.size());
}

void WriteRecords(benchmark::State &state)
{
    const Folder files;
    for (auto _ : state)
        writeFile(files.path, toJson(history()));
    report(state, toJson(history()).size());
}

// Uses no temporary file and doesn't wait for the disk.
void WriteBytesUnsafely(benchmark::State &state)
{
    const Folder files;
    const QByteArray text = toJson(history());
    for (auto _ : state) {
        // Created anew in each iteration, so that its destructor closes the file, and thereby
        // hands over buffered bytes, within the measured time.
        QFile file(files.path);
        if (file.open(QIODevice::WriteOnly))
            file.write(text);
    }
    report(state, text.size());
}

void ReadBytes(benchmark::State &state)
{
    const Folder files;
    // Written before the loop, so only reading is timed. The system normally still has the content
    // in its cache then.
    writeFile(files.path, toJson(history()));
    for (auto _ : state)
        benchmark::DoNotOptimize(readFile(files.path));
    report(state, toJson(history()).size());
}

void ReadRecords(benchmark::State &state)
{
    const Folder files;
    writeFile(files.path, toJson(history()));
    for (auto _ : state)
        benchmark::DoNotOptimize(parseJson<History>(*readFile(files.path)));
    report(state, toJson(history()).size());
}

BENCHMARK(ToText)->Unit(benchmark::kMicrosecond);
BENCHMARK(FromText)->Unit(benchmark::kMicrosecond);
// Waiting for a disk uses hardly any processor time, which the library would otherwise take as the
// basis for its rates and its number of iterations. Hence the real time for the benchmarks with
// files.
BENCHMARK(WriteBytes)->Unit(benchmark::kMicrosecond)->UseRealTime();
BENCHMARK(WriteRecords)->Unit(benchmark::kMicrosecond)->UseRealTime();
BENCHMARK(WriteBytesUnsafely)->Unit(benchmark::kMicrosecond)->UseRealTime();
BENCHMARK(ReadBytes)->Unit(benchmark::kMicrosecond)->UseRealTime();
BENCHMARK(ReadRecords)->Unit(benchmark::kMicrosecond)->UseRealTime();

} // namespace
