#pragma once

#include <QObject>
#include <QString>

#include <functional>
#include <vector>

// Measures how long the game works on each frame, and how long layout and drawing take. It counts processor time, so
// other programs hardly affect it.
class FrameTimes : public QObject
{
public:
    FrameTimes();

    void at(const QString &where); // labels the frames that follow

    struct Frame
    {
        double work;
        double drawing;
        QString where;
        double second; // since the label was set
    };
    std::function<void(const Frame &)> measured; // called for each frame
    void printWorst(int count) const;            // the slowest by work, then by drawing; one for each label
    double longest(double Frame::*part) const;
    static constexpr double Limit = 80; // milliseconds; usually 20 to 55
    // The longest frame, with its drawing, converted to a release build on a developer's machine. Limits for it hold in
    // every build, also while the machine is busy.
    double longestInRelease() const;

    // How many times slower than a developer's machine this one is right now, at least 1. Multiply time limits by it,
    // so that a slow machine doesn't fail the tests.
    static double machineSlowness();

private:
    void nextFrame();
    std::vector<Frame> worst(int count, double Frame::*part) const;

    std::vector<Frame> m_frames;
    QString m_where;
    double m_since = 0;
    double m_last = -1;
};
