#pragma once

#include <QPointF>
#include <QSizeF>
#include <QStringList>

namespace Kit {

// What floats about, and how. Lengths are canvas units, angles degrees.
struct ParticleEffect
{
    enum class Motion {
        Drift,  // each by itself, the larger ones faster
        Scroll, // all together, as a pattern that repeats
        Burst,  // once, away from the middle
    };

    QString name;
    QStringList pictures; // in assets/Icons/Particles; they take turns
    Motion motion = Motion::Drift;
    int count = 14;
    double smallest = 30;
    double largest = 56;
    QPointF speed = {}; // in a second
    double sway = 0;    // to each side of its way
    double tilt = 0;    // to each side, as it sways
    double spin = 0;    // in a second
    double opacity = 0.9;
    double twinkle = 0; // the share of its opacity that comes and goes
};

const ParticleEffect *findParticleEffect(const QString &name); // or null

struct Particle
{
    QPointF middle;
    double size = 0;
    double angle = 0;
    double opacity = 0;
    int picture = 0;
};

// Follows from the time alone: an effect is in full flow from its first frame, and needs none of the game's chance.
// The time is in seconds; that of a burst goes from 0 to 1.
Particle particleAt(const ParticleEffect &effect, int index, double time, QSizeF area);

} // namespace Kit
