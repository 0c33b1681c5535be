#pragma once

#include "Engine/Task.h"

#include <QObject>

class QQuickWindow;

namespace Kit {

// The clock that moves all particles of a window. Each step starts only after the previous one was drawn, so it stops
// while the window isn't visible. It also slows to a stop half a minute after the player's last touch.
class Breeze : public QObject
{
    Q_OBJECT

public:
    static Breeze &of(QQuickWindow *window);

    double time() const { return m_time; }
    void goOn(); // called while particles are being drawn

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
