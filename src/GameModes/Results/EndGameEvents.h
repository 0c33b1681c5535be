#pragma once

#include "Core/Core.h"

#include <QObject>

namespace Pelmora {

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
    void OnEndGameScreenFinishLoading(); // all widgets are there and the player had a second to look
};

} // namespace Pelmora
