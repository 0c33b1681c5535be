#pragma once

#include "Journey/FrameTimes.h"

#include <QMap>

// What the game did in its long frames: looks every half millisecond which functions are at work, and keeps what it saw
// when the frame was long.
class Sampler
{
public:
    explicit Sampler(double longMilliseconds);
    ~Sampler();

    void endFrame(const FrameTimes::Frame &frame);
    void print() const; // by place: the functions that took longest, with what they called

private:
    struct Place
    {
        double longest = 0;
        QStringList functions;
    };
    double m_long;
    QMap<QString, Place> m_places;
};
