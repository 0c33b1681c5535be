#pragma once

#include <QColor>
#include "Engine/Task.h"

#include <QObject>
#include <QUrl>
#include <qqml.h>

class QJSEngine;
class QQmlEngine;

namespace Kit {

// Finds the pictures in assets/Icons by name. Those under "UI/" have a single colour, chosen where they are shown.
// Pictures that contain letters have variants for other scripts, such as "...-AR".
class Icons : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON
    // Window pixels per canvas unit. Updated only after the player has finished resizing the window, because every
    // change redraws all pictures.
    Q_PROPERTY(double pixelScale MEMBER m_pixelScale NOTIFY pixelScaleChanged)

public:
    static Icons *create(QQmlEngine *engine, QJSEngine *);

    Q_INVOKABLE QUrl source(const QString &name, const QColor &color) const;

signals:
    void pixelScaleChanged();

private:
    Icons(); // private, because QML would use a public constructor instead of create()
    Engine::Task<> followWindow();

    double m_pixelScale;
    Engine::TaskHandle m_following;
};

} // namespace Kit
