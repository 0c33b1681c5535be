#pragma once

#include "Core/Widgets/MainMenuButton.h"

#include <QPointer>

namespace Pelmora {

class MainMenuController;

namespace Leaderboard {

// The menu's button for the events. Counts down to the end of the running event, or else to the start of the next.
class LeaderboardEventShortcut : public QObject
{
    Q_OBJECT

public:
    LeaderboardEventShortcut();

private:
    void CheckButtonVisibility();

    QPointer<MainMenuController> m_menu; // the menu that m_button was created for
    QPointer<MainMenuButton> m_button;   // owned by the menu
};

} // namespace Leaderboard
} // namespace Pelmora
