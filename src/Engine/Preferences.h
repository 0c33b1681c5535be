#pragma once

#include "Engine/OrderedMap.h"

#include <QObject>
#include <QString>
#include <QTimer>

#include <variant>

namespace Engine {

// Small flags and counters, stored in one file of the data directory. Changes are written together shortly after the
// first one, and when the game pauses or ends; saveNow() writes immediately. Changes within a SaveAsOne are saved with
// it.
class Preferences : public QObject
{
    Q_OBJECT

public:
    static Preferences &instance();

    void load(); // from dataDirectory(); a broken file is kept as ".bad"

    // Also returns the fallback if the stored value has another type.
    int getInt(const QString &key, int fallback = 0) const;
    float getFloat(const QString &key, float fallback = 0) const;
    QString getText(const QString &key, const QString &fallback = {}) const;
    bool has(const QString &key) const;

    void setInt(const QString &key, int value);
    void setFloat(const QString &key, float value);
    void setText(const QString &key, const QString &value);
    void remove(const QString &key);
    void removeAll();
    void saveNow();

private:
    using Value = std::variant<int, float, QString>;
    Preferences();
    template<typename T>
    T get(const QString &key, const T &fallback) const;
    void set(const QString &key, Value value);
    void changed();

    OrderedMap<QString, Value> m_values;
    QTimer m_saveTimer;
    bool m_unsaved = false;
};

} // namespace Engine
