#include "Accounts/EarlierPhones.h"
#include "Economy/EconomyPurchases.h"
#include "Economy/OwedBundle.h"
#include "Engine/Device.h"
#include "Engine/Saves.h"
#include "SaveData/Cloud/CloudSaveController.h"
#include "SaveData/EndlessDataHandler.h"
#include "SaveData/PaymentNotes.h"
#include "Shell/GameManager.h"
#include "Shell/InFront.h"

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

// The player reaches 1, 2, 3... on random phones and accounts, and sometimes pays. No progress may be lost or appear in
// an account where it wasn't reached or moved to, and each save must be from one moment.
class RandomPhones : public EarlierPhones
{
protected:
    void cutLine()
    {
        network() = {};
        for (int cuts = roll(3); cuts > 0; --cuts) {
            const char *request = Requests[roll(int(std::size(Requests)))];
            for (int before = roll(3); before > 0; --before) // to also break between requests of an upload
                network().failNext(request, {});
            for (int lost = roll(2) ? 1 : 4; lost > 0; --lost) // most requests are sent three times
                network().failNext(request, {Failure::Kind::Network, "cut"});
        }
    }

    // "Welcome back!" appears if the other phone is ahead, or if the game has slept for hours.
    void readNotice()
    {
        if (!sees("Let's go"))
            return;
        tap("Let's go");
        Player::wait(12); // the game restarts
    }

    // The progress shown belongs to the phone's account and is never less than before, unless the player changed that.
    void look(int phone)
    {
        readNotice();
        const int shown = progress();
        if (shown > 0) {
            EXPECT_TRUE(m_reachedIn[shown].contains(account())) << shown << " in another account";
        }
        if (account() == m_account[phone]) {
            EXPECT_GE(shown, m_shown[phone]) << "phone " << phone << " went back";
        }
        EXPECT_EQ(records(), m_records.value(shown, QList<int>(records().size()))) << "with progress " << shown;
        remember(phone);
    }
    static QList<int> records()
    {
        QList<int> levels;
        for (const LanguageInfo &language : GameManager::Instance()->languageInfo)
            levels.append(saved<EndlessDataHandler>().GetCurrentLevel(language.languageName));
        return levels;
    }
    void remember(int phone)
    {
        m_account[phone] = account();
        m_shown[phone] = progress();
    }
    void playOn(int phone)
    {
        {
            const SaveAsOne together;
            play(++m_latest);
            OwedBundle{"WordRunChest", Category::WordRun}.Owe({{"GEM", 1}}); // opened in the next menu, by any phone
        }
        saved<MainDataHandler>().GameEnded();
        const QList<LanguageInfo> &languages = GameManager::Instance()->languageInfo;
        const QString language = languages[m_latest % languages.size()].languageName;
        saved<EndlessDataHandler>().SetCurrentLevel(language, m_latest);
        m_records.insert(m_latest, records());
        m_reachedIn[m_latest].insert(account());
        m_newest[account()] = m_latest;
        remember(phone);
    }

    static int inCloud()
    {
        const auto &there = SaveDataManager::Instance()->CloudSaveController->StoredRemoteData;
        return SocialChallengeDataHandler(there.value_or(SaveTexts())).GetChallengesSent();
    }

    // Both phones have played on with one account: the player keeps the latest progress.
    void answer(int phone)
    {
        if (!sees("keepLocal"))
            return;
        const bool isHereNewest = progress() > inCloud();
        const int newest = std::max(progress(), inCloud());
        choose(isHereNewest ? "keepLocal" : "useCloud");
        if (isHereNewest)
            forgetEarlierPayment();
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
        waitFor([this] { // it takes longer if answers are lost
            readNotice();
            return !IsSomethingInFront();
        });
        Player::wait(3);
        if (!sees("keepLocal") || account() == own) { // linked, offline, or the phones disagree
            dismiss();
            return answer(phone);
        }
        const int there = inCloud();
        const int way = roll(3);
        if (way == 0) {
            Player::pressKey(Qt::Key_Back);
            Player::wait(12);
            waitFor([&] { return account() == own && progress() == before; }); // takes longer if answers are lost
            EXPECT_EQ(progress(), before);
            EXPECT_TRUE(account() == own);
            return remember(phone);
        }
        m_reachedIn[before].insert(account()); // moved there, if all goes well
        const QString other = account();
        choose(way == 1 ? "keepLocal" : "useCloud");
        if (way == 1)
            forgetEarlierPayment();
        waitFor([] { return !UserAccountManager::Instance()->IsVisiting(); });
        (account() == other ? m_paid : m_perhapsPaid)[other].insert(m_paid[own].begin(), m_paid[own].end());
        EXPECT_EQ(progress(), way == 1 || account() == own ? before : there);
        remember(phone);
        playOn(phone);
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
        Player::wait(10); // requests in progress still finish, then the game sleeps
        FrameLoop::instance().useManualTime(utcNow().addSeconds(4 * 3600));
        emit FrameLoop::instance().resumed();
        Player::wait(10);
        look(phone);
    }

    void payOnce()
    {
        payAtOnce();
        Player::wait(6);
        dismiss();
    }
    // An earlier version noted no payments. Players who keep other progress may give up what it sold.
    void forgetEarlierPayment()
    {
        for (auto &[account, paid] : m_paid) {
            if (paid.erase(m_paidEarlier) > 0)
                m_perhapsPaid[account].insert(m_paidEarlier);
        }
    }

    // Checks the gems in the wallet, which nothing in this test spends.
    void expectWhatWasPaid()
    {
        constexpr int Gems = 5500;
        std::set<int> most = m_paid[account()];
        most.insert(m_perhapsPaid[account()].begin(), m_perhapsPaid[account()].end());
        EXPECT_GE(gems() / Gems, int(m_paid[account()].size()));
        EXPECT_LE(gems() / Gems, int(most.size()));
    }

    // The account keeps the progress. The new phone, or the reinstalled game, starts without any.
    void giveUp(int phone, bool isSold)
    {
        network() = {};
        upload();
        if (SaveDataManager::Instance()->HasOtherProgressInCloud)
            return;
        leave();
        isSold ? replace(phone) : installAnew(phone);
        pickUp(phone);
        remember(phone);
    }
    void playOnAFullDisk(int phone)
    {
        network() = {};
        upload();
        if (SaveDataManager::Instance()->HasOtherProgressInCloud)
            return;
        fillDisk(true);
        playOn(phone);
        upload();
        stop();
        fillDisk(false);
        pickUp(phone);
        look(phone);
    }

    // The player has used both phones with an earlier version, and updates or reinstalls the game some days later.
    void beginWithEarlierVersion()
    {
        network() = {};
        Platform::facebook().logOut();
        for (const int phone : {0, 1})
            installAnew(phone);
        QDir(m_cloud.path()).removeRecursively();
        m_paid.clear();
        m_perhapsPaid.clear();
        pickUp(0);
        playOn(0);
        payOnce();
        m_paidEarlier = m_payments;
        link();
        sync();
        remember(0);
        remember(1);
        shareAsEarlier();
        for (const int phone : {0, 1}) {
            if (roll(3) == 0) {
                installAnew(phone);
                m_account[phone].clear();
            }
        }
        FrameLoop::instance().useManualTime(utcNow().addDays(roll(10)));
    }

    void payAtOnce()
    {
        const auto received = [] { return paymentsOf(saved<PlayerDataHandler>()).size(); };
        const auto isCharged = [] { return network().requests.contains("BillingStore.buy"); };
        qsizetype before = 0;
        network().requests.clear();
        while (!isCharged() && !HasFailure()) { // the game may restart with the other phone's progress: tap again
            waitFor([] {
                const EconomyManager *economy = EconomyManager::Instance();
                return economy && economy->purchases && economy->purchases->IsOpen();
            });
            before = received();
            EconomyManager::Instance()->BuyProduct("HC_XXL", {});
            Player::wait(1.1);
        }
        waitFor([&] { return received() > before; });
        m_paid[account()].insert(++m_payments);
    }
    // The player may close the game before everything is in the cloud.
    void visitShortly(int phone)
    {
        cutLine();
        constexpr double Latencies[] = {0.05, 0.3, 1.5};
        network().latency = Latencies[roll(3)];
        pickUp(phone);
        waitFor([] { return !account().isEmpty(); });
        Player::wait(roll(3) * 5);
        look(phone);
        answer(phone);
        const int deed = roll(6);
        if (deed < 2)
            playOn(phone);
        if (deed == 0)
            goOver(phone);
        if (deed > 3)
            payAtOnce();
        leave(roll(5) * 0.5);
    }

    // Once both phones have been opened in turn, they show the newest progress of their account and everything that was
    // paid there, and the gems don't change any more. The question which progress to keep may come at the second visit.
    void settle()
    {
        network() = {};
        std::map<QString, int> settled; // gems, for each account
        for (int visit = 0; visit < 8; ++visit) {
            const int phone = visit % 2;
            pickUp(phone);
            look(phone);
            answer(phone);
            if (visit >= 4) {
                EXPECT_EQ(progress(), m_newest[account()]) << "phone " << phone;
                expectWhatWasPaid();
                EXPECT_EQ(gems(), settled.emplace(account(), gems()).first->second) << "phone " << phone;
            }
            leave(10);
        }
    }

    static int rounds()
    {
        const int wanted = qEnvironmentVariableIntValue("ROUNDS");
        return wanted > 0 ? wanted : 12;
    }
    int roll(int sides) { return int(m_dice() % uint(sides)); }

    // The game's own random numbers would depend on its code.
    std::mt19937 m_dice{1 + uint(qEnvironmentVariableIntValue("SEED"))};
    int m_latest = 0;
    std::map<int, std::set<QString>> m_reachedIn;           // the accounts for each progress
    std::map<QString, int> m_newest;                        // for each account
    QMap<int, QList<int>> m_records;                        // for each progress
    int m_payments = 0, m_paidEarlier = 0;                  // m_paidEarlier: with an earlier version
    std::map<QString, std::set<int>> m_paid, m_perhapsPaid; // for each account; m_perhapsPaid: offline at the time
    QString m_account[2];
    int m_shown[2] = {};
};

} // namespace

// ROUNDS=1000 in the environment plays longer, SEED=7 plays differently.
TEST_F(RandomPhones, NeverLoseOrMixUpProgress)
{
    for (int round = 0; round < rounds() && !HasFailure(); ++round) {
        const int phone = roll(2);
        const int deed = roll(14);
        SCOPED_TRACE(testing::Message() << "round " << round << ", phone " << phone << ", deed " << deed);
        cutLine();
        pickUp(phone);
        waitFor([] { return !account().isEmpty(); }); // it retries if it was offline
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
        else if (deed == 10)
            payOnce();
        else if (deed == 11)
            playOnAFullDisk(phone);
        else if (deed > 11)
            giveUp(phone, deed == 12);
    }
    settle();
}

TEST_F(RandomPhones, LoseNothingThatAnEarlierVersionLeft)
{
    constexpr int Visits = 4;
    for (int life = 0; life < rounds() / Visits && !HasFailure(); ++life) {
        SCOPED_TRACE(testing::Message() << "life " << life);
        beginWithEarlierVersion();
        for (int visit = 0; visit < Visits; ++visit)
            visitShortly(roll(2));
        settle();
    }
}
