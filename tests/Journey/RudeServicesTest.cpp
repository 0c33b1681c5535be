/*
 * Plays purchases and shop visits while the store, the cloud or the accounts answer late, wrongly,
 * twice or not at all. A test gives a named request its manners on network(), buys through
 * EconomyManager, lets time pass with Player::wait and then compares the balance, the popups and
 * the answers received. Starting the game again shows what was really kept, since the balance then
 * comes from saves and services and no longer from memory. Tests that need several players give
 * each one a folder of its own, so that gems of one can't be counted for the next.
 */
#include "Classic/ClassicController.h"
#include "Core/Popups/PopUpLayer.h"
#include "Economy/EconomyManager.h"
#include "Engine/Files.h"
#include "Engine/FrameLoop.h"
#include "Engine/Saves.h"
#include "Engine/Texts.h"
#include "Journey/ClassicJourney.h"
#include "Platform/Local/LocalAnalytics.h"
#include "Platform/Local/LocalNetwork.h"
#include "Platform/Local/LocalServices.h"
#include "Shell/AdManager.h"
#include "Shell/GameManager.h"

#include <QGuiApplication>

#include <csignal>
#include <sys/resource.h>
#include <sys/syscall.h>
#include <unistd.h>

using namespace Pelmora;
using Platform::Local::Manners;
using Platform::Local::network;

namespace {

// Grows for the whole process, so a test sets it to zero right before the step that it measures.
int syncs = 0; // of files and folders to the disk

} // namespace

// Replaces the system's function to count its calls.
extern "C" int fsync(int file)
{
    // Counted before the kernel is asked, so a sync that fails counts too. The direct system call
    // is needed because calling fsync here would call this same function without end.
    ++syncs;
    return int(syscall(SYS_fsync, file));
}

namespace {

class RudeServices : public ClassicJourney
{
protected:
    // Popups left from the start are closed, or isCovered() would be true before a test has done
    // anything.
    void startGame()
    {
        startInMenu("English");
        Player::wait(2);
        closePopups();
    }
    void becomeAnother(const QString &phone) // with an account of its own
    {
        // Call this before startGame(). The folder is set first, so that the new services are made
        // when it is already the current one.
        otherFolder = phone;
        setDataDirectory(phone);
        Platform::setServices(Platform::Local::makeServices({}));
    }
    static int gems() { return EconomyManager::Instance()->GetBalance("GEM"); }
    bool isCovered() const { return IsPopupOpen(); }
};

constexpr int Pack = 150; // gems in the smallest pack

} // namespace

// Whatever the store answers, if anything: the player can go on within a minute, and receives the purchase exactly
// once.
TEST_F(RudeServices, APurchaseEndsHoweverTheStoreAnswers)
{
    using Status = PurchaseStatus;
    const struct
    {
        const char *name;
        Manners manners;
        Status status;
        // Measured 75 seconds after buying, 45 before the popup is closed and 30 after. "Late" has
        // 150 here although its answer was Unkown: the purchase arrived after the player had been
        // let go.
        int gems; // before the next start
    } Cases[] = {
        {"late", Manners::Late, Status::Unkown, Pack},
        {"never", Manners::Silent, Status::Unkown, 0},
        {"failed, though it was paid", Manners::Unheard, Status::Failed, 0},
        {"restored", Manners::Restored, Status::Success, Pack},
        {"unknown", Manners::Unknown, Status::Unkown, 0},
        {"twice", Manners::Twice, Status::Success, Pack},
        {"and the line is cut", Manners::Cut, Status::Success, Pack},
    };
    for (const auto &each : Cases) {
        SCOPED_TRACE(each.name);
        const QTemporaryDir phone;
        becomeAnother(phone.path());
        startGame();
        QList<Status> answers;
        network().beRude("BillingStore.buy", each.manners);
        EconomyManager::Instance()->BuyProduct(
            "HC_S", [&](const RealMoneyPurchaseResult &result) { answers.append(result.purchaseStatus); });
        Player::wait(45);
        // Comparing the whole list checks the number of answers too: with "twice", a second
        // Success would make it longer and fail.
        EXPECT_EQ(answers, QList<Status>{each.status});
        if (each.status != Status::Success) {
            // Unkown leaves the purchase open, so the message mustn't call it failed. Failed gets
            // the other text, even in the case where the store has taken the money.
            const bool mayArrive = each.status == Status::Unkown;
            EXPECT_TRUE(sees(text(mayArrive ? "purchase_open_message" : "purchase_failed_message"))) << "it says so";
            picture("purchase-open");
        }
        closePopups();
        EXPECT_FALSE(isCovered());
        Player::wait(30);
        EXPECT_EQ(gems(), each.gems);
        closePopups();
        // A fresh network is polite again, so this start can fetch what was held back: "never"
        // goes from 0 to 150. The start after it must leave 150 and not make it 300.
        network() = {};
        start();
        Player::wait(3);
        EXPECT_EQ(gems(), Pack);
        start();
        Player::wait(3);
        EXPECT_EQ(gems(), Pack);
        EXPECT_EQ(answers.size(), 1);
        // Stops before the end of the loop body, where the folder is deleted and the list that the
        // callback refers to goes away.
        stop();
    }
}

TEST_F(RudeServices, ABuyerMayTakeAMinuteForThePasswordOfTheStore)
{
    startGame();
    QList<PurchaseStatus> answers;
    // Here the question to the buyer is slow, not the purchase itself. That wait must outlast the
    // one for "buy", which is given up within 45 seconds: at 55 the game is still covered, and by
    // 65 the answer is Success.
    network().beRude("BillingStore.ask", Manners::Late);
    EconomyManager::Instance()->BuyProduct(
        "HC_S", [&](const RealMoneyPurchaseResult &result) { answers.append(result.purchaseStatus); });
    Player::wait(55);
    EXPECT_TRUE(answers.isEmpty());
    EXPECT_TRUE(isCovered());
    Player::wait(10);
    EXPECT_EQ(answers, QList<PurchaseStatus>{PurchaseStatus::Success});
    EXPECT_EQ(gems(), Pack);
}

TEST_F(RudeServices, WhoOwnsTheRemovalOfAdsSeesNoneWhateverTheStoreHasSaid)
{
    for (const Manners manners : {Manners::Unknown, Manners::Silent}) {
        SCOPED_TRACE(int(manners));
        const QTemporaryDir phone;
        becomeAnother(phone.path());
        startGame();
        network().beRude("BillingStore.buy", manners);
        EconomyManager::Instance()->BuyProduct("REMOVE_ADS", {});
        Player::wait(35);
        closePopups();
        // The first try ended without a clear answer, yet the second must find the item owned
        // instead of selling it again. Ownership is then checked across a restart as well.
        EconomyManager::Instance()->BuyProduct("REMOVE_ADS", {});
        Player::wait(3);
        EXPECT_TRUE(sees(text("purchase_owned_message")));
        EXPECT_TRUE(AdManager::Instance()->OwnsRemoveAds());
        closePopups();
        start();
        Player::wait(3);
        EXPECT_TRUE(AdManager::Instance()->OwnsRemoveAds());
        stop();
    }
}

// The cloud answers a minute late, or the account's page never does.
TEST_F(RudeServices, NoWaitCoversTheGameForEver)
{
    startGame();
    // Asked with the name of each request, so "CloudEconomy.syncConfiguration" is late while
    // "BillingStore.buy" is answered normally.
    network().mood = [](const QString &request) {
        return request.startsWith("Cloud") || request.startsWith("Accounts") ? Manners::Late : Manners::Polite;
    };
    bool isBought = false;
    EconomyManager::Instance()->BuyProduct("HC_S", [&](const RealMoneyPurchaseResult &result) {
        isBought = result.purchaseStatus == PurchaseStatus::Success;
    });
    Player::wait(20);
    EXPECT_TRUE(isBought) << "the cloud may follow";
    closePopups();
    EXPECT_FALSE(isCovered());

    EconomyManager::Instance()->ShowEconomyLoadingPanel(true); // as when the game waits for a service
    Player::wait(20);
    EXPECT_TRUE(isCovered());
    // Nothing in this test takes the panel away. It must still cover the game 20 seconds after the
    // return, to leave time for an answer, and be gone after 40.
    emit FrameLoop::instance().resumed(); // back from the page for signing in
    Player::wait(20);
    EXPECT_TRUE(isCovered());
    Player::wait(20);
    EXPECT_FALSE(isCovered());
}

TEST_F(RudeServices, AShopWithoutAnAnswerOpensLater)
{
    for (const char *request :
         {"CloudEconomy.syncConfiguration", "BillingStore.initialize", "BillingStore.restorePurchases"}) {
        for (const Manners manners : {Manners::Silent, Manners::Late, Manners::Unheard}) {
            SCOPED_TRACE(request + std::to_string(int(manners)));
            const QTemporaryDir phone;
            otherFolder = phone.path();
            // Set before the start, so that the first request of this kind already meets it.
            network().beRude(request, manners);
            startGame();
            Player::wait(100);
            EXPECT_TRUE(EconomyManager::Instance()->purchases->IsOpen());
            tap("tab_shop");
            Player::wait(3);
            EXPECT_TRUE(sees(EconomyManager::Instance()->GetPrice("HC_S")));
            stop();
        }
    }
}

TEST_F(RudeServices, WhatAFullPhoneCouldNotSaveIsSoldButNotSettled)
{
    startGame();
    // The disk accepts the store's small files, but nothing as large as the game's own saves.
    std::signal(SIGXFSZ, SIG_IGN);
    rlimit limit{};
    getrlimit(RLIMIT_FSIZE, &limit);
    const rlim_t all = limit.rlim_cur;
    // Only the soft limit is lowered, which lets the process raise it again below. As SIGXFSZ is
    // ignored, a write beyond 300 bytes returns an error instead of ending the process.
    limit.rlim_cur = 300;
    setrlimit(RLIMIT_FSIZE, &limit);
    EconomyManager::Instance()->BuyProduct("HC_S", {});
    Player::wait(5);
    EXPECT_EQ(gems(), Pack);
    EXPECT_FALSE(retrySaves());
    // Stopped while the limit still holds; otherwise a last save on the way out could succeed and
    // hide the loss.
    stop(); // as if the phone was switched off
    limit.rlim_cur = all;
    setrlimit(RLIMIT_FSIZE, &limit);
    for (int run = 0; run < 2; ++run) {
        start();
        Player::wait(3);
        EXPECT_EQ(gems(), Pack) << "once, though the store tells of it again: the account has it";
    }
}

TEST_F(RudeServices, OnlyAPurchaseAndAPauseWaitForTheDisk)
{
    startGame();
    tap("daily5");
    waitFor([] { return board() && !board()->CorrectWord.isEmpty(); });
    Player::wait(3);
    closePopups();
    // Opening the game may have synced, so counting begins only now.
    syncs = 0;
    guess("TABLE");
    Player::wait(5);
    EXPECT_EQ(syncs, 0) << "a guess stays quick";
    EconomyManager::Instance()->BuyProduct("HC_S", {});
    Player::wait(3);
    EXPECT_GT(syncs, 0);
    closePopups();
    guess("CHAIR");
    Player::wait(3);
    syncs = 0;
    emit qGuiApp->applicationStateChanged(Qt::ApplicationSuspended);
    // Checked without a wait: the sync must be done before the signal returns, because a suspended
    // app may not get to run again.
    EXPECT_GT(syncs, 0);
    emit qGuiApp->applicationStateChanged(Qt::ApplicationActive);
}
