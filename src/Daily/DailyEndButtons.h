#pragma once

#include "Classic/Results/EndGameButton.h"

namespace Pelmora {

// After one of today's words: continues with the first length that isn't finished. Template
// "Daily/DailyPlayNextButton".
class DailyPlayNextButton : public EndGameButton
{
    Q_OBJECT
    QML_ELEMENT

public:
    using EndGameButton::EndGameButton;

    bool ShouldInstantiate() override;
    void Initialize(EndGameScreen *endGameScreen) override;
    void HandleButtonClicked() override;

private:
    int m_length = 0; // 0: all are finished
};

// Leaves the game when all lengths of today are finished. Template "Daily/DailyExitButton".
class DailyExitButton : public EndGameButton
{
    Q_OBJECT
    QML_ELEMENT

public:
    using EndGameButton::EndGameButton;

    bool ShouldInstantiate() override;
    void HandleButtonClicked() override;
};

} // namespace Pelmora
