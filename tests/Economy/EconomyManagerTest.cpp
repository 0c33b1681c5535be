/*
 * Pins down what callers and listeners see of an EconomyManager: the answer to a request, the
 * balance after it and the order of the notifications. The fixture writes mission reports, panels,
 * balance changes and answers into one list, and take() empties it, so an expectation covers what
 * has happened since the last one. Grants and payments are answered within the call; the frame
 * loop is advanced just for start-up. PelGachaBox is tested apart, without a manager.
 */
#include "Economy/PelGachaBox.h"
#include "EconomyFixture.h"
#include "Engine/Device.h"
#include "Engine/Json.h"

using namespace Pelmora;
using Platform::Local::network;
using Result = CurrencyRequest::Result;

namespace {

// Records all notifications in order.
class EconomyManagerTest : public EconomyFixture
{
protected:
    void SetUp() override
    {
        EconomyFixture::SetUp();
        EconomySources &sources = economySources();
        sources.showMissingGems = [this] { events.append("missing gems"); };
        onMissionReport([this](AchievementType type, int amount) {
            events.append(QStringLiteral("mission %1: %2").arg(int(type)).arg(amount));
        });
        sources.showRewards = [this](const RewardsShow &show) {
            // The balance is read at the moment the panel opens, which shows whether it opened
            // before or after the gems arrived.
            events.append(
                QStringLiteral("panel %1 at %2 gems").arg(show.boxes.join('+')).arg(economy->GetBalance("GEM")));
            // Kept so that a test can end the panel itself by calling finished().
            shown = show;
            return true;
        };
        startEconomy();
        // The connection belongs to this manager: a test that builds another one gets no balance
        // changes from it in the list.
        connect(economy.get(), &EconomyManager::OnBalanceChanged, [this](const QString &id, int balance) {
            events.append(QStringLiteral("%1 %2").arg(id).arg(balance));
        });
    }
    EconomyManager::Callback callback()
    {
        // The number is the enum value: in the expectations below, 0 is a success and 2 a payment
        // beyond the balance.
        return [this](CurrencyRequest request) { events.append(QStringLiteral("answer %1").arg(int(request.result))); };
    }
    QStringList take() { return std::exchange(events, {}); }

    QStringList events;
    RewardsShow shown;
};

} // namespace

TEST_F(EconomyManagerTest, AnswersEveryRequest)
{
    // The rows share one wallet and run in order, so a row starts with the gems the previous one
    // left: 50 after the grant, 0 once they are spent, 7 after the reset. Moving a row changes
    // what the others expect.
    struct
    {
        const char *what;
        bool online;
        std::function<void(const EconomyManager::Callback &)> change;
        Result result;
        int gems;
    } const cases[] = {
        {"grant", true,
         [&](auto answer) {
             economy->Give({"GEM", 50}, Category::Shop, answer);
         },
         Result::Success, 50},
        {"grant offline, whatever the amount", false,
         [&](auto answer) {
             // The connection is checked before the amount: 0 would otherwise be WrongInputAmount.
             economy->Give({"GEM", 0}, Category::Shop, answer);
         },
         Result::NoInternetConnection, 50},
        {"nothing granted, of no currency", true,
         [&](auto answer) {
             // The amount is checked before the currency, so the unknown id isn't what gets
             // reported.
             economy->Give({"gem", 0}, Category::Shop, answer);
         },
         Result::WrongInputAmount, 50},
        {"no currency", true,
         [&](auto answer) {
             economy->Give({"REMOVE_ADS_TOKEN", 1}, Category::Shop, answer);
         },
         Result::CurrencyIdNotFound, 50},
        {"too much", true,
         [&](auto answer) {
             economy->Use({"GEM", 51}, Category::Shop, answer);
         },
         Result::NotEnoughBalance, 50},
        {"all, offline", false,
         [&](auto answer) {
             // Paying works offline, unlike granting and resetting.
             economy->Use({"GEM", 50}, Category::Shop, answer);
         },
         Result::Success, 0},
        {"less than nothing", true,
         [&](auto answer) {
             // A negative payment would add gems if it went through.
             economy->Use({"GEM", -5}, Category::Shop, answer);
         },
         Result::WrongInputAmount, 0},
        {"reset", true, [&](auto answer) { economy->ResetBalance("GEM", Category::Shop, 7, answer); }, Result::Success,
         7},
        {"reset offline", false, [&](auto answer) { economy->ResetBalance("GEM", Category::Shop, 9, answer); },
         Result::NoInternetConnection, 7},
        {"reset to nothing", true, [&](auto answer) { economy->ResetBalance("GEM", Category::Shop, 0, answer); },
         Result::Success, 0},
    };
    for (const auto &each : cases) {
        SCOPED_TRACE(each.what);
        network().offline = !each.online;
        // Empty until the callback runs, so a request that isn't answered within the call fails
        // the comparison.
        std::optional<Result> result;
        each.change([&](CurrencyRequest request) { result = request.result; });
        EXPECT_EQ(result, each.result);
        EXPECT_EQ(economy->GetBalance("GEM"), each.gems);
    }
}

TEST_F(EconomyManagerTest, NotifiesListenersInOrder)
{
    economy->Give({"GEM", 50}, Category::Shop, callback());
    EXPECT_EQ(take(), (QStringList{"GEM 50", "answer 0", "mission 40: 50"}));
    economy->Use({"ENERGY", 1}, Category::NormalModeEnergy, callback());
    EXPECT_EQ(take(), (QStringList{"missing gems", "answer 2"})) << "gems buy whatever is missing";
    economySources().openShop = [this](const QString &name) { events.append("shop " + name); };
    // 60 is more than the 50 gems. Now that openShop is set, the shop opens and no missing-gems
    // notice appears. The caller is answered last.
    economy->Use({"GEM", 60}, Category::Shop, callback());
    EXPECT_EQ(take(), (QStringList{"shop PacksHolder", "answer 2"}));
}

TEST_F(EconomyManagerTest, ABundleIsAllOrNothingAndStartsItsPanelFromTheOldBalance)
{
    // One amount of 0 refuses the whole bundle: the 10 gems aren't granted and no panel opens.
    economy->GiveBundle({}, {{"GEM", 10}, {"HINT_REVEAL_LETTER", 0}}, Category::Roulette, callback());
    EXPECT_EQ(take(), QStringList{"answer 1"});

    // Entries of the same currency aren't merged. The panel opens while the balance is still 0,
    // and the changes to 10 and 15 follow.
    economy->GiveBundle({}, {{"GEM", 10}, {"GEM", 5}}, Category::Roulette, callback());
    EXPECT_EQ(take(),
              (QStringList{"mission 40: 10", "mission 40: 5", "panel GIFT_BOX_BLUE at 0 gems", "GEM 10", "GEM 15"}));
    // The caller's answer waits for the panel to end.
    shown.finished();
    EXPECT_EQ(take(), QStringList{"answer 0"});

    economy->GiveBundleWithIcon({}, {{"GEM", 1}}, Category::Roulette, callback(), "GIFT_BOX_RED");
    // This way of giving reports no mission. There is no answer either, because the panel is still
    // open.
    EXPECT_EQ(take(), (QStringList{"panel GIFT_BOX_RED at 15 gems", "GEM 16"}));

    economySources().showRewards = [](const RewardsShow &) { return false; };
    economy->GiveRevisedBundle({{"EVENT_TOKEN_VQ", 2}}, Category::Roulette, callback());
    EXPECT_EQ(take(), (QStringList{"mission 43: 2", "EVENT_TOKEN_VQ 2", "answer 0"})) << "it ends without a panel too";
}

TEST_F(EconomyManagerTest, NotifiesCountersOfPayments)
{
    QStringList changed;
    connect(economy.get(), &EconomyManager::OnBalanceChanged, this, [&](const QString &id) { changed.append(id); });
    economy->Give({"GEM", 5}, Category::Shop);
    EXPECT_EQ(economy->GetBalance("GEM"), 5);
    QList<bool> paid;
    for (int i = 0; i < 2; ++i)
        economy->Use({"GEM", 4}, Category::DailyHints, [&](CurrencyRequest request) { paid.append(bool(request)); });
    // 5 gems pay for one of the two: 5 - 4 leaves 1. The refused payment changes nothing, so the
    // list below holds the grant and the first payment.
    EXPECT_EQ(paid, (QList<bool>{true, false}));
    EXPECT_EQ(changed, (QStringList{"GEM", "GEM"}));
}

TEST_F(EconomyManagerTest, StartsOnlyOnceForSeveralCallers)
{
    signIn();
    economy.reset();
    economy = std::make_unique<EconomyManager>();
    network().latency = 1;
    network().requests.clear();
    economy->Give({"GEM", 5}, Category::Shop, callback());
    EXPECT_EQ(take(), QStringList{"answer 5"}) << "there is no wallet yet";
    // The two calls overlap, because an answer takes a second. They have to share one start: a
    // second wallet would replace the first, along with what had been changed in it.
    startTask(this, economy->LoadServerBalances());
    startTask(this, economy->Initialize());
    FrameLoop::instance().advance(1.5);
    const EconomyCurrencies *wallet = economy->currencies.get();
    ASSERT_TRUE(wallet);
    FrameLoop::instance().advance(5);
    EXPECT_EQ(economy->currencies.get(), wallet);
    EXPECT_EQ(network().requests.count("CloudEconomy.syncConfiguration"), 1);
    EXPECT_TRUE(economy->ServerBalances());

    economy.reset();
    economy = std::make_unique<EconomyManager>();
    network().offline = true;
    // Loading the server's balances offline doesn't open the wallet; Initialize() does.
    run(economy->LoadServerBalances());
    EXPECT_FALSE(economy->initialized);
    run(economy->Initialize());
    EXPECT_TRUE(economy->initialized) << "the wallet opens offline";

    economy = std::make_unique<EconomyManager>();
    network().offline = false;
    // Answers now take far longer than the five seconds below, so the wallet has to open without
    // waiting for them.
    network().latency = 30;
    startTask(this, economy->Initialize());
    FrameLoop::instance().advance(5);
    EXPECT_TRUE(economy->initialized) << "and on a line that takes its time";
}

TEST(PelGachaBox, PicksByWeight)
{
    // Amounts may be strings or numbers. The weights add up to 4, so amount 1 should come up in a
    // quarter of the draws, and amount 2, with weight 0, never.
    const auto bundles = parseJson<QList<PelWeightedBundle>>(
        R"([{"weight":1,"bundle":[{"id":"GEM","amount":"1"}]},{"weight":0,"bundle":[{"id":"GEM","amount":2}]},)"
        R"({"weight":3,"bundle":[{"id":"GEM","amount":3}]}])");
    ASSERT_TRUE(bundles);
    QHash<int, int> drawn;
    const PelGachaBox box(*bundles);
    for (int i = 0; i < 4'000; ++i)
        ++drawn[box.OpenBox().first().amount];
    // The standard deviation is about 27, the root of 4000 * 0.25 * 0.75, so a tolerance of 150
    // makes a chance failure very unlikely.
    EXPECT_NEAR(drawn[1], 1'000, 150);
    EXPECT_EQ(drawn[2], 0);
    EXPECT_EQ(drawn[1] + drawn[3], 4'000);
    const QList<PelResource> only{{"GEM", 9}};
    // Without any weight to go by, the first bundle is drawn here. An empty box gives an empty
    // bundle.
    EXPECT_EQ(PelGachaBox({{0, only}, {0, {}}}).OpenBox(), only);
    EXPECT_TRUE(PelGachaBox({}).OpenBox().isEmpty());
}
