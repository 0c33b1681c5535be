#include "Kit/Fonts.h"

#include <QDir>
#include <QFontDatabase>
#include <QHash>
#include <QResource>

namespace Kit {

namespace {

// Uses the fonts directly from the mapped assets: copies of the two Japanese ones would take 8 MB of memory.
void addFont(const QString &path)
{
    const QResource file(path);
    if (file.compressionAlgorithm() == QResource::NoCompression)
        QFontDatabase::addApplicationFontFromData(
            QByteArray::fromRawData(reinterpret_cast<const char *>(file.data()), file.size()));
    else
        QFontDatabase::addApplicationFont(path);
}

bool addFonts()
{
    const QDir folder(QStringLiteral(":/assets/Fonts"));
    for (const QString &file : folder.entryList({QStringLiteral("*.ttf")}))
        addFont(folder.filePath(file));
    return true;
}

} // namespace

QString Fonts::familyOf(const QString &languageId)
{
    [[maybe_unused]] static const bool areAdded = addFonts();
    static const QHash<QString, QString> special{
        {"KO", "Game Round Korean"},
        {"JA", "Game Round Japanese"},
        {"AR", "Game Round Arabic"},
    };
    return special.value(languageId, "Game Round");
}

} // namespace Kit
