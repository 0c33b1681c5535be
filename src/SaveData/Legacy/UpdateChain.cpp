/*
 * Moves saved progress along a chain of keys in m_saveFile: OldestKey becomes ByLengthKey,
 * ByLengthKey becomes DailyKey plus two streak keys, and the split then hands the listed keys to
 * m_playerData and m_gameData. The steps pass nothing to each other in memory. Each one decides
 * from the file and the keys it finds whether it has work to do, so the chain can start at
 * whichever format the player has. That makes the order of the writes and removals part of the
 * logic.
 */
#include "Core/Text/DebugUtils.h"
#include "SaveData/Base/Languages.h"
#include "SaveData/Legacy/DataManager.h"
#include "SaveData/Legacy/LegacyRecords.h"

#include <QElapsedTimer>

#include <algorithm>

// Converts the oldest save file to the latest of the older formats, in three steps. Each step writes the new data
// before removing the old, so an interrupted step is repeated at the next start.
namespace Pelmora::Legacy {

using DebugUtils::Log;

namespace {

constexpr int OnlyLength = 5; // the oldest format has no other word length

const QString OldestKey = QStringLiteral("save_data_key");
const QString ByLengthKey = QStringLiteral("new_save_data_key");
// Marks the first step as done. That step leaves OldestKey in the file, so the key's absence can't
// serve as the mark.
const QString ByLengthDoneKey = QStringLiteral("difficulty_conversion_key");
const QString DailyKey = QStringLiteral("daily_save_data_key");

// Keys for the player data file. OldestKey and ByLengthKey are in neither list, so whatever is
// left of them goes when the old file is removed.
const char *const PlayerDataKeys[] = {"consent_key",
                                      "consent_request_key",
                                      "game_version_key",
                                      "language_key",
                                      "haptics_key",
                                      "sfx_key",
                                      "difficulty_conversion_key",
                                      "remove_ads_purchased_key",
                                      "iap_product_id_key",
                                      "is_announcement_required"};
// DailyKey comes before the streaks. If the split stops between them, the repeated second step
// finds the streaks still in the old file and keeps them.
const char *const GameDataKeys[] = {"daily_save_data_key", "daily_streaks_key",     "daily_max_streaks_key",
                                    "endless_level_key",   "endless_save_data_key", "end_content_key",
                                    "endless_stats_key"};

// Lets UpdateSaveData() call every step without a condition: after a completed split, each of them
// returns here.
bool isMissing(const LegacyFile &saveFile)
{
    if (saveFile.exists())
        return false;
    Log(QStringLiteral(
        "The old file does not exist: a new player, or one whose data was updated. Skipping this step."));
    return true;
}

// Returns the first match, or end() if there is none. Being a template, it serves both the
// constant list of the second step and the list that the first step still changes.
template<typename Records>
auto findLanguage(Records &records, const QString &language)
{
    return std::find_if(records.begin(), records.end(),
                        [&](const auto &record) { return record.languageName == language; });
}

} // namespace

// The order matters: each conversion reads what the one before it wrote, and the split removes the
// file that both of them read.
void DataManager::UpdateSaveData()
{
    Log(QStringLiteral("Starting save data update sequence."));
    ConvertSaveDataToIncludeDifficulty();
    ConvertToNewSaveDataFormat();
    SplitSaveDataFiles();
    Log(QStringLiteral("All save data update steps completed."));
}

// Files all data of the oldest format under the word length 5. Three entries of a language become
// Entries[5] with the same three entries, and its AttemptsCount becomes Attempts[5].
void DataManager::ConvertSaveDataToIncludeDifficulty()
{
    Log(QStringLiteral("Attempting to update old save data to include difficulty."));
    if (isMissing(m_saveFile))
        return;
    if (!m_saveFile.hasKey(OldestKey)) {
        Log(QStringLiteral("No old data present.This is either a new player or someone who already went through data "
                           "update."));
        return;
    }
    // Without this check, the step would rebuild ByLengthKey from OldestKey at the next start,
    // even after the second step had used and removed it.
    if (valueOr(m_saveFile, ByLengthDoneKey, false)) {
        Log(QStringLiteral("Player already had their data converted."));
        return;
    }
    Log(QStringLiteral("Starting data conversion."));
    QList<NewLanguageSaveData> converted;
    for (const LanguageSaveData &old : m_saveFile.read<QList<LanguageSaveData>>(OldestKey)) {
        NewLanguageSaveData record;
        record.languageName = old.languageName;
        record.Entries[OnlyLength] += old.entries;
        record.Attempts[OnlyLength] = old.AttemptsCount;
        converted.append(record);
    }
    Log(QStringLiteral("Entries and attempts data converted."));

    // Copies one map of streaks by language into the records; the member pointer selects which
    // streaks are filled. A streak of 7 under "streak_key" becomes Streaks[5] = 7 in the record of
    // that language.
    const auto convertStreaks = [&](const char *key, const char *name,
                                    NewLanguageSaveData::Counts NewLanguageSaveData::*streaks) {
        Log(QStringLiteral("Converting %1 data.").arg(QLatin1String(name).toString().toLower()));
        if (!m_saveFile.hasKey(QLatin1String(key)))
            return;
        for (const auto &[language, streak] : m_saveFile.read<OrderedMap<QString, int>>(QLatin1String(key))) {
            // A language can have a streak without having a record, so it gets one with no
            // entries. The search is repeated for the assignment because append() can invalidate
            // iterators.
            if (findLanguage(converted, language) == converted.end()) {
                converted.append(NewLanguageSaveData());
                converted.last().languageName = language;
            }
            ((*findLanguage(converted, language)).*streaks)[OnlyLength] = streak;
        }
        Log(QStringLiteral("%1 data converted").arg(QLatin1String(name)));
    };
    convertStreaks("streak_key", "Streaks", &NewLanguageSaveData::Streaks);
    convertStreaks("max_streak_key", "Max streaks", &NewLanguageSaveData::MaxStreaks);

    // The data goes before the mark. If the step stops between the two writes, it runs again and
    // writes the same list; the other way round, the mark would stand for data that was never
    // written.
    m_saveFile.write(ByLengthKey, converted);
    Log(QStringLiteral("New data saved."));
    m_saveFile.write(ByLengthDoneKey, true);
    Log(QStringLiteral("Save data converted correctly!"));
}

// Regroups the list of records into a map by language, word length and date, and takes the streaks
// out into two keys of their own.
void DataManager::ConvertToNewSaveDataFormat()
{
    if (isMissing(m_saveFile))
        return;
    Log(QStringLiteral("The old file still exists."));
    if (m_saveFile.hasKey(DailyKey)) {
        Log(QStringLiteral("This player already updated their data. Skipping conversion."));
        return;
    }
    Log(QStringLiteral("No optimized save data found."));
    if (!m_saveFile.hasKey(ByLengthKey)) {
        Log(QStringLiteral("No old save data present. New player. Skipping conversion."));
        return;
    }
    Log(QStringLiteral("Save data with difficulty found."));
    QElapsedTimer watch;
    watch.start();
    const auto records = m_saveFile.read<QList<NewLanguageSaveData>>(ByLengthKey);
    Log(QStringLiteral("Old data loaded at %1ms").arg(watch.elapsed()));
    Log(QStringLiteral("Starting data conversion."));

    // Adds the streaks of one language to the map stored under the key. The whole map is read and
    // written back on each call, so the languages added earlier stay in it.
    const auto addStreaks = [this](const char *key, const char *name, const QString &language,
                                   const StreaksByLength &streaks) {
        const QString label = QLatin1String(name);
        const bool isThere = m_saveFile.hasKey(QLatin1String(key));
        Log((isThere ? QStringLiteral("%1 data already exists. Adding %2 %3 data to it.")
                     : QStringLiteral("%1 does not exist. Creating %2 %3 data."))
                .arg(label, language, label.toLower()));
        auto all = valueOr(m_saveFile, QLatin1String(key), OrderedMap<QString, StreaksByLength>());
        // Existing streaks are newer: they mean that an interrupted split is being repeated.
        if (!all.contains(language))
            all.insert(language, streaks);
        m_saveFile.write(QLatin1String(key), all);
        Log(QStringLiteral("%1 data for %2 added.").arg(label, language));
    };

    OrderedMap<QString, DaysByLength> daily;
    // Only languages in languageNames() are carried over, and of two records for the same language
    // only the first is used.
    for (const QString &language : languageNames()) {
        Log(QStringLiteral("Converting old %1 data to new format.").arg(language));
        const auto old = findLanguage(records, language);
        if (old == records.end()) {
            Log(QStringLiteral("There's no old save data for %1.").arg(language));
            continue;
        }
        Log(QStringLiteral("Old data found for %1!").arg(language));
        Log(QStringLiteral("Moving old difficulty data to new format."));
        // This creates the language's map even if no length has entries, as with a record that the
        // first step made for a streak alone.
        DaysByLength &lengths = daily[language];
        // Other lengths are not carried over. For data that comes from the first step, only 5 has
        // entries, so 4 and 6 are skipped.
        for (const int length : {4, 5, 6}) {
            Log(QStringLiteral("Handling difficulty %1.").arg(length));
            if (!old->Entries.contains(length)) {
                Log(QStringLiteral("There's no save data for difficulty %1 in %2.").arg(length).arg(language));
                continue;
            }
            Log(QStringLiteral("Creating new save data for difficulty %1 in %2.").arg(length).arg(language));
            DailyLevels &days = lengths[length];
            Log(QStringLiteral("Adding entries from difficulty %1 in %2 to new data.").arg(length).arg(language));
            for (const DailyWordSaveData &entry : old->Entries.value(length)) {
                // The first entry of a date wins. If the list has two entries for the same day,
                // the second is dropped.
                if (days.contains(entry.date))
                    continue;
                const auto day = std::make_shared<DailyLevelData>();
                day->correctWord = entry.correctWord;
                day->attempts = entry.attempts;
                day->didWin = entry.didWin;
                days.insert(entry.date, day);
            }
            Log(QStringLiteral("Entries added to new data. Moving to next difficulty."));
        }
        addStreaks("daily_streaks_key", "Streak", language, old->Streaks);
        addStreaks("daily_max_streaks_key", "Max streak", language, old->MaxStreaks);
    }
    Log(QStringLiteral("New data generated at %1ms").arg(watch.elapsed()));
    // Written after the streaks, because this key makes the step return early at the next start.
    // Were it written first, an interruption could leave out the streaks for good.
    m_saveFile.write(DailyKey, daily);
    Log(QStringLiteral("New data key saved."));
    // If the step stops before this removal, the next start skips the conversion and the key
    // disappears with the old file.
    m_saveFile.removeKey(ByLengthKey);
    Log(QStringLiteral("Old data key deleted."));
    Log(QStringLiteral("New data saved at %1ms").arg(watch.elapsed()));
}

// Copies the listed keys into the two new files and then deletes the old one, which ends the
// chain.
void DataManager::SplitSaveDataFiles()
{
    Log(QStringLiteral("Attempting to split save data into new files."));
    if (isMissing(m_saveFile))
        return;
    // An interrupted split leaves keys in the old file although the new files exist.
    const auto isLeft = [this](const char *key) { return m_saveFile.hasKey(QLatin1String(key)); };
    // Without a player data file, the split goes ahead even if none of the listed keys is there.
    if (m_playerData.exists() && std::none_of(std::begin(PlayerDataKeys), std::end(PlayerDataKeys), isLeft) &&
        std::none_of(std::begin(GameDataKeys), std::end(GameDataKeys), isLeft)) {
        Log(QStringLiteral("Data has already been split."));
        return;
    }
    // Values are copied as raw JSON, so this needs no knowledge of their types. Each key is
    // removed only once the target has it, so a repeated split continues with the keys that are
    // left.
    const auto move = [this](const auto &keys, LegacyFile &target) {
        for (const char *name : keys) {
            const QString key = QLatin1String(name);
            if (!m_saveFile.hasKey(key))
                continue;
            // The target's value wins. If a split stopped after moving DailyKey, the mark of the
            // first step has moved too, so the next start rebuilds DailyKey from OldestKey. This
            // check keeps that older copy from replacing the one already moved.
            if (!target.hasKey(key)) {
                target.write(key, m_saveFile.read<RawJson>(key));
                UpdateSaveDataTimestamp();
            }
            m_saveFile.removeKey(key);
        }
    };
    Log(QStringLiteral("Moving player data keys to player data file."));
    move(PlayerDataKeys, m_playerData);
    Log(QStringLiteral("Moving game data keys to game data file."));
    move(GameDataKeys, m_gameData);
    m_saveFile.removeFile();
    Log(QStringLiteral("New data files created correctly. Old data file deleted."));
}

} // namespace Pelmora::Legacy
