#include "Kit/Fonts.h"

#include <QFontDatabase>
#include <QHash>

namespace Kit {

QString Fonts::familyOf(const QString &languageId)
{
    static const QHash<QString, QString> special{
        {"KO", "Game Round Korean"},
        {"JA", "Game Round Japanese"},
        {"AR", "Game Round Arabic"},
    };
    const QString family = special.value(languageId, "Game Round");
    if (!m_loaded.contains(family)) {
        m_loaded.insert(family);
        const QString file = ":/assets/Fonts/" + QString(family).remove(' ');
        QFontDatabase::addApplicationFont(file + "-Regular.ttf");
        QFontDatabase::addApplicationFont(file + "-Bold.ttf");
    }
    return family;
}

} // namespace Kit
