/*
 * Times the check of one guess and the loading of one language, both with the language that has
 * the longest list of guesses. largestList() searches all languages for it on its first call and
 * keeps the result for later calls.
 */
#include "Core/Words/Languages.h"
#include "Core/Words/WordValidator.h"

#include <benchmark/benchmark.h>

using namespace Pelmora;

namespace {

struct LargestList
{
    QString language;
    QStringList words;
    WordList list;
};

const LargestList &largestList()
{
    static const LargestList largest = [] {
        LargestList result;
        for (const LanguageInfo &language : loadLanguages()) {
            const LanguageWords words = loadLanguageWords(language.languageName);
            for (const WordList &list : words.guesses) {
                // The first of several equally long lists wins.
                if (list.size() > result.words.size())
                    result = {language.languageName, list.toList(), list};
            }
        }
        return result;
    }();
    return largest;
}

void checkWord(benchmark::State &state)
{
    const auto &[language, words, list] = largestList();
    const QString answer = words.first();
    qsizetype i = 0;
    for (auto _ : state) {
        // Jumps through the list so that successive words aren't neighbours. With 10,000 words, i
        // becomes 7919, then 5838, then 3757.
        i = (i + 7919) % words.size();
        benchmark::DoNotOptimize(WordValidator::CheckWord(words[i], answer, list));
    }
    state.SetLabel(QStringLiteral("%1 words, %2").arg(words.size()).arg(language).toStdString());
}
BENCHMARK(checkWord);

void loadWords(benchmark::State &state)
{
    for (auto _ : state)
        benchmark::DoNotOptimize(loadLanguageWords(largestList().language));
}
BENCHMARK(loadWords)->Unit(benchmark::kMillisecond);

} // namespace
