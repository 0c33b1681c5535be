#pragma once

#include "Engine/View.h"

#include <QtQml/qqmlregistration.h>

namespace Vantigo {

// Keeps itself and its contents when its scene ends. Only the first one is kept: those of later scenes delete
// themselves.
class KeepAcrossScenes : public Engine::View
{
    Q_OBJECT
    QML_ELEMENT

protected:
    void created() override;
};

} // namespace Vantigo
