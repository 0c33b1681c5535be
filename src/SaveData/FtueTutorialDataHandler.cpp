/*
 * Stores tutorial progress as one record for each language, under a fixed prefix combined with the
 * language. The overrides give the base class its record, the word of a level and the report of a
 * finished one. Registration and lookup share the prefix, so both must change together or records
 * are no longer found.
 */
#include "SaveData/FtueTutorialDataHandler.h"

#include "Shell/AnalyticsManager.h"
#include "Shell/GameManager.h"

namespace Pelmora {

namespace {
const QString TutorialKeyPrefix = QStringLiteral("FtueTutorial_data_");
}

FtueTutorialDataHandler::FtueTutorialDataHandler(const DataSource &source)
{
    Initialize(source, keptPerLanguage<FtueTutorialData>(TutorialKeyPrefix));
}

QString FtueTutorialDataHandler::GetTutorialDataKey(const QString &language)
{
    return languageKey(TutorialKeyPrefix, language);
}

std::shared_ptr<LevelLadder> FtueTutorialDataHandler::findLadder(const QString &language) const
{
    return find<FtueTutorialData>(GetTutorialDataKey(language));
}

std::shared_ptr<LevelLadder> FtueTutorialDataHandler::ensureLadder(const QString &language)
{
    return ensure<FtueTutorialData>(GetTutorialDataKey(language));
}

QString FtueTutorialDataHandler::wordOfLevel(int level) const
{
    const GameManager *game = GameManager::Instance();
    // The empty check also keeps the modulo below from dividing by zero. Levels wrap around: with
    // 5 words, level 7 takes the word at index 2.
    if (!game || game->FtueTutorialWords.isEmpty())
        return {};
    return game->FtueTutorialWords.value(level % game->FtueTutorialWords.size());
}

void FtueTutorialDataHandler::reportLevelComplete(const QString &language, int level, int attempts) const
{
    if (AnalyticsManager *analytics = AnalyticsManager::Instance())
        analytics->CompleteFtueTutorialLevelEvent(language, level, attempts);
}

} // namespace Pelmora
