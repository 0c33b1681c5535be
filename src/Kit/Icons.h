#pragma once

#include <QColor>
#include "Engine/Task.h"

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
    // Window pixels for one unit of the canvas. While the player resizes the window it stays: else all pictures would
    // be drawn anew for each step.
    Q_PROPERTY(double pixelScale MEMBER m_pixelScale NOTIFY pixelScaleChanged)

public:
    static Icons *create(QQmlEngine *engine, QJSEngine *);

    Q_INVOKABLE QUrl source(const QString &name, const QColor &color) const;

signals:
    void pixelScaleChanged();

private:
    Icons(); // a public one would be used in place of create()
    Engine::Task<> followWindow();

    double m_pixelScale;
    Engine::TaskHandle m_following;
};

} // namespace Kit
