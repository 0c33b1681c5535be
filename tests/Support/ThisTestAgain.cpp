#include "Support/ThisTestAgain.h"

#include <gtest/gtest.h>

#include <QProcessEnvironment>

#include <vector>

#include <spawn.h>

// Uses spawn instead of fork, which is slow because of the memory that the game and its sanitizers use.
pid_t playThisTestAgain(const QMap<QString, QString> &settings)
{
    QProcessEnvironment environment = QProcessEnvironment::systemEnvironment();
    for (const auto &[name, value] : settings.asKeyValueRange())
        environment.insert(name, value);
    // With these variables, the new process might skip the test.
    for (const char *part : {"GTEST_TOTAL_SHARDS", "GTEST_SHARD_INDEX"})
        environment.remove(part);
    QByteArrayList variables;
    for (const QString &variable : environment.toStringList())
        variables.append(variable.toLocal8Bit());
    const testing::TestInfo *test = testing::UnitTest::GetInstance()->current_test_info();
    QByteArrayList arguments{"player", QByteArray("--gtest_filter=") + test->test_suite_name() + '.' + test->name(),
                             "--gtest_brief=1"};
    const auto pointersTo = [](QByteArrayList &texts) {
        std::vector<char *> pointers;
        for (QByteArray &text : texts)
            pointers.push_back(text.data());
        pointers.push_back(nullptr);
        return pointers;
    };
    // The new process gets its own process group. Otherwise, if the shell ends while the process is paused, the system
    // would hang up the whole group.
    posix_spawnattr_t apart;
    posix_spawnattr_init(&apart);
    posix_spawnattr_setflags(&apart, POSIX_SPAWN_SETPGROUP);
    pid_t player = -1;
    posix_spawn(&player, "/proc/self/exe", nullptr, &apart, pointersTo(arguments).data(), pointersTo(variables).data());
    posix_spawnattr_destroy(&apart);
    return player;
}
