#pragma once

#include "SaveData/EventDataHandler.h"
#include "SaveData/Records/HintPaymentType.h"
#include "SaveData/Records/TilePosition.h"

namespace Pelmora {

// The letter-board event: the current board and points for each language, and data shared by all languages.
class SeltraneDataHandler : public EventDataHandler
{
    using Text = const QString &;

public:
    using Tile = TilePosition;
    using Tiles = std::optional<QList<Tile>>; // empty if the hint was not used
    using Words = std::optional<QStringList>;

    struct GeneralData : EventGeneralData
    {
        bool gameplayTutorialCompleted = false;
        bool landingTutorialCompleted = false;
        FIELDS(configId, announcementOpened, disableNotificationInfo, lastNotificatonDisableDate,
               gameplayTutorialCompleted, landingTutorialCompleted, helpPopupOpened, hintsUsedRVAds, hintsFromInventory,
               hintsPurchases, hintsLastResetDate)
    };

    struct LanguageData
    {
        int unlockedLevelIndex = 0; // the level in progress; -1 = none
        QString unlockedLevelBoard;
        Words unlockedFoundWords;
        Tiles randomWordHintTiles;
        Tiles wordCountHintTiles;
        int rewardedPoints = 0; // from the last board, not yet added to the progress track
        int progressPoints = 0;
        std::optional<QList<int>> completedLevels;
        FIELDS(unlockedLevelIndex, unlockedLevelBoard, unlockedFoundWords, randomWordHintTiles, wordCountHintTiles,
               rewardedPoints, progressPoints, completedLevels)
    };

    explicit SeltraneDataHandler(const DataSource &source);

    static QString GetGeneralDataKey();
    static QString GetLanguageDataKey(Text language);

    void ChangeActiveConfigId(int configId); // starts a new event, which resets every language

    bool IsGameplayTutorialCompleted() const { return general()->gameplayTutorialCompleted; }
    void RegisterGameplayTutorialAsCompleted() { editGeneral()->gameplayTutorialCompleted = true; }
    bool IsLandingTutorialCompleted() const { return general()->landingTutorialCompleted; }
    void RegisterLandingTutorialAsCompleted() { editGeneral()->landingTutorialCompleted = true; }

    // The board in progress
    int GetUnlockedLevelIndex(Text language) const;
    QString GetUnlockedLevelBoard(Text language) const { return data(language)->unlockedLevelBoard; }
    void UnlockLevel(Text language, int unlockedLevelIndex, Text unlockedLevelBoard);
    Words GetUnlockedFoundWords(Text language) const { return data(language)->unlockedFoundWords; }
    // Also clears the tiles of the word that a hint revealed, once that word is found.
    void UpdateUnlockedFoundWords(Text language, const QStringList &foundWords, Text randomWordHint);
    void ResetUnlockedData(Text language, Text unlockedLevelBoard);
    Tiles GetRandomWordHintTiles(Text language) const { return data(language)->randomWordHintTiles; }
    Tiles GetWordCountHintTiles(Text language) const { return data(language)->wordCountHintTiles; }
    void SaveHintUsage(Text language, Text hintId, Hints::HintPaymentType paymentType, const Tiles &hintTiles);

    // Points and completed levels
    void RegisterLevelComplete(Text language, int rewardedPoints);
    int GetRewardedPoints(Text language) const { return data(language)->rewardedPoints; }
    int GetProgressPoints(Text language) const { return data(language)->progressPoints; }
    // A level index of -1 only updates the points.
    void SaveProgress(Text language, int remainingRewardedPoints, int progressIncrease, int completedLevelIndex);
    QList<int> GetCompletedLevels(Text language) const
    {
        return data(language)->completedLevels.value_or(QList<int>());
    }
    int GetTotalCompletedLevelCount() const; // in all languages

protected:
    std::shared_ptr<EventGeneralData> findGeneral() const override { return find<GeneralData>(GetGeneralDataKey()); }
    std::shared_ptr<EventGeneralData> ensureGeneral() override { return ensure<GeneralData>(GetGeneralDataKey()); }

private:
    std::shared_ptr<const GeneralData> general() const { return read<GeneralData>(GetGeneralDataKey()); }
    Edit<GeneralData> editGeneral() { return edit<GeneralData>(GetGeneralDataKey()); }
    std::shared_ptr<const LanguageData> data(Text language) const;
    Edit<LanguageData> editData(Text language) { return edit<LanguageData>(GetLanguageDataKey(language)); }
    static void clearBoard(LanguageData &progress);
};

} // namespace Pelmora
