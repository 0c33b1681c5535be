/*
 * Runs the root module: counts sessions, dates the connections, tracks hidden ad types and passes
 * on vgsdk links. InitializeCallbacks() sets the remote defaults and listeners, OnAwake() loads
 * the stored state, and OnStart() schedules Initialize() unless the testers' mode is on.
 * Preferences hold what must outlast a run; m_noAds may also contain types that are hidden for
 * this session only. The VantigoSDK functions at the end only forward to the VGCore instance.
 */
#include "Modules/Core/VGCore.h"

#include "Engine/Device.h"
#include "Engine/Preferences.h"
#include "Modules/Analytics/VGAnalytics.h"
#include "Modules/RemoteConfig/VGRemoteConfig.h"
#include "Modules/RemoteConfig/VGRemoteConfigManager.h"
#include "Modules/Tools/DateUtils.h"
#include "Modules/Tools/DeviceInfo.h"
#include "Modules/Tools/VGNoInternetPopup.h"
#include "Modules/Tools/VGPlaytimeMeasurement.h"
#include "Platform/Phone.h"
#include "Platform/Services.h"

namespace Vantigo::inline Core {

using Pelmora::Platform::Phone;
using Pelmora::Platform::services;

namespace {

const QString NoAdsKey = QStringLiteral("VGNoAds");
const QString FirstConnection = QStringLiteral("dateFirstCo");
const QString LastConnection = QStringLiteral("dateLastCo");
const QString SessionNumber = QStringLiteral("CurrentSessionNumber");

// The presence of this key marks a type as hidden. Its value is never read here, so showing ads
// again means removing the key, not storing 0.
QString preferenceOf(VGAdType type)
{
    return QStringLiteral("no_ads") + nameOf(type);
}

// Relies on the VGAdType values running from 0 in the order of AdTypeNames. A type without a name
// there would be missed whenever all types are meant.
std::vector<VGAdType> allAdTypes()
{
    std::vector<VGAdType> types;
    for (size_t i = 0; i < AdTypeNames.size(); ++i)
        types.push_back(VGAdType(i));
    return types;
}

// Measures the time between two instants instead of comparing calendar dates: from 23:00 to 01:00
// the next day is a span of two hours.
int daysSince(const DateTime &date, const DateTime &now)
{
    return TimeSpan(now.instant() - date.instant()).days();
}

// Depth first, with each module before its children. sendCompletion() depends on this order when
// ids repeat.
void addWithAllBelow(const VGModule *module, std::vector<const VGModule *> &list)
{
    list.push_back(module);
    for (const VGModule *child : module->SubModules())
        addWithAllBelow(child, list);
}

} // namespace

VGCoreScreens &coreScreens()
{
    return VGCoreScreens::Instance();
}

// An unset function and a tester without a choice look the same to the caller: both give nullopt.
std::optional<QString> testersVariables()
{
    const auto &chosen = coreScreens().qaVariables;
    return chosen ? chosen() : std::nullopt;
}

void VGCoreCallbacks::Clear()
{
    VGModuleCallbacks::Clear();
    OnAdsRemoved.clear();
    OnAdsRestored.clear();
}

// --- Creation and start ---

void VGCore::InitializeCallbacks()
{
    VGRemoteConfig::AddDefaultValue(RC_LOG_LEVEL, 0);
    VGRemoteConfig::AddDefaultValue(NoAdsKey, 0);
    // The result is ignored; the call makes sure that the instance exists from here on.
    VGPlaytimeMeasurement::Instance();
    InitWithoutTimer();

    const VGCoreScreens &screens = coreScreens();
    if (screens.shouldStartQAMode && screens.shouldStartQAMode()) {
        Log(QStringLiteral("Initializing QA mode..."));
        if (screens.createQAConsole)
            screens.createQAConsole();
        else
            LogWarning(QStringLiteral("The QA console template is missing"));
    }

    // The flag is ignored, so the report is also sent after a failure. sendCompletion() asks each
    // module for its own state.
    Callbacks().OnInitialized.add(this, [this](bool) { sendCompletion(); });
    VGRemoteConfigManager::Instance().OnValuesKnown.add(this, [this] {
        // The empty list means all types. Nothing is stored, so a later run in which the remote
        // value is off shows ads again, unless RemoveAds() was used.
        if (VGRemoteConfig::GetBooleanValue(NoAdsKey))
            RemoveAdsForSession({});
    });
}

void VGCore::OnAwake()
{
    mergeStoredNoAds();
    Preferences &preferences = Preferences::instance();
    // With 4 stored, this is session 5. The new number is written back at once, so a run that ends
    // before initialization still counts.
    m_currentSessionNumber = preferences.getInt(SessionNumber) + 1;
    preferences.setInt(SessionNumber, m_currentSessionNumber);
}

void VGCore::OnStart()
{
    // This refers to the function itself, not to its result, so the condition first checks that it
    // is set and then calls it.
    const auto &isQAMode = coreScreens().shouldStartQAMode;
    if (!isQAMode || !isQAMode())
        startTask(this, startAfterTheOthersArePrepared());
}

// Waits until the end of the frame, when the remote values of the last run have been loaded.
Task<> VGCore::startAfterTheOthersArePrepared()
{
    co_await endOfFrame();
    Initialize();
}

void VGCore::InitializeModule()
{
    readConnectionDates();
    // The number comes from OnAwake(), so the hardware is reported in the first session only.
    if (m_currentSessionNumber <= 1)
        sendHardwareInfo();
    // Handles a link that arrived before the signal is connected, such as the one that launched
    // the game. Listeners of VGDeeplinkActivated must already be subscribed by now to receive it.
    followLink();
    connect(services().phone.get(), &Phone::linkReceived, this, &VGCore::followLink);
    InitializationComplete(true);
}

// Must run once per run: a second call would find the date just stored, and so report that this is
// not the first connection. In the first run both day counts keep their initial 0.
void VGCore::readConnectionDates()
{
    Preferences &preferences = Preferences::instance();
    const DateTime now = localNow();
    const QString text = DateUtils::ToInvariant(now);
    m_isFirstConnection = !preferences.has(FirstConnection);
    if (m_isFirstConnection) {
        preferences.setText(FirstConnection, text);
        Log(QStringLiteral("Save Date First Connection : ") + text);
    } else {
        const DateTime first = DateUtils::ConvertInvariant(preferences.getText(FirstConnection, QStringLiteral("")));
        // Read before the date is overwritten below. If it is missing, the current time replaces
        // it, which gives 0 days.
        const DateTime last = DateUtils::ConvertInvariant(preferences.getText(LastConnection, text));
        m_daysSinceFirstConnection = daysSince(first, now);
        m_daysSinceLastConnection = daysSince(last, now);
    }
    preferences.setText(LastConnection, text);
    Log(QStringLiteral("Day since first connection : %1").arg(m_daysSinceFirstConnection));
    Log(QStringLiteral("Day since last connection : %1").arg(m_daysSinceLastConnection));
    Log(QStringLiteral("Session #: %1").arg(m_currentSessionNumber));
}

void VGCore::sendHardwareInfo()
{
    const DeviceInfo device;
    VGAnalytics::NewDesignEvent(QStringLiteral("HardwareInfo"),
                                CustomFields{{QStringLiteral("Type"), device.DeviceType},
                                             {QStringLiteral("Model"), device.DeviceModel},
                                             {QStringLiteral("Name"), device.DeviceName},
                                             {QStringLiteral("SystemMemory"), device.SystemMemorySize},
                                             {QStringLiteral("GraphicsMemory"), device.GraphicsMemorySize},
                                             {QStringLiteral("ProcessorCount"), device.ProcessorCount},
                                             {QStringLiteral("ProcessorFrequency"), device.ProcessorFrequency}});
}

void VGCore::sendCompletion()
{
    std::vector<const VGModule *> modules;
    addWithAllBelow(this, modules);
    CustomFields outcomes;
    for (const VGModule *module : modules) {
        const VGModuleInfo &info = module->ModuleInfo();
        // If modules share an id, the first in the list keeps the entry. Version "1.2" becomes
        // "1.2:True" once that module is initialized.
        if (!outcomes.contains(info.Id))
            outcomes.insert(
                info.Id, info.Version + (module->IsInitialized() ? QStringLiteral(":True") : QStringLiteral(":False")));
    }
    VGAnalytics::NewDesignEvent(QStringLiteral("SDKLoadComplete"), outcomes);
}

// Links with other schemes are left to the game.
void VGCore::followLink()
{
    const QString link = services().phone->incomingLink();
    if (link.isEmpty())
        return;
    // Strict mode makes a malformed link invalid, where the default mode would try to correct it.
    const QUrl url(link, QUrl::StrictMode);
    if (!url.isValid()) {
        LogWarning(QStringLiteral("The link that opened the game is not readable"));
        return;
    }
    if (url.scheme() != u"vgsdk")
        return;
    // Taken before the event is raised, so that another call, even from a listener, does not
    // deliver the same link again.
    services().phone->takeIncomingLink();
    Log(QStringLiteral("Deeplink activated: ") + link);
    Callbacks().VGDeeplinkActivated.raise(url);
}

bool VGCore::HasInternetConnection() const
{
    // Checks for an instance first, because asking for the connection should not create the popup.
    return VGNoInternetPopup::HasInstance() ? VGNoInternetPopup::Instance().HasInternetConnection()
                                            : services().phone->isOnline();
}

void VGCore::ToggleCustomQaModeMenu()
{
    // Calling an empty std::function would throw, so without a menu this does nothing.
    if (HasCustomQaModeMenu())
        coreScreens().toggleCustomQaModeMenu();
}

// --- No ads ---

void VGCore::mergeStoredNoAds()
{
    // Only adds types. Those hidden for the session have no key and must survive this.
    for (const VGAdType type : allAdTypes()) {
        if (Preferences::instance().has(preferenceOf(type)))
            m_noAds.insert(type);
    }
}

void VGCore::RemoveAds(const std::vector<VGAdType> &types)
{
    for (const VGAdType type : types.empty() ? allAdTypes() : types) {
        Preferences::instance().setInt(preferenceOf(type), 1);
        m_noAds.insert(type);
        Log(QStringLiteral("Ad removed : ") + nameOf(type));
    }
    // Raised once, after the loop, so listeners that call IsNoAd() see the complete change.
    Callbacks().OnAdsRemoved.raise();
}

// Unlike RemoveAds(), leaves the preferences alone, so the effect ends with the run. Listeners get
// the same event and can't tell the two apart.
void VGCore::RemoveAdsForSession(const std::vector<VGAdType> &types)
{
    if (types.empty())
        Log(QStringLiteral("All ads removed for this session !"));
    for (const VGAdType type : types.empty() ? allAdTypes() : types) {
        m_noAds.insert(type);
        if (!types.empty())
            Log(QStringLiteral("Ad removed for this session: ") + nameOf(type));
    }
    Callbacks().OnAdsRemoved.raise();
}

void VGCore::RestoreAds()
{
    // Both the set and the keys must go: with a key left, the next IsNoAd() would add its type
    // again.
    m_noAds.clear();
    for (const VGAdType type : allAdTypes())
        Preferences::instance().remove(preferenceOf(type));
    Callbacks().OnAdsRestored.raise();
}

bool VGCore::IsNoAd(VGAdType type)
{
    // Merging on each call also finds keys written since OnAwake(). A key deleted elsewhere has no
    // effect until RestoreAds() or the next run.
    mergeStoredNoAds();
    return m_noAds.contains(type);
}

// --- The facade ---

VGCoreCallbacks &VantigoSDK::Callbacks()
{
    return VGCore::Instance().Callbacks();
}

bool VantigoSDK::IsInitialized()
{
    return VGCore::Instance().IsInitialized();
}

void VantigoSDK::RemoveAds(const std::vector<VGAdType> &types)
{
    VGCore::Instance().RemoveAds(types);
}

void VantigoSDK::RestoreAds()
{
    VGCore::Instance().RestoreAds();
}

bool VantigoSDK::IsNoAd(VGAdType type)
{
    return VGCore::Instance().IsNoAd(type);
}

bool VantigoSDK::IsFirstConnection()
{
    return VGCore::Instance().IsFirstConnection();
}

bool VantigoSDK::IsConnectedToInternet()
{
    return VGCore::Instance().HasInternetConnection();
}

int VantigoSDK::DaysSinceFirstCo()
{
    // 0 may mean the first run, less than a day, or that InitializeModule() has not read the dates
    // yet.
    return VGCore::Instance().DaysSinceFirstConnection();
}

int VantigoSDK::DaysSinceLastCo()
{
    return VGCore::Instance().DaysSinceLastConnection();
}

int VantigoSDK::CurrentSessionNumber()
{
    // Known from OnAwake() on, earlier than the connection dates; 0 before that.
    return VGCore::Instance().GetCurrentSessionNumber();
}

} // namespace Vantigo::inline Core
