#pragma once

#include "Engine/StoppedTime.h"
#include "Modules/UserConsent/VGGDPRDisplay.h"
#include "Modules/UserConsent/VGGdprAbstract.h"

#include <QPointer>

namespace Vantigo::inline UserConsent {

struct VGCustomGDPRSettings : VGModuleSettingsAbstract<VGCustomGDPRSettings>
{};

// Asks with the game's own popup, in countries where the law requires it. The game is paused meanwhile.
class VGCustomGDPR : public VGModuleAbstract<VGCustomGDPR, VGGdprCallbacks, VGCustomGDPRSettings, VGGdprAbstract>
{
public:
    struct GdprWindow
    {
        int RemoteConfigValue = 0; // the value of RC_GDPR_DISPLAY that selects this popup
        QString templatePath;      // the template of a VGGDPRDisplayAbstract
    };
    std::vector<GdprWindow> gdprWindows; // set by the game

    QString EventName() const override { return QStringLiteral("OV CUSTOM GDPR"); }
    QString RemoteConfigKey() const override { return QStringLiteral("VGCustomGDPR"); }
    int RemoteConfig() const override { return 0; }

protected:
    Task<> InitSdk() override;
    void RequestShow() override;

private:
    void InitWithLocalisation(const Location &location);
    VGGDPRDisplayAbstract *createPopup() const;
    void endPopup();

    QPointer<VGGDPRDisplayAbstract> m_popup;
    std::optional<StoppedTime> m_stoppedTime; // while the popup is open
};

} // namespace Vantigo::inline UserConsent
