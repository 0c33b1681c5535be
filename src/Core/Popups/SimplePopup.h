#pragma once

#include "Core/Popups/BasePopup.h"

namespace Pelmora {

// A popup that shows itself when it is switched on, and hides on the back key if nothing covers it. Most popups derive
// from it and fill their parts in UpdatePopupContents().
class SimplePopup : public BasePopup
{
    Q_OBJECT
    QML_ELEMENT

public:
    using BasePopup::BasePopup;

protected:
    void UpdatePopupContents() override {}
    void enabled() override;
    void disabled() override;

private:
    void closeByKey();
};

} // namespace Pelmora
