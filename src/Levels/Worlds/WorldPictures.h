#pragma once

#include "Core/Core.h"
#include "Engine/Texts.h"

#include <QObject>
#include <QtQml/qqmlregistration.h>

namespace Pelmora {

// Where the pictures of the worlds are, for QML.
class WorldPictures : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON

public:
    using QObject::QObject;

    Q_INVOKABLE QString source(const QString &world) const
    {
        return world.isEmpty() ? QString() : assetUrl(QStringLiteral("Art/Backgrounds/") + world);
    }
};

} // namespace Pelmora
