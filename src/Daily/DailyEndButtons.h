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
    void HandleButtonClicked() override;

private:
    int m_length = 0; // 0: there is nothing to go on to
    int m_dayIndex = 0;
};

// When all lengths of today are finished: to the menu. After a word of another day: back where the player chose it.
// Template "Daily/DailyExitButton".
class DailyExitButton : public EndGameButton
{
    Q_OBJECT
    QML_ELEMENT

public:
    using EndGameButton::EndGameButton;

    bool ShouldInstantiate() override;
    void Initialize(EndGameScreen *endGameScreen) override;
    void HandleButtonClicked() override;

private:
    bool m_leadsBack = false;
};

} // namespace Pelmora
