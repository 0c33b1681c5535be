#pragma once

#include "Core/Core.h"

#include <QColor>
#include <QObject>
#include <QUrl>
#include <QtQml/qqmlregistration.h>

class QJSEngine;
class QQmlEngine;

namespace Pelmora::Roulette {

// The disc of the wheel, a rim and a slice for each section, as a picture that is drawn beside the game.
class WheelPicture : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON

public:
    static WheelPicture *create(QQmlEngine *engine, QJSEngine *);

    Q_INVOKABLE QUrl source(int count, const QList<QColor> &colors, const QColor &rim) const;

private:
    WheelPicture() = default; // a public one would be used in place of create()
};

} // namespace Pelmora::Roulette
