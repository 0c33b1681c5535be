#include "Kit/Breeze.h"

#include "Engine/FrameLoop.h"

#include <QQuickWindow>

#include <algorithm>

namespace Kit {

namespace {

constexpr double SecondsAwake = 30;
constexpr double SecondsToTurn = 2; // from full speed to rest, and back
constexpr double LongestStep = 0.1;

double now()
{
    return Engine::FrameLoop::instance().realTime();
}

// Software rendering costs CPU time on every step, and the particles are slow enough for fewer steps.
double stepSeconds(const QQuickWindow *window)
{
    return window->rendererInterface()->graphicsApi() == QSGRendererInterface::Software ? 1.0 / 15 : 1.0 / 30;
}

} // namespace

Breeze &Breeze::of(QQuickWindow *window)
{
    auto *breeze = window->findChild<Breeze *>(QString(), Qt::FindDirectChildrenOnly);
    return breeze ? *breeze : *new Breeze(window);
}

Breeze::Breeze(QQuickWindow *window)
    : QObject(window), m_stepSeconds(stepSeconds(window)), m_lastTouch(now()), m_lastStep(now())
{
    window->installEventFilter(this);
}

double Breeze::secondsToRest() const
{
    return m_lastTouch + SecondsAwake - now();
}

void Breeze::goOn()
{
    if (!m_step.isRunning() && secondsToRest() > 0)
        m_step = Engine::startTask(this, step());
}

Engine::Task<> Breeze::step()
{
    co_await Engine::realSeconds(std::max(0.0, m_lastStep + m_stepSeconds - now()));
    const double passed = std::min(now() - m_lastStep, LongestStep);
    m_lastStep = now();
    m_strength = std::clamp(std::min(m_strength + passed / SecondsToTurn, secondsToRest() / SecondsToTurn), 0.0, 1.0);
    m_time += passed * m_strength;
    emit moved();
}

bool Breeze::eventFilter(QObject *, QEvent *event)
{
    const QEvent::Type type = event->type();
    if (type == QEvent::MouseButtonPress || type == QEvent::TouchBegin || type == QEvent::KeyPress) {
        m_lastTouch = now();
        emit moved(); // redraws the particles, which triggers the next step
    }
    return false;
}

} // namespace Kit
