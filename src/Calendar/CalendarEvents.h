#pragma once

#include "Core/Core.h"

#include <QObject>

namespace Pelmora {

// What the calendar tells; it outlives its screen.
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
    void OnLeft(); // by its player, for the menu; comes after OnClose
};

} // namespace Pelmora
