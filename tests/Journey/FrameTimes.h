#pragma once

#include <QObject>
#include <QString>

#include <functional>
#include <vector>

// How long the game works on each frame, and how long laying out and drawing it takes. It counts the processor's time,
// so that a busy machine disturbs it little.
class FrameTimes : public QObject
{
public:
    FrameTimes();

    void at(const QString &where); // names the frames that follow

    struct Frame
    {
        double work;
        double drawing;
        QString where;
        double second; // since then
    };
    std::function<void(const Frame &)> measured; // each frame
    void printWorst(int count) const;            // by their work, then by their drawing; one of each place
    double longest(double Frame::*part) const;

    // How many times as slow as a developer's machine this one is just now, 1 at least. Limits that every check holds
    // grow by it, so that they tell of the game and not of the machine.
    static double machineSlowness();

private:
    void nextFrame();
    std::vector<Frame> worst(int count, double Frame::*part) const;

    std::vector<Frame> m_frames;
    QString m_where;
    double m_since = 0;
    double m_last = -1;
};
