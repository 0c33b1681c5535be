#pragma once

#include "Modules/Base/VGModule.h"
#include "Modules/Tools/LocalisationUtils.h"
#include "Modules/UserConsent/VGGDPRStatus.h"

namespace Vantigo::inline UserConsent {

// What the player allows. Modules that depend on it start on OnComplete, and read the answers then:
//
//     void InitializeCallbacks() override { startOn(VGUserConsent::OnComplete()); }
class VGUserConsent
{
public:
    static Event<> &OnComplete(); // raised in every start after the questions; adding a listener later has no effect
    static void TriggerCompleteCallback();
    static Event<> &OnChanged();     // after each answer, also if the player changes it later
    static Event<> &OnUnavailable(); // ShowGDPR() was called, but the questions can't be shown
    static VGModuleCallbacks &Callbacks();

    static VGGDPRStatus &GdprStatus(); // the one in force: never copy it, it changes in place
    static bool HasFullConsent();      // also true if the player was never asked
    static bool IsFullConsentGiven();
    static bool IsAttCompliant(); // the system lets the player be tracked; always on Android

    // Check one of these before sending data about the player to a service. They also work before the modules have
    // started.
    //
    // Report() is for what the player does. It keeps the call until the questions are answered. If the player refuses
    // statistics, it drops the call and all others that are waiting. Modules that start on OnComplete() can check
    // AllowsStatistics() instead.
    static void Report(std::function<void()> send);
    static bool AllowsStatistics(); // true until the player refuses
    // For data that identifies the player, and for error reports. False until the player has answered.
    static bool AllowsIds();
    static bool IsAsking(); // the questions in this run aren't finished

    static QString ConsentString(); // the consent platform's text for ad networks; empty without one
    static bool IsIABCompliant() { return !ConsentString().isEmpty(); }
    static const Tools::Location &Location();

    static void ShowATT();
    static void ShowGDPR();    // asks again, for players who want to change an answer
    static bool CanShowGDPR(); // false if the publisher has switched the questions off
};

} // namespace Vantigo::inline UserConsent
