#pragma once

#include "Core/Core.h"

#include <QObject>

namespace Pelmora {

// Notifies players who aren't in the game that the next day's words are available.
class DailyReminder : public QObject
{
    Q_OBJECT

public:
    explicit DailyReminder(QObject *parent = nullptr);

private:
    void schedule();
    void cancel();
};

} // namespace Pelmora
