#pragma once

#include "Modules/Base/VGModuleAbstract.h"
#include "Modules/Tools/LocalisationUtils.h"
#include "Modules/UserConsent/VGGDPRStatus.h"

namespace Vantigo::inline UserConsent {

class VGGdprCallbacks : public VGModuleCallbacks
{
public:
    Event<> Show;                                 // the questions are to be asked again
    Event<const VGGDPRStatus &> OnConsentUpdated; // keeps its listeners when the module is switched off

    void Clear() override;
};

// Remote values: the number of the module that asks, and of the popup that it asks with.
inline const QString RC_GDPR_TYPE = QStringLiteral("GdprType");
inline const QString RC_GDPR_DISPLAY = QStringLiteral("GdprDisplay");

struct VGGDPRSettings : VGModuleSettingsAbstract<VGGDPRSettings>
{};

// Holds the player's answers about privacy, and keeps them from start to start. One of its children asks for them: the
// one that RC_GDPR_TYPE names. Read the answers through VGUserConsent.
class VGGDPRManager : public VGModuleAbstract<VGGDPRManager, VGGdprCallbacks, VGGDPRSettings>
{
public:
    QString TcfV2String;
    Location location; // where the questions found the player; empty when they did not look

    VGModule *Parent() const override;
    QString EventName() const override { return QStringLiteral("GDPR"); }
    QString RemoteConfigKey() const override { return QStringLiteral("VGGDPR"); }

    static bool HasStoredAnswers();
    static VGGDPRStatus StoredAnswers();
    bool IsGDPRAlreadyAnswered() const { return m_isAlreadyAnswered; } // in this run or an earlier one
    VGGDPRStatus &GdprStatus() { return m_status; }
    void UpdateConsent(const VGGDPRStatus &status); // puts the answers in force, stores and tells them
    void KeepConsent();                             // tells those in force; a consent that nobody gave is not stored
    void SetAnalyticsAccepted(bool isAccepted);     // without an answer to the other questions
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

// What the player has refused outlasts a wiping of the preferences while this lives.
class KeptRefusal
{
public:
    KeptRefusal() = default;
    Q_DISABLE_COPY_MOVE(KeptRefusal)
    ~KeptRefusal();

private:
    const VGGDPRStatus m_answers = VGGDPRManager::StoredAnswers();
};

} // namespace Vantigo::inline UserConsent
