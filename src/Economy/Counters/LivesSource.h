#pragma once

#include "Core/Core.h"
#include "Engine/DateTime.h"

#include <QObject>

#include <functional>

namespace Pelmora {

// The rules of the lives, as their counter sees them. Without the mode that owns them nobody loses one.
struct LivesRules
{
    std::function<int()> MaxEnergy = [] { return 0; };
    std::function<bool()> HasAll = [] { return false; };                              // whatever the wallet says
    std::function<TimeSpan()> GetRemainingTimeToNextLife = [] { return TimeSpan(); }; // none: all are there
    std::function<bool()> CheckEnergy = [] { return true; }; // false: none is left, and the player was told
    std::function<bool()> IsUnlimitedLivesActive = [] { return false; };
    std::function<int()> UnlimitedLivesTimeLeft = [] { return 0; }; // seconds
};

// The mode fills in its rules at start-up, and sends the signals.
class LivesSource : public QObject, public LivesRules
{
    Q_OBJECT

public:
    static LivesSource &instance()
    {
        static auto *source = new LivesSource; // outlives every screen that listens
        return *source;
    }

    void forgetRules() { static_cast<LivesRules &>(*this) = {}; }

signals:
    void UnlimitedLivesActivated();
    void UnlimitedLivesDeactivated();
    void UnlimitedLivesDurationUpdated(int secondsLeft); // once a second
};

} // namespace Pelmora
