#include "Accounts/TwoPhones.h"
#include "Platform/Identities.h"
#include "Platform/Services.h"

#include <QFile>

// Purchases belong to one account, no matter who signs in on the phone.
using namespace Pelmora;
using Platform::IdentityProvider;
using Platform::Local::person;

namespace {

class FriendsOnMyPhone : public TwoPhones
{
protected:
    FriendsOnMyPhone() { person().providers = {IdentityProvider::GooglePlayGames}; }

    // Plays on the friend's own phone, which is the second one.
    void makeAccount(const QString &name, int progress)
    {
        person().name = name;
        replace(1);
        pickUp(1);
        play(progress);
        link();
        upload();
        Player::wait(5);
        m_gems[name] = gems();
    }
    void comesToMe(const QString &name)
    {
        person().name = name;
        link();
        choose("useCloud");
        Player::wait(10); // owed rewards are given in the menu
    }
    void signOut()
    {
        UserAccountManager::Instance()->UserAccountHandler->SignOut();
        Player::wait(15);
        if (sees(language))
            tap(language);
        Player::wait(3);
    }

    QMap<QString, int> m_gems;
};

} // namespace

// A guest's purchases move to the first account, as it is probably the player's own.
TEST_F(FriendsOnMyPhone, GetNothingOfWhatIPaidFor)
{
    constexpr int Paid = 5500;
    for (const bool isGuest : {false, true}) {
        SCOPED_TRACE(isGuest ? "I am a guest" : "I have an account");
        replace(0);
        QDir(m_cloud.path()).removeRecursively();
        makeAccount("Ann", 7);
        makeAccount("Bea", 8);

        person().name = "Me";
        pickUp(0);
        play(5);
        if (!isGuest) {
            UserAccountManager::Instance()->UserAccountHandler->LinkWithProvider(Provider::GooglePlayGames, true);
            Player::wait(6);
        }
        pay("HC_XXL");
        const QString own = account();
        const int mine = gems();
        ASSERT_GE(mine, Paid);
        m_gems["Ann"] += isGuest ? Paid : 0;
        for (const char *name : {"Ann", "Bea", "Ann"}) {
            SCOPED_TRACE(name);
            comesToMe(name);
            ASSERT_NE(account(), own);
            EXPECT_EQ(gems(), m_gems[name]);
            signOut();
            ASSERT_EQ(account(), own);
            EXPECT_EQ(progress(), 5);
            EXPECT_EQ(gems(), mine);
        }
        for (const char *name : {"Bea", "Ann"}) { // on another phone of that friend
            person().name = name;
            replace(1);
            pickUp(1);
            takeOver();
            Player::wait(10);
            EXPECT_EQ(gems(), m_gems[name]) << name;
        }
    }
}

// The account exists, but nothing was ever uploaded to it.
TEST_F(FriendsOnMyPhone, AnEmptyCloudTakesNothingFromMe)
{
    makeAccount("Ann", 7);
    const QString folder = m_cloud.path() + "/Accounts/" + account();
    stop();
    for (const char *file : {"/CloudSave.json", "/Balances.json"})
        ASSERT_TRUE(QFile::remove(folder + file)) << file;
    person().name = "Me";
    pickUp(0);
    play(5);
    pay("HC_XXL");
    const int mine = gems();
    comesToMe("Ann");
    EXPECT_EQ(progress(), 5);
    EXPECT_EQ(gems(), mine);
}
