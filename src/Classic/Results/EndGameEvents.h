#pragma once

#include "Core/Core.h"

#include <QObject>

namespace Pelmora {

class EndGameScreen;

// What the results screen tells; it outlives the screen.
class EndGameEvents : public QObject
{
    Q_OBJECT

public:
    static EndGameEvents &instance()
    {
        static EndGameEvents events;
        return events;
    }

signals:
    // All widgets are there: for what other features lay beside them.
    void OnWidgetsShown(Pelmora::EndGameScreen *screen, bool didWin);
    void OnEndGameScreenFinishLoading(); // all widgets are there and the player had a second to look
};

} // namespace Pelmora
