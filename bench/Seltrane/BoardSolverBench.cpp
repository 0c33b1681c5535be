#include "Core/Words/Languages.h"
#include "Seltrane/Levels/BoardSolver.h"
#include "Seltrane/Levels/MatrixUtils.h"

#include <benchmark/benchmark.h>

using namespace Pelmora;

namespace {

// Finds all words on a 6 by 6 board full of frequent letters. The game does this while its loading screen is shown.
void solveLargeBoard(benchmark::State &state, const QString &languageName)
{
    const LanguageWords words = loadLanguageWords(languageName);
    const auto board = Seltrane::MatrixUtils::ConvertListToMatrix(words.endless.mid(0, 12).join(QString()).left(36));
    Seltrane::BoardSolver solver;
    for (auto _ : state)
        solver.Solve(words.guesses, *board);
    state.counters["words"] = double(solver.PossibleWords.size());
}

} // namespace

BENCHMARK_CAPTURE(solveLargeBoard, English, QStringLiteral("English"))->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(solveLargeBoard, Spanish, QStringLiteral("Spanish"))->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(solveLargeBoard, Russian, QStringLiteral("Russian"))->Unit(benchmark::kMillisecond); // the most words
