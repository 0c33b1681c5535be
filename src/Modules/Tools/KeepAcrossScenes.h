#pragma once

#include "Engine/View.h"

#include <QtQml/qqmlregistration.h>

namespace Vantigo {

// Stays, with all in it, when the scene that holds it goes. There is one: those that later scenes bring end at once.
class KeepAcrossScenes : public Engine::View
{
    Q_OBJECT
    QML_ELEMENT

protected:
    void created() override;
};

} // namespace Vantigo
