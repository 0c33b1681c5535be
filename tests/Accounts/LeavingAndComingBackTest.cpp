#include "Accounts/SignInSync.h"
#include "Accounts/TwoPhones.h"
#include "Leaderboard/LeaderboardDataHandler.h"
#include "Platform/Identities.h"
#include "Platform/Leaderboards.h"
#include "Platform/Services.h"
#include "Profile/ProfileManager.h"
#include "SaveData/EndlessDataHandler.h"
#include "SaveData/MainDataHandler.h"
#include "SaveData/PlayerStatsDataHandler.h"
#include "Shell/GameManager.h"

#include <QDir>

// Signing out, unlinking, and choosing which progress to keep.
using namespace Pelmora;
using Platform::Failure;
using Platform::Local::Manners;
using Platform::Local::network;

namespace {

Task<> readPoints(double *points)
{
    const auto entry = co_await Platform::services().leaderboards->playerEntry("Daily_English");
    *points = entry ? entry.value.score : 0;
}

double points()
{
    double points = -1;
    startTask(UserAccountManager::Instance(), readPoints(&points));
    Player::wait(1);
    return points;
}

bool isLinked()
{
    return UserAccountManager::Instance()->IsLinkedWith(Provider::Facebook);
}

} // namespace

// Like players who sell their old phone.
TEST_F(TwoPhones, WhoSignsOutHereGoesOnThere)
{
    pickUp(0);
    play(5);
    link();
    const QString shared = account();
    play(7);
    openAccount();
    Player::wait(1);
    tap("signOut");
    EXPECT_TRUE(sees("We'll save your progress to your account first. This device will find it again on its own."));
    picture("account-sign-out");
    tap("accept");
    Player::wait(15);

    pickUp(1);
    takeOver();
    EXPECT_EQ(account(), shared);
    EXPECT_EQ(progress(), 7);

    pickUp(0);
    EXPECT_EQ(account(), shared) << "it finds its own account again";
    EXPECT_TRUE(isLinked());
    EXPECT_EQ(progress(), 7);
}

TEST_F(TwoPhones, UnlinkingAsksFirstAndNeverCutsThePlayerOff)
{
    const auto openSettings = [this] {
        tap("profileButton");
        waitFor([this] { return sees("editName") && !GameManager::Instance()->loadingScreen->isActive(); });
        tap("profileTab4");
        waitFor([this] { return sees("unlink0"); });
    };
    const auto isKnown = [] {
        return saved<PlayerStatsDataHandler>().GetAllLinkedDeviceIDs()->contains(UserAccountManager::GetAuthUsername());
    };
    share(5); // the second phone can only reach the account by its identity
    openSettings();
    tap("unlink0");
    Player::wait(2);
    EXPECT_TRUE(sees("This is your only way back to your progress, so it can't be unlinked."));
    picture("account-last-link");
    EXPECT_TRUE(isLinked());
    EXPECT_TRUE(isKnown());

    pickUp(0);
    openSettings();
    tap("unlink0");
    picture("account-unlink");
    tap("refuse");
    Player::wait(2);
    EXPECT_TRUE(isLinked());

    tap("unlink0");
    network().failNext("Accounts.unlink", {Failure::Kind::Network, "cut"});
    tap("accept");
    Player::wait(3);
    EXPECT_TRUE(isLinked());
    EXPECT_TRUE(isKnown());
    tap("refuse"); // closes the message
    Player::wait(1);
    Player::pressKey(Qt::Key_Back); // closes the account's popup
    Player::wait(1);

    tap("unlink0");
    tap("accept");
    Player::wait(3);
    EXPECT_FALSE(isLinked());
    EXPECT_FALSE(isKnown());
}

// Otherwise the game would offer to link the account again, or show a link that doesn't exist any more.
TEST_F(TwoPhones, LostAnswersNeverHideWhetherTheAccountIsLinked)
{
    pickUp(0);
    const auto lose = [](const char *request, int answers) {
        for (int i = 0; i < answers; ++i)
            network().beRude(request, Manners::Unheard);
    };
    for (const int answers : {1, 4}) {
        SCOPED_TRACE(answers);
        lose("Accounts.loadInfo", answers);
        link();
        Player::wait(10);
        EXPECT_TRUE(isLinked());
        dismiss();

        lose("Accounts.loadInfo", answers);
        start(); // the account is still signed in
        Player::wait(10);
        EXPECT_TRUE(isLinked());

        network().beRude("Accounts.loadInfo", Manners::Polite); // before unlinking
        lose("Accounts.loadInfo", answers);
        UserAccountManager::Instance()->UserAccountHandler->Unlink(Provider::Facebook, [] {});
        tap("accept");
        Player::wait(20);
        EXPECT_FALSE(isLinked());
    }

    const auto linkUnheard = []() -> Task<> {
        co_await Platform::services().accounts->link(Platform::IdentityProvider::Facebook,
                                                     Platform::facebook().identity().token);
    };
    startTask(UserAccountManager::Instance(), linkUnheard());
    Player::wait(1);
    lose("Accounts.link", 1);
    link();
    EXPECT_TRUE(isLinked()) << "the request had arrived";
    EXPECT_FALSE(sees("That didn't work"));
}

namespace {

// Both phones have played on with the same account, and the first one finds out.
class TwoStands : public TwoPhones
{
protected:
    void goOnWithBoth()
    {
        share(5);
        pickUp(0);
        play(9);
        pickUp(1);
        play(8);
        upload();
    }
};

} // namespace

TEST_F(TwoStands, AreToldApart)
{
    const auto shown = [this](const char *side) {
        const QQuickItem *popup = find("keepLocal");
        while (popup && !qobject_cast<const SignInSync *>(popup))
            popup = popup->parentItem();
        return popup ? popup->property(side).toMap() : QVariantMap();
    };
    pickUp(0);
    play(5);
    saved<EndlessDataHandler>().SetCurrentLevel("English", 3);
    saved<EndlessDataHandler>().SetCurrentLevel("German", 4);
    saved<MainDataHandler>().GameEnded();
    link();
    pickUp(1); // a new phone with only a gift
    EconomyManager::Instance()->Give({"GEM", 10}, Category::Cheat);
    link();
    ASSERT_TRUE(sees("keepLocal"));
    picture("account-two-stands");
    EXPECT_EQ(shown("local")["played"], "");
    EXPECT_FALSE(shown("cloud")["phone"].toString().isEmpty());
    EXPECT_EQ(shown("cloud")["endless"], 7) << "in all languages";
}

// A player with weeks of play gets a new phone, plays a little and signs in.
TEST_F(TwoStands, MoreProgressIsRecommended)
{
    const auto reach = [](int level, int experience, int words) {
        saved<PlayerStatsDataHandler>().SavePlayerLevel(level);
        saved<PlayerStatsDataHandler>().SavePlayerXP(experience);
        saved<EndlessDataHandler>().SetCurrentLevel("English", words);
        saved<MainDataHandler>().GameEnded();
    };
    pickUp(0);
    reach(8, 20, 30);
    for (const char *hint : {"HINT_REVEAL_LETTER", "HINT_REVEAL_KEYBOARD", "HINT_REVEAL_KEYBOARD_CORRECT"})
        EconomyManager::Instance()->Give({hint, 120}, Category::LevelComplete);
    EconomyManager::Instance()->Give({"GEM", 12'345}, Category::LevelComplete);
    link();
    upload();
    const struct
    {
        int level, experience, words;
        const char *recommended;
    } here[] = {{1, 25, 40, "useCloud"}, {8, 15, 40, "useCloud"}, {8, 20, 29, "useCloud"},
                {8, 20, 30, ""},         {8, 21, 1, "keepLocal"}, {9, 0, 1, "keepLocal"}};
    pickUp(1);
    for (const auto &[level, experience, words, recommended] : here) {
        SCOPED_TRACE(testing::Message() << level << ", " << experience << ", " << words);
        reach(level, experience, words);
        link();
        ASSERT_TRUE(sees("keepLocal") && sees("useCloud"));
        for (const char *button : {"keepLocal", "useCloud"})
            EXPECT_EQ(find(button)->property("kind") == 0, QLatin1String(button) == recommended) << button;
        const bool isCloudFirst = find("useCloud")->mapToScene({}).y() < find("keepLocal")->mapToScene({}).y();
        EXPECT_EQ(isCloudFirst, QLatin1String("useCloud") == recommended);
        for (const QQuickItem *list = find("useCloud"); list; list = list->parentItem())
            EXPECT_FALSE(list->property("interactive").toBool()) << "both cards fit on the screen";
        if (level == 1)
            picture("account-new-phone");
        Player::pressKey(Qt::Key_Back);
        Player::wait(12);
    }
}

// The phone is offline at the first visit to the menu, and later the player is on another screen.
TEST_F(TwoStands, AreAskedAboutInTheMenuUntilThePlayerCanAnswer)
{
    goOnWithBoth();
    network().failNext("CloudSave.loadAll", {}); // the request at the start
    for (int tries = 0; tries < 3; ++tries)
        network().failNext("CloudSave.loadAll", {Failure::Kind::Network, "cut"});
    pickUp(0);
    ASSERT_TRUE(SaveDataManager::Instance()->HasOtherProgressInCloud);
    EXPECT_FALSE(sees("keepLocal"));

    network().latency = 3;
    GameManager::Instance()->LoadMainMenuScene();
    Player::wait(2);
    GameManager::Instance()->LoadPlayerProfileScene();
    Player::wait(10);
    EXPECT_TRUE(sees("profileTab4"));
    EXPECT_FALSE(sees("keepLocal")) << "over another screen";

    network().latency = 0.05;
    GameManager::Instance()->LoadMainMenuScene();
    waitFor([this] { return sees("keepLocal"); });
    choose("keepLocal");
    EXPECT_EQ(progress(), 9);
    EXPECT_FALSE(sees("keepLocal"));
}

TEST_F(TwoPhones, TheAccountsPageAnswersWithoutALine)
{
    pickUp(0);
    link();
    Player::wait(3);
    if (sees("Collect"))
        tap("Collect");
    Player::wait(3);
    openAccount();
    Player::wait(1);
    EXPECT_TRUE(sees("Your progress is saved to your account."));
    network().offline = true;
    network().latency = 60; // the service doesn't report it at once
    Player::wait(3);
    EXPECT_TRUE(sees("You're offline, so nothing can be saved to your account right now. Your progress stays on this "
                     "device until you reconnect."));
    picture("account-page-offline");
    tap("signOut");
    tap("accept");
    Player::wait(1);
    EXPECT_TRUE(sees("That didn't work"));
    network() = {};
}

TEST_F(TwoPhones, ScoresStayWithTheAccountThatEarnedThem)
{
    pickUp(0);
    play(5);
    link();
    pickUp(1);
    play(2);
    const QString own = account();
    network().offline = true;
    Leaderboard::LeaderboardDataHandler::Instance()->AddScore("Daily_English", 12);
    Player::wait(1);
    network().offline = false;
    link();
    EXPECT_EQ(points(), 0) << "while the other account is looked at";
    choose("useCloud");
    EXPECT_EQ(points(), 0);
    Leaderboard::LeaderboardDataHandler::Instance()->AddScore("Daily_German", 5);
    UserAccountManager::Instance()->UserAccountHandler->SignOut();
    Player::wait(15);
    ASSERT_EQ(account(), own);
    EXPECT_EQ(points(), 12);
}

// On a slow connection, the choice is only shown after the player has gone on playing.
TEST_F(TwoPhones, WhatIsPlayedBeforeChoosingStaysInItsAccount)
{
    pickUp(0);
    play(5);
    link();
    const QString shared = account();
    pickUp(1);
    play(2);
    const QString own = account();
    link();
    ASSERT_TRUE(sees("useCloud"));
    play(3);
    choose("useCloud");
    EXPECT_EQ(account(), own);
    EXPECT_EQ(progress(), 3);
    link();
    choose("useCloud");
    EXPECT_EQ(account(), shared);
    EXPECT_EQ(progress(), 5);
}

TEST_F(TwoPhones, ASilentCloudLeavesNobodyBetweenTwoAccounts)
{
    pickUp(0);
    play(5);
    link();
    const QString shared = account();
    pickUp(1);
    play(2);
    const QString own = account();
    link();
    for (int tries = 0; tries < 3; ++tries)
        network().beRude("CloudSave.forceSave", Manners::Silent);
    choose("keepLocal");
    Player::wait(200);
    EXPECT_EQ(account(), own);
    EXPECT_EQ(progress(), 2);
    link();
    choose("keepLocal");
    EXPECT_EQ(account(), shared);
    EXPECT_EQ(progress(), 2);
}

TEST_F(TwoPhones, NoLeaderboardKeepsAnybodyFromSigningOut)
{
    using Platform::Local::Manners;
    for (const Manners manners : {Manners::Silent, Manners::Polite}) {
        SCOPED_TRACE(int(manners));
        pickUp(0);
        play(5);
        network().mood = [=](const QString &request) {
            return request.startsWith("Leaderboards") ? manners : Manners::Polite;
        };
        for (int i = 0; i < 100; ++i)
            network().failNext("Leaderboards.addScore", {Failure::Kind::Service, "never"});
        Leaderboard::LeaderboardDataHandler::Instance()->AddScore("Daily_English", 12);
        bool isOut = false;
        UserAccountManager::Instance()->Restart = [&](bool isWiped) { isOut = isWiped; };
        UserAccountManager::Instance()->UserAccountHandler->SignOut();
        for (int i = 0; i < 60 && !isOut; ++i)
            Player::wait(1);
        EXPECT_TRUE(isOut);
        network() = {};
    }
}

// Four errors that mean "no sign-in now". None of them means that there is no account.
TEST_F(TwoPhones, ARudeServiceNeverHidesTheAccountOfThisDevice)
{
    pickUp(0);
    play(5);
    upload();
    const QString own = account();
    using Kind = Failure::Kind;
    for (const Kind kind : {Kind::Service, Kind::RateLimit, Kind::Validation, Kind::Unexpected}) {
        SCOPED_TRACE(int(kind));
        installAnew(0);
        network().failNext("Accounts.signIn", {kind, "busy"});
        pickUp(0);
        waitFor([] { return !account().isEmpty(); });
        EXPECT_EQ(account(), own);
        network() = {};
    }
}

// The account that the player switches to has the same name, which is too long for the service.
TEST_F(TwoPhones, ARefusedNameIsPaidBackOnlyToTheProgressThatPaid)
{
    const QString refused(60, u'x');
    pickUp(0);
    play(5);
    link();
    dismiss();
    saved<PlayerStatsDataHandler>().TakePlayerName(refused);
    upload();
    const int before = gems();

    pickUp(1);
    play(2);
    network().mood = [](const QString &request) {
        return request == u"Accounts.updatePlayerName" ? Manners::Unheard : Manners::Polite;
    };
    ProfileManager::Instance()->TryUpdatePlayerName(refused, 10);
    link();
    choose("useCloud");
    network() = {};
    Player::wait(60);
    EXPECT_NE(saved<PlayerStatsDataHandler>().GetPlayerName(), refused);
    EXPECT_EQ(gems(), before);
}
