/*
 * Checks the reading and replacing of files, and the preferences that are kept in one of them.
 * Each test works in a temporary folder that SetUp() makes the data directory; Preferences is
 * shared by the whole process, so it is loaded again from there to start empty. TearDown() puts
 * the former directory back before the folder is deleted with the fixture.
 */
#include "Engine/Files.h"
#include "Engine/FrameLoop.h"
#include "Engine/Log.h"
#include "Engine/Preferences.h"

#include <QDir>
#include <QFile>
#include <QTemporaryDir>

#include <gtest/gtest.h>

#include <csignal>
#include <sys/wait.h>
#include <unistd.h>

using namespace Engine;

namespace {

class FilesTest : public testing::Test
{
protected:
    void SetUp() override
    {
        ASSERT_TRUE(setDataDirectory(m_folder.path()));
        Preferences::instance().load();
    }
    void TearDown() override
    {
        // The listener may refer to variables of a test body that has ended.
        setLogListener({});
        setDataDirectory(m_before);
    }
    QString path(const char *name) const { return m_folder.filePath(QString::fromLatin1(name)); }

private:
    const QString m_before = dataDirectory();
    QTemporaryDir m_folder;
};

} // namespace

TEST_F(FilesTest, ReplacesWholeFiles)
{
    EXPECT_FALSE(readFile(path("a/b/file")));
    EXPECT_TRUE(writeFile(path("a/b/file"), "a longer text"));
    EXPECT_TRUE(writeFile(path("a/b/file"), "short"));
    EXPECT_EQ(readFile(path("a/b/file")), "short");
    // No temporary file may be left beside the result.
    EXPECT_EQ(QDir(path("a/b")).entryList(QDir::Files).size(), 1);
}

TEST_F(FilesTest, ReportsWhatCannotBeWritten)
{
    QStringList errors;
    setLogListener([&](LogLevel level, const QString &message) {
        if (level == LogLevel::Error)
            errors.append(message);
    });
    ASSERT_TRUE(writeFile(path("file"), "kept"));
    // A plain file can't contain another, so there is no place for this one.
    EXPECT_FALSE(writeFile(path("file/below"), "x"));
    EXPECT_EQ(errors.size(), 1);
    EXPECT_EQ(readFile(path("file")), "kept");
    EXPECT_FALSE(setDataDirectory(path("file/below")));
    EXPECT_FALSE(setDataDirectory(QString()));
    EXPECT_FALSE(readFile(dataDirectory()));
}

// The system may kill the game at any moment, even while it is saving.
TEST_F(FilesTest, SurvivesBeingKilledWhileWriting)
{
    // The contents differ in length and letter, so that a file cut short or mixed from both equals
    // neither.
    const QByteArray contents[] = {QByteArray(300'000, 'a'), QByteArray(200'000, 'b')};
    ASSERT_TRUE(writeFile(path("save"), contents[0]));
    for (int round = 0; round < 20; ++round) {
        const pid_t writer = fork();
        ASSERT_GE(writer, 0);
        // The child writes until it is killed and never returns to the test framework.
        if (writer == 0) {
            for (int turn = 0;; ++turn)
                writeFile(path("save"), contents[turn % 2]);
        }
        // From 1 ms to about 8 ms, 371 µs more each round, so that the kill hits different moments
        // of the writing.
        usleep(useconds_t(1'000 + round * 371));
        kill(writer, SIGKILL);
        // Until the child has ended, it could still change the file that is read next.
        waitpid(writer, nullptr, 0);
        const std::optional<QByteArray> found = readFile(path("save"));
        ASSERT_TRUE(found == contents[0] || found == contents[1]) << "round " << round;
    }
}

TEST_F(FilesTest, PreferencesKeepTheirTypes)
{
    Preferences &preferences = Preferences::instance();
    preferences.setInt(QStringLiteral("count"), -3);
    preferences.setFloat(QStringLiteral("volume"), 1);
    preferences.setFloat(QStringLiteral("tiny"), 1e-30f);
    preferences.setText(QStringLiteral("name"), QStringLiteral("12"));
    preferences.setInt(QStringLiteral("gone"), 1);
    preferences.remove(QStringLiteral("gone"));
    preferences.saveNow();
    // Clears the values in memory; load() then brings back those that saveNow() wrote.
    preferences.removeAll();
    EXPECT_FALSE(preferences.has(QStringLiteral("count")));

    preferences.load();
    EXPECT_EQ(preferences.getInt(QStringLiteral("count")), -3);
    EXPECT_EQ(preferences.getFloat(QStringLiteral("volume")), 1);
    EXPECT_EQ(preferences.getFloat(QStringLiteral("tiny")), 1e-30f);
    EXPECT_EQ(preferences.getText(QStringLiteral("name")), u"12");
    // It was saved as a float, even though its value is whole, so it isn't an int and the default
    // comes back.
    EXPECT_EQ(preferences.getInt(QStringLiteral("volume"), 7), 7);
    EXPECT_FALSE(preferences.has(QStringLiteral("gone")));
}

TEST_F(FilesTest, PreferencesAreSavedWhenTheGamePauses)
{
    Preferences::instance().setInt(QStringLiteral("count"), 1);
    EXPECT_FALSE(readFile(path("Preferences.json")));
    emit FrameLoop::instance().paused();
    EXPECT_EQ(readFile(path("Preferences.json")), R"({"count":1})");
}

TEST_F(FilesTest, PreferencesKeepABrokenFileBeside)
{
    const QByteArray broken = R"({"count":3,"volume":)";
    ASSERT_TRUE(writeFile(path("Preferences.json"), broken));
    Preferences::instance().load();
    Preferences::instance().setInt(QStringLiteral("other"), 1);
    Preferences::instance().saveNow();
    // The broken text is kept whole under .bad, while what stands before the break is saved again:
    // count survives, volume had no value yet.
    EXPECT_EQ(readFile(path("Preferences.json.bad")), broken);
    EXPECT_EQ(readFile(path("Preferences.json")), R"({"count":3,"other":1})");

    QFile::remove(path("Preferences.json"));
    QFile::remove(path("Preferences.json.bad"));
    ASSERT_TRUE(QDir().mkpath(path("Preferences.json"))); // a folder, which can't be read as a file
    Preferences::instance().load();
    EXPECT_TRUE(QFileInfo(path("Preferences.json.bad")).isDir());
    EXPECT_FALSE(QFile::exists(path("Preferences.json")));
}
