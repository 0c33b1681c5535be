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

// The animations between the last guess and the next board: celebrations, results that appear, counting numbers. While
// it exists, a tap on the screen only finishes all of them immediately, and the next tap continues.
//
//     Celebration celebration(this);                        // in the task that shows it
//     co_await Celebration::pause(2);                       // waits in every animation that takes part
//     co_await Celebration::finished(fadeTo(banner, 1, 1));
class Celebration
{
public:
    explicit Celebration(QQuickItem *screen);
    ~Celebration();
    Celebration(const Celebration &) = delete;
    Celebration &operator=(const Celebration &) = delete;

    // For the latest celebration. Without one, these are ordinary waits.
    static bool isHurried();
    static Wait pause(double seconds);
    static Wait finished(const Tween &motion);

private:
    bool m_hurried = false;
    QPointer<QQuickItem> m_cover; // receives the taps
};

// For numbers that QML animates.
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
