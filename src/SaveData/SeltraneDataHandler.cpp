/*
 * Stores the letter-board event as one shared record plus one record per language, all under keys
 * with a common prefix. A level runs from UnlockLevel() through UpdateUnlockedFoundWords() and
 * SaveHintUsage() to RegisterLevelComplete(), which stores the points won. SaveProgress() then
 * adds points to the track and, given a level index, closes the level. ChangeActiveConfigId()
 * wipes the existing language records for a new event.
 */
#include "SaveData/SeltraneDataHandler.h"

#include "SaveData/Base/Statistics.h"

namespace Pelmora {

using Hints::HintPaymentType;

namespace {
const QString SeltraneKeyPrefix = QStringLiteral("seltrane_data_");
}

SeltraneDataHandler::SeltraneDataHandler(const DataSource &source)
{
    Initialize(source,
               QList{keptWhenSet<GeneralData>(GetGeneralDataKey())} + keptPerLanguage<LanguageData>(SeltraneKeyPrefix));
}

QString SeltraneDataHandler::GetGeneralDataKey()
{
    return SeltraneKeyPrefix + QStringLiteral("general");
}

QString SeltraneDataHandler::GetLanguageDataKey(const QString &language)
{
    return languageKey(SeltraneKeyPrefix, language);
}

std::shared_ptr<const SeltraneDataHandler::LanguageData> SeltraneDataHandler::data(const QString &language) const
{
    return read<LanguageData>(GetLanguageDataKey(language));
}

// Leaves the level index, board text and points alone, so the level stays open.
void SeltraneDataHandler::clearBoard(LanguageData &progress)
{
    progress.unlockedFoundWords.reset();
    progress.randomWordHintTiles.reset();
    progress.wordCountHintTiles.reset();
}

void SeltraneDataHandler::ChangeActiveConfigId(int configId)
{
    const auto event = editGeneral();
    startEvent(*event, configId);
    for (const QString &language : languageNames()) {
        // A language without a record is skipped; GetUnlockedLevelIndex() gives -1 for it too.
        if (const auto progress = find<LanguageData>(GetLanguageDataKey(language))) {
            *progress = {};
            // The default of 0 would mean that the first level is in progress.
            progress->unlockedLevelIndex = -1;
            progress->completedLevels.emplace();
        }
    }
}

int SeltraneDataHandler::GetUnlockedLevelIndex(const QString &language) const
{
    const auto progress = find<LanguageData>(GetLanguageDataKey(language));
    return progress ? progress->unlockedLevelIndex : -1;
}

void SeltraneDataHandler::UnlockLevel(const QString &language, int unlockedLevelIndex,
                                      const QString &unlockedLevelBoard)
{
    const auto progress = editData(language);
    progress->unlockedLevelIndex = unlockedLevelIndex;
    progress->unlockedLevelBoard = unlockedLevelBoard;
}

void SeltraneDataHandler::UpdateUnlockedFoundWords(const QString &language, const QStringList &foundWords,
                                                   const QString &randomWordHint)
{
    const auto progress = editData(language);
    progress->unlockedFoundWords = foundWords;
    // Only the newest word is compared: with CAT, DOG found, the hint DOG clears its tiles, but
    // the hint CAT does not. The empty check must come first, because last() needs an element.
    if (!foundWords.isEmpty() && foundWords.last() == randomWordHint)
        progress->randomWordHintTiles.reset();
}

void SeltraneDataHandler::ResetUnlockedData(const QString &language, const QString &unlockedLevelBoard)
{
    const auto progress = editData(language);
    progress->unlockedLevelBoard = unlockedLevelBoard;
    clearBoard(*progress);
}

void SeltraneDataHandler::SaveHintUsage(const QString &language, const QString &hintId, HintPaymentType paymentType,
                                        const Tiles &hintTiles)
{
    // Test hints leave both the counts and the tiles unchanged.
    if (paymentType == HintPaymentType::Test)
        return;
    const auto event = editGeneral();
    if (paymentType == HintPaymentType::Inventory)
        addTo(event->hintsFromInventory);
    else if (paymentType == HintPaymentType::RVAd)
        addTo(event->hintsUsedRVAds);
    else
        addPurchase(*event, hintId);

    const auto progress = ensure<LanguageData>(GetLanguageDataKey(language));
    // Tiles are stored for these two hints only; other ids just count in the statistics.
    if (hintId == QLatin1String("HINT_VQ_REVEAL_RANDOM_WORD"))
        progress->randomWordHintTiles = hintTiles;
    else if (hintId == QLatin1String("HINT_VQ_REVEAL_WORD_COUNT"))
        progress->wordCountHintTiles = hintTiles;
}

// Replaces the stored points instead of adding to them. The level index and board text remain
// until SaveProgress() closes the level.
void SeltraneDataHandler::RegisterLevelComplete(const QString &language, int rewardedPoints)
{
    const auto progress = editData(language);
    progress->rewardedPoints = rewardedPoints;
    clearBoard(*progress);
}

// The first number replaces a value, the second is added: from 50 rewarded and 100 progress
// points, passing 20 and 30 leaves 20 and 130.
void SeltraneDataHandler::SaveProgress(const QString &language, int remainingRewardedPoints, int progressIncrease,
                                       int completedLevelIndex)
{
    const auto progress = editData(language);
    progress->rewardedPoints = remainingRewardedPoints;
    addTo(progress->progressPoints, progressIncrease);
    if (completedLevelIndex < 0)
        return;
    progress->unlockedLevelIndex = -1;
    progress->unlockedLevelBoard = QString();
    // The list is optional, so it must exist before the append.
    if (!progress->completedLevels)
        progress->completedLevels.emplace();
    // Duplicates are not filtered and GetTotalCompletedLevelCount() counts entries, so pass each
    // finished level once.
    progress->completedLevels->append(completedLevelIndex);
}

int SeltraneDataHandler::GetTotalCompletedLevelCount() const
{
    return sum(languageNames(), [this](const QString &language) { return GetCompletedLevels(language).size(); });
}

} // namespace Pelmora
