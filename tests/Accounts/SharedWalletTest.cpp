#include "Accounts/TwoPhones.h"
#include "Economy/OwedBundle.h"
#include "Economy/Savings.h"
#include "Engine/Device.h"
#include "Engine/FrameLoop.h"
#include "Engine/Saves.h"
#include "SaveData/Cloud/DoneByItself.h"

using namespace Pelmora;
using Platform::Failure;
using Platform::Local::network;

namespace {

// A claimed reward and its gems belong together: no phone may have one without the other.
class SharedWallet : public TwoPhones
{
protected:
    ~SharedWallet() override { FrameLoop::instance().useManualTime(m_begin); }

    void begin()
    {
        share(5);
        upload();
        m_gems[5] = gems();
    }
    void earn(int latest)
    {
        const SaveAsOne together;
        EconomyManager::Instance()->Give({"GEM", 70}, Category::LevelComplete);
        play(latest);
        m_gems[latest] = gems();
    }
    void expectWhole() const { EXPECT_EQ(gems(), m_gems.value(progress())) << "with progress " << progress(); }

    QMap<int, int> m_gems; // for each progress

private:
    const DateTime m_begin = utcNow();
};

} // namespace

TEST_F(SharedWallet, ComesWithItsProgressWhereverTheLineIsCut)
{
    begin();
    int latest = 5;
    for (const char *request : {"", "CloudSave.load", "CloudSave.forceSave", "CloudEconomy.syncConfiguration",
                                "CloudEconomy.getBalances", "CloudEconomy.setBalance"}) {
        SCOPED_TRACE(request);
        pickUp(0);
        ASSERT_EQ(progress(), latest);
        earn(++latest);
        network().failNext(request, {Failure::Kind::Network, "cut"});
        upload();
        network() = {};
        pickUp(1);
        expectWhole();
        pickUp(0);
        expectWhole();
        EXPECT_EQ(progress(), latest);
        upload();
        pickUp(1);
        EXPECT_EQ(progress(), latest);
        expectWhole();
    }
}

// The first visit ends after the progress was uploaded, but before the wallet was. The other phone then stores these
// balances in the cloud, later than the second visit.
TEST_F(SharedWallet, TwoShortVisitsInARowCostNothing)
{
    constexpr struct
    {
        double latency, awake;
    } firstVisits[] = {{0.3, 0.7}, {0.3, 1.3}, {1, 4}};
    begin();
    int latest = 5;
    for (const auto &[latency, awake] : firstVisits) {
        SCOPED_TRACE(testing::Message() << latency << " " << awake);
        pickUp(0);
        Player::wait(20);
        network().latency = latency;
        earn(++latest);
        leave(awake);
        pickUp(0);
        earn(++latest);
        leave(0);
        network() = {};
        for (const int phone : {1, 0, 1, 0, 1}) {
            pickUp(phone);
            Player::wait(20);
            expectWhole();
            leave(10);
        }
        EXPECT_EQ(progress(), latest);
    }
}

// A chest from the last win isn't opened yet. The other phone opens it as well, and stores the same progress again.
TEST_F(SharedWallet, StaysAsItIsIfTheOtherPhoneIsOnlyOpened)
{
    begin();
    int latest = 5;
    for (const bool isSpent : {false, true}) {
        SCOPED_TRACE(isSpent ? "gems were spent" : "gems were bought");
        pickUp(0);
        Player::wait(20);
        {
            const SaveAsOne together;
            play(++latest);
            OwedBundle{"WordRunChest", Category::WordRun}.Owe({{"GEM", 30}});
        }
        leave(5);
        pickUp(0);
        Player::wait(10);
        const int before = gems();
        network().latency = 0.3;
        if (isSpent) {
            const SaveAsOne together;
            EconomyManager::Instance()->Use({"GEM", 50}, Category::DailyHints);
            play(++latest);
        } else {
            EconomyManager::Instance()->BuyProduct("HC_XXL", {});
        }
        waitFor([before] { return gems() != before; });
        const int had = gems();
        leave(0.3);
        for (const int phone : {1, 0, 1, 0}) {
            stop();
            network().latency = 0.1;
            FrameLoop::instance().useManualTime(utcNow().addDays(1)); // the next sync is due
            pickUp(phone);
            Player::wait(20);
            EXPECT_FALSE(sees("keepLocal"));
            leave(10);
        }
        EXPECT_EQ(gems(), had);
    }
}

// The next start pays the keys and syncs. On a faster connection, the other phone stores the old number before it pays
// its own.
TEST_F(SharedWallet, OwedKeysArriveOnBothPhones)
{
    begin();
    const auto keys = [] { return EconomyManager::Instance()->GetBalance(CurrencyIds::SeltraneToken); };
    pickUp(0);
    Player::wait(20);
    const int had = keys();
    {
        const SaveAsOne together;
        play(6);
        OwedBundle{"WordRunChest", Category::WordRun}.Owe({{CurrencyIds::SeltraneToken, 7}});
    }
    leave(5);
    for (const auto &[phone, latency] : {std::pair(0, 1.0), {1, 0.1}, {0, 0.1}, {1, 0.1}}) {
        stop();
        FrameLoop::instance().useManualTime(utcNow().addDays(1)); // the next sync is due
        network().latency = latency;
        pickUp(phone);
        Player::wait(20);
        EXPECT_EQ(keys(), had + 7) << "on phone " << phone;
        leave(10);
    }
}

// The question which progress to keep doesn't show these currencies. The new phone has none of them.
TEST_F(SharedWallet, KeepsWhatOnlyTheCloudHas)
{
    const PelResource chips{CurrencyIds::ExchangeChipKey, 40}, hints{CurrencyIds::HintRandomLetter, 10};
    const PelResource bought{CurrencyIds::TrelluneUndoHint, 10}; // granted again to the progress that is kept
    pickUp(0);
    play(7);
    for (const PelResource &had : {chips, hints})
        EconomyManager::Instance()->Give(had, Category::Cheat);
    pay("BUNDLE_QZ");
    link();
    upload();
    pickUp(1);
    play(3);
    EconomyManager::Instance()->Give(hints, Category::Cheat);
    EconomyManager::Instance()->Use(hints, Category::DailyHints);
    link();
    choose("keepLocal");
    for (const int phone : {1, 0}) {
        pickUp(phone);
        Player::wait(10);
        EXPECT_EQ(progress(), 3);
        for (const PelResource &had : {chips, hints, bought})
            EXPECT_EQ(EconomyManager::Instance()->GetBalance(had.id), had.amount) << "on phone " << phone;
    }
}

// Both phones were played on. Only the other one has earned chips.
TEST_F(SharedWallet, KeepsWhatOnlyTheOtherPhoneHas)
{
    constexpr int Chips = 40;
    share(5);
    pickUp(0);
    EconomyManager::Instance()->Give({CurrencyIds::ExchangeChipKey, Chips}, Category::Cheat);
    play(6);
    upload();
    network().offline = true;
    pickUp(1);
    play(9);
    stop();
    network() = {};
    pickUp(1);
    Player::wait(10);
    choose("keepLocal");
    for (const int phone : {1, 0}) {
        pickUp(phone);
        Player::wait(10);
        EXPECT_EQ(progress(), 9);
        EXPECT_EQ(EconomyManager::Instance()->GetBalance(CurrencyIds::ExchangeChipKey), Chips) << "on phone " << phone;
    }
}

// The player has an account with each provider, and connects one after the other.
TEST_F(SharedWallet, SpentGemsDoNotComeBackFromAnotherAccount)
{
    const auto linkGoogle = [] {
        UserAccountManager::Instance()->UserAccountHandler->LinkWithProvider(Provider::GooglePlayGames, true);
        Player::wait(6);
    };
    Platform::Local::person().providers = {Platform::IdentityProvider::GooglePlayGames};
    pickUp(1);
    play(2);
    link();
    upload();
    Platform::facebook().logOut();
    pickUp(0);
    play(7);
    linkGoogle();
    dismiss();
    EconomyManager::Instance()->Give({"GEM", 500}, Category::Cheat);
    upload();
    link();
    choose("keepLocal");
    dismiss();
    EconomyManager::Instance()->Use({"GEM", gems()}, Category::DailyHints);
    linkGoogle();
    choose("keepLocal");
    EXPECT_EQ(progress(), 7);
    EXPECT_EQ(gems(), 0);
}

// The upload takes about a minute, and the player earns more meanwhile.
TEST_F(SharedWallet, IsStoredOnASlowConnection)
{
    begin();
    network().latency = 15;
    network().requests.clear();
    startTask(EconomyManager::Instance(), EconomyManager::Instance()->FullDataSync());
    for (int latest = 6; latest < 20; ++latest) {
        earn(latest);
        Player::wait(20);
    }
    EXPECT_TRUE(network().requests.contains("CloudEconomy.setBalance"));
    EXPECT_EQ(network().requests.count("CloudSave.forceSave"), 1);
}

TEST_F(SharedWallet, DoesNotTravelAlone)
{
    begin();
    pickUp(0);
    earn(6);
    FrameLoop::instance().useManualTime(utcNow().addDays(1));
    pickUp(0); // the first start of a day syncs wallet and cloud
    pickUp(1);
    expectWhole();
}

// Otherwise a phone that was only opened would have newer progress than the one that is played on.
TEST_F(SharedWallet, RefilledLivesAndNewKeysAreNoProgress)
{
    begin();
    const auto uploadsWith = [](const QString &currencyId) {
        EconomyManager &economy = *EconomyManager::Instance();
        network().requests.clear();
        {
            const DoneByItself dueAnyway; // as when an event begins
            economy.ResetBalance(currencyId, Category::NormalModeEnergy, economy.GetBalance(currencyId) + 1);
        }
        startTask(&economy, economy.FullDataSync());
        Player::wait(10);
        EXPECT_TRUE(network().requests.contains("CloudEconomy.setBalance")) << "the wallet is synced in any case";
        return network().requests.count("CloudSave.forceSave");
    };
    EXPECT_EQ(uploadsWith("ENERGY"), 0);
    EXPECT_EQ(uploadsWith("EVENT_TOKEN_VQ"), 0);
    EXPECT_GT(uploadsWith("GEM"), 0);
}

TEST_F(SharedWallet, IsChosenTogetherWithItsProgress)
{
    begin();
    int latest = 5;
    for (const char *side : {"keepLocal", "useCloud"}) {
        SCOPED_TRACE(side);
        pickUp(1);
        earn(++latest);
        const int here = latest;
        pickUp(0);
        earn(++latest);
        earn(++latest);
        upload();
        FrameLoop::instance().useManualTime(utcNow().addDays(1));
        pickUp(1);
        EXPECT_EQ(progress(), here);
        expectWhole();
        choose(side);
        EXPECT_EQ(progress(), side == QLatin1String("keepLocal") ? here : latest);
        expectWhole();
        upload();
        pickUp(0);
        expectWhole();
        upload();
    }
}
