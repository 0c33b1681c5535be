/*
 * Plays the same ten days on two phones three times: undisturbed, with lost answers and with lost
 * requests, and expects the same pages, belongings and leaderboards in the end. live() sets the
 * clock with at(), lets the phones act in turn through on(), and clears both phones and the cloud
 * for the next run. Meanwhile the network asks treat() about its requests, which spoils the first
 * of each kind since the last at(). look() strips what differs by nature, so that the runs can be
 * compared as text.
 */
#include "Journey/Belongings.h"
#include "Journey/EventMoves.h"
#include "Journey/InTurn.h"
#include "Journey/OldHand.h"

#include "Classic/ClassicController.h"
#include "Engine/Texts.h"
#include "Seltrane/SeltraneManager.h"
#include "Shell/InFront.h"
#include "Store/ShopManager.h"
#include "Trellune/TrelluneManager.h"

#include <QDirIterator>
#include <QSet>

using namespace Pelmora;
using Platform::Local::Manners;
using Platform::Local::network;

namespace {

enum class Lost { Nothing, Answers, Requests };

// A player's day on two phones. Each time the player takes up a phone, the first answer or request of each kind is
// lost. If the game says that something failed, the player tries again.
class LostAnswers : public InTurn
{
protected:
    ShownPages live(Lost lost) // returns what one of the phones shows and has in the end
    {
        network() = {};
        // Captures the kind of loss by value, because the network keeps this function after live()
        // has returned.
        network().mood = [=, this](const QString &request) { return treat(request, lost); };
        m_lost.clear();
        at(0);
        on(0, [this] {
            becomeOldHand(12);
            pickUp(0);
            goHome();
            signIn();
            rename("Wordsmith");
            for (const char *mode : {"daily5", "modeEndless", "modeWordRun", "modeNormalMode"})
                winWord(mode);
            leave();
        });
        at(1);
        on(1, [this] {
            goHome();
            signIn();
            winCrossword();
            buyGems();
            leave();
        });
        at(2);
        on(0, [this] {
            Player::wait(20); // the game restarts with the other phone's progress
            goHome();
            winLetterBoard();
            winWord("daily4");
            leave();
        });
        at(240); // the events have ended
        // Every look() replaces the pages of the one before, so the order of the phones decides
        // whose evening is compared. It must be the same in all runs.
        for (const int phone : {1, 0}) {
            on(phone, [this] {
                Player::wait(20);
                tap("Let's go");
                Player::wait(12);
                for (int visit = 0; visit < 3; ++visit) { // each may show the result of one event
                    goHome();
                    GameManager::Instance()->LoadMainMenuScene();
                    Player::wait(5);
                }
                look();
                leave();
            });
        }
        // Joined, so that a kind counts if it was lost on either phone.
        m_lost = on(0, [this] { return forget(0); }) + on(1, [this] { return forget(1); });
        return m_evening;
    }

    QStringList m_lost; // kinds of requests

private:
    void at(double hours)
    {
        // Counted from the same morning in each run: at(240) is 864,000 seconds, or ten days,
        // after it.
        m_turns.time = m_morning.addSeconds(hours * 3'600);
        // The same seed at the same step, or the runs could differ by mere chance.
        device().random.seed(1);
        m_asked = {"Accounts.loadPlayerName"}; // the local leaderboards request it, too
    }
    Manners treat(const QString &request, Lost lost)
    {
        static const QString only = qEnvironmentVariable("LOST_ANSWER");
        // Only the first request of a kind fails, so that a second attempt by the game or the
        // player can succeed.
        if (lost == Lost::Nothing || m_asked.contains(request) || (!only.isEmpty() && request != only))
            return Manners::Polite;
        m_asked.insert(request);
        // Unlike m_asked, this list grows through the whole run, and may name a kind several
        // times.
        m_lost.append(request);
        if (lost == Lost::Answers)
            return request == "BillingStore.buy" ? Manners::Silent : Manners::Unheard;
        // The failure is already queued for this request, so the network itself can stay polite.
        network().failNext(request, {Platform::Failure::Kind::Network, "The request got lost"});
        return Manners::Polite;
    }
    QStringList forget(int phone)
    {
        installAnew(phone);
        Platform::facebook().logOut();
        // One of the two calls is enough to empty the cloud.
        if (phone == 1)
            QDir(m_cloud.path()).removeRecursively();
        return m_lost;
    }

    // --- What the player does ---
    void untilItWorks(const std::function<void()> &attempt, const char *failure)
    {
        // The first attempt is made in any case; up to five more follow while the message is seen.
        for (int tries = 0; tries == 0 || (tries < 6 && sees(text(failure))); ++tries) {
            goHome();
            attempt();
            // Whether the message is there is judged only after whatever was in front has gone.
            waitFor([] { return !IsSomethingInFront(); });
            Player::wait(1);
        }
        EXPECT_FALSE(sees(text(failure)));
    }
    void signIn()
    {
        untilItWorks([this] { link(); }, "authentication_error_title");
        Player::wait(12); // the second phone restarts with the account's progress
        goHome();
    }
    void rename(const QString &name)
    {
        // There is no second attempt here, so the game itself has to make up for a lost request,
        // or the evening's pages will differ.
        tap("profileButton");
        waitFor([this] { return sees("editName") && !GameManager::Instance()->loadingScreen->isActive(); });
        tap("editName");
        find("playerNameInput")->setProperty("text", name);
        tap("saveName");
        goHome();
    }
    void buyGems()
    {
        // Opens the shop in each attempt, since untilItWorks() goes home before it.
        const auto buy = [this] {
            ShopManager::Instance()->OpenShop("PacksHolder");
            Player::wait(1);
            tap("buyHC_S");
        };
        untilItWorks(buy, "purchase_failed_message");
        goHome();
    }
    void winWord(const QString &mode)
    {
        enter(mode);
        // Not every mode asks the player to start a level first.
        if (sees("startLevel")) {
            tap("startLevel");
            Player::wait(3);
            closePopups();
        }
        guess(board()->CorrectWord);
        Player::wait(8);
        // The button stays if the video failed, so a lost ad must not cost the reward; three taps
        // leave room for losing both its loading and its showing.
        for (int tries = 0; tries < 3 && sees("getLevelReward"); ++tries) {
            tap("getLevelReward"); // for a video
            Player::wait(6);
        }
        goHome();
    }
    void winCrossword()
    {
        Trellune::TrelluneManager::Instance()->LoadGameplayScene();
        Player::wait(8);
        swapCrosswordLetters();
        Player::wait(8);
        goHome();
    }
    void winLetterBoard()
    {
        Seltrane::SeltraneManager &event = *Seltrane::SeltraneManager::Instance();
        event.UnlockLevel(event.CurrentConfig()->levels[0], "EN");
        event.LoadGameplayScene(event.CurrentConfig()->levels[0]);
        Player::wait(8);
        traceBoardWords();
        Player::wait(8);
        goHome();
    }

    // Without what differs between any two days, such as times and ids.
    void look()
    {
        // Cuts out the time of day but leaves the date: 2030-01-05T08:15:30Z becomes 2030-01-05,
        // so a thing that happens on the wrong day is still noticed.
        static const QRegularExpression passing("T\\d\\d:\\d\\d:[\\d.]+(Z|[+-]\\d\\d:\\d\\d)?|\"playerId\":\"\\w*\",|"
                                                ",\"updatedTime\":\"[^\"]*\"");
        // Facts with these keys are left out completely, not just trimmed.
        static const QRegularExpression ignored("deviceGuid|HandledPurchases|(Held|/)Payments|missionsResetDate|"
                                                "gameplayTimes|playerSawSaveProgressButton");
        QStringList belongings, boards;
        const Belongings::Facts facts = Belongings::inGame().facts();
        for (auto fact = facts.begin(); fact != facts.end(); ++fact) {
            if (!fact.key().contains(ignored))
                belongings << QString(fact.key() + ": " + fact.value()).remove(passing);
        }
        for (QDirIterator files(m_cloud.path() + "/Accounts/Leaderboards", QDir::Files); files.hasNext();) {
            const QByteArray scores = *readFile(files.next());
            boards << QString(files.fileName() + ": " + scores).remove(passing);
        }
        // Has to come before the next two lines, as it replaces the whole map.
        m_evening = readAllPages();
        m_evening["belongings"] = belongings.join('\n');
        m_evening["boards"] = boards.join('\n');
    }

    // Fixed once for the test, so that the three runs share their dates.
    const DateTime m_morning = utcNow();
    ShownPages m_evening;
    QSet<QString> m_asked; // kinds of requests since the player took up the phone
};

} // namespace

// LOST_ANSWER=CloudSave.load in the environment loses only answers of this kind.
TEST_F(LostAnswers, CostThePlayerNothing)
{
    // The undisturbed run is the measure for the other two.
    const ShownPages usual = live(Lost::Nothing);
    for (const Lost lost : {Lost::Answers, Lost::Requests}) {
        SCOPED_TRACE(lost == Lost::Answers ? "lost answers" : "lost requests");
        expectSamePages(live(lost), usual);
        // Proves that the run really lost these kinds; otherwise the comparison could pass because
        // nothing had gone wrong. With LOST_ANSWER set, most of them are spared on purpose, so a
        // missing kind is accepted.
        for (const char *kind : {"Accounts.link",
                                 "Accounts.loadInfo",
                                 "Accounts.signIn",
                                 "Accounts.signInWithIdentity",
                                 "Accounts.updatePlayerName",
                                 "Ads.load",
                                 "Ads.show",
                                 "BillingStore.buy",
                                 "BillingStore.initialize",
                                 "CloudEconomy.getBalances",
                                 "CloudEconomy.setBalance",
                                 "CloudSave.forceSave",
                                 "CloudSave.load",
                                 "CloudSave.loadAll",
                                 "CloudSuite.fetchSettings",
                                 "CloudSuite.initialize",
                                 "Leaderboards.addScore",
                                 "Leaderboards.playerEntry",
                                 "Leaderboards.topEntries",
                                 "RemoteConfig.fetchAndActivate",
                                 "Web/v1/abtests/com.pelmora.tessaly"})
            EXPECT_TRUE(m_lost.contains(kind) || qEnvironmentVariableIsSet("LOST_ANSWER")) << kind;
    }
}
