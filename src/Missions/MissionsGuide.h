#pragma once

#include "Core/Core.h"
#include "Engine/Task.h"

#include <QObject>
#include <QPointer>
#include <QQuickItem>

namespace Pelmora {

// Points a new player the way to the first mission that can be claimed: out of the game, to the page of the missions
// and to the claim. It keeps nobody from playing on.
class MissionsGuide : public QObject
{
    Q_OBJECT

public:
    MissionsGuide(); // from then on, in the menu, after the daily statistics and after a new level in the endless mode

private:
    void StartDailyMissionsTutorial(QQuickItem *exitOfGame);
    static Task<> lead(QPointer<QQuickItem> exitOfGame);

    TaskHandle m_pointing;
};

} // namespace Pelmora
