/*
 * Covers small helpers, from dates, versions and JSON to the popup and the screen that can cover a
 * game. The converters are checked by their results, and by the log where a failure should leave a
 * line. Tests of a flow over time prepare a web page or raise a callback, let time pass with
 * wait() and then look at what is shown. Settings, callbacks and web pages are reached through
 * static calls, so the order of the steps within a test matters.
 */
#include "Engine/Stage.h"
#include "Engine/Files.h"
#include "Modules/Analytics/VGAnalytics.h"
#include "Modules/Core/VGDBGameConfig.h"
#include "Modules/Core/VGMainSettings.h"
#include "Modules/Core/VantigoSDK.h"
#include "Modules/ModulesFixture.h"
#include "Modules/Monetization/VGMediation.h"
#include "Modules/Tools/AppstoreHandler.h"
#include "Modules/Tools/CacheFile.h"
#include "Modules/Tools/DateUtils.h"
#include "Modules/Tools/DeviceInfo.h"
#include "Modules/Tools/KeepAcrossScenes.h"
#include "Modules/Tools/SimpleFormatConverter.h"
#include "Modules/Tools/SimpleJsonHelpers.h"
#include "Modules/Tools/VGBuildInfo.h"
#include "Modules/Tools/VGLoadingScreen.h"
#include "Modules/Tools/VGNoInternetPopup.h"
#include "Modules/Tools/VersionUtils.h"
#include "Modules/Tools/WebUtils.h"
#include "Platform/Phone.h"
#include "Platform/Services.h"

#include <QQmlComponent>
#include <QQmlEngine>

using namespace Vantigo;

namespace {

using ToolsTest = ModulesFixture;

TEST_F(ToolsTest, DatesAreReadInEitherForm)
{
    const DateTime date(2024, 3, 15, 14, 5, 9, DateTime::Kind::Local);
    EXPECT_EQ(DateUtils::ToInvariant(date), "03/15/2024 14:05:09");
    EXPECT_EQ(DateUtils::ConvertInvariant("03/15/2024 14:05:09"), date);
    EXPECT_EQ(DateUtils::ConvertInvariant("2024-03-15T14:05:09"), date);
    EXPECT_EQ(DateUtils::ConvertInvariant({}), DateTime::minimum());
    // The calls above may log the same message, so the count starts here.
    log.clear();
    EXPECT_EQ(DateUtils::ConvertInvariant(""), DateUtils::ConvertSimple("?"));
    EXPECT_EQ(linesWith("Current date is not stored with InvariantCulture format!"), 1);
}

TEST_F(ToolsTest, TextsBecomeValuesOrTheFallback)
{
    EXPECT_EQ(SimpleFormatConverter::GetDoubleValue("1 234,5", 3), 1234.5);
    // A missing text is no failure: it gives 0 and not the fallback 3, and nothing is logged.
    EXPECT_EQ(SimpleFormatConverter::GetIntValue({}, 3), 0);
    EXPECT_TRUE(SimpleFormatConverter::GetBooleanValue("1"));
    EXPECT_TRUE(log.isEmpty());
    EXPECT_EQ(SimpleFormatConverter::GetDoubleValue("abc", 3), 3);
    EXPECT_FALSE(SimpleFormatConverter::GetBooleanValue("yes"));
    EXPECT_EQ(linesWith("[SimpleFormatConverter] failed to convert value"), 2);
}

TEST_F(ToolsTest, ReadsQueries)
{
    // The later a replaces the earlier one, the empty part between two & is skipped, c without =
    // gets an empty value, and only the first = separates "d e" from "x=y". The fragment after #
    // is left out.
    const OrderedMap<QString, QString> expected{{"a", "2"}, {"b", ""}, {"c", ""}, {"d e", "x=y"}};
    EXPECT_EQ(WebUtils::ParseQueryParams("https://play.test/?a=1&b=&c&&a=2&d%20e=x=y#end"), expected);
    EXPECT_TRUE(WebUtils::ParseQueryParams("https://play.test/").isEmpty());
}

TEST_F(ToolsTest, AFailedDownloadKeepsTheExistingFile)
{
    const QString path = Engine::dataDirectory() + "/download.txt";
    const auto download = [&](const QByteArray &body, int status) {
        Pelmora::Platform::Local::web().pages["/file"] = {.body = body, .status = status};
        // The path is a parameter and not a capture: the lambda object is gone when the coroutine
        // resumes, but parameters live on in the coroutine's frame.
        startTask(this,
                  [](QString to) -> Task<> { co_await WebUtils::DownloadFile("https://any.test/file", to); }(path));
        wait(1);
        return readFile(path).value_or("");
    };
    EXPECT_EQ(download("one", 200), "one");
    // Neither an error page nor an empty body may replace the file.
    EXPECT_EQ(download("<html>", 500), "one");
    EXPECT_EQ(download("", 200), "one");
    EXPECT_EQ(linesWith(QStringLiteral("[WebUtils] Downloaded data is null for '%1' (HTTP 200)").arg(path)), 1);
    EXPECT_EQ(download("two", 200), "two");
}

TEST_F(ToolsTest, TheGameIsCoveredWhileThereIsNoInternet)
{
    auto &page = Pelmora::Platform::Local::web().pages["/"];
    QStringList events;
    int shown = 0;
    VGAnalytics::Callbacks().OnSendDesignEventSimple.add(this, [&](const QString &id, float) { events.append(id); });
    VGNoInternetPopup &popup = VGNoInternetPopup::Instance();
    popup.ShowPopup = [&] { ++shown; };
    popup.HidePopup = [&] { shown = 0; };

    page.status = 500;
    // The popup isn't enabled yet, so a failed check only updates the state that VantigoSDK
    // reports.
    popup.CheckConnection();
    wait(100);
    EXPECT_FALSE(VantigoSDK::IsConnectedToInternet()) << "known whether or not the popup is wanted";
    EXPECT_EQ(shown, 0);

    // An override counts only for a key that is already registered. The popup acts on it once
    // remote config reports that it is ready.
    VGRemoteConfig::OverrideDefaultValue("VGNoInternetPopup", 1);
    VGRemoteConfig::Callbacks().OnInitialized.raise(true);
    wait(1);
    EXPECT_EQ(shown, 1);
    wait(31);
    EXPECT_EQ(shown, 2) << "looked again after half a minute";
    page.status = 200;
    popup.CheckConnectionManually();
    wait(1);
    EXPECT_EQ(shown, 0);
    EXPECT_TRUE(VantigoSDK::IsConnectedToInternet());
    // ShowPopup ran twice, but the displayed event was sent only once.
    EXPECT_EQ(events, QStringList({"NoInternetPopupDisplayed", "NoInternetPopupDisabledManually: True"}));
}

TEST_F(ToolsTest, TheReturnFromTheStoreIsLoggedOnce)
{
    AppstoreHandler::Instance().openAppInStore();
    EXPECT_EQ(linesWith("AppstoreHandler:: Appstore closed."), 0);
    // The first return ends the visit to the store, so the second one adds no line.
    emit FrameLoop::instance().resumed();
    emit FrameLoop::instance().resumed(); // from elsewhere
    EXPECT_EQ(linesWith("AppstoreHandler:: Appstore closed."), 1);
}

TEST_F(ToolsTest, KnowsTabletsAndSystems)
{
    // Pixels divided by density give inches: 1080 / 400 is 2.7 wide, 1600 / 240 about 6.7. The
    // last screen is 4.5 by 10 inches and still no tablet, so a long diagonal alone isn't enough.
    EXPECT_FALSE(isTabletScreen(1080, 1920, 400));
    EXPECT_TRUE(isTabletScreen(1600, 2560, 240));
    EXPECT_FALSE(isTabletScreen(1440, 3200, 320));
    EXPECT_EQ(osVersionIn("Android OS 14 / API-34"), "14");
    EXPECT_EQ(osVersionIn("Debian 12"), "Debian 12");
}

TEST_F(ToolsTest, FindsNodesAtAnyDepth)
{
    const RawJson json{R"({"a":{"deep":{"x":null}},"b":[{"x":"found"}]})"};
    // The x under a.deep comes first but is null, so the search goes on to b. The result is raw
    // JSON and keeps its quotes.
    EXPECT_EQ(SimpleJsonHelpers::FindNode(json, "x")->text, R"("found")");
    EXPECT_FALSE(SimpleJsonHelpers::FindNode(json, "y"));
    EXPECT_EQ(SimpleJsonHelpers::GetObjectFromJsonNode({"2.5"}), 2.5);
    EXPECT_EQ(SimpleJsonHelpers::GetObjectFromJsonNode({R"("2.5")"}), "2.5");

    QList<RawJson> list;
    SimpleJsonHelpers::AddObjectToJsonArray(list, "text");
    // Written as start and end, so start 2 and length 3 become [2,5]. The invalid date after it
    // adds nothing.
    SimpleJsonHelpers::AddObjectToJsonArray(list, {.start = 2, .length = 3});
    SimpleJsonHelpers::AddObjectToJsonArray(list, QDate());
    EXPECT_EQ(toJson(list), R"(["text",{"range":[2,5]}])");
}

TEST_F(ToolsTest, ACacheFileKeepsARecord)
{
    const CacheFile<VGDBModuleParameter> file(QStringLiteral("abc"));
    EXPECT_FALSE(file.Read());
    file.Create();
    file.Create();
    EXPECT_EQ(linesWith("abc.json already exist !"), 1);
    // Brace, quote and backslash inside the id must survive both the escaping and the indentation.
    file.Update({.id = "a{\"b\\", .value = "1"});
    EXPECT_EQ(file.Read()->id, "a{\"b\\");
    EXPECT_EQ(readFile(file.Path())->count('\n'), 7);
    // A missing file reads as nothing, but a damaged one throws.
    writeFile(file.Path(), "[");
    EXPECT_THROW(file.Read(), std::invalid_argument);
    EXPECT_EQ(indentedJson(R"({"a":[],"b":{"c":[1,2]}})", 4),
              "{\n    \"a\": [],\n    \"b\": {\n        \"c\": [\n            1,\n            2\n        ]\n    }\n}");
}

TEST_F(ToolsTest, ComparesVersionsByTheirNumbers)
{
    using Result = CompareVersionResult;
    // Parts are compared as numbers from left to right, so 10 beats 9, and 1.1.9 loses at its
    // second part. Only parts that both versions have are compared, so 2.0 equals 2.0.1. A part
    // that isn't a number doesn't make a difference either.
    const struct
    {
        const char *first;
        const char *second;
        Result result;
    } cases[] = {{"1.10", "1.9", Result::FirstIsGreater},
                 {"1.1.9", "1.2.0", Result::SecondIsGreater},
                 {"2.0", "2.0.1", Result::Equal},
                 {"1.a", "1.0", Result::Equal},
                 {"1.0", "", Result::Equal}};
    for (const auto &each : cases)
        EXPECT_EQ(VersionUtils::CompareVersions(each.first, each.second), each.result) << each.first;
    EXPECT_EQ(VersionUtils::GetLatest({"1.2", "1.10", "1.3"}), "1.10");
}

TEST_F(ToolsTest, RecognisesTestBuilds)
{
    VGMainSettings &settings = *VGMainSettings::settings();
    EXPECT_FALSE(VGBuildInfo::IsTestEnvironment());
    VGBuildInfo::Instance().testEnvironment = true;
    EXPECT_TRUE(VGBuildInfo::IsTestEnvironment());
    // The settings outrank the flag: the Amazon setup turns the result off, and the editor
    // platform turns it on again.
    settings.AmazonStoreSetup = true;
    EXPECT_FALSE(VGBuildInfo::IsTestEnvironment());
    settings.BuildPlatform = Platform::Editor;
    EXPECT_TRUE(VGBuildInfo::IsTestEnvironment());
}

TEST_F(ToolsTest, SortsTheModulesOfAGame)
{
    VGDBGameConfig config;
    config.modules = {{.id = "vg_core", .is_mandatory = true}, {.id = "a"}, {.id = "b", .is_mandatory = true}};
    config.modules[1].submodules = {{.id = "vg_core"}, {.id = "c", .parameters = {{.id = "key", .value = "secret"}}}};
    config.SortModules();
    config.RemoveParameterValues();
    // Mandatory modules come first, but vg_core goes last although it is mandatory. The submodule
    // vg_core moves behind c too, so c is now at index 0.
    EXPECT_EQ(config.modules[0].id + config.modules[1].id + config.modules[2].id, "bavg_core");
    EXPECT_EQ(config.modules[1].submodules[0].parameters[0].id, "key");
    EXPECT_TRUE(config.modules[1].submodules[0].parameters[0].value.isEmpty());
}

TEST_F(ToolsTest, TheLoadingScreenStaysUntilTheModulesHaveStarted)
{
    QStringList events;
    VGAnalytics::Callbacks().OnSendDesignEventSimple.add(this, [&](const QString &id, float) { events.append(id); });
    Stage stage({540, 1080});
    VGLoadingScreen *screen = nullptr;
    const auto open = [&] {
        QQmlComponent component(stage.qmlEngine());
        component.setData("import Game.Modules\nVGLoadingScreen { maxLoadingTime: 8 }", {});
        screen = qobject_cast<VGLoadingScreen *>(component.create());
        ASSERT_TRUE(screen) << component.errorString().toStdString();
        screen->setParentItem(stage.layer(Stage::Layer::Loading));
    };
    open();
    wait(7.9); // analytics waits for consent, which isn't asked for in this test
    EXPECT_TRUE(screen->isActive());
    // Makes 8.1 seconds in all, just past maxLoadingTime, which ends the wait for modules that
    // haven't finished.
    wait(0.2);
    EXPECT_FALSE(screen->isActive());
    wait(10);
    EXPECT_EQ(events.count("LoadingScreenCompleted"), 1);

    VGMediation::AddAppOpenCondition([] { return true; });
    open();
    wait(4.5);
    EXPECT_TRUE(screen->isActive()) << "an ad is due, and has not answered";
    VGMediation::Callbacks().AppOpen.OnFailedToLoad.raise();
    wait(8.2);
    EXPECT_FALSE(screen->isActive());
    open();
    // Allows 5 seconds for the ad and then the full 8 of maxLoadingTime, with a little to spare.
    wait(5 + 8.2);
    EXPECT_FALSE(screen->isActive()) << "an ad that never answers keeps nobody from playing";
    stage.clear();
}

TEST_F(ToolsTest, OnlyTheFirstObjectIsKeptAcrossScenes)
{
    // Set before the scene opens, because VGProductNameText puts this name in place of both THE
    // GAME in its label.
    QCoreApplication::setApplicationName("Tessaly");
    Stage stage({540, 1080});
    QQuickItem *layer = stage.layer(Stage::Layer::Scenes);
    const auto openScene = [&] {
        QQmlComponent component(stage.qmlEngine());
        component.setData(R"(import QtQuick
            import Game.Modules
            Item {
                KeepAcrossScenes { objectName: "kept" }
                VGProductNameText { label: note; Text { id: note; objectName: "note"; text: "THE GAME, THE GAME" } }
                VGVersionText { label: version; Text { id: version; objectName: "version" } }
            })",
                          {});
        auto *scene = qobject_cast<QQuickItem *>(component.create());
        EXPECT_TRUE(scene) << component.errorString().toStdString();
        scene->setParent(layer);
        scene->setParentItem(layer);
        wait(0.1);
        return scene;
    };
    QQuickItem *scene = openScene();
    EXPECT_EQ(scene->findChild<QObject *>("note")->property("text"), "Tessaly, Tessaly");
    EXPECT_EQ(scene->findChild<QObject *>("version")->property("text").toString(),
              Pelmora::Platform::services().phone->appVersion());
    // The kept object must have moved from the scene to the layer by now, or it would be destroyed
    // along with the scene.
    destroyItemNow(scene);
    const KeepAcrossScenes *kept = findChildView<KeepAcrossScenes>(layer);
    ASSERT_TRUE(kept);
    openScene();
    // findChildren() searches the whole tree, so a second object inside the new scene would be
    // counted too. The pointer shows that the first one stayed and not the newcomer.
    EXPECT_EQ(layer->findChildren<KeepAcrossScenes *>().size(), 1);
    EXPECT_EQ(findChildView<KeepAcrossScenes>(layer), kept);
    stage.clear();
}

} // namespace
