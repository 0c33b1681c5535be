/*
 * Holds the preferences in memory as typed values and writes the whole file when changes are due.
 * A new value leads to changed(), which saves at once within a SaveAsOne and otherwise starts a
 * timer; a pause of the frame loop saves earlier. Call load() before reading, as the map starts
 * empty.
 */
#include "Engine/Preferences.h"

#include "Engine/Files.h"
#include "Engine/FrameLoop.h"
#include "Engine/Json.h"
#include "Engine/Saves.h"

#include <QFile>

namespace Engine {

namespace {

QString filePath()
{
    return dataDirectory() + QStringLiteral("/Preferences.json");
}

} // namespace

Preferences &Preferences::instance()
{
    static Preferences *preferences = new Preferences; // never destroyed: static objects may still use it
    return *preferences;
}

Preferences::Preferences()
{
    m_saveTimer.setSingleShot(true);
    m_saveTimer.setInterval(500);
    const auto saveChanges = [this] {
        if (m_unsaved)
            saveNow();
    };
    connect(&m_saveTimer, &QTimer::timeout, this, saveChanges);
    connect(&FrameLoop::instance(), &FrameLoop::paused, this, saveChanges);
}

void Preferences::load()
{
    m_values.clear();
    m_unsaved = false;
    const std::optional<QByteArray> file = readFile(filePath());
    if (!file) {
        // The file is there but can't be read: keep it aside before a later save replaces it.
        if (QFile::exists(filePath()))
            keepDamagedFile(filePath());
        return;
    }

    OrderedMap<QString, RawJson> stored;
    bool good(readJson(*file, stored));
    // The notation decides the type, because get() doesn't convert: 3 becomes an int, 3.0 a float.
    for (const auto &[key, json] : stored) {
        // Floats are always written with a point or an exponent.
        if (json.text.startsWith('"'))
            m_values.insert(key, parseJson<QString>(json.text).value_or(QString()));
        else if (const auto whole = parseJson<int>(json.text);
                 whole && !json.text.contains('.') && !json.text.contains('e'))
            m_values.insert(key, *whole);
        else if (const auto real = parseJson<float>(json.text))
            m_values.insert(key, *real);
        else
            good = false;
    }
    // The entries that could be read stay in use.
    if (!good)
        keepDamagedFile(filePath());
}

template<typename T>
T Preferences::get(const QString &key, const T &fallback) const
{
    const auto found = m_values.find(key);
    // get_if() gives null for another type, so a stored int that is asked for as a float yields
    // the fallback.
    const T *value = found == m_values.end() ? nullptr : std::get_if<T>(&found->second);
    return value ? *value : fallback;
}

int Preferences::getInt(const QString &key, int fallback) const
{
    return get(key, fallback);
}

float Preferences::getFloat(const QString &key, float fallback) const
{
    return get(key, fallback);
}

QString Preferences::getText(const QString &key, const QString &fallback) const
{
    return get(key, fallback);
}

bool Preferences::has(const QString &key) const
{
    return m_values.contains(key);
}

void Preferences::setInt(const QString &key, int value)
{
    set(key, value);
}

void Preferences::setFloat(const QString &key, float value)
{
    set(key, value);
}

void Preferences::setText(const QString &key, const QString &value)
{
    set(key, value.isNull() ? QStringLiteral("") : value);
}

void Preferences::set(const QString &key, Value value)
{
    const auto found = m_values.find(key);
    // The type counts too: replacing the int 1 with the float 1 is a change.
    if (found != m_values.end() && found->second == value)
        return;
    m_values.insert(key, std::move(value));
    changed();
}

void Preferences::remove(const QString &key)
{
    if (m_values.remove(key))
        changed();
}

void Preferences::removeAll()
{
    m_values.clear();
    changed();
}

void Preferences::changed()
{
    m_unsaved = true;
    // An open change must get the content before it ends, which a timer would miss. Further
    // changes don't restart the timer: with changes at 0 and 300 ms, both are written at about 500
    // ms.
    if (SaveAsOne::isOpen())
        saveNow();
    else if (!m_saveTimer.isActive())
        m_saveTimer.start();
}

void Preferences::saveNow()
{
    m_saveTimer.stop();
    // saveFile() may call this only when the outermost SaveAsOne ends, so it reads the values as
    // they are then. `this` stays valid because the instance is never destroyed.
    const auto content = [this] {
        OrderedMap<QString, RawJson> stored;
        for (const auto &[key, value] : m_values)
            stored.insert(key, {std::visit([](const auto &held) { return toJson(held); }, value)});
        return toJson(stored);
    };
    m_unsaved = !saveFile(filePath(), content); // if it fails, the next change or pause tries again
}

} // namespace Engine
