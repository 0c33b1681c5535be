#pragma once

#include "Engine/NumberForms.h"

#include <QHash>
#include <QObject>
#include <QString>

namespace Engine {

struct JsonResult;

// The texts of the game by key, in the language of the moment. The tables stand in assets/Texts, one file for each
// feature: {"key": {"EN": "...", "FR": "..."}}. A key without a text in the language falls back to English.
class Texts : public QObject
{
    Q_OBJECT

public:
    static Texts &instance();

    QString languageId() const { return m_languageId; }
    bool rightToLeft() const { return m_languageId == u"AR"; }
    void setLanguage(const QString &languageId);

    // Empty when no table knows the key.
    QString get(const QString &key) const;

signals:
    void languageChanged();

private:
    void loadTables() const;
    QString m_languageId = QStringLiteral("EN");
    mutable QHash<QString, QString> m_texts; // in the language of the moment; filled by the first question
};

inline QString text(const QString &key)
{
    return Texts::instance().get(key);
}

// Adds the texts of one table in one language, or in English where that is missing.
JsonResult readTextTable(QByteArrayView table, const QString &languageId, QHash<QString, QString> &texts);

// The URL of an asset such as "Icons/GameResources/GEM", whatever its file type; empty when there is none.
QString assetUrl(const QString &resourcePath);
QByteArray readAsset(const QString &pathInAssets); // such as "Texts/Daily.json"; empty when there is none

} // namespace Engine
