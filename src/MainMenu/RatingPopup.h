#pragma once

#include "Core/Popups/SimplePopup.h"

namespace Pelmora {

// Asks for stars. Players who give many are sent on to the phone's own rating. Template "MainMenu/RatingPopup".
class RatingPopup : public SimplePopup
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(int stars MEMBER m_stars NOTIFY starsChanged)

public:
    using SimplePopup::SimplePopup;

    // Whether to ask now: the player knows the game, hasn't answered yet and wasn't asked lately.
    static bool takeTurn();
    Q_INVOKABLE void send();

signals:
    void starsChanged();

protected:
    void UpdatePopupContents() override;
    void CloseClicked() override;

private:
    int m_stars = 0;
};

} // namespace Pelmora
