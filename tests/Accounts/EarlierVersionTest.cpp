#include "Accounts/EarlierPhones.h"
#include "Classic/ClassicController.h"
#include "Platform/CloudEconomy.h"
#include "SaveData/DailyDataHandler.h"

// Players move from an earlier version of the game to this one.
using namespace Pelmora;
using Platform::Local::network;

namespace {

constexpr double Quick = 0.05, Busy = 0.3, Slow = 1.5, Offline = -1; // seconds until a service answers

class EarlierVersion : public EarlierPhones
{
public:
    ~EarlierVersion() override { FrameLoop::instance().useManualTime(m_begin); }

    // --- Before the move ---
    void beginAgain()
    {
        network() = {};
        Platform::facebook().logOut();
        FrameLoop::instance().useManualTime(m_begin);
        for (const int phone : {0, 1})
            installAnew(phone);
        QDir(m_cloud.path()).removeRecursively();
        knowsTheGame = true;
        pickUp(0);
        play(5);
        earn(1'000);
    }
    // An earlier version only looked at the dates when it synced a balance with the wallet that all phones share. The
    // balance here then had the date from before the sync.
    void earnAsEarlier(int phone, const QString &account, int amount, bool isSynced)
    {
        const QString here = m_phones[phone] + "/Pelmora/Economy.Json";
        const QString there = m_cloud.path() + "/Accounts/" + account + "/Balances.json";
        auto wallet = parseJson<WalletData>(*readFile(here)).value();
        auto cloud = parseJson<QList<Platform::CloudBalance>>(*readFile(there)).value();
        BalanceRecord &gems = *findBalance(wallet.playerBalances, "GEM");
        gems.Balance += amount;
        gems.Modified = BalanceDate{utcNow()};
        for (Platform::CloudBalance &balance : cloud) {
            if (isSynced && balance.currencyId == "GEM") {
                gems.Modified = BalanceDate{balance.modified};
                balance.balance = gems.Balance;
                balance.modified = utcNow();
                balance.writeLock += "+";
            }
        }
        writeFile(here, toJson(wallet));
        writeFile(there, toJson(cloud));
    }
    void buyGems()
    {
        if (network().latency >= 1)
            Player::wait(15); // for the store
        const int before = gems();
        pay("HC_S");
        waitFor([before] { return gems() >= before + 150; });
    }
    static void earn(int amount) { EconomyManager::Instance()->Give({"GEM", amount}, Category::Cheat); }

    // --- After the move ---
    void startNextWeek(int phone, double connection, void (*meanwhile)(EarlierVersion &))
    {
        FrameLoop::instance().useManualTime(utcNow().addDays(8));
        network().offline = connection == Offline;
        network().latency = std::max(0.0, connection);
        pickUp(phone);
        meanwhile(*this);
        network().offline = false;
    }
    void goHome()
    {
        for (int tries = 0; tries < 10 && !sees("daily5") && !sees("keepLocal"); ++tries) {
            if (sees("Collect"))
                tap("Collect");
            Player::pressKey(Qt::Key_Back);
            Player::wait(2);
        }
    }
    void winWord()
    {
        goHome();
        enter("daily5");
        guess(board()->CorrectWord);
        Player::wait(10);
    }
    static int words() { return saved<DailyDataHandler>().TotalPlayedGames(DataDuration::AllTime); }
    // Returns whether the game has asked which progress to keep.
    bool isAsked(const char *answer)
    {
        Player::wait(30);
        goHome();
        Player::wait(30);
        const bool isAsked = sees("keepLocal");
        if (isAsked) {
            picture("account-earlier-version");
            choose(answer);
        }
        Player::wait(20);
        return isAsked;
    }

private:
    const DateTime m_begin = utcNow();
};

void nothing(EarlierVersion &) {}
void winWord(EarlierVersion &player)
{
    player.winWord();
}
void buyGems(EarlierVersion &player)
{
    player.buyGems(); // 150
}

struct Move
{
    const char *name;
    bool isReinstalled;
    double connection;                   // at the first start
    void (*meanwhile)(EarlierVersion &); // before the cloud has answered
    const char *answer;                  // to the question which progress to keep; null: it must not be asked
    int progress, words, gems;           // in the end
};

// The player had reached 5, with 1,000 gems. A word brings 15.
constexpr Move Moves[] = {
    {"updated", false, Quick, nothing, nullptr, 5, 0, 1'000},
    {"updated and bought gems", false, Busy, buyGems, nullptr, 5, 0, 1'150},
    {"updated on a slow connection", false, Slow, winWord, nullptr, 5, 1, 1'015},
    {"updated offline", false, Offline, winWord, nullptr, 5, 1, 1'015},
    {"reinstalled", true, Quick, nothing, nullptr, 5, 0, 1'000},
    {"reinstalled and bought gems", true, Busy, buyGems, nullptr, 5, 0, 1'150},
    {"reinstalled on a slow connection", true, Slow, nothing, nullptr, 5, 0, 1'000},
    {"bought gems before the progress arrived", true, Slow, buyGems, "useCloud", 5, 0, 1'150},
    {"bought gems and kept them only", true, Slow, buyGems, "keepLocal", 0, 0, 150},
    {"reinstalled offline", true, Offline, nothing, nullptr, 5, 0, 1'000},
    {"won a word offline", true, Offline, winWord, "useCloud", 5, 0, 1'000},
    {"won a word offline and kept it", true, Offline, winWord, "keepLocal", 0, 1, 15},
};

struct SecondPhone
{
    const char *name;
    int phone;                           // that is updated after a week: 0 was linked first, 1 last
    int earned;                          // there, since its last sync
    bool isBehind;                       // the player went on with the other phone
    double connection;                   // at the first start
    void (*meanwhile)(EarlierVersion &); // before the cloud has answered
    const char *answer;                  // to the question which progress to keep; null: it must not be asked
    int progress, gems;                  // in the end; the gems in addition to those that both phones had
};

// The player has reached 6 on the other phone, and earned 2,000 gems there.
constexpr SecondPhone SecondPhones[] = {
    {"linked last", 1, 0, true, Quick, nothing, "useCloud", 6, 2'000},
    {"linked last, kept", 1, 0, true, Quick, nothing, "keepLocal", 5, 0},
    {"linked last, on a slow connection", 1, 0, true, Slow, nothing, "useCloud", 6, 2'000},
    {"linked first", 0, 0, true, Quick, nothing, nullptr, 6, 2'000},
    {"linked first, on a slow connection", 0, 0, true, Slow, nothing, nullptr, 6, 2'000},
    {"linked first, with a word won offline", 0, 0, true, Offline, winWord, "useCloud", 6, 2'000},
    {"linked first, with a word that is kept", 0, 0, true, Offline, winWord, "keepLocal", 5, 15},
    {"linked first, with gems earned there", 0, 350, false, Quick, nothing, nullptr, 5, 350},
    {"up to date, on a slow connection", 0, 0, false, Slow, nothing, nullptr, 5, 0},
    {"up to date, with gems bought at once", 0, 0, false, Slow, buyGems, nullptr, 5, 150},
    {"linked first, with gems bought at once", 0, 0, true, Slow, buyGems, nullptr, 6, 2'150},
};

struct Visit
{
    int phone;
    bool isReinstalled;
    void (*play)(EarlierVersion &);
    double awake; // seconds until the game is closed, after the player has left it
};

// The first visits to both phones, some days apart.
struct TwoVisits
{
    const char *name;
    Visit first, second;
    int gems; // in the end, in addition to those that both phones had
};

constexpr TwoVisits ShortVisits[] = {
    {"one phone is reinstalled", {1, false, nothing, 30}, {0, true, nothing, 0.5}, 0},
    {"gems bought on the phone linked first", {0, false, buyGems, 0.5}, {1, false, nothing, 0.5}, 150},
    {"gems bought on the phone linked last", {1, false, buyGems, 0.5}, {0, false, nothing, 0.5}, 150},
    {"gems bought on a reinstalled phone", {0, true, buyGems, 0.5}, {1, false, nothing, 0.5}, 150},
};

} // namespace

TEST_F(EarlierVersion, WhoMovesToThisOneKeepsEverything)
{
    for (const Move &move : Moves) {
        SCOPED_TRACE(move.name);
        beginAgain();
        sync();
        const QString own = account();
        leaveAsEarlier(0);
        uploadAsEarlier(0, own);

        if (move.isReinstalled)
            installAnew(0);
        knowsTheGame = !move.isReinstalled;
        startNextWeek(0, move.connection, move.meanwhile);
        EXPECT_EQ(isAsked(move.answer), move.answer != nullptr);
        network() = {};
        for (const char *when : {"at once", "after another start", "after reinstalling"}) {
            SCOPED_TRACE(when);
            if (QByteArrayView(when) != "at once") {
                leave(30);
                if (QByteArrayView(when) == "after reinstalling")
                    installAnew(0); // everything is in the cloud
                pickUp(0);
                EXPECT_FALSE(isAsked("useCloud"));
            }
            EXPECT_EQ(progress(), move.progress);
            EXPECT_EQ(words(), move.words);
            EXPECT_EQ(gems(), move.gems);
        }
    }
}

TEST_F(EarlierVersion, WhoHasTwoPhonesKeepsEverything)
{
    for (const SecondPhone &second : SecondPhones) {
        SCOPED_TRACE(second.name);
        beginAgain();
        link();
        sync();
        const QString own = account();
        const int had = gems();
        pickUp(1);
        takeOver();
        sync();
        const int other = 1 - second.phone;
        pickUp(second.phone);
        if (second.earned > 0)
            earn(second.earned);
        leaveAsEarlier(second.phone);
        pickUp(other);
        if (second.isBehind) {
            play(6);
            earn(2'000);
        }
        sync();
        leaveAsEarlier(other);
        uploadAsEarlier(other, own);

        startNextWeek(second.phone, second.connection, second.meanwhile);
        EXPECT_EQ(isAsked(second.answer), second.answer != nullptr);
        network() = {};
        for (const int phone : {second.phone, other, second.phone}) {
            SCOPED_TRACE(phone);
            pickUp(phone);
            const bool isBehind = second.isBehind && phone == other; // updated now, too
            EXPECT_TRUE(!isAsked("useCloud") || isBehind);
            EXPECT_EQ(progress(), second.progress);
            EXPECT_EQ(gems(), had + second.gems);
            leave(30);
        }
    }
}

// One phone is updated, and the player earns gems there. Meanwhile they still use the other one.
TEST_F(EarlierVersion, GemsOfBothPhonesStayIfOneIsUpdatedLater)
{
    constexpr struct
    {
        const char *name;
        int earned, earnedLater; // earnedLater: with the earlier version
        bool isSynced;
        int gems; // in the end, in addition to those that both phones had
    } cases[] = {{"bought later", 0, 2'000, true, 2'000},
                 {"earned", 3'000, 15, false, 3'000},
                 {"earned and synced later", 3'000, 15, true, 3'000}};
    for (const auto &each : cases) {
        SCOPED_TRACE(each.name);
        beginAgain();
        link();
        sync();
        const QString own = account();
        const int had = gems();
        shareAsEarlier();
        pickUp(0);
        play(6);
        if (each.earned > 0)
            earn(each.earned);
        leave(30);
        FrameLoop::instance().useManualTime(utcNow().addSeconds(600));
        earnAsEarlier(1, own, each.earnedLater, each.isSynced);
        pickUp(1);
        EXPECT_TRUE(isAsked("useCloud"));
        for (const int phone : {1, 0, 1}) {
            pickUp(phone);
            EXPECT_FALSE(isAsked("useCloud"));
            EXPECT_EQ(progress(), 6);
            EXPECT_EQ(gems(), had + each.gems) << "phone " << phone;
            leave(30);
        }
    }
}

// The updated phone is closed after it has uploaded its progress, but before the wallet is synced.
TEST_F(EarlierVersion, GemsBoughtOnTheOtherPhoneAfterAShortVisitStay)
{
    beginAgain();
    link();
    sync();
    const QString own = account();
    const int had = gems();
    shareAsEarlier();
    network().latency = 1;
    pickUp(0);
    leave(0.5);
    stop();
    network() = {};
    earnAsEarlier(1, own, 2'000, true);
    pickUp(0);
    Player::wait(30);
    EXPECT_EQ(gems(), had + 2'000);
}

// Gems were earned on one phone and bought on the other. The paid ones matter more.
TEST_F(EarlierVersion, BoughtGemsStayAlthoughSomeWereEarnedOnTheOtherPhone)
{
    constexpr struct
    {
        const char *name;
        double awake; // seconds until the game is closed; each request takes one
    } moments[] = {{"before the upload", 0.5}, {"before the wallet's sync", 3.5}, {"while the wallet is stored", 5.7}};
    for (int i = 0; i < 6; ++i) {
        const auto &[name, awake] = moments[i / 2];
        const bool isBoughtHere = i % 2 == 1;
        SCOPED_TRACE(testing::Message() << name << (isBoughtHere ? ", bought here" : ", bought there"));
        beginAgain();
        link();
        sync();
        const QString own = account();
        const int had = gems();
        shareAsEarlier();
        pickUp(0);
        Player::wait(20);
        network().latency = 1;
        play(6);
        earn(isBoughtHere ? 2'000 : 70);
        leave(awake);
        stop();
        network() = {};
        FrameLoop::instance().useManualTime(utcNow().addSeconds(600));
        earnAsEarlier(1, own, isBoughtHere ? 70 : 2'000, true);
        FrameLoop::instance().useManualTime(utcNow().addDays(1)); // the next sync is due
        pickUp(0);
        Player::wait(30);
        EXPECT_EQ(gems(), had + 2'000);
    }
}

// The wallet is being synced when the payment arrives, and the game is closed before the next upload.
TEST_F(EarlierVersion, GemsBoughtDuringASyncCountOnce)
{
    beginAgain();
    link();
    sync();
    const int had = gems();
    shareAsEarlier();
    network().latency = Slow;
    pickUp(1);
    waitFor([] { return EconomyManager::Instance()->purchases->IsOpen(); });
    EconomyManager::Instance()->BuyProduct("HC_XXL", {});
    waitFor([had] { return gems() > had; });
    leave(2);
    network() = {};
    for (const int phone : {0, 1, 0}) {
        pickUp(phone);
        EXPECT_FALSE(isAsked("useCloud"));
        leave(30);
    }
    EXPECT_EQ(gems(), had + 5'500);
}

TEST_F(EarlierVersion, AShortVisitToOneOfTwoPhonesCostsNothing)
{
    for (const TwoVisits &visits : ShortVisits) {
        SCOPED_TRACE(visits.name);
        beginAgain();
        link();
        sync();
        const int had = gems();
        shareAsEarlier();
        network().latency = Busy;
        for (const Visit &visit : {visits.first, visits.second}) {
            if (visit.isReinstalled)
                installAnew(visit.phone);
            knowsTheGame = !visit.isReinstalled;
            FrameLoop::instance().useManualTime(utcNow().addDays(5));
            pickUp(visit.phone);
            visit.play(*this);
            leave(visit.awake);
        }
        network() = {};
        for (const int phone : {visits.first.phone, visits.second.phone, visits.first.phone}) {
            SCOPED_TRACE(phone);
            pickUp(phone);
            EXPECT_FALSE(isAsked("useCloud"));
            EXPECT_EQ(progress(), 5);
            EXPECT_EQ(gems(), had + visits.gems);
            leave(30);
        }
    }
}
