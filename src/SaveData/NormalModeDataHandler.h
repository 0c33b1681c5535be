/*
 * Declares the access to the normal mode's records, mostly as one-line getters and setters.
 * Getters read through general(), which they use without a null check, and setters change the
 * record through editGeneral(). Functions that take a language work on that language's record
 * instead. Several "Save..." functions add to the stored value, so they need the difference and
 * not the new total, and the counters and lists that start over have a "Reset..." function of
 * their own.
 */
#pragma once

#include "SaveData/RunDataHandler.h"

namespace Pelmora {

// The normal mode, where lost levels are played again: a run for each language, and shared by all languages the energy,
// theme pieces and unlimited lives.
class NormalModeDataHandler : public RunDataHandler
{
public:
    explicit NormalModeDataHandler(const DataSource &source);

    static QString GetNormalModeGeneralDataKey();
    static QString GetNormalModeDataKey(const QString &language);
    std::shared_ptr<NormalModeData> GetDataNormalModeGeneralData() const { return findGeneral(); }

    void SaveLevelAfterLoss(const QString &language) override; // clears only the word in progress

    // Energy
    int GetEnergy(const QString &language) const;
    // Replaces the value, so the caller works out the new energy first.
    void SaveEnergy(const QString &language, int energy);
    DateTime GetEnergyRegenStamp() const { return general()->EnergyRegenStamp; }
    void SetEnergyRegenStamp(const DateTime &stamp) { editGeneral()->EnergyRegenStamp = stamp; }
    // Without a general record the answer is true, so a new player counts as not set up yet. Once
    // the record exists, its flag decides.
    bool GetFirstTimeSettingEnergy() const { return !findGeneral() || findGeneral()->firtTimeSettingLives; }
    // Called without an argument, it marks the first setup as done.
    void SetFirstTimeSettingEnergy(bool isFirst = false) { editGeneral()->firtTimeSettingLives = isFirst; }
    int GetRVPurchases() const { return general()->currentRVAdsPurchases; }
    void IncrementRVAdsPurchases() { addTo(editGeneral()->currentRVAdsPurchases); }
    DateTime GetUnlimitedLivesLastIncrease() const { return general()->unlimitedLivesLastIncrease; }
    void SetUnlimitedLivesLastIncrease(const DateTime &dateTime)
    {
        editGeneral()->unlimitedLivesLastIncrease = dateTime;
    }
    int GetUnlimitedLivesLastDuration() const { return general()->unlimitedLivesLastDuration; }
    void SetUnlimitedLivesLastDuration(int seconds) { editGeneral()->unlimitedLivesLastDuration = seconds; }

    // Themes
    int GetCollectedThemePiecesCount(const QString &themeID) const
    {
        return general()->collectedThemePieces.value(themeID);
    }
    void SaveCollectedThemePiece(const QString &themeID, int pieceCount); // adds to the count
    QString GetSelectedThemeID() const { return general()->selectedThemeID; }
    void SaveThemeAsSelected(const QString &themeID) { editGeneral()->selectedThemeID = themeID; }
    // Takes the record from findGeneral(), because general() gives a const one.
    Live<QStringList> GetThemeToNotify() const { return liveMember(findGeneral(), &NormalModeData::themesToNotify); }
    void AddThemeToNotify(const QString &themeID);
    void ResetThemesToNotify() { editGeneral()->themesToNotify.clear(); }

    // Rewarded ads for theme pieces
    DateTime GetThemeRewardedAdsResetTime() const { return DateTime::fromPacked(general()->themeRewardedAdsResetTime); }
    // Saved in packed form. The getter unpacks it again, so the two must change together.
    void SaveThemeRewardedAdsResetTime(const DateTime &time)
    {
        editGeneral()->themeRewardedAdsResetTime = time.toPacked();
    }
    int GetWatchedThemeRewardedAdsCount() const { return general()->watchedThemeRewardedAds; }
    // Adds to the count.
    void SaveWatchedThemeRewardedAdsCount(int count) { addTo(editGeneral()->watchedThemeRewardedAds, count); }
    // Needed as a separate function, since saving a count of 0 would add nothing and leave the old
    // count.
    void ResetWatchedThemeRewardedAdsCount() { editGeneral()->watchedThemeRewardedAds = 0; }

    // The progress bar for theme pieces, and the milestones of the mini-game
    float GetThemeShardingProgressBarValue() const { return general()->themeShardingProgressBar; }
    // Values above 100 are cut, so 104.5 is saved as 100. There is no lower limit here: a negative
    // value is saved as it is.
    void SetThemeShardingProgressBarValue(float value)
    {
        editGeneral()->themeShardingProgressBar = std::min(value, 100.0f);
    }
    Live<QList<int>> GetClaimedThemeProgressRewards() const
    {
        return liveMember(findGeneral(), &NormalModeData::claimedThemeProgressRewards);
    }
    // Appends without looking for the index first, so the caller checks
    // GetClaimedThemeProgressRewards() if a reward must be listed once.
    void AddClaimedThemeProgressReward(int index) { editGeneral()->claimedThemeProgressRewards.append(index); }
    void ResetClaimedThemeProgressReward() { editGeneral()->claimedThemeProgressRewards.clear(); }
    int GetMilestoneRewardIndex() const { return general()->milestoneRewardIndex; }
    // From index 2, a count of 1 leads to index 3.
    void SaveMilestoneRewardCount(int count) { addTo(editGeneral()->milestoneRewardIndex, count); } // adds to the index
    LevelOffer GetLevelOffer() const { return general()->levelOffer; }
    void SaveLevelOffer(const LevelOffer &offer) { editGeneral()->levelOffer = offer; }

protected:
    // These two connect the run functions of the base class to the key of this mode and language.
    // The first only looks the run up, the second is for callers that need one to exist.
    std::shared_ptr<RunData> findRun(const QString &language) const override;
    std::shared_ptr<RunData> ensureRun(const QString &language) override;

private:
    // May be null, as GetFirstTimeSettingEnergy() shows. Use general() for plain reading.
    std::shared_ptr<NormalModeData> findGeneral() const;
    std::shared_ptr<const NormalModeData> general() const;
    Edit<NormalModeData> editGeneral();
};

} // namespace Pelmora
