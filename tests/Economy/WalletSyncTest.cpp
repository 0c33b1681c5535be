#include "EconomyFixture.h"
#include "Engine/Device.h"
#include "Engine/Json.h"
#include "Platform/Local/LocalNetwork.h"

using namespace Pelmora;
using Platform::Failure;
using Platform::Local::network;
using SyncState = CurrenciesData::SyncState;

namespace {

class WalletSync : public EconomyFixture
{
protected:
    void SetUp() override
    {
        EconomyFixture::SetUp();
        signIn();
    }
    void setCloud(const QString &id, qint64 balance)
    {
        ASSERT_TRUE(answerOf(Platform::services().cloudEconomy->setBalance(id, balance)));
    }
    CurrenciesData &wallet() { return economy->currencies->Data; }
    int balance(const QString &id) { return economy->GetBalance(id); }
    void give(const QString &id, int amount) { economy->Give({id, amount}, Category::Cheat); }
};

} // namespace

TEST_F(WalletSync, ANewDeviceTakesTheBalancesOfTheAccountOnceARun)
{
    setCloud("GEM", 100);
    QStringList changed;
    economy.reset();
    economy = std::make_unique<EconomyManager>();
    connect(economy.get(), &EconomyManager::OnBalanceChanged, this, [&](const QString &id) { changed.append(id); });
    run(economy->Initialize());
    FrameLoop::instance().advance(1);
    EXPECT_EQ(balance("GEM"), 100);
    EXPECT_EQ(changed, QStringList{"GEM"}) << "counters follow";

    setCloud("GEM", 200);
    FrameLoop::instance().advance(24 * 3600);
    EXPECT_EQ(balance("GEM"), 100) << "no second pass in one run";
    startEconomy();
    FrameLoop::instance().advance(1);
    EXPECT_EQ(balance("GEM"), 200);
    setCloud("GEM", 300);
    startEconomy();
    FrameLoop::instance().advance(11 * 3600);
    EXPECT_EQ(balance("GEM"), 200) << "too soon after the last";
    FrameLoop::instance().advance(2 * 3600);
    EXPECT_EQ(balance("GEM"), 300);
}

TEST_F(WalletSync, TheLaterChangeWins)
{
    startEconomy();
    FrameLoop::instance().advance(1);
    setCloud("GEM", 100);
    setCloud("ENERGY", 5);
    const DateTime oldDate = answerOf(Platform::services().cloudEconomy->getBalances(1)).value[0].modified;
    give("GEM", 80);
    give("HINT_QZ_UNDO", 2);
    economy->ResetBalance("ENERGY", Category::Cheat, 3);
    setCloud("HINT_QZ_UNDO", 4);

    run(economy->FullDataSync());
    EXPECT_EQ(balance("GEM"), 80);
    EXPECT_EQ(cloudBalance("GEM"), 80);
    EXPECT_EQ(wallet().GetBalance("GEM")->modifiedAt(), oldDate) << "the date from before the write";
    EXPECT_EQ(balance("ENERGY"), 3);
    EXPECT_EQ(cloudBalance("ENERGY"), 3);
    EXPECT_EQ(balance("HINT_QZ_UNDO"), 4);
    EXPECT_EQ(cloudBalance("HINT_QZ_UNDO"), 4);
}

// Another phone has changed them, too. The difference may have been bought, but lives come back by themselves.
TEST_F(WalletSync, TheHigherBalanceWinsIfBothPhonesHaveChangedIt)
{
    startEconomy();
    FrameLoop::instance().advance(1);
    give("GEM", 100);
    give("ENERGY", 5);
    run(economy->FullDataSync());
    setCloud("GEM", 2'100);
    setCloud("ENERGY", 4);
    FrameLoop::instance().advance(1);
    give("GEM", 15);
    economy->Use({"ENERGY", 3}, Category::NormalModeEnergy);
    run(economy->FullDataSync());
    EXPECT_EQ(balance("GEM"), 2'100);
    EXPECT_EQ(cloudBalance("GEM"), 2'100);
    EXPECT_EQ(balance("ENERGY"), 2);
    EXPECT_EQ(cloudBalance("ENERGY"), 2);
}

// Another phone has stored the same balance, so the cloud's write lock is not the one from here.
TEST_F(WalletSync, GemsSpentWhileTheCloudIsAskedStaySpent)
{
    startEconomy();
    FrameLoop::instance().advance(1);
    setCloud("GEM", 100);
    run(economy->FullDataSync());
    setCloud("GEM", 90);
    setCloud("GEM", 100);
    network().latency = 1;
    FrameLoop::instance().advance(24 * 3600);
    startEconomy();
    FrameLoop::instance().advance(0.5);
    ASSERT_EQ(wallet().syncState, SyncState::LoadServerData);
    economy->Use({"GEM", 40}, Category::Cheat);
    FrameLoop::instance().advance(5);
    EXPECT_EQ(balance("GEM"), 60);
    EXPECT_EQ(cloudBalance("GEM"), 60);
}

TEST_F(WalletSync, AClockThatGoesBackUndoesNothing)
{
    const DateTime now = utcNow();
    startEconomy();
    FrameLoop::instance().advance(1);
    give("GEM", 10);
    run(economy->FullDataSync());
    FrameLoop::instance().useManualTime(now.addDays(-1));
    give("GEM", 5);
    EXPECT_FALSE(wallet().IsSyncInCooldown());
    run(economy->FullDataSync());
    FrameLoop::instance().useManualTime(now);
    EXPECT_EQ(balance("GEM"), 15);
    EXPECT_EQ(cloudBalance("GEM"), 15);
}

// The phone's clock is an hour behind that of the cloud.
TEST_F(WalletSync, PaidGemsSurviveAClockThatIsBehind)
{
    const DateTime now = utcNow();
    startEconomy();
    FrameLoop::instance().advance(1);
    const auto payAnHourAgo = [&] {
        FrameLoop::instance().useManualTime(now.addSeconds(-3'600));
        give("GEM", 5'500);
        run(economy->FullDataSync());
        FrameLoop::instance().useManualTime(now);
    };
    setCloud("GEM", 100);
    wallet().KeepAll(); // the balances came with another phone's progress
    payAnHourAgo();
    EXPECT_EQ(balance("GEM"), 5'500);
    EXPECT_EQ(cloudBalance("GEM"), 5'500);

    give("GEM", 1);
    network().beRude("CloudEconomy.setBalance", Platform::Local::Manners::Unheard);
    run(economy->FullDataSync());
    payAnHourAgo();
    EXPECT_EQ(balance("GEM"), 11'001);
    EXPECT_EQ(cloudBalance("GEM"), 11'001);
}

// The earlier version didn't save what the wallet began with.
TEST_F(WalletSync, AnUpdateWithAClockThatIsBehindCostsNothing)
{
    const DateTime now = utcNow();
    startEconomy();
    FrameLoop::instance().advance(1);
    give("GEM", 1'000);
    run(economy->FullDataSync());
    FrameLoop::instance().useManualTime(now.addSeconds(-3'600));
    give("GEM", 300);
    WalletData saved = wallet().data();
    saved.beforeFirstSync.reset();
    economy.reset();
    ASSERT_TRUE(writeFile(CurrenciesData::filePath(), toJson(saved)));
    startEconomy();
    FrameLoop::instance().advance(1);
    FrameLoop::instance().useManualTime(now);
    EXPECT_EQ(balance("GEM"), 1'300);
    EXPECT_EQ(cloudBalance("GEM"), 1'300);
}

TEST_F(WalletSync, AFirstSyncThatIsCutShortCountsNothingTwice)
{
    setCloud("GEM", 100);
    network().latency = 1;
    startEconomy();
    give("GEM", 300);
    give("HINT_QZ_UNDO", 2);
    network().failNext("CloudEconomy.setBalance", {}); // the gems still arrive
    network().failNext("CloudEconomy.setBalance", {Failure::Kind::Network, "cut"});
    FrameLoop::instance().advance(1.5);
    ASSERT_EQ(wallet().syncState, SyncState::SyncServerAndCopy);
    economy->Use({"GEM", 10}, Category::Cheat);
    FrameLoop::instance().advance(5);
    ASSERT_EQ(wallet().syncState, SyncState::Standby);
    run(economy->FullDataSync());
    EXPECT_EQ(balance("GEM"), 390);
    EXPECT_EQ(cloudBalance("GEM"), 390);
}

TEST_F(WalletSync, ACatalogueThatNeverComesBlocksNoLaterSync)
{
    using Platform::Local::Manners;
    network().mood = [](const QString &request) {
        return request == "CloudEconomy.syncConfiguration" ? Manners::Silent : Manners::Polite;
    };
    economy = std::make_unique<EconomyManager>();
    run(economy->Initialize(1));
    give("GEM", 5);
    FrameLoop::instance().advance(10);
    network().mood = {};
    FrameLoop::instance().advance(60);
    run(economy->FullDataSync());
    EXPECT_EQ(cloudBalance("GEM"), 5);
}

TEST_F(WalletSync, AFailureLeavesBothSidesAlone)
{
    setCloud("GEM", 100);
    startEconomy();
    FrameLoop::instance().advance(1);
    give("GEM", 5);
    const Failure down{Failure::Kind::Network, "down"};

    network().failNext("CloudEconomy.getBalances", down);
    run(economy->FullDataSync());
    EXPECT_EQ(cloudBalance("GEM"), 100) << "a cloud that doesn't answer is not an empty one";
    EXPECT_FALSE(economy->ServerBalances());
    EXPECT_EQ(wallet().data().lastTimeSynched, DateTime::minimum());

    network().failNext("CloudEconomy.setBalance", down);
    run(economy->FullDataSync());
    EXPECT_EQ(wallet().syncState, SyncState::Standby);
    EXPECT_EQ(balance("GEM"), 105);
    EXPECT_EQ(cloudBalance("GEM"), 100);

    run(economy->FullDataSync());
    EXPECT_EQ(cloudBalance("GEM"), 105);
}

TEST_F(WalletSync, ARefusedBalanceDoesNotBlockOthers)
{
    startEconomy();
    FrameLoop::instance().advance(1);
    give("GEM", 5);
    give("HINT_QZ_UNDO", 2);
    network().failNext("CloudEconomy.setBalance", {Failure::Kind::Validation, "too many at once"});
    run(economy->FullDataSync());
    EXPECT_NE(cloudBalance("GEM"), 5);
    EXPECT_EQ(cloudBalance("HINT_QZ_UNDO"), 2);
    EXPECT_EQ(balance("GEM"), 5);
    run(economy->FullDataSync());
    EXPECT_EQ(cloudBalance("GEM"), 5);
}

// After the progress was uploaded, another phone has stored its balance from before.
TEST_F(WalletSync, ARefusedBalanceStillWinsOverTheFormerOne)
{
    setCloud("GEM", 100);
    startEconomy();
    FrameLoop::instance().advance(1);
    give("GEM", 70);
    wallet().NoteFormer({{"GEM", 100}});
    FrameLoop::instance().advance(10);
    setCloud("GEM", 100);
    for (const int stored : {100, 170}) {
        if (stored == 100)
            network().failNext("CloudEconomy.setBalance", {Failure::Kind::Validation, "too many at once"});
        run(economy->FullDataSync());
        EXPECT_EQ(balance("GEM"), 170);
        EXPECT_EQ(cloudBalance("GEM"), stored);
    }
}

TEST_F(WalletSync, ChangesDuringASyncSurviveItAndTheNext)
{
    startEconomy();
    FrameLoop::instance().advance(1);
    give("GEM", 10);
    setCloud("ENERGY", 5);
    economy->ResetBalance("ENERGY", Category::Cheat, 5);
    network().latency = 1;
    startTask(this, economy->FullDataSync());
    FrameLoop::instance().advance(1.5);
    ASSERT_EQ(wallet().syncState, SyncState::SyncServerAndCopy) << "the 10 are on their way to the cloud";
    give("GEM", 5);
    economy->Use({"ENERGY", 1}, Category::NormalModeEnergy);
    FrameLoop::instance().advance(5);
    ASSERT_EQ(wallet().syncState, SyncState::Standby);
    EXPECT_EQ(balance("GEM"), 15);
    EXPECT_EQ(balance("ENERGY"), 4);
    network().latency = 0;
    run(economy->FullDataSync());
    EXPECT_EQ(balance("GEM"), 15);
    EXPECT_EQ(cloudBalance("GEM"), 15);
}

TEST_F(WalletSync, DeletingDuringASyncCancelsIt)
{
    startEconomy();
    FrameLoop::instance().advance(1);
    give("GEM", 10);
    give("ENERGY", 10);
    network().latency = 1;
    startTask(this, economy->FullDataSync());
    FrameLoop::instance().advance(1.5);
    economy->ForceDeleteData();
    EXPECT_EQ(wallet().syncState, SyncState::Standby);
    FrameLoop::instance().advance(5);
    EXPECT_EQ(balance("GEM"), 0);
}

TEST_F(WalletSync, SkipsCurrenciesThatTheCloudDoesNotKnow)
{
    ASSERT_TRUE(writeFile(CurrenciesData::filePath(),
                          R"({"playerBalances":[{"CurrencyId":"OLD","Balance":7,"Modified":{"Date":"2026-03-01"}},)"
                          R"({"CurrencyId":"GEM","Balance":9,"Modified":null},)"
                          R"({"CurrencyId":"ENERGY","Balance":2,"Modified":{"Date":"2026-03-01"}}]})"));
    setCloud("GEM", 30);
    startEconomy();
    FrameLoop::instance().advance(1);
    EXPECT_EQ(wallet().syncState, SyncState::Standby);
    EXPECT_EQ(balance("OLD"), 7);
    EXPECT_EQ(balance("GEM"), 30) << "a balance without a date is the older one";
    EXPECT_EQ(cloudBalance("ENERGY"), 2);
}

TEST_F(WalletSync, AccountsChooseWhichSideWins)
{
    setCloud("GEM", 100);
    setCloud("HINT_QZ_UNDO", 4);
    startEconomy();
    run(economy->FullDataSync());
    give("GEM", 1);
    economy->Use({"HINT_QZ_UNDO", 4}, Category::Cheat);
    run(economy->OverrideServerData());
    EXPECT_EQ(cloudBalance("GEM"), 101);
    EXPECT_EQ(cloudBalance("HINT_QZ_UNDO"), 4) << "an empty balance overrides nothing";

    give("GEM", 50);
    run(economy->LoadServerBalances());
    run(economy->OverrideLocalData());
    EXPECT_EQ(balance("GEM"), 101);
    EXPECT_EQ(balance("HINT_QZ_UNDO"), 4);
    EXPECT_EQ(cloudBalance("GEM"), 101);

    network().offline = true;
    run(economy->LoadServerBalances());
    run(economy->OverrideLocalData());
    EXPECT_EQ(balance("GEM"), 0);
}

TEST_F(WalletSync, TheSyncWaitsForTheSignIn)
{
    setCloud("GEM", 100);
    Platform::services().accounts->signOut();
    startEconomy();
    startTask(this, economy->FullDataSync());
    FrameLoop::instance().advance(60);
    EXPECT_EQ(wallet().syncState, SyncState::Initialize);
    signIn();
    FrameLoop::instance().advance(2);
    EXPECT_EQ(balance("GEM"), 100);
}

// One player on one phone. Whatever the network does and whenever the game is closed, the wallet contains exactly what
// was granted and not spent.
TEST_F(WalletSync, NeverMakesOrLosesAUnit)
{
    startEconomy();
    QHash<QString, int> expected;
    const auto anyCurrency = [] { return QString(CurrencyIds::All[randomInt(0, int(CurrencyIds::All.size()))]); };
    const auto changed = [](CurrencyRequest request) { return bool(request); };
    for (int step = 0; step < 1'500; ++step) {
        const QString id = anyCurrency();
        const int amount = randomInt(-2, 50);
        CurrencyRequest answer;
        const auto keep = [&](CurrencyRequest request) { answer = request; };
        switch (randomInt(0, 16)) {
        case 0:
        case 1:
        case 2:
        case 3:
            economy->Give({id, amount}, Category::Cheat, keep);
            ASSERT_EQ(changed(answer), amount > 0);
            expected[id] += changed(answer) ? amount : 0;
            break;
        case 4:
        case 5:
        case 6:
        case 7:
            economy->Use({id, amount}, Category::Cheat, keep);
            ASSERT_EQ(changed(answer), amount > 0 && amount <= expected[id]);
            expected[id] -= changed(answer) ? amount : 0;
            break;
        case 8:
            economy->ResetBalance(id, Category::Cheat, std::max(0, amount), keep);
            ASSERT_TRUE(changed(answer));
            expected[id] = std::max(0, amount);
            break;
        case 9: {
            const PelResource second{anyCurrency(), randomInt(0, 5)};
            economy->GiveBundle({}, {{id, 3}, second}, Category::Cheat, keep);
            ASSERT_EQ(changed(answer), second.amount > 0);
            if (changed(answer)) {
                expected[id] += 3;
                expected[second.id] += second.amount;
            }
            break;
        }
        case 10:
            startTask(economy.get(), economy->FullDataSync());
            break;
        case 11:
            startTask(economy.get(), economy->OverrideServerData());
            break;
        case 12:
            network().failNext(randomInt(0, 2) ? "CloudEconomy.setBalance" : "CloudEconomy.getBalances",
                               {Failure::Kind::Network, "down"});
            break;
        case 13:
            network().offline = !network().offline;
            network().latency = randomUnit() * 0.2;
            break;
        case 14:
            FrameLoop::instance().advance(randomUnit());
            break;
        case 15:
            if (randomInt(0, 5) == 0)
                startEconomy();
            break;
        }
        for (const QLatin1String currency : CurrencyIds::All)
            ASSERT_EQ(balance(currency), expected[currency]) << currency.data() << " after step " << step;
    }

    FrameLoop::instance().advance(60); // let the last sync finish
    network() = {};
    network().latency = 0;
    startEconomy();
    FrameLoop::instance().advance(1);
    for (const QLatin1String currency : CurrencyIds::All)
        give(currency, 1);
    run(economy->FullDataSync());
    for (const QLatin1String currency : CurrencyIds::All) {
        EXPECT_EQ(balance(currency), expected[currency] + 1);
        EXPECT_EQ(cloudBalance(currency), expected[currency] + 1) << currency.data();
    }
}
