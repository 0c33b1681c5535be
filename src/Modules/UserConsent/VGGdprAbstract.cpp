/*
 * Runs the course that the asking modules share: check whether this module is the chosen one, then
 * ask or stand aside, and hand the answers to VGGDPRManager. InitializeModule starts ask, which
 * runs the derived class's InitSdk as a task. Results come back through TakeAnswers or
 * DecideForPlayer, which set isDecidedForPlayer before UpdateConsent saves it along with the
 * answers.
 */
#include "Modules/UserConsent/VGGdprAbstract.h"

#include "Modules/Core/VantigoSDK.h"
#include "Modules/RemoteConfig/VGRemoteConfig.h"
#include "Modules/UserConsent/VGUserConsent.h"
#include "Modules/UserConsent/VGUserConsentManager.h"

namespace Vantigo::inline UserConsent {

static int chosenProvider()
{
    return VantigoSDK::IsConnectedToInternet() ? VGRemoteConfig::GetIntValue(RC_GDPR_TYPE) : 0;
}

void VGGdprAbstract::InitializeCallbacks()
{
    InitWithoutTimer();
    VGModule::InitializeCallbacks();
    m_show = VGGDPRManager::Instance().Callbacks().Show.add(this, [this] {
        // A module that has already started reacts even if the remote value has changed since
        // then.
        if (Status() != InitializationStatus::NOT_INITIALIZED || RemoteConfig() == chosenProvider())
            Show();
    });
}

void VGGdprAbstract::ClearInitialization()
{
    VGModule::ClearInitialization();
    m_show.end();
}

void VGGdprAbstract::InitializeModule()
{
    const int type = chosenProvider();
    if (RemoteConfig() != type) {
        LogWarning(QStringLiteral("GDPPR config is set to %1 = No %2").arg(type).arg(ModuleInfo().Name));
        standAside();
        return;
    }
    const VGUserConsentManager &flow = VGUserConsentManager::Instance();
    if (flow.IsGdprBeforeATT() || flow.MustShowGdprIfAttRefused() || VGUserConsent::IsAttCompliant()) {
        startTask(this, ask());
        return;
    }
    Log(QStringLiteral("ATT refused : GDPR refused automatically"));
    // Changes the manager's status in place, so nothing is saved or announced at this point. The
    // answer about statistics is kept.
    VGUserConsent::GdprStatus().SetGDPRValues(false);
    VGGDPRManager::Instance().isDecidedForPlayer = true;
    standAside();
}

void VGGdprAbstract::standAside()
{
    // Ends the m_show subscription, so that a module which stood aside doesn't open its questions
    // on a later request.
    ClearInitialization();
    InitializationComplete(true);
}

// Always completes, even after an error, because other modules wait for the player's answer.
Task<> VGGdprAbstract::ask()
{
    try {
        co_await InitSdk();
    } catch (const std::exception &exception) {
        LogCritical(QStringLiteral("An exception was raised while asking:") + QString::fromUtf8(exception.what()));
        InitializationComplete(false);
    }
}

void VGGdprAbstract::Show()
{
    RequestShow();
    Callbacks().Show.raise();
}

void VGGdprAbstract::UpdateConsent(const VGGDPRStatus &status)
{
    // Comes first, so that listeners told by the next call already find the new additional data,
    // such as TcfV2String.
    UpdateAdditionalConsent();
    VGGDPRManager::Instance().UpdateConsent(status);
    Callbacks().OnConsentUpdated.raise(status);
}

void VGGdprAbstract::DecideForPlayer(bool isAccepted)
{
    // Works on a copy: changing the manager's status directly would make its UpdateConsent see no
    // difference and skip the immediate save.
    VGGDPRStatus status = VGUserConsent::GdprStatus();
    status.SetGDPRValues(isAccepted);
    VGGDPRManager::Instance().isDecidedForPlayer = true;
    UpdateConsent(status);
}

void VGGdprAbstract::TakeAnswers(const VGGDPRStatus &answers)
{
    VGGDPRManager::Instance().isDecidedForPlayer = false;
    UpdateConsent(answers);
}

} // namespace Vantigo::inline UserConsent
