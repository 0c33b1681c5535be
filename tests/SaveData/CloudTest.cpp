/*
 * Checks which progress wins when the data on a device meets the data in the cloud. A device is a
 * data folder: startOn() selects one, starts the game on it, signs in and merges, while the
 * services keep the cloud's contents across the change. Tests change values through the handlers
 * and upload them, or put cloud contents in place themselves, with store() or directly in
 * StoredRemoteData. The number from sent() mostly serves as the marker that tells whose progress
 * is in use. Latency and failures are set on the shared network() before the request that they
 * concern.
 */
#include "Engine/Preferences.h"
#include "Platform/Accounts.h"
#include "Platform/CloudSave.h"
#include "SaveData/Cloud/CloudSaveController.h"
#include "SaveData/DailyDataHandler.h"
#include "SaveData/EndlessDataHandler.h"
#include "SaveData/FtueTutorialDataHandler.h"
#include "SaveData/HintsDataHandler.h"
#include "SaveData/LinkedDevicesDataHandler.h"
#include "SaveData/ModesDataHandler.h"
#include "SaveData/NormalModeDataHandler.h"
#include "SaveData/PlayerDataHandler.h"
#include "SaveData/PlayerStatsDataHandler.h"
#include "SaveData/SocialChallengeDataHandler.h"
#include "SaveData/WordRunDataHandler.h"
#include "SaveDataFixture.h"

using Platform::Failure;
using Platform::Local::network;

namespace {

// An account that is used on two devices. Each device has its own folder, and so do the services.
class CloudTest : public SaveDataFixture
{
protected:
    // The fixture's own set-up comes first, because connectAccount() needs its manager. If the
    // sign-in fails, the assertion also keeps the test's body from running.
    void SetUp() override
    {
        SaveDataFixture::SetUp();
        ASSERT_TRUE(answerOf(Platform::services().accounts->signInAnonymously()));
        connectAccount("Zphone");
    }

    // Answers the controller's questions about the account in place of the game. The callbacks
    // outlive this call, so the device's name is captured as a copy.
    void connectAccount(const QString &device)
    {
        CloudSaveContext &context = manager->CloudSaveController->Context;
        context.IsLinkedWithAnyProvider = [] { return true; };
        context.GetAuthUsername = [device] { return device; };
        context.GameLoaded = [] { return true; };
    }

    // Starts the game on a device, signs in and merges, as start-up does.
    void startOn(const QString &folder, const QString &device)
    {
        // The folder has to be chosen before start(), which then finds this device's files, and
        // the context has to be filled before the login. The merge runs as a task and gets one
        // second: with a slow network, this method returns before the merge is done.
        setDataDirectory(folder);
        start();
        connectAccount(device);
        manager->HandleUserLogin(true);
        startTask(manager.get(), manager->ConsolidateWhenLoaded());
        wait(1);
    }

    int sent() const { return manager->SocialChallengeDataHandler->GetChallengesSent(); }

    // Writes to the cloud without the manager, so a test decides alone which items and which mark
    // are there.
    bool store(const SaveTexts &items) { return bool(answerOf(Platform::services().cloudSave->forceSave(items))); }
    // The minute must have one digit, because the text already contains the zero before it: 2
    // gives 00:02:00. A higher minute makes a later version.
    static QByteArray earlierMark(int minute) // as earlier versions of the game wrote it
    {
        return R"({"account":")" + Platform::services().accounts->playerId().toUtf8() +
               R"(","version":"2027-01-01T00:0)" + QByteArray::number(minute) + R"(:00Z","device":"Zold"})";
    }

    // The second device. The first one is m_device from the fixture. The folder is deleted with
    // the test, so no progress gets into the next one.
    QTemporaryDir m_tablet;
};

} // namespace

TEST_F(CloudTest, ProgressFollowsTheAccount)
{
    manager->SocialChallengeDataHandler->SetChallengesSent(5);
    manager->PlayerStatsDataHandler->AddNewLinkedDeviceID("Zphone");
    EXPECT_TRUE(answerOf(manager->PushLocalDataToCloudSave()));

    // A new device takes over the progress in the cloud, even if it has already saved something.
    setDataDirectory(m_tablet.path());
    start();
    connectAccount("Ztablet");
    // A value of its own, 1, shows that the cloud's 5 replaces what the new device has saved.
    manager->SocialChallengeDataHandler->SetChallengesSent(1);
    manager->HandleUserLogin(true);
    startTask(manager.get(), manager->ConsolidateWhenLoaded());
    wait(1);
    EXPECT_EQ(sent(), 5);

    // The tablet makes progress and is now last in the list. The phone takes it over at its next start.
    manager->PlayerStatsDataHandler->AddNewLinkedDeviceID("Ztablet");
    // The phone's own folder still has 5, so the 8 that it shows after its start can only come
    // from the cloud.
    manager->SocialChallengeDataHandler->SetChallengesSent(8);
    answerOf(manager->PushLocalDataToCloudSave());
    startOn(m_device.path(), "Zphone");
    EXPECT_EQ(sent(), 8);

    // A device that saved after its last upload keeps its own progress.
    startOn(m_tablet.path(), "Ztablet");
    // This 9 is saved but not uploaded. The cloud still has 8, which must not come back at the
    // restart.
    manager->SocialChallengeDataHandler->SetChallengesSent(9);
    startOn(m_tablet.path(), "Ztablet");
    EXPECT_EQ(sent(), 9);
}

TEST_F(CloudTest, FailedRequestsLoseNothing)
{
    struct Case
    {
        const char *what;
        QList<std::pair<QString, Failure>> failures;
        bool stored;   // the result of the upload
        int requests;  // for the upload's two parts
        bool finished; // the upload logged its last line
    };
    const Failure limit{Failure::Kind::RateLimit, "slow down", 0}, fault{Failure::Kind::Unexpected, "fault", 0};
    // A rate limit costs only the piece that it hits: the second one is still sent and the upload
    // reaches its end, but the result is false. An unexpected failure stops the upload after the
    // first request.
    const Case cases[] = {
        {"all well", {}, true, 2, true},
        {"first piece refused", {{"CloudSave.forceSave", limit}}, false, 2, true},
        {"a fault ends it", {{"CloudSave.forceSave", fault}}, false, 1, false},
    };
    // Grows by 24 in a round, so no value occurs twice. The English streak for length 4 is 101,
    // then 125, then 149.
    int reached = 100;
    for (const Case &each : cases) {
        SCOPED_TRACE(each.what);
        for (const char *language : {"English", "Russian", "Korean"}) { // more items than fit in one request
            for (const int length : {4, 5, 6, 7})
                manager->DailyDataHandler->SetMaxStreak(language, length, ++reached);
            manager->EndlessDataHandler->SetCurrentLevel(language, ++reached);
            manager->FtueTutorialDataHandler->SetCurrentLevel(language, ++reached);
            manager->WordRunDataHandler->SaveBestLevelReached(language, ++reached);
            manager->NormalModeDataHandler->SaveBestLevelReached(language, ++reached);
        }
        log.clear();
        network().requests.clear();
        for (const auto &[request, failure] : each.failures)
            network().failNext(request, failure);
        // Makes the sync time of the previous round at least a minute old. The check for less than
        // 6 seconds at the end of the loop then proves that this upload has set it anew, even when
        // it failed.
        wait(60);
        EXPECT_EQ(answerOf(manager->PushLocalDataToCloudSave()), each.stored);
        EXPECT_EQ(network().requests.count("CloudSave.forceSave"), each.requests);
        EXPECT_EQ(log.contains("Data has been saved to Cloud Save"), each.finished);
        EXPECT_LT((localNow() - manager->MainDataHandler->GetLastCloudSaveSyncDateTime()).totalSeconds(), 6);
    }

    CloudSaveController &cloud = *manager->CloudSaveController;
    network().failNext("CloudSave.loadAll", fault);
    EXPECT_FALSE(answerOf(cloud.CacheRemoteData()));
    EXPECT_TRUE(cloud.StoredRemoteData); // the previous one
    // Unlike the fault above, a rate limit counts as an answer, but one without data: the call
    // succeeds and the cached data is gone.
    network().failNext("CloudSave.loadAll", limit);
    EXPECT_TRUE(answerOf(cloud.CacheRemoteData()));
    EXPECT_FALSE(cloud.StoredRemoteData);
    // Without cached data, neither merging nor overwriting may touch the local progress. The last
    // round left 149 here, and a reset value would be below 100.
    manager->ConsolidateLocalAndRemoteData();
    manager->OverwriteLocalDataWithRemoteData();
    EXPECT_GT(manager->DailyDataHandler->GetMaxStreak("English", 4), 100);
}

// Another account signs in between two requests.
TEST_F(CloudTest, AnUploadNeverEndsInAnotherAccount)
{
    for (const char *language : {"English", "Russian", "Korean"}) {
        for (const int length : {4, 5, 6, 7})
            manager->DailyDataHandler->SetMaxStreak(language, length, 2);
    }
    Platform::Accounts &accounts = *Platform::services().accounts;
    // With a latency of one second, these times lie in the middle of a request and not on the
    // border between two. The account thus changes during the first, second, third or fourth
    // second of the upload.
    for (const double after : {0.5, 1.5, 2.5, 3.5}) {
        SCOPED_TRACE(after);
        network().latency = 1;
        // The upload is only started here. Waiting for its answer would leave no moment in which
        // to change the account.
        manager->StartPush();
        wait(after);
        accounts.signOut();
        accounts.clearSession();
        network().latency = 0;
        ASSERT_TRUE(answerOf(accounts.signInAnonymously()));
        // Gives what is left of the upload time to arrive. The new account has stored nothing
        // itself, so any item found in it would come from the old one.
        wait(10);
        EXPECT_TRUE(answerOf(Platform::services().cloudSave->loadAll()).value.isEmpty());
    }
}

// Data from earlier versions, which may still be in use on another phone.
TEST_F(CloudTest, EarlierCloudContentsAreRead)
{
    // The minute has one digit here too. The inner quotes belong to the value, which is stored as
    // a JSON string.
    const auto time = [](int minute) { // of the upload
        return std::pair(QString("last_remote_sync_datetime"),
                         QStringLiteral("\"2026-01-01T00:0%1:00+01:00\"").arg(minute).toUtf8());
    };
    ASSERT_TRUE(store({{"social_challenge", R"({"challengesSentCount":3})"}, time(1)}));
    startOn(m_tablet.path(), "Ztablet");
    EXPECT_EQ(sent(), 3) << "without a mark";
    ASSERT_TRUE(store({{"social_challenge", R"({"challengesSentCount":2})"},
                       {"player_stats_data", R"({"allLinkedDeviceIDs":["Ztablet","Zphone"]})"},
                       time(2)}));
    // The first start takes 2 from the cloud, and 3 is then saved locally. The second start keeps
    // this 3 although the cloud still has 2, and the third keeps 4 in the same way.
    for (const int count : {2, 3, 4}) { // nothing is uploaded in between
        startOn(m_tablet.path(), "Ztablet");
        EXPECT_EQ(sent(), count);
        manager->SocialChallengeDataHandler->SetChallengesSent(count + 1);
    }
    // The tablet has 5 by now, but the upload time has moved from minute 2 to minute 3, so the
    // cloud's 9 wins.
    ASSERT_TRUE(store({{"social_challenge", R"({"challengesSentCount":9})"}, time(3)}));
    startOn(m_tablet.path(), "Ztablet");
    EXPECT_EQ(sent(), 9) << "the phone has gone on";
    ASSERT_TRUE(store({{"social_challenge", R"({"challengesSentCount":4})"}, {"cloud_sync", earlierMark(1)}}));
    startOn(m_device.path(), "Zphone");
    EXPECT_EQ(sent(), 4);
    manager->SocialChallengeDataHandler->SetChallengesSent(5);
    EXPECT_TRUE(answerOf(manager->PushLocalDataToCloudSave()));
    // Now both sides have gone on: the phone has uploaded 5, and the earlier version has put 6 in
    // its place. The phone keeps its 5 and reports the other progress, and 6 arrives only when the
    // local data is overwritten on request.
    ASSERT_TRUE(store({{"social_challenge", R"({"challengesSentCount":6})"}, {"cloud_sync", earlierMark(2)}}));
    startOn(m_device.path(), "Zphone");
    EXPECT_EQ(sent(), 5);
    EXPECT_TRUE(manager->HasOtherProgressInCloud) << "the earlier version couldn't read the upload that it replaced";
    manager->OverwriteLocalDataWithRemoteData();
    EXPECT_EQ(sent(), 6);
}

// The game was updated on one phone only. The other one reads the items whose names begin with the version in the mark,
// or those outside of any set.
TEST_F(CloudTest, AnEarlierVersionKeepsItsProgress)
{
    manager->SocialChallengeDataHandler->SetChallengesSent(5);
    answerOf(manager->PushLocalDataToCloudSave());
    startOn(m_tablet.path(), "Ztablet");
    startOn(m_device.path(), "Zphone");
    manager->SocialChallengeDataHandler->SetChallengesSent(6);
    answerOf(manager->PushLocalDataToCloudSave());

    // These steps replace startOn(), which would also download and merge. The cached data has to
    // be what the earlier version would read.
    setDataDirectory(m_tablet.path());
    start();
    connectAccount("Ztablet");
    const SaveTexts stored = answerOf(Platform::services().cloudSave->loadAll()).value;
    const DateTime version = MainDataHandler::ReadCloudSync(stored).version;
    // The version's instant as 16 hexadecimal digits, filled up with zeros: 255 would give
    // "set_00000000000000ff_".
    const QString set = QStringLiteral("set_%1_").arg(version.instant(), 16, 16, QLatin1Char('0'));
    SaveTexts read;
    for (const auto &[key, text] : stored) {
        // Items of the marked set lose their prefix, so the handlers find them under their usual
        // keys. Items of other sets are left out, and those without a prefix stay as they are.
        if (key.startsWith(set) || !key.startsWith("set_"))
            read.insert(key.startsWith(set) ? key.mid(set.size()) : key, text);
    }
    manager->CloudSaveController->StoredRemoteData = read;
    manager->ConsolidateLocalAndRemoteData();
    // The phone's 6 must not get through to the tablet this way.
    EXPECT_EQ(sent(), 5);
    EXPECT_FALSE(manager->CloudSaveController->HasGoneOn()) << "it has nothing new to upload";
}

TEST_F(CloudTest, LogsNeverShowWhatIsStored)
{
    manager->PlayerDataHandler->SetDeviceGuid("secret-guid");
    answerOf(manager->PushLocalDataToCloudSave());
    // The same text also goes through ForceSaveData(), which takes a single record, so that the
    // log lines of both ways are searched.
    SavedRecord guid{&savedType<QString>, std::make_shared<QString>("secret-guid")};
    answerOf(manager->CloudSaveController->ForceSaveData("guid", guid));
    for (const QString &line : std::as_const(log))
        EXPECT_FALSE(line.contains("secret-guid")) << qPrintable(line);
}

TEST_F(CloudTest, ALateDownloadIsStillMerged)
{
    manager->SocialChallengeDataHandler->SetChallengesSent(5);
    answerOf(manager->PushLocalDataToCloudSave());
    // Longer than startOn() waits, so the download is still on its way when the tablet's 0 is
    // read. It arrives during the 30 seconds that follow, and the merge must still take place.
    network().latency = 20;
    startOn(m_tablet.path(), "Ztablet");
    EXPECT_EQ(sent(), 0);
    wait(30);
    EXPECT_EQ(sent(), 5);
    EXPECT_TRUE(log.contains("Local and remote data consolidated."));
}

TEST_F(CloudTest, UploadsHaveACooldownOfADay)
{
    // Counts the requests of one call. SaveDataToCloudSave() keeps to the cooldown, whereas
    // PushLocalDataToCloudSave() uploads again after a minute in the test with the failures.
    const auto uploads = [this] {
        network().requests.clear();
        answerOf(manager->CloudSaveController->SaveDataToCloudSave());
        return network().requests.count("CloudSave.forceSave");
    };
    // One second less than a day, which has 86'400 seconds, is still too early.
    manager->MainDataHandler->SetLastCloudSaveSyncDateTime(localNow().addSeconds(-86399));
    EXPECT_EQ(uploads(), 0); // answerOf() waits a moment longer
    // A full day has passed, but the game isn't loaded. Both conditions must hold before anything
    // is sent.
    manager->MainDataHandler->SetLastCloudSaveSyncDateTime(localNow().addSeconds(-86400));
    manager->CloudSaveController->Context.GameLoaded = [] { return false; };
    EXPECT_EQ(uploads(), 0);
    manager->CloudSaveController->Context.GameLoaded = [] { return true; };
    // Set once more, so that the refused call before can't influence this one.
    manager->MainDataHandler->SetLastCloudSaveSyncDateTime(localNow().addSeconds(-86400));
    EXPECT_GT(uploads(), 0);
}

TEST_F(CloudTest, ChoosingTheCloudsProgress)
{
    SocialChallengeDataHandler &challenges = *manager->SocialChallengeDataHandler;
    manager->HintsDataHandler->SetFreePurchases(4);
    manager->DailyDataHandler->SetMaxStreak("English", 5, 9);
    challenges.SetChallengesSent(5);
    // Filled directly, so the cloud's contents are chosen here without any request.
    std::optional<SaveTexts> &cached = manager->CloudSaveController->StoredRemoteData;

    cached = SaveTexts{}; // the cloud is empty: keep the local progress
    manager->OverwriteLocalDataWithRemoteData();
    EXPECT_EQ(sent(), 5);

    // One value is invalid: keep the local one, and take the others.
    cached = SaveTexts{{"social_challenge", R"({"challengesSentCount":2})"}, {"hints_usage", "{{{"}};
    manager->OverwriteLocalDataWithRemoteData();
    EXPECT_EQ(sent(), 2);
    EXPECT_EQ(manager->HintsDataHandler->GetFreePurchases(), 4);
    // Overwriting takes the cloud's state as a whole: the streak of 9 has no record there and is
    // reset. A merge would have kept it, as in MergingByKey.
    EXPECT_EQ(manager->DailyDataHandler->GetMaxStreak("English", 5), 0);
    // After a restart the values come from the files, which shows that the result was saved and
    // not just held in memory.
    start();
    EXPECT_EQ(sent(), 2);
    EXPECT_EQ(manager->HintsDataHandler->GetFreePurchases(), 4);
}

// Words won offline, on a phone without an account. No other mode was played, and there is no experience yet.
TEST_F(CloudTest, AWordWonHereIsNotReplacedWithoutAsking)
{
    // The first entry wins nothing and is the counter-check. The others each win in a single mode,
    // so a mode that isn't looked at can't hide behind another one.
    const std::function<void()> wins[] = {
        [] {},
        [this] { manager->DailyDataHandler->SaveAttemptData(today(), "English", 5, "CRANE", "CRANE", true, true); },
        [this] { manager->EndlessDataHandler->SetCurrentLevel("English", 1); },
        [this] { manager->WordRunDataHandler->SaveLevelAfterWin("English", 2, 1, 2); },
        [this] { manager->ModesDataHandler->of("Small").SaveLevelAfterWin("English", 2, 1, 2); },
    };
    for (const auto &win : wins) {
        manager->ForceDeleteAllLocalData();
        start();
        // Comes before the win, so that the win is saved after the last sync.
        manager->MainDataHandler->SetLastCloudSaveSyncDateTime(localNow());
        win();
        start();
        manager->CloudSaveController->StoredRemoteData =
            SaveTexts{{"cloud_sync", R"({"account":"other","progress":"far"})"}};
        manager->ConsolidateLocalAndRemoteData();
        // Compares addresses, since functions can't be compared: only the first entry expects no
        // other progress. The difference of the pointers is the index for the message.
        EXPECT_EQ(manager->HasOtherProgressInCloud, &win != &wins[0]) << &win - wins;
    }
}

// Records that the cloud doesn't have are kept.
TEST_F(CloudTest, MergingByKey)
{
    struct Case
    {
        const char *what;
        // Negative if the save came before the upload.
        double localSavedAfterUpload; // seconds
        int streakAfter;
        double clockAhead = 0; // during the upload
    };
    // The cloud offers a streak of 9 against the local 3. In the last case the upload is dated
    // 3'600 seconds ahead and the save 600 seconds ahead. The save has the earlier time, and the
    // local 3 must stay nevertheless.
    const Case cases[] = {{"cloud is newer", -1, 9},
                          {"same time: the cloud wins", 0, 9},
                          {"local is newer", 1, 3},
                          {"local is newer, but the clock was ahead", -3'000, 3, 3'600}};
    for (const Case &each : cases) {
        SCOPED_TRACE(each.what);
        Preferences::instance().remove("UnmarkedProgressTakenOver"); // the game was updated
        manager->ForceDeleteAllLocalData();
        manager->SocialChallengeDataHandler->SetChallengesSent(5);
        manager->DailyDataHandler->SetMaxStreak("English", 5, 3);
        manager->DailyDataHandler->SetMaxStreak("Russian", 5, 7);
        const DateTime upload = localNow().addSeconds(each.clockAhead);
        manager->MainDataHandler->SetLastCloudSaveSyncDateTime(upload);
        // The times are set after the values, so that saving those can't move them any more.
        manager->MainDataHandler->SetLastDataSaveDateTime(upload.addSeconds(each.localSavedAfterUpload));
        start();
        // The second item can't be parsed, which must not stop the merge of the first.
        manager->CloudSaveController->StoredRemoteData =
            SaveTexts{{"daily_data_english_5", R"({"MaxStreak":9})"}, {"player_stats_data", "not JSON"}};
        manager->ConsolidateLocalAndRemoteData();
        EXPECT_EQ(sent(), 5);
        EXPECT_EQ(manager->DailyDataHandler->GetMaxStreak("English", 5), each.streakAfter);
        EXPECT_EQ(manager->DailyDataHandler->GetMaxStreak("Russian", 5), 7);
    }
}

TEST_F(CloudTest, EveryFeatureFollowsTheAccount)
{
    manager->LinkedDevicesDataHandler->GetLinkedDevices()->append("Zphone");
    SaveTexts everything;
    // The handlers deliver their records in chunks. One map with the contents of all of them looks
    // like a complete download.
    for (const SavedRecords &chunk : manager->GetAllDataFromHandlers()) {
        for (const auto &[key, record] : chunk)
            everything.insert(key, record.toJson());
    }
    manager->CloudSaveController->StoredRemoteData = everything;
    manager->OverwriteLocalDataWithRemoteData();
    const QDir saves(SaveDataManager::SaveDataDirectory());
    // Taken from the tuple's type, so a new handler is expected here without a change to the test.
    // If its records were missing from the chunks, or not written after the overwrite, the number
    // of files would show it.
    constexpr int Handlers = std::tuple_size_v<decltype(manager->allHandlers())> - 1; // the temporary one has no file
    EXPECT_EQ(saves.entryList({"*_SaveData.json"}).size(), Handlers);
    manager->ForceDeleteAllLocalData();
    EXPECT_EQ(saves.entryList({"*_SaveData.json"}), QStringList());
}

TEST_F(CloudTest, ADamagedMainFileIsNotAFirstLaunch)
{
    manager->PlayerStatsDataHandler->SavePlayerXP(10); // so that this isn't a new player
    manager->SocialChallengeDataHandler->SetChallengesSent(3);
    answerOf(manager->PushLocalDataToCloudSave());
    manager->SocialChallengeDataHandler->SetChallengesSent(5);
    // The cloud has 3 and the phone 5. The main file is empty, unreadable, or valid JSON with a
    // list where a time belongs. If one of these passed for a first launch, the cloud's 3 would
    // replace the 5.
    for (const char *damaged : {"", "{{{", R"({"last_remote_sync_datetime":[]})"}) {
        // Damaged again in each round, because the start before may have written a good file.
        writeFile(path("Main"), damaged);
        startOn(m_device.path(), "Zphone");
        EXPECT_EQ(sent(), 5) << damaged;
    }
}

TEST_F(CloudTest, TheWalletSyncsUnlessTheUploadFailedUnexpectedly)
{
    int followed = 0;
    manager->CloudSaveController->Context.SyncWallet = [&] { ++followed; };
    const auto upload = [&](Failure::Kind kind) {
        if (kind != Failure::Kind::None)
            network().failNext("CloudSave.forceSave", {kind, "no"});
        // The earliest possible time ends the cooldown, so the three uploads can follow one
        // another directly.
        manager->MainDataHandler->SetLastCloudSaveSyncDateTime(DateTime::minimum());
        answerOf(manager->CloudSaveController->SaveDataToCloudSave());
        // Returns the number of wallet syncs and sets it back to 0 for the next upload.
        return std::exchange(followed, 0);
    };
    EXPECT_EQ(upload(Failure::Kind::None), 1);
    EXPECT_EQ(upload(Failure::Kind::RateLimit), 1);
    EXPECT_EQ(upload(Failure::Kind::Unexpected), 0);
}

// When the clocks go back, 2:30 occurs twice. The second one is later, although the time is the same.
TEST_F(CloudTest, TimesAreComparedAsInstants)
{
    // The save is 20 minutes later than the upload, but the local clock shows 2:10 against 2:50.
    const DateTime upload = DateTime(2026, 10, 25, 0, 50, 0, DateTime::Kind::Utc).toLocal(); // 2:50 in summer time
    const DateTime save = DateTime(2026, 10, 25, 1, 10, 0, DateTime::Kind::Utc).toLocal();   // 2:10 in winter time
    // Makes sure that the case really occurs: the plain comparison goes by local time and has the
    // order reversed. In a time zone without this change of clocks, the test ends here.
    ASSERT_LT(save, upload);
    manager->SocialChallengeDataHandler->SetChallengesSent(5);
    // The cloud's record is empty, so if it won, the 5 would be lost.
    manager->SocialChallengeDataHandler->ConsolidateData({{"social_challenge", "{}"}}, save, upload, false);
    EXPECT_EQ(sent(), 5);
}
