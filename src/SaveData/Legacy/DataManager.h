/*
 * Gives access to the progress of the old game, held in key-value files and in Loaded members that
 * mirror the larger records. Small values are looked up by key and written through at once. The
 * endless levels and the daily words live in memory as maps over languages, and a change to one
 * language saves the whole map under one key. So LoadAllSaveData() has to run before a method that
 * changes and saves such a map, or the stored one is replaced by a nearly empty one. Writes
 * through SaveToPlayerData() and SaveToGameData() rewrite the complete file and then update a
 * timestamp.
 */
#pragma once

#include "SaveData/DailyData.h"
#include "SaveData/HintsDataHandler.h"
#include "SaveData/Legacy/LegacyFile.h"
#include "SaveData/LevelLadder.h"
#include "SaveData/PlayerData.h"
#include "SaveData/SocialChallengeDataHandler.h"

namespace Pelmora::Legacy {

// The progress of players who update from an old version of the game. It is in up to three files. At start-up they are
// converted to their latest format, passed to the save handlers and removed.
//
// The getters and setters of the old game are further below. All of them throw FileError if a file is broken.
class DataManager
{
    using Text = const QString &;

public:
    using DaysByLength = OrderedMap<int, DailyLevels>;
    using StreaksByLength = OrderedMap<int, int>;

    DataManager();

    void Initialize();
    bool HasOldDataFiles() const;
    bool HasProgress() const;     // more than just settings
    DateTime LastWritten() const; // of the files on the device
    void DeleteOldDataFiles();

    // Filled by LoadAllSaveData()
    OrderedMap<QString, DaysByLength> LoadedDailySaveData; // by language, like the next ones
    OrderedMap<QString, StreaksByLength> LoadedDailyStreaksData;
    OrderedMap<QString, StreaksByLength> LoadedDailyMaxStreaksData;
    // Holds one level per language, the one in progress. The pointer can be null, so readers check
    // it before use. GetEndlessLevelData() hands out the stored object itself, not a copy, so a
    // change made by its caller shows up here and is written with the next save.
    OrderedMap<QString, std::shared_ptr<EndlessLevelData>> LoadedEndlessSaveData;
    Pelmora::FTUEData FTUEData;
    Pelmora::ResetLevelData ResetLevelData;
    Pelmora::HintsUsageData HintsUsageData;
    Pelmora::SocialChallengeData SocialChallengeData;
    void LoadAllSaveData();

    // --- Values by key
    bool KeyExistsInPlayerData(Text key) const { return m_playerData.hasKey(key); }
    bool KeyExistsInGameData(Text key) const { return m_gameData.hasKey(key); }
    template<typename T>
    T LoadFromPlayerData(Text key) const
    {
        // The key must exist. The getters below therefore go through valueOr() or
        // playerValueKept(), which look for it first.
        return m_playerData.read<T>(key);
    }
    template<typename T>
    T LoadFromGameData(Text key) const
    {
        return m_gameData.read<T>(key);
    }
    template<typename T>
    void SaveToPlayerData(Text key, const T &value)
    {
        // This encodes and writes the complete file, so several setters in a row cost one file
        // write each. If it fails, FileError leaves the method before the timestamp is updated.
        m_playerData.write(key, value);
        UpdateSaveDataTimestamp();
    }
    template<typename T>
    void SaveToGameData(Text key, const T &value)
    {
        // The value passed here replaces what is stored under the key. For a map over languages
        // the caller must pass the complete map, including the languages it didn't change.
        m_gameData.write(key, value);
        UpdateSaveDataTimestamp();
    }
    void UpdateSaveDataTimestamp();

    // --- Conversion to the latest format. Each step does nothing if it is already done.
    void UpdateSaveData();
    void ConvertSaveDataToIncludeDifficulty();
    void ConvertToNewSaveDataFormat();
    void SplitSaveDataFiles();

    // --- First sessions
    bool IsFirstSession = false;
    // Nothing in IsFirstSessionOfNewVersion() sets this flag. That method only returns its result,
    // so the caller has to store it here.
    bool IsPlayerFirstSessionOfNewVersion = false;
    // Empty until IsFirstSessionOfNewVersion() has run. The conversion passes it on as the
    // previous version and replaces an empty one with "0.0.0".
    QString PreviousSessionVersion;
    void CheckIfIsNewUser();
    bool IsFirstSessionOfNewVersion();
    bool IsFirstGameSession() const;

    // --- Player settings
    QString GetLanguage() const { return playerValue("language_key", QString()); }
    void SetLanguage(Text language) { SaveToPlayerData("language_key", language); }
    // Not const, because a missing key is first stored as false. Asking can therefore write the
    // file, or create it. The same goes for the other getters that use playerValueKept().
    bool GetConsentRequestStatus() { return playerValueKept("consent_request_key", false); }
    void SetConsentRequestStatus(bool popupShowed) { SaveToPlayerData("consent_request_key", popupShowed); }
    bool GetConsentStatus() { return playerValueKept("consent_key", false); }
    void SetConsentStatus(bool consentGranted) { SaveToPlayerData("consent_key", consentGranted); }
    bool IsAnnouncementRequired() { return playerValueKept("is_announcement_required", false); }
    void SetAnnouncementRequired(bool isRequired) { SaveToPlayerData("is_announcement_required", isRequired); }
    bool HapticsEnabled();
    void SetHapticsEnabled(bool shouldEnable) { SaveToPlayerData("haptics_key", shouldEnable); }
    // Sound is on until the player turns it off, so the default stored here is true, unlike the
    // flags around it.
    bool SfxEnabled() { return playerValueKept("sfx_key", true); }
    void SetSfxEnabled(bool shouldEnable) { SaveToPlayerData("sfx_key", shouldEnable); }
    bool GetPlayerSawGooglePlayGamesLogin() { return playerValueKept("player_login_view_GPGS_key", false); }
    void SetPlayerSawGooglePlayGamesLogin(bool value) { SaveToPlayerData("player_login_view_GPGS_key", value); }
    bool GetPlayerTriedGooglePlayGamesServicesLogin() { return playerValueKept("player_tried_login_GPGS_key", false); }
    void SetPlayerTriedGooglePlayGamesLogin(bool value) { SaveToPlayerData("player_tried_login_GPGS_key", value); }
    bool PlayerLoggedInGooglePlayGames() { return playerValueKept("player_logged_in_GPGS_key", false); }
    void SetPlayerLoggedInGooglePlayGames(bool didLogIn) { SaveToPlayerData("player_logged_in_GPGS_key", didLogIn); }
    // The default has to be stored: the first call fixes the current time as the start, and later
    // calls return that same time. Without this, GetTotalTimePlayed() would stay near zero.
    DateTime GetFirstSessionDateTime() { return playerValueKept("first_session_datetime_key", localNow()); }
    void SetFirstSessionDateTime(const DateTime &time) { SaveToPlayerData("first_session_datetime_key", time); }
    bool CheckIfPlayerDidRate() const { return playerValue("player_submitted_rating", false); }
    void SetPlayerDidRate(bool didRate) { SaveToPlayerData("player_submitted_rating", didRate); }
    int GetPlayerRating() const { return playerValue("player_rating", 0); }
    void SetPlayerRating(int rating) { SaveToPlayerData("player_rating", rating); }
    // This default isn't stored, so until a prompt is recorded each call returns the time of that
    // call, and the last prompt seems to have been just now.
    DateTime GetDateTimeOfLastRatingPrompt() const { return playerValue("last_rating_prompt_timestamp", localNow()); }
    void SetDateTimeOfLastRatingPrompt(const DateTime &time) { SaveToPlayerData("last_rating_prompt_timestamp", time); }
    bool GetPlayerDismissedRatingPopup() const { return playerValue("player_dismissed_rating_popup", false); }
    void SetPlayerDismissRatingPopup(bool didDismiss) { SaveToPlayerData("player_dismissed_rating_popup", didDismiss); }
    std::optional<DateTime> GetLastPlayTime() const; // the day only
    // If no first session is stored yet, this call stores one and the result is about zero. It is
    // the time since the first session, not the time spent in the game.
    TimeSpan GetTotalTimePlayed() { return localNow() - GetFirstSessionDateTime(); }
    bool GetRemoveAdsPurchased(Text productId) const;
    void SetRemoveAdsPurchased(bool didPurchase, Text productId);

    // --- Daily words. Dates are formatted as "yyyyMMdd".
    void SaveAttempt(const DateTime &date, Text language, int length, Text rightWord, Text userWord, bool lastTry,
                     bool didWin);
    void UpdateStreaks(Text language, int length, bool didWin);
    // Looks up with operator[], which adds an entry for an unknown language or length, so this
    // can't be const. The added entry stays in memory until the streaks are saved.
    int GetStreakWithParams(Text language, int length) { return LoadedDailyStreaksData[language][length]; }
    int GetMaxStreakWithParams(Text language, int length) { return LoadedDailyMaxStreaksData[language][length]; }
    int GetPlayedDailyGamesForLanguage(Text language) const;
    int GetCompletedDailyGamesForLanguage(Text language) const;
    int GetDailyVictoriesForLanguage(Text language) const;
    int GetTotalPlayedDailyGames() const;
    int GetTotalFinishedDailyGames() const;
    int GetTotalNumberOfDailyAttempts() const;
    OrderedMap<int, int> GetDailyAttemptsDataWithParams(Text language, int length) const;
    void IncreaseDailyMaxAttempts(const DateTime &date, Text language, int length, int maxAttempts);
    void AddDailyEndGamePurchase(const DateTime &date, Text language, int length);
    // Writes the days of all languages and lengths at once, whichever of them changed.
    void SaveDailyData() { SaveToGameData("daily_save_data_key", LoadedDailySaveData); }
    std::optional<DaysByLength> GetSaveDataForLanguage(Text language) const;
    std::shared_ptr<DailyLevelData> GetSaveDataForDate(Text language, int length, const DateTime &date) const;
    bool IsTodayGameOver(Text language, int length) const;
    bool IsTodayGameVictory(Text language, int length) const;
    QStringList GetDailyAttemptsCountForDate(Text language, int length, const DateTime &date) const;
    int GamesFinishedToday(Text language) const; // 0 if any length wasn't played today, like the next one
    int GamesWonToday(Text language) const;
    void SaveDailyRevealedLetterIndex(Text language, int length, Text dateString, int revealedIndex, Text correctWord);
    void SaveDailyRevealedKeyboardLabels(Text language, int length, Text dateString, Text correctWord,
                                         const QStringList &keyboardLabels);
    QList<int> GetDailyRevealedIndexesForLevel(Text language, int length, Text dateString) const;
    QStringList GetDailyRevealedKeyboardLetters(Text language, int length, Text dateString) const;
    void ResetLevelDataByDate(Text wordDate, int length);
    DateTime GetLastDailyProgressClaimedDate(Text language) const;
    void SetLastDailyProgressClaimedDate(Text language, const DateTime &date);

    // --- Endless mode
    int GetCurrentEndlessLevel(Text language) const;
    void SetEndlessLevel(Text language, int level);
    void SaveEndlessAttempt(Text language, int level, Text word);
    void SaveEndlessRevealedLetterIndex(Text language, int level, int revealedIndex);
    void SaveEndlessRevealedKeyboardLabels(Text language, int level, const QStringList &keyboardLabels);
    std::shared_ptr<EndlessLevelData> GetEndlessLevelData(Text language, int currentLevel);
    QStringList GetCurrentEndlessAttempts(Text language) const;
    QStringList GetCurrentEndlessRevealedKeyboardLabels(Text language) const;
    bool HasPlayerReachedEndOfContent(Text language);
    void SetReachedEndOfContent(Text language, bool didReachEndOfContent);
    OrderedMap<int, int> GetEndlessStats(Text language) const;
    void SaveEndlessStats(Text language, int level, int attempts);

    // --- Counters and records
    int GetDayZeroWordsCompleted();
    // On the first use the getter stores 0 and this then stores 1, which makes two writes of the
    // file. Later calls write once.
    void IncrementDayZeroWordsCompleted() { SaveToGameData("d0_words_completed_key", GetDayZeroWordsCompleted() + 1); }
    // Reads the stored value, not the ResetLevelData member. Changes to the member show up here
    // after SaveResetLevelData().
    Pelmora::ResetLevelData GetResetLevelData() const
    {
        return gameValue("reset_level_key", Pelmora::ResetLevelData());
    }
    void SaveFTUEData() { SaveToGameData("ftue_key", FTUEData); }
    void SaveResetLevelData() { SaveToGameData("reset_level_key", ResetLevelData); }
    void SaveHintsUsageData() { SaveToGameData("hints_key", HintsUsageData); }
    void SaveSocialChallengeData() { SaveToGameData("social_challenge_key", SocialChallengeData); }
    void ForceSavePlayerData() {} // each value is already saved when it changes
    void ForceSaveGameData();

    // --- Whole files, for the cloud save of the old game
    QByteArray GetPlayerDataAsByteArray() const { return m_playerData.toBytes(); }
    QByteArray GetGameDataAsByteArray() const { return m_gameData.toBytes(); }
    void OverwritePlayerDataWithRemote(const QByteArray &bytes);
    // Replaces the file and its decoded values, but not the Loaded members. These keep the former
    // progress until LoadAllSaveData() runs, so saving one of them before that would put the
    // former progress back into the new file.
    void OverwriteGameDataWithRemote(const QByteArray &bytes);
    void LoadPlayerDataFromSavedGame(const QByteArray &data) { OverwritePlayerDataWithRemote(data); }
    void LoadGameDataFromSavedGame(const QByteArray &data);
    struct GameDataSummary
    {
        int dailyGames = 0;
        int endlessLevel = 0;
    };
    // Examines a save without touching the one on the device. The bytes must be plain JSON text,
    // because they are decoded without a password or decompression.
    GameDataSummary GetGameDataFromBytes(const QByteArray &data) const; // in the selected language

private:
    // Static so that it also works on a file that isn't a member, such as the temporary one in
    // GetGameDataFromBytes(). A missing key gives the default and writes nothing, while a value of
    // another type throws FileError.
    template<typename T>
    static T valueOr(const LegacyFile &file, Text key, const T &whenAbsent)
    {
        return file.hasKey(key) ? file.read<T>(key) : whenAbsent;
    }
    // T comes from the default: false reads a bool, 0 an int and QString() a string. The default
    // must therefore have the type that the setter for this key stores.
    template<typename T>
    T playerValue(Text key, const T &whenAbsent) const
    {
        return valueOr(m_playerData, key, whenAbsent);
    }
    template<typename T>
    T gameValue(Text key, const T &whenAbsent) const
    {
        return valueOr(m_gameData, key, whenAbsent);
    }
    template<typename T>
    T playerValueKept(Text key, const T &whenAbsent) // saves the default if there is no value
    {
        // Tests for the key and not for the value, so a stored false or 0 counts as present and
        // isn't replaced by the default.
        if (!m_playerData.hasKey(key))
            SaveToPlayerData(key, whenAbsent);
        return m_playerData.read<T>(key);
    }

    void setBrokenSettingsAside();
    std::shared_ptr<DailyLevelData> findDay(Text language, int length, Text dateString) const;
    DailyLevelData &ensureDay(Text language, int length, Text dateString, Text wordOfNew);
    EndlessLevelData &ensureEndlessLevel(Text language, int level);
    // Has to follow each change to LoadedEndlessSaveData, since changing the map or a level in it
    // doesn't touch the file.
    void saveEndlessData() { SaveToGameData("endless_save_data_key", LoadedEndlessSaveData); }

    // Both files are decoded on first use and then kept in memory, so later lookups don't read the
    // disk again.
    LegacyFile m_playerData;
    LegacyFile m_gameData;
    LegacyFile m_saveFile; // the oldest file, which contained everything
};

} // namespace Pelmora::Legacy
