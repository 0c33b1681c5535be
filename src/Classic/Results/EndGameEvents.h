#pragma once

#include "Core/Core.h"

#include <QObject>

namespace Pelmora {

class EndGameScreen;

// Signals of the results screen, in an object that outlives it.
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
    // All widgets are shown, and other features may place something next to them.
    void OnWidgetsShown(Pelmora::EndGameScreen *screen, bool didWin);
    void OnEndGameScreenFinishLoading(); // the player has had a second to look at all widgets
};

} // namespace Pelmora
