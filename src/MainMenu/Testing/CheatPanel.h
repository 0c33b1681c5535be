#pragma once

#include "Core/Core.h"
#include "Engine/View.h"

#include <QVariantList>
#include <QtQml/qqmlregistration.h>

namespace Pelmora {

// The testers' entries behind a small handle at the edge of every screen. Template "MainMenu/CheatPanel".
class CheatPanel : public View
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(
        QVariantList entries READ entries NOTIFY changed) // {name, on}; `on` is missing where nothing is switched

public:
    using View::View;
    Q_INVOKABLE void run(int entry);

signals:
    void changed();

protected:
    void created() override;

private:
    QVariantList entries() const;
};

} // namespace Pelmora
