#pragma once

#include "Core/Widgets/MainMenuButton.h"

#include <QPointer>

namespace Pelmora {

class MainMenuController;

namespace Leaderboard {

// The menu's button that leads to the events: it counts down to the end of the one that runs, or else to the next.
class LeaderboardEventShortcut : public QObject
{
    Q_OBJECT

public:
    LeaderboardEventShortcut();

private:
    void CheckButtonVisibility();

    QPointer<MainMenuController> m_menu; // had its button
    QPointer<MainMenuButton> m_button;   // belongs to the menu
};

} // namespace Leaderboard
} // namespace Pelmora
