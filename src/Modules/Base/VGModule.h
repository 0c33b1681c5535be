#pragma once

#include "Engine/Task.h"
#include "Modules/Base/Event.h"
#include "Modules/Base/VGModuleSettings.h"

#include <QStringList>

namespace Vantigo::inline Core {

enum class InitializationStatus { NOT_INITIALIZED, IN_PROGRESS, COMPLETED };
enum class LogLevel { None, Verbose };

// The events of a module. Modules with more events derive from this class, and also clear those in Clear().
class VGModuleCallbacks
{
public:
    virtual ~VGModuleCallbacks() = default;

    Event<> OnStart;
    Event<> Initialization;    // the module has started; its children start now
    Event<bool> OnInitialized; // this module and all below it are complete; the argument is false if any failed.
                               // A late success is reported too, so listeners must handle false followed by true.
    virtual void Clear();
};

// A node in the tree of service modules, which controls how they start and complete. Derive modules from
// VGModuleAbstract.
//
// A module starts its children right after itself, and is complete once it and all its children are. If it is switched
// off or fails to start, it doesn't start its children or wait for them.
class VGModule : public QObject
{
public:
    virtual VGModuleSettings *Settings() const = 0;
    virtual VGModuleCallbacks &Callbacks() = 0;

    const VGModuleInfo &ModuleInfo() const { return Settings()->moduleInfo; }
    const std::vector<VGModule *> &SubModules() const { return m_children; }
    InitializationStatus Status() const { return m_status; }
    bool IsInitialized() const;    // including all modules below it
    bool IsChildCompleted() const; // all children have finished, successfully or not
    float TotalSubModules() const { return float(m_descendants.size()); }
    float TotalSubModulesCompleted() const;

    void created();  // called once, after the module was created
    void Register(); // adds the module to the tree
    void Prepare();  // called in the first frame
    void Initialize();
    void CheckModuleInitialization();       // children call this on their parent when they complete
    virtual bool MustBeInitialized() const; // false if the module is switched off remotely
    void AddChild(VGModule *child);
    void Clear(); // unsubscribes from all events and removes its own listeners

    // The watchdog stops waiting for a module that doesn't complete in time. In seconds of game time.
    void InitWithoutTimer() { m_useWatchdog = false; }
    void SetMaxInitTime(float seconds) { m_longestInit = seconds; }

    // A module that is started manually does nothing until it is unlocked. See VGModuleInitializer.
    void SetManualInit();
    void UnlockManualInit();

    void Log(const QStringList &lines) const;
    void Log(const QString &line) const { Log(QStringList{line}); }
    void Log(const QString &line, LogLevel) const { Log(line); } // all levels are treated alike
    void LogError(const QStringList &lines) const;
    void LogError(const QString &line) const { LogError(QStringList{line}); }
    void LogWarning(const QStringList &lines) const;
    void LogWarning(const QString &line) const { LogWarning(QStringList{line}); }
    void LogCritical(const QStringList &lines) const; // logged even if the module's log is off
    void LogCritical(const QString &line) const { LogCritical(QStringList{line}); }

    // --- Describes the module ---
    virtual VGModule *Parent() const = 0;        // null for the root
    virtual QString EventName() const = 0;       // used as the tag in the log
    virtual QString RemoteConfigKey() const = 0; // the remote value that switches it off; on by default

protected:
    VGModule() = default;
    ~VGModule() override;

    // --- The start of a module, in this order ---
    virtual void InitializeCallbacks(); // subscribes to events; by default, the module starts with its parent
    virtual void OnAwake() {}
    virtual void OnStart() {} // called in the first frame
    // Starts the module. Must call InitializationComplete() when done, immediately or later.
    virtual void InitializeModule() = 0;
    virtual void ClearInitialization(); // removes the subscriptions made in InitializeCallbacks()

    void InitializationComplete(bool success);
    // For modules whose start signal will never be raised: the parent no longer waits for them.
    void SkipInitialization();

    // Calls Initialize() when the signal is raised, until ClearInitialization().
    template<typename... Args>
    void startOn(Event<Args...> &signal)
    {
        m_startSignals.push_back(signal.add(this, [this](Args...) { Initialize(); }));
    }

private:
    bool isRootOff() const;
    Task<> prepareInFirstFrame();
    Task<> watch(double longest);
    void collectDescendants(const VGModule *module);
    bool mustShowLogs() const;
    QString formatLog(const QStringList &lines) const;

    std::vector<VGModule *> m_children;
    std::vector<const VGModule *> m_descendants;
    std::vector<Subscription> m_startSignals;
    TaskHandle m_watchdog;
    InitializationStatus m_status = InitializationStatus::NOT_INITIALIZED; // includes all modules below
    bool m_isSelfComplete = false;
    bool m_isSelfInitialized = false;
    bool m_startsNoChildren = false;
    bool m_isSkipped = false;
    bool m_isLocked = false;
    bool m_hasToldSuccess = false;
    bool m_hasToldFailure = false;
    bool m_useWatchdog = true;
    float m_longestInit = 5;
    double m_startTime = 0;
};

} // namespace Vantigo::inline Core
