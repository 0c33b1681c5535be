#pragma once

#include "Core/Core.h"
#include "Engine/View.h"

#include <QtQml/qqmlregistration.h>

namespace Pelmora {

// The shop on top of a game, with a button that leads back.
class ShopOverGame : public View
{
    Q_OBJECT
    QML_ELEMENT

public:
    using View::View;

    Q_INVOKABLE void close();

protected:
    void enabled() override;
    void disabled() override;

private:
    void closeByKey();
};

} // namespace Pelmora
