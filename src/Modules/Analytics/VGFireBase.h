/*
 * Declares the Firebase service and its two ways in: the Send functions inherited from
 * VGAnalyticsAbstract, and ad impressions, which arrive by subscription. The base class calls the
 * event overrides after it has checked consent and start, so they go straight to Firebase.
 */
#pragma once

#include "Modules/Analytics/VGAnalyticsAbstract.h"
#include "Modules/Analytics/VGFirebaseDependencyChecker.h"
#include "Modules/Base/VGModuleAbstract.h"
#include "Modules/Monetization/VGAdInfo.h"

namespace Vantigo::inline Analytics {

struct VGFirebaseSettings : VGModuleSettingsAbstract<VGFirebaseSettings>
{};

// Firebase gets all ad impressions, but no other events of VGAnalytics. Send it events directly:
//
//     VGFireBase::Instance().SendDesignEventDictio("end_game", {{"attempts", 3}});
class VGFireBase : public VGModuleAbstract<VGFireBase, VGAnalyticsCallbacks, VGFirebaseSettings, VGAnalyticsAbstract>
{
public:
    QString EventName() const override { return QStringLiteral("Firebase"); }
    QString RemoteConfigKey() const override { return QStringLiteral("VGFirebase"); }

    Event<const QString &, const VGAdInfo &> OnAdImpressionSent; // the text is the ad format

    void SetUserId(const QString &id); // only sent if the player allows it

    static void LogAdImpression(const QString &event, const QString &format, const VGAdInfo &ad);
    // Used for event and parameter names, and also for the values of custom fields.
    static QString ValidEventName(QString name);
    static QString BuildProgressionParameterValue(const QStringList &levels, int score = VGAnalytics::NO_SCORE);

protected:
    void InitializeCallbacks() override;
    void Init() override;
    void ProgressionEvent(LevelStatus status, const QStringList &levels, int score) override;
    void DesignEventSimple(const QString &eventId, float eventValue) override;
    void DesignEventDictio(const QString &eventId, const CustomFields &fields) override;
    void AdEvent(AdAction action, AdType type, const QString &sdkName, const QString &placement) override;
    void AllowCollection(bool isAllowed) override;

private:
    void SendAdImpressionEvent(const QString &format, const VGAdInfo &ad);
    // Called from Init() or by the checker's event, depending on when the answer is known. It ends
    // the start, with success only for Available.
    void DependencyCheckCompleted(Pelmora::Platform::DependencyStatus status);

    // The last id given, kept while consent is refused; empty until SetUserId() is called.
    QString m_userId;
};

} // namespace Vantigo::inline Analytics
