#pragma once

#include "Core/Core.h"
#include "Engine/Json.h"

#include <stdexcept>

namespace Pelmora::Legacy {

// A file that cannot be read, decrypted or written, or a value of another type. Start-up catches it, and the files stay
// as they are.
struct FileError : std::runtime_error
{
    using std::runtime_error::runtime_error;
};

// One of the files in which the game kept its progress before each feature had its own: named values, rewritten whole.
class LegacyFile
{
public:
    struct Settings
    {
        QString name;
        QString password = {};   // empty: not encrypted
        bool compressed = false; // with gzip
        bool readable = false;   // one line for each key
    };

    explicit LegacyFile(const Settings &settings) : m_settings(settings) {}

    static LegacyFile fromBytes(const QByteArray &bytes); // of a plain file; to look into only

    bool exists() const;
    bool isReadable() const;      // also when there is none
    DateTime lastWritten() const; // the minimum date when there is none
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
    void keepDamaged() const; // a copy of it

    // The file as it is stored.
    QByteArray toBytes() const; // empty when there is none
    void overwrite(const QByteArray &bytes);

private:
    using Values = OrderedMap<QString, RawJson>;
    QString path() const;
    Values &values() const; // read at the first use
    Values decode(QByteArray bytes) const;
    QByteArray encode() const;
    void save() const;

    Settings m_settings;
    mutable std::optional<Values> m_values;
};

} // namespace Pelmora::Legacy
