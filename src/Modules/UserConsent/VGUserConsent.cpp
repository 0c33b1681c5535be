#include "Modules/UserConsent/VGUserConsent.h"

#include "Modules/Base/VGSingleton.h"

namespace Vantigo::inline UserConsent {

namespace {

struct Consent : VGSingleton<Consent>
{
    Event<> onComplete;
    VGGDPRStatus status;
};

} // namespace

Event<> &VGUserConsent::OnComplete()
{
    return Consent::Instance().onComplete;
}

void VGUserConsent::TriggerCompleteCallback()
{
    OnComplete().raise();
}

VGGDPRStatus &VGUserConsent::GdprStatus()
{
    return Consent::Instance().status;
}

bool VGUserConsent::HasFullConsent()
{
    return GdprStatus().IsFullyAccepted();
}

} // namespace Vantigo::inline UserConsent
