#pragma once

#include <QObject>
#include <qqml.h>

namespace Kit {

// Corner radii without rendering gaps. In software rendering, Qt draws a rounded surface in pieces that start on whole
// pixels. If a corner ends just past a pixel, a thin line stays open next to it. Corners.closed(20) returns the next
// radius without this gap.
class Corners : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON

public:
    Q_INVOKABLE static double closed(double radius);
    static double closed(double radius, double pixels); // `pixels`: window pixels per unit
};

} // namespace Kit
