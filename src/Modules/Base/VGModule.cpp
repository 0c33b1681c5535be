/*
 * Runs the life of a module in the tree. created() registers it at once and prepares it a frame
 * later. Initialize() then starts it and raises Initialization, to which its children have
 * subscribed by default. Completion travels the other way: InitializationComplete() stores the
 * module's own result, and CheckModuleInitialization() reports it once the children have finished
 * too, then asks the parent to check itself. A watchdog ends the wait for a module that takes too
 * long.
 */
#include "Modules/Base/VGModule.h"

#include "Engine/FrameLoop.h"
#include "Engine/Log.h"
#include "Modules/Base/VGDebug.h"
#include "Modules/Core/VGMainSettings.h"
#include "Modules/RemoteConfig/VGRemoteConfig.h"

#include <algorithm>

namespace Vantigo::inline Core {

namespace {

QString yesOrNo(bool value)
{
    return value ? QStringLiteral("True") : QStringLiteral("False");
}

// The watchdog counts in steps of 0.2 s, and gives up once it has passed the limit.
double timeUntilGivenUp(float limit)
{
    // With a limit of 0.5 the loop counts 0, 0.2 and 0.4, which makes three steps or about 0.6 s,
    // so the wait is a little longer than the limit.
    constexpr float Step = 0.2F;
    int steps = 0;
    for (float counted = 0; counted <= limit; counted += Step)
        ++steps;
    return steps * double(Step);
}

} // namespace

void VGModuleCallbacks::Clear()
{
    // clear() also marks the entries as ended, so a raise() in progress skips the listeners it
    // hasn't reached yet.
    OnStart.clear();
    Initialization.clear();
    OnInitialized.clear();
}

VGModule::~VGModule() = default;

// --- Creation and first frame ---

void VGModule::created()
{
    Register();
    startTask(this, prepareInFirstFrame());
}

Task<> VGModule::prepareInFirstFrame()
{
    // The wait lets modules created in the same frame join the tree before Prepare() collects the
    // descendants.
    co_await nextFrame();
    Prepare();
}

void VGModule::Register()
{
    if (m_isLocked)
        return;
    // Must come first, because ModuleInfo() dereferences the settings.
    if (!Settings()) {
        LogError(EventName() + QStringLiteral("Settings is null !"));
        return;
    }
    try {
        if (VGModule *parent = Parent())
            parent->AddChild(this);
        InitializeCallbacks();
        VGRemoteConfig::AddDefaultValue(RemoteConfigKey(), 1);
        OnAwake();
        Log(QStringLiteral("Version : ") + ModuleInfo().Version);
    } catch (const std::exception &exception) {
        LogCritical(QStringLiteral("An exception was raised during Register :") + QString::fromUtf8(exception.what()));
    }
}

void VGModule::Prepare()
{
    if (m_isLocked)
        return;
    try {
        collectDescendants(this);
        OnStart();
    } catch (const std::exception &exception) {
        LogCritical(QStringLiteral("An exception was raised during Prepare :") + QString::fromUtf8(exception.what()));
    }
}

void VGModule::collectDescendants(const VGModule *module)
{
    for (const VGModule *child : module->m_children) {
        // Keeps each module in the list once, even if Prepare() runs again, so that the totals
        // aren't inflated. The recursion goes on for known children too, to find new modules below
        // them.
        if (std::ranges::find(m_descendants, child) == m_descendants.end())
            m_descendants.push_back(child);
        collectDescendants(child);
    }
}

void VGModule::AddChild(VGModule *child)
{
    m_children.push_back(child);
}

void VGModule::InitializeCallbacks()
{
    // The root has no parent to wait for, so unless it overrides this, Initialize() must be called
    // on it directly.
    if (VGModule *parent = Parent())
        startOn(parent->Callbacks().Initialization);
}

void VGModule::ClearInitialization()
{
    for (Subscription &signal : m_startSignals)
        signal.end();
    m_startSignals.clear();
}

void VGModule::Clear()
{
    ClearInitialization();
    Callbacks().Clear();
    m_isSelfInitialized = false;
}

// --- Start ---

bool VGModule::MustBeInitialized() const
{
    return VGRemoteConfig::GetBooleanValue(RemoteConfigKey());
}

// Modules that don't start with their parent must not start either if the root module is switched off.
bool VGModule::isRootOff() const
{
    const VGModule *root = this;
    while (const VGModule *parent = root->Parent())
        root = parent;
    // The flag is also set when the root's start threw an exception. The root itself is exempt, so
    // that it can be started again after a failure.
    return root != this && root->m_startsNoChildren;
}

void VGModule::Initialize()
{
    if (m_isLocked || isRootOff())
        return;
    try {
        // Only a complete success blocks another start; a module that failed may try again.
        if (IsInitialized()) {
            LogWarning(QStringLiteral("Module already initialized !"));
            return;
        }
        Log(QStringLiteral("[%1] Initialization started...").arg(ModuleInfo().Version));
        // A module that was skipped but starts after all counts for its parent again.
        m_isSkipped = false;
        m_startTime = FrameLoop::instance().time();
        // Set before anything completes, because IsInitialized() and IsChildCompleted() ignore the
        // children when it is true.
        m_startsNoChildren = !MustBeInitialized();
        if (m_startsNoChildren) {
            LogWarning(QStringLiteral("Module disabled ! (Remote =%1)")
                           .arg(yesOrNo(VGRemoteConfig::GetBooleanValue(RemoteConfigKey()))));
            // This removes the listeners of OnInitialized as well. The parent still learns of the
            // completion, because it is called directly, and being switched off counts as success
            // so that the parent doesn't fail.
            Clear();
            InitializationComplete(true);
            return;
        }
        m_status = InitializationStatus::IN_PROGRESS;
        // Read before the module starts, so a SetMaxInitTime() call inside InitializeModule()
        // comes too late for this start.
        const double longest = timeUntilGivenUp(m_longestInit);
        InitializeModule();
        Callbacks().Initialization.raise();
        // Start the watchdog after those of the children: if two run out at the same time, the child's must be first,
        // so that the parent knows the failure is the child's and not its own.
        if (m_useWatchdog && m_status == InitializationStatus::IN_PROGRESS) {
            m_watchdog.stop();
            m_watchdog = startTask(this, watch(longest));
        }
    } catch (const std::exception &exception) {
        LogCritical(QStringLiteral("An exception was raised during init flow :") + QString::fromUtf8(exception.what()));
        // Without this, the module would wait for children that may never get their start signal,
        // and the failure would go unreported.
        m_startsNoChildren = true;
        InitializationComplete(false);
    }
}

Task<> VGModule::watch(double longest)
{
    co_await seconds(longest);
    // Completion stops the watchdog, so getting here normally means failure. A later
    // InitializationComplete(true) is still accepted.
    InitializationComplete(IsInitialized());
}

// --- Completion ---

bool VGModule::IsInitialized() const
{
    // With no children, all_of is true and only the module's own result counts.
    return m_isSelfInitialized && (m_startsNoChildren || std::ranges::all_of(m_children, [](const VGModule *child) {
                                       return child->m_isSkipped || child->IsInitialized();
                                   }));
}

bool VGModule::IsChildCompleted() const
{
    return m_startsNoChildren || std::ranges::all_of(m_children, [](const VGModule *child) {
               return child->m_isSkipped || child->m_status == InitializationStatus::COMPLETED;
           });
}

float VGModule::TotalSubModulesCompleted() const
{
    // Failed modules count as completed too. Those below a switched-off module may never start, so
    // this can stay below TotalSubModules().
    return float(std::ranges::count(m_descendants, InitializationStatus::COMPLETED, &VGModule::m_status));
}

void VGModule::InitializationComplete(bool success)
{
    if (IsInitialized()) {
        LogWarning(QStringLiteral("End of initialization has already been triggered !"));
        return;
    }
    m_isSelfInitialized = success;
    m_isSelfComplete = true;
    CheckModuleInitialization();
}

void VGModule::SkipInitialization()
{
    m_isSkipped = true;
    if (VGModule *parent = Parent())
        parent->CheckModuleInitialization();
}

void VGModule::CheckModuleInitialization()
{
    const bool success = IsInitialized();
    // Each result is told at most once. If a child times out and succeeds later, the parent tells
    // false and then true, but a second failure stays silent.
    if (!m_isSelfComplete || !IsChildCompleted() || (success ? m_hasToldSuccess : m_hasToldFailure))
        return;
    const double duration = FrameLoop::instance().time() - m_startTime;
    m_watchdog.stop();
    if (success) {
        Log(QStringLiteral("...initialization succeeded after %1 secs !").arg(duration));
        m_hasToldSuccess = true;
    } else {
        LogError(QStringLiteral("...initialization failed after %1 secs !").arg(duration));
        for (const VGModule *child : m_children)
            LogError(QStringLiteral("%1 is init : %2").arg(child->ModuleInfo().Name, yesOrNo(child->IsInitialized())));
        LogError(QStringLiteral("Is self init : ") + yesOrNo(m_isSelfInitialized));
        m_hasToldFailure = true;
    }
    // Must be set before the parent is asked, since its IsChildCompleted() reads this status.
    m_status = InitializationStatus::COMPLETED;
    Callbacks().OnInitialized.raise(success);
    if (VGModule *parent = Parent())
        parent->CheckModuleInitialization();
}

// --- Manual start ---

void VGModule::SetManualInit()
{
    Log(QStringLiteral("Manual initialization is enabled !"));
    // The manual start may come at any time, so the parent must not give up. Initialize() reads
    // this when it starts the watchdog; one that is already running isn't stopped.
    if (VGModule *parent = Parent())
        parent->InitWithoutTimer();
    for (VGModule *child : m_children)
        child->SetManualInit();
    m_isLocked = true;
}

void VGModule::UnlockManualInit()
{
    Log(QStringLiteral("Manual initialization unlocked !"));
    m_isLocked = false;
}

// --- Log ---

bool VGModule::mustShowLogs() const
{
    const std::optional<QVariant> level = VGRemoteConfig::FindValue(RC_LOG_LEVEL);
    // Only a remote level of 0 lets the local settings decide. With no value or any other level,
    // logs are shown.
    if (!level || VGRemoteConfig::GetIntValue(RC_LOG_LEVEL) != 0)
        return true;
    const VGMainSettings *main = VGMainSettings::settings();
    return Settings() && Settings()->logEnabled && main && main->LogLevel != LogLevel::None;
}

QString VGModule::formatLog(const QStringList &lines) const
{
    return QStringLiteral("[VG %1] %2").arg(EventName().trimmed(), lines.join(u'\n'));
}

void VGModule::Log(const QStringList &lines) const
{
    const QString message = formatLog(lines);
    // Messages with either of these words are dropped here, but not from warnings or errors.
    if (mustShowLogs() && !message.contains(u"InitialisationStart") && !message.contains(u"InitialisationComplete"))
        VGDebug::Log(message, Settings() ? Settings()->Color() : QColor(Qt::white));
}

void VGModule::LogError(const QStringList &lines) const
{
    if (mustShowLogs())
        VGDebug::Log(formatLog(lines), QColor(Qt::red));
}

void VGModule::LogWarning(const QStringList &lines) const
{
    if (mustShowLogs())
        logWarning(formatLog(lines));
}

void VGModule::LogCritical(const QStringList &lines) const
{
    logError(formatLog(lines));
}

} // namespace Vantigo::inline Core
