#pragma once

#include "Core/Core.h"
#include "Engine/Json.h"

#include <stdexcept>

namespace Pelmora::Legacy {

// A file can't be read, decrypted or written, or a value has the wrong type. Start-up catches this and leaves the files
// as they are.
struct FileError : std::runtime_error
{
    using std::runtime_error::runtime_error;
};

// One of the older save files, from before each feature had its own: named values, always written as a whole.
class LegacyFile
{
public:
    struct Settings
    {
        QString name;
        QString password = {};   // empty = not encrypted
        bool compressed = false; // with gzip
        bool readable = false;   // with one line for each key
    };

    explicit LegacyFile(const Settings &settings) : m_settings(settings) {}

    static LegacyFile fromBytes(const QByteArray &bytes); // read-only, for files without encryption and compression

    bool exists() const;
    bool isReadable() const;      // also true if there is no file
    DateTime lastWritten() const; // the minimum date if there is no file
    bool hasKey(const QString &key) const { return values().contains(key); }

    template<typename T>
    T read(const QString &key) const // the key must exist
    {
        T value{};
        if (const JsonResult result = readJson(values().value(key).text, value); !result)
            throw FileError(QStringLiteral("%1 in %2: %3").arg(key, m_settings.name, result.error).toStdString());
        return value;
    }
    template<typename T>
    void write(const QString &key, const T &value)
    {
        values().insert(key, {toJson(value)});
        save();
    }
    void removeKey(const QString &key);
    void removeFile();
    void keepDamaged() const; // saves a copy of the file

    // The file as stored on disk.
    QByteArray toBytes() const; // empty if there is no file
    void overwrite(const QByteArray &bytes);

private:
    using Values = OrderedMap<QString, RawJson>;
    QString path() const;
    Values &values() const; // loaded on first use
    Values decode(QByteArray bytes) const;
    QByteArray encode() const;
    void save() const;

    Settings m_settings;
    mutable std::optional<Values> m_values;
};

} // namespace Pelmora::Legacy
