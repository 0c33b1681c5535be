#pragma once

#include "Modules/Analytics/VGAnalyticsAbstract.h"
#include "Modules/Analytics/VGFirebaseDependencyChecker.h"
#include "Modules/Base/VGModuleAbstract.h"
#include "Modules/Monetization/VGAdInfo.h"

namespace Vantigo::inline Analytics {

struct VGFirebaseSettings : VGModuleSettingsAbstract<VGFirebaseSettings>
{};

// Firebase hears of each ad that was seen, and else only what is handed to it, not what VGAnalytics is told:
//
//     VGFireBase::Instance().SendDesignEventDictio("end_game", {{"attempts", 3}});
class VGFireBase : public VGModuleAbstract<VGFireBase, VGAnalyticsCallbacks, VGFirebaseSettings, VGAnalyticsAbstract>
{
public:
    QString EventName() const override { return QStringLiteral("Firebase"); }
    QString RemoteConfigKey() const override { return QStringLiteral("VGFirebase"); }

    Event<const QString &, const VGAdInfo &> OnAdImpressionSent; // with the name of the format

    void SetUserId(const QString &id); // told while the player allows it

    static void LogAdImpression(const QString &event, const QString &format, const VGAdInfo &ad);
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
    void DependencyCheckCompleted(Pelmora::Platform::DependencyStatus status);

    QString m_userId;
};

} // namespace Vantigo::inline Analytics
