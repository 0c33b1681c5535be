/*
 * Checks that the local services for accounts, saves, balances, leaderboards, settings and content
 * answer as the game expects of a cloud, also when the connection fails. Tests start a call, wait
 * for it with answerOf() or kindOf() and compare the kind of failure. Local::network() makes a
 * call fail, lag or lose its answer, and restart() shows what outlives a run of the game. Saved
 * items and balances belong to an account, so a test signs in before it stores them.
 */
#include "LocalServicesFixture.h"
#include "Platform/Accounts.h"
#include "Platform/CloudEconomy.h"
#include "Platform/CloudSave.h"
#include "Platform/CloudSuite.h"
#include "Platform/ContentDelivery.h"
#include "Platform/Leaderboards.h"
#include "Platform/RemoteConfig.h"

#include "Engine/Device.h"
#include "Engine/Files.h"
#include "Engine/Preferences.h"

using namespace Pelmora;
using namespace Pelmora::Platform;

namespace {

class LocalCloudTest : public LocalServicesFixture
{
protected:
    Accounts &accounts() { return *services().accounts; }
    CloudSave &cloudSave() { return *services().cloudSave; }
    // Takes only calls that answer without a value. For the others, tests read failure.kind from
    // answerOf() themselves.
    Failure::Kind kindOf(Task<Answer<>> task) { return answerOf(std::move(task)).failure.kind; }

    static constexpr auto None = Failure::Kind::None;
};

// Drops the value of an answer, so that calls with different result types fit into one table of
// Task<Failure>. The task is taken by value because the coroutine may still wait for it after its
// caller has gone on.
template<typename T>
Task<Failure> failureOf(Task<Answer<T>> call)
{
    const Answer<T> answer = co_await std::move(call);
    co_return answer.failure;
}

} // namespace

TEST_F(LocalCloudTest, EveryCallEndsWhateverTheConnectionDoes)
{
    Services &all = services();
    struct Call
    {
        const char *name;
        // A function rather than a task, because each call is started three times and a task
        // stands for a single run.
        std::function<Task<Failure>()> start;
    };
    const Call calls[] = {
        {"RemoteConfig.fetchAndActivate", [&] { return failureOf(all.remoteConfig->fetchAndActivate()); }},
        {"CloudSuite.initialize", [&] { return failureOf(all.cloud->initialize()); }},
        {"CloudSuite.fetchSettings", [&] { return failureOf(all.cloud->fetchSettings()); }},
        {"Accounts.signInAnonymously", [&] { return failureOf(all.accounts->signInAnonymously()); }},
        {"Accounts.loadInfo", [&] { return failureOf(all.accounts->loadInfo()); }},
        {"Accounts.loadPlayerName", [&] { return failureOf(all.accounts->loadPlayerName()); }},
        {"CloudSave.loadAll", [&] { return failureOf(all.cloudSave->loadAll()); }},
        {"CloudSave.load", [&] { return failureOf(all.cloudSave->load({"a"})); }},
        {"CloudSave.forceSave",
         [&] {
             return failureOf(all.cloudSave->forceSave({{"a", "1"}}));
         }},
        {"CloudEconomy.syncConfiguration", [&] { return failureOf(all.cloudEconomy->syncConfiguration()); }},
        {"CloudEconomy.getBalances", [&] { return failureOf(all.cloudEconomy->getBalances(20)); }},
        {"CloudEconomy.setBalance", [&] { return failureOf(all.cloudEconomy->setBalance("GEM", 5)); }},
        {"ContentDelivery.hash", [&] { return failureOf(all.content->hash("words.txt")); }},
        {"ContentDelivery.download", [&] { return failureOf(all.content->download("words.txt")); }},
    };
    // Gives the two ContentDelivery calls at the end of the table a file to find.
    ASSERT_TRUE(writeFile(folder() + "/Content/words.txt", "apple"));

    Local::Network &line = Local::network();
    for (const Call &call : calls) { // in this order, each call finds the data that it needs
        SCOPED_TRACE(call.name);
        // The offline attempt and the refused one must leave nothing behind. If signInAnonymously
        // had already signed the player in, its third run would fail, since a signed-in player
        // can't sign in again.
        line.offline = true;
        EXPECT_EQ(answerOf(call.start()).kind, Failure::Kind::Network);
        line.offline = false;

        // Holds for the next request of this name only, so the third run gets through.
        line.failNext(call.name, {Failure::Kind::RateLimit, "too many", 7});
        EXPECT_EQ(answerOf(call.start()).kind, Failure::Kind::RateLimit);

        // The answer is due after 30 seconds: at 29 it must not be there yet, at 31 it must. The
        // optional tells a call that is still waiting from one that ended without failure, and
        // ASSERT_TRUE guards the access to it below.
        line.latency = 30;
        std::optional<Failure> late;
        startTask(this, keep(call.start(), &late));
        FrameLoop::instance().advance(29);
        EXPECT_FALSE(late);
        FrameLoop::instance().advance(2);
        ASSERT_TRUE(late);
        EXPECT_EQ(late->kind, None) << late->message.toStdString();
        line.latency = 0;
        EXPECT_EQ(line.requests.last(), call.name);
    }
}

TEST_F(LocalCloudTest, ChangesAreSavedEvenIfTheAnswerIsLost)
{
    ASSERT_EQ(kindOf(accounts().signInAnonymously()), None);
    // Unheard carries the request out but loses the answer: the caller sees a network failure, yet
    // loadAll() finds the item. So a network failure doesn't prove that nothing was saved.
    Local::network().beRude("CloudSave.forceSave", Local::Manners::Unheard);
    EXPECT_EQ(kindOf(cloudSave().forceSave({{"a", "1"}})), Failure::Kind::Network);
    // Cut still delivers this answer and takes the line down after it, so only the next call
    // fails.
    Local::network().beRude("CloudSave.loadAll", Local::Manners::Cut);
    EXPECT_EQ(answerOf(cloudSave().loadAll()).value.size(), 1);
    EXPECT_EQ(kindOf(cloudSave().forceSave({{"a", "2"}})), Failure::Kind::Network) << "the line is cut";
}

TEST_F(LocalCloudTest, SessionGoesOnAfterARestart)
{
    ASSERT_EQ(kindOf(accounts().signInAnonymously()), None);
    const QString player = accounts().playerId();
    const QString name = answerOf(accounts().loadPlayerName()).value;
    EXPECT_FALSE(name.isEmpty());
    EXPECT_NE(kindOf(accounts().signInAnonymously()), None) << "nobody may sign in over a signed-in player";

    // Being signed in ends with the restart, but the session is kept, so an anonymous sign-in
    // comes back to the same player and name.
    restart();
    EXPECT_FALSE(accounts().isSignedIn());
    ASSERT_EQ(kindOf(accounts().signInAnonymously()), None);
    EXPECT_EQ(accounts().playerId(), player);
    EXPECT_EQ(answerOf(accounts().loadPlayerName()).value, name);

    // After signOut() and clearSession() nothing leads back to the old account, and the anonymous
    // sign-in creates a new player.
    accounts().signOut();
    EXPECT_FALSE(accounts().isSignedIn());
    accounts().clearSession();
    ASSERT_EQ(kindOf(accounts().signInAnonymously()), None);
    EXPECT_NE(accounts().playerId(), player);
}

TEST_F(LocalCloudTest, CredentialsOpenTheirAccountOnly)
{
    ASSERT_EQ(kindOf(accounts().signInAnonymously()), None);
    const QString first = accounts().playerId();
    // An anonymous account takes on a username and password and keeps its player id, which the
    // sign-in further down confirms.
    ASSERT_EQ(kindOf(accounts().addCredentials("Zphone", "secret!")), None);
    EXPECT_NE(kindOf(accounts().addCredentials("Zother", "secret!")), None) << "it has a username already";
    accounts().signOut();
    accounts().clearSession();

    // A taken username is refused even with another password, and with a kind of failure that
    // tells it from a wrong sign-in.
    EXPECT_EQ(kindOf(accounts().signUp("Zphone", "mine")), Failure::Kind::AlreadyLinked);
    struct Case
    {
        const char *username;
        const char *password;
    };
    // A wrong password, an empty one, a name in other case and an empty name all get the same kind
    // of failure, and none of them may leave a player signed in.
    for (const Case &wrong : {Case{"Zphone", "guess"}, Case{"Zphone", ""}, Case{"zphone", "secret!"}, Case{"", ""}}) {
        EXPECT_EQ(kindOf(accounts().signIn(wrong.username, wrong.password)), Failure::Kind::Service);
        EXPECT_FALSE(accounts().isSignedIn());
    }
    EXPECT_EQ(kindOf(accounts().signIn("Zphone", "secret!")), None);
    EXPECT_EQ(accounts().playerId(), first);

    const QString token = Preferences::instance().getText(accounts().sessionTokenKey());
    ASSERT_FALSE(token.isEmpty());
    // A file that can't be read gives an empty text, which fails the check for the username. So
    // the two checks for absence can't pass merely because nothing was read. Neither the password
    // nor the session token may be stored as plain text.
    const QByteArray stored = readFile(folder() + "/Accounts/Accounts.json").value_or("");
    EXPECT_TRUE(stored.contains("Zphone"));
    EXPECT_FALSE(stored.contains("secret!"));
    EXPECT_FALSE(stored.contains(token.toLatin1()));
}

TEST_F(LocalCloudTest, APhoneInDailyUseKeepsItsAccount)
{
    ASSERT_EQ(kindOf(accounts().signUp("Zphone", "secret!")), None);
    const QString player = accounts().playerId();
    // Read once and put back each day, so this first token has to outlast 30 sign-ins with the
    // password.
    const QString token = Preferences::instance().getText(accounts().sessionTokenKey());
    for (int day = 0; day < 30; ++day) {
        accounts().signOut();
        ASSERT_EQ(kindOf(accounts().signIn("Zphone", "secret!")), None); // on another phone
        accounts().signOut();
        // The sign-in above may have left another token in the preferences. Writing the first one
        // back turns this into the old phone again.
        Preferences::instance().setText(accounts().sessionTokenKey(), token);
        ASSERT_EQ(kindOf(accounts().signInAnonymously()), None);
        ASSERT_EQ(accounts().playerId(), player) << "day " << day;
    }
}

TEST_F(LocalCloudTest, IdentityBelongsToOneAccount)
{
    const auto facebook = IdentityProvider::Facebook;
    ASSERT_EQ(kindOf(accounts().signInAnonymously()), None);
    const QString first = accounts().playerId();
    // An identity is the provider together with its id. The same id can therefore be linked at
    // Apple by the second account below, while Facebook's is taken until the first account unlinks
    // it.
    ASSERT_EQ(kindOf(accounts().link(facebook, "anna")), None);
    const AccountInfo info = answerOf(accounts().loadInfo()).value;
    EXPECT_EQ(info.playerId, first);
    EXPECT_FALSE(info.facebookId.isEmpty());
    EXPECT_TRUE(info.appleId.isEmpty());

    accounts().signOut();
    accounts().clearSession();
    ASSERT_EQ(kindOf(accounts().signInAnonymously()), None);
    EXPECT_EQ(kindOf(accounts().link(facebook, "anna")), Failure::Kind::AlreadyLinked);
    EXPECT_EQ(kindOf(accounts().link(IdentityProvider::Apple, "anna")), None) << "another provider's anna";

    // Signing in by identity must lead to the account that linked it first, not to the one whose
    // attempt was refused.
    accounts().signOut();
    ASSERT_EQ(kindOf(accounts().signIn(facebook, "anna")), None);
    EXPECT_EQ(accounts().playerId(), first);
    ASSERT_EQ(kindOf(accounts().unlink(facebook)), None);
    EXPECT_TRUE(answerOf(accounts().loadInfo()).value.facebookId.isEmpty());
}

TEST_F(LocalCloudTest, SavedItemsFollowTheAccount)
{
    EXPECT_EQ(answerOf(cloudSave().loadAll()).failure.kind, Failure::Kind::Service) << "nobody is signed in";
    ASSERT_EQ(kindOf(accounts().signUp("Zphone", "secret!")), None);
    // 9007199254740993 is 2^53 + 1, which a double would round to 9007199254740992. Together with
    // the non-ASCII name it shows that a value comes back byte for byte instead of being read and
    // written anew.
    const QByteArray record = R"({"name":"Łucja","level":9007199254740993,"list":[1,2]})";
    ASSERT_EQ(kindOf(cloudSave().forceSave({{"b", record}, {"a", "\"2026-03-10\""}})), None);
    // Saving merges by key: b is untouched, a is replaced and c is added. A JSON null is a value
    // like others and doesn't delete the item.
    ASSERT_EQ(kindOf(cloudSave().forceSave({{"a", "null"}, {"c", "3"}})), None);
    const CloudItems expected{{"b", record}, {"a", "null"}, {"c", "3"}};

    // Another phone has the same cloud, but its own preferences.
    Preferences::instance().removeAll();
    restart();
    // Without the session token, which lay in the preferences, this creates a new account with no
    // items. Only the sign-in by password brings the first one back.
    ASSERT_EQ(kindOf(accounts().signInAnonymously()), None);
    EXPECT_TRUE(answerOf(cloudSave().loadAll()).value.isEmpty());
    accounts().signOut();
    ASSERT_EQ(kindOf(accounts().signIn("Zphone", "secret!")), None);
    EXPECT_EQ(answerOf(cloudSave().loadAll()).value, expected);
    // An unknown key is left out of the answer and is no failure.
    EXPECT_EQ(answerOf(cloudSave().load({"c", "x"})).value, (CloudItems{{"c", "3"}}));

    CloudItems tooMany;
    // Runs up to and including MaxItems, which makes one item too many.
    for (int i = 0; i <= CloudSave::MaxItems; ++i)
        tooMany.insert(QString::number(i), "1");
    // Refused are too many items, an unfinished object next to a valid item, and two JSON values
    // in one item. A request is taken or refused as a whole, so the valid item "ok" must not be
    // saved either.
    for (const CloudItems &refused : {tooMany, CloudItems{{"ok", "1"}, {"bad", "{"}}, CloudItems{{"two", "1 2"}}})
        EXPECT_EQ(kindOf(cloudSave().forceSave(refused)), Failure::Kind::Validation);
    EXPECT_EQ(answerOf(cloudSave().loadAll()).value, expected) << "a refused request changes nothing";
}

TEST_F(LocalCloudTest, BalancesAreKeptWithTheirDates)
{
    CloudEconomy &economy = *services().cloudEconomy;
    ASSERT_EQ(kindOf(accounts().signInAnonymously()), None);
    ASSERT_EQ(kindOf(economy.syncConfiguration()), None);
    EXPECT_EQ(economy.currencies().size(), 13);
    for (const RealMoneyPurchase &purchase : economy.realMoneyPurchases()) {
        SCOPED_TRACE(purchase.id.toStdString());
        EXPECT_FALSE(purchase.googlePlayId.isEmpty());
        // Compares two conditions, so it fails both for a purchase that lacks rewards and for one
        // of these features that lists some.
        EXPECT_EQ(purchase.rewards.isEmpty(), purchase.id == "SEASON_PASS" || purchase.id.startsWith("GIFT_TRAIL"))
            << "these features give their own";
        for (const ItemQuantity &reward : purchase.rewards) {
            EXPECT_GT(reward.amount, 0);
            EXPECT_TRUE(reward.id == "REMOVE_ADS_TOKEN" || economy.currencies().contains(reward.id));
        }
    }

    // Four billion is more than a signed 32-bit number holds (2,147,483,647), so a balance needs a
    // wider type.
    const CloudBalance first = answerOf(economy.setBalance("GEM", 4'000'000'000)).value;
    EXPECT_EQ(first.created, first.modified);
    const CloudBalance second = answerOf(economy.setBalance("GEM", 0)).value;
    // A second write keeps the creation date, moves the date of change forward and gives a new
    // write lock.
    EXPECT_EQ(second.created, first.created);
    EXPECT_GT(second.modified, first.modified);
    EXPECT_NE(second.writeLock, first.writeLock);
    // An unknown currency and a negative balance are both refused. Neither leaves an entry, or the
    // count of 2 after the restart would be wrong.
    for (const auto &[currency, balance] : {std::pair("GOLD", 5), std::pair("GEM", -1)})
        EXPECT_EQ(answerOf(economy.setBalance(currency, balance)).failure.kind, Failure::Kind::Validation);

    answerOf(economy.setBalance("ENERGY", 3));
    restart();
    ASSERT_EQ(kindOf(accounts().signInAnonymously()), None);
    // The service is looked up again, because the reference above dates from before the restart.
    // GEM was set to 0 and is still listed: zero is a balance, not a missing one.
    const QList<CloudBalance> stored = answerOf(services().cloudEconomy->getBalances(20)).value;
    ASSERT_EQ(stored.size(), 2);
    EXPECT_EQ(stored[0].currencyId, "GEM");
    EXPECT_EQ(stored[0].balance, 0);
    EXPECT_EQ(stored[0].modified, second.modified);
    EXPECT_EQ(answerOf(services().cloudEconomy->getBalances(1)).value.size(), 1);
}

// One to four well-solved daily words a day, in the weekly events.
TEST_F(LocalCloudTest, HalfOfTheDailyWordsWinOnlySomeWeeks)
{
    constexpr int Weeks = 26;
    constexpr int PointsPerWord = 625;
    const DateTime began = utcNow();
    FrameLoop::instance().useManualTime(DateTime(2026, 12, 1, 9, 0, 0, DateTime::Kind::Utc)); // all have ended
    answerOf(accounts().signInAnonymously());
    // Indexed by words per day, 1 to 4, so index 0 stays unused.
    int won[5] = {};
    for (int week = 1; week <= Weeks; ++week) {
        for (int words = 1; words <= 4; ++words) {
            const QString board = QStringLiteral("DailyEvent_English_%1").arg(week);
            // Scores add up on a board. Each step adds one word a day for seven days, 7 * 625 =
            // 4375 points, so the entry stands at 4375, 8750, 13125 and 17500 when its rank is
            // read. Rank 0 is the first place; a failed call counts as not won.
            const auto entry = answerOf(services().leaderboards->addScore(board, 7 * PointsPerWord));
            won[words] += entry && entry.value.rank == 0;
        }
    }
    EXPECT_EQ(won[1], 0);
    // Of 26 weeks, two words a day must win fewer than 13 and four words more than 13.
    EXPECT_LT(won[2], Weeks / 2);
    EXPECT_GT(won[4], Weeks / 2);
    FrameLoop::instance().useManualTime(began);
}

TEST_F(LocalCloudTest, LastSettingsStillApplyOffline)
{
    EXPECT_EQ(services().remoteConfig->value("enable_economy"), "true") << "the settings that came with the game";
    ASSERT_EQ(kindOf(services().remoteConfig->fetchAndActivate()), None);
    EXPECT_EQ(services().remoteConfig->value("enable_economy"), "true");
    const QString season = services().remoteConfig->value("battle_pass_config").value_or("");
    EXPECT_TRUE(season.startsWith("{\"IsEnabled\"")) << "an object is given as its text";
    // An unknown key gives no value at all, which callers can tell from an empty text.
    EXPECT_FALSE(services().remoteConfig->value("no such key"));

    restart();
    Local::network().offline = true;
    // The failed fetch must not take away the settings at hand.
    EXPECT_EQ(kindOf(services().remoteConfig->fetchAndActivate()), Failure::Kind::Network);
    EXPECT_EQ(services().remoteConfig->value("enable_economy"), "true");
}

TEST_F(LocalCloudTest, DamagedStateIsSetAsideAndTheServiceGoesOn)
{
    const QString file = folder() + "/Accounts/Accounts.json";
    // The text breaks off inside a record, so it can't be parsed. Signing in must work all the
    // same, with the damaged text kept beside it under another name.
    ASSERT_TRUE(writeFile(file, "[{\"playerId\": "));
    EXPECT_EQ(kindOf(accounts().signInAnonymously()), None);
    EXPECT_TRUE(readFile(file + ".bad"));
}

TEST_F(LocalCloudTest, DeliversFilesWithTheirHash)
{
    const QByteArray words = "apple\nберег\n";
    ASSERT_TRUE(writeFile(folder() + "/Content/Words/RU.txt", words));
    EXPECT_EQ(answerOf(services().content->download("Words/RU.txt")).value, words);
    // The hash covers the exact bytes, line breaks and non-ASCII letters included, so a caller can
    // compare it with contentHash() of its own copy.
    EXPECT_EQ(answerOf(services().content->hash("Words/RU.txt")).value, contentHash(words));
    // A missing file is a failure of the service, not of the network.
    EXPECT_EQ(answerOf(services().content->hash("Words/KO.txt")).failure.kind, Failure::Kind::Service);
}
