/*
 * Measures how long the game works and draws in each frame, and reports the slowest frames by the
 * place given to at(). The constructor hooks into the frame loop, so measuring runs from then on,
 * and at() labels the frames that follow. Results are scaled by the speed of the machine.
 */
#include "Journey/FrameTimes.h"

#include "Engine/FrameLoop.h"
#include "Engine/Incubation.h"
#include "Engine/Stage.h"
#include "Support/Player.h"

#include <QCoreApplication>
#include <QPainter>
#include <QQuickWindow>
#include <QSet>

#include <algorithm>
#include <cstdio>

using Engine::FrameLoop;

FrameTimes::FrameTimes()
{
    Engine::makingMilliseconds = Engine::UsualMakingTime;
    Engine::countsMakingSteps = false;
    QCoreApplication::processEvents(); // shows the window
    FrameLoop::instance().everyFrame(this, [this](double) { nextFrame(); });
}

void FrameTimes::at(const QString &where)
{
    m_where = where;
    m_since = FrameLoop::instance().realTime();
}

// Work is the time since the last drawing ended, and drawing is the time the window takes to
// handle the update request, which sendEvent delivers at once. The first call only sets the
// starting point.
void FrameTimes::nextFrame()
{
    const double worked = Player::workedMilliseconds();
    QEvent draw(QEvent::UpdateRequest);
    QCoreApplication::sendEvent(Engine::Stage::instance().window(), &draw);
    const double drawn = Player::workedMilliseconds();
    if (m_last >= 0) {
        m_frames.push_back({worked - m_last, drawn - worked, m_where, FrameLoop::instance().realTime() - m_since});
        if (measured)
            measured(m_frames.back());
    }
    m_last = drawn;
}

std::vector<FrameTimes::Frame> FrameTimes::worst(int count, double Frame::*part) const
{
    std::vector<Frame> frames = m_frames;
    std::sort(frames.begin(), frames.end(), [=](const Frame &a, const Frame &b) { return a.*part > b.*part; });
    QSet<QString> places;
    // Sorted from the slowest down, the first frame of each place is its worst. From 30 and 25 ms
    // in A and 20 ms in B, 30 and 20 remain.
    std::erase_if(frames, [&](const Frame &frame) {
        const bool isFirst = !places.contains(frame.where);
        places.insert(frame.where);
        return !isFirst;
    });
    frames.resize(std::min(frames.size(), size_t(count)));
    return frames;
}

void FrameTimes::printWorst(int count) const
{
    for (const auto &[name, part] : {std::pair("work", &Frame::work), std::pair("drawing", &Frame::drawing)}) {
        for (const Frame &frame : worst(count, part))
            printf("%5.1f ms %s  %s, after %.2f s\n", frame.*part, name, qPrintable(frame.where), frame.second);
    }
}

double FrameTimes::longest(double Frame::*part) const
{
    // Needs at least one measured frame: at() throws on an empty list.
    return worst(1, part).at(0).*part;
}

double FrameTimes::longestInRelease() const
{
#ifdef NDEBUG
    constexpr double Sanitizers = 1;
#else
    constexpr double Sanitizers = 3; // they slow the game down
#endif
    // The two maxima may come from different frames, so the sum is an upper bound. With 40 and 20
    // ms, a divisor of 3 and a slowness of 2, the result is 10 ms.
    return (longest(&Frame::work) + longest(&Frame::drawing)) / Sanitizers / machineSlowness();
}

// Measured by work that depends neither on the game nor on how it was compiled.
double FrameTimes::machineSlowness()
{
    constexpr double UsualMilliseconds = 100;
    QImage screen(540, 960, QImage::Format_ARGB32_Premultiplied);
    screen.fill(Qt::white);
    QPainter painter(&screen);
    painter.setRenderHint(QPainter::Antialiasing);
    painter.setBrush(QColor(90, 60, 200, 128));
    const double began = Player::processorMilliseconds();
    for (int card = 0; card < 1000; ++card)
        painter.drawRoundedRect(card % 200, card % 800, 300, 100, 30, 30);
    // Never below 1, so a fast machine does not make the measured times look longer: 50 ms still
    // counts as 1, 200 ms as 2.
    const double slowness = std::max(1.0, (Player::processorMilliseconds() - began) / UsualMilliseconds);
    printf("The machine is %.1f times as slow as usual\n", slowness);
    return slowness;
}
