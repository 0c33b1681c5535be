#include "BuildTools/AndroidManifestParser.h"
#include "BuildTools/FileUtils.h"
#include "BuildTools/GitProcess.h"
#include "BuildTools/ProjectUtils.h"
#include "BuildTools/VGToolsSettings.h"
#include "Engine/Files.h"

#include <gtest/gtest.h>

#include <QTemporaryDir>

#include <stdexcept>

using namespace Vantigo;

namespace {

class BuildToolsTest : public testing::Test
{
protected:
    QString path(const QString &name) const { return m_folder.filePath(name); }
    QString manifestAfter(const QString &before, const std::function<void(AndroidManifestParser &)> &change) const
    {
        const QString file = path("Plugins/Android/AndroidManifest.xml");
        writeFile(file, before.toUtf8());
        for (int i = 0; i < 2; ++i) { // the second run must not add anything
            AndroidManifestParser manifest(m_folder.path());
            change(manifest);
            EXPECT_TRUE(manifest.Save());
        }
        return QString::fromUtf8(*readFile(file));
    }

private:
    QTemporaryDir m_folder;
};

const QString Manifest = R"(<?xml version="1.0" encoding="utf-8"?>
<!-- Grüße 🎲 -->
<manifest xmlns:android="http://schemas.android.com/apk/res/android" package="a.b">
    <uses-permission android:name="android.permission.INTERNET" />
    <uses-permission android:name="com.google.android.gms.permission.AD_ID"/>
    <application android:label="Game">
        <activity android:name="Other"/>
        <activity android:name="Main">
            <intent-filter>
                <action android:name="android.intent.action.MAIN"/>
                <category android:name="android.intent.category.LAUNCHER"/>
            </intent-filter>
        </activity>
    </application>
</manifest>
)";

TEST_F(BuildToolsTest, AddsWhatIsMissingAndLeavesTheRestOfTheManifest)
{
    const QString permissions =
        manifestAfter(Manifest, [](AndroidManifestParser &manifest) { manifest.AddAllPermissions(); });
    EXPECT_EQ(permissions.count("<uses-permission"), 6);
    EXPECT_EQ(permissions, QString(Manifest).replace("    </application>\n", R"(    </application>
    <uses-permission android:name="com.google.android.finsky.permission.BIND_GET_INSTALL_REFERRER_SERVICE"/>
    <uses-permission android:name="android.permission.ACCESS_NETWORK_STATE"/>
    <uses-permission android:name="android.permission.ACCESS_WIFI_STATE"/>
    <uses-permission android:name="com.adjust.preinstall.READ_PERMISSION"/>
)"));

    const QString query =
        manifestAfter(Manifest, [](AndroidManifestParser &manifest) { manifest.AddQuery("com.vantigo.qa"); });
    EXPECT_EQ(query, QString(Manifest).replace("    </application>\n", R"(    </application>
    <queries>
        <package android:name="com.vantigo.qa"/>
    </queries>
)"));

    const QString link =
        manifestAfter(Manifest, [](AndroidManifestParser &manifest) { manifest.AddDeeplinkScheme("vgsdk"); });
    EXPECT_EQ(link, QString(Manifest).replace("            </intent-filter>\n", R"(            </intent-filter>
            <intent-filter>
                <action android:name="android.intent.action.VIEW"/>
                <category android:name="android.intent.category.DEFAULT"/>
                <category android:name="android.intent.category.BROWSABLE"/>
                <data android:scheme="vgsdk"/>
            </intent-filter>
)"));

    const QString provider =
        manifestAfter(Manifest, [](AndroidManifestParser &manifest) { manifest.AddFileProvider("paths"); });
    EXPECT_EQ(provider.count("<provider"), 1);
    EXPECT_TRUE(provider.contains(R"(android:resource="@xml/paths"/>
        </provider>
    </application>)"));
}

TEST_F(BuildToolsTest, AnUnsuitableManifestStaysUnchanged)
{
    const auto addAll = [](AndroidManifestParser &manifest) {
        manifest.AddAllPermissions();
        manifest.AddFileProvider("paths");
        manifest.AddDeeplinkScheme("vgsdk");
    };
    const QString withoutPrefix = "<manifest><application/></manifest>";
    EXPECT_EQ(manifestAfter(withoutPrefix, addAll), withoutPrefix);

    const QString broken = "<manifest>";
    ASSERT_TRUE(writeFile(path("Plugins/Android/AndroidManifest.xml"), broken.toUtf8()));
    AndroidManifestParser manifest(path(""));
    addAll(manifest);
    EXPECT_FALSE(manifest.AddPermission("android.permission.INTERNET"));
    EXPECT_FALSE(manifest.Save());
    EXPECT_EQ(readFile(manifest.appManifestPath), broken.toUtf8());
}

TEST_F(BuildToolsTest, MakesTheFolderOfAPath)
{
    EXPECT_TRUE(FileUtils::CreateDirectoryRecursively(path("a\\b\\file.txt")));
    EXPECT_TRUE(QFileInfo(path("a/b")).isDir());
    EXPECT_FALSE(QFileInfo::exists(path("a/b/file.txt")));
    EXPECT_TRUE(FileUtils::CreateDirectoryRecursively(path("c/v1.0/d/")));
    EXPECT_TRUE(QFileInfo(path("c/v1.0/d")).isDir());
    EXPECT_FALSE(FileUtils::CreateDirectoryRecursively(""));
    writeFile(path("file"), "");
    EXPECT_FALSE(FileUtils::CreateDirectoryRecursively(path("file/below/")));
}

TEST_F(BuildToolsTest, RunsGitCommandsInTheirOrder)
{
    GitProcess init("init -q .", path(""));
    GitProcess name("config user.name \"A Player\"", path(""));
    GitProcess read("config user.name", path(""));
    std::vector<bool> succeeded;
    for (GitProcess *command : {&init, &name, &read})
        command->OnThreadEnded.add([&](bool success) { succeeded.push_back(success); });
    int finished = 0;
    CustomThreadUtils::ExecuteAsync([&] { ++finished; }, {&init, &name, &read});
    EXPECT_EQ(succeeded, std::vector({true, true, true}));
    EXPECT_EQ(read.Run(), "A Player\n");

    GitProcess wrong("config no.such.key", path(""));
    wrong.OnThreadEnded.add([&](bool success) { succeeded.push_back(success); });
    GitProcess nowhere("status", path("missing"));
    EXPECT_THROW(nowhere.Run(), std::runtime_error);
    CustomThreadUtils::RunBackgroundThread([&] { ++finished; }, std::vector{&wrong, &nowhere}).join();
    EXPECT_FALSE(succeeded.back());
    EXPECT_EQ(finished, 2);
}

struct Step
{
    virtual ~Step() = default;
    virtual int number() const = 0;
};
template<int Factor>
struct Times : Step
{
    explicit Times(int value) : value(value) {}
    int number() const override { return Factor * value; }
    int value;
};

TEST_F(BuildToolsTest, KnowsTheTypesAndSettingsOfTheProject)
{
    ProjectUtils::registerType<Step, Times<2>, int>();
    ProjectUtils::registerType<Step, Times<3>, int>();
    const auto steps = ProjectUtils::GetEnumerableOfType<Step>(5);
    ASSERT_EQ(steps.size(), 2);
    EXPECT_EQ(steps[0]->number(), 10);
    EXPECT_EQ(steps[1]->number(), 15);
    ASSERT_TRUE(VGToolsSettings::settings());
    EXPECT_TRUE(VGToolsSettings::settings()->SetPrivacyInfo);
    endInstances();
}

} // namespace
