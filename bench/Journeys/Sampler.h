#pragma once

#include "Journey/FrameTimes.h"

#include <QMap>

// Finds out what the game does in long frames: records the running functions every half millisecond, and keeps the
// records of frames that took too long.
class Sampler
{
public:
    explicit Sampler(double longMilliseconds);
    ~Sampler();

    void endFrame(const FrameTimes::Frame &frame);
    void print() const; // by place: the functions that took longest, including those they called

private:
    struct Place
    {
        double longest = 0;
        QStringList functions;
    };
    double m_long;
    QMap<QString, Place> m_places;
};
