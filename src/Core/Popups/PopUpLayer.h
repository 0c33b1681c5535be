#pragma once

#include "Core/Core.h"
#include "Engine/View.h"

#include <QtQml/qqmlregistration.h>

namespace Pelmora {

// Put one inside whatever acts as a popup without being a BasePopup: while it is enabled, the back key must not leave
// the screen below.
class PopUpLayer : public View
{
    Q_OBJECT
    QML_ELEMENT

public:
    using View::View;
    ~PopUpLayer() override;

    static bool IsAnyPopupVisible(); // still true for 0.3 seconds after the last one was switched off

protected:
    void enabled() override;
    void disabled() override;
    void destroyed() override;

private:
    double m_visibleUntil = 0;
};

// Whether a popup of either kind lies over the screen. The back key is then for the popup.
bool IsPopupOpen();

} // namespace Pelmora
