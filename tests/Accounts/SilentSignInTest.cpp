/*
 * Checks that a device gets the same account at every start without asking the player, even after
 * a new installation or with a bad connection. The tests note the account's id, start again
 * through startedAs(), often after installAnew(), and compare. Failures are set on network()
 * before the start that should meet them.
 */
#include "Accounts/UserAccountManager.h"
#include "Engine/Device.h"
#include "Engine/Preferences.h"
#include "Journey/Journey.h"
#include "Platform/Local/LocalNetwork.h"
#include "Platform/Services.h"
#include "SaveData/PlayerStatsDataHandler.h"
#include "SaveData/SaveDataManager.h"

#include <QDir>

using namespace Pelmora;
using Platform::Failure;
using Platform::Local::network;

class SilentSignIn : public Journey
{
protected:
    UserAccountManager &accounts() { return *UserAccountManager::Instance(); }
    // The game must be stopped first, so that it doesn't see its session end. The id may still be
    // empty if the sign-in fails or takes longer.
    QString startedAs() // like a new process, with nobody signed in
    {
        stop();
        Platform::services().accounts->signOut();
        start();
        return accounts().AuthId();
    }
    // Removes the preferences and saved files but not the device's id, and leaves the game stopped
    // until startedAs().
    void installAnew()
    {
        stop();
        Preferences::instance().removeAll();
        QDir(folder() + "/Pelmora").removeRecursively();
    }
};

TEST_F(SilentSignIn, TheSameAccountAtEveryStart)
{
    startInMenu("English");
    const QString id = accounts().AuthId();
    EXPECT_FALSE(id.isEmpty());
    EXPECT_TRUE(accounts().IsLinkedWithAnyProvider());
    EXPECT_FALSE(accounts().IsLinkedWithAnyExternalProvider());
    EXPECT_FALSE(saved<PlayerStatsDataHandler>().GetPlayerName().isEmpty());
    EXPECT_EQ(startedAs(), id);
    installAnew();
    EXPECT_EQ(startedAs(), id) << "the device finds it again";
}

TEST_F(SilentSignIn, ABadLineNeverHidesTheAccountOfThisDevice)
{
    startInMenu("English");
    const QString id = accounts().AuthId();
    for (const char *request : {"CloudSuite.initialize", "Accounts.signIn", "Accounts.signInAnonymously",
                                "Accounts.loadInfo", "Accounts.addCredentials", "CloudSave.loadAll"}) {
        SCOPED_TRACE(request);
        installAnew();
        network().failNext(request, {Failure::Kind::Network, "cut"});
        // The result is ignored, since the first try may fail. What counts is the id ten seconds
        // later.
        startedAs();
        Player::wait(10);
        EXPECT_EQ(accounts().AuthId(), id);
        network() = {};
    }
    installAnew();
    network().offline = true;
    startedAs();
    EXPECT_EQ(accounts().initState, UserAccountManager::InitializationState::Fail);
    network().offline = false;
    // Nothing is called here: the game has to notice by itself that the connection is back.
    Player::wait(60);
    EXPECT_EQ(accounts().AuthId(), id);
}

// Each of these is only asked once.
TEST_F(SilentSignIn, ANewcomerHasANameAndAWayBackAlthoughAnswersAreLost)
{
    for (const char *request : {"Accounts.addCredentials", "Accounts.loadInfo", "Accounts.loadPlayerName"})
        network().beRude(request, Platform::Local::Manners::Unheard);
    startInMenu("English");
    Player::wait(20);
    EXPECT_FALSE(saved<PlayerStatsDataHandler>().GetPlayerName().isEmpty());
    EXPECT_TRUE(accounts().IsOfThisDevice());
}

TEST_F(SilentSignIn, AServiceThatNeverAnswersIsAskedAgain)
{
    // Asks the platform's service directly, not the game's own idea of its state.
    const auto isSignedIn = [] { return Platform::services().accounts->isSignedIn(); };
    startInMenu("English");
    network().beRude("Accounts.signInAnonymously", Platform::Local::Manners::Silent);
    startedAs();
    EXPECT_FALSE(isSignedIn());
    Player::wait(150);
    EXPECT_TRUE(isSignedIn());
}

TEST_F(SilentSignIn, TheDeviceNamesTheAccount)
{
    device().uniqueId = QString(40, u'a');
    // The first character gives way to the Z and the name ends after 20 characters: 40 become Z
    // and 19 more, while b12345678901 keeps its length of 12.
    EXPECT_EQ(UserAccountManager::GetAuthUsername(), "Z" + QString(19, u'a'));
    device().uniqueId = "b12345678901";
    EXPECT_EQ(UserAccountManager::GetAuthUsername(), "Z12345678901");
}
