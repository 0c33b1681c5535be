#include "Support/ThisTestAgain.h"

#include <gtest/gtest.h>

#include <QProcessEnvironment>

#include <vector>

#include <spawn.h>

// Spawned, since a fork would have to mark all memory of the game and its sanitizers.
pid_t playThisTestAgain(const QMap<QString, QString> &settings)
{
    QProcessEnvironment environment = QProcessEnvironment::systemEnvironment();
    for (const auto &[name, value] : settings.asKeyValueRange())
        environment.insert(name, value);
    for (const char *part : {"GTEST_TOTAL_SHARDS", "GTEST_SHARD_INDEX"}) // it plays this one test, whatever runs here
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
    // In a group of its own: one that has a frozen member is hung up when the shell that started it goes.
    posix_spawnattr_t apart;
    posix_spawnattr_init(&apart);
    posix_spawnattr_setflags(&apart, POSIX_SPAWN_SETPGROUP);
    pid_t player = -1;
    posix_spawn(&player, "/proc/self/exe", nullptr, &apart, pointersTo(arguments).data(), pointersTo(variables).data());
    posix_spawnattr_destroy(&apart);
    return player;
}
