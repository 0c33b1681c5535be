#pragma once

#include "Engine/Task.h"

#include <QObject>

class QQuickWindow;

namespace Kit {

// The time that moves all particles of a window. It takes a step only after the last one was drawn, so it stands while
// nobody sees the window; and it dies down when the player has touched nothing for half a minute.
class Breeze : public QObject
{
    Q_OBJECT

public:
    static Breeze &of(QQuickWindow *window);

    double time() const { return m_time; }
    void goOn(); // particles are being drawn

signals:
    void moved();

protected:
    bool eventFilter(QObject *watched, QEvent *event) override;

private:
    explicit Breeze(QQuickWindow *window);
    double secondsToRest() const;
    Engine::Task<> step();

    const double m_stepSeconds;
    double m_time = 0;
    double m_strength = 1;
    double m_lastTouch;
    double m_lastStep;
    Engine::TaskHandle m_step;
};

} // namespace Kit
