#pragma once

#include "Modules/Base/VGModuleAbstract.h"
#include "Modules/Tools/LocalisationUtils.h"
#include "Modules/UserConsent/VGGDPRStatus.h"

namespace Vantigo::inline UserConsent {

class VGGdprCallbacks : public VGModuleCallbacks
{
public:
    Event<> Show;                                 // the questions should be asked again
    Event<const VGGDPRStatus &> OnConsentUpdated; // not cleared when the module is switched off

    void Clear() override;
};

// Remote values: the number of the module that asks, and of the popup it uses.
inline const QString RC_GDPR_TYPE = QStringLiteral("GdprType");
inline const QString RC_GDPR_DISPLAY = QStringLiteral("GdprDisplay");

struct VGGDPRSettings : VGModuleSettingsAbstract<VGGDPRSettings>
{};

// Stores the player's answers about privacy. One of its child modules, selected by RC_GDPR_TYPE, asks the questions.
// Read the answers through VGUserConsent.
class VGGDPRManager : public VGModuleAbstract<VGGDPRManager, VGGdprCallbacks, VGGDPRSettings>
{
public:
    QString TcfV2String;
    Location location; // the player's country when asked; empty if it wasn't looked up
    // Whether the game has decided about ads, for example because the player couldn't be asked. Also saved.
    bool isDecidedForPlayer = false;

    VGModule *Parent() const override;
    QString EventName() const override { return QStringLiteral("GDPR"); }
    QString RemoteConfigKey() const override { return QStringLiteral("VGGDPR"); }

    static bool HasStoredAnswers();
    static VGGDPRStatus StoredAnswers();
    static bool IsStoredForPlayer();                                   // see isDecidedForPlayer
    bool IsGDPRAlreadyAnswered() const { return m_isAlreadyAnswered; } // in this run or an earlier one
    bool HasPlayerRefused() const { return !m_status.IsFullyAccepted() && !isDecidedForPlayer; }
    VGGDPRStatus &GdprStatus() { return m_status; }
    void UpdateConsent(const VGGDPRStatus &status); // applies and saves the answers, and notifies listeners
    void KeepConsent();                             // notifies listeners; doesn't save consent that was assumed
    void SetAnalyticsAccepted(bool isAccepted);     // changes only this answer
    void ShowGDPR();
    void ResetStoredAnswers();

protected:
    void InitializeCallbacks() override;
    void InitializeModule() override { InitializationComplete(true); }

private:
    void GDPRInitialized();
    void storeAnswers();
    void storeUnlessAssumed();
    void tellChange();

    VGGDPRStatus m_status;
    bool m_isAlreadyAnswered = false;
};

// Keeps the player's refusals when the preferences are deleted during its lifetime.
class KeptRefusal
{
public:
    KeptRefusal() = default;
    Q_DISABLE_COPY_MOVE(KeptRefusal)
    ~KeptRefusal();

private:
    const VGGDPRStatus m_answers = VGGDPRManager::StoredAnswers();
    const bool m_isDecidedForPlayer = VGGDPRManager::IsStoredForPlayer();
};

} // namespace Vantigo::inline UserConsent
