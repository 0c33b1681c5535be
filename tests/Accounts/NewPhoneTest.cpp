#include "Accounts/TwoPhones.h"
#include "Economy/OwedBundle.h"
#include "SaveData/EndlessDataHandler.h"
#include "SaveData/MainDataHandler.h"

// A player with weeks of play signs in on a new phone.
using namespace Pelmora;
using Platform::Local::Manners;
using Platform::Local::network;

namespace {
class NewPhone : public TwoPhones
{};
} // namespace

TEST_F(NewPhone, AsksWhichProgressOnlyIfThereIsSomethingToLose)
{
    pickUp(0);
    play(5);
    link();
    upload();
    const struct
    {
        const char *what;
        std::function<void()> have;
        bool isAsked;
    } cases[] = {
        {"nothing", [] {}, false},
        {"a guess",
         [this] {
             tap("daily5");
             Player::wait(5);
             Player::type("SLATE\n");
             Player::wait(3);
         },
         false},
        {"a finished word", [] { saved<EndlessDataHandler>().SetCurrentLevel("English", 2); }, true},
        {"a finished game of an event", [] { saved<MainDataHandler>().GameEnded(); }, true},
        {"a gift",
         [] {
             EconomyManager::Instance()->Give({"HINT_REVEAL_LETTER", 1}, Category::Cheat);
         },
         true},
        {"a gift that is owed",
         [] {
             OwedBundle("NewPhone", Category::Cheat).Owe({{"GEM", 10}});
         },
         true},
        {"a purchase without gems", [] { pay("SEASON_PASS"); }, true},
        {"a payment that the store hasn't reported yet",
         [] {
             network().beRude("BillingStore.buy", Manners::Silent);
             pay("HC_XXL");
         },
         true},
    };
    for (const auto &[what, have, isAsked] : cases) {
        SCOPED_TRACE(what);
        replace(1);
        pickUp(1);
        have();
        link();
        EXPECT_EQ(sees("keepLocal"), isAsked);
        Player::wait(12);
        if (!isAsked) {
            EXPECT_EQ(progress(), 5);
        }
    }
}

// The player leaves the first lesson and looks for their account.
TEST_F(NewPhone, ShowsTheAccountsProgressAfterSigningIn)
{
    pickUp(0);
    play(5);
    link();
    const QString shared = account();
    upload();
    stop();
    knowsTheGame = false;
    pickUp(1);
    for (int tries = 0; tries < 5 && !sees("settings"); ++tries) {
        Player::pressKey(Qt::Key_Back);
        Player::wait(3);
    }
    tap("settings");
    tap("account");
    tap("provider0");
    Player::wait(15);
    EXPECT_EQ(account(), shared);
    EXPECT_EQ(progress(), 5);
    picture("account-new-phone-signed-in");
}
