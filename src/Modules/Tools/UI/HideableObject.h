#pragma once

#include "Engine/View.h"

#include <QtQml/qqmlregistration.h>

// Building blocks of the modules' screens. They draw nothing themselves: the QML templates define the look.
namespace Vantigo::inline Tools::inline UI {

class HideableObject : public Engine::View
{
    Q_OBJECT
    QML_ANONYMOUS

public:
    Q_INVOKABLE virtual void Show() = 0;
    Q_INVOKABLE virtual void Hide() = 0;
};

// Returns the type name that identifies popups and fields: the name of the C++ class, or of the QML template if that
// declares anything of its own, such as a property.
inline QString typeNameOf(const QObject &object)
{
    const QString name = QString::fromLatin1(object.metaObject()->className());
    return name.section(QStringLiteral("::"), -1).section(QStringLiteral("_QML"), 0, 0);
}

} // namespace Vantigo::inline Tools::inline UI
