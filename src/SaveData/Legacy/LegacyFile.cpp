/*
 * Converts between a file on disk and a map from keys to raw JSON text. values() loads the map
 * once and keeps it, decode() undoes encryption and then compression before it parses, and
 * encode() takes the same steps in reverse. Single values stay as text until read() asks for a
 * type, so one of the wrong type is noticed only then.
 */
#include "SaveData/Legacy/LegacyFile.h"

#include "Engine/Files.h"
#include "Engine/Saves.h"
#include "SaveData/Legacy/Codecs.h"

#include <QFileInfo>

namespace Pelmora::Legacy {

LegacyFile LegacyFile::fromBytes(const QByteArray &bytes)
{
    // Setting the values right away keeps values() from looking for a file, as these settings have
    // no name.
    LegacyFile file(Settings{});
    file.m_values = file.decode(bytes);
    return file;
}

QString LegacyFile::path() const
{
    return dataDirectory() + QLatin1Char('/') + m_settings.name + QStringLiteral(".save");
}

bool LegacyFile::exists() const
{
    return savedFileExists(path());
}

bool LegacyFile::isReadable() const
{
    try {
        values();
        return true;
    } catch (const FileError &) {
        return false;
    }
}

DateTime LegacyFile::lastWritten() const
{
    const QFileInfo file(path());
    return file.exists() ? DateTime::fromUnixSeconds(file.lastModified().toSecsSinceEpoch()) : DateTime::minimum();
}

LegacyFile::Values &LegacyFile::values() const
{
    if (!m_values) {
        if (!exists())
            return m_values.emplace();
        const std::optional<QByteArray> bytes = readFile(path());
        // Throws before m_values is set, so the next access tries to load again instead of finding
        // an empty map.
        if (!bytes)
            throw FileError("Cannot read " + m_settings.name.toStdString());
        m_values = decode(*bytes);
    }
    return *m_values;
}

LegacyFile::Values LegacyFile::decode(QByteArray bytes) const
{
    std::optional<QByteArray> text = bytes;
    if (!m_settings.password.isEmpty())
        text = decrypt(*text, m_settings.password);
    if (text && m_settings.compressed)
        text = unzip(*text);
    Values values;
    // An empty file fails here too, as it has no opening brace.
    if (!text || !text->startsWith('{') || !readJson(*text, values))
        throw FileError(m_settings.name.toStdString() + " is not a save file of this game");
    return values;
}

QByteArray LegacyFile::encode() const
{
    QByteArray text;
    if (m_settings.readable) {
        text = "{";
        // The text is just "{" before the first key, so its size of 1 means that no comma is
        // needed yet.
        for (const auto &[key, value] : values())
            text += (text.size() > 1 ? ",\n\t" : "\n\t") + toJson(key) + ": " + value.text;
        text += "\n}\n";
    } else {
        text = toJson(values());
    }
    if (m_settings.compressed)
        text = zip(text);
    return m_settings.password.isEmpty() ? text : encrypt(text, m_settings.password);
}

void LegacyFile::save() const
{
    if (!saveFile(path(), [content = encode()] { return content; }))
        throw FileError("Cannot write " + m_settings.name.toStdString());
}

void LegacyFile::removeKey(const QString &key)
{
    if (values().remove(key))
        save();
}

void LegacyFile::removeFile()
{
    removeSavedFile(path());
    // Forgets the values as well, or the next write would bring them back.
    m_values.reset();
}

void LegacyFile::keepDamaged() const
{
    keepDamagedFile(path());
}

QByteArray LegacyFile::toBytes() const
{
    return exists() ? readFile(path()).value_or(QByteArray()) : QByteArray();
}

void LegacyFile::overwrite(const QByteArray &bytes)
{
    // Decoding comes first: bytes that aren't a save throw here, and both the file and the values
    // in memory stay as they were.
    m_values = decode(bytes);
    save();
}

} // namespace Pelmora::Legacy
