#include "Modules/UserConsent/VGGDPRDisplay.h"

#include "Modules/UserConsent/VGGDPRManager.h"

namespace Vantigo {

void VGGDPRDisplayAbstract::ShowGDPR(bool mayClose)
{
    isClosable = mayClose;
    emit closableChanged();
    setActive(true);
}

void VGGDPRDisplayAbstract::close()
{
    if (!isClosable || !isActive())
        return;
    setActive(false);
    OnClosed.raise();
}

void VGGDPRDisplayAbstract::ValidateGDPR()
{
    if (!isActive()) // a second tap while closing
        return;
    setActive(false);
    OnValidated.raise(status);
}

void VGGdprDisplaySimple::created()
{
    VGGDPRManager &manager = VGGDPRManager::Instance();
    const bool isOn = Flexibility == Flexible;
    // If the player has answered before, show their answers, so that just looking at them changes nothing.
    status = manager.GdprStatus();
    if (!manager.IsGDPRAlreadyAnswered())
        status = {isOn, isOn && status.AnalyticsAccepted, isOn};
    else if (!status.TargetedAdvertisingAccepted)
        status.IsAboveAgeLimit = isOn; // the saved refusal doesn't tell which of the two the player has refused
    emit changed();
}

void VGGdprDisplaySimple::TargetAdvertisingChanged(bool accepted)
{
    status.TargetedAdvertisingAccepted = accepted;
    emit changed();
}

void VGGdprDisplaySimple::AnalyticsChanged(bool accepted)
{
    status.AnalyticsAccepted = accepted;
    emit changed();
}

void VGGdprDisplaySimple::AgeLimitChanged(bool isAbove)
{
    status.IsAboveAgeLimit = isAbove;
    emit changed();
}

bool VGGdprDisplaySimple::canConfirm() const
{
    return Flexibility == Flexible || (status.IsFullyAccepted() && status.AnalyticsAccepted);
}

void VGGdprDisplaySimpleWithSettings::OnClickAgree()
{
    status = VGGDPRStatus::FullyAccepted();
    ValidateGDPR();
}

void VGGdprDisplaySimpleWithSettings::OnClickSettings()
{
    m_showsSettings = true;
    emit pageChanged();
}

} // namespace Vantigo
