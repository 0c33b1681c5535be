#pragma once

#include "Classic/Results/EndGameButton.h"

namespace Pelmora {

// Continues with the next level. Template "Classic/ContinueButton".
class ContinueButton : public EndGameButton
{
    Q_OBJECT
    QML_ELEMENT

public:
    using EndGameButton::EndGameButton;

    bool ShouldInstantiate() override;
    void HandleButtonClicked() override;
};

} // namespace Pelmora
