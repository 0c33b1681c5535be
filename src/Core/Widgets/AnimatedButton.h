#pragma once

#include "Core/Core.h"
#include "Engine/View.h"

#include <QtQml/qqmlregistration.h>

namespace Pelmora {

// The C++ type of a button. Screens put the template `PressButton` around any picture. Connect to its signal or use
// AddClickListener().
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
