#pragma once

#include <QPointF>
#include <QSizeF>
#include <QStringList>

namespace Kit {

// Describes floating particles. Lengths are in canvas units, angles in degrees.
struct ParticleEffect
{
    enum class Motion {
        Drift,  // each on its own, larger ones faster
        Scroll, // all together, as a repeating pattern
        Burst,  // once, away from the centre
    };

    QString name;
    QStringList pictures; // in assets/Icons/Particles; used in turn
    Motion motion = Motion::Drift;
    int count = 14;
    double smallest = 30;
    double largest = 56;
    QPointF speed = {}; // per second
    double sway = 0;    // distance to each side of its path
    double tilt = 0;    // angle to each side while it sways
    double spin = 0;    // per second
    double opacity = 0.9;
    double twinkle = 0; // the fraction of its opacity that fades in and out
};

const ParticleEffect *findParticleEffect(const QString &name); // null if there is none

struct Particle
{
    QPointF middle;
    double size = 0;
    double angle = 0;
    double opacity = 0;
    int picture = 0;
};

// Calculates a particle from the time alone: an effect looks complete from its first frame, and doesn't use the game's
// random numbers. `time` is in seconds; for a burst it goes from 0 to 1.
Particle particleAt(const ParticleEffect &effect, int index, double time, QSizeF area);

} // namespace Kit
