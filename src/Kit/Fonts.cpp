#include "Kit/Fonts.h"

#include <QFontDatabase>
#include <QHash>
#include <QResource>
#include <QSet>

namespace Kit {

namespace {

// Read where they lie in the mapped assets: the two of Japanese would take 8 MB of memory.
void addFont(const QString &path)
{
    const QResource file(path);
    if (file.compressionAlgorithm() == QResource::NoCompression)
        QFontDatabase::addApplicationFontFromData(
            QByteArray::fromRawData(reinterpret_cast<const char *>(file.data()), file.size()));
    else
        QFontDatabase::addApplicationFont(path);
}

} // namespace

QString Fonts::familyOf(const QString &languageId)
{
    static const QHash<QString, QString> special{
        {"KO", "Game Round Korean"},
        {"JA", "Game Round Japanese"},
        {"AR", "Game Round Arabic"},
    };
    const QString family = special.value(languageId, "Game Round");
    static QSet<QString> loaded;
    if (!loaded.contains(family)) {
        loaded.insert(family);
        const QString file = ":/assets/Fonts/" + QString(family).remove(' ');
        addFont(file + "-Regular.ttf");
        addFont(file + "-Bold.ttf");
    }
    return family;
}

} // namespace Kit
