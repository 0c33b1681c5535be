/*
 * Checks what signing out leaves on two phones that share a linked account: which account a phone
 * falls back to, and that progress, owed gems, the tower's reward and purchases are neither lost
 * nor paid twice. Several tests begin with share(), which leaves the second phone running, and
 * then change phones with pickUp(), which ends one game and starts the other. The helpers wait in
 * game time, because a sign-out ends in a restart that must be over before anything is read.
 */
#include "Accounts/TwoPhones.h"
#include "Economy/OwedBundle.h"
#include "Economy/PaidRewards.h"
#include "Economy/SaleNotes.h"
#include "Engine/Preferences.h"
#include "SaveData/TrelluneDataHandler.h"
#include "Trellune/TrelluneManager.h"

using namespace Pelmora;
using Platform::Local::Manners;
using Platform::Local::network;

namespace {

class SigningOut : public TwoPhones
{
protected:
    void signOut()
    {
        UserAccountManager::Instance()->UserAccountHandler->SignOut();
        Player::wait(15);
        if (sees(language))
            tap(language);
        Player::wait(3);
    }
    // Linking is also the way back in. If the phone has progress of its own, the choice opens and
    // the cloud's side is taken, otherwise the account's progress comes without a question.
    void signIn()
    {
        link();
        if (sees("useCloud"))
            choose("useCloud");
        else
            Player::wait(12); // the game restarts with the account's progress
    }
    static bool isLinked() { return UserAccountManager::Instance()->IsLinkedWith(Provider::Facebook); }

    static Trellune::TrelluneManager &tower()
    {
        Trellune::TrelluneManager &event = *Trellune::TrelluneManager::Instance();
        event.ForceInitialize();
        return event;
    }
    // Counts from the top: with 10 levels, climbTo(1) registers level 9, so the next victory is
    // the last one.
    static void climbTo(int levelsLeft)
    {
        const int levels = tower().Config()->levelCount();
        saved<TrelluneDataHandler>().RegisterVictory("English", levels - levelsLeft, 0);
    }
    // Asks for the reward once more and looks whether anything is owed then. This isn't a mere
    // query: if it returns true, the reward stays owed.
    static bool isTowerPaidAgain() // checked on its landing page
    {
        tower().OweTowerReward();
        return !Trellune::TowerPrize.GetOwed().isEmpty();
    }
};

} // namespace

// The account belongs to the first phone. The second one can only reach it by its identity.
TEST_F(SigningOut, TheIdentityBringsTheProgressBack)
{
    share(5);
    const QString shared = account();
    const int sharedGems = gems();
    // The second phone leaves alone, after the first one, or before it. Only the first phone gets
    // the shared account again by itself.
    for (const QList<int> &leaving : {QList{1}, {0, 1}, {1, 0}}) {
        SCOPED_TRACE(testing::PrintToString(leaving));
        for (const int phone : leaving) {
            pickUp(phone);
            signOut();
            EXPECT_EQ(account() == shared, phone == 0);
        }
        pickUp(1);
        signIn();
        ASSERT_EQ(account(), shared);
        EXPECT_EQ(progress(), 5);
        EXPECT_EQ(gems(), sharedGems);
    }
}

TEST_F(SigningOut, TheOnlyPhoneOfAnAccountKeepsTheIdentity)
{
    pickUp(0);
    play(5);
    link();
    signOut();
    EXPECT_TRUE(isLinked()) << "another phone may be next";
    EXPECT_EQ(progress(), 5);
}

TEST_F(SigningOut, IsRefusedWhereNothingWouldLeadBack)
{
    share(5);
    const auto unlink = []() -> Task<> {
        co_await UserAccountManager::Instance()->UnlinkWithProvider(Provider::Facebook);
    };
    pickUp(0);
    startTask(UserAccountManager::Instance(), unlink());
    Player::wait(1);
    pickUp(1);
    signOut();
    EXPECT_EQ(progress(), 5);
    EXPECT_TRUE(sees("That didn't work"));
}

// The player is told that something went wrong, and can try again.
TEST_F(SigningOut, ASilentServiceKeepsNobody)
{
    const QString mark = "OfThisSignIn"; // must be gone after signing out
    for (const char *request : {"Accounts.loadInfo", "CloudSave.load", "CloudSave.forceSave",
                                "CloudEconomy.getBalances", "CloudEconomy.setBalance"}) {
        SCOPED_TRACE(request);
        pickUp(0);
        // Gives the sign-out something new to save, in the progress as well as in the wallet.
        play(progress() + 1);
        EconomyManager::Instance()->Give({"GEM", 1}, Category::LevelComplete);
        Preferences::instance().setText(mark, "1");
        network().beRude(request, Manners::Silent);
        UserAccountManager::Instance()->UserAccountHandler->SignOut();
        Player::wait(400);
        // Both outcomes are fine: the sign-out got through despite the silence, or it was given up
        // with a message and the next try works.
        if (Preferences::instance().has(mark)) {
            EXPECT_TRUE(sees("That didn't work"));
            signOut();
        }
        EXPECT_FALSE(Preferences::instance().has(mark));
        network() = {};
    }
}

TEST_F(SigningOut, WhatIsOwedGoesWithTheProgressAndIsPaidOnce)
{
    constexpr OwedBundle Chest{"Chest", Category::WordRun};
    share(5);
    // Taken before the chest is owed. With 100 gems it is 170 on each phone, however often they
    // change, and 200 after the last 30.
    int expected = gems() + 70;
    Chest.Owe({{"GEM", 70}});
    play(6);
    upload();
    for (const int phone : {0, 1, 0}) {
        pickUp(phone);
        EXPECT_EQ(gems(), expected) << phone;
        upload();
    }
    // Owed without an upload of the test's own, so the sign-out itself must save it.
    Chest.Owe({{"GEM", 30}});
    signOut();
    EXPECT_EQ(gems(), expected + 30);
}

TEST_F(SigningOut, TheTowerIsPaidOnce)
{
    share(5);
    climbTo(1);
    tower().LevelFinished(true, tower().MakePuzzle());
    pickUp(1); // the reward is given in the menu
    upload();
    const int paid = gems();
    pickUp(0);
    EXPECT_EQ(gems(), paid);
    EXPECT_FALSE(isTowerPaidAgain()) << "on the other phone";
    signOut();
    EXPECT_FALSE(isTowerPaidAgain()) << "after signing out";
    EXPECT_EQ(gems(), paid);
}

// The phone's store delivers to this phone, no matter who is signed in by then.
TEST_F(SigningOut, PurchasesOnTheirWayStayWithThePhone)
{
    pickUp(0);
    noteSale({"GIFT", 50, {}});
    keepUnknownPurchase("not.in.the.catalogue");
    ASSERT_TRUE(takeNewPurchase("heard-of"));
    signOut();
    EXPECT_EQ(takeSaleNote("GIFT").bonusPercentage, 50);
    EXPECT_EQ(takeUnknownPurchases(), QStringList("not.in.the.catalogue"));
    // The first call returned true for this purchase, so false means that the phone still
    // remembers it.
    EXPECT_FALSE(takeNewPurchase("heard-of"));
}
