#pragma once

#include "Core/Core.h"
#include "Engine/Tween.h"
#include "Engine/View.h"

#include <QtQml/qqmlregistration.h>

namespace Pelmora::Seltrane {

// A bar whose animation can be awaited. Its template binds to `filled`.
class FillingBar : public View
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(double filled MEMBER m_filled NOTIFY filledChanged) // from 0 to 1

public:
    using View::View;

    void fill(double share)
    {
        m_filling.kill();
        m_filled = share;
        emit filledChanged();
    }
    Tween fillTo(double share, double seconds)
    {
        m_filling.kill();
        m_filling = propertyTo(this, "filled", share, seconds);
        return m_filling;
    }

signals:
    void filledChanged();

private:
    double m_filled = 0;
    Tween m_filling;
};

// Returns 0 if `whole` is 0.
inline double share(int part, int whole)
{
    return whole > 0 ? double(part) / whole : 0;
}

} // namespace Pelmora::Seltrane
