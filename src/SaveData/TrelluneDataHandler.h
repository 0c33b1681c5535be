#pragma once

#include "SaveData/EventDataHandler.h"
#include "SaveData/Records/EventPhase.h"
#include "SaveData/Records/HintPaymentType.h"
#include "SaveData/Records/Reward.h"
#include "SaveData/Records/Swap.h"

namespace Pelmora {

// The crossword event: a tower of levels for each language, and data shared by all languages.
class TrelluneDataHandler : public EventDataHandler
{
    using Text = const QString &;

public:
    using Rewards = std::optional<QList<Leaderboard::Reward>>;
    using SwapsHistory = std::optional<QList<Swap>>; // empty if no puzzle is in progress

    struct Participation
    {
        int configId = 0;
        DateTime date;
        Rewards rewards;
        FIELDS(configId, date, rewards)
    };

    struct GeneralData : EventGeneralData
    {
        DateTime regenStamp;              // server time; the minimum date if no lives are regenerating
        DateTime lastRVAdsPurchasesReset; // local day
        int livesRVAdsPurchases = 0;      // lives received for rewarded ads since then
        bool tutorialCompleted = false;
        // The event whose leaderboard the player entered, when, and its rewards.
        int leaderboardParticipationConfigId = 0;
        DateTime leaderboardParticipationDate;
        Rewards leaderboardParticipationRewards;
        QList<Participation> laterParticipations; // entered before the result of the first one was seen

        FIELDS(configId, announcementOpened, disableNotificationInfo, lastNotificatonDisableDate, regenStamp,
               lastRVAdsPurchasesReset, livesRVAdsPurchases, tutorialCompleted, helpPopupOpened, hintsUsedRVAds,
               hintsFromInventory, hintsPurchases, hintsLastResetDate, leaderboardParticipationConfigId,
               leaderboardParticipationDate, leaderboardParticipationRewards, laterParticipations)
    };

    struct LanguageData
    {
        int currentLevel = 0; // number of levels completed, which is also the index of the next one
        int rewardProgress = 0;
        int rewardTier = 0;
        int addedRewardPoints = 0; // from the last victory, not yet added to the reward track
        int endGamePurchasesCount = 0;
        int currentPurchasedSwaps = 0;
        SwapsHistory currentSwapsHistory;
        QString currentGenerationId; // of the puzzle in progress
        EventPhase eventPhase = EventPhase::Tower;

        FIELDS(currentLevel, rewardProgress, rewardTier, addedRewardPoints, endGamePurchasesCount,
               currentPurchasedSwaps, currentSwapsHistory, currentGenerationId, eventPhase)
    };

    explicit TrelluneDataHandler(const DataSource &source);

    static QString GetGeneralDataKey();
    static QString GetLanguageDataKey(Text language);

    // Starts a new event, which resets the tower of every language.
    void ChangeActiveConfigId(int configId, const DateTime &serverTime);

    bool IsTutorialCompleted() const { return general()->tutorialCompleted; }
    void SetTutorialAsCompleted() { editGeneral()->tutorialCompleted = true; }
    bool WasHelpPopupOpened() const { return general()->helpPopupOpened; }
    void SetHelpPopupOpened() { editGeneral()->helpPopupOpened = true; }

    // Lives
    DateTime GetRegenStamp() const { return general()->regenStamp; }
    void SetRegenStamp(const DateTime &stamp) { editGeneral()->regenStamp = stamp; }
    int GetLivesRVAdsPurchases() const { return general()->livesRVAdsPurchases; }
    DateTime GetLastLivesRVAdsPurchasesReset() const { return general()->lastRVAdsPurchasesReset; }
    void IncreaseLivesRVAdsPurchases() { addTo(editGeneral()->livesRVAdsPurchases); }
    void ResetLivesRVAdsPurchases();

    void SaveHintUsage(Text hintId, Hints::HintPaymentType paymentType); // hints from the inventory are not counted

    // The leaderboard after the tower
    int GetLeaderboardParticipationConfigId() const;
    DateTime GetLeaderboardParticipationDate() const { return general()->leaderboardParticipationDate; }
    Rewards GetLeaderboardRewards() const { return general()->leaderboardParticipationRewards; }
    // Does nothing if already registered.
    void RegisterLeaderboardParticipation(int configId, const DateTime &serverTime, const Rewards &rewards);
    // Call it when the player has seen the result; the next participation moves up.
    void ClearPreviousLeaderboardParticipation();
    // Several events can count towards the same board. Its result belongs to the last of them.
    void SkipParticipationsBefore(const DateTime &boardEnd);
    EventPhase GetEventPhase(Text language) const { return data(language)->eventPhase; }
    void RegisterTowerPhaseCompleted(Text language) { editData(language)->eventPhase = EventPhase::Leaderboard; }

    // The puzzle in progress
    SwapsHistory GetCurrentSwapsHistory(Text language) const { return data(language)->currentSwapsHistory; }
    QString GetCurrentGenerationId(Text language) const { return data(language)->currentGenerationId; }
    void SetCurrentLevelHistory(Text language, Text generationId, const SwapsHistory &swapsHistory);
    int GetCurrentEGPCount(Text language) const { return data(language)->endGamePurchasesCount; }
    int GetCurrentPurchasedSwaps(Text language) const { return data(language)->currentPurchasedSwaps; }
    void SetCurrentPurchasedSwaps(Text language, int totalPurchasedSwaps); // also counts the purchase; 0 resets both
    void EndGamePurchased(Text language, const SwapsHistory &swapsHistory, int totalEndGamePurchases,
                          int totalPurchasedSwaps);
    void ClearLevelData(Text language, Text generationId);

    // The tower and its rewards
    int GetCurrentLevel(Text language) const { return data(language)->currentLevel; }
    int GetTotalLevel() const; // in all languages
    void RegisterVictory(Text language, int zeroBasedCurrentLevel, int rewardPoints);
    int GetRewardProgress(Text language) const { return data(language)->rewardProgress; }
    int GetRewardTier(Text language) const { return data(language)->rewardTier; }
    int GetAddedRewardPoints(Text language) const { return data(language)->addedRewardPoints; }
    void SetRewardsProgress(Text language, int progress, int tier, int addedPoints);

protected:
    std::shared_ptr<EventGeneralData> findGeneral() const override { return find<GeneralData>(GetGeneralDataKey()); }
    std::shared_ptr<EventGeneralData> ensureGeneral() override { return ensure<GeneralData>(GetGeneralDataKey()); }

private:
    static void takeNextParticipation(GeneralData &event);
    std::shared_ptr<const GeneralData> general() const { return read<GeneralData>(GetGeneralDataKey()); }
    Edit<GeneralData> editGeneral() { return edit<GeneralData>(GetGeneralDataKey()); }
    std::shared_ptr<const LanguageData> data(Text language) const;
    Edit<LanguageData> editData(Text language) { return edit<LanguageData>(GetLanguageDataKey(language)); }
};

} // namespace Pelmora
