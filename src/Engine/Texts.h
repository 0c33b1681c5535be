#pragma once

#include "Engine/NumberForms.h"

#include <QHash>
#include <QObject>
#include <QString>

namespace Engine {

struct JsonResult;

// The game's texts by key, in the current language. Each feature has a table in assets/Texts: {"key": {"EN": "...",
// "FR": "..."}}. A text missing in the current language falls back to English.
class Texts : public QObject
{
    Q_OBJECT

public:
    static Texts &instance();

    QString languageId() const { return m_languageId; }
    bool rightToLeft() const { return m_languageId == u"AR"; }
    void setLanguage(const QString &languageId);

    // Empty if no table has the key.
    QString get(const QString &key) const;

signals:
    void languageChanged();

private:
    void loadTables() const;
    QString m_languageId = QStringLiteral("EN");
    mutable QHash<QString, QString> m_texts; // in the current language; loaded on first use
};

inline QString text(const QString &key)
{
    return Texts::instance().get(key);
}

// Adds the texts of a table in one language, or in English where missing.
JsonResult readTextTable(QByteArrayView table, const QString &languageId, QHash<QString, QString> &texts);

// The URL of an asset such as "Icons/GameResources/GEM", whatever its file type; empty if there is none.
QString assetUrl(const QString &resourcePath);
QByteArray readAsset(const QString &pathInAssets); // such as "Texts/Daily.json"; empty if there is none

} // namespace Engine
