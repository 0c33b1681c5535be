#pragma once

#include "Core/Core.h"
#include "Engine/Task.h"

#include <QObject>
#include <QPointer>
#include <QQuickItem>

namespace Pelmora {

// Guides new players to the first mission that can be claimed: out of the game, to the missions page, and to the claim
// button. They can ignore it and play on.
class MissionsGuide : public QObject
{
    Q_OBJECT

public:
    MissionsGuide(); // starts in the menu, after the daily statistics, or after a level-up in endless mode

private:
    void StartDailyMissionsTutorial(QQuickItem *exitOfGame);
    static Task<> lead(QPointer<QQuickItem> exitOfGame);

    TaskHandle m_pointing;
};

} // namespace Pelmora
