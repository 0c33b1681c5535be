/*
 * Keeps one word run per language in the save data. GetWordRunDataKey() builds the key for both
 * findRun() and ensureRun(), so looking up a run and creating it meet at the same entry.
 */
#include "SaveData/WordRunDataHandler.h"

#include "Engine/Device.h"

namespace Pelmora {

namespace {
const QString WordRunKeyPrefix = QStringLiteral("wordrun_data_");
}

WordRunDataHandler::WordRunDataHandler(const DataSource &source)
{
    Initialize(source, keptPerLanguage<WordRunData>(WordRunKeyPrefix));
}

QString WordRunDataHandler::GetWordRunDataKey(const QString &language)
{
    return languageKey(WordRunKeyPrefix, language);
}

std::shared_ptr<RunData> WordRunDataHandler::findRun(const QString &language) const
{
    return find<WordRunData>(GetWordRunDataKey(language));
}

std::shared_ptr<RunData> WordRunDataHandler::ensureRun(const QString &language)
{
    return ensure<WordRunData>(GetWordRunDataKey(language));
}

void WordRunDataHandler::SaveLevelAfterLoss(const QString &language)
{
    const auto run = editRun(language);
    // Counting starts at 1, not 0. The counters of failed words and the play times are kept and
    // extended.
    run->currentLevel = run->currentChapter = run->currentAbsoluteLevel = 1;
    run->currentWord = QStringLiteral("");
    run->stats.clear();
    // A new object, so a holder of the old one doesn't see it emptied.
    run->levelData = std::make_shared<RunLevelData>();
    addTo(run->wordsFailed);
    addTo(run->failedWordsCountPerDate[localNow()]);
    run->gameplayTimes.append(localNow());
}

} // namespace Pelmora
