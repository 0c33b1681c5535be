#pragma once

#include "Core/Core.h"
#include "Engine/Service.h"
#include "Engine/Task.h"

#include <QObject>

#include <functional>

namespace Pelmora {

// What can become different while the game is open.
enum class Change {
    Day = 1,        // on the phone or on the server: midnight, also Monday's and a new month's
    Line = 2,       // lost or back
    ServerTime = 4, // known at last, or set right
    Settings = 8,   // remote ones
    Events = 16,    // a live event, a leaderboard event or a sale has begun or ended
    Language = 32,  // with its word lists
    Account = 64,   // who is signed in, and with what progress
    Store = 128,    // what is sold, and the prices
};
Q_DECLARE_FLAGS(Changes, Change)
Q_DECLARE_OPERATORS_FOR_FLAGS(Changes)

// The one place that says what has changed. Whoever finds out tells it; whoever shows something of it keeps up to date
// with the function that he starts with:
//
//     keepUpToDate(this, Change::Day | Change::Line, [this] { refresh(); });
class WorldWatch : public QObject, public Service<WorldWatch>
{
    Q_OBJECT

public:
    WorldWatch();

    void Tell(Change change); // in the next frame: what comes together is told once

signals:
    void changed(Changes changes);

private:
    Task<> look(); // after the day and the line, which nobody tells of
    Task<> tellSoon();

    Changes m_untold;
    TaskHandle m_telling;
};

// Calls at once, and again after each of these changes while the owner lives.
void keepUpToDate(QObject *owner, Changes changes, const std::function<void()> &refresh);
void tellChange(Change change); // for those who may run without the game

} // namespace Pelmora
