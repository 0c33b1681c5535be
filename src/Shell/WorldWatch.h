#pragma once

#include "Core/Core.h"
#include "Engine/Service.h"
#include "Engine/Task.h"

#include <QObject>

#include <functional>

namespace Pelmora {

// Things that can change while the game is running.
enum class Change {
    Day = 1,        // on the device or the server, including new weeks and months
    Line = 2,       // the internet connection was lost or is back
    ServerTime = 4, // received for the first time, or corrected
    Settings = 8,   // remote settings
    Events = 16,    // a live event, leaderboard event or sale has started or ended
    Language = 32,  // and its word lists
    Account = 64,   // who is signed in, and their progress
    Store = 128,    // products and prices
};
Q_DECLARE_FLAGS(Changes, Change)
Q_DECLARE_OPERATORS_FOR_FLAGS(Changes)

// Tells features about these changes. Code that detects a change reports it with tellChange(). Features refresh with
// the same function that sets them up:
//
//     keepUpToDate(this, Change::Day | Change::Line, [this] { refresh(); });
class WorldWatch : public QObject, public Service<WorldWatch>
{
    Q_OBJECT

public:
    WorldWatch();

    void Tell(Change change); // reported in the next frame, together with other changes

signals:
    void changed(Changes changes);

private:
    Task<> look(); // checks the day and the connection, because nothing reports their changes
    Task<> tellSoon();

    Changes m_untold;
    TaskHandle m_telling;
};

// Calls `refresh` immediately, and after each of these changes until the owner is destroyed.
void keepUpToDate(QObject *owner, Changes changes, const std::function<void()> &refresh);
void tellChange(Change change); // also works without a WorldWatch

} // namespace Pelmora
