/*
 * Checks that saved files survive a kill before a write, and that a group of changes takes effect
 * wholly or not at all. The fixture moves the data directory to a temporary folder, and SaveAsOne
 * groups the saves made during its lifetime. After an interruption, finishSaves() has to run
 * before the files are read, because it completes or drops the unfinished group.
 */
#include "Engine/Saves.h"

#include "Engine/Device.h"
#include "Engine/Files.h"
#include "Engine/FrameLoop.h"
#include "Engine/Preferences.h"
#include "Support/KilledPlayer.h"

#include <gtest/gtest.h>

#include <QDir>
#include <QTemporaryDir>

using namespace Engine;

class SavesTest : public testing::Test
{
protected:
    void SetUp() override
    {
        // The directory comes first because the next two calls work in it. Preferences are shared
        // between tests, so they are loaded again from the new folder.
        ASSERT_TRUE(setDataDirectory(m_folder.path()));
        finishSaves();
        Preferences::instance().load();
    }

    static QString path(const char *name) { return dataDirectory() + '/' + name; }
    static bool save(const char *name, const QByteArray &content)
    {
        // The content is captured by value, so the function can still be called after save() has
        // returned, as a group needs.
        return saveFile(path(name), [content] { return content; });
    }
    static QByteArray saved(const char *name) { return readFile(path(name)).value_or("(none)"); }

private:
    QTemporaryDir m_folder;
};

TEST_F(SavesTest, AChangeOfSeveralFilesIsThereWhollyOrNotAtAll)
{
    save("wallet", "40 gems");
    save("folder/rows", "6 rows");
    save("offer", "open");
    const auto buy = [] {
        Preferences::instance().load();
        const SaveAsOne together;
        // The later save of the same file in this group replaces this one, so the wallet counts as
        // one write and "none yet" must not turn up on disk.
        save("wallet", "none yet");
        {
            // The end of the inner group must not write anything yet, because the outer one is
            // still open.
            const SaveAsOne nested;
            save("folder/rows", "8 rows");
            removeSavedFile(path("offer"));
        }
        Preferences::instance().setInt(QStringLiteral("bought"), 1);
        save("wallet", "0 gems");
    };
    int done = 0;
    const int writes = killBeforeEachWrite(buy, [&](int write) {
        finishSaves();
        Preferences::instance().load();
        const bool isBought = saved("wallet") == "0 gems";
        done += isBought;
        EXPECT_EQ(saved("wallet"), isBought ? "0 gems" : "40 gems") << write;
        EXPECT_EQ(saved("folder/rows"), isBought ? "8 rows" : "6 rows") << write;
        EXPECT_EQ(saved("offer"), isBought ? "(none)" : "open") << write;
        EXPECT_EQ(Preferences::instance().getInt(QStringLiteral("bought")), isBought) << write;
        EXPECT_FALSE(QFile::exists(path("Unfinished.json")));
    });
    EXPECT_EQ(writes, 6) << "a journal, four files, and the journal goes";
    // Killed before write 1, the journal, nothing has changed. Killed before writes 2 to 6, the
    // purchase is completed by finishSaves(), which makes 5, and the run without a kill makes 6.
    EXPECT_EQ(done, 6) << "from the journal on the change is made";
}

TEST_F(SavesTest, OneFileCostsOneWrite)
{
    EXPECT_EQ(killBeforeEachWrite([] { save("wallet", "1"); }, [](int) {}), 1);
    const auto together = [] {
        const SaveAsOne change;
        save("wallet", "1");
        save("wallet", "2");
    };
    // With just one file in the group, no journal is needed, and the two saves become one write.
    EXPECT_EQ(killBeforeEachWrite(together, [](int) {}), 1);
}

TEST_F(SavesTest, WhatCouldNotBeWrittenTogetherIsTriedAgainTogether)
{
    save("wallet", "40 gems");
    ASSERT_TRUE(QDir().mkpath(path("rows.new"))); // a folder, so the file can't be written
    {
        const SaveAsOne together;
        save("wallet", "0 gems");
        save("rows", "8 rows");
    }
    EXPECT_EQ(saved("wallet"), "40 gems");
    EXPECT_TRUE(save("other", "goes on"));
    // The wallet still belongs to the group that failed, so its new content waits with the rows
    // instead of going to disk alone. Once the folder is gone, retrySaves() writes "5 gems" and "8
    // rows" together.
    EXPECT_FALSE(save("wallet", "5 gems"));
    EXPECT_FALSE(retrySaves());
    EXPECT_EQ(saved("wallet"), "40 gems");

    ASSERT_TRUE(QDir().rmdir(path("rows.new")));
    EXPECT_TRUE(retrySaves());
    EXPECT_EQ(saved("wallet"), "5 gems");
    EXPECT_EQ(saved("rows"), "8 rows");
}

TEST_F(SavesTest, AChangeCutOffByALossOfPowerIsLeftOut)
{
    save("wallet", "40 gems");
    writeFile(path("wallet.new"), "0 gems");
    writeFile(path("rows.new"), "");
    // The journal gives 6 for both files. "0 gems" has 6 bytes but rows.new is empty, so the group
    // is incomplete and the wallet keeps its old content too.
    writeFile(path("Unfinished.json"), R"({"wallet":6,"rows":6})");
    finishSaves();
    EXPECT_EQ(saved("wallet"), "40 gems");
    EXPECT_EQ(saved("rows"), "(none)");
    EXPECT_FALSE(QFile::exists(path("Unfinished.json")));
}
