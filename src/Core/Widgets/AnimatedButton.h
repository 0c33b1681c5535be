#pragma once

#include "Core/Core.h"
#include "Engine/View.h"

#include <QtQml/qqmlregistration.h>

namespace Pelmora {

// A button that C++ knows by its type. Screens place the template `PressButton` around any picture. Listen with
// connect() or AddClickListener().
class AnimatedButton : public View
{
    Q_OBJECT
    QML_ELEMENT

public:
    using View::View;

signals:
    void clicked();
};

} // namespace Pelmora
