#include "Engine/Device.h"
#include "Engine/Files.h"
#include "Engine/Stage.h"
#include "Modules/Core/VGCore.h"
#include "Modules/ModuleTree.h"
#include "Modules/ModulesFixture.h"
#include "Modules/Tools/DateUtils.h"
#include "Shell/CrashLog.h"
#include "Support/Player.h"
#include "Testers/VGDebugConsole.h"
#include "Testers/VGQAModeConsole.h"
#include "Testers/VGQAModeData.h"
#include "Testers/VGQASharedVarManager.h"

#include <QQuickWindow>

using namespace Vantigo;
using Client = VGQAModePersistenceClient;

namespace {

// A phone with the companion app, and a server that knows one configuration and one A/B test.
class TestersConsole : public ModulesFixture
{
protected:
    void SetUp() override
    {
        ModulesFixture::SetUp();
        for (const char *file : {"/Services/Secrets.json", "/vg_qa_mode_enabled_ids_remoteConfig.json"})
            QFile::remove(dataDirectory() + file);
        writeFile(dataDirectory() + "/Services/CompanionApp.json", R"({"is_qa_mode_active": "1"})");
        const QByteArray now = DateUtils::ToInvariant(localNow().addSeconds(-60)).toUtf8();
        const QByteArray later = DateUtils::ToInvariant(localNow().addSeconds(600)).toUtf8();
        Pelmora::Platform::Local::web().pages["/v1/abtests"].body =
            R"([{"id":"a","type":"CONFIG","name":"Prices","build":"1.9","params":{"GdprDisplay":1}},)"
            R"({"id":"g","type":"CONFIG","name":"Everywhere","params":{}},)"
            R"({"id":"c","type":"ABTEST","name":"Colours","cohort_name":"Red","params":{}},)"
            R"({"id":"b","type":"ABTEST","name":"Colours","cohort_name":"Blue","startTs":")" +
            now + R"(","endTs":")" + later + R"(","params":{"colour":"blue","size":12}}])";
    }
    void TearDown() override
    {
        stage.clear();
        ModulesFixture::TearDown();
        QFile::remove(dataDirectory() + "/Services/CompanionApp.json");
    }

    void open()
    {
        stage.clear();
        restart();
        Pelmora::startCrashLog();
        prepareTestersConsole();
        createModules();
        stage.window()->show();
        wait(3);
    }
    QQuickItem *find(const QString &name) const { return findIn(stage.window()->contentItem(), name); }
    static QQuickItem *findIn(QQuickItem *root, const QString &name)
    {
        root->ensurePolished();
        if (!root->isVisible() || root->objectName() == name)
            return root->isVisible() ? root : nullptr;
        for (QQuickItem *child : root->childItems()) {
            if (QQuickItem *found = findIn(child, name))
                return found;
        }
        return nullptr;
    }
    void tap(const QString &name)
    {
        ASSERT_TRUE(find(name)) << qPrintable(name);
        Player::tap(find(name));
        wait(0.5);
    }

    Stage stage{{1080, 1920}};
};

TEST_F(TestersConsole, StartsTheModulesAfterTheTestersChoice)
{
    open();
    Player::photograph("testers-token");
    EXPECT_EQ(VGCore::Instance().Status(), InitializationStatus::NOT_INITIALIZED);
    EXPECT_EQ(FrameLoop::instance().timeScale(), 0);

    VGQASharedVarManager::SetString("api_token", "secret-token");
    open();
    ASSERT_TRUE(find("qaSubmit"));
    tap("qa-c");
    tap("qa-b"); // takes the place of the other cohort
    tap("qa-a");
    Player::photograph("testers-values");
    tap("qaSubmit");
    EXPECT_EQ(Client::GetEnabledVariableIds(), QStringList({"b", "a"}));
    EXPECT_EQ(VGCore::Instance().Status(), InitializationStatus::NOT_INITIALIZED) << "from the next start on";

    open();
    EXPECT_FALSE(find("qaSubmit"));
    EXPECT_EQ(VGRemoteConfig::GetIntValue("GdprDisplay"), 1) << "as the chosen configuration says";
    EXPECT_EQ(FrameLoop::instance().timeScale(), 1);
    tap("qaExpand");
    Player::photograph("testers-menu");
    tap("qaPause");
    EXPECT_EQ(FrameLoop::instance().timeScale(), 0);
    tap("qaPause");
    EXPECT_EQ(FrameLoop::instance().timeScale(), 1);
    tap("qaDebug");
    tap("debugNext");
    Player::photograph("testers-debug");
    EXPECT_FALSE(VGDebugConsole::Instance().PlainText().contains("secret-token"));
    EXPECT_TRUE(VGDebugConsole::Instance().PlainText().contains("Loading screen completed"));
}

TEST_F(TestersConsole, ARefusedTokenStartsNothing)
{
    Pelmora::Platform::Local::web().pages["/v1/abtests"].status = 401;
    VGQASharedVarManager::SetString("api_token", "wrong");
    open();
    EXPECT_TRUE(find("qaSubmitToken"));
    EXPECT_EQ(VGCore::Instance().Status(), InitializationStatus::NOT_INITIALIZED);

    QFile::remove(dataDirectory() + "/Services/CompanionApp.json");
    open();
    EXPECT_FALSE(find("qaSubmitToken")) << "an ordinary start";
    EXPECT_NE(VGCore::Instance().Status(), InitializationStatus::NOT_INITIALIZED);
}

TEST_F(TestersConsole, SortsWhatThereIsToChooseFrom)
{
    Client::SaveAllVariables(QString::fromUtf8(Pelmora::Platform::Local::web().pages["/v1/abtests"].body));
    Client::SaveLiveVariables(R"([{"id":"a"},{"id":"unknown"}])");
    VGQAManualConfigController controller;
    controller.LoadCachedRemoteVariables();
    ASSERT_EQ(controller.GroupedConfigs.size(), 2);
    EXPECT_EQ(controller.GroupedConfigs[0].first, "Global");
    ASSERT_EQ(controller.ABTests.size(), 1);
    EXPECT_EQ(controller.ABTests[0].second[0].title, "Blue") << "a running cohort comes first";

    controller.SetToLiveVariables();
    controller.Submit();
    EXPECT_EQ(GetRCVariablesSetting(), Client::GetLiveVariables());
    controller.OnCohortToggleChanged("b", true);
    EXPECT_FALSE(controller.IsLiveMode);
    controller.Submit();
    const QString chosen = GetRCVariablesSetting();
    EXPECT_LT(chosen.indexOf("Prices"), chosen.indexOf("Blue"));
    EXPECT_FALSE(chosen.contains("Red"));
}

TEST_F(TestersConsole, ReadsTheCompanionsVariables)
{
    EXPECT_EQ(readSharedVariables("a=1\nb=x=y\n\nc"), (QMap<QString, QString>{{"a", "1"}, {"b", "x=y"}}));
    for (const auto &[value, expected] : {std::pair("1", true), std::pair("TRUE", true), std::pair("yes", false)}) {
        VGQASharedVarManager::SetString("flag", value);
        EXPECT_EQ(VGQASharedVarManager::GetBool("flag", !expected), expected) << value;
    }
    EXPECT_TRUE(VGQASharedVarManager::GetBool("absent", true));
}

} // namespace
