/*
 * Holds the table of effects and works out where one particle is and how it looks. particleAt()
 * picks a movement function by the effect's motion; that function takes size, picture and base
 * opacity from looksOf(), then adds the place, the angle and any fading. Nothing is remembered
 * between calls: the differences between particles come from their index through share(), so
 * frames can be skipped or drawn again without changing the movement.
 */
#include "Kit/ParticleEffects.h"

#include <algorithm>
#include <cmath>
#include <numbers>

namespace Kit {

namespace {

using Motion = ParticleEffect::Motion;
constexpr double Turn = 2 * std::numbers::pi;

// Keep them few, small and slow: text must stay readable in front of them, and software rendering is expensive.
// clang-format off
const QList<ParticleEffect> Effects = {
    {.name = "tiles", .pictures = {"tile-violet", "tile-green", "tile-orange"}, .motion = Motion::Scroll, .count = 24,
     .smallest = 76, .largest = 128, .tilt = 24, .opacity = 0.11},
    {.name = "motes", .pictures = {"mote"}, .count = 8,
     .smallest = 36, .largest = 62, .speed = {0, -16}, .sway = 26, .opacity = 0.75, .twinkle = 0.7},
    {.name = "snow", .pictures = {"flake", "snow", "snow"}, .count = 22,
     .smallest = 28, .largest = 60, .speed = {6, 46}, .sway = 30, .spin = 16},
    {.name = "petals", .pictures = {"petal-pink", "petal-pale"}, .count = 16,
     .smallest = 36, .largest = 60, .speed = {-22, 44}, .sway = 44, .tilt = 40, .spin = 22},
    {.name = "blossoms", .pictures = {"blossom", "petal-pale"},
     .smallest = 36, .largest = 60, .speed = {16, 36}, .sway = 40, .tilt = 20, .spin = 20},
    {.name = "autumn", .pictures = {"leaf-orange", "leaf-yellow", "leaf-red"}, .count = 12,
     .smallest = 48, .largest = 76, .speed = {14, 48}, .sway = 60, .tilt = 50, .spin = 14, .opacity = 0.7},
    {.name = "leaves", .pictures = {"leaf-green", "leaf-lime"}, .count = 12,
     .smallest = 44, .largest = 70, .speed = {-14, 40}, .sway = 56, .tilt = 50, .spin = 12, .opacity = 0.75},
    {.name = "seeds", .pictures = {"seed"}, .count = 12,
     .smallest = 52, .largest = 86, .speed = {24, -14}, .sway = 30, .tilt = 22, .opacity = 1},
    {.name = "sand", .pictures = {"mote"}, .count = 18,
     .smallest = 26, .largest = 52, .speed = {40, -5}, .sway = 20, .twinkle = 0.5},
    {.name = "fireflies", .pictures = {"firefly"}, .count = 16,
     .smallest = 48, .largest = 86, .speed = {4, -12}, .sway = 54, .opacity = 1, .twinkle = 0.85},
    {.name = "stars", .pictures = {"star-white", "star-gold"}, .count = 18,
     .smallest = 34, .largest = 68, .speed = {-4, 3}, .tilt = 12, .opacity = 1, .twinkle = 1},
    {.name = "bubbles", .pictures = {"bubble"}, .count = 16,
     .smallest = 32, .largest = 80, .speed = {0, -48}, .sway = 20},
    {.name = "hearts", .pictures = {"heart-red", "heart-pale"}, .count = 12,
     .smallest = 38, .largest = 70, .speed = {0, -32}, .sway = 34, .tilt = 16, .opacity = 0.65},
    {.name = "sprinkles", .pictures = {"sprinkle-pink", "sprinkle-mint", "sprinkle-yellow"}, .count = 18,
     .smallest = 34, .largest = 50, .speed = {0, 40}, .sway = 16, .spin = 34},
    {.name = "burst", .pictures = {"star-gold", "star-white", "firefly"}, .motion = Motion::Burst, .count = 27,
     .smallest = 48, .largest = 104, .spin = 140, .opacity = 1},
};
// clang-format on

// Different multipliers for each property of a particle. Multiples of these numbers are spread evenly between 0 and 1.
constexpr double Across = 0.7548777, Down = 0.5698403, Depth = 0.4142136, Phase = 0.618034, Pace = 0.3166248;

// With Phase, index 0 gives 0.5, index 1 gives 0.118 (1.118 without its whole part) and index 2
// gives 0.736. The result stays below 1.
double share(int index, double trait)
{
    return std::fmod(0.5 + index * trait, 1);
}

// A particle that leaves on one side returns on the other, outside the visible area.
double wrapped(double place, double length, double margin)
{
    // With a length of 100 and a margin of 10, the way is 120: place 115 becomes 105, and place
    // 120 starts again at -10. floor() also handles negative places, so -5 becomes 105.
    const double way = length + 2 * margin;
    return place - std::floor(place / way) * way - margin;
}

Particle looksOf(const ParticleEffect &effect, int index)
{
    // Pictures are dealt out by index, so one that is listed twice appears twice as often: in
    // "snow", two of every three particles use the picture "snow". The list must not be empty,
    // because its size is the divisor.
    return {.middle = {},
            .size = std::lerp(effect.smallest, effect.largest, share(index, Depth)),
            .opacity = effect.opacity,
            .picture = index % int(effect.pictures.size())};
}

Particle drifting(const ParticleEffect &effect, int index, double time, QSizeF area)
{
    constexpr double SecondsOfSway = 7;
    // Uses the same share as the size, so the larger particles are also the faster and more opaque
    // ones.
    const double nearness = std::lerp(0.65, 1.0, share(index, Depth));
    // One sway takes between 5.4 seconds (7 / 1.3) and 10 seconds (7 / 0.7), so the particles
    // don't swing in step.
    const double phase = Turn * (share(index, Phase) + time / SecondsOfSway * std::lerp(0.7, 1.3, share(index, Pace)));
    const QPointF start(share(index, Across) * area.width(), share(index, Down) * area.height());
    const QPointF place = start + nearness * (effect.speed * time + QPointF(effect.sway * std::sin(phase), 0));

    Particle particle = looksOf(effect, index);
    // The whole size as margin hides the jump to the other side even when the picture is turned,
    // since half the diagonal of a square is only about 0.71 of its side.
    particle.middle = {wrapped(place.x(), area.width(), particle.size),
                       wrapped(place.y(), area.height(), particle.size)};
    // The sway follows the sine and the tilt the cosine, so a particle leans most while it crosses
    // the middle of its path, where it moves sideways fastest. The 10 * index gives spinning
    // particles different starting angles, and odd and even ones turn in opposite directions.
    particle.angle = effect.tilt * std::cos(phase) + effect.spin * (time + 10 * index) * (index % 2 ? 1 : -1);
    // The bracket around the sine runs from 0 to 1, so a twinkle of 0.7 lets the opacity fall to
    // 30 % of its value and rise again. The factor 1.6 keeps this out of step with the sway.
    particle.opacity *= nearness * (1 - effect.twinkle * (0.5 + 0.5 * std::sin(1.6 * phase)));
    return particle;
}

Particle scrolling(const ParticleEffect &effect, int index, double time, QSizeF area)
{
    constexpr double SecondsToRepeat = 16.666668;
    constexpr int InRow = 3; // two are visible, the third is about to enter
    // Three repeats are exactly the way that wrapped() uses below: for a width of 1000, a repeat
    // is 500 and the way is 1000 + 2 * 250 = 1500. That keeps the gaps in a row equal when a
    // particle returns.
    const double repeat = area.width() / (InRow - 1);
    const int row = index / InRow;
    const double place = repeat * (index % InRow + share(row, Phase) - time / SecondsToRepeat);

    // Looks are chosen by row, not by index, so the three particles of a row are alike and the
    // pattern repeats without a visible change.
    Particle particle = looksOf(effect, row);
    // 24 particles make 8 rows, the first centred at 1/16 of the height. The count should be a
    // multiple of InRow, or the last row is incomplete.
    particle.middle = {wrapped(place, area.width(), repeat / 2), area.height() * (row + 0.5) * InRow / effect.count};
    particle.angle = effect.tilt * (2 * share(row, Across) - 1);
    return particle;
}

Particle bursting(const ParticleEffect &effect, int index, double time, QSizeF area)
{
    constexpr double Fall = 70;
    const double direction = Turn * share(index, Phase);
    // Each particle flies between 35 % and 100 % of half the width. The cube makes it start fast
    // and slow down: at half time it has covered 87.5 % of its way.
    const double far = area.width() / 2 * std::lerp(0.35, 1.0, share(index, Down)) * (1 - std::pow(1 - time, 3));

    Particle particle = looksOf(effect, index);
    particle.middle = {area.width() / 2 + far * std::cos(direction),
                       area.height() / 2 + far * std::sin(direction) + Fall * time * time};
    particle.size *= 1 - 0.5 * time;
    particle.angle = effect.spin * time * (index % 2 ? 1 : -1);
    // Full opacity lasts until time 0.6, where 2.5 * 0.4 is 1; then it falls evenly to 0 at the
    // end.
    particle.opacity *= std::min(1.0, 2.5 * (1 - time));
    return particle;
}

} // namespace

const ParticleEffect *findParticleEffect(const QString &name)
{
    // The pointer leads into the constant table, so it stays valid while the program runs, and the
    // same name gives the same address.
    const auto found = std::ranges::find(Effects, name, &ParticleEffect::name);
    return found == Effects.end() ? nullptr : &*found;
}

Particle particleAt(const ParticleEffect &effect, int index, double time, QSizeF area)
{
    const auto move = effect.motion == Motion::Drift    ? drifting
                      : effect.motion == Motion::Scroll ? scrolling
                                                        : bursting;
    return move(effect, index, time, area);
}

} // namespace Kit
