#pragma once

#include "Engine/Task.h"
#include "Modules/Base/Event.h"
#include "Modules/Base/VGModuleSettings.h"

#include <QStringList>

namespace Vantigo::inline Core {

enum class InitializationStatus { NOT_INITIALIZED, IN_PROGRESS, COMPLETED };
enum class LogLevel { None, Verbose };

// The events of a module. One with events of its own derives from this, and clears those too.
class VGModuleCallbacks
{
public:
    virtual ~VGModuleCallbacks() = default;

    Event<> OnStart;
    Event<> Initialization;    // the module has started; its children start now
    Event<bool> OnInitialized; // the module and all below it are done; the argument tells whether all went well.
                               // A late success is told too, so listeners must bear false and then true.
    virtual void Clear();
};

// A node in the tree of service modules: how modules see each other, and how all of them start and complete. Derive
// from VGModuleAbstract.
//
// A module starts its children right after it has started itself, and is complete when it and all its children are. One
// that is switched off, or failed to start, starts no children and waits for none.
class VGModule : public QObject
{
public:
    virtual VGModuleSettings *Settings() const = 0;
    virtual VGModuleCallbacks &Callbacks() = 0;

    const VGModuleInfo &ModuleInfo() const { return Settings()->moduleInfo; }
    const std::vector<VGModule *> &SubModules() const { return m_children; }
    InitializationStatus Status() const { return m_status; }
    bool IsInitialized() const;    // it and all below it
    bool IsChildCompleted() const; // every child, whatever its outcome
    float TotalSubModules() const { return float(m_descendants.size()); }
    float TotalSubModulesCompleted() const;

    void created();  // called once, by whoever made the module
    void Register(); // joins the tree
    void Prepare();  // in the first frame
    void Initialize();
    void CheckModuleInitialization();       // is everything there? A child that completes asks its parent to look
    virtual bool MustBeInitialized() const; // the remote switch
    void AddChild(VGModule *child);
    void Clear(); // leaves everybody's events, and drops who listens to its own

    // The watchdog ends the wait for a module that gives no answer, in seconds of game time.
    void InitWithoutTimer() { m_useWatchdog = false; }
    void SetMaxInitTime(float seconds) { m_longestInit = seconds; }

    // A module that somebody starts by hand does nothing until it is unlocked. See VGModuleInitializer.
    void SetManualInit();
    void UnlockManualInit();

    void Log(const QStringList &lines) const;
    void Log(const QString &line) const { Log(QStringList{line}); }
    void LogError(const QStringList &lines) const;
    void LogError(const QString &line) const { LogError(QStringList{line}); }
    void LogWarning(const QStringList &lines) const;
    void LogWarning(const QString &line) const { LogWarning(QStringList{line}); }
    void LogCritical(const QStringList &lines) const; // always written
    void LogCritical(const QString &line) const { LogCritical(QStringList{line}); }

    // --- What a module says of itself ---
    virtual VGModule *Parent() const = 0;        // null for the root
    virtual QString EventName() const = 0;       // its tag in the log
    virtual QString RemoteConfigKey() const = 0; // its remote switch, on unless told otherwise

protected:
    VGModule() = default;
    ~VGModule() override;

    // --- What a module does, in this order ---
    virtual void InitializeCallbacks(); // subscribe; unless told otherwise, the module starts with its parent
    virtual void OnAwake() {}
    virtual void OnStart() {} // in the first frame
    // The module's own work. Calls InitializationComplete() when it is done, at once or later.
    virtual void InitializeModule() = 0;
    virtual void ClearInitialization(); // ends what InitializeCallbacks() has subscribed

    void InitializationComplete(bool success);
    // For a module that starts on a signal which will not come any more: nobody waits for it then.
    void SkipInitialization();

    // Subscribes Initialize() to a signal. ClearInitialization() ends it.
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
    InitializationStatus m_status = InitializationStatus::NOT_INITIALIZED; // with all below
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
