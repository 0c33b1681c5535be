#pragma once

#include "Modules/Base/VGModule.h"
#include "Modules/Tools/LocalisationUtils.h"
#include "Modules/UserConsent/VGGDPRStatus.h"

namespace Vantigo::inline UserConsent {

// What the player allows. Whoever needs to know starts on OnComplete, and reads the answers then:
//
//     void InitializeCallbacks() override { startOn(VGUserConsent::OnComplete()); }
class VGUserConsent
{
public:
    static Event<> &OnComplete(); // told at every end of the questions, in every start; has no memory
    static void TriggerCompleteCallback();
    static Event<> &OnChanged();     // at each answer, also of a player who changes it later
    static Event<> &OnUnavailable(); // the questions that ShowGDPR() was asked for cannot be shown
    static VGModuleCallbacks &Callbacks();

    static VGGDPRStatus &GdprStatus(); // the one in force: never copy it, it changes in place
    static bool HasFullConsent();      // also while nobody has asked
    static bool IsFullConsentGiven();
    static bool IsAttCompliant(); // the system lets the player be tracked; always on Android

    // Whatever tells a service of the player asks here. All of it works before the modules are there, too.
    //
    // What he does goes through Report(): it waits while the questions are open, and a refusal drops it, and all that
    // waits. Who is started by OnComplete() may ask AllowsStatistics() instead.
    static void Report(std::function<void()> send);
    static bool AllowsStatistics(); // he has not refused them
    // Who he is, and reports of his errors: without an answer it is a no, also after a start in which nobody could ask.
    static bool AllowsIds();
    static bool IsAsking(); // the questions of this run are not over

    static QString ConsentString(); // as the consent platform writes it for ad networks; empty without one
    static bool IsIABCompliant() { return !ConsentString().isEmpty(); }
    static const Tools::Location &Location();

    static void ShowATT();
    static void ShowGDPR();    // the questions again, for a player who wants to change an answer
    static bool CanShowGDPR(); // else the publisher has switched them off
};

} // namespace Vantigo::inline UserConsent
