#pragma once

#include "Core/Core.h"

#include <QObject>

namespace Pelmora {

// Signals of the calendar, in an object that outlives its screen.
class CalendarEvents : public QObject
{
    Q_OBJECT

public:
    static CalendarEvents &instance()
    {
        static CalendarEvents events;
        return events;
    }

signals:
    void OnOpen();
    void OnClose();
    void OnLeft(); // the player returned to the menu; emitted after OnClose
};

} // namespace Pelmora
