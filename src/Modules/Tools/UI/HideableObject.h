#pragma once

#include "Engine/View.h"

#include <QtQml/qqmlregistration.h>

// The parts of which the modules' screens are made. They draw nothing: the look is their templates'.
namespace Vantigo::inline Tools::inline UI {

class HideableObject : public Engine::View
{
    Q_OBJECT
    QML_ANONYMOUS

public:
    Q_INVOKABLE virtual void Show() = 0;
    Q_INVOKABLE virtual void Hide() = 0;
};

// Popups and fields are found by the name of their type: that of a class, or that of a template which declares
// something of its own, such as a property.
inline QString typeNameOf(const QObject &object)
{
    const QString name = QString::fromLatin1(object.metaObject()->className());
    return name.section(QStringLiteral("::"), -1).section(QStringLiteral("_QML"), 0, 0);
}

} // namespace Vantigo::inline Tools::inline UI
