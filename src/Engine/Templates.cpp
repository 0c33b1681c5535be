#include "Engine/Templates.h"

#include "Engine/Stage.h"

#include <QHash>

namespace Engine {

QQmlComponent *templateFor(const QString &templatePath)
{
    static QHash<QString, QQmlComponent *> components;
    QQmlEngine *engine = Stage::instance().qmlEngine();
    QQmlComponent *&component = components[templatePath];
    if (!component || component->engine() != engine) { // tests make a new stage for each case
        const qsizetype slash = templatePath.indexOf(u'/');
        const QUrl url(
            QStringLiteral("qrc:/qt/qml/Game/%1/%2.qml").arg(templatePath.left(slash), templatePath.mid(slash + 1)));
        component = new QQmlComponent(engine, url, engine);
    }
    return component;
}

} // namespace Engine
