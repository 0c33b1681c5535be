#include "SaveData/RunDataHandler.h"

#include "Engine/Device.h"

#include <numeric>

namespace Pelmora {

namespace {

QList<int> valuesWithin(const RunData::CountByDate &counts, DataDuration window)
{
    QList<int> values;
    const auto isSuitable = DateChecker::IsDataSuitable(window);
    for (const auto &[date, count] : counts) {
        if (isSuitable(date))
            values.append(count);
    }
    return values;
}

int sum(const QList<int> &values)
{
    return std::accumulate(values.begin(), values.end(), 0);
}

float average(const QList<int> &values)
{
    return values.isEmpty() ? 0.0f : float(sum(values)) / float(values.size());
}

} // namespace

std::shared_ptr<const RunData> RunDataHandler::readRun(const QString &language) const
{
    const auto run = findRun(language);
    return run ? run : std::make_shared<RunData>();
}

void RunDataHandler::DropCurrentWord(const QString &language)
{
    const auto run = editRun(language);
    run->currentWord = QStringLiteral("");
    run->levelData->attempts.clear();
    run->levelData->revealedLetters.clear();
    run->levelData->revealedKeyboardLabels.clear();
}

void RunDataHandler::SaveLevelAfterWin(const QString &language, int level, int chapter, int absoluteLevel)
{
    const auto run = editRun(language);
    addTo(run->wonAttempts[int(run->levelData->attempts.size())]);
    run->currentWord = QStringLiteral("");
    run->currentLevel = level;
    run->currentChapter = chapter;
    run->currentAbsoluteLevel = absoluteLevel;
    run->levelData = std::make_shared<RunLevelData>();
    addTo(run->wordsCompleted);
    addTo(run->completedWordsCountPerDate[localNow()]);
    run->gameplayTimes.append(localNow());
}

void RunDataHandler::SaveStats(const QString &language, int attempts)
{
    const auto run = editRun(language);
    run->stats.append(attempts);
    addTo(run->attemptsPerDate[localNow()], attempts);
}

void RunDataHandler::SaveBestLevelReached(const QString &language, int absoluteLevel)
{
    const auto run = editRun(language);
    run->bestLevelReached = std::max(run->bestLevelReached, absoluteLevel);
}

QList<int> RunDataHandler::LoadStatsByDate(const QString &language, DataDuration window) const
{
    return valuesWithin(readRun(language)->attemptsPerDate, window);
}

WordTotals RunDataHandler::GetTotals(const QString &language, DataDuration window) const
{
    const QList<int> guesses = LoadStatsByDate(language, window);
    const int words = int(guesses.size());
    return {words, std::min(words, GetWordsCompletedByDate(language, window)), sum(guesses)};
}

float RunDataHandler::GetAverageAttempts(const QString &language) const
{
    return average(readRun(language)->stats);
}

float RunDataHandler::GetAverageAttemptsByDate(const QString &language, DataDuration window) const
{
    return average(LoadStatsByDate(language, window));
}

int RunDataHandler::GetAverageWinRateByDate(const QString &language, DataDuration window) const
{
    const int completed = GetWordsCompletedByDate(language, window);
    return roundedPercent(completed, completed + GetWordsFailedByDate(language, window));
}

int RunDataHandler::GetWordsCompletedByDate(const QString &language, DataDuration window) const
{
    return sum(valuesWithin(readRun(language)->completedWordsCountPerDate, window));
}

int RunDataHandler::GetWordsFailedByDate(const QString &language, DataDuration window) const
{
    return sum(valuesWithin(readRun(language)->failedWordsCountPerDate, window));
}

int RunDataHandler::GetAllPlayedWordsCountByDate(const QString &language, DataDuration window) const
{
    return sum(readRun(language)->gameplayTimes, DateChecker::IsDataSuitable(window));
}

int RunDataHandler::GetTotalWordsCompleted() const
{
    return sum(languageNames(), [this](const QString &language) { return GetWordsCompleted(language); });
}

int RunDataHandler::GetTotalWordsFailed() const
{
    return sum(languageNames(), [this](const QString &language) { return GetWordsFailed(language); });
}

int RunDataHandler::GetCompletedWordCountByAttempt(int maxAttempts) const
{
    return sum(languageNames(), [&](const QString &language) {
        return sum(readRun(language)->wonAttempts,
                   [&](const auto &won) { return won.first <= maxAttempts ? won.second : 0; });
    });
}

int RunDataHandler::GetClaimedChestCount() const
{
    return sum(languageNames(), [this](const QString &language) { return readRun(language)->claimedChestCount; });
}

} // namespace Pelmora
