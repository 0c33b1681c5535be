#pragma once

#include "Core/Core.h"
#include "Core/Widgets/MainMenuButton.h"

namespace Pelmora::Leaderboard {

// Opens the boards from menus whose bar has no tab for them, and shows the time until the next board resets. Template
// "Leaderboard/MainButton".
class LeaderboardMainButton : public View
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(Pelmora::MainMenuButton *button MEMBER m_button)
    Q_PROPERTY(Pelmora::CountdownIndicator *countdown MEMBER m_countdown)
    Q_PROPERTY(bool locked MEMBER m_isLocked NOTIFY changed) // at the player's level
    Q_PROPERTY(bool loading MEMBER m_isLoading NOTIFY changed)
    Q_PROPERTY(int outOfTime READ outOfTime CONSTANT) // the time left is highlighted below this many seconds

public:
    using View::View;

    static void RefreshInMenu(); // call it after each set-up of the menu
    void Refresh();

signals:
    void changed();

protected:
    void started() override;

private:
    static int outOfTime();
    void TimerUpdate();
    Task<> followTheClock();
    void open();

    MainMenuButton *m_button = nullptr;
    CountdownIndicator *m_countdown = nullptr;
    bool m_isLocked = false;
    bool m_isLoading = false;
};

} // namespace Pelmora::Leaderboard
