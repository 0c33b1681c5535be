/*
 * Forwards the events of VGAnalytics to GameAnalytics and exchanges player ids with Adjust. Init()
 * prepares the keys, health reports, consent and device dimension, then initializes the client,
 * and reports success only if both keys are present. The event methods are called by the base
 * class after its checks; they bring names and texts into an accepted form before passing them to
 * the client.
 */
#include "Modules/Analytics/VGGameAnalytics.h"

#include "Modules/Base/Switches.h"
#include "Modules/MMP/VGAdjust.h"
#include "Modules/RemoteConfig/VGRemoteConfig.h"
#include "Modules/Tools/Conversions.h"
#include "Modules/Tools/DeviceInfo.h"
#include "Modules/UserConsent/VGUserConsent.h"
#include "Platform/GameAnalytics.h"
#include "Platform/Phone.h"
#include "Platform/Services.h"

#include <algorithm>
#include <stdexcept>

namespace Vantigo::inline Analytics {

using Pelmora::Platform::GameAnalyticsSettings;
using Pelmora::Platform::ProgressionStatus;
using Pelmora::Platform::services;

namespace {

const QString RC_HEALTH_EVENTS = QStringLiteral("vg_health_events");
const QString Android = QStringLiteral("Android");

Pelmora::Platform::GameAnalytics &client()
{
    return *services().gameAnalytics;
}

// Stands in for an empty level, placement or field, so that no empty text gets into an event.
QString orNotDefined(const QString &text)
{
    return text.isEmpty() ? QStringLiteral("ND") : text;
}

// Start shares the default branch, so a new LevelStatus would be reported as a start until it gets
// its own case.
ProgressionStatus GetGAStatus(LevelStatus status)
{
    switch (status) {
    case LevelStatus::Complete:
        return ProgressionStatus::Complete;
    case LevelStatus::Fail:
        return ProgressionStatus::Fail;
    default:
        return ProgressionStatus::Start;
    }
}

void enableHealthReports(GameAnalyticsSettings &settings)
{
    settings.submitErrors = settings.reportNativeErrors = settings.sendStartEvent = settings.countFrameRates =
        settings.countMemory = settings.sendHealthEvents = settings.trackHardware = settings.trackMemory = true;
}

} // namespace

// Colons stay, because GameAnalytics reads them as separators between the parts of an event id:
// "end game:first try" gives "end_game:first_try".
QString VGGameAnalytics::ValidEventName(QString name)
{
    return orNotDefined(name.replace(u' ', u'_'));
}

// Stricter than ValidEventName(), since hyphens are replaced too: "end-game 2" gives "end_game_2".
QString VGGameAnalytics::ValidParameter(QString value)
{
    return orNotDefined(value.replace(u'-', u'_').replace(u' ', u'_'));
}

// Both conditions must hold: 4001 with 5 processors gives HighEnd, while 4000 with 8, or 8000 with
// 4, gives LowEnd.
QString VGGameAnalytics::DeviceQuality(int memory, int processors)
{
    return memory >= 4001 && processors > 4 ? QStringLiteral("HighEnd") : QStringLiteral("LowEnd");
}

void VGGameAnalytics::AddOrUpdatePlatform(const QString &platform, const QString &gameKey, const QString &secretKey)
{
    // Removing first keeps one entry per platform, so a repeated call replaces the keys instead of
    // adding a second set.
    RemovePlatform(platform);
    client().settings().platforms.append({platform, gameKey, secretKey, services().phone->appVersion()});
}

void VGGameAnalytics::RemovePlatform(const QString &platform)
{
    client().settings().platforms.removeIf(
        [&](const GameAnalyticsSettings::Keys &keys) { return keys.platform == platform; });
}

// --- Start ---

void VGGameAnalytics::InitializeCallbacks()
{
    VGAnalyticsAbstract::InitializeCallbacks();
    // Without this, only events sent directly to this service would arrive.
    listenToFacade();
}

void VGGameAnalytics::OnAwake()
{
    // Has to be set before Init() reads it. With 1, health reports are on unless the remote config
    // says otherwise.
    VGRemoteConfig::AddDefaultValue(RC_HEALTH_EVENTS, 1);
    keep(VGAdjust::Instance().Callbacks().OnInitialized.add(this, [this](bool) { startTask(this, LinkWithAdjust()); }));
}

// Sends Adjust's id to GameAnalytics, to find the same player in both services. Init() does the reverse.
Task<> VGGameAnalytics::LinkWithAdjust()
{
    const QString id = co_await VGAdjust::GetAdjustId();
    // Goes through VGAnalytics, so the event is stored in PoolEvents if this service hasn't
    // started yet.
    VGAnalytics::NewDesignEvent(QStringLiteral("vg_adjust_id:") + id);
}

void VGGameAnalytics::ClearInitialization()
{
    VGAnalyticsAbstract::ClearInitialization();
    RemovePlatform(Android);
}

void VGGameAnalytics::Init()
{
    if (std::exchange(m_isInit, true)) {
        LogWarning(QStringLiteral("GameAnalytics is already initialized"));
        return;
    }
    if (!client().isAvailable()) {
        LogCritical(QStringLiteral("The GameAnalytics object was not found. Initialisation is skipped."));
        InitializationComplete(false);
        return;
    }
    const QString gameKey = Settings()->gameAnalyticsAndroidGameKey.trimmed();
    const QString secretKey = Settings()->gameAnalyticsAndroidSecretKey.trimmed();
    AddOrUpdatePlatform(Android, gameKey, secretKey);
    if (VGRemoteConfig::GetBooleanValue(RC_HEALTH_EVENTS))
        enableHealthReports(client().settings());
    client().subscribeToAdRevenue();
    AllowCollection(VGUserConsent::GdprStatus().AnalyticsAccepted);
    const DeviceInfo device;
    Log(QStringLiteral("[DeviceInfo] SystemMemorySize = %1 | ProcessorCount = %2")
            .arg(device.SystemMemorySize)
            .arg(device.ProcessorCount));
    client().setCustomDimension01(DeviceQuality(device.SystemMemorySize, device.ProcessorCount));
    // Comes after the keys, health settings, consent and dimension, so that they apply from the
    // beginning.
    client().initialize();

    const bool hasKeys = !gameKey.isEmpty() && !secretKey.isEmpty();
    if (!hasKeys)
        LogError(QStringLiteral("Some Key is missing in VG GameAnalytics Settings"));
    InitializationComplete(hasKeys);
    // The user id is read when the report runs, not now. Adjust gets no parameter while it is
    // switched off.
    VGUserConsent::Report([] {
        if (!isSwitchedOff(VGAdjust::Instance()))
            services().attribution->addGlobalParameter(QStringLiteral("vg_ga_id"), client().userId());
    });
}

void VGGameAnalytics::AllowCollection(bool isAllowed)
{
    client().setSubmissionEnabled(isAllowed);
}

// --- Events ---

void VGGameAnalytics::ProgressionEvent(LevelStatus status, const QStringList &levels, int score)
{
    QStringList names;
    for (const QString &level : levels)
        names.append(ValidEventName(level));
    // NO_SCORE (-1) becomes nullopt, so the event goes out without a score rather than with a
    // score of -1.
    client().addProgressionEvent(GetGAStatus(status), names,
                                 score == VGAnalytics::NO_SCORE ? std::nullopt : std::optional(score));
}

void VGGameAnalytics::DesignEventSimple(const QString &eventId, float eventValue)
{
    client().addDesignEvent(ValidEventName(eventId), eventValue);
}

void VGGameAnalytics::DesignEventDictio(const QString &eventId, const CustomFields &fields)
{
    Pelmora::Platform::GameAnalytics::Fields texts;
    for (const auto &[key, value] : fields) {
        const QString name = ValidParameter(key);
        // Different keys can become equal: "a b" and "a-b" both give "a_b". The throw comes before
        // anything is sent. It is logged for events from VGAnalytics and for stored ones, but it
        // reaches a caller who sends directly to the started service.
        if (texts.contains(name))
            throw std::invalid_argument("Two fields of " + eventId.toStdString() + " are called " + name.toStdString());
        texts.insert(name, ValidParameter(textOf(value)));
    }
    client().addDesignEvent(ValidEventName(eventId), texts);
}

void VGGameAnalytics::AdEvent(AdAction action, AdType type, const QString &sdkName, const QString &placement)
{
    // Relies on the order of both enums: Show and Video are both 6, and later values, such as
    // Impression (9) or MREC (9), go on to the design event below. Show with MREC and placement
    // "end" becomes "AdShow:MREC:end". A value inserted before Show or Video would be passed to
    // addAdEvent.
    if (action <= AdAction::Show && type <= AdType::Video) {
        client().addAdEvent(nameOf(action), nameOf(type), ValidEventName(sdkName), ValidEventName(placement));
        return;
    }
    // GameAnalytics doesn't support these ad events.
    DesignEventDictio(VGAnalytics::CreateEventId({QStringLiteral("Ad") + nameOf(action), nameOf(type), placement}),
                      CustomFields{{QStringLiteral("sdkNetwork"), sdkName}});
}

} // namespace Vantigo::inline Analytics
