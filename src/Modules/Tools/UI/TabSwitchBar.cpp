/*
 * Routes the clicks of both buttons to slots that move the highlight and then call the hook for
 * the tab.
 */
#include "Modules/Tools/UI/TabSwitchBar.h"

namespace Vantigo::inline Tools::inline UI {

void TabSwitchBar::created()
{
    for (QQuickItem *button : {LeftBtn, RightBtn})
        disconnect(button, SIGNAL(clicked()), nullptr, nullptr);
    connect(LeftBtn, SIGNAL(clicked()), SLOT(OnClickLeft()));
    connect(RightBtn, SIGNAL(clicked()), SLOT(OnClickRight()));
}

void TabSwitchBar::OnClickLeft()
{
    moveHighLight(LeftPos);
    OnClickLeftCallback();
}

void TabSwitchBar::OnClickRight()
{
    moveHighLight(RightPos);
    OnClickRightCallback();
}

void TabSwitchBar::moveHighLight(const QQuickItem *place)
{
    // The place can have a different parent, so its origin is converted to the coordinates that
    // the highlight's position uses.
    HighLight->setPosition(HighLight->parentItem()->mapFromItem(place, {}));
}

} // namespace Vantigo::inline Tools::inline UI
