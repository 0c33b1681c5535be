#pragma once

#include "Engine/DateTime.h"
#include "Engine/Numbers.h"
#include "Platform/CloudSave.h"
#include "SaveData/Base/Languages.h"
#include "SaveData/Base/Live.h"
#include "SaveData/Base/SavedRecord.h"

#include <QStringList>

namespace Pelmora {

using SaveTexts = Platform::CloudItems; // save key -> JSON text, as the cloud holds it

// Where a handler takes its records from: the file of that name, or values of the cloud. A handler made from the cloud
// is for looking only: it never saves.
struct DataSource
{
    DataSource(const QString &fileName) : fileName(fileName) {}
    DataSource(const char *fileName) : fileName(QLatin1String(fileName)) {}
    DataSource(const SaveTexts &remoteData) : remoteData(&remoteData) {}

    QString fileName;
    const SaveTexts *remoteData = nullptr;
};

// The save data of one feature: typed records by save key, all in memory, copied to one file at each change.
//
// A handler names its keys once; then each question and each change is a line:
//
//     explicit HintsDataHandler(const DataSource &source) : SingleRecordHandler("hints_usage", source) {}
//     int GetFreePurchases() const { return read()->freePurchases; }
//     void SetFreePurchases(int purchases) { edit()->freePurchases = purchases; }
//
// read() answers from a new record when there is none, which lives as long as the answer: give it a name before a loop
// over one of its lists. edit() makes the record when needed and saves at the end of the statement.
class BaseDataHandler
{
public:
    virtual ~BaseDataHandler() = default;
    BaseDataHandler(const BaseDataHandler &) = delete;
    BaseDataHandler &operator=(const BaseDataHandler &) = delete;

    const SavedRecords &GetLoadedData() const { return LoadedData; }
    virtual bool HasFinishedGames() const { return false; } // of a mode: progress that no cloud may take away unasked

    bool SaveDataToLocalFile();                        // leaves the times of saving alone
    bool SaveData(bool forceToFetchWithCloud = false); // false when the file could not be written
    void JoinFiles(); // there is time: writes the whole file when recent changes stand beside it
    bool IsSaved() const { return m_isSaved; } // the last save reached the file

    // Replaces the records by those of the cloud, unless something was saved here after the last upload.
    void ConsolidateData(const SaveTexts &remoteData, const DateTime &localSaveTimestamp,
                         const DateTime &remoteSaveTimestamp, bool isFirstLaunch);
    void ReplaceByRemoteData(const SaveTexts &remoteData); // whatever is saved here
    void OverwriteLoadedDataWithRemoteData(const SaveTexts &dataToOverwrite);

    void ForceDeleteLocalData();
    void ForceDeleteLocalData(const QString &key);

protected:
    bool FoundDamage = false; // in the file, or in a value of it

    struct HandlerKey
    {
        QString name;
        const SavedType *type;
        bool alwaysKept;
    };

    BaseDataHandler() = default;
    void Initialize(const DataSource &source, QList<HandlerKey> keys);

    // A key that has a record from the start, and one that has it from the first change on.
    template<typename Record>
    static HandlerKey alwaysKept(const QString &name)
    {
        return {name, &savedType<Record>, true};
    }
    template<typename Record>
    static HandlerKey keptWhenSet(const QString &name)
    {
        return {name, &savedType<Record>, false};
    }
    // One key for each language of the game.
    template<typename Record>
    static QList<HandlerKey> keptPerLanguage(const QString &prefix)
    {
        QList<HandlerKey> keys;
        for (const QString &language : languageNames())
            keys.append(keptWhenSet<Record>(languageKey(prefix, language)));
        return keys;
    }
    static QString languageKey(const QString &prefix, const QString &language) { return prefix + language.toLower(); }

    // A history of years takes longer to write than a frame has. A handler that keeps one says when its whole file is
    // due; at all other changes only what is new since then is saved, in a file beside, and joined at the next start.
    virtual bool IsWholeFileDue() const { return true; }
    virtual void WholeFileSaved() {}
    virtual SavedRecords RecentChanges() const { return LoadedData; }
    virtual void TakeRecentChanges(const SavedRecords &) {}

    // Makes records of texts and drops the keys that the handler does not own. Where a text makes no sense, the record
    // that is loaded already stays.
    SavedRecords ConvertData(const SaveTexts &dataToConvert);
    virtual void CompleteData(SavedRecords &) {} // just read, before anybody sees them

    template<typename Record>
    std::shared_ptr<Record> find(const QString &key) const // null when there is none
    {
        return LoadedData.value(key).template as<Record>();
    }

    template<typename Record>
    std::shared_ptr<const Record> read(const QString &key) const
    {
        const auto record = find<Record>(key);
        return record ? record : std::make_shared<Record>();
    }

    template<typename Record>
    std::shared_ptr<Record> ensure(const QString &key) // does not save
    {
        SavedRecord &record = LoadedData[key];
        if (!record.value)
            record = {&savedType<Record>, std::make_shared<Record>()};
        return record.template as<Record>();
    }

    template<typename Record>
    class Edit
    {
    public:
        Edit(BaseDataHandler &handler, std::shared_ptr<Record> record) : m_handler(handler), m_record(std::move(record))
        {}
        Edit(const Edit &) = delete;
        ~Edit() { m_handler.SaveData(); }
        Record *operator->() const { return m_record.get(); }
        Record &operator*() const { return *m_record; }

    private:
        BaseDataHandler &m_handler;
        std::shared_ptr<Record> m_record;
    };
    template<typename Record>
    [[nodiscard]] Edit<Record> edit(const QString &key)
    {
        return {*this, ensure<Record>(key)};
    }

    SavedRecords LoadedData;

private:
    SavedRecords LoadDataFromLocalFile();
    std::optional<SavedRecords> recordsIn(QByteArrayView file, QString &error);
    SavedRecords completed(const SavedRecords &found);
    bool saveWholeFile();
    QString recentPath() const { return _filePath + QStringLiteral(".recent"); }
    void loadRecentChanges();
    void takeOver(const SavedRecords &remote);

    QList<HandlerKey> HandlerKeys;
    QString _fileName;
    QString _filePath;
    QString _debugTag;
    bool m_isSaved = true;
    bool m_hasRecentFile = false;
    bool m_replacedRecords = false; // so that the whole file is due
};

// The common case: a handler that keeps one record under one key.
template<typename Record>
class SingleRecordHandler : public BaseDataHandler
{
protected:
    SingleRecordHandler(const QString &key, const DataSource &source) : m_key(key)
    {
        Initialize(source, {alwaysKept<Record>(key)});
    }

    std::shared_ptr<Record> find() const { return BaseDataHandler::find<Record>(m_key); }
    std::shared_ptr<const Record> read() const { return BaseDataHandler::read<Record>(m_key); }
    std::shared_ptr<Record> ensure() { return BaseDataHandler::ensure<Record>(m_key); }
    [[nodiscard]] Edit<Record> edit() { return BaseDataHandler::edit<Record>(m_key); }
    template<typename Container>
    Live<Container> live(Container Record::*member) const
    {
        return liveMember(find(), member);
    }
    // For members whose value in a new record is not what is answered when there is none.
    template<typename Value>
    Value valueOr(Value Record::*member, const std::type_identity_t<Value> &whenAbsent) const
    {
        const auto record = find();
        return record ? (*record).*member : whenAbsent;
    }

private:
    QString m_key;
};

} // namespace Pelmora
