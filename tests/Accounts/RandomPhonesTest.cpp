#include "Accounts/TwoPhones.h"
#include "Engine/FrameLoop.h"
#include "SaveData/Cloud/CloudSaveController.h"

#include <map>
#include <random>
#include <set>

using namespace Pelmora;
using Platform::Failure;
using Platform::Local::network;

namespace {

constexpr const char *Requests[] = {"Accounts.signIn",
                                    "Accounts.signInAnonymously",
                                    "Accounts.signInWithIdentity",
                                    "Accounts.link",
                                    "Accounts.loadInfo",
                                    "Accounts.unlink",
                                    "Accounts.addCredentials",
                                    "CloudSave.loadAll",
                                    "CloudSave.load",
                                    "CloudSave.forceSave",
                                    "CloudEconomy.getBalances",
                                    "CloudEconomy.setBalance",
                                    "CloudSuite.initialize",
                                    "Facebook.login"};

// The player reaches 1, 2, 3 ... on whatever phone and account is at hand. Nothing of it may be lost, or turn up in an
// account where it was not reached or brought to.
class RandomPhones : public TwoPhones
{
protected:
    void cutLine()
    {
        network() = {};
        for (int cuts = roll(3); cuts > 0; --cuts)
            network().failNext(Requests[roll(int(std::size(Requests)))], {Failure::Kind::Network, "cut"});
    }

    // What the phone shows belongs to its account, and is no less than it was, unless the player changed that.
    void look(int phone)
    {
        const int shown = progress();
        if (shown > 0) {
            EXPECT_TRUE(m_reachedIn[shown].contains(account())) << shown << " in another account";
        }
        if (account() == m_account[phone]) {
            EXPECT_GE(shown, m_shown[phone]) << "phone " << phone << " went back";
        }
        remember(phone);
    }
    void remember(int phone)
    {
        m_account[phone] = account();
        m_shown[phone] = progress();
    }
    void playOn(int phone)
    {
        play(++m_latest);
        m_reachedIn[m_latest].insert(account());
        m_newest[account()] = m_latest;
        remember(phone);
    }

    static int inCloud()
    {
        const auto &there = SaveDataManager::Instance()->CloudSaveController->StoredRemoteData;
        return SocialChallengeDataHandler(there.value_or(SaveTexts())).GetChallengesSent();
    }

    // Both phones went on with one account: the player takes what was reached last.
    void answer(int phone)
    {
        if (!sees("keepLocal"))
            return;
        const bool isHereNewest = progress() > inCloud();
        const int newest = std::max(progress(), inCloud());
        choose(isHereNewest ? "keepLocal" : "useCloud");
        if (!sees("keepLocal") && account() == m_account[phone]) {
            EXPECT_EQ(progress(), newest);
        }
        look(phone);
    }

    void goOver(int phone)
    {
        if (sees("keepLocal") || UserAccountManager::Instance()->IsLinkedWith(Provider::Facebook))
            return;
        const QString own = account();
        const int before = progress();
        link();
        Player::wait(3);
        if (!sees("keepLocal") || account() == own) { // linked, or the line was cut, or the phones disagree
            dismiss();
            return answer(phone);
        }
        const int there = inCloud();
        const int way = roll(3);
        if (way == 0) {
            Player::pressKey(Qt::Key_Back);
            Player::wait(12);
            EXPECT_EQ(progress(), before);
            EXPECT_TRUE(account() == own);
            return remember(phone);
        }
        m_reachedIn[before].insert(account()); // brought along, if all goes well
        choose(way == 1 ? "keepLocal" : "useCloud");
        EXPECT_EQ(progress(), way == 1 || account() == own ? before : there);
        remember(phone);
        playOn(phone);
    }

    void dismiss()
    {
        for (const char *button : {"Collect", "refuse"}) {
            if (sees(button))
                tap(button);
            Player::wait(1);
        }
    }

    void signOut(int phone)
    {
        const QString own = account();
        const int before = progress();
        UserAccountManager::Instance()->UserAccountHandler->SignOut();
        Player::wait(15);
        if (sees("languageEN")) {
            tap("languageEN");
            Player::wait(3);
        }
        if (account() == own) {
            EXPECT_TRUE(progress() == before || progress() == 0 || progress() == m_newest[own]) << progress();
        }
        remember(phone);
    }

    void waitTooLong(int phone)
    {
        emit FrameLoop::instance().paused();
        Player::wait(4 * 3600);
        emit FrameLoop::instance().resumed();
        Player::wait(1);
        if (sees("Let's go"))
            tap("Let's go");
        Player::wait(10);
        look(phone);
    }

    int roll(int sides) { return int(m_dice() % uint(sides)); }

    // The game's own dice would depend on its code.
    std::mt19937 m_dice{1 + uint(qEnvironmentVariableIntValue("SEED"))};
    int m_latest = 0;
    std::map<int, std::set<QString>> m_reachedIn; // accounts by progress
    std::map<QString, int> m_newest;              // by account
    QString m_account[2];
    int m_shown[2] = {};
};

} // namespace

// ROUNDS=1000 in the environment plays for long, SEED=7 differently.
TEST_F(RandomPhones, NeverLoseOrMixUpProgress)
{
    const int rounds = qEnvironmentVariableIntValue("ROUNDS") > 0 ? qEnvironmentVariableIntValue("ROUNDS") : 12;
    for (int round = 0; round < rounds && !HasFailure(); ++round) {
        const int phone = roll(2);
        const int deed = roll(10);
        SCOPED_TRACE(testing::Message() << "round " << round << ", phone " << phone << ", deed " << deed);
        cutLine();
        pickUp(phone);
        waitFor([] { return !account().isEmpty(); }); // it tries again when the line was cut
        look(phone);
        answer(phone);
        playOn(phone);
        if (roll(2))
            cutLine();
        if (deed < 3)
            goOver(phone);
        else if (deed == 3)
            signOut(phone);
        else if (deed == 4)
            waitTooLong(phone);
        else if (deed < 8)
            upload();
    }
    network() = {};
    for (const int phone : {0, 1, 0, 1, 0, 1}) {
        pickUp(phone);
        look(phone);
        answer(phone);
        upload();
        startTask(EconomyManager::Instance(), EconomyManager::Instance()->FullDataSync());
        Player::wait(3);
    }
    int lastGems = 0;
    QString lastAccount;
    for (const int phone : {0, 1}) {
        pickUp(phone);
        EXPECT_EQ(progress(), m_newest[account()]) << "phone " << phone;
        if (account() == lastAccount) {
            EXPECT_EQ(gems(), lastGems);
        }
        lastGems = gems();
        lastAccount = account();
    }
}
