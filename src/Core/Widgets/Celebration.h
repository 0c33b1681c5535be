#pragma once

#include "Core/Core.h"
#include "Engine/Tween.h"
#include "Engine/Wait.h"

#include <QPointer>
#include <QQuickItem>
#include <QtQml/qqmlregistration.h>

class QJSEngine;
class QQmlEngine;

namespace Pelmora {

// What moves between a last guess and the next board: a cheer, results that appear, figures that run up. While it
// lives, a tap on its screen finishes all of that at once and does nothing else; so the next tap goes on.
//
//     Celebration celebration(this);                        // in the task that shows it
//     co_await Celebration::pause(2);                       // whoever takes part, waits so
//     co_await Celebration::finished(fadeTo(banner, 1, 1));
class Celebration
{
public:
    explicit Celebration(QQuickItem *screen);
    ~Celebration();
    Celebration(const Celebration &) = delete;
    Celebration &operator=(const Celebration &) = delete;

    // Of the latest one; outside of any they are plain waits.
    static bool isHurried();
    static Wait pause(double seconds);
    static Wait finished(const Tween &motion);

private:
    bool m_hurried = false;
    QPointer<QQuickItem> m_cover; // takes the taps
};

// For figures that QML moves.
class Celebrations : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON

public:
    static Celebrations &instance();
    static Celebrations *create(QQmlEngine *, QJSEngine *);

signals:
    void hurried();
};

} // namespace Pelmora
