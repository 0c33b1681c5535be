#pragma once

#include "Modules/UserConsent/VGGDPRManager.h"

namespace Vantigo::inline UserConsent {

// Common base of the modules that can ask about privacy: use it as the Base of VGModuleAbstract. Only the selected one
// asks; the others complete immediately.
class VGGdprAbstract : public VGModule
{
public:
    VGModule *Parent() const override { return &VGGDPRManager::Instance(); }
    VGGdprCallbacks &Callbacks() override = 0;
    void Show();

    virtual int RemoteConfig() const = 0; // its number in RC_GDPR_TYPE; number 0 is used when offline

protected:
    virtual Task<> InitSdk() = 0;             // finds out whether the player must be asked, and asks
    virtual void RequestShow() = 0;           // shows the questions; may throw an exception
    virtual void UpdateAdditionalConsent() {} // reads additional data that the answer has left

    void UpdateConsent(const VGGDPRStatus &status);
    void TakeAnswers(const VGGDPRStatus &answers); // the player's own
    void DecideForPlayer(bool isAccepted); // about ads and age; only the player can change the answer about statistics

    void InitializeCallbacks() override;
    void InitializeModule() override;
    void ClearInitialization() override;

private:
    Task<> ask();
    void standAside();

    Subscription m_show;
};

} // namespace Vantigo::inline UserConsent
