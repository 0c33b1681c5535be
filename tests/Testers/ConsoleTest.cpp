/*
 * Tests the testers' console on a phone with the companion app's file, against a local server that
 * answers with a few configurations and cohorts. open() tears everything down and builds it up
 * again, so each call plays one start of the app, and what was stored before it decides what that
 * start does. The tests find items by name or text, tap them, and check the modules' status, the
 * time scale and the console's text. Some work on a single view or controller and need no open().
 */
#include "Engine/Device.h"
#include "Engine/Files.h"
#include "Engine/Stage.h"
#include "Modules/Core/VGCore.h"
#include "Modules/ModuleTree.h"
#include "Modules/ModulesFixture.h"
#include "Modules/Tools/DateUtils.h"
#include "Modules/Tools/UI/PopupManager.h"
#include "Modules/UserConsent/VGUserConsent.h"
#include "Shell/CrashLog.h"
#include "Support/Player.h"
#include "Modules/Tools/UI/ProcessStatusUI.h"
#include "Testers/KoreanText.h"
#include "Testers/VGCoreExample.h"
#include "Testers/VGDebugConsole.h"
#include "Testers/VGLogWindow.h"
#include "Testers/VGQAModeConsole.h"
#include "Testers/VGQAModeData.h"
#include "Testers/VGQASharedVarManager.h"

#include <QDir>
#include <QQmlComponent>
#include <QQuickWindow>

// Declared in the same way by Qt's test library.
Q_GUI_EXPORT void qt_handleMouseEvent(QWindow *window, const QPointF &local, const QPointF &global,
                                      Qt::MouseButtons state, Qt::MouseButton button, QEvent::Type type,
                                      Qt::KeyboardModifiers modifiers, int timestamp);

using namespace Vantigo;
using Client = VGQAModePersistenceClient;

namespace {

// A phone with the companion app, and a server that has one configuration and one A/B test.
class TestersConsole : public ModulesFixture
{
protected:
    void SetUp() override
    {
        ModulesFixture::SetUp();
        QCoreApplication::setApplicationVersion("1.2.3");
        // Leftovers of an earlier test would carry its choices into this one.
        for (const char *file : {"/Services/Secrets.json", "/vg_qa_mode_enabled_ids_remoteConfig.json"})
            QFile::remove(dataDirectory() + file);
        writeFile(dataDirectory() + "/Services/CompanionApp.json", R"({"is_qa_mode_active": "1"})");
        // Began a minute ago and ends in ten, so cohort "b" is running during the test.
        const QByteArray now = DateUtils::ToInvariant(localNow().addSeconds(-60)).toUtf8();
        const QByteArray later = DateUtils::ToInvariant(localNow().addSeconds(600)).toUtf8();
        // "a" belongs to a build and "g" to none, which makes two groups. "c" and "b" share the
        // name "Colours", so they are two cohorts of one test, and only "b" has a running time.
        Pelmora::Platform::Local::web().pages["/v1/abtests"].body =
            R"([{"id":"a","type":"CONFIG","name":"Prices","build":"1.9","params":{"GdprDisplay":1}},)"
            R"({"id":"g","type":"CONFIG","name":"Everywhere","params":{}},)"
            R"({"id":"c","type":"ABTEST","name":"Colours","cohort_name":"Red","params":{}},)"
            R"({"id":"b","type":"ABTEST","name":"Colours","cohort_name":"Blue","startTs":")" +
            now + R"(","endTs":")" + later + R"(","params":{"colour":"blue","size":12}}])";
    }
    void TearDown() override
    {
        // The views have to go before the modules that they show. As a member, the stage itself
        // would outlive this function.
        stage.clear();
        ModulesFixture::TearDown();
        // With this file left behind, later tests would start with the testers' console.
        QFile::remove(dataDirectory() + "/Services/CompanionApp.json");
    }

    void open()
    {
        stage.clear();
        restart();
        Pelmora::startCrashLog();
        // Has to come before the modules are created, because it can hold back their start until
        // the tester has chosen.
        prepareTestersConsole();
        createModules();
        stage.window()->show();
        wait(3);
    }
    QQuickItem *find(const QString &name) const { return findIn(stage.window()->contentItem(), name); }
    // Searches depth first and returns the first visible match by name or text. A hidden item ends
    // the search of its whole branch, so null can mean absent or just not visible.
    static QQuickItem *findIn(QQuickItem *root, const QString &name)
    {
        // Items may get their children or their layout only when polished, so this comes before
        // the look at them.
        root->ensurePolished();
        if (!root->isVisible() || root->objectName() == name || root->property("text") == name)
            return root->isVisible() ? root : nullptr;
        for (QQuickItem *child : root->childItems()) {
            if (QQuickItem *found = findIn(child, name))
                return found;
        }
        return nullptr;
    }
    void tap(const QString &name)
    {
        // Ends only this function if the item is missing; the test itself goes on.
        ASSERT_TRUE(find(name)) << qPrintable(name);
        Player::tap(find(name));
        wait(0.5);
    }

    // Drags in small steps, as a finger does, and through the window system: items that take over a touch from others
    // ask it where the touch started.
    void drag(QPointF from, QPointF to)
    {
        constexpr int Steps = 20;
        const auto send = [&](QEvent::Type type, QPointF point) {
            const bool isHeld = type != QEvent::MouseButtonRelease;
            // The first button argument is what is held after the event, the second what has
            // changed: left and left for the press, left and none for a move, none and left for
            // the release.
            qt_handleMouseEvent(stage.window(), point, point, isHeld ? Qt::LeftButton : Qt::NoButton,
                                type == QEvent::MouseMove ? Qt::NoButton : Qt::LeftButton, type, Qt::NoModifier, 0);
            QCoreApplication::processEvents();
            wait(0.01);
        };
        send(QEvent::MouseButtonPress, from);
        for (int step = 1; step <= Steps; ++step)
            send(QEvent::MouseMove, from + (to - from) * step / Steps);
        send(QEvent::MouseButtonRelease, to);
    }

    Stage stage{{1080, 2400}};
};

TEST_F(TestersConsole, StartsTheModulesAfterTheTestersChoice)
{
    // No token is stored yet, so this start stops at the screen that asks for one, with the game's
    // time standing still.
    open();
    Player::photograph("testers-token");
    EXPECT_EQ(VGCore::Instance().Status(), InitializationStatus::NOT_INITIALIZED);
    EXPECT_EQ(FrameLoop::instance().timeScale(), 0);

    VGQASharedVarManager::SetString("api_token", "secret-token");
    open();
    ASSERT_TRUE(find("qaSubmit"));
    // Two cohorts of one test exclude each other, while a configuration can be chosen beside them.
    // This leaves "b" and "a", in the order of the taps.
    tap("qa-c");
    tap("qa-b"); // replaces the other cohort
    tap("qa-a");
    Player::photograph("testers-values");
    tap("qaSubmit");
    EXPECT_EQ(Client::GetEnabledVariableIds(), QStringList({"b", "a"}));
    EXPECT_EQ(VGCore::Instance().Status(), InitializationStatus::NOT_INITIALIZED) << "from the next start on";

    // The stored choice is found now, so the list is skipped and the modules start.
    open();
    EXPECT_FALSE(find("qaSubmit"));
    EXPECT_EQ(VGRemoteConfig::GetIntValue("GdprDisplay"), 1) << "as the chosen configuration says";
    EXPECT_EQ(FrameLoop::instance().timeScale(), 1);
    int toggled = 0;
    // Takes the place of the game's own menu and only counts the calls.
    coreScreens().toggleCustomQaModeMenu = [&] { ++toggled; };
    tap("qaExpand");
    tap("qaCustomMenu");
    EXPECT_EQ(toggled, 1);
    tap("qaPause");
    Player::photograph("testers-menu");
    EXPECT_EQ(FrameLoop::instance().timeScale(), 0);
    tap("qaPause");
    EXPECT_EQ(FrameLoop::instance().timeScale(), 1);
    tap("qaDebug");
    tap("debugNext");
    tap("Diagnose");
    // None of the served parameters is called Variable1, so "NOK" is the expected result for it.
    for (const char *line : {"Cache file created : OK!", "Remote Config path : OK!", "Retrieving Variable1 : NOK!"})
        EXPECT_TRUE(VGDebugConsole::Instance().PlainText().contains(line)) << line;
    Player::photograph("testers-debug");
    tap("debugNext");
    tap("debugNext");
    tap("analyticsConsent");
    EXPECT_FALSE(VGUserConsent::GdprStatus().AnalyticsAccepted);
    Player::photograph("testers-analytics");
    tap("debugNext");
    tap("Diagnose");
    EXPECT_TRUE(VGDebugConsole::Instance().PlainText().contains("Max SDK Initialisation : OK!"));
    Player::photograph("testers-ads");
    tap("Mediation debugger");
    Player::photograph("testers-mediation");
    EXPECT_TRUE(find("REWARDED: Loaded"));
    EXPECT_FALSE(find("debugNext")) << "one window at a time";
    // The token was stored above and used in the requests since, but must not turn up in text that
    // testers pass on.
    EXPECT_FALSE(VGDebugConsole::Instance().PlainText().contains("secret-token"));
    EXPECT_TRUE(VGDebugConsole::Instance().PlainText().contains("Loading screen completed"));
}

TEST_F(TestersConsole, ListsFoldInAMoment)
{
    VGQASharedVarManager::SetString("api_token", "token");
    open();
    // Lays the items out before measuring; otherwise the height could still be that of the last
    // frame.
    const auto height = [this](const char *name) {
        Player::layOut(stage.window()->contentItem());
        return find(name)->height();
    };
    const double row = height("qaRow-b");
    const double section = height("qaTests");
    // Not through tap(), whose pause of half a second would let the unfolding finish before the
    // look at its middle.
    Player::tap(find("Blue"));
    wait(0.1);
    const double halfWay = height("qaRow-b");
    EXPECT_GT(halfWay, row);
    // Both must have grown by the same amount: if the row went from 80 to 130, the section is 50
    // higher too.
    EXPECT_NEAR(height("qaTests") - section, halfWay - row, 0.01) << "the section follows at once";
    wait(1);
    EXPECT_GT(height("qaRow-b"), halfWay);
    EXPECT_TRUE(find("colour"));
    Player::photograph("testers-unfolded");

    tap("Colours");
    EXPECT_FALSE(find("qa-b"));
    // With the test folded, its two cohorts are gone. The section was measured with both rows
    // closed, so exactly two closed rows are missing.
    EXPECT_NEAR(height("qaTests"), section - 2 * row, 0.01);
    // Three taps, each before the last movement has ended: fold, unfold, fold. An odd number has
    // to end folded, whatever was interrupted.
    for (int clicks = 0; clicks < 3; ++clicks) {
        Player::tap(find("Configurations"));
        wait(0.05);
    }
    wait(1);
    EXPECT_EQ(height("qaConfigs"), 120);
    EXPECT_EQ(find("qaChevron")->rotation(), -90);
    Player::photograph("testers-folded");
}

TEST_F(TestersConsole, TellsOfWaitingAndOfErrors)
{
    open();
    QStringList shown;
    PopupManager::OnPopupShown().add(this, [&](const QString &id) { shown.append(id); });
    auto *console = findChildView<VGQAModeConsole>(stage.window()->contentItem());
    int retried = 0;
    // Adds 1 only if the popup can no longer be found when the callback runs, so calling it too
    // early would leave 0.
    console->ShowErrorPopup("No luck", "Again", [&] { retried += !find("No luck"); });
    tap("Again");
    EXPECT_EQ(retried, 1) << "once the popup has gone";

    // Stays open on purpose: the check of the token that follows has to replace it.
    console->ShowErrorPopup("No luck", "Again", {});
    auto *passkey = findChildView<VGQAPasskeyScreen>(console);
    passkey->setToken("token");
    passkey->VerifyPassphrase();
    EXPECT_TRUE(find("Verifying api token..."));
    EXPECT_FALSE(find("No luck"));
    Player::photograph("testers-loading");
    wait(3);
    EXPECT_FALSE(find("Loading..."));

    const QString file = dataDirectory() + "/vg_qa_mode_enabled_ids_remoteConfig.json";
    QDir().mkpath(file); // a folder in its place, so that it can't be written
    tap("qaSubmit");
    // Removed at once, so that the file can be written again later.
    QDir().rmdir(file);
    Player::photograph("testers-error");
    tap("qaErrorButton");
    EXPECT_FALSE(find("qaErrorButton"));
    EXPECT_EQ(Client::GetQAMode(), VGQAMode::unknown);
    EXPECT_EQ(shown.size(), 5) << "three errors, and two steps of the check";
}

TEST_F(TestersConsole, TheLogIsSearchedAndSent)
{
    open();
    // The right tab leaves out the ordinary lines, such as the version. The shared file must still
    // contain them, as it holds the whole log and not just what is shown.
    tap("Log");
    tap("rightTab");
    Player::photograph("testers-problems");
    EXPECT_FALSE(Player::findText(stage.window()->contentItem(), "Version : 1.0.0"));
    tap("qaShareLogs");
    Player::photograph("testers-log-sent");
    EXPECT_TRUE(find("The log is ready to be sent"));
    EXPECT_TRUE(readFile(VGLogWindow::SharedLogFilePath())->contains("[VG SDK] Version"));
    wait(3);
    EXPECT_FALSE(find("The log is ready to be sent")) << "gone by itself, though the game stands still";
}

TEST_F(TestersConsole, ExamplesListenAndSpellUntilTheyAreGone)
{
    auto example = std::make_unique<VGCoreExample>();
    EXPECT_TRUE(VantigoSDK::Callbacks().OnAdsRemoved.isHeard());
    example.reset();
    EXPECT_FALSE(VantigoSDK::Callbacks().OnAdsRemoved.isHeard());

    QQmlComponent component(stage.qmlEngine());
    component.setData("import Game.Testers\nKoreanText {}", {});
    std::unique_ptr<QObject> text(component.create());
    ASSERT_TRUE(text) << qPrintable(component.errorString());
    // Sets only the parent for drawing. The pointer above still owns the item and deletes it at
    // the end of the test.
    qobject_cast<QQuickItem *>(text.get())->setParentItem(stage.layer(Stage::Layer::Popups));
    wait(0.1);
    // The initial, the vowel and the final of one syllable: 0xAC00 + 11 * 588 + 0 * 28 + 4 =
    // 0xC548.
    EXPECT_TRUE(log.contains("\u110B\u1161\u11AB")) << "the first of five syllables";
    EXPECT_EQ(Pelmora::KoreanText::DecomposeKoreanSyllable(u'\u00C9'), "\u00C9") << "only Korean is taken apart";
}

TEST_F(TestersConsole, AnEndedStatusAlsoTakesTheNextOneAway)
{
    auto *line = createView<ProcessStatusUI>("Testers/StatusLine", stage.layer(Stage::Layer::Toasts));
    ASSERT_TRUE(line);
    // This status closes the line after a while. The next one comes 1.5 seconds later and is
    // shown, but does not put off the end: at 2.1 seconds the line is gone.
    line->ChangeProcessStatus(ProcessStatusUI::Complete, "Saved", true);
    wait(1.5);
    line->ChangeProcessStatus(ProcessStatusUI::InProcess, "Sending");
    EXPECT_EQ(line->property("description"), "Sending");
    wait(0.6);
    EXPECT_FALSE(line->isActive());
}

TEST_F(TestersConsole, TheMenuStaysOnTheScreen)
{
    // With a mode and a token stored there is nothing to ask, so the game starts and the menu
    // floats over it.
    Client::SaveQAMode(VGQAMode::automatic);
    VGQASharedVarManager::SetString("api_token", "token");
    open();
    tap("qaExpand");
    const QQuickItem *menu = find("qaFloatingMenu");
    ASSERT_TRUE(menu);
    drag(find("qaPause")->mapToScene({60, 60}), {1079, 2399});
    wait(0.5);
    // Dragged to the very corner, the menu stops 40 short of both edges: one of 300 by 200 ends at
    // (740, 2160).
    EXPECT_EQ(menu->position(), QPointF(1080 - 40 - menu->width(), 2400 - 40 - menu->height()));
    // The drag began on the pause button; had it counted as a tap, the time scale would be 0.
    EXPECT_EQ(FrameLoop::instance().timeScale(), 1) << "no button was meant";
}

TEST_F(TestersConsole, ARefusedTokenStartsNothing)
{
    // The server refuses the stored token, so the console has to ask for another and hold the
    // modules back.
    Pelmora::Platform::Local::web().pages["/v1/abtests"].status = 401;
    VGQASharedVarManager::SetString("api_token", "wrong");
    open();
    EXPECT_TRUE(find("qaSubmitToken"));
    EXPECT_EQ(VGCore::Instance().Status(), InitializationStatus::NOT_INITIALIZED);

    // Without the companion's file there is no console, and the modules start although the server
    // still refuses.
    QFile::remove(dataDirectory() + "/Services/CompanionApp.json");
    open();
    EXPECT_FALSE(find("qaSubmitToken")) << "an ordinary start";
    EXPECT_NE(VGCore::Instance().Status(), InitializationStatus::NOT_INITIALIZED);
}

TEST_F(TestersConsole, SortsWhatThereIsToChooseFrom)
{
    Client::SaveAllVariables(QString::fromUtf8(Pelmora::Platform::Local::web().pages["/v1/abtests"].body));
    // "unknown" is not among the variables stored above, so the live list also has an id that
    // matches nothing.
    Client::SaveLiveVariables(R"([{"id":"a"},{"id":"unknown"}])");
    VGQAManualConfigController controller;
    controller.LoadCachedRemoteVariables();
    ASSERT_EQ(controller.GroupedConfigs.size(), 2);
    // "g" names no build and comes second in the answer, but its group is listed first.
    EXPECT_EQ(controller.GroupedConfigs[0].first, "Global");
    ASSERT_EQ(controller.ABTests.size(), 1);
    EXPECT_EQ(controller.ABTests[0].second[0].title, "Blue") << "a running cohort comes first";

    controller.SetToLiveVariables();
    controller.Submit();
    // In live mode the live list is passed on as it is, with the unknown id.
    EXPECT_EQ(GetRCVariablesSetting(), Client::GetLiveVariables());
    // A choice by hand ends the live mode, so the next submission is put together from what is
    // selected.
    controller.OnCohortToggleChanged("b", true);
    EXPECT_FALSE(controller.IsLiveMode);
    controller.Submit();
    const QString chosen = GetRCVariablesSetting();
    EXPECT_LT(chosen.indexOf("Prices"), chosen.indexOf("Blue"));
    EXPECT_FALSE(chosen.contains("Red"));
}

TEST_F(TestersConsole, ReadsTheCompanionsVariables)
{
    // Splits at the first "=" only, so the value of "b" keeps its own. The empty line and the one
    // without "=" are skipped.
    EXPECT_EQ(readSharedVariables("a=1\nb=x=y\n\nc"), (QMap<QString, QString>{{"a", "1"}, {"b", "x=y"}}));
    for (const auto &[value, expected] : {std::pair("1", true), std::pair("TRUE", true), std::pair("yes", false)}) {
        VGQASharedVarManager::SetString("flag", value);
        // The default is the opposite of what is expected, so falling back on it would fail the
        // test.
        EXPECT_EQ(VGQASharedVarManager::GetBool("flag", !expected), expected) << value;
    }
    EXPECT_TRUE(VGQASharedVarManager::GetBool("absent", true));
}

} // namespace
