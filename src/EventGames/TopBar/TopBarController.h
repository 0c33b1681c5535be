#pragma once

#include "Economy/Counters/CurrencyHandler.h"
#include "EventGames/TopBar/TopBarButtons.h"

namespace Pelmora {

// The bar on top of a screen of the event games, filled from one of its element sets. Screens place the template
// `ScreenBar`; each TopBarSet in it names itself with `objectName` and sets the look of its elements.
class TopBarController : public View
{
    Q_OBJECT
    QML_ELEMENT

public:
    using View::View;

    void Initialize(const QString &id); // the set of that id, else "default"; the bar is then empty
    BackButton *AddBackButton();        // null while no set is active, as the next two
    HelpButton *AddHelpButton();
    CurrencyHandler *AddCurrencyHandler();
    void Enable(bool takesInput);

private:
    QQuickItem *add(const QString &templateName, const char *place);

    QQuickItem *m_set = nullptr;
};

} // namespace Pelmora
