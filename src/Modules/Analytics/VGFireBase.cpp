/*
 * Sends events and ad impressions to Firebase once its dependency check has passed. The result of
 * the check decides whether the start succeeds, and the consent is applied just before the start
 * is reported. Ad impressions come from VGMediation and bypass send() of the base class, so they
 * have their own consent check and their own storing.
 */
#include "Modules/Analytics/VGFireBase.h"

#include "Modules/Base/Switches.h"
#include "Modules/Monetization/VGMediation.h"
#include "Modules/Tools/Conversions.h"
#include "Modules/UserConsent/VGUserConsent.h"
#include "Platform/Services.h"

namespace Vantigo::inline Analytics {

using Pelmora::Platform::DependencyStatus;
using Pelmora::Platform::FirebaseAnalytics;
using Pelmora::Platform::services;

// Turns colons, hyphens and spaces into underscores: "DesignEvent:end-game" becomes
// "DesignEvent_end_game". Other characters and the length stay as they are.
QString VGFireBase::ValidEventName(QString name)
{
    for (const QChar refused : {u':', u'-', u' '})
        name.replace(refused, u'_');
    return name;
}

// Joins levels and score into one text: {"Endless", "12"} with 340 gives "Endless;12;340", and
// without a score "Endless;12".
QString VGFireBase::BuildProgressionParameterValue(const QStringList &levels, int score)
{
    const QString value = levels.join(u';');
    return score == VGAnalytics::NO_SCORE ? value : QStringLiteral("%1;%2").arg(value).arg(score);
}

void VGFireBase::InitializeCallbacks()
{
    VGAnalyticsAbstract::InitializeCallbacks();
    SetMaxInitTime(8);
    for (const auto &[type, format] : {std::pair(VGAdType::Interstitial, "INTER"),
                                       std::pair(VGAdType::Banner, "BANNER"), std::pair(VGAdType::Rewarded, "REWARDED"),
                                       std::pair(VGAdType::CROSSPROMO, "XPROMO"), std::pair(VGAdType::MREC, "MREC")})
        keep(VGMediation::Callbacks().of(type).OnImpression.add(
            this, [this, name = QString::fromLatin1(format)](const QString &, const VGAdInfo &ad) {
                SendAdImpressionEvent(name, ad);
            }));
    keep(VGFirebaseDependencyChecker::Instance().OnDependencyResolved.add(
        this, [this](DependencyStatus status) { DependencyCheckCompleted(status); }));
}

// The checker is shared, so its answer may already be there. If not, it comes through the
// subscription made in InitializeCallbacks(), which must therefore run first.
void VGFireBase::Init()
{
    VGFirebaseDependencyChecker &checker = VGFirebaseDependencyChecker::Instance();
    if (checker.StatusChecked())
        DependencyCheckCompleted(checker.Status());
    else
        checker.StartChecking();
}

void VGFireBase::DependencyCheckCompleted(DependencyStatus status)
{
    const bool isAvailable = status == DependencyStatus::Available;
    // Has to come before InitializationComplete(), because a successful start lets the stored
    // events go out.
    if (isAvailable)
        AllowCollection(VGUserConsent::GdprStatus().AnalyticsAccepted);
    InitializationComplete(isAvailable);
}

// On refusal an empty id is sent in place of a known one. m_userId keeps the real id, so that a
// later acceptance can set it again.
void VGFireBase::AllowCollection(bool isAllowed)
{
    services().firebaseAnalytics->setCollectionEnabled(isAllowed);
    if (!m_userId.isEmpty())
        services().firebaseAnalytics->setUserId(isAllowed ? m_userId : QString());
}

void VGFireBase::SetUserId(const QString &id)
{
    // Remembered even if it can't be sent now: AllowCollection() sends it at the start if
    // analytics are allowed.
    m_userId = id;
    if (IsInitialized() && !isSwitchedOff(*this) && VGUserConsent::AllowsIds())
        services().firebaseAnalytics->setUserId(id);
}

void VGFireBase::ProgressionEvent(LevelStatus status, const QStringList &levels, int score)
{
    services().firebaseAnalytics->logEvent(
        nameOf(status), {{QStringLiteral("level_name"), BuildProgressionParameterValue(levels, score)}});
}

void VGFireBase::DesignEventSimple(const QString &eventId, float eventValue)
{
    services().firebaseAnalytics->logEvent(ValidEventName(QStringLiteral("DesignEvent:") + eventId),
                                           {{QStringLiteral("value"), double(eventValue)}});
}

void VGFireBase::DesignEventDictio(const QString &eventId, const CustomFields &fields)
{
    FirebaseAnalytics::Parameters parameters;
    // Values go out as texts, with the same characters replaced as in the names.
    for (const auto &[key, value] : fields)
        parameters.insert(ValidEventName(key), ValidEventName(textOf(value)));
    services().firebaseAnalytics->logEvent(ValidEventName(eventId), parameters);
}

void VGFireBase::AdEvent(AdAction action, AdType type, const QString &sdkName, const QString &placement)
{
    Log(QStringLiteral("Dependecy Status : ") + nameOf(VGFirebaseDependencyChecker::Instance().Status()));
    // The colons of the id become underscores: Show, MREC and placement "end" give
    // "AdShow_MREC_end".
    const QString id = VGAnalytics::CreateEventId({QStringLiteral("Ad") + nameOf(action), nameOf(type), placement});
    services().firebaseAnalytics->logEvent(ValidEventName(id), {{QStringLiteral("sdkNetwork"), sdkName}});
}

void VGFireBase::SendAdImpressionEvent(const QString &format, const VGAdInfo &ad)
{
    if (!VGUserConsent::AllowsStatistics())
        return;
    if (!IsInitialized()) {
        // Runs this method again instead of logging directly, so consent is checked once more when
        // the stored impression goes out.
        PoolEvents.push_back([=, this] { SendAdImpressionEvent(format, ad); });
        return;
    }
    LogAdImpression(QStringLiteral("ad_impression"), format, ad);
    Log(QStringLiteral("Ad Impression event sent : ") + format);
    OnAdImpressionSent.raise(format, ad);
}

// Checks neither consent nor start. Call it only where SendAdImpressionEvent() has already done
// so, as in a listener of OnAdImpressionSent.
void VGFireBase::LogAdImpression(const QString &event, const QString &format, const VGAdInfo &ad)
{
    services().firebaseAnalytics->logEvent(event, {{QStringLiteral("ad_platform"), QStringLiteral("AppLovin")},
                                                   {QStringLiteral("ad_source"), ad.NetworkName},
                                                   {QStringLiteral("ad_unit_name"), ad.AdUnitIdentifier},
                                                   {QStringLiteral("ad_format"), format},
                                                   {QStringLiteral("currency"), QStringLiteral("USD")},
                                                   {QStringLiteral("value"), ad.Revenue}});
}

} // namespace Vantigo::inline Analytics
