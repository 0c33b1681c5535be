#include "Core/Words/Languages.h"
#include "Trellune/Puzzle/CrosswordPuzzle.h"

#include <benchmark/benchmark.h>

using namespace Pelmora;
using namespace Pelmora::Trellune;

// A level has to be there while its screen is opened: under 20 ms.
static void makeLevel(benchmark::State &state)
{
    const QStringList words = loadLanguageWords(QStringLiteral("English")).endless;
    const LevelConfig config{0, {10, 10}, {80, 80}, {25, 25}};
    qint32 seed = 0;
    for (auto _ : state)
        benchmark::DoNotOptimize(CrosswordPuzzle(++seed, words, config));
}
BENCHMARK(makeLevel)->Unit(benchmark::kMillisecond);
