#pragma once

#include "Engine/View.h"

#include <QtQml/qqmlregistration.h>

namespace Vantigo {

// Whether the player allows analytics. A switch can show and change it. Changes apply immediately and are saved:
//
//     VGAnalyticsTrackingButton { id: tracking }
//     Toggle { checked: tracking.accepted; onToggled: on => tracking.accepted = on }
class VGAnalyticsTrackingButton : public Engine::View
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool accepted READ accepted WRITE UpdateAnalyticsConsent NOTIFY changed)

public:
    static bool accepted();
    static void UpdateAnalyticsConsent(bool isAccepted);

signals:
    void changed();

protected:
    void created() override;
};

} // namespace Vantigo
