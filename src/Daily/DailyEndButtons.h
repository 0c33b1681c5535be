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
    int m_dayIndex = 0;
};

// Returns to the menu when all lengths of today are finished. After a word of another day it returns to where the
// player chose that day. Template "Daily/DailyExitButton".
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
