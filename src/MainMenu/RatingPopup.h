#pragma once

#include "Core/Popups/SimplePopup.h"

namespace Pelmora {

// Asks for stars. Who gives many is sent on to the phone's own rating. Template "MainMenu/RatingPopup".
class RatingPopup : public SimplePopup
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(int stars MEMBER m_stars NOTIFY starsChanged)

public:
    using SimplePopup::SimplePopup;

    // Whether to ask now: a player who knows the game, has not answered yet and was not asked lately.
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
