#include "Accounts/UserAccountHandler.h"
#include "Accounts/UserAccountManager.h"
#include "Economy/EconomyManager.h"
#include "Engine/Device.h"
#include "Engine/Files.h"
#include "Engine/FrameLoop.h"
#include "Engine/Log.h"
#include "Engine/Preferences.h"
#include "Journey/Journey.h"
#include "Platform/Local/LocalIdentities.h"
#include "Platform/Local/LocalNetwork.h"
#include "Platform/Local/LocalServices.h"
#include "SaveData/SaveDataManager.h"
#include "SaveData/SocialChallengeDataHandler.h"
#include "Shell/RemoteConfigManager.h"

#include <QDirIterator>

using namespace Pelmora;
using Platform::Failure;
using Platform::Local::network;

namespace {

// Two phones of one player, and one cloud.
class TwoPhones : public Journey
{
protected:
    ~TwoPhones() override
    {
        stop();
        Platform::Local::person() = {};
    }

    void pickUp(int phone)
    {
        stop();
        otherFolder = m_phones[phone].path();
        setDataDirectory(otherFolder);
        Platform::setServices(Platform::Local::makeServices(m_cloud.path()));
        start();
        if (sees("languageEN"))
            tap("languageEN");
        Player::wait(3);
    }
    static int progress() { return SaveDataManager::Instance()->SocialChallengeDataHandler->GetChallengesSent(); }
    static void play(int progress)
    {
        SaveDataManager::Instance()->SocialChallengeDataHandler->SetChallengesSent(progress);
    }
    void upload()
    {
        SaveDataManager::Instance()->StartPush();
        Player::wait(3);
    }
    static int gems() { return EconomyManager::Instance()->GetBalance("GEM"); }
    void link()
    {
        UserAccountManager::Instance()->UserAccountHandler->LinkWithProvider(Provider::Facebook, true);
        Player::wait(6);
    }
    void choose(const char *side)
    {
        tap(side);
        tap("Continue");
        Player::wait(12); // the game starts anew
    }
    static QString account() { return UserAccountManager::Instance()->AuthId(); }

    QTemporaryDir m_cloud, m_phones[2];
};

} // namespace

TEST_F(TwoPhones, ALinkedAccountGoesOnWithAnotherPhone)
{
    pickUp(0);
    play(5);
    link();
    const QString shared = account();
    const int sharedGems = gems();
    EconomyManager::Instance()->RequestServerDataOverride();
    Player::wait(3);
    EXPECT_TRUE(UserAccountManager::Instance()->IsLinkedWith(Provider::Facebook));
    EXPECT_GT(sharedGems, 0) << "the reward of the first link";

    pickUp(1);
    play(2);
    const QString own = account();
    ASSERT_NE(own, shared);
    link();
    picture("account-choice");
    EXPECT_EQ(account(), shared);
    Player::pressKey(Qt::Key_Back);
    Player::wait(12);
    EXPECT_EQ(account(), own) << "who closes the choice keeps everything";
    EXPECT_EQ(progress(), 2);

    link();
    pickUp(1); // killed while it was open
    EXPECT_EQ(account(), own);
    EXPECT_EQ(progress(), 2);

    link();
    choose("useCloud");
    EXPECT_EQ(account(), shared);
    EXPECT_EQ(progress(), 5);
    EXPECT_EQ(gems(), sharedGems);

    play(8);
    upload();
    pickUp(0);
    EXPECT_EQ(progress(), 8) << "played on in turn";
}

TEST_F(TwoPhones, WhenBothWentOnThePlayerChooses)
{
    pickUp(0);
    play(5);
    link();
    pickUp(1);
    link();
    choose("useCloud");
    play(7);
    upload();

    pickUp(0);
    ASSERT_EQ(progress(), 7);
    play(9);
    pickUp(1);
    play(8);
    upload();
    pickUp(0);
    ASSERT_EQ(progress(), 9);
    choose("keepLocal");
    EXPECT_EQ(progress(), 9);
    pickUp(1);
    EXPECT_EQ(progress(), 9);
}

TEST_F(TwoPhones, SigningOutLeavesNothingAndLosesNothing)
{
    pickUp(0);
    play(5);
    link();
    const QString shared = account();
    pickUp(0);
    tap("settings");
    tap("account");
    picture("account");
    network().offline = true;
    tap("signOut");
    tap("Sign out");
    Player::wait(5);
    EXPECT_EQ(progress(), 5) << "nobody has it yet but this phone";
    EXPECT_EQ(account(), shared);
    picture("account-error");
    network().offline = false;

    UserAccountManager::Instance()->UserAccountHandler->SignOut();
    for (int i = 0; i < 200 && progress() == 5; ++i)
        Player::wait(0.05);
    network().offline = true;
    Player::wait(5);
    for (QDirIterator files(folder(), QDir::Files, QDirIterator::Subdirectories); files.hasNext();) {
        const QString file = files.next();
        EXPECT_FALSE(readFile(file)->contains(shared.toUtf8())) << qPrintable(file);
    }
    network().offline = false;
    pickUp(0);
    EXPECT_EQ(account(), shared) << "the phone finds its own account again";
    EXPECT_EQ(progress(), 5);
}

TEST_F(TwoPhones, ALongPauseStartsTheGameAnew)
{
    pickUp(0);
    RemoteConfigManager::Instance()->firebaseValue = [](const QString &key) {
        return key == "inactivity_time_limit_seconds" ? std::optional<QString>("60") : std::nullopt;
    };
    play(5);
    emit FrameLoop::instance().resumed(); // without a pause
    Player::wait(1);
    EXPECT_FALSE(sees("Let's go"));
    emit FrameLoop::instance().paused();
    Player::wait(61);
    emit FrameLoop::instance().resumed();
    Player::wait(1);
    picture("session-expired");
    Player::pressKey(Qt::Key_Back);
    Player::wait(1);
    tap("Let's go");
    Player::wait(8);
    EXPECT_TRUE(sees("Daily word"));
    EXPECT_EQ(progress(), 5);
}

// What was reached last is on one of the phones or in the cloud, wherever the line is cut, and in the end on both.
TEST_F(TwoPhones, NoCutLineLosesProgress)
{
    const int rounds = qEnvironmentVariableIntValue("ROUNDS") > 0 ? qEnvironmentVariableIntValue("ROUNDS") : 12;
    constexpr const char *Requests[] = {
        "Accounts.signIn", "Accounts.signInAnonymously", "Accounts.loadInfo",    "CloudSave.loadAll",
        "CloudSave.load",  "CloudSave.forceSave",        "CloudSuite.initialize"};
    pickUp(0);
    link();
    pickUp(1);
    link();
    choose("useCloud");
    int reached[2] = {};
    int latest = 0;
    const auto answer = [&] {
        if (!sees("keepLocal"))
            return;
        const bool isHereLatest = progress() == latest;
        choose(isHereLatest ? "keepLocal" : "useCloud");
    };
    for (int round = 0; round < rounds; ++round) {
        SCOPED_TRACE(round);
        const int phone = randomInt(0, 2);
        network() = {};
        for (int cuts = randomInt(0, 3); cuts > 0; --cuts)
            network().failNext(Requests[randomInt(0, int(std::size(Requests)))], {Failure::Kind::Network, "cut"});
        pickUp(phone);
        ASSERT_GE(progress(), reached[phone]) << "a phone never goes back by itself";
        answer();
        if (progress() == latest) // the player goes on where the progress is
            play(++latest);
        if (randomInt(0, 2))
            upload();
        reached[phone] = progress();
    }
    network() = {};
    for (const int phone : {0, 1, 0, 1}) {
        pickUp(phone);
        answer();
        upload();
        pickUp(phone);
        answer();
    }
    EXPECT_EQ(progress(), latest);
    pickUp(0);
    EXPECT_EQ(progress(), latest);
}
