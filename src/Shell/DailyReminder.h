#pragma once

#include "Core/Core.h"

#include <QObject>

namespace Pelmora {

// Tells players who have put the game away that the next day's words are there.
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
