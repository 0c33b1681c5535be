/*
 * Gives other code one static access point to the consent state, its signals and a queue for
 * statistics reports. Answers come from the VGGDPRManager instance, and some queries fall back to
 * the preferences if there is none. Report holds reports back while the questions are open;
 * TriggerCompleteCallback sends them, and a change that refuses statistics discards them.
 */
#include "Modules/UserConsent/VGUserConsent.h"

#include "Modules/UserConsent/VGATTManager.h"
#include "Modules/UserConsent/VGGDPRManager.h"
#include "Modules/UserConsent/VGUserConsentManager.h"

namespace Vantigo::inline UserConsent {

namespace {

struct Signals : VGSingleton<Signals>
{
    Event<> complete;
    Event<> changed;
    Event<> unavailable;
    bool isComplete = false;
    std::vector<std::function<void()>> waitingReports;

    Signals()
    {
        changed.add([this] {
            if (!VGUserConsent::AllowsStatistics())
                waitingReports.clear();
        });
    }
};

} // namespace

Event<> &VGUserConsent::OnComplete()
{
    return Signals::Instance().complete;
}

Event<> &VGUserConsent::OnChanged()
{
    return Signals::Instance().changed;
}

Event<> &VGUserConsent::OnUnavailable()
{
    return Signals::Instance().unavailable;
}

void VGUserConsent::TriggerCompleteCallback()
{
    // Must be set before the loop, or Report would still see IsAsking() as true and queue
    // everything again.
    Signals::Instance().isComplete = true;
    // The exchange empties the list first, so the loop walks its own copy even if a report adds
    // another one or a change clears the list.
    for (std::function<void()> &send : std::exchange(Signals::Instance().waitingReports, {}))
        Report(std::move(send));
    OnComplete().raise();
}

bool VGUserConsent::AllowsStatistics()
{
    return VGGDPRManager::HasInstance() ? GdprStatus().AnalyticsAccepted
                                        : VGGDPRManager::StoredAnswers().AnalyticsAccepted;
}

// Where the law doesn't ask for questions, that is stored as an answer.
static bool hasAnswered()
{
    return VGGDPRManager::HasInstance() ? VGGDPRManager::Instance().IsGDPRAlreadyAnswered()
                                        : VGGDPRManager::HasStoredAnswers();
}

bool VGUserConsent::AllowsIds()
{
    // Stricter than AllowsStatistics, which is true by default: on a first start with nothing
    // saved, statistics are allowed but ids are not.
    return hasAnswered() && AllowsStatistics();
}

bool VGUserConsent::IsAsking()
{
    // Without a manager nothing is being asked, so reports go out at once. After completion this
    // stays false, even if the questions are opened again.
    return VGGDPRManager::HasInstance() && !Signals::Instance().isComplete;
}

void VGUserConsent::Report(std::function<void()> send)
{
    // Checked again when a waiting report is sent, because the answer may have changed in between.
    if (!AllowsStatistics())
        return;
    if (IsAsking())
        Signals::Instance().waitingReports.push_back(std::move(send));
    else
        send();
}

VGModuleCallbacks &VGUserConsent::Callbacks()
{
    return VGUserConsentManager::Instance().Callbacks();
}

VGGDPRStatus &VGUserConsent::GdprStatus()
{
    return VGGDPRManager::Instance().GdprStatus();
}

bool VGUserConsent::HasFullConsent()
{
    // Can be true before any answer, because the status starts as accepted; IsFullConsentGiven
    // rules that case out.
    return IsAttCompliant() && GdprStatus().IsFullyAccepted();
}

bool VGUserConsent::IsFullConsentGiven()
{
    return hasAnswered() && HasFullConsent();
}

bool VGUserConsent::IsAttCompliant()
{
    return VGATTManager::Instance().isATTCompliant;
}

QString VGUserConsent::ConsentString()
{
    return VGGDPRManager::Instance().TcfV2String;
}

const Location &VGUserConsent::Location()
{
    return VGGDPRManager::Instance().location;
}

void VGUserConsent::ShowATT()
{
    VGATTManager::Instance().ShowATT();
}

void VGUserConsent::ShowGDPR()
{
    VGGDPRManager::Instance().ShowGDPR();
}

bool VGUserConsent::CanShowGDPR()
{
    // A module that stood aside has ended its subscription to Show and no longer counts here.
    return VGGDPRManager::Instance().Callbacks().Show.isHeard();
}

} // namespace Vantigo::inline UserConsent
