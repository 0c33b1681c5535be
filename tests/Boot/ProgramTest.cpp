#include "Engine/Files.h"
#include "Support/VirtualDisplay.h"

#include <gtest/gtest.h>

#include <QCoreApplication>
#include <QDir>
#include <QProcess>
#include <QTemporaryDir>

#include <memory>
#include <vector>

#include <unistd.h>

// Tests the program as players start it: with a display and Qt's own renderer.
namespace {

constexpr int LongestStart = 300'000; // milliseconds, even on a very busy machine

class Program : public QProcess
{
public:
    explicit Program(const QString &folder, const QStringList &arguments = {})
    {
        static const QByteArray display = startVirtualDisplay();
        QProcessEnvironment settings = QProcessEnvironment::systemEnvironment();
        settings.insert("DISPLAY", display);
        settings.insert("QT_QPA_PLATFORM", "xcb");
        settings.remove("QT_QUICK_BACKEND");
        setProcessEnvironment(settings);
        setProcessChannelMode(MergedChannels);
        setProgram(QCoreApplication::applicationDirPath() + "/tessaly");
        setArguments(QStringList{"--verbose", "--size", "360x640", "--data-dir", folder} + arguments);
    }
    ~Program() override
    {
        kill();
        waitForFinished();
    }

    void waitForText(const QByteArray &text)
    {
        while (!output().contains(text) && waitForReadyRead(LongestStart))
            ;
        ASSERT_TRUE(output().contains(text)) << output().right(5'000).constData();
    }
    const QByteArray &output() { return m_output += readAll(); }

private:
    QByteArray m_output;
};

class ProgramTest : public testing::Test
{
protected:
    // The data folder of a player who has finished the tutorials, so the menu is the first screen.
    QString phone(const QString &name, const QString &language = "English") const
    {
        const QString folder = m_folder.filePath(name), saves = folder + "/Pelmora/SaveData/";
        const QByteArray player = R"({"player_data":{"language":")" + language.toUtf8() + "\"}}";
        const QByteArray lessons =
            "{\"FtueTutorial_data_" + language.toLower().toUtf8() + R"(":{"endOfContent":true}})";
        EXPECT_TRUE(Engine::writeFile(saves + "Player_SaveData.json", player));
        EXPECT_TRUE(Engine::writeFile(saves + "FTUETutorial_SaveData.json", lessons));
        EXPECT_TRUE(Engine::writeFile(folder + "/Preferences.json", R"({"isGdrpAnswered":1,"hasGdprConsent":1})"));
        return folder;
    }

    const QTemporaryDir m_folder;
};

} // namespace

// All at the same time, so that each has to wait in places where it never waits alone.
TEST_F(ProgramTest, ReachesTheMenuInEveryLanguage)
{
    std::vector<std::unique_ptr<Program>> games;
    for (const QString &language : QDir(":/assets/Languages").entryList(QDir::Dirs)) {
        games.push_back(std::make_unique<Program>(phone(language, language)));
        games.back()->start();
    }
    EXPECT_EQ(games.size(), 10);
    for (const auto &game : games)
        game->waitForText("The menu takes taps");
    for (const auto &game : games) {
        EXPECT_FALSE(game->waitForFinished(500)) << "It ended by itself:\n" << game->output().right(5'000).constData();
    }
}

TEST_F(ProgramTest, AnotherStartCallsTheOpenGame)
{
    const QString folder = phone("phone");
    // Left behind by a game that was killed on another machine.
    ASSERT_TRUE(Engine::writeFile(folder + "/Playing.lock", "1\ntessaly\nold-computer\n\n\n"));
    for (const char *run : {"first", "after a kill"}) {
        SCOPED_TRACE(run);
        Program game(folder);
        game.start();
        game.waitForText("The menu takes taps");

        Program other(folder, {"https://elsewhere.example?challenge"});
        other.start();
        ASSERT_TRUE(other.waitForFinished(LongestStart));
        EXPECT_EQ(other.exitCode(), 0) << other.output().constData();
        game.waitForText("The link holds no challenge: https://elsewhere.example");
        game.kill();
        game.waitForFinished();
    }
}

TEST_F(ProgramTest, SavesOfAnotherUserAreLeftAlone)
{
    if (::geteuid() != 0)
        GTEST_SKIP() << "Only root can make them";
    constexpr uid_t OtherUser = 65'534;
    const QString folder = phone("phone"), save = folder + "/Pelmora/SaveData/Player_SaveData.json";
    for (const QString &path :
         {m_folder.path(), folder, folder + "/Preferences.json", folder + "/Pelmora", folder + "/Pelmora/SaveData"})
        ASSERT_EQ(::chown(qPrintable(path), OtherUser, OtherUser), 0);
    const auto saved = Engine::readFile(save);
    const auto startAsOther = [](Program &game) {
        game.setChildProcessModifier([] { [[maybe_unused]] const int failed = ::setuid(OtherUser); });
        game.start();
    };

    Program fromDesktop(folder, {"--from-desktop"});
    startAsOther(fromDesktop);
    EXPECT_FALSE(fromDesktop.waitForFinished(3'000)) << "no window tells why";
    EXPECT_FALSE(fromDesktop.output().contains("error")) << fromDesktop.output().constData();

    Program game(folder);
    startAsOther(game);
    ASSERT_TRUE(game.waitForFinished(LongestStart));
    EXPECT_EQ(game.exitCode(), 2);
    EXPECT_TRUE(game.output().contains(save.toUtf8() + " cannot be read")) << game.output().constData();
    EXPECT_EQ(Engine::readFile(save), saved);
}

TEST_F(ProgramTest, DrawsInSoftwareWithoutOpenGl)
{
    const auto startWithoutDriver = [](Program &game) {
        QProcessEnvironment settings = game.processEnvironment();
        settings.insert("LIBGL_DRIVERS_PATH", "/none");
        game.setProcessEnvironment(settings);
        game.start();
    };
    Program game(phone("phone")), problem("/proc/closed", {"--from-desktop"});
    startWithoutDriver(game);
    startWithoutDriver(problem);
    game.waitForText("The menu takes taps");
    EXPECT_FALSE(game.waitForFinished(1'000)) << game.output().right(5'000).constData();
    EXPECT_FALSE(problem.waitForFinished(3'000)) << problem.output().constData();
}
