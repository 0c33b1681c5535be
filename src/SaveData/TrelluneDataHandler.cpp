/*
 * Stores the crossword event as one shared record, with lives, hint counts and leaderboard
 * entries, plus one record per language for its tower and current puzzle. Leaderboard entries form
 * a queue: the oldest sits in the leaderboardParticipation fields that the getters read, and later
 * ones wait in laterParticipations until takeNextParticipation() moves them up.
 */
#include "SaveData/TrelluneDataHandler.h"

#include "Engine/Device.h"
#include "SaveData/Base/Statistics.h"

namespace Pelmora {

using Hints::HintPaymentType;

namespace {
const QString TrelluneKeyPrefix = QStringLiteral("trellune_data_");
}

TrelluneDataHandler::TrelluneDataHandler(const DataSource &source)
{
    Initialize(source,
               QList{keptWhenSet<GeneralData>(GetGeneralDataKey())} + keptPerLanguage<LanguageData>(TrelluneKeyPrefix));
}

QString TrelluneDataHandler::GetGeneralDataKey()
{
    return TrelluneKeyPrefix + QStringLiteral("general");
}

QString TrelluneDataHandler::GetLanguageDataKey(const QString &language)
{
    return languageKey(TrelluneKeyPrefix, language);
}

std::shared_ptr<const TrelluneDataHandler::LanguageData> TrelluneDataHandler::data(const QString &language) const
{
    return read<LanguageData>(GetLanguageDataKey(language));
}

void TrelluneDataHandler::ChangeActiveConfigId(int configId, const DateTime &serverTime)
{
    const auto event = editGeneral();
    startEvent(*event, configId);
    event->regenStamp = serverTime;
    event->livesRVAdsPurchases = 0;
    event->lastRVAdsPurchasesReset = DateTime::minimum();
    for (const QString &language : languageNames()) {
        // The defaults are a valid start here: level 0, no puzzle and the tower phase.
        if (const auto progress = find<LanguageData>(GetLanguageDataKey(language)))
            *progress = {};
    }
}

// The count covers the time since the stored day, so both change together.
void TrelluneDataHandler::ResetLivesRVAdsPurchases()
{
    const auto event = editGeneral();
    event->livesRVAdsPurchases = 0;
    event->lastRVAdsPurchasesReset = today();
}

void TrelluneDataHandler::SaveHintUsage(const QString &hintId, HintPaymentType paymentType)
{
    if (paymentType == HintPaymentType::Currency)
        addPurchase(*editGeneral(), hintId);
    else if (paymentType == HintPaymentType::RVAd)
        addTo(editGeneral()->hintsUsedRVAds);
}

// Gives -1 without a record and also once the last entry is cleared. A record that never had an
// entry holds 0.
int TrelluneDataHandler::GetLeaderboardParticipationConfigId() const
{
    const auto event = find<GeneralData>(GetGeneralDataKey());
    return event ? event->leaderboardParticipationConfigId : -1;
}

void TrelluneDataHandler::RegisterLeaderboardParticipation(int configId, const DateTime &serverTime,
                                                           const Rewards &rewards)
{
    const auto event = editGeneral();
    // The date, not the id, tells whether the current slot is free. This relies on a default
    // DateTime being equal to minimum().
    const bool isFirst = event->leaderboardParticipationDate == DateTime::minimum();
    QList<Participation> &later = event->laterParticipations;
    const int newest = later.isEmpty() ? event->leaderboardParticipationConfigId : later.last().configId;
    // Only the newest entry is compared: with 7 current and 8 waiting, 8 is ignored and 9 is
    // queued. A free slot skips the test, since its id is no real entry.
    if (!isFirst && newest == configId)
        return;
    // The first entry passes through the queue too, so that one function fills the current slot.
    later.append({configId, serverTime, rewards});
    if (isFirst)
        takeNextParticipation(*event);
}

// Overwrites the current entry with the oldest waiting one. An empty queue gives id -1, a default
// date and no rewards, which frees the slot for the next registration.
void TrelluneDataHandler::takeNextParticipation(GeneralData &event)
{
    const Participation next =
        event.laterParticipations.isEmpty() ? Participation{.configId = -1} : event.laterParticipations.takeFirst();
    event.leaderboardParticipationConfigId = next.configId;
    event.leaderboardParticipationDate = next.date;
    event.leaderboardParticipationRewards = next.rewards;
}

void TrelluneDataHandler::ClearPreviousLeaderboardParticipation()
{
    takeNextParticipation(*editGeneral());
}

void TrelluneDataHandler::SkipParticipationsBefore(const DateTime &boardEnd)
{
    const auto event = editGeneral();
    // Tests the waiting entry, not the current one, so the last entry before the end survives.
    // With entries on days 1, 3 and 9 and an end on day 5, day 3 becomes current and day 9 waits.
    while (!event->laterParticipations.isEmpty() && event->laterParticipations.first().date < boardEnd)
        takeNextParticipation(*event);
}

void TrelluneDataHandler::SetCurrentLevelHistory(const QString &language, const QString &generationId,
                                                 const SwapsHistory &swapsHistory)
{
    const auto progress = editData(language);
    progress->currentSwapsHistory = swapsHistory;
    progress->currentGenerationId = generationId;
}

void TrelluneDataHandler::SetCurrentPurchasedSwaps(const QString &language, int totalPurchasedSwaps)
{
    const auto progress = editData(language);
    progress->currentPurchasedSwaps = totalPurchasedSwaps;
    // Each call with a positive total counts as one purchase, whatever its size: a count of 1
    // becomes 2, while a total of 0 resets it.
    progress->endGamePurchasesCount = totalPurchasedSwaps <= 0 ? 0 : progress->endGamePurchasesCount + 1;
}

// Takes the purchase count as given, so a further SetCurrentPurchasedSwaps() for the same purchase
// would count it twice.
void TrelluneDataHandler::EndGamePurchased(const QString &language, const SwapsHistory &swapsHistory,
                                           int totalEndGamePurchases, int totalPurchasedSwaps)
{
    const auto progress = editData(language);
    progress->currentSwapsHistory = swapsHistory;
    progress->endGamePurchasesCount = totalEndGamePurchases;
    progress->currentPurchasedSwaps = totalPurchasedSwaps;
}

// Resets the puzzle only; tower level, rewards and event phase stay.
void TrelluneDataHandler::ClearLevelData(const QString &language, const QString &generationId)
{
    const auto progress = editData(language);
    progress->currentGenerationId = generationId;
    progress->currentSwapsHistory.reset();
    progress->endGamePurchasesCount = 0;
    progress->currentPurchasedSwaps = 0;
}

int TrelluneDataHandler::GetTotalLevel() const
{
    return sum(languageNames(), [this](const QString &language) { return GetCurrentLevel(language); });
}

// Pass the index of the next level, as currentLevel is also the number completed: 4 after winning
// index 3. The points replace those of the previous victory.
void TrelluneDataHandler::RegisterVictory(const QString &language, int zeroBasedCurrentLevel, int rewardPoints)
{
    const auto progress = editData(language);
    progress->currentLevel = zeroBasedCurrentLevel;
    progress->addedRewardPoints = rewardPoints;
}

// All three values are stored as given, so the caller works out tier changes and the points left
// over.
void TrelluneDataHandler::SetRewardsProgress(const QString &language, int progress, int tier, int addedPoints)
{
    const auto data = editData(language);
    data->rewardProgress = progress;
    data->rewardTier = tier;
    data->addedRewardPoints = addedPoints;
}

} // namespace Pelmora
