#include "Journey/Belongings.h"
#include "Journey/Deals.h"
#include "Journey/Journey.h"

#include "Economy/EconomyManager.h"
#include "Engine/Device.h"
#include "Engine/Files.h"
#include "Engine/FrameLoop.h"
#include "Platform/Accounts.h"
#include "Platform/Local/LocalNetwork.h"
#include "Platform/Local/LocalServices.h"
#include "Platform/Services.h"
#include "SaveData/PlayerDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "Support/KilledPlayer.h"

#include <unistd.h>

using namespace Pelmora;

namespace {

class KilledGame : public Journey, public testing::WithParamInterface<Deal>
{};

class CutLine : public KilledGame
{};

class LongAbsence : public KilledGame
{};

class NoLine : public KilledGame
{
protected:
    using Balances = QMap<QString, int>;
    struct Outcome
    {
        Balances gained;
        QStringList has; // what the deal reports, except the wallet
        bool isDone;     // false if it was refused and can be tried again
    };
    Outcome play(bool losesLine);
};

// Lives refill over time.
bool fillsByItself(QLatin1String currency)
{
    return currency == CurrencyIds::NormalModeEnergyKey || currency == CurrencyIds::TrelluneToken ||
           currency == CurrencyIds::SeltraneToken;
}

void loseLine()
{
    Platform::Local::network().offline = true;
    Platform::services().accounts->signOut();
}

// Plays the deal on a new phone with a new account. The game is stopped right after it and restarted the next day.
NoLine::Outcome NoLine::play(bool losesLine)
{
    const Deal &deal = GetParam();
    const QTemporaryDir phone;
    stop();
    otherFolder = phone.path();
    setDataDirectory(folder());
    Platform::setServices(Platform::Local::makeServices({}));
    startInMenu("English");
    saved<PlayerDataHandler>().SetFtueDailyStatus(DailyStatus::Finished);
    deal.prepare();
    if (deal.settles)
        start();
    const Belongings before = Belongings::inGame();
    const QStringList had = deal.has();
    Platform::Local::network().offline = losesLine && !deal.needsLine;
    start();
    if (Platform::Local::network().offline)
        loseLine();
    else if (losesLine)
        meanwhile = loseLine;
    deal.play();
    meanwhile = [] {};
    const bool isDone = deal.has() != had || Belongings::inGame().isOwed();
    stop();
    Platform::Local::network().offline = false;
    const DateTime now = utcNow();
    FrameLoop::instance().useManualTime(now.addDays(1));
    start();
    Player::wait(20);
    FrameLoop::instance().useManualTime(now); // some deals check today's state
    Outcome outcome{{}, deal.has(), isDone};
    outcome.has.removeIf([](const QString &each) { return each.contains(u','); }); // lines with whole wallets
    const Belongings all = Belongings::inGame();
    EXPECT_FALSE(all.isOwed());
    for (const QLatin1String currency : CurrencyIds::All) {
        if (!fillsByItself(currency))
            outcome.gained[currency] = all.balance(currency) - before.balance(currency);
    }
    stop();
    return outcome;
}

} // namespace

// Kills the game at a few points of each deal. KILLS=all in the environment tries every write.
TEST_P(KilledGame, MakesADealWhollyOrNotAtAll)
{
    const Deal &deal = GetParam();
    if (isSecondPlayer()) {
        start();
        deal.play();
        _exit(HasFailure());
    }
    const bool triesAll = qgetenv("KILLS") == "all";
    startInMenu("English");
    saved<PlayerDataHandler>().SetFtueDailyStatus(DailyStatus::Finished);
    deal.prepare();
    if (deal.settles)
        start();
    const QStringList before = deal.has();
    stop();

    std::vector<std::pair<int, QStringList>> found;
    const int writes = endSecondPlayerBeforeEachWrite(
        [&](int write) {
            start();
            Player::wait(5);
            found.emplace_back(write, deal.has());
            stop();
        },
        triesAll ? 1 : 7);
    const QStringList after = found.back().second;
    EXPECT_NE(before, after);
    EXPECT_GT(writes, 3);
    for (const auto &[write, has] : found)
        EXPECT_TRUE(has == before || has == after)
            << "killed before write " << write << ": " << qPrintable(has.join(u' ')) << "; before "
            << qPrintable(before.join(u' ')) << ", after " << qPrintable(after.join(u' '));
}

// Offline, the wallet refuses rewards: the claim can be made again, or its reward is paid later.
TEST_P(CutLine, GivesARewardOnce)
{
    const Deal &claim = GetParam();
    startInMenu("English");
    claim.prepare();
    start();
    const QStringList before = claim.has();
    Platform::Local::network().offline = true;
    start();
    Platform::services().accounts->signOut();
    claim.play();
    const QString offline = wallet();
    Platform::Local::network().offline = false;
    QStringList online[2]; // the deal's state after each of two attempts online
    for (QStringList &has : online) {
        start();
        Player::wait(5);
        claim.play();
        has = claim.has();
    }
    EXPECT_EQ(offline, before[0]);
    EXPECT_NE(online[0][0], before[0]);
    EXPECT_EQ(online[1], online[0]);
}

// The game is stopped right after the deal. It restarts a month later, offline at first, when the day and the event are
// long over.
TEST_P(LongAbsence, CostsNothingOfWhatADealBrought)
{
    const Deal &deal = GetParam();
    startInMenu("English");
    saved<PlayerDataHandler>().SetFtueDailyStatus(DailyStatus::Finished);
    deal.prepare();
    start();
    deal.play();
    const Belongings all = Belongings::inGame();
    stop();
    const DateTime now = utcNow();
    FrameLoop::instance().useManualTime(now.addDays(40));
    Platform::Local::network().offline = true;
    start();
    Platform::services().accounts->signOut();
    Player::wait(3);
    Platform::Local::network().offline = false;
    Player::wait(20);
    for (const QLatin1String currency : CurrencyIds::All) {
        if (!fillsByItself(currency)) {
            EXPECT_GE(EconomyManager::Instance()->GetBalance(currency), all.balance(currency)) << currency.data();
        }
    }
    EXPECT_FALSE(Belongings::inGame().isOwed());
    stop();
    FrameLoop::instance().useManualTime(now);
}

// The connection drops, and with it the account, before or during a deal: it must give the same, or be refused.
TEST_P(NoLine, MakesADealWhollyOrNotAtAll)
{
    const Outcome usual = play(false), late = play(true);
    EXPECT_TRUE(usual.isDone);
    for (const QString &currency : usual.gained.keys())
        EXPECT_EQ(late.gained[currency], late.isDone ? usual.gained[currency] : 0) << qPrintable(currency);
    if (late.isDone) {
        EXPECT_EQ(late.has, usual.has);
    }
}

const auto nameOf = [](const auto &info) { return std::string(info.param.name); };
INSTANTIATE_TEST_SUITE_P(Games, KilledGame, testing::ValuesIn(gameDeals()), nameOf);
INSTANTIATE_TEST_SUITE_P(Events, KilledGame, testing::ValuesIn(eventDeals()), nameOf);
INSTANTIATE_TEST_SUITE_P(Sold, KilledGame, testing::ValuesIn(soldDeals()), nameOf);
INSTANTIATE_TEST_SUITE_P(ForAds, KilledGame, testing::ValuesIn(adDeals()), nameOf);
INSTANTIATE_TEST_SUITE_P(Claims, KilledGame, testing::ValuesIn(claims()), nameOf);
INSTANTIATE_TEST_SUITE_P(Games, LongAbsence, testing::ValuesIn(gameDeals()), nameOf);
INSTANTIATE_TEST_SUITE_P(Events, LongAbsence, testing::ValuesIn(eventDeals()), nameOf);
INSTANTIATE_TEST_SUITE_P(Sold, LongAbsence, testing::ValuesIn(soldDeals()), nameOf);
INSTANTIATE_TEST_SUITE_P(ForAds, LongAbsence, testing::ValuesIn(adDeals()), nameOf);
INSTANTIATE_TEST_SUITE_P(Claims, LongAbsence, testing::ValuesIn(claims()), nameOf);
INSTANTIATE_TEST_SUITE_P(Games, NoLine, testing::ValuesIn(gameDeals()), nameOf);
INSTANTIATE_TEST_SUITE_P(Events, NoLine, testing::ValuesIn(eventDeals()), nameOf);
INSTANTIATE_TEST_SUITE_P(Sold, NoLine, testing::ValuesIn(soldDeals()), nameOf);
INSTANTIATE_TEST_SUITE_P(ForAds, NoLine, testing::ValuesIn(adDeals()), nameOf);
INSTANTIATE_TEST_SUITE_P(Claims, NoLine, testing::ValuesIn(claims()), nameOf);
INSTANTIATE_TEST_SUITE_P(Claims, CutLine, testing::ValuesIn(claims()), nameOf);
