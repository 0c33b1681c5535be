#pragma once

#include <QObject>
#include <qqml.h>

namespace Kit {

// Without a graphics card, Qt draws a rounded surface in pieces that begin on whole pixels. Where a corner ends just
// past a pixel, a fine line stays open beside it, so such a surface takes the next radius that closes it:
// Corners.closed(20).
class Corners : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON

public:
    Q_INVOKABLE static double closed(double radius);
    static double closed(double radius, double pixels); // of one unit
};

} // namespace Kit
