#pragma once

#include "Classic/Results/EndGameButton.h"

namespace Pelmora {

// After a word of today: on to the first length that is still open. Template "Daily/DailyPlayNextButton".
class DailyPlayNextButton : public EndGameButton
{
    Q_OBJECT
    QML_ELEMENT

public:
    using EndGameButton::EndGameButton;

    bool ShouldInstantiate() override;
    void Initialize(EndGameScreen *endGameScreen) override;
};

// When all lengths of today are finished. Template "Daily/DailyExitButton".
class DailyExitButton : public EndGameButton
{
    Q_OBJECT
    QML_ELEMENT

public:
    using EndGameButton::EndGameButton;

    bool ShouldInstantiate() override;
    void Initialize(EndGameScreen *endGameScreen) override;
};

} // namespace Pelmora
