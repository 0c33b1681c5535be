#include "Engine/Templates.h"

#include "Engine/Stage.h"

#include <QFile>
#include <QHash>
#include <QPointer>

namespace Engine {

static QString fileOf(const QString &templatePath)
{
    const qsizetype slash = templatePath.indexOf(u'/');
    return QStringLiteral("/qt/qml/Game/%1/%2.qml").arg(templatePath.left(slash), templatePath.mid(slash + 1));
}

bool hasTemplate(const QString &templatePath)
{
    return QFile::exists(u':' + fileOf(templatePath));
}

QQmlComponent *templateFor(const QString &templatePath)
{
    static QHash<QString, QPointer<QQmlComponent>> components;
    QQmlEngine *engine = Stage::instance().qmlEngine();
    QPointer<QQmlComponent> &component = components[templatePath];
    // Components are deleted with their stage; each test creates a new one.
    if (!component || component->engine() != engine) {
        component = new QQmlComponent(engine, QUrl(QStringLiteral("qrc:") + fileOf(templatePath)), engine);
        if (component->isError()) // reported like every error in a screen, because tests listen there
            emit engine->warnings(component->errors());
    }
    return component;
}

} // namespace Engine
