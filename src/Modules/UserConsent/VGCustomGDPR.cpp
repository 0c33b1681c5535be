/*
 * Decides from the player's country and saved answers whether the game's own popup must open, and
 * turns the outcome into consent. InitSdk looks up the country, then InitWithLocalisation either
 * settles consent at once or calls Show, which reaches RequestShow through the base class. In the
 * second case, initialization stays open until the player validates the popup or none can be
 * created.
 */
#include "Modules/UserConsent/VGCustomGDPR.h"

#include "Engine/Stage.h"
#include "Modules/RemoteConfig/VGRemoteConfig.h"
#include "Modules/UserConsent/VGUserConsent.h"

namespace Vantigo::inline UserConsent {

Task<> VGCustomGDPR::InitSdk()
{
    Log(QStringLiteral("Fetching localization..."));
    const Location location = co_await LocalisationUtils::GetLocalisationCode();
    InitWithLocalisation(location);
}

void VGCustomGDPR::InitWithLocalisation(const Location &location)
{
    if (location.countryCode.isEmpty())
        LogWarning(QStringLiteral("Couldn't retrieve localisation code !"));
    else
        Log(QStringLiteral("Localisation found : {%1 ; %2}").arg(location.countryCode, location.regionCode));
    VGGDPRManager &manager = VGGDPRManager::Instance();
    manager.location = location;

    const bool isAnswered = manager.IsGDPRAlreadyAnswered();
    const bool mustAsk = LocalisationUtils::isGDPRApplied(location);
    // A saved acceptance is enough in every country, but a saved refusal doesn't stop the popup
    // where the law applies: with isAnswered and mustAsk both true and ads refused, the next
    // branch asks again.
    if (isAnswered && manager.GdprStatus().IsFullyAccepted()) {
        Log(QStringLiteral("GDPR already responded - Accepted "));
        UpdateConsent(manager.GdprStatus());
    } else if (mustAsk) {
        Show();
        // Completing here would be too early: the OnValidated handler does it, or RequestShow
        // itself if there is no popup.
        return;
    } else if (isAnswered) { // a refusal applies in every country, also if the country is unknown
        UpdateConsent(manager.GdprStatus());
    } else {
        Log(QStringLiteral("No need for GDPR"));
        if (location.countryCode.isEmpty()) // the next start may find out that the player must be asked
            manager.KeepConsent();
        else
            DecideForPlayer(true);
    }
    InitializationComplete(true);
}

VGGDPRDisplayAbstract *VGCustomGDPR::createPopup() const
{
    if (gdprWindows.empty() || !Stage::exists())
        return nullptr;
    const int display = VGRemoteConfig::GetIntValue(RC_GDPR_DISPLAY);
    const auto chosen = std::ranges::find(gdprWindows, display, &GdprWindow::RemoteConfigValue);
    // A remote value without a matching entry falls back to the first popup, which exists because
    // an empty list has returned above. With entries for 0 and 1 in that order, a value of 5
    // selects the one for 0.
    const GdprWindow &window = chosen == gdprWindows.end() ? gdprWindows.front() : *chosen;
    // Above the loading screen, because the game may still be starting.
    return createView<VGGDPRDisplayAbstract>(window.templatePath, Stage::instance().layer(Stage::Layer::Loading));
}

void VGCustomGDPR::RequestShow()
{
    if (m_popup)
        return;
    m_popup = createPopup();
    if (!m_popup) {
        LogError(QStringLiteral("There is no popup to ask with"));
        VGGDPRManager &manager = VGGDPRManager::Instance();
        if (manager.IsGDPRAlreadyAnswered())
            UpdateConsent(manager.GdprStatus());
        else
            DecideForPlayer(false);
        InitializationComplete(false);
        return;
    }
    m_stoppedTime.emplace();
    m_popup->OnValidated.add(this, [this](const VGGDPRStatus &status) {
        // The reference points to the popup's own status, so the answers are copied before
        // endPopup destroys the popup.
        const VGGDPRStatus answers = status;
        endPopup();
        TakeAnswers(answers);
        InitializationComplete(true);
    });
    m_popup->OnClosed.add(this, [this] { endPopup(); });
    const bool isWanted = Status() == InitializationStatus::COMPLETED; // opened by the player, who may also close it
    m_popup->ShowGDPR(isWanted);
}

void VGCustomGDPR::endPopup()
{
    m_popup->destroy();
    m_popup = nullptr;
    m_stoppedTime.reset();
}

} // namespace Vantigo::inline UserConsent
