#pragma once

#include "Core/Core.h"
#include "Engine/View.h"

#include <QtQml/qqmlregistration.h>

namespace Pelmora {

// The player's World IQ, shown if the levels are switched on. Template "Levels/WorldIQLabel".
class WorldIQViewer : public View
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString iqText MEMBER IQText NOTIFY changed)

public:
    using View::View;

    void SetIQ(int iq);

signals:
    void changed();

protected:
    void created() override;

private:
    QString IQText;
};

} // namespace Pelmora
