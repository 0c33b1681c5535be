#pragma once

#include "Core/Core.h"
#include "Engine/View.h"

#include <QtQml/qqmlregistration.h>

namespace Pelmora {

// Put one inside whatever acts as a popup without being a BasePopup: while it is enabled, the back key must not leave
// the screen below, but is told here.
class PopUpLayer : public View
{
    Q_OBJECT
    QML_ELEMENT

public:
    using View::View;
    ~PopUpLayer() override;

    static bool IsAnyPopupVisible(); // still true for 0.3 seconds after the last one was switched off

signals:
    void backPressed(); // only while nothing lies over it

protected:
    void enabled() override;
    void disabled() override;
    void destroyed() override;

private:
    void hearBackKey();

    double m_visibleUntil = 0;
};

// Whether a popup of either kind lies over the screen. The back key is then for the popup.
bool IsPopupOpen();

class PopupEvents : public QObject
{
    Q_OBJECT

public:
    static PopupEvents &instance();

signals:
    void changed(); // one of either kind opened or went
};

} // namespace Pelmora
