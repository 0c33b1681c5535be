/*
 * Checks that no progress or gems are lost when two games stay in memory and one is frozen in the
 * middle of a request. Each phone runs in its own process, on() gives one of them a turn, and
 * later() moves the time on, so that a phone finds out at its next turn how long it slept. A
 * latency of 10 seconds makes it possible to freeze a phone at a chosen request. Variables outside
 * the steps must change outside them too, because both processes run the whole test but only their
 * own steps.
 */
#include "Accounts/TwoPhones.h"
#include "Engine/Texts.h"
#include "SaveData/Cloud/CloudSaveController.h"
#include "SaveData/EndlessDataHandler.h"

// Both phones keep the game in memory and freeze it in the middle of anything.
using namespace Pelmora;
using Platform::Local::Manners;
using Platform::Local::network;

namespace {

constexpr double Hour = 3'600;

// In all languages, so that an upload needs several requests.
void reach(int level)
{
    saved<SocialChallengeDataHandler>().SetChallengesSent(level);
    for (const LanguageInfo &language : GameManager::Instance()->languageInfo)
        saved<EndlessDataHandler>().SetCurrentLevel(language.languageName, level);
}

// The level in all languages; 0 if they aren't from the same moment.
int reached()
{
    // One number stands for the whole save. If a download or upload mixed two saves, some language
    // differs and the result is 0, which no test expects, as levels start at 1.
    const int level = saved<SocialChallengeDataHandler>().GetChallengesSent();
    for (const LanguageInfo &language : GameManager::Instance()->languageInfo) {
        if (saved<EndlessDataHandler>().GetCurrentLevel(language.languageName) != level)
            return 0;
    }
    return level;
}

} // namespace

TEST_F(TwoPhones, AnUploadThatSleptReplacesNothing)
{
    on(0, [this] {
        reach(1);
        link();
        upload();
    });
    on(1, [this] { takeOver(); });
    int latest = 1;
    // With these times the phone falls asleep during the first, second, third and fourth request,
    // seven seconds into each.
    for (const double awake : {7, 17, 27, 37}) { // each request takes 10 seconds
        SCOPED_TRACE(awake);
        on(0, [&] {
            // Starting must be quick, so the latency is only raised once the phone is up to date
            // and has something new to send.
            network().latency = 0.05;
            pickUp(0);
            // The level of the last round may never have reached the cloud. Then the phone asks,
            // and the cloud's side is the one to go on with.
            if (sees("keepLocal"))
                choose("useCloud");
            EXPECT_EQ(reached(), latest);
            reach(latest + 1);
            network().latency = 10;
            leave(awake);
        });
        later(Hour);
        on(1, [&] {
            pickUp(1);
            // It is latest if the sleeping upload didn't arrive, and latest + 1 if it did.
            EXPECT_GE(reached(), latest);
            for (const int level : {latest + 2, latest + 3, latest + 4}) {
                reach(level);
                upload();
            }
        });
        // Phone 1 ended three levels above phone 0's new one: from 1, phone 0 went to 2 and phone
        // 1 to 5. This stands outside the steps so that both processes count alike.
        latest += 4;
        later(Hour);
        on(0, [] {
            // The frozen upload goes on now, with an hour-old idea of the cloud. Ten requests fit
            // into this time, enough for it to finish or give up.
            Player::wait(100);
            network().latency = 0.05;
        });
        on(1, [&] {
            pickUp(1);
            EXPECT_FALSE(sees("keepLocal"));
            EXPECT_EQ(reached(), latest) << "the hour on the second phone";
        });
    }
}

// The cloud can't refuse the second one, so the phone that came first finds out later.
TEST_F(TwoPhones, UploadsInTheSameMomentLoseNothing)
{
    on(0, [this] {
        reach(1);
        link();
        upload();
    });
    on(1, [this] { takeOver(); });
    on(0, [this] {
        pickUp(0);
        reach(2);
        network().latency = 10;
        leave(22); // its mark is on the way
    });
    on(1, [this] {
        pickUp(1);
        reach(3);
        upload();
        // This phone believes that all it has is saved. It can't know yet that the other upload is
        // still coming.
        EXPECT_FALSE(SaveDataManager::Instance()->CloudSaveController->HasGoneOn());
    });
    // There is no later() before this step, so phone 0 doesn't sleep and its upload ends as if
    // nothing had happened.
    on(0, [] { Player::wait(20); });
    on(1, [this] {
        pickUp(1);
        EXPECT_EQ(reached(), 3);
        // The cloud now holds the other phone's level 2, so keeping 3 takes a decision of the
        // player.
        choose("keepLocal");
        EXPECT_EQ(reached(), 3);
    });
}

TEST_F(TwoPhones, AWalletThatSleptTakesNoPaidGems)
{
    on(0, [this] {
        play(1);
        link();
        upload();
    });
    on(1, [this] { takeOver(); });
    for (const double awake : {7, 17, 22, 27}) {
        SCOPED_TRACE(awake);
        on(0, [&] {
            network().latency = 0.05;
            pickUp(0);
            EconomyManager::Instance()->Give({"GEM", 1}, Category::LevelComplete);
            // The upload saves the progress, but its wallet part fails. The gem is still to be
            // sent when FullDataSync() starts, and that is what gets frozen.
            network().failNext("CloudEconomy.getBalances", {Platform::Failure::Kind::Network, "cut"});
            upload(); // so that only the wallet is left to do
            network().latency = 10;
            startTask(EconomyManager::Instance(), EconomyManager::Instance()->FullDataSync());
            Player::wait(awake);
        });
        later(Hour);
        // The result of a step is known in both processes, so phone 0 can be compared with what
        // phone 1 had after paying.
        const int paid = on(1, [&] {
            pickUp(1);
            if (sees("keepLocal"))
                choose("useCloud");
            pay("HC_XXL");
            upload();
            return gems();
        });
        later(Hour);
        on(0, [] {
            Player::wait(100);
            network().latency = 0.05;
        });
        // Phone 1 comes first, since it would show at once if the late wallet had replaced the
        // paid gems in the cloud.
        for (const int phone : {1, 0}) {
            on(phone, [&] {
                pickUp(phone);
                dismiss();
                Player::wait(5);
                if (sees("keepLocal"))
                    choose("useCloud");
                startTask(EconomyManager::Instance(), EconomyManager::Instance()->FullDataSync());
                Player::wait(10);
                EXPECT_EQ(gems(), paid) << "phone " << phone;
            });
        }
    }
}

// The wallet waits for an upload that has arrived, and the other phone goes on from there before the answer comes.
TEST_F(TwoPhones, AWalletThatSleptTakesNoGemsOfOtherProgress)
{
    on(0, [this] {
        play(1);
        link();
        upload();
    });
    on(1, [this] { takeOver(); });
    int latest = 1;
    // The fourth request lasts from second 30 to 40, so these times are shortly after its middle,
    // in between, and just before the answer.
    for (const double awake : {35.5, 37.0, 39.5}) { // each request takes 10 seconds, and the fourth one uploads
        SCOPED_TRACE(awake);
        on(0, [&] {
            network() = {};
            pickUp(0);
            Player::wait(20);
            // These gems belong to the level played next. They have to reach the other phone
            // together with it, and be counted once.
            EconomyManager::Instance()->Give({"GEM", 70}, Category::LevelComplete);
            play(latest + 1);
            network().latency = 10;
            startTask(EconomyManager::Instance(), EconomyManager::Instance()->FullDataSync());
            Player::wait(awake);
        });
        ++latest;
        later(Hour);
        const int paid = on(1, [&] {
            pickUp(1);
            Player::wait(10);
            // Shows that the upload did arrive before phone 0 fell asleep. Without that, the rest
            // of the round would test something else.
            EXPECT_EQ(progress(), latest);
            pay("HC_XXL");
            upload();
            return gems();
        });
        later(Hour);
        on(0, [&] {
            Player::wait(100);
            network() = {};
        });
        for (const int phone : {0, 1}) {
            on(phone, [&] {
                pickUp(phone);
                Player::wait(20);
                EXPECT_FALSE(sees("keepLocal")) << "phone " << phone;
                EXPECT_EQ(gems(), paid) << "phone " << phone;
            });
        }
    }
}

// The cloud has the phone's upload, but the phone doesn't know that yet, or never gets the answer.
TEST_F(TwoPhones, APhoneThatWakesAfterItsUploadShowsWhatWasPlayedSince)
{
    on(0, [this] {
        play(1);
        link();
        dismiss();
        upload();
    });
    on(1, [this] {
        takeOver();
        dismiss();
    });
    int latest = 1;
    const struct
    {
        const char *what;
        bool isAnswerLost;
        // Decides who wins the race: at 10 seconds the old answer comes before any new one, at
        // 0.05 a new request overtakes it.
        double latency; // after waking up
    } cases[] = {
        {"the answer arrives first", false, 10}, {"news arrive first", false, 0.05}, {"no answer", true, 0.05}};
    for (const auto &each : cases) {
        SCOPED_TRACE(each.what);
        on(0, [&] {
            network() = {};
            Player::wait(10);
            // A failed ASSERT only leaves this step, not the test.
            ASSERT_EQ(progress(), latest);
            play(latest + 1);
            network().latency = 10;
            if (each.isAnswerLost)
                network().beRude("CloudSave.forceSave", Manners::Unheard);
            leave(each.isAnswerLost ? 35 : 27);
        });
        later(Hour);
        on(1, [&] {
            Player::wait(10);
            EXPECT_EQ(progress(), latest + 1);
            play(latest + 2);
            upload();
        });
        // Each round adds one level per phone: from 1, phone 0 plays 2 and phone 1 plays 3, which
        // phone 0 must show after waking up.
        latest += 2;
        later(Hour);
        on(0, [&] {
            network().latency = each.latency;
            Player::wait(each.latency > 1 ? 60 : 15);
            EXPECT_FALSE(sees("keepLocal")) << "this phone has nothing of its own";
            EXPECT_EQ(progress(), latest);
        });
    }
}

TEST_F(TwoPhones, ThePhoneThatIsTakenUpAgainIsBroughtUpToDate)
{
    on(0, [this] {
        play(1);
        link();
        dismiss();
        leave();
    });
    on(1, [this] {
        takeOver();
        dismiss();
        play(2);
        leave();
    });
    later(Hour);
    on(0, [this] {
        Player::wait(20);
        EXPECT_EQ(progress(), 2);
        play(3);
        leave();
    });
    later(Hour);
    on(1, [this] {
        // The phone woke with level 2 while the cloud has 3. Playing at once makes the two differ,
        // so the phone may not simply take over the cloud's progress.
        play(4); // before the cloud answers
        Player::wait(5);
        EXPECT_TRUE(sees("keepLocal"));
        // Closing the choice doesn't settle it, so the account's popup has to remind the player.
        Player::pressKey(Qt::Key_Back);
        Player::wait(1);
        openAccount();
        Player::wait(1);
        EXPECT_TRUE(sees(text("sync_message"))) << "nothing is saved until then";
        picture("account-to-choose");
    });
}

TEST_F(TwoPhones, ThePhoneThatIsTakenUpAgainIsBroughtUpToDateAlthoughAnAnswerWasLost)
{
    on(0, [this] {
        play(1);
        link();
        dismiss();
        leave();
    });
    on(1, [this] {
        takeOver();
        dismiss();
    });
    int latest = 1;
    for (const char *request : {"CloudSave.load", "CloudSave.loadAll", "CloudEconomy.getBalances"}) {
        // An answer can get lost, come late or never be given. With three requests that makes nine
        // rounds, which take the level from 1 to 10.
        for (const Manners manners : {Manners::Unheard, Manners::Late, Manners::Silent}) {
            SCOPED_TRACE(testing::Message() << request << ' ' << int(manners));
            on(1, [&] {
                Player::wait(20);
                EXPECT_EQ(progress(), latest);
                play(latest + 1);
                leave();
            });
            ++latest;
            later(Hour);
            on(0, [&] {
                network().beRude(request, manners);
                // Time enough to give up on the bad request and ask again, without any help from
                // the player.
                Player::wait(200);
                EXPECT_EQ(progress(), latest);
                network() = {};
            });
            later(Hour);
        }
    }
    on(1, [&] {
        // latest isn't raised this time: phone 0 has to stay at 10 after the refusal and show 11
        // after the visit to the menu.
        play(latest + 1);
        leave();
    });
    later(Hour);
    on(0, [&] {
        network().failNext("CloudSave.loadAll", {Platform::Failure::Kind::RateLimit, "too many requests"});
        Player::wait(60);
        EXPECT_EQ(progress(), latest) << "a refused request isn't repeated";
        GameManager::Instance()->LoadMainMenuScene();
        Player::wait(20);
        EXPECT_EQ(progress(), latest + 1) << "the next visit to the menu looks again";
    });
}

TEST_F(TwoPhones, MinutesWithoutAnswersDelayNothingAfterwards)
{
    on(0, [this] {
        play(1);
        link();
        dismiss();
        leave();
    });
    on(1, [this] {
        takeOver();
        dismiss();
        play(2);
        leave();
    });
    later(Hour);
    on(0, [] {
        // Applies to every request, not just to a named one. The pauses between attempts must not
        // grow so long that 40 seconds are too few afterwards.
        network().mood = [](const QString &) { return Manners::Unheard; };
        Player::wait(240);
        network() = {};
        Player::wait(40);
        EXPECT_EQ(progress(), 2);
    });
}

// Versions are always later than the one before, so both phones give the same one.
TEST_F(TwoPhones, AfterAClockWasAheadNoUploadIsMistakenForAnother)
{
    on(0, [this] {
        play(1);
        link();
        dismiss();
        const DateTime now = utcNow();
        // The upload of level 2 gets a version from tomorrow. Once the clock is right again, the
        // next version on either phone can't come from the clock and is only just later than that
        // one.
        FrameLoop::instance().useManualTime(now.addDays(1));
        play(2);
        upload();
        FrameLoop::instance().useManualTime(now.addSeconds(10));
    });
    on(1, [this] {
        takeOver();
        dismiss();
    });
    later(Hour);
    on(0, [] { Player::wait(20); });
    on(1, [] {
        play(3);
        network().latency = 10;
        SaveDataManager::Instance()->StartPush();
        Player::wait(15); // it has asked for the version in the cloud
    });
    // Saves level 4 between phone 1's question and its upload, under the version that phone 1 is
    // about to use for level 3.
    on(0, [this] {
        play(4);
        upload();
    });
    on(1, [this] {
        Player::wait(60);
        network() = {};
        pickUp(1);
        Player::wait(5);
        // Equal versions aren't enough to take the cloud's save for its own: level 3 is still
        // here, and the player is asked.
        EXPECT_EQ(progress(), 3);
        EXPECT_TRUE(sees("keepLocal"));
    });
}

TEST_F(TwoPhones, WhoOnlyLooksHasNothingToLose)
{
    const auto hasGoneOn = [] { return SaveDataManager::Instance()->CloudSaveController->HasGoneOn(); };
    pickUp(0);
    play(1);
    upload();
    for (const QStringList &way : {QStringList{"daily5"},
                                   {"calendar", "calendarPlay"},
                                   {"modeNormalMode", "startLevel"},
                                   {"modeEndless"},
                                   {"profileButton"},
                                   {"statistics"}}) {
        SCOPED_TRACE(way.first().toStdString());
        // Rewards or offers may cover the button. Up to five of them are closed, so a missing
        // button can't keep the loop going.
        for (int news = 0; news < 5 && !sees(way.first()); ++news) {
            Player::pressKey(Qt::Key_Back);
            Player::wait(1);
        }
        for (const QString &button : way) {
            tap(button);
            Player::wait(2);
        }
        GameManager::Instance()->LoadMainMenuScene();
        Player::wait(5);
        EXPECT_FALSE(hasGoneOn());
    }
    tap("daily5");
    Player::wait(2);
    // A guess in the daily word is progress. This also proves that hasGoneOn() can become true at
    // all.
    Player::type("CRANE\n");
    Player::wait(5);
    EXPECT_TRUE(hasGoneOn());
}
