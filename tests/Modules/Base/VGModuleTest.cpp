/*
 * Checks how a tree of modules starts, completes, times out and is switched off, with a chain of
 * three nodes whose behaviour the test picks. Starting the root reaches down to the leaf,
 * completion travels back up, and outcomes collects what the root reports. A test sets answers
 * before root().Initialize(), because a node reads it when its own start comes. Nodes set to Never
 * are completed by hand, by SkipInitialization() or by the watchdog.
 */
#include "Modules/Base/VGModuleInitializer.h"
#include "Modules/Core/VGMainSettings.h"
#include "Modules/ModulesFixture.h"

#include <stdexcept>

using namespace Vantigo;

namespace {

// Three modules, each the parent of the next. The test decides how each one starts.
enum class Answers { AtOnce, Never, Fails, Throws };

// Builds the settings in memory, so no resource is needed. The template gives each node a settings
// type of its own, and the name is the one seen in log lines such as "[VG Node0]".
template<int N>
struct Settings : VGModuleSettingsAbstract<Settings<N>>
{
    static std::unique_ptr<Settings> LoadResources()
    {
        auto settings = std::make_unique<Settings>();
        settings->moduleInfo.Name = QStringLiteral("Node%1").arg(N);
        return settings;
    }
};

template<int N>
class Node : public VGModuleAbstract<Node<N>, VGModuleCallbacks, Settings<N>>
{
public:
    Answers answers = Answers::AtOnce;
    int starts = 0;

    // Asking for the parent also creates it, so touching the leaf is enough to bring up the chain.
    // The constexpr branch keeps Node<-1> from being instantiated.
    VGModule *Parent() const override
    {
        if constexpr (N == 0)
            return nullptr;
        else
            return &Node<N - 1>::Instance();
    }
    QString EventName() const override { return QStringLiteral("Node%1").arg(N); }
    QString RemoteConfigKey() const override { return QStringLiteral("VGNode%1").arg(N); }
    using VGModule::InitializationComplete;
    using VGModule::SkipInitialization;

protected:
    // The start is counted before anything can go wrong, so a node that throws has still been
    // started. Never returns without a word and leaves the node in progress.
    void InitializeModule() override
    {
        ++starts;
        if (answers == Answers::Throws)
            throw std::runtime_error("broken");
        if (answers != Answers::Never)
            this->InitializationComplete(answers == Answers::AtOnce);
    }
};

class VGModuleTest : public ModulesFixture
{
protected:
    static Node<0> &root() { return Node<0>::Instance(); }
    static Node<1> &middle() { return Node<1>::Instance(); }
    static Node<2> &leaf() { return Node<2>::Instance(); }
    std::vector<bool> outcomes; // reported by the root

    void SetUp() override
    {
        ModulesFixture::SetUp();
        makeTree();
    }
    // Also called between the cases of one test, which is why the outcomes are emptied and the
    // listener is added anew.
    void makeTree()
    {
        restart();
        outcomes.clear();
        leaf();
        root().Callbacks().OnInitialized.add(this, [this](bool success) { outcomes.push_back(success); });
        wait(0.1);
    }
};

using Outcomes = std::vector<bool>;

TEST_F(VGModuleTest, CompletesFromTheLeafToTheRoot)
{
    leaf().answers = Answers::Never;
    root().Initialize();
    // Counts the whole tree below the root, the middle as well as the leaf.
    EXPECT_EQ(root().TotalSubModules(), 2);
    EXPECT_EQ(root().Status(), InitializationStatus::IN_PROGRESS);
    EXPECT_EQ(leaf().starts, 1);

    leaf().InitializationComplete(true);
    EXPECT_EQ(outcomes, Outcomes{true});
    EXPECT_EQ(root().TotalSubModulesCompleted(), 2);

    // Once a module has succeeded, a later failure or a second start is logged and changes
    // nothing.
    leaf().InitializationComplete(false);
    root().Initialize();
    EXPECT_EQ(outcomes, Outcomes{true});
    EXPECT_EQ(linesWith("End of initialization has already been triggered !"), 1);
    EXPECT_EQ(linesWith("Module already initialized !"), 1);
}

TEST_F(VGModuleTest, ATimeoutIsNotBlamedOnTheParents)
{
    leaf().answers = Answers::Never;
    root().Initialize();
    // The watchdog strikes between 5.1 and 5.3 seconds after the start. The log must then name the
    // leaf as the one that isn't ready, while the root reports itself as fine.
    wait(5.1);
    EXPECT_EQ(outcomes, Outcomes{});
    wait(0.2);
    EXPECT_EQ(outcomes, Outcomes{false});
    EXPECT_EQ(linesWith("[VG Node0] Node1 is init : False"), 1);
    EXPECT_EQ(linesWith("[VG Node0] Is self init : True"), 1);
    EXPECT_EQ(linesWith("[VG Node2] Is self init : False"), 1);

    // Repeats the failure already reported by the timeout, so the root stays silent.
    leaf().InitializationComplete(false);
    EXPECT_EQ(outcomes, Outcomes{false});
    leaf().InitializationComplete(true); // late, but still counts
    EXPECT_EQ(outcomes, (Outcomes{false, true}));
}

TEST_F(VGModuleTest, TheWatchdogFollowsItsSettingAndTheGameClock)
{
    leaf().answers = Answers::Never;
    leaf().SetMaxInitTime(10);
    // Without this the watchdogs of the parents would fire first and hide the 10 seconds of the
    // leaf.
    middle().InitWithoutTimer();
    root().InitWithoutTimer();
    root().Initialize();
    FrameLoop::instance().setTimeScale(0);
    // With the time scale at 0 these 60 seconds don't count, so the limit is reached only after 10
    // more seconds of game time.
    wait(60);
    FrameLoop::instance().setTimeScale(1);
    wait(10.1);
    EXPECT_EQ(outcomes, Outcomes{});
    wait(0.2);
    EXPECT_EQ(outcomes, Outcomes{false});
}

// Parents don't wait for modules that will never start.
TEST_F(VGModuleTest, TheTreeCompletesWithoutThoseThatNeverStart)
{
    struct Case
    {
        const char *what;
        std::function<void()> prepare;
        bool success;
    };
    const std::vector<Case> cases{
        {"switched off", [] { VGRemoteConfig::OverrideDefaultValue("VGNode1", 0); }, true},
        {"cannot start", [] { middle().answers = Answers::Throws; }, false},
        {"waits for a signal that will not come", [] { middle().answers = Answers::Never; }, true},
    };
    for (const Case &each : cases) {
        SCOPED_TRACE(each.what);
        makeTree();
        // Comes after makeTree(), so that it changes the nodes of the new tree.
        each.prepare();
        root().Initialize();
        if (middle().answers == Answers::Never)
            middle().SkipInitialization();
        EXPECT_EQ(outcomes, Outcomes{each.success});
        EXPECT_EQ(root().IsInitialized(), each.success);
    }
}

TEST_F(VGModuleTest, ASwitchedOffModuleRemovesItsListeners)
{
    bool isTold = false;
    middle().Callbacks().OnInitialized.add([&](bool) { isTold = true; });
    VGRemoteConfig::OverrideDefaultValue("VGNode1", 0);
    root().Initialize();
    EXPECT_FALSE(isTold);
    // Neither count can be negative, so a sum of 0 means that the leaf under the disabled module
    // hasn't started either.
    EXPECT_EQ(middle().starts + leaf().starts, 0);
    EXPECT_EQ(linesWith("[VG Node1] Module disabled ! (Remote =False)"), 1);
}

TEST_F(VGModuleTest, ModulesCanBeStartedManually)
{
    VGModuleInitializer initializer;
    // A module handed to an initializer is left out when the root starts, and waits for
    // ForceInit().
    initializer.AddModule(&middle());
    root().Initialize();
    wait(60); // a parent without a watchdog never stops waiting
    EXPECT_EQ(middle().starts, 0);
    EXPECT_EQ(outcomes, Outcomes{});
    initializer.AddModule(&leaf());
    initializer.ForceInit();
    EXPECT_EQ(middle().starts, 1);
    EXPECT_EQ(outcomes, Outcomes{true});
}

TEST_F(VGModuleTest, LogsWhenTheRemoteLevelOrTheSettingsSaySo)
{
    // Clears the log first, so the result belongs to this call alone. Both lines are joined into
    // one entry, hence 1 and not 2.
    const auto count = [this](const char *text) {
        log.clear();
        root().Log(QStringList{QString::fromLatin1(text), QStringLiteral("second line")});
        return log.size();
    };
    VGMainSettings::settings()->LogLevel = Vantigo::LogLevel::None;
    EXPECT_EQ(count("hello"), 0);
    root().LogCritical(QStringLiteral("always"));
    EXPECT_EQ(log, QStringList{"[VG Node0] always"});

    // The remote level overrules None in the settings. At level 2 ordinary text passes, but
    // "InitialisationStart" is still held back.
    VGRemoteConfig::OverrideDefaultValue("VGLogLevel", 2);
    EXPECT_EQ(count("hello"), 1);
    EXPECT_EQ(log, QStringList{"<color=#FFFFFF>[VG Node0] hello\nsecond line</color>"});
    EXPECT_EQ(count("InitialisationStart"), 0);
}

} // namespace
