/*
 * Follows one player through the life of an account on two phones: linking, choosing between two
 * saves, signing out, losing the connection and changing devices. The phones are used one after
 * the other, and pickUp() ends the running game without a farewell, so picking up the same phone
 * again stands for a kill and a restart. What was played but not uploaded then exists on that
 * phone only. Services are made to fail through network(), and the player's own behaviour is set
 * in person().
 */
#include "Accounts/TwoPhones.h"
#include "Accounts/UsernameGenerator.h"
#include "Engine/Device.h"
#include "Engine/FrameLoop.h"
#include "Shell/CrashLog.h"
#include "Engine/Preferences.h"
#include "Platform/Local/LocalAnalytics.h"
#include "Platform/Services.h"
#include "SaveData/MainDataHandler.h"
#include "SaveData/PlayerStatsDataHandler.h"
#include "Shell/GameManager.h"
#include "Shell/RemoteConfigManager.h"

#include <QDirIterator>

using namespace Pelmora;
using Platform::Failure;
using Platform::Local::network;
using Platform::Local::person;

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
    // Phone 1 has progress of its own, so linking opens the choice. The shared account is already
    // signed in while it is open, and so closing it must lead back to the old account.
    link();
    picture("account-choice");
    for (const char *fact : {"0/30", "World IQ"})
        EXPECT_TRUE(sees(fact)) << fact;
    EXPECT_EQ(account(), shared);
    Player::pressKey(Qt::Key_Back);
    Player::wait(12);
    EXPECT_EQ(account(), own) << "who closes the choice keeps everything";
    EXPECT_EQ(progress(), 2);

    link();
    // The change of accounts isn't final before the player has chosen, so a start in between
    // returns to the phone's own account.
    pickUp(1); // the game was killed while it was open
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

// A dot leads guests to the buttons that link their account, until they have seen them.
TEST_F(TwoPhones, TheMenuTellsGuestsThatOnlyThisPhoneHasTheirProgress)
{
    // Needs the menu on the screen, as it reads the badge of the settings button there.
    const auto hasDot = [this] { return find("settings")->property("badge").value<QQuickItem *>()->isVisible(); };
    pickUp(0);
    EXPECT_TRUE(hasDot());
    picture("account-suggested");
    tap("settings");
    picture("account-suggested-settings");
    tap("account");
    Player::pressKey(Qt::Key_Back);
    Player::wait(1);
    picture("account-seen-settings");
    Player::pressKey(Qt::Key_Back);
    Player::wait(1);
    EXPECT_FALSE(hasDot());
    // Having seen the buttons must outlast a restart.
    pickUp(0);
    EXPECT_FALSE(hasDot());

    pickUp(1);
    EXPECT_TRUE(hasDot());
    link(); // without looking at the buttons
    // Without a connection, the phone has to know from its own memory that the account is linked.
    for (const bool isOffline : {false, true}) {
        network().offline = isOffline;
        pickUp(1);
        EXPECT_FALSE(hasDot()) << "a linked account, offline: " << isOffline;
    }
}

// The progress that a phone downloads marks rewards as claimed, so it must include them.
TEST_F(TwoPhones, EarningsComeWithTheProgress)
{
    share(5);
    const int before = gems();
    // Given before the level is played and uploaded only once, so that gems and progress have to
    // travel together.
    EconomyManager::Instance()->Give({"GEM", 70}, Category::LevelComplete);
    play(7);
    upload();

    pickUp(0);
    Player::wait(5);
    EXPECT_EQ(progress(), 7);
    EXPECT_EQ(gems(), before + 70);
}

TEST_F(TwoPhones, WhenBothWentOnThePlayerChooses)
{
    pickUp(0);
    play(5);
    link();
    pickUp(1);
    takeOver();
    play(7);
    upload();

    pickUp(0);
    ASSERT_EQ(progress(), 7);
    // Level 9 isn't uploaded before the other phone is picked up. That one therefore goes on from
    // 7 to 8, and now both have something that the other lacks.
    play(9);
    pickUp(1);
    play(8);
    upload();
    pickUp(0);
    // The phone still shows its own progress while the choice is open.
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
    // The sign-out must save first. As it can't, it has to stop before anything is deleted.
    network().offline = true;
    tap("signOut");
    tap("Sign out");
    Player::wait(5);
    EXPECT_EQ(progress(), 5) << "nobody has it yet but this phone";
    EXPECT_EQ(account(), shared);
    picture("account-error");
    network().offline = false;

    UserAccountManager::Instance()->UserAccountHandler->SignOut();
    // Looks every 0.05 seconds, for at most 10, to catch the moment when the progress is gone. The
    // connection is then cut before the game can sign in again and write the account's id anew.
    for (int i = 0; i < 200 && progress() == 5; ++i)
        Player::wait(0.05);
    network().offline = true;
    Player::wait(5);
    // Searches all files below the folder, so a new file that mentions the account is noticed too.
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
    // Sets the limit to 60 seconds and leaves all other keys without a value. The pause of 61
    // seconds is just over it.
    RemoteConfigManager::Instance()->firebaseValue = [](const QString &key) {
        return key == "inactivity_time_limit_seconds" ? std::optional<QString>("60") : std::nullopt;
    };
    play(5);
    // Resuming alone must not count as a pause of unknown length.
    emit FrameLoop::instance().resumed(); // without a pause before
    Player::wait(1);
    EXPECT_FALSE(sees("Let's go"));
    emit FrameLoop::instance().paused();
    Player::wait(61);
    emit FrameLoop::instance().resumed();
    Player::wait(1);
    picture("session-expired");
    // The popup can't be closed this way: its button is still needed afterwards.
    Player::pressKey(Qt::Key_Back);
    Player::wait(1);
    tap("Let's go");
    Player::wait(8);
    EXPECT_TRUE(sees("Daily word"));
    EXPECT_EQ(progress(), 5);
}

// The gems are given exactly once, even if the game ends before it is told that the link was accepted.
TEST_F(TwoPhones, TheRewardOfTheFirstLinkOutlivesAKill)
{
    pickUp(0);
    const int before = gems();
    const int reward = UserAccountManager::Instance()->data.facebookSigninRewardData.first().amount;
    // Not link(), which waits six seconds and would let the game hear the answer.
    UserAccountManager::Instance()->UserAccountHandler->LinkWithProvider(Provider::Facebook, true);
    waitFor([] { return network().requests.contains("Accounts.link"); });
    // The request is on its way by now. This short wait lets the service accept it, and then the
    // game is killed.
    Player::wait(0.06);
    pickUp(0);
    EXPECT_EQ(gems(), before + reward);
    pickUp(0);
    // Linking again must not pay again: with 100 gems before and a reward of 50, it stays at 150.
    link();
    EXPECT_EQ(gems(), before + reward);
}

TEST_F(TwoPhones, EachProviderSaysWhyItFailed)
{
    person().providers = {Platform::IdentityProvider::GooglePlayGames, Platform::IdentityProvider::Apple};
    pickUp(0);
    QStringList log;
    showLogTo([&](LogLevel, const QString &line) { log.append(line); });
    // Reads the result first and then closes what is open, the error before the account's popup,
    // so that the next attempt starts from the menu again.
    const auto linkWith = [&](Provider provider) {
        UserAccountManager::Instance()->UserAccountHandler->LinkWithProvider(provider, true);
        Player::wait(3);
        const bool isLinked = UserAccountManager::Instance()->IsLinkedWith(provider);
        if (sees("That didn't work"))
            Player::pressKey(Qt::Key_Back); // back to the account's popup
        Player::wait(1);
        if (sees("signOut"))
            Player::pressKey(Qt::Key_Back);
        Player::wait(1);
        return isLinked;
    };
    person().declines = true;
    Platform::Local::recordedEvents().clear();
    EXPECT_FALSE(linkWith(Provider::Facebook));
    EXPECT_FALSE(linkWith(Provider::Apple));
    UserAccountManager::Instance()->UserAccountHandler->LinkWithProvider(Provider::Facebook, true);
    Player::wait(3);
    tap("Get help"); // opens a mail with everything that support needs; this machine has no program for it
    person().declines = false;
    // The player agrees this time, but the service gives no code, which the game reports as an
    // empty token.
    network().failNext("PlayGames.requestServerAccess", {Failure::Kind::Service, "no code"});
    EXPECT_FALSE(linkWith(Provider::GooglePlayGames));
    // A reference, so it also shows what is recorded after the next clear(). Iterators into it
    // don't outlive the loop below.
    const auto &events = Platform::Local::recordedEvents();
    for (const char *service : {"Cloud", "GameAnalytics"}) {
        // Finds the first attempt, which was the one with Facebook.
        const auto told = std::ranges::find_if(
            events, [&](const auto &event) { return event.service == service && event.name == "auth_sign_in"; });
        ASSERT_NE(told, events.end()) << service;
        EXPECT_EQ(told->parameters["provider"], "Facebook");
        EXPECT_EQ(told->parameters["sync"], "N/A");
        EXPECT_TRUE(told->parameters["error"].toString().startsWith("SignIn")); // one of the services shortens it
    }
    Platform::Local::recordedEvents().clear();
    network().offline = true;
    EXPECT_FALSE(linkWith(Provider::GooglePlayGames));
    network().offline = false;
    const auto offline = std::ranges::find(events, "auth_sign_in", &Platform::Local::RecordedEvent::name);
    ASSERT_NE(offline, events.end());
    EXPECT_EQ(offline->parameters["provider"], "GooglePlayGames");
    EXPECT_EQ(offline->parameters["error"], "There is no connection.");
    const QString said = log.join(u'\n');
    // The mail's address is percent-encoded in the log: %20 is a space and %3A a colon.
    for (const char *line : {"User cancelled SignIn.", "SignIn with Apple error. Message: Canceled",
                             "mailto:support@pelmora.example?subject=Issue%20in%20Tessaly%20-%20Auth%20Error&body=User%"
                             "20ID%3A%20local-player",
                             "Error%3A%20SignIn%20Cancelled%21%20Canceled",
                             "Link with Google Play Games failed. Error: Token is null or empty."})
        EXPECT_TRUE(said.contains(line)) << line;
    EXPECT_TRUE(said.contains("Auth%20ID%3A%20" + account()));
    // The failures before must not stand in the way of a later success.
    EXPECT_TRUE(linkWith(Provider::GooglePlayGames));
    EXPECT_TRUE(linkWith(Provider::Apple));
    EXPECT_FALSE(UserAccountManager::Instance()->userAccountData.Cached().appleId.isEmpty());
    // The function given to showLogTo() refers to the local log, so it has to be removed before
    // the test ends.
    showLogTo({});
}

TEST_F(TwoPhones, WhoIsNotSignedInSeesItAndChoosesHow)
{
    network().offline = true;
    pickUp(0);
    ASSERT_TRUE(sees("noConnection"));
    picture("account-unavailable");
    tap("noConnection");
    picture("account-restart");
    Player::pressKey(Qt::Key_Back);
    Player::wait(1);
    tap("settings");
    tap("account");
    picture("account-offline");
    tap("signIn");
    picture("account-methods");
    network().offline = false;
    // This is the way in without an external provider, as the check for an anonymous link shows.
    tap("provider3");
    Player::wait(5);
    EXPECT_TRUE(UserAccountManager::Instance()->IsLinkedWithAnonymous());
    EXPECT_FALSE(account().isEmpty());
    EXPECT_FALSE(sees("noConnection"));
    const QString own = account();
    pickUp(0);
    EXPECT_EQ(account(), own);
}

TEST_F(TwoPhones, TheDeviceThatCameLastKeepsTheAccount)
{
    const auto check = [] {
        startTask(UserAccountManager::Instance(), UserAccountManager::Instance()->CheckDuplicateUserData());
        Player::wait(1);
    };
    pickUp(0);
    play(5);
    link();
    const QString shared = account();
    // One phone alone is never a duplicate, even if it has just linked the account.
    check();
    EXPECT_FALSE(sees("New device"));
    EXPECT_FALSE(UserAccountManager::Instance()->ForceSignOut());
    pickUp(1);
    const QString own = account();
    // From here on phone 1 is the last device of the account, and phone 0 is the one that has to
    // go.
    takeOver();
    check();
    EXPECT_FALSE(sees("New device"));
    pickUp(1);
    EXPECT_FALSE(UserAccountManager::Instance()->ForceSignOut()) << "the cloud knows this phone";

    pickUp(0);
    // Known right after the start, before the check below shows the popup.
    EXPECT_TRUE(UserAccountManager::Instance()->ForceSignOut());
    check();
    Player::wait(1);
    ASSERT_TRUE(sees("New device"));
    picture("account-new-device");
    tap("Continue");
    Player::wait(12);
    // The shared account began on phone 0, so after being signed out the phone finds that same
    // account again.
    EXPECT_EQ(progress(), 5) << "its own account has it";
    EXPECT_EQ(account(), shared);
    EXPECT_NE(account(), own);
}

TEST_F(TwoPhones, NoSecretIsEverInTheLog)
{
    QStringList log;
    // Set before the first start, so that the sign-in is covered as well. The test then links,
    // chooses and signs out, since each of these handles secrets.
    showLogTo([&](LogLevel, const QString &line) { log.append(line); });
    pickUp(0);
    const QString token = Preferences::instance().getText(Platform::services().accounts->sessionTokenKey());
    const QString password = UserAccountManager::Instance()->data.password;
    link();
    pickUp(1);
    play(2);
    link();
    choose("keepLocal");
    UserAccountManager::Instance()->UserAccountHandler->SignOut();
    Player::wait(12);
    showLogTo({});
    const QString said = log.join(u'\n');
    // Proves that the log was really collected. With an empty one, the checks below would pass for
    // nothing.
    EXPECT_TRUE(said.contains("Link with Facebook succeeded."));
    for (const QString &secret : {token, password, Platform::facebook().identity().token}) {
        // Every text contains the empty one, so a secret that isn't set would fail the test.
        if (!secret.isEmpty()) {
            EXPECT_FALSE(said.contains(secret));
        }
    }
    EXPECT_EQ(UsernameGenerator::GenerateUsername().size(), 12);
}

TEST_F(TwoPhones, ADamagedAccountFileIsNoFault)
{
    const QString path = folder() + "/Pelmora/UserAccountData.Json";
    setDataDirectory(folder());
    // A missing field, a null field, no object at all, and a file that breaks off. What can be
    // read is kept, and the rest is empty.
    struct
    {
        const char *file, *guid, *appleId;
    } const files[] = {{"{\"guid\":\"a-b\"}", "a-b", ""},
                       {"{\"guid\":null,\"appleId\":\"me\"}", "", "me"},
                       {"null", "", ""},
                       {"{\"guid\":", "", ""}};
    for (const auto &[file, guid, appleId] : files) {
        ASSERT_TRUE(writeFile(path, file));
        UserAccountData account;
        EXPECT_EQ(account.Cached().guid, guid) << file;
        EXPECT_EQ(account.Cached().appleId, appleId) << file;
    }
    UserAccountData account;
    account.GenerateGuid();
    const QString first = account.Cached().guid;
    account.GenerateGuid();
    // 32 hexadecimal digits and 4 hyphens, without braces.
    EXPECT_EQ(first.size(), 36);
    EXPECT_NE(account.Cached().guid, first);
    // The file is written at once and holds just the latest guid.
    EXPECT_EQ(*readFile(path), "{\"guid\":\"" + account.Cached().guid.toUtf8() + "\",\"appleId\":\"\"}");
    account.Delete();
    // Deleting twice is allowed, although there is no file left the second time.
    account.Delete();
    EXPECT_FALSE(readFile(path));
}

// Only once, when the player has enough progress to lose, and never without being asked for.
TEST_F(TwoPhones, TheAccountIsIntroducedOnce)
{
    pickUp(0);
    const auto introduce = [] {
        return UserAccountManager::Instance()->UserAccountHandler->OpenProvidersIntroductionPanel();
    };
    saved<PlayerStatsDataHandler>().SetLinkDataToCloudTutorialCompleted(false);
    // The level is still too low, which must not use up the one introduction.
    EXPECT_FALSE(introduce());
    saved<PlayerStatsDataHandler>().SavePlayerLevel(8);
    knowsTheGame = false;
    start();
    Player::wait(3);
    // The start itself doesn't open the panel, even with level 8. Only the call does, and only the
    // first one.
    EXPECT_FALSE(sees("signOut"));
    EXPECT_TRUE(introduce());
    Player::wait(1);
    EXPECT_TRUE(sees("signOut"));
    EXPECT_FALSE(introduce());
}

namespace {
// The parameter is a language's code, which selects the language button and names the pictures.
class TwoPhonesIn : public TwoPhones, public testing::WithParamInterface<const char *>
{};
} // namespace

TEST_P(TwoPhonesIn, ReadWell)
{
    const QString id = GetParam();
    const QString name = QString("account-%1-").arg(id.toLower());
    // KO also gets a taller screen, 9:20 instead of 9:16, so that both shapes are covered.
    windowSize = id == u"KO" ? QSize(1080, 2400) : QSize(1080, 1920);
    language = "language" + id;
    // Both phones have progress, 4 and 5, and link the same identity. The second link therefore
    // opens the choice, which is where the pictures begin.
    for (const int phone : {0, 1}) {
        pickUp(phone);
        play(phone + 4);
        // The entry is then overwritten with a moment 11 hours and 59 minutes ago and a long
        // device name, to see whether long words fit.
        saved<MainDataHandler>().GameEnded();
        *saved<MainDataHandler>().GetLoadedData().value("last_played").as<LastPlayed>() = {
            utcNow().addSeconds(-11 * 3600 - 59 * 60), "Maximilians neues Smartphone"};
        link();
    }
    pictureOfWords(name + "choice");
    // choose() would look for the English word "Continue", so the buttons are tapped by names that
    // are the same in all languages.
    tap("keepLocal");
    pictureOfWords(name + "confirm");
    tap("accept");
    Player::wait(12);
    openAccount();
    Player::wait(1);
    pictureOfWords(name + "panel");
    tap("signOut");
    pictureOfWords(name + "sign-out");
    // Makes the sign-out fail for the picture of the error, and the next start show the missing
    // connection.
    network().offline = true;
    tap("accept");
    Player::wait(3);
    pictureOfWords(name + "error");
    pickUp(1);
    tap("noConnection");
    pictureOfWords(name + "restart");
    Player::pressKey(Qt::Key_Back);
    Player::wait(1);
    UserAccountManager::Instance()->UserAccountHandler->SetChooseSignInMethodPanelActivity(true);
    Player::wait(1);
    pictureOfWords(name + "methods");
}

INSTANTIATE_TEST_SUITE_P(Languages, TwoPhonesIn, testing::Values("DE", "AR", "KO"));
