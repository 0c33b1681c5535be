#include "Core/Words/Languages.h"
#include "Trellune/Puzzle/CrosswordPuzzle.h"

#include <benchmark/benchmark.h>

using namespace Pelmora;
using namespace Pelmora::Trellune;

// The game creates a level while opening its screen, so this must take less than 20 ms.
static void makeLevel(benchmark::State &state)
{
    const QStringList words = loadLanguageWords(QStringLiteral("English")).endless;
    const LevelConfig config{0, {10, 10}, {80, 80}, {25, 25}};
    qint32 seed = 0;
    for (auto _ : state)
        benchmark::DoNotOptimize(CrosswordPuzzle(++seed, words, config));
}
BENCHMARK(makeLevel)->Unit(benchmark::kMillisecond);
