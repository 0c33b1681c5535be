#pragma once

#include "Economy/Counters/CurrencyHandler.h"
#include "EventGames/TopBar/TopBarButtons.h"

namespace Pelmora {

// The bar at the top of an event game's screens, filled from one of its element sets. Screens place the template
// `ScreenBar`; each TopBarSet in it has an id as its `objectName` and defines the look of its elements.
class TopBarController : public View
{
    Q_OBJECT
    QML_ELEMENT

public:
    using View::View;

    void Initialize(const QString &id); // clears the bar and activates the set with that id, or else "default"
    BackButton *AddBackButton();        // null while no set is active, like the next two
    HelpButton *AddHelpButton();
    CurrencyHandler *AddCurrencyHandler();
    void Enable(bool takesInput);

private:
    QQuickItem *add(const QString &templateName, const char *place);

    QQuickItem *m_set = nullptr;
};

} // namespace Pelmora
