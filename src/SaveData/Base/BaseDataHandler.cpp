/*
 * Holds the records of one feature in LoadedData and moves them between memory, up to two local
 * files and the cloud's texts. Initialize() comes first: it sets the keys, which decide what is
 * read, kept and written, and loads the whole file, then the newer changes from the ".recent"
 * file. Local edits go through SaveData(), which also notes the time and tells the listener, while
 * records taken from the cloud by takeOver() are only written. Reading ends in completed(), so
 * required records exist even after missing or damaged input.
 */
#include "SaveData/Base/BaseDataHandler.h"

#include "Core/Text/DebugUtils.h"
#include "Engine/Device.h"
#include "Engine/Files.h"
#include "Engine/Saves.h"
#include "SaveData/Base/ProgressSaved.h"
#include "SaveData/MainDataHandler.h"
#include "SaveData/SaveDataManager.h"

#include <QElapsedTimer>
#include <QFile>
#include <QFileInfo>

#include <algorithm>

namespace Pelmora {

using DebugUtils::Log;

QByteArray SavedRecord::toJson() const
{
    // An empty text means that the JSON hasn't been made yet; later calls reuse it.
    if (text->isEmpty()) {
        JsonWriter writer;
        type->write(writer, value.get());
        *text = writer.take();
    }
    return *text;
}

namespace {

std::function<void()> progressListener;
bool isListenerDue = false;

void tellListener()
{
    // The flag turns several saves in one group into a single call. It isn't set without a
    // listener, because the test stops before the exchange.
    if (!progressListener || std::exchange(isListenerDue, true))
        return;
    SaveAsOne::atEnd([] {
        if (progressListener)
            progressListener(); // its own saves must not call it again
        isListenerDue = false;
    });
}

std::optional<SaveTexts> splitFile(QByteArrayView text, QString &error)
{
    OrderedMap<QString, RawJson> values;
    const JsonResult result = readJson(text, values);
    error = result.error;
    if (!result || !text.trimmed().startsWith('{'))
        return {};
    SaveTexts texts;
    for (auto &[key, value] : values)
        texts.insert(key, std::move(value.text));
    return texts;
}

QByteArray textOf(const SavedRecords &records)
{
    JsonWriter writer;
    writer.open('{');
    for (const auto &[key, record] : records) {
        writer.writeKey(key);
        writer.colon();
        record.type->write(writer, record.value.get());
        writer.comma();
    }
    writer.close('}');
    return writer.take();
}

} // namespace

void onProgressSaved(std::function<void()> listener)
{
    progressListener = std::move(listener);
}

void BaseDataHandler::Initialize(const DataSource &source, QList<HandlerKey> keys)
{
    HandlerKeys = std::move(keys);
    if (source.remoteData) {
        // The file path stays empty here, which is how the save methods recognise a handler of
        // cloud data and write nothing.
        LoadedData = ConvertData(*source.remoteData);
        return;
    }
    _fileName = source.fileName + QStringLiteral("_SaveData.json");
    _filePath = SaveDataManager::SaveDataDirectory() + QLatin1Char('/') + _fileName;
    _debugTag = source.fileName;
    LoadedData = LoadDataFromLocalFile();
    // Must happen before the next save replaces the damaged file.
    if (FoundDamage)
        keepDamagedFile(_filePath);
    loadRecentChanges();
}

void BaseDataHandler::loadRecentChanges()
{
    m_hasRecentFile = QFile::exists(recentPath());
    if (!m_hasRecentFile)
        return;
    QString error;
    // A file that can't be read counts as empty text, which isn't an object, and so is treated as
    // damaged.
    const auto records = recordsIn(readFile(recentPath()).value_or(QByteArray()), error);
    if (records)
        TakeRecentChanges(*records);
    else
        keepDamagedFile(recentPath());
}

SavedRecords BaseDataHandler::LoadDataFromLocalFile()
{
    if (!QFileInfo(SaveDataManager::SaveDataDirectory()).isDir()) {
        Log(QStringLiteral("SaveData directory not found."));
        // A missing directory or file is no damage: the handler starts with new records for the
        // keys that are always kept.
        return ConvertData({});
    }
    if (!QFile::exists(_filePath)) {
        Log(QStringLiteral("File [%1] not found. ").arg(_fileName));
        return ConvertData({});
    }
    QElapsedTimer watch;
    watch.start();
    const std::optional<QByteArray> content = readFile(_filePath);
    QString error = QStringLiteral("the file cannot be read");
    if (content) {
        if (std::optional<SavedRecords> records = recordsIn(*content, error)) {
            Log(QStringLiteral("Loading data took %1ms").arg(watch.elapsed()));
            return *records;
        }
    }
    DebugUtils::LogError(QStringLiteral("File [%1]: %2").arg(_fileName, error));
    FoundDamage = true;
    return ConvertData({});
}

// Reads the file in one pass. Only a damaged file is split into records first, so that one bad record doesn't affect
// the others.
std::optional<SavedRecords> BaseDataHandler::recordsIn(QByteArrayView file, QString &error)
{
    JsonReader reader(file);
    bool isWhole = reader.peek() == '{';
    SavedRecords records;
    for (bool more = isWhole && reader.enterObject(); more; more = reader.nextMember()) {
        QString name;
        keyTo(reader, name);
        const auto key = std::ranges::find(HandlerKeys, name, &HandlerKey::name);
        if (key == HandlerKeys.end()) {
            // Keys of no use to this handler are skipped, and so vanish from the file when it is
            // next written whole.
            reader.skipValue();
            continue;
        }
        // A null clears isWhole, which leads to the slower path below, where this one value is
        // reported and replaced.
        isWhole = isWhole && reader.peek() != 'n'; // null
        const SavedRecord record{key->type, key->type->make()};
        key->type->read(reader, record.value.get());
        records.insert(name, record);
    }
    if (isWhole && reader.finish())
        return completed(records);
    // The records read so far are dropped and each text is parsed separately. If the file can't
    // even be split, the caller gets nothing.
    const std::optional<SaveTexts> texts = splitFile(file, error);
    return texts ? std::optional(ConvertData(*texts)) : std::nullopt;
}

SavedRecords BaseDataHandler::ConvertData(const SaveTexts &dataToConvert)
{
    SavedRecords records;
    for (const HandlerKey &key : std::as_const(HandlerKeys)) {
        const auto found = dataToConvert.find(key.name);
        if (found == dataToConvert.end())
            continue;
        SavedRecord record{key.type, key.type->make()};
        JsonReader reader(found->second);
        if (reader.peek() == 'n')
            reader.fail("a value");
        key.type->read(reader, record.value.get());
        if (const JsonResult result = reader.finish(); !result) {
            DebugUtils::LogError(QStringLiteral("Cannot read \"%1\": %2").arg(key.name, result.error));
            FoundDamage = true;
            // Falls back to the record in memory, so a bad value from the cloud doesn't erase the
            // local one. During the first load there is none yet: completed() then creates a new
            // record or leaves the key out.
            record.value = LoadedData.value(key.name).value;
        }
        records.insert(key.name, record);
    }
    return completed(records);
}

SavedRecords BaseDataHandler::completed(const SavedRecords &found)
{
    SavedRecords records;
    // Going through the keys gives the records the same order whatever the order of the source.
    for (const HandlerKey &key : std::as_const(HandlerKeys)) {
        SavedRecord record = found.value(key.name, {key.type, nullptr});
        if (!record.value && key.alwaysKept)
            record.value = key.type->make();
        if (record.value)
            records.insert(key.name, record);
    }
    CompleteData(records);
    return records;
}

bool BaseDataHandler::saveWholeFile()
{
    const auto content = [this] { return textOf(LoadedData); };
    WholeFileSaved();
    m_replacedRecords = false;
    if (!std::exchange(m_hasRecentFile, false))
        return saveFile(_filePath, content);
    // Removal and writing belong together: a leftover recent file would be applied to the newer
    // whole file at the next start and bring back older values.
    SaveAsOne together;
    removeSavedFile(recentPath());
    saveFile(_filePath, content);
    return together.finish();
}

void BaseDataHandler::JoinFiles()
{
    if (m_hasRecentFile)
        m_isSaved = saveWholeFile();
}

bool BaseDataHandler::SaveDataToLocalFile()
{
    // Comes before the check of the path, so it also happens in a handler without a file.
    for (const auto &[key, record] : LoadedData)
        record.changed();
    if (_filePath.isEmpty())
        return false;
    if (!QFileInfo(SaveDataManager::SaveDataDirectory()).isDir())
        Log(QStringLiteral("SaveData directory not found. Creating directory."));
    // Must be asked before writing, because both the choice of file and the message at the end
    // depend on it.
    const bool isNew = !QFile::exists(_filePath);
    if (isNew)
        Log(QStringLiteral("File [%1] not found. Creating save file.").arg(_fileName));

    // Replaced records need the whole file, because the recent one is only read on top of it: a
    // removed record would still be in the old whole file at the next start.
    if (isNew || m_replacedRecords || IsWholeFileDue()) {
        m_isSaved = saveWholeFile();
    } else {
        m_isSaved = saveFile(recentPath(), [this] { return textOf(RecentChanges()); });
        m_hasRecentFile = true;
    }

    if (isNew && m_isSaved)
        Log(QStringLiteral("File [%1] created!").arg(_fileName));
    Log(m_isSaved ? QStringLiteral("Local data successfully saved to file.")
                  : QStringLiteral("Unable to save local data to file."));
    return m_isSaved;
}

bool BaseDataHandler::SaveData(bool forceToFetchWithCloud)
{
    const bool saved = SaveDataToLocalFile();
    SaveDataManager *manager = SaveDataManager::Instance();
    // A handler of cloud data stops here, so it neither changes the time of the last save nor
    // starts an upload.
    if (_filePath.isEmpty() || !manager)
        return saved;
    if (manager->MainDataHandler)
        manager->MainDataHandler->SetLastDataSaveDateTime(localNow());
    tellListener();
    if (forceToFetchWithCloud)
        manager->StartPush();
    return saved;
}

void BaseDataHandler::ConsolidateData(const SaveTexts &remoteData, const DateTime &localSaveTimestamp,
                                      const DateTime &remoteSaveTimestamp, bool isFirstLaunch)
{
    Log(QStringLiteral("Starting consolidation for %1").arg(_fileName));
    if (remoteData.isEmpty()) {
        Log(QStringLiteral("Remote data is empty. Bypassing consolidation and sticking with local data."));
        return;
    }
    Log(QStringLiteral("loaded data %1").arg(LoadedData.size()));
    SavedRecords remote = ConvertData(remoteData);
    Log(QStringLiteral("local data %1, remote data %2").arg(LoadedData.size()).arg(remote.size()));
    Log(QStringLiteral("local ts %1, remote ts %2").arg(localSaveTimestamp.toIso(), remoteSaveTimestamp.toIso()));

    // Only a strictly later local save keeps the local records; at equal times the cloud's are
    // taken. On the first launch the cloud wins even over a later local save.
    if (localSaveTimestamp.instant() > remoteSaveTimestamp.instant() && !isFirstLaunch) {
        Log(QStringLiteral("Local data is either equal to or more recent than remote data. Bypassing consolidation and "
                           "sticking with local data."),
            _debugTag);
        return;
    }
    // Ignore default records that were only created because the cloud had none.
    remote.removeIf([&](const auto &record) { return !remoteData.contains(record.first); });
    // Keys that the cloud doesn't have keep their local records, because takeOver() falls back to
    // them.
    takeOver(remote);
}

void BaseDataHandler::ReplaceByRemoteData(const SaveTexts &remoteData)
{
    const SavedRecords remote = ConvertData(remoteData); // convert first, because the next line deletes the local data
    ForceDeleteLocalData();
    takeOver(remote);
}

void BaseDataHandler::takeOver(const SavedRecords &remote)
{
    Log(QStringLiteral("Remote data is more recent. Replacing local data with remote."), _debugTag);
    SavedRecords merged;
    for (const HandlerKey &key : std::as_const(HandlerKeys)) {
        // If the cloud has only the second of two keys, the first stays as it is here and the
        // second is replaced.
        const SavedRecord record = remote.value(key.name, LoadedData.value(key.name));
        if (record.value)
            merged.insert(key.name, record);
    }
    LoadedData = std::move(merged);
    m_replacedRecords = true;
    // Not SaveData(), because taking over the cloud's progress mustn't count as a newer local
    // save.
    SaveDataToLocalFile();
}

void BaseDataHandler::OverwriteLoadedDataWithRemoteData(const SaveTexts &dataToOverwrite)
{
    // Unlike takeOver(), this keeps no local record for a key that the cloud lacks: it gets a new
    // record or none. It also counts as a local save.
    LoadedData = ConvertData(dataToOverwrite);
    m_replacedRecords = true;
    SaveData();
}

void BaseDataHandler::ForceDeleteLocalData()
{
    // Afterwards even keys that are always kept have no record. Until edit() creates one, read()
    // returns temporary new ones.
    LoadedData.clear();
    const SaveAsOne together;
    const bool existed = removeSavedFile(_filePath);
    if (std::exchange(m_hasRecentFile, false))
        removeSavedFile(recentPath());
    WholeFileSaved();
    Log(QStringLiteral("Local save file [%1] %2")
            .arg(_fileName, existed ? QStringLiteral("deleted successfully!") : QStringLiteral("not found.")));
}

void BaseDataHandler::ForceDeleteLocalData(const QString &key)
{
    LoadedData.remove(key);
    // Forces the whole file to be written, since the old one still has the removed record. A key
    // that is always kept gets a new record at the next load.
    m_replacedRecords = true;
    SaveData();
}

} // namespace Pelmora
