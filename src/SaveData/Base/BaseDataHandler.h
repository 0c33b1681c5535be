#pragma once

#include "Engine/DateTime.h"
#include "Engine/Numbers.h"
#include "Platform/CloudSave.h"
#include "SaveData/Base/Languages.h"
#include "SaveData/Base/Live.h"
#include "SaveData/Base/SavedRecord.h"

#include <QStringList>

namespace Pelmora {

using SaveTexts = Platform::CloudItems; // save key -> JSON text, as stored in the cloud

// Where a handler reads its records: from the file of that name, or from cloud data. Handlers of cloud data are
// read-only: they never save.
struct DataSource
{
    DataSource(const QString &fileName) : fileName(fileName) {}
    DataSource(const char *fileName) : fileName(QLatin1String(fileName)) {}
    DataSource(const SaveTexts &remoteData) : remoteData(&remoteData) {}

    QString fileName;
    const SaveTexts *remoteData = nullptr;
};

// The save data of one feature: typed records by save key, all in memory, written to one file at each change.
//
// A handler declares its keys once. Each getter and setter is then one line:
//
//     explicit HintsDataHandler(const DataSource &source) : SingleRecordHandler("hints_usage", source) {}
//     int GetFreePurchases() const { return read()->freePurchases; }
//     void SetFreePurchases(int purchases) { edit()->freePurchases = purchases; }
//
// If there is no record, read() returns a temporary new one: store it in a variable before looping over one of its
// lists. edit() creates the record if needed, and saves at the end of the statement.
class BaseDataHandler
{
public:
    virtual ~BaseDataHandler() = default;
    BaseDataHandler(const BaseDataHandler &) = delete;
    BaseDataHandler &operator=(const BaseDataHandler &) = delete;

    const SavedRecords &GetLoadedData() const { return LoadedData; }
    SavedRecords RetrieveLocalData() { return LoadDataFromLocalFile(); } // as they are in the file
    // Game modes only: the cloud must not replace this progress without asking.
    virtual bool HasFinishedGames() const { return false; }

    bool SaveDataToLocalFile();                        // doesn't update the time of the last save
    bool SaveData(bool forceToFetchWithCloud = false); // false if the file could not be written
    void JoinFiles(); // call it when there is time: writes the whole file if recent changes are in a separate one
    bool IsSaved() const { return m_isSaved; } // false if the last save failed

    // Replaces the records with those from the cloud, unless something was saved here after the last upload.
    void ConsolidateData(const SaveTexts &remoteData, const DateTime &localSaveTimestamp,
                         const DateTime &remoteSaveTimestamp, bool isFirstLaunch);
    void ReplaceByRemoteData(const SaveTexts &remoteData); // replaces them in any case
    void OverwriteLoadedDataWithRemoteData(const SaveTexts &dataToOverwrite);

    void ForceDeleteLocalData();
    void ForceDeleteLocalData(const QString &key);

protected:
    bool FoundDamage = false; // in the file or in one of its values

    struct HandlerKey
    {
        QString name;
        const SavedType *type;
        bool alwaysKept;
    };

    BaseDataHandler() = default;
    void Initialize(const DataSource &source, QList<HandlerKey> keys);

    // The record of an alwaysKept key exists from the start, that of a keptWhenSet key from the first change on.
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

    // Writing a history of years takes longer than a frame. Handlers with such data decide when the whole file must be
    // written. Other saves write only the changes since then, to a separate file that is merged at the next start.
    virtual bool IsWholeFileDue() const { return true; }
    virtual void WholeFileSaved() {}
    virtual SavedRecords RecentChanges() const { return LoadedData; }
    virtual void TakeRecentChanges(const SavedRecords &) {}

    // Parses the records and drops keys that don't belong to this handler. If a text is invalid, the loaded record is
    // kept.
    SavedRecords ConvertData(const SaveTexts &dataToConvert);
    virtual void CompleteData(SavedRecords &) {} // called after loading, before the records are used

    template<typename Record>
    std::shared_ptr<Record> find(const QString &key) const // null if there is none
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
    std::shared_ptr<Record> ensure(const QString &key) // creates the record if needed, without saving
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
    bool m_replacedRecords = false; // then the whole file must be written
};

// A handler with one record under one key, which is the usual case.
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
    // For members whose default differs from their value in a new record.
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
