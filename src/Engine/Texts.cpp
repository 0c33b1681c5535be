/*
 * Looks up the game's texts and asset files in the resources. The first get() reads all tables
 * into one map for the current language; setLanguage() empties that map, so the next get() reads
 * them again.
 */
#include "Engine/Texts.h"

#include "Engine/Json.h"
#include "Engine/LineBreaks.h"
#include "Engine/Log.h"

#include <QDir>
#include <QFile>

namespace Engine {

Texts &Texts::instance()
{
    static Texts *texts = new Texts; // never destroyed: static objects may still use it
    return *texts;
}

void Texts::setLanguage(const QString &languageId)
{
    if (m_languageId == languageId)
        return;
    m_languageId = languageId;
    m_texts.clear();
    // Sent after the map is cleared, so that listeners who fetch their texts now get the new
    // language.
    emit languageChanged();
}

QString Texts::get(const QString &key) const
{
    if (m_texts.isEmpty())
        loadTables();
    return m_texts.value(key);
}

void Texts::loadTables() const
{
    const QStringList tables = QDir(QStringLiteral(":/assets/Texts")).entryList({QStringLiteral("*.json")});
    for (const QString &name : tables) {
        // A table with an error is logged and the others still load. They share one map, so a key
        // that occurs twice keeps the text read last.
        if (const JsonResult read = readTextTable(readAsset(QStringLiteral("Texts/") + name), m_languageId, m_texts);
            !read)
            logError(QStringLiteral("Texts/%1: %2").arg(name, read.error));
    }
}

JsonResult readTextTable(QByteArrayView table, const QString &languageId, QHash<QString, QString> &texts)
{
    const QByteArray language = languageId.toUtf8();
    JsonReader reader(table);
    for (bool more = reader.enterObject(); more; more = reader.nextMember()) {
        const QString key = QString::fromUtf8(reader.key());
        QString text, english;
        for (bool another = reader.enterObject(); another; another = reader.nextMember()) {
            if (reader.key() == language)
                reader.read(text);
            else if (reader.key() == "EN")
                reader.read(english);
            else
                reader.skipValue();
        }
        // `text` is null if the language has no entry; the English text is then used unchanged.
        // For "EN" itself, the first branch above reads the text, so it gets its line breaks too.
        texts.insert(key, text.isNull() ? english : withGoodBreaks(text, languageId));
    }
    return reader.finish();
}

QString assetUrl(const QString &resourcePath)
{
    static QHash<QString, QString> known;
    if (const auto found = known.constFind(resourcePath); found != known.cend())
        return *found;
    // The order decides: an .svg wins over a .png of the same name. Paths without a file aren't
    // remembered and are searched again on each call.
    for (const QString &type : {QStringLiteral(".svg"), QStringLiteral(".png"), QStringLiteral(".webp")}) {
        const QString path = QStringLiteral(":/assets/") + resourcePath + type;
        if (QFile::exists(path))
            return *known.insert(resourcePath, QStringLiteral("qrc") + path);
    }
    return {};
}

QByteArray readAsset(const QString &pathInAssets)
{
    QFile file(QStringLiteral(":/assets/") + pathInAssets);
    return file.open(QIODevice::ReadOnly) ? file.readAll() : QByteArray();
}

} // namespace Engine
