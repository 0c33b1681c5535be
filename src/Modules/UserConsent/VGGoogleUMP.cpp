#include "Modules/UserConsent/VGGoogleUMP.h"

#include "Modules/UserConsent/VGCMPReader.h"
#include "Modules/UserConsent/VGUserConsent.h"
#include "Platform/Services.h"

namespace Vantigo::inline UserConsent {

using Pelmora::Platform::ConsentPlatform;
using Pelmora::Platform::ConsentStatus;
using Pelmora::Platform::services;

namespace {

constexpr double LongestWaitForPlatform = 10; // doesn't include the time that the player takes to answer

ConsentPlatform &platform()
{
    return *services().consent;
}

QString statusName()
{
    static const QStringList names{"Unknown", "NotRequired", "Required", "Obtained"};
    return names[int(platform().status())];
}

} // namespace

Task<> VGGoogleMobileAdsSDK::Initialize()
{
    if (!std::exchange(m_isRequested, true))
        startTask(this, start()); // a separate task, so that it continues if the caller gives up
    co_await until([this] { return m_isInitialized; });
}

Task<> VGGoogleMobileAdsSDK::start()
{
    const VGGoogleUMPSettings *settings = VGGoogleUMPSettings::settings();
    if (settings && settings->TestMode && !settings->TestDeviceID.isEmpty())
        platform().setTestDevices({settings->TestDeviceID});
    m_status = co_await platform().startAds(); // the consent platform works even if this fails
    m_isInitialized = true;
    OnInitializationComplete.raise(m_status);
}

Task<> VGGoogleUMP::InitSdk()
{
    return ask(false);
}

// If the consent platform doesn't respond, that counts as a failure.
Task<> VGGoogleUMP::ask(bool isWanted)
{
    m_asking = startTask(this, askPlatform(isWanted));
    co_await until([this] { return !m_asking.isRunning() || m_isFormOpen; }, LongestWaitForPlatform);
    if (m_asking.isRunning() && !m_isFormOpen) {
        m_asking.stop();
        HandleError({Failure::Kind::Network, QStringLiteral("The consent platform gives no answer")});
    }
}

Task<> VGGoogleUMP::askPlatform(bool isWanted)
{
    co_await VGGoogleMobileAdsSDK::Instance().Initialize();
    if (!m_consentForm.isEmpty()) {
        Show();
        co_return;
    }
    Pelmora::Platform::ConsentRequest request;
    request.testDevices = {Settings()->TestDeviceID};
    const auto updated = co_await platform().update(request);
    if (!updated) {
        HandleError(updated.failure);
        co_return;
    }
    Log(QStringLiteral("Consent info updated with status : ") + statusName());
    if (platform().isFormAvailable())
        co_await LoadConsentForm(isWanted);
    else
        HandleStatus();
}

Task<> VGGoogleUMP::LoadConsentForm(bool isWanted)
{
    const auto form = co_await platform().loadForm();
    if (!form) {
        HandleError(form.failure);
        co_return;
    }
    Log(QStringLiteral("Consent loaded with status : ") + statusName());
    m_consentForm = form.value;
    if (isWanted || platform().status() == ConsentStatus::Required)
        Show();
    else
        HandleStatus();
}

void VGGoogleUMP::RequestShow()
{
    if (m_isFormOpen)
        return;
    if (!m_consentForm.isEmpty())
        startTask(this, showForm());
    else if (!m_asking.isRunning()) // the last form could not be loaded
        startTask(this, askAgain());
}

Task<> VGGoogleUMP::askAgain()
{
    co_await ask(true);
    if (!m_isFormOpen)
        VGUserConsent::OnUnavailable().raise();
}

Task<> VGGoogleUMP::showForm()
{
    m_isFormOpen = true;
    const ConsentPlatform::Form form = std::exchange(m_consentForm, {}); // each form can be shown only once
    const auto closed = co_await platform().show(form);
    m_isFormOpen = false;
    if (!closed) {
        const bool isWanted = Status() == InitializationStatus::COMPLETED; // otherwise it was shown automatically
        HandleError(closed.failure);
        if (isWanted)
            VGUserConsent::OnUnavailable().raise();
        co_return;
    }
    Log(QStringLiteral("Consent showed with status : ") + statusName());
    if (platform().status() == ConsentStatus::Required) { // closed without an answer
        co_await LoadConsentForm(true);
        co_return;
    }
    HandleStatus(true);
    const auto next = co_await platform().loadForm();
    m_consentForm = next.value;
}

// The platform doesn't know what the player has refused in the game's own popup since they last answered its form. Only
// a new answer there can withdraw that.
void VGGoogleUMP::HandleStatus(bool isJustAnswered)
{
    const bool isStillRefused = !isJustAnswered && VGGDPRManager::Instance().HasPlayerRefused();
    VGGDPRStatus status = VGUserConsent::GdprStatus();
    switch (platform().status()) {
    case ConsentStatus::Obtained:
        if (!isStillRefused) {
            status.TargetedAdvertisingAccepted = VGCMPReader::HasGenericConsent();
            status.IsAboveAgeLimit = true; // the platform doesn't ask players below the age limit
        }
        TakeAnswers(status);
        InitializationComplete(true);
        break;
    case ConsentStatus::NotRequired:
        if (isStillRefused)
            UpdateConsent(status);
        else
            DecideForPlayer(true);
        InitializationComplete(true);
        break;
    case ConsentStatus::Unknown:
    case ConsentStatus::Required:
        HandleError({Failure::Kind::Service, QStringLiteral("The player cannot be asked")});
        break;
    }
}

void VGGoogleUMP::HandleError(const Failure &error)
{
    LogError(QStringLiteral("Error %1 : %2").arg(error.code).arg(error.message));
    if (VGGDPRManager::Instance().IsGDPRAlreadyAnswered())
        UpdateConsent(VGUserConsent::GdprStatus());
    else
        DecideForPlayer(false);
    InitializationComplete(false);
}

void VGGoogleUMP::UpdateAdditionalConsent()
{
    QString &tcfString = VGGDPRManager::Instance().TcfV2String;
    tcfString = VGCMPReader::GetTCFString();
    Log(QStringLiteral("[TCF String] ") + tcfString);
}

} // namespace Vantigo::inline UserConsent
