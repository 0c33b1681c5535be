#pragma once

#include "Core/Core.h"
#include "Engine/View.h"

#include <QtQml/qqmlregistration.h>

namespace Pelmora {

// Put this inside anything that acts as a popup but isn't a BasePopup. While it is enabled, the back key doesn't leave
// the screen below, but emits backPressed().
class PopUpLayer : public View
{
    Q_OBJECT
    QML_ELEMENT

public:
    using View::View;
    ~PopUpLayer() override;

    static bool IsAnyPopupVisible();                 // stays true for 0.3 seconds after the last one was switched off
    static QList<const QQuickItem *> FramedPopups(); // open popups that use the Kit's PopupFrame

signals:
    void backPressed(); // only if nothing covers it

protected:
    void enabled() override;
    void disabled() override;
    void destroyed() override;

private:
    void hearBackKey();
    const QQuickItem *popup() const;

    double m_visibleUntil = 0;
};

// Whether any popup, of either kind, is open. The back key then belongs to the popup.
bool IsPopupOpen();

class PopupEvents : public QObject
{
    Q_OBJECT

public:
    static PopupEvents &instance();

signals:
    void changed(); // a popup of either kind opened or closed
};

} // namespace Pelmora
