#include "SaveData/EndlessDataHandler.h"

#include "Engine/Device.h"
#include "Shell/AnalyticsManager.h"
#include "Shell/GameManager.h"

namespace Pelmora {

namespace {
const QString KeyPrefix = QStringLiteral("endless_data_");
}

EndlessDataHandler::EndlessDataHandler(const DataSource &source)
{
    Initialize(source, keptPerLanguage<EndlessData>(KeyPrefix));
}

QString EndlessDataHandler::GetEndlessDataKey(const QString &language)
{
    return languageKey(KeyPrefix, language);
}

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
    ensure<EndlessData>(GetEndlessDataKey(language))->levelCompleteDates.append(localNow());
    LevelLadderDataHandler::SetCurrentLevel(language, level);
}

int EndlessDataHandler::GetCurrentLevelByDate(const QString &language, DataDuration dataDuration) const
{
    int count = 0;
    const auto ladder = read<EndlessData>(GetEndlessDataKey(language));
    for (const DateTime &time : ladder->levelCompleteDates)
        count += DateChecker::IsDataSuitable(dataDuration, time.date());
    return count;
}

int EndlessDataHandler::GetCompletedWordCountByAttempt(int maxAttempts) const
{
    int count = 0;
    for (const QString &language : languageNames()) {
        const auto ladder = read<EndlessData>(GetEndlessDataKey(language));
        for (const auto &[level, attempts] : ladder->stats)
            count += attempts <= maxAttempts;
    }
    return count;
}

QString EndlessDataHandler::wordOfLevel(int level) const
{
    const GameManager *game = GameManager::Instance();
    return game && !game->EndlessWords.isEmpty() ? EndlessWordOfLevel(game->EndlessWords, level) : QString();
}

void EndlessDataHandler::reportLevelComplete(const QString &language, int level, int attempts) const
{
    if (AnalyticsManager *analytics = AnalyticsManager::Instance())
        analytics->CompleteEndlessLevelEvent(language, level, attempts);
}

} // namespace Pelmora
