#include "Accounts/TwoPhones.h"
#include "Engine/Device.h"
#include "Engine/Json.h"
#include "Engine/Stage.h"
#include "Missions/MissionClaims.h"
#include "SaveData/BattlePassDataHandler.h"
#include "SaveData/Cloud/CloudSaveController.h"
#include "SaveData/DailyDataHandler.h"
#include "SaveData/EndlessDataHandler.h"
#include "SaveData/NormalModeDataHandler.h"
#include "SaveData/RewardMarks.h"
#include "Shell/GameManager.h"

#include <QQuickWindow>

// One player, one progress: the cloud always has a complete save from one moment, and payments are never lost.
using namespace Pelmora;
using Platform::Failure;
using Platform::Local::Manners;
using Platform::Local::network;

namespace {

// Like a player of many languages: the save needs more than one request.
void playEverything(int level)
{
    for (const LanguageInfo &language : GameManager::Instance()->languageInfo) {
        saved<EndlessDataHandler>().SetCurrentLevel(language.languageName, level);
        for (const int length : language.difficulties)
            saved<DailyDataHandler>().SetMaxStreak(language.languageName, length, level);
    }
}

int records(int level) // languages with that player's level
{
    int count = 0;
    for (const LanguageInfo &language : GameManager::Instance()->languageInfo)
        count += saved<EndlessDataHandler>().GetCurrentLevel(language.languageName) == level;
    return count;
}

} // namespace

TEST_F(TwoPhones, KeepingThisDeviceLeavesNothingOfTheOtherPlayer)
{
    pickUp(0);
    play(5);
    playEverything(50);
    link();
    upload();
    pickUp(1);
    play(2);
    saved<EndlessDataHandler>().SetCurrentLevel("English", 7);
    link();
    choose("keepLocal");
    for (const int phone : {1, 0}) {
        pickUp(phone);
        EXPECT_EQ(progress(), 2);
        EXPECT_EQ(records(50), 0) << "phone " << phone;
        EXPECT_EQ(records(7), 1);
        EXPECT_EQ(saved<DailyDataHandler>().GetMaxStreak("German", 5), 0);
    }
}

// Wherever the connection breaks, a new phone finds a complete save from one moment.
TEST_F(TwoPhones, AnUploadIsThereWholeOrNotAtAll)
{
    pickUp(0);
    play(1);
    playEverything(1);
    link();
    int latest = 1;
    for (const int pieces : {0, 1, 2, 9}) {
        SCOPED_TRACE(pieces);
        pickUp(0);
        play(++latest);
        playEverything(latest);
        for (int i = 0; i < pieces; ++i)
            network().failNext("CloudSave.forceSave", {});
        network().failNext("CloudSave.forceSave", {Failure::Kind::Unexpected, "cut"});
        upload();
        network() = {};
        replace(1);
        pickUp(1);
        takeOver();
        EXPECT_TRUE(progress() == latest || (pieces < 9 && progress() == latest - 1)) << progress();
        EXPECT_EQ(records(progress()), GameManager::Instance()->languageInfo.size());
        pickUp(0);
        if (sees("keepLocal")) // the new phone has uploaded what it downloaded
            choose("keepLocal");
        EXPECT_EQ(progress(), latest);
        upload();
    }
}

TEST_F(TwoPhones, WhatWasPaidIsThereWhateverProgressIsChosen)
{
    for (const char *side : {"useCloud", "keepLocal"}) {
        SCOPED_TRACE(side);
        for (const int phone : {0, 1})
            replace(phone);
        QDir(m_cloud.path()).removeRecursively();
        pickUp(0);
        play(5);
        link();
        pay("HC_XS");
        saved<NormalModeDataHandler>().SaveThemeAsSelected("Farm Life");
        const int first = gems();
        upload();
        pickUp(1);
        play(2);
        const int own = gems();
        pay("HC_XXL");
        pay("SEASON_PASS");
        pay("SEASON_PASS"); // for the next season
        pay("STARTER_PACK");
        const int second = gems();
        ASSERT_GE(second - own, 5500);
        EXPECT_EQ(rewardMark("SpareSeasonPasses"), "1");
        link();
        choose(side);
        Player::wait(10);
        EXPECT_GE(gems(), 60 + 5500);
        const int all = gems();
        EXPECT_TRUE(saved<BattlePassDataHandler>().IsPremium());
        EXPECT_EQ(rewardMark("SpareSeasonPasses"), "1");
        EXPECT_EQ(saved<NormalModeDataHandler>().GetCollectedThemePiecesCount("Balloon Valley"), 9);
        EXPECT_EQ(saved<NormalModeDataHandler>().GetSelectedThemeID(),
                  side == QLatin1String("useCloud") ? "Farm Life" : "Balloon Valley")
            << "the background is the player's choice";
        for (const int phone : {0, 1, 0}) {
            pickUp(phone);
            Player::wait(10);
            EXPECT_EQ(gems(), all) << "once, on phone " << phone;
            EXPECT_EQ(rewardMark("SpareSeasonPasses"), "1");
            upload();
        }
        EXPECT_GE(all, side == QLatin1String("useCloud") ? first + 5500 : second + 60);
    }
}

// Both phones have played on, and the player hasn't chosen which progress to keep.
TEST_F(TwoPhones, WhatIsPaidOnAPhoneThatIsBehindIsThereAtOnce)
{
    constexpr int Paid = 5500;
    for (const char *side : {"useCloud", "keepLocal"}) {
        SCOPED_TRACE(side);
        for (const int phone : {0, 1})
            replace(phone);
        QDir(m_cloud.path()).removeRecursively();
        share(5);
        pickUp(0);
        play(9);
        pickUp(1);
        play(8);
        upload();
        const int before = gems();
        pickUp(0);
        ASSERT_TRUE(sees("keepLocal"));
        Player::pressKey(Qt::Key_Back);
        Player::wait(1);
        pay("HC_XXL");
        const int here = gems();

        pickUp(1);
        Player::wait(5);
        EXPECT_EQ(progress(), 8);
        EXPECT_EQ(gems(), before + Paid);
        pickUp(0);
        choose(side);
        Player::wait(5);
        const int all = gems();
        EXPECT_EQ(all, side == QLatin1String("useCloud") ? before + Paid : here);
        for (const int phone : {1, 0}) {
            pickUp(phone);
            Player::wait(5);
            EXPECT_EQ(gems(), all) << "once, on phone " << phone;
            upload();
        }
        const QByteArray stored = *readFile(m_cloud.path() + "/Accounts/" + account() + "/CloudSave.json");
        EXPECT_FALSE(stored.contains("\"payment_")) << "it is in the progress now";
    }
}

// The cloud has progress that didn't fit on the phone's disk.
TEST_F(TwoPhones, AFullPhoneDoesNotOverwriteWhatItUploaded)
{
    pickUp(0);
    play(5);
    link();
    upload();
    pickUp(0);
    fillDisk(true);
    play(8);
    saved<EndlessDataHandler>().SetCurrentLevel("English", 8);
    upload();
    stop();
    fillDisk(false);
    pickUp(0);
    EXPECT_FALSE(sees("keepLocal"));
    EXPECT_EQ(progress(), 8);
    EXPECT_EQ(saved<EndlessDataHandler>().GetCurrentLevel("English"), 8);
    upload();
    replace(1);
    pickUp(1);
    takeOver();
    EXPECT_EQ(progress(), 8);
}

TEST_F(TwoPhones, AnUploadWithoutAnAnswerIsNoProgressOfItsOwn)
{
    share(5);
    play(6);
    network().beRude("CloudSave.forceSave", Platform::Local::Manners::Unheard);
    upload();
    pickUp(0);
    ASSERT_EQ(progress(), 6) << "the cloud has it";
    play(7);
    upload();
    pickUp(1);
    EXPECT_FALSE(sees("keepLocal"));
    EXPECT_EQ(progress(), 7);

    play(8);
    network().beRude("CloudSave.forceSave", Platform::Local::Manners::Unheard);
    upload();
    play(9); // only here
    pickUp(0);
    play(10);
    upload();
    pickUp(1);
    EXPECT_TRUE(sees("keepLocal"));
    EXPECT_EQ(progress(), 9);
}

// Once there is room again, the phone has more progress than the cloud.
TEST_F(TwoPhones, WhatIsPlayedAfterAFullDiskStays)
{
    pickUp(0);
    play(5);
    link();
    upload();
    fillDisk(true);
    play(8);
    upload();
    fillDisk(false);
    Player::wait(10); // it retries saving
    play(9);
    pickUp(0);
    EXPECT_FALSE(sees("keepLocal"));
    EXPECT_EQ(progress(), 9);
}

TEST_F(TwoPhones, WhoLeavesTheGameFindsItOnTheOtherPhone)
{
    share(5);
    const auto uploads = [] { return network().requests.count("CloudSave.forceSave"); };
    int latest = 5;
    for (const int phone : {0, 1, 0, 1}) {
        pickUp(phone);
        EXPECT_EQ(progress(), latest) << "phone " << phone;
        EXPECT_FALSE(sees("keepLocal"));
        network().requests.clear();
        leave();
        EXPECT_EQ(uploads(), 0) << "nothing has changed";
        int uploaded = 0;
        for (int word = 1; word <= 10; ++word) { // back again for one more word each time
            network().requests.clear();
            play(++latest);
            leave();
            uploaded += uploads() > 0;
            EXPECT_TRUE(uploaded == word || word > 3) << word;
        }
        EXPECT_LT(uploaded, 7) << "every few minutes on average";
        Player::wait(300);
        leave();
        EXPECT_GT(uploads(), 0);
    }
}

// The phone stays awake for half a minute after the player has left.
TEST_F(TwoPhones, WhoLeavesTheGameFindsItOnTheOtherPhoneAlthoughAnAnswerWasLost)
{
    share(5);
    int latest = 5;
    for (const char *request : {"CloudSave.load", "CloudSave.forceSave"}) {
        for (const int answered : {0, 1}) { // the second one is about the mark
            for (const bool hasArrived : {false, true}) {
                SCOPED_TRACE(testing::Message() << request << ' ' << answered << ' ' << hasArrived);
                pickUp(0);
                EXPECT_EQ(progress(), latest);
                play(++latest);
                playEverything(latest);
                for (int i = 0; i < answered; ++i) {
                    network().failNext(request, {});
                    network().beRude(request, Manners::Polite);
                }
                if (hasArrived)
                    network().beRude(request, Manners::Unheard);
                else
                    network().failNext(request, {Failure::Kind::Network, "cut"});
                leave(30);
                network() = {};
                pickUp(1);
                EXPECT_EQ(progress(), latest);
                EXPECT_EQ(records(latest), GameManager::Instance()->languageInfo.size());
                EXPECT_FALSE(sees("keepLocal"));
            }
        }
    }
}

// The menu doesn't wait for a slow connection, but the player must not go on with old progress there.
TEST_F(TwoPhones, ASlowStartFindsWhatWasPlayedOnTheOtherPhone)
{
    share(5);
    int latest = 5;
    for (const char *what : {"a slow connection", "a failed sign-in", "a slow connection after reinstalling"}) {
        SCOPED_TRACE(what);
        pickUp(1);
        EXPECT_EQ(progress(), latest);
        play(++latest);
        upload();
        if (QByteArrayView(what).startsWith("a slow"))
            network().latency = 3;
        else
            network().failNext("Accounts.signInAnonymously", {Failure::Kind::Network, "cut"});
        if (QByteArrayView(what).endsWith("reinstalling"))
            installAnew(0);
        pickUp(0);
        Player::wait(60);
        EXPECT_EQ(progress(), latest);
        EXPECT_FALSE(sees("keepLocal"));
        network() = {};
    }
}

// On a desktop, closing the window is the only sign that the player leaves.
TEST_F(TwoPhones, WhoClosesTheWindowFindsTheProgressOnTheOtherPhone)
{
    share(5);
    play(6);
    leave();
    play(7); // back in the game for a minute
    Stage::instance().window()->close();
    Player::wait(5);
    pickUp(0);
    EXPECT_EQ(progress(), 7);
}

TEST_F(TwoPhones, AWordThatIsBegunOutlivesADamagedFile)
{
    const auto words = [] { return *saved<DailyDataHandler>().GetAttempts("English", 5, today()); };
    const auto guessAndDamage = [this](const QString &word) {
        tap("daily5");
        Player::wait(5);
        Player::type(word + "\n");
        Player::wait(3);
        stop();
        writeFile(folder() + "/Pelmora/SaveData/Main_SaveData.json", "{\"last_data");
    };
    pickUp(0);
    upload();
    guessAndDamage("SLATE");
    pickUp(0);
    EXPECT_EQ(words(), QStringList("SLATE"));
    EXPECT_FALSE(sees("keepLocal")) << "the cloud has only what this phone had before";
    link();
    upload();

    pickUp(1); // progress stored by another phone isn't older
    takeOver();
    play(6);
    upload();
    pickUp(0);
    EXPECT_EQ(progress(), 6);
    guessAndDamage("MOIST");
    pickUp(0);
    EXPECT_EQ(words().size(), 2);
    EXPECT_TRUE(sees("keepLocal"));
}

// The game stayed open on one phone while the player used the other.
TEST_F(TwoPhones, TheReturnAfterHoursBringsWhatWasPlayedMeanwhile)
{
    share(5);
    pickUp(0);
    pickUp(1); // both phones are up to date now
    const QString cloudSave = m_cloud.path() + "/Accounts/" + account() + "/CloudSave.json";
    const QByteArray before = *readFile(cloudSave);
    play(9);
    upload();
    const QByteArray after = *readFile(cloudSave);
    writeFile(cloudSave, before);
    pickUp(0);
    ASSERT_EQ(progress(), 5);
    emit FrameLoop::instance().paused();
    Player::wait(3);
    writeFile(cloudSave, after);
    Player::wait(4 * 3600);
    emit FrameLoop::instance().resumed();
    Player::wait(1);
    tap("Let's go");
    Player::wait(10);
    EXPECT_EQ(progress(), 9);
}

// The player only opens the game on the second phone, for weeks of events, days and announcements.
TEST_F(TwoPhones, WhoOnlyOpensTheGameIsNotAskedWhichProgress)
{
    share(5);
    const DateTime begin = utcNow();
    int latest = 5;
    for (const int days : {1, 2, 8, 20, 45}) {
        SCOPED_TRACE(days);
        FrameLoop::instance().useManualTime(begin.addDays(days));
        network().offline = days != 8;
        pickUp(1);
        for (const char *button : {"close", "Collect", "refuse"}) {
            if (sees(button))
                tap(button);
            Player::wait(2);
        }
        leave();
        network().offline = false;
        pickUp(0);
        ASSERT_FALSE(sees("keepLocal"));
        play(++latest);
        upload();
        pickUp(1);
        EXPECT_FALSE(sees("keepLocal"));
        EXPECT_EQ(progress(), latest);
    }
    FrameLoop::instance().useManualTime(begin);
}

// One phone was played offline, and the other one is opened in the next week.
TEST_F(TwoPhones, ANewWeekIsNoReasonToAsk)
{
    const DateTime begin = utcNow();
    share(5);
    pickUp(0);
    MissionClaims::complete(0); // not collected
    upload();
    pickUp(1);
    Player::wait(20);
    leave(30);
    pickUp(0);
    network().offline = true;
    play(6);
    leave();
    network().offline = false;
    FrameLoop::instance().useManualTime(begin.addDays(7));
    for (const int phone : {1, 0, 1}) {
        pickUp(phone);
        Player::wait(20);
        EXPECT_FALSE(sees("keepLocal"));
        leave(30);
    }
    EXPECT_EQ(progress(), 6);
    FrameLoop::instance().useManualTime(begin);
}

// A phone that is only opened may store the same progress again, for example when the player signs out there.
TEST_F(TwoPhones, ProgressThatIsStoredTwiceIsNoReasonToAsk)
{
    share(5);
    int latest = 5;
    for (const char *when : {"before the start", "before the start has looked at the cloud"}) {
        SCOPED_TRACE(when);
        const bool isBefore = QByteArrayView(when) == "before the start";
        pickUp(0);
        if (isBefore) {
            network().offline = true;
            play(++latest);
            leave();
            network().offline = false;
        }
        pickUp(1);
        upload();
        network().latency = isBefore ? 0 : 2;
        pickUp(0);
        if (!isBefore)
            play(++latest);
        Player::wait(60);
        network() = {};
        EXPECT_FALSE(sees("keepLocal"));
        EXPECT_EQ(progress(), latest);
        upload();
        pickUp(1);
        EXPECT_FALSE(sees("keepLocal"));
        EXPECT_EQ(progress(), latest);
    }
}
