#pragma once

#include "Core/Core.h"

#include <QColor>
#include <QObject>
#include <QUrl>
#include <QtQml/qqmlregistration.h>

class QJSEngine;
class QQmlEngine;

namespace Pelmora::Roulette {

// The wheel as a picture, with a rim and a slice for each section. It is drawn in the background.
class WheelPicture : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON

public:
    static WheelPicture *create(QQmlEngine *engine, QJSEngine *);

    Q_INVOKABLE QUrl source(int count, const QList<QColor> &colors, const QColor &rim) const;

private:
    WheelPicture() = default; // private, because otherwise QML would use it instead of create()
};

} // namespace Pelmora::Roulette
