#include "Modules/UserConsent/VGUserConsentManager.h"

#include "Modules/Core/VGCore.h"
#include "Modules/RemoteConfig/VGRemoteConfig.h"
#include "Modules/RemoteConfig/VGRemoteConfigManager.h"
#include "Modules/UserConsent/VGATTManager.h"
#include "Modules/UserConsent/VGATTPrePopupManager.h"
#include "Modules/UserConsent/VGGDPRManager.h"
#include "Modules/UserConsent/VGUserConsent.h"

namespace Vantigo::inline UserConsent {

namespace {

const QString GdprBeforeAtt = QStringLiteral("GdprBeforeAtt");
const QString GdprIfAttRefused = QStringLiteral("GdprIfAttRefused");

} // namespace

VGModule *VGUserConsentManager::Parent() const
{
    return &VGCore::Instance();
}

void VGUserConsentManager::InitializeCallbacks()
{
    InitWithoutTimer(); // the player may take as long as they want
    VGRemoteConfig::AddDefaultValue(GdprBeforeAtt, 1);
    VGRemoteConfig::AddDefaultValue(GdprIfAttRefused, 0);
    m_remoteConfigKnown = VGRemoteConfig::Callbacks().OnInitialized.add(this, [this](bool) { start(); });
    Callbacks().OnInitialized.add(this, [](bool) { VGUserConsent::TriggerCompleteCallback(); });
    startTask(this, startWithoutRemoteConfig());
}

void VGUserConsentManager::ClearInitialization()
{
    m_remoteConfigKnown.end();
    m_stepDone.end();
}

// A module that is switched off doesn't report its end, but this one must start anyway.
Task<> VGUserConsentManager::startWithoutRemoteConfig()
{
    co_await nextFrame(); // so that modules created after this one can still subscribe
    co_await until(&VGRemoteConfigManager::HasEnded);
    if (Status() == InitializationStatus::NOT_INITIALIZED)
        start();
}

void VGUserConsentManager::start()
{
    if (Status() == InitializationStatus::IN_PROGRESS)
        return; // don't ask twice if the publisher's answer arrives late
    const bool isOn = MustBeInitialized();
    Initialize();
    if (!isOn || Status() == InitializationStatus::NOT_INITIALIZED) // nothing will be asked, so raise OnComplete here
        VGUserConsent::TriggerCompleteCallback();
}

void VGUserConsentManager::InitializeModule()
{
    m_isGdprBeforeATT = VGRemoteConfig::GetBooleanValue(GdprBeforeAtt);
    m_mustShowGdprIfAttRefused = VGRemoteConfig::GetBooleanValue(GdprIfAttRefused);
    VGModule *gdpr = &VGGDPRManager::Instance();
    m_steps = {&VGATTPrePopupManager::Instance(), &VGATTManager::Instance()};
    m_steps.insert(m_isGdprBeforeATT ? m_steps.begin() : m_steps.end(), gdpr);
    InitializationComplete(true);
    startStep(0);
}

void VGUserConsentManager::startStep(size_t number)
{
    m_stepDone.end();
    if (number == m_steps.size())
        return;
    VGModule &step = *m_steps[number];
    const bool isOn = step.MustBeInitialized();
    if (isOn)
        m_stepDone = step.Callbacks().OnInitialized.add(this, [this, number](bool) { startStep(number + 1); });
    step.Initialize();
    if (!isOn)
        startStep(number + 1);
}

} // namespace Vantigo::inline UserConsent
