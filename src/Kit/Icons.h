#pragma once

#include <QColor>
#include <QObject>
#include <QUrl>
#include <qqml.h>

class QJSEngine;
class QQmlEngine;

namespace Kit {

// Finds the pictures of assets/Icons by their names. Those under "UI/" have one colour, chosen where they are shown.
// Pictures with letters have others for languages that write differently, such as "...-AR".
class Icons : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON
    // Window pixels for one unit of the canvas.
    Q_PROPERTY(double pixelScale READ pixelScale NOTIFY pixelScaleChanged)

public:
    static Icons *create(QQmlEngine *engine, QJSEngine *);

    Q_INVOKABLE QUrl source(const QString &name, const QColor &color) const;
    double pixelScale() const;

signals:
    void pixelScaleChanged();

private:
    Icons() = default; // a public one would be used in place of create()
};

} // namespace Kit
