#include "Accounts/UserAccountHandler.h"
#include "Accounts/UserAccountManager.h"
#include "Classic/ClassicController.h"
#include "Economy/CurrencyIds.h"
#include "Economy/EconomyManager.h"
#include "Economy/EconomyPurchases.h"
#include "Engine/Device.h"
#include "Engine/Files.h"
#include "Engine/Foreground.h"
#include "Engine/FrameLoop.h"
#include "Engine/Stage.h"
#include "Engine/Texts.h"
#include "Journey/Ledger.h"
#include "Journey/OldHand.h"
#include "Journey/RandomGuess.h"
#include "Journey/RandomPlayer.h"
#include "Journey/ShownPages.h"
#include "Journey/SuddenEnds.h"
#include "Missions/MissionClaims.h"
#include "Platform/Accounts.h"
#include "Platform/Local/LocalIdentities.h"
#include "Platform/Local/LocalNetwork.h"
#include "Platform/Local/LocalServices.h"
#include "Platform/Services.h"
#include "SaveData/Cloud/CloudSaveController.h"
#include "SaveData/MainDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "Shell/AdManager.h"
#include "Shell/GameManager.h"
#include "Shell/InFront.h"

#include <QPointer>
#include <QQuickWindow>

#include <csignal>
#include <iostream>
#include <sys/resource.h>

using namespace Pelmora;

namespace {

// Plays the whole game at random, on phones that lose their connection, have a full disk, show a wrong time or can't
// get the server's, change their shape, and end the game at any moment, and with services that answer late, oddly or
// never. The sanitizers and the engine's warnings watch for errors, the ledger checks what the player owns, and in the
// end there must be a way back to the menu.
//
// Each parameter is a seed. Three seeds run in every check, one for each kind of life; set ROUGH_PLAYS=200 in the
// environment to search for faults.
class RoughPlay : public RandomPlayer, public testing::WithParamInterface<int>
{
protected:
    enum class Life { OldHand, TwoPhones, Newcomer }; // TwoPhones: an experienced player's, sharing one account

    RoughPlay() : RandomPlayer(GetParam()), m_life(Life(GetParam() % 3)), m_world(folder())
    {
        takePhone(0);
        knowsTheGame = m_life != Life::Newcomer;
    }
    ~RoughPlay() override
    {
        stop();
        fillDisk(false);
        Platform::Local::person() = {};
        Platform::Local::network() = {};
        FrameLoop::instance().useManualTime(m_begin);
    }

    void play()
    {
        device().random.seed(unsigned(GetParam()) + 1);
        useServices();
        startInMenu("English");
        if (m_life != Life::Newcomer)
            becomeOldHand(8 + below(8));
        if (m_life == Life::TwoPhones)
            shareAccount();
        endGame();
        startAgain();
        for (int i = 0; i < 100 && !HasFailure(); ++i) {
            if (i == 30)
                restartWithoutServerTime();
            else if (i == 70)
                signOutAndIn();
            else
                act();
            interruptWhatIsInFront();
            if (below(3) == 0) // otherwise they keep tapping without an answer
                expectAnAnswer();
            if (isOpen())
                check();
        }
        expectAnAnswer();
        Platform::Local::network() = {};
        restart(); // the store now reports purchases that it has held back
        settle();
        if (m_life == Life::TwoPhones && m_ledger.awaitsPurchase()) { // the store delivers to the phone that paid
            takePhone(1 - m_phone);
            startAgain();
            settle();
        }
        m_ledger.checkPurchases();
        tell();
    }

private:
    using Act = void (RoughPlay::*)();

    void settle()
    {
        expectAWayHome();
        Player::wait(30); // for everything that is still owed
        Ledger::checkDebts();
        check();
        endGame();
    }

    static bool isOpen() { return GameManager::Instance() && GameManager::Instance()->IsInitialized; }

    // --- The kinds of life ---

    void shareAccount()
    {
        link();
        stop();
        takePhone(1);
        useServices();
        startInMenu("English");
        link();
        Player::wait(12); // the game restarts with the account's progress
    }
    void choose(const char *progress)
    {
        tap(progress);
        tap("accept");
        Player::wait(12); // the game restarts
    }
    static void link()
    {
        Player::wait(3);
        UserAccountManager::Instance()->UserAccountHandler->LinkWithProvider(Provider::Facebook, true);
        Player::wait(6);
    }

    // The first phone returns to the account by itself, the second one by signing in with the identity.
    void signOutAndIn()
    {
        if (m_life != Life::TwoPhones)
            return;
        std::cout << " signOut" << std::flush;
        expectAWayHome();
        waitFor([] { return isOpen() && Platform::services().accounts->isSignedIn(); }); // the game has tried again
        if (HasFailure())
            return;
        m_ends->setPaused(true); // the phone's data is deleted
        const Belongings before = asInAccount();
        const QString account = UserAccountManager::Instance()->AuthId();
        const QPointer<GameManager> game = GameManager::Instance();
        UserAccountManager::Instance()->UserAccountHandler->SignOut();
        Player::wait(20);
        if (game && !UserAccountManager::Instance()->IsLinkedWithAnyExternalProvider()) {
            std::cout << ":refused"; // the identity is unlinked, so the player couldn't return
            m_ends->setPaused(false);
            return m_ledger.gameStarted();
        }
        if (game && !SaveDataManager::Instance()->HasOtherProgressInCloud) {
            std::cout << ":notNow"; // a service failed: everything stays on this phone
            m_ends->setPaused(false);
            return m_ledger.gameStarted();
        }
        if (game) { // first the player has to choose between the phones' progress
            choose(below(2) ? "keepLocal" : "useCloud");
            std::cout << ":chosen";
            m_ledger.gameStarted();
            m_game = GameManager::Instance();
            return signOutAndIn();
        }
        link();
        if (sees("useCloud"))
            choose("useCloud");
        else
            Player::wait(12); // the game restarts with the account's progress
        EXPECT_EQ(UserAccountManager::Instance()->AuthId(), account);
        expectNothingLostSince(before);
        m_ends->setPaused(false);
        m_ledger.gameStarted();
    }
    // Includes what the other phone has stored since, which signing out takes over.
    static Belongings asInAccount()
    {
        CloudSaveController &cloud = *SaveDataManager::Instance()->CloudSaveController;
        startTask(UserAccountManager::Instance(), loadCloud());
        Player::wait(10);
        const SaveTexts there = cloud.StoredRemoteData.value_or(SaveTexts());
        const Belongings here = Belongings::inGame();
        return cloud.IsKnown(MainDataHandler::ReadCloudSync(there)) ? here : here.takingOver(there);
    }
    static Task<> loadCloud() { co_await SaveDataManager::Instance()->CloudSaveController->CacheRemoteData(); }
    void expectNothingLostSince(const Belongings &before) const
    {
        const Belongings now = Belongings::inGame();
        if (week(now) != week(before))
            return;
        for (const QLatin1String currency : CurrencyIds::All) {
            if (currency != CurrencyIds::NormalModeEnergyKey && !currency.startsWith(u"EVENT_TOKEN")) { // these refill
                EXPECT_EQ(now.balance(currency), before.balance(currency)) << currency.data();
            }
        }
        static const QRegularExpression reached("^(?!.*activeDailyMissions).*(playerXP|playerLevel$|" +
                                                    Belongings::claims().pattern() + ')',
                                                QRegularExpression::CaseInsensitiveOption);
        expectWhole(Belongings::tornBetween(now, before, before, reached));
    }

    // --- The game starts and ends ---

    void takePhone(int phone)
    {
        m_phone = phone;
        otherFolder = m_world + QStringLiteral("/Phone%1").arg(phone);
    }
    void useServices() // they end with the game
    {
        setDataDirectory(folder());
        Platform::setServices(Platform::Local::makeServices(m_world + "/Cloud"));
    }
    void startAgain()
    {
        useServices();
        const Belongings before = Belongings::onPhone(folder());
        start();
        waitFor(isOpen);
        if (!isOpen())
            return;
        if (m_life == Life::TwoPhones)
            expectOnePhonesProgress(before);
        m_game = GameManager::Instance();
        m_ledger.gameStarted();
        m_ends = std::make_unique<SuddenEnds>(m_world, folder());
    }
    void stopWatched()
    {
        if (m_ends)
            m_ends->setPaused(true);
        stop();
    }
    void endGame()
    {
        stopWatched();
        if (!m_ends)
            return;
        m_looks += m_ends->count();
        expectWhole(m_ends->torn());
        m_ends.reset();
    }
    void expectWhole(const QStringList &torn) const
    {
        EXPECT_EQ(torn.size(), 0) << qPrintable(torn.mid(0, 40).join(u'\n'));
    }
    // Claims from one phone combined with balances from the other would lose rewards or give them twice. Event lives
    // are refilled at each start, and missions change each week.
    void expectOnePhonesProgress(const Belongings &before) const
    {
        static const QRegularExpression owned("^(?!.*activeDailyMissions)(^wallet/(?!EVENT_TOKEN)|" +
                                              Belongings::claims().pattern() + ')');
        const auto &cloud = SaveDataManager::Instance()->CloudSaveController->StoredRemoteData;
        if (before.isOwed()) // it has been given by now
            return;
        const Belongings there = before.takingOver(cloud.value_or(SaveTexts())), now = Belongings::inGame();
        if (there.isOwed())
            return;
        if (now.payments() != before.payments() || now.payments() != there.payments()) // missing ones are granted
            return;
        if (week(now) != week(before) && week(now) != week(there)) // a new week, with the last one's rewards paid
            return;
        expectWhole(Belongings::tornBetween(now, before, there, owned));
    }
    static QString week(const Belongings &all) { return all.facts().value("player_stats_data/missionsResetDate"); }
    // Calculating with an unknown time gives results that are off by centuries.
    static void expectSaneTimes(const QQuickItem *item)
    {
        if (!item->isVisible())
            return;
        const QString shown = item->property("text").toString();
        if (shown.size() > 4) {
            static const QRegularExpression manyWeeks("\\d{4,}(\\D+) \\d\\D");
            EXPECT_NE(manyWeeks.match(shown).captured(1), text("week")) << qPrintable(shown);
        }
        for (const QQuickItem *child : item->childItems())
            expectSaneTimes(child);
    }
    void check()
    {
        expectSaneTimes(Stage::instance().window()->contentItem());
        if (std::exchange(m_game, GameManager::Instance()) == GameManager::Instance())
            m_ledger.check(std::exchange(blindPresses, {}));
        else // the player has chosen another phone's progress, and the game restarted with it
            m_ledger.gameStarted();
    }

    // --- What happens ---

    void act()
    {
        static constexpr struct
        {
            int weight;
            const char *name;
            Act act;
        } Acts[] = {{8, "tapAnywhere", &RoughPlay::tapAnywhere},
                    {25, "tap", &RoughPlay::tapAButton},
                    {4, "throw", &RoughPlay::throwAList},
                    {12, "open", &RoughPlay::openAPage},
                    {5, "back", &RoughPlay::pressBack},
                    {20, "guess", &RoughPlay::guess},
                    {6, "wait", &RoughPlay::waitABit},
                    {3, "line", &RoughPlay::changeLine},
                    {2, "manners", &RoughPlay::changeManners},
                    {2, "shape", &RoughPlay::changeShape},
                    {2, "clock", &RoughPlay::changeClock},
                    {1, "disk", &RoughPlay::changeDisk},
                    {2, "sleep", &RoughPlay::letSleep},
                    {3, "restart", &RoughPlay::restart},
                    {1, "noTime", &RoughPlay::restartWithoutServerTime},
                    {1, "account", &RoughPlay::signOutAndIn},
                    {3, "kill", &RoughPlay::beKilled}};
        const bool isPlaying = Scenes::instance().find<ClassicController>() && below(2);
        int left = isPlaying ? 60 : below(100); // prefer a guess: random taps alone would never finish a game
        for (const auto &each : Acts) {
            left -= each.weight;
            if (left >= 0)
                continue;
            ++m_acts;
            std::cout << ' ' << each.name << std::flush; // after a crash, this shows what led to it
            return (this->*each.act)();
        }
    }

    // Neither the back key nor a friend's link may interrupt an ad or a payment.
    void interruptWhatIsInFront()
    {
        if (!isOpen() || !IsSomethingInFront() || below(3) == 0)
            return;
        const bool isFriend = below(2);
        std::cout << (isFriend ? " friendInFront" : " backInFront") << std::flush;
        isFriend ? openFriendsChallenge() : pressBack();
        Player::wait(below(5));
    }
    void changeLine()
    {
        Platform::Local::network().offline = below(2);
        Platform::Local::network().latency = below(2) * 10 + 0.05;
    }
    void changeManners()
    {
        std::function<Platform::Local::Manners(const QString &)> rude = [this](const QString &request) {
            return below(4) ? Platform::Local::Manners::Polite : rudeAnswer(request);
        };
        Platform::Local::network().mood = below(3) ? rude : nullptr;
    }
    Platform::Local::Manners rudeAnswer(const QString &request)
    {
        using Platform::Local::Manners;
        static constexpr Manners OfTheStore[] = {Manners::Late,     Manners::Silent,  Manners::Unheard, Manners::Twice,
                                                 Manners::Restored, Manners::Unknown, Manners::Cut};
        static constexpr Manners OfOthers[] = {Manners::Late, Manners::Silent, Manners::Twice};
        static constexpr Manners OfTheCloud[] = {Manners::Late, Manners::Late, Manners::Unheard, Manners::Cut};
        if (request == u"BillingStore.buy")
            return OfTheStore[below(int(std::size(OfTheStore)))];
        static const QRegularExpression mayBeSilent("^(BillingStore|Ads|Bidding|Attribution)");
        return request.contains(mayBeSilent) ? OfOthers[below(3)] : OfTheCloud[below(4)];
    }
    // No service may block the player for longer than half a minute. Time in the store's window doesn't count.
    void expectAnAnswer()
    {
        if (!isOpen())
            return;
        for (int second = 0; second < 30 && buttons().isEmpty(); second += isInFront())
            Player::wait(1);
        EXPECT_FALSE(buttons().isEmpty());
        if (buttons().isEmpty())
            picture("waiting");
    }
    static void resizeTo(QSize size)
    {
        Stage::instance().window()->resize(size);
        QCoreApplication::processEvents(); // the game is told only now
    }
    void changeShape()
    {
        static constexpr QSize Shapes[] = {{1080, 1920}, {360, 800}, {1600, 1200}};
        resizeTo(Shapes[below(3)]);
    }
    void changeClock()
    {
        static constexpr double Hour = 3'600;
        static constexpr double Jumps[] = {-24 * Hour, -Hour,     0.2 * Hour,   8 * Hour,
                                           24 * Hour,  24 * Hour, 7 * 24 * Hour};
        const DateTime before = today();
        FrameLoop::instance().useManualTime(utcNow().addSeconds(Jumps[below(int(std::size(Jumps)))]));
        Player::wait(0.1);
        if (today() > before)
            lookAtNewDay();
    }
    void letSleep() // a phone in a pocket, or a computer with its lid closed
    {
        const bool isPutAway = below(2);
        if (isPutAway)
            emit FrameLoop::instance().paused();
        FrameLoop::instance().sleep(below(4 * 3'600));
        if (isPutAway)
            emit FrameLoop::instance().resumed();
        Player::wait(0.1);
    }
    // A game that was open overnight must show the same as a new start.
    void lookAtNewDay()
    {
        makeRoom();
        if (m_ends)
            m_ends->setPaused(true); // it checks one action at a time
        emit FrameLoop::instance().resumed();
        resizeTo(windowSize);
        expectAWayHome();
        if (HasFailure())
            return;
        openPage(menuPages().first()); // the profile has a gift for newcomers
        Player::wait(10);
        waitUntilAllIsOffered();
        const ShownPages open = readAllPages();
        const auto paid = Belongings::inGame().payments();
        endGame();
        startAgain();
        waitUntilAllIsOffered();
        if (m_life == Life::TwoPhones && Belongings::inGame().payments() != paid)
            return; // what was bought on the other phone can take until the next start
        expectSamePages(open, readAllPages());
    }
    // If a service has not answered, the game asks it again after a while.
    static void waitUntilAllIsOffered()
    {
        const auto isOffered = [] {
            return EconomyManager::Instance()->purchases->IsOpen() && AdManager::Instance()->IsRewardedReady() &&
                   MissionClaims::isDayKnown(); // the missions of a new week are created only then
        };
        constexpr int LongestWait = 300;
        for (int second = 0; second < LongestWait && !isOffered(); ++second)
            Player::wait(1);
        EXPECT_TRUE(isOffered());
        Player::wait(3); // until the pages show it
    }
    void changeDisk() { m_isDiskFull ? makeRoom() : fillDisk(true); }
    void fillDisk(bool isFull)
    {
        if (m_ends)
            m_ends->setPaused(true);
        std::signal(SIGXFSZ, SIG_IGN);
        rlimit limit{};
        getrlimit(RLIMIT_FSIZE, &limit);
        limit.rlim_cur = isFull ? rlim_t(below(3'000)) : limit.rlim_max;
        setrlimit(RLIMIT_FSIZE, &limit);
        m_isDiskFull = isFull;
        std::cout.clear(); // the output may be a file, too
    }
    void makeRoom()
    {
        if (!m_isDiskFull)
            return;
        fillDisk(false);
        Player::wait(6); // until the game tries again
        if (m_ends)
            m_ends->setPaused(false);
    }

    // Restarts, sometimes on the other phone.
    void restart()
    {
        makeRoom();
        const std::optional<Belongings> before = isOpen() ? std::optional(Belongings::inGame()) : std::nullopt;
        endGame();
        if (before)
            expectWhole(Belongings::tornBetween(Belongings::onPhone(folder()), *before, *before));
        if (m_life == Life::TwoPhones && below(3))
            takePhone(1 - m_phone);
        startAgain();
    }
    // Either offline, or with only the server's time failing for some minutes.
    void restartWithoutServerTime()
    {
        Platform::Local::Network &line = Platform::Local::network();
        line.offline = below(2);
        for (int tries = 2 + below(12); tries > 0; --tries)
            line.failNext("CloudSuite.fetchSettings", {Platform::Failure::Kind::Network, "no answer"});
        restart();
    }
    void beKilled()
    {
        makeRoom();
        if (!isOpen() || !m_ends)
            return;
        m_ends->looksAtAll = true;
        const int before = m_ends->count();
        for (int i = 0; i < 12 && m_ends->count() == before && isOpen(); ++i) {
            below(2) ? tapAButton() : guess();
            if (isOpen() && m_ends->count() == before)
                check();
        }
        if (!isOpen()) // it is restarting
            return;
        if (m_ends->count() == before)
            m_ends->comeNow();
        stopWatched();
        m_ends->restoreLatest();
        m_ledger.forget();
        ++m_kills;
        endGame();
        startAgain();
    }

    void tell() const
    {
        std::cout << "\nSeed " << GetParam() << ": " << m_acts << " acts, " << m_kills << " kills and " << m_looks
                  << " more that might have been; balances:";
        for (const auto &[balance, times] : m_ledger.movements)
            std::cout << ' ' << balance.toStdString() << " x" << times;
        std::cout << "; screens:";
        for (const auto &[screen, times] : visitedScreens)
            std::cout << ' ' << screen.toStdString() << " x" << times;
        std::cout << std::endl;
    }

    void expectAWayHome()
    {
        makeRoom();
        Platform::Local::network() = {};
        Player::wait(30);                           // for requests that still wait for an answer
        Platform::Local::network().offline = false; // one of them may have gone offline again
        const auto isHome = [this] {
            const QQuickItem *card = find("daily4"); // the same in every language
            const QList<QQuickItem *> shown = buttons();
            return card && std::any_of(shown.begin(), shown.end(),
                                       [card](QQuickItem *button) { return card->isAncestorOf(button); });
        };
        for (int tries = 0; tries < 60 && !isHome(); ++tries) {
            if (sees("tab_home"))
                tap("tab_home");
            else // answers the question whether to leave
                tries < 6 || tries % 3 != 0 ? pressBack() : tapAButton();
            Player::wait(3);
        }
        EXPECT_TRUE(isHome());
        if (!isHome())
            picture("stuck");
    }

    const DateTime m_begin = utcNow();
    const Life m_life;
    const QString m_world; // the folder of the phones and the cloud
    int m_phone = 0;
    Ledger m_ledger;
    std::unique_ptr<SuddenEnds> m_ends; // while a game is open
    QPointer<GameManager> m_game;
    int m_acts = 0;
    int m_kills = 0;
    int m_looks = 0;
    bool m_isDiskFull = false;
};

} // namespace

TEST_P(RoughPlay, LosesNothingAndFindsTheWayHome)
{
    play();
}

INSTANTIATE_TEST_SUITE_P(Seeds, RoughPlay, testing::Range(0, std::max(3, qEnvironmentVariableIntValue("ROUGH_PLAYS"))));
