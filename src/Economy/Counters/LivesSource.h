#pragma once

#include "Core/Core.h"
#include "Engine/DateTime.h"

#include <QObject>

#include <functional>

namespace Pelmora {

// The rules for lives, as needed by the counter. With these defaults, the player never loses a life.
struct LivesRules
{
    std::function<int()> MaxEnergy = [] { return 0; };
    std::function<bool()> HasAll = [] { return false; };                              // regardless of the balance
    std::function<TimeSpan()> GetRemainingTimeToNextLife = [] { return TimeSpan(); }; // zero if no life is missing
    // False if none are left, in which case the player is also told.
    std::function<bool()> CheckEnergy = [] { return true; };
    std::function<bool()> IsUnlimitedLivesActive = [] { return false; };
    std::function<int()> UnlimitedLivesTimeLeft = [] { return 0; }; // seconds
};

// At start-up, the normal mode sets its rules here. It also sends the signals.
class LivesSource : public QObject, public LivesRules
{
    Q_OBJECT

public:
    static LivesSource &instance()
    {
        static auto *source = new LivesSource; // never deleted, because it must outlive all screens that use it
        return *source;
    }

    void forgetRules() { static_cast<LivesRules &>(*this) = {}; }

signals:
    void UnlimitedLivesActivated();
    void UnlimitedLivesDeactivated();
    void UnlimitedLivesDurationUpdated(int secondsLeft); // once a second
};

} // namespace Pelmora
