#pragma once

#include "Modules/UserConsent/VGGDPRManager.h"

namespace Vantigo::inline UserConsent {

// What all that can ask about privacy share: name it as the Base of VGModuleAbstract. Only the one that is chosen asks;
// the others complete at once.
class VGGdprAbstract : public VGModule
{
public:
    VGModule *Parent() const override { return &VGGDPRManager::Instance(); }
    VGGdprCallbacks &Callbacks() override = 0;
    void Show();

    virtual int RemoteConfig() const = 0; // its number; 0 asks where there is no connection

protected:
    virtual Task<> InitSdk() = 0;             // finds out whether the player must be asked, and asks
    virtual void RequestShow() = 0;           // shows the questions; may throw when it cannot
    virtual void UpdateAdditionalConsent() {} // takes in what else an answer has left

    void UpdateConsent(const VGGDPRStatus &status);
    void DecideForPlayer(bool isAccepted); // about ads and age: a refusal of statistics only the player takes back

    void InitializeCallbacks() override;
    void InitializeModule() override;
    void ClearInitialization() override;

private:
    Task<> ask();
    void standAside();

    Subscription m_show;
};

} // namespace Vantigo::inline UserConsent
