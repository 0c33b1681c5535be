/*
 * Adapts the shared level ladder to the endless mode, with one saved record per language. The base
 * class reaches the data through findLadder and ensureLadder, and gets words and reporting through
 * the other overrides. Statistics combine the guesses saved by level with a separate list of
 * completion times.
 */
#include "SaveData/EndlessDataHandler.h"

#include "Engine/Device.h"
#include "Shell/AnalyticsManager.h"
#include "Shell/GameManager.h"

namespace Pelmora {

namespace {
const QString EndlessKeyPrefix = QStringLiteral("endless_data_");
}

EndlessDataHandler::EndlessDataHandler(const DataSource &source)
{
    Initialize(source, keptPerLanguage<EndlessData>(EndlessKeyPrefix));
}

QString EndlessDataHandler::GetEndlessDataKey(const QString &language)
{
    return languageKey(EndlessKeyPrefix, language);
}

// Does not create a record, unlike ensureLadder.
std::shared_ptr<LevelLadder> EndlessDataHandler::findLadder(const QString &language) const
{
    return find<EndlessData>(GetEndlessDataKey(language));
}

std::shared_ptr<LevelLadder> EndlessDataHandler::ensureLadder(const QString &language)
{
    return ensure<EndlessData>(GetEndlessDataKey(language));
}

void EndlessDataHandler::SetCurrentLevel(const QString &language, int level)
{
    // Each call adds one time, even if the level is unchanged, and the period counts rely on there
    // being one time per finished level.
    ensure<EndlessData>(GetEndlessDataKey(language))->levelCompleteDates.append(localNow());
    LevelLadderDataHandler::SetCurrentLevel(language, level);
}

int EndlessDataHandler::GetCurrentLevelByDate(const QString &language, DataDuration dataDuration) const
{
    return sum(read<EndlessData>(GetEndlessDataKey(language))->levelCompleteDates,
               DateChecker::IsDataSuitable(dataDuration));
}

// Guesses are saved by level, but times are not: the levels finished most recently are the highest ones.
WordTotals EndlessDataHandler::GetTotals(const QString &language, DataDuration dataDuration) const
{
    const auto record = read<EndlessData>(GetEndlessDataKey(language));
    const int recent = GetCurrentLevelByDate(language, dataDuration);
    // With currentLevel 50 and 3 times in the period, first is 47, so guesses saved for level 47
    // and above count. For all time the start is 0, so every level from 0 up counts, whatever
    // times were saved.
    const int first = dataDuration == DataDuration::AllTime ? 0 : record->currentLevel - recent;
    const int words = sum(record->stats, [=](const auto &level) { return level.first >= first; });
    // The word count is passed twice, as words and as wins, so each saved level counts as won.
    return {words, words,
            sum(record->stats, [=](const auto &level) { return level.first >= first ? level.second : 0; })};
}

int EndlessDataHandler::GetCompletedWordCountByAttempt(int maxAttempts) const
{
    return sum(languageNames(), [&](const QString &language) {
        // The stats map a level to its number of guesses, and the limit is inclusive.
        return sum(read<EndlessData>(GetEndlessDataKey(language))->stats,
                   [&](const auto &level) { return level.second <= maxAttempts; });
    });
}

QString EndlessDataHandler::wordOfLevel(int level) const
{
    const GameManager *game = GameManager::Instance();
    // Without a game instance or a loaded word list the result is an empty string, so
    // EndlessWordOfLevel is never given an empty list.
    return game && !game->EndlessWords.isEmpty() ? EndlessWordOfLevel(game->EndlessWords, level) : QString();
}

void EndlessDataHandler::reportLevelComplete(const QString &language, int level, int attempts) const
{
    // Without an analytics instance the event is dropped and play goes on.
    if (AnalyticsManager *analytics = AnalyticsManager::Instance())
        analytics->CompleteEndlessLevelEvent(language, level, attempts);
}

} // namespace Pelmora
