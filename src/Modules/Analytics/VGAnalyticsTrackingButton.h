#pragma once

#include "Engine/View.h"

#include <QtQml/qqmlregistration.h>

namespace Vantigo {

// Whether the player lets the game count what happens in it, for a switch to show and to change. It holds at once, and
// in later runs:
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
