/*
 * Plays one list of moments twice, first on a single phone and then with two phones in turn, and
 * expects the player to end up with the same winnings. In live(), a moment takes three visits: it
 * is played on one phone, a word is won on the other, and the first phone is taken up again. The
 * phones then swap roles, so progress has to travel both ways. Both lives begin at the same
 * instant with the same seed and an empty cloud, because a difference there would look like a
 * loss. The remaining steps use both phones at once, or leave a game open on one while the other
 * moves on.
 */
#include "Journey/Belongings.h"
#include "Journey/EventMoves.h"
#include "Journey/InTurn.h"
#include "Journey/OldHand.h"
#include "Journey/RandomGuess.h"

#include "Classic/ClassicController.h"
#include "Core/Popups/PopUpLayer.h"
#include "Engine/Json.h"
#include "Levels/Lives/NormalModeEnergyManager.h"
#include "Missions/DailyMissionsController.h"
#include "Missions/MissionClaims.h"
#include "Profile/ProfileManager.h"
#include "SaveData/BattlePassDataHandler.h"
#include "SaveData/FtueTutorialDataHandler.h"
#include "SaveData/NormalModeDataHandler.h"
#include "SaveData/PlayerStatsDataHandler.h"
#include "Seltrane/SeltraneManager.h"
#include "Tabs/BottomPanelController.h"
#include "Trellune/TrelluneManager.h"

#include <QScopedValueRollback>

using namespace Pelmora;
using Platform::Failure;
using Platform::Local::network;

namespace {

// Both in seconds, like the times given to later() and to the frame loop's sleep().
constexpr double Minute = 60, Day = 86'400;

// How a phone comes back when it is taken up again: takeUp() reads both the latency and whether
// the game has to start anew.
struct Way
{
    // Becomes the end of the test's name, where GoogleTest accepts letters, digits and underscores
    // but no spaces.
    const char *name;
    double latency;
    bool restarts; // the phone has ended the game meanwhile
};

// The player leaves a phone at some moment, wins a word on the other phone, comes back and goes on.
class ChangingPhones : public InTurn, public testing::WithParamInterface<Way>
{
public:
    // "a flight" moves the device to London. Without this, a test that stops after that moment
    // would leave the changed zone behind.
    ~ChangingPhones() override { device().zone = m_home; }

    // --- What the player does before leaving ---
    void open(const QString &mode)
    {
        for (int tries = 0; tries < 5 && !sees(mode); ++tries) // news may arrive late
            goHome();
        enter(mode);
        // Some modes put a start button before the board. The popups that follow it have to go
        // too, since the callers type right after open() and the keys must reach the board.
        if (sees("startLevel")) {
            tap("startLevel");
            Player::wait(3);
            closePopups();
        }
    }
    // Two wrong words leave the game undecided, so there is an unfinished board to come back to.
    void guessTwice(const QString &mode)
    {
        open(mode);
        guessWrong(2);
    }
    void win(const QString &mode)
    {
        open(mode);
        guess(board()->CorrectWord);
    }
    // Uses up all rows and stops at the offer of more, without answering it. The phone is left in
    // that state, and live() declines when it returns.
    void lose(const QString &mode)
    {
        open(mode);
        guessWrong(board()->MaxAttempts);
        waitFor([this] { return sees("extraTriesDecline"); });
    }
    // The saved level decides which offer the win brings: the callers pair level 1 with
    // "getLevelReward" and level 3 with "endCards".
    void winLadderLevel(int level, const QString &offer)
    {
        saved<NormalModeDataHandler>().SaveLevelAfterWin("English", level, 1, level);
        win("modeNormalMode");
        waitFor([&] { return sees(offer); });
        Player::wait(1);
    }
    void openCrossword() // and ends the level that was already won
    {
        // The first visit may land on a level that is already won. goHome() at the start of the
        // second visit leaves it, and the next load finds a level with moves left.
        for (int visit = 0; visit < 2; ++visit) {
            goHome();
            Trellune::TrelluneManager::Instance()->LoadGameplayScene();
            Player::wait(8);
        }
    }
    void openLetterBoard() // the same
    {
        Seltrane::SeltraneManager &event = *Seltrane::SeltraneManager::Instance();
        for (int visit = 0; visit < 2; ++visit) {
            // The landing page counts the latest points, so it is shown before the code asks which
            // level is begun or completed.
            event.LoadLandingPageScene();
            Player::wait(8);
            goHome();
            // A negative number means that no level is begun, and the count of completed ones then
            // serves as the index of the next: after two completed levels, levels[2] is unlocked
            // and opened. If begun is 3, levels[3] is opened again without another unlocking.
            const int begun = event.GetUnlockedLevel();
            const auto &level = event.CurrentConfig()->levels[begun < 0 ? event.GetCompletedLevels().size() : begun];
            if (begun < 0)
                event.UnlockLevel(level, "EN");
            event.LoadGameplayScene(level);
            Player::wait(8);
        }
    }
    // Unlocks the panel but doesn't open it, so the unlocking alone has to survive the change of
    // phones.
    void buyFirstPanel()
    {
        Seltrane::SeltraneManager &event = *Seltrane::SeltraneManager::Instance();
        event.LoadLandingPageScene();
        Player::wait(8);
        event.UnlockLevel(event.CurrentConfig()->levels[0], "EN");
    }
    void claimKeys()
    {
        QList<DailyMission> missions = saved<PlayerStatsDataHandler>().GetActiveDailyMissions();
        // The new mission goes to the front because complete() and claim() go by place: place 0
        // then gives three keys, whatever the day's own missions are. These move back by one
        // place. The list has to be saved before the two calls.
        missions.prepend({});
        missions[0].requiredAchievement = {AchievementType::CompleteXSeltraneLevels, {3}};
        missions[0].MissionReward = {MissionRewardType::Keys, 3};
        saved<PlayerStatsDataHandler>().SetActiveDailyMissions(missions);
        MissionClaims::complete(0);
        MissionClaims::claim(0);
    }
    // Stays within the same turn and on the same phone, so the time passes through the frame loop
    // instead of later(), which live() calls between turns. The game is running again at the end,
    // as live() goes on to leave it.
    void openAgainTomorrow()
    {
        leave(30);
        FrameLoop::instance().sleep(Day);
        takeUp(m_phone);
        waitForNews();
        goHome();
    }
    void skipMissionForVideo()
    {
        BottomPanelController::EnablePanelSelection(PanelType::weeklyMissions);
        Player::wait(2);
        // The controller belongs to a page of the panel, and findChild() returns null until that
        // page exists. Hence the panel is chosen first and given time.
        BottomPanelController::Instance()->pages()->findChild<DailyMissionsController *>()->SkipMissionWithAds(0);
    }
    void startWithoutServerTime()
    {
        // Two failures are queued so that a second fetch fails as well.
        for (int tries = 0; tries < 2; ++tries)
            network().failNext("CloudSuite.fetchSettings", {Failure::Kind::Network, "cut"});
        // Calls pickUp() directly instead of takeUp(), so the game starts anew here even in a Way
        // that otherwise resumes.
        pickUp(m_phone);
        goHome();
    }
    void endSeason() // in the settings that both phones find when they start
    {
        const QString file = m_cloud.path() + "/RemoteConfig.json";
        // RawJson keeps the text of the other settings as it is and OrderedMap keeps their order,
        // so the season's entry is the one thing that changes in the file.
        auto settings = parseJson<OrderedMap<QString, RawJson>>(readFile(file).value()).value();
        settings["battle_pass_config"] = {R"({"IsEnabled": false, "EndTime": ""})"};
        writeFile(file, toJson(settings));
        // Many failures, because the visits that follow may fetch too. Those left over stay queued
        // until live() resets the network.
        for (int tries = 0; tries < 100; ++tries)
            network().failNext("RemoteConfig.fetchAndActivate", {Failure::Kind::Service, "no newer settings"});
    }
    using InTurn::press;

protected:
    // Returns what the player has won in the end.
    QStringList live(bool hasTwoPhones);
    void takeUp(int phone)
    {
        // The same seed for each visit lets one phone and two phones draw the same random results.
        // Otherwise the two lives couldn't be compared.
        device().random.seed(1);
        network().latency = GetParam().latency;
        m_phone = phone;
        if (GetParam().restarts)
            return pickUp(phone);
        Player::wait(1);
        // Pressed on each return without a restart, whether or not the message is there.
        press("Let's go"); // after hours, the game only restarts
    }
    static void waitForNews() { Player::wait(GetParam().latency > 1 ? 40 : 10); }

private:
    static QStringList won()
    {
        // contains() searches the whole path, so an alternative without ^ or $ matches in the
        // middle too: "player_stats_data/level" is kept through "_data/level". The lookahead
        // leaves out wallet entries that begin with ENERGY.
        static const QRegularExpression valuable("^wallet/(?!ENERGY)|BattlePassXP|_data/(level|totalXP)|currentLevel$|"
                                                 "maxStreak|completedChallenges|progressPoints|IsClaimed|playerName$");
        QStringList all;
        // Kept in a variable because facts() returns a new map with each call, while begin() and
        // end() must belong to the same one.
        const Belongings::Facts facts = Belongings::inGame().facts();
        // A QMap is walked in the order of its keys, so the lists of two lives line up entry by
        // entry.
        for (auto fact = facts.begin(); fact != facts.end(); ++fact) {
            if (fact.key().contains(valuable))
                all << fact.key() + ": " + fact.value();
        }
        return all;
    }

    // Read before a moment can change the zone; live() and the destructor both go back to it.
    const QTimeZone m_home = device().zone;
    // The start of both lives. The first one ends weeks later, and if the second began there, it
    // would meet other daily words and events.
    const DateTime m_morning = utcNow();
    // Set by takeUp() alone, for moments that start their own phone again.
    int m_phone = 0;
};

// Plain function pointers allow the table to be constexpr, so its lambdas can't capture anything
// and get the player as an argument. They also stand outside the class, which is why the moves
// they call on the player are public.
struct Moment
{
    const char *name;
    void (*play)(ChangingPhones &);                                // the last thing on a phone
    double away = 10 * Minute;                                     // until the player takes up the other one
    // Runs after the first phone is left and before `away` passes, so the second phone wakes up in
    // a world that has already changed.
    void (*meanwhile)(ChangingPhones &) = [](ChangingPhones &) {}; // changes the world of both phones
};

// The order matters. Progress carries over from one moment to the next, and the phones swap after
// each, so a moment inserted in the middle makes those behind it start on the other phone.
constexpr Moment Moments[] = {
    {"a guess of today's word", [](ChangingPhones &player) { player.guessTwice("daily5"); }},
    {"a guess in endless mode", [](ChangingPhones &player) { player.guessTwice("modeEndless"); }},
    {"a guess in the word run", [](ChangingPhones &player) { player.guessTwice("modeWordRun"); }},
    {"a guess in the levels", [](ChangingPhones &player) { player.guessTwice("modeNormalMode"); }},
    {"a new level",
     [](ChangingPhones &player) {
         saved<PlayerStatsDataHandler>().SavePlayerXP(2'000);
         player.win("modeEndless");
     }},
    {"the points of a crossword",
     [](ChangingPhones &player) {
         player.openCrossword();
         swapCrosswordLetters();
         Player::wait(1.5);
     }},
    {"the points of a letter board",
     [](ChangingPhones &player) {
         player.openLetterBoard();
         traceBoardWords();
         Player::wait(4);
         // The landing page counts the points during this visit. "the last word of a letter board"
         // leaves without it, so there the counting falls to a later visit.
         Seltrane::SeltraneManager::Instance()->LoadLandingPageScene();
         Player::wait(1);
     }},
    {"a friend's challenge",
     [](ChangingPhones &) {
         openFriendsChallenge();
         Player::wait(6);
         Player::type("table\n");
     }},
    {"a reward for a video",
     [](ChangingPhones &player) {
         player.winLadderLevel(1, "getLevelReward");
         player.press("getLevelReward");
     }},
    {"the offer of a card game", [](ChangingPhones &player) { player.winLadderLevel(3, "endCards"); }},
    {"the offer of more rows", [](ChangingPhones &player) { player.lose("daily6"); }},
    {"a name that is refused",
     [](ChangingPhones &) {
         // The usual latency returns when the lambda ends, which is before live() leaves the
         // phone.
         const QScopedValueRollback slow(network().latency, 10.0); // the account answers after the upload
         network().failNext("Accounts.updatePlayerName", {Failure::Kind::Validation, "not this one"});
         ProfileManager::Instance()->TryUpdatePlayerName("Wordy", 10);
     }},
    {"a name given on the boards", [](ChangingPhones &) { ProfileManager::Instance()->TryUpdatePlayerName("Wordy"); }},
    {"an update", [](ChangingPhones &) { saved<PlayerStatsDataHandler>().SetCanGetForceUpdateReward(true); }},
    {"lessons that are skipped",
     [](ChangingPhones &) {
         saved<FtueTutorialDataHandler>().SetCurrentLevel("English", 2);
         saved<FtueTutorialDataHandler>().SetPlayerReachedEndOfContent("English", false);
     }},
    {"a flight", [](ChangingPhones &player) { player.win("modeEndless"); }, 10 * Minute,
     [](ChangingPhones &) { device().zone = QTimeZone("Europe/London"); }},
    {"unlimited lives",
     [](ChangingPhones &player) {
         // The restart comes first because the lives are to be added in a game whose fetches of
         // the settings have failed.
         player.startWithoutServerTime();
         NormalModeEnergyManager::Instance()->AddUnlimitedLivesTime(30);
     }},
    {"a new week", [](ChangingPhones &player) { player.skipMissionForVideo(); }, 7 * Day},
    {"a new event", [](ChangingPhones &player) { player.openLetterBoard(); }, 14 * Day},
    {"the first panel of a letter board",
     [](ChangingPhones &player) {
         player.buyFirstPanel();
         player.openAgainTomorrow();
     }},
    {"the keys of a mission",
     [](ChangingPhones &player) {
         player.claimKeys();
         player.openAgainTomorrow();
     }},
    {"the end of a season", [](ChangingPhones &) { saved<BattlePassDataHandler>().SetCurrentLevel(9); }, 10 * Minute,
     [](ChangingPhones &player) { player.endSeason(); }},
    // Last, because other moments open these levels again, which would hide that their results got lost.
    {"the last swap of a crossword",
     [](ChangingPhones &player) {
         // Unlike "the points of a crossword", nothing waits after the swap, so the phone is left
         // right on the last move.
         player.openCrossword();
         swapCrosswordLetters();
     }},
    {"the last word of a letter board",
     [](ChangingPhones &player) {
         player.openLetterBoard();
         traceBoardWords();
     }},
};

// With one phone, `second` equals `first` and all visits happen on phone 0, which gives the result
// to compare with. With two, 1 - first picks the other: the first moment is played on 0 and
// answered on 1, the next is played on 1 and answered on 0.
QStringList ChangingPhones::live(bool hasTwoPhones)
{
    // Both phones are cleared even for a life on one, since an earlier life may have used the two
    // of them.
    for (const int phone : {0, 1})
        on(phone, [&] { installAnew(phone); });
    QDir(m_cloud.path()).removeRecursively();
    Platform::facebook().logOut();
    // This also drops the failures that endSeason() has queued. The latency of the Way comes back
    // with the first takeUp().
    network() = {};
    device().zone = m_home;
    device().random.seed(1);
    m_turns.time = m_morning;
    on(0, [this] {
        // The old progress is laid down before pickUp() starts the game on it, and the phone is
        // linked before the other one takes over.
        becomeOldHand(12);
        pickUp(0);
        link();
        goHome();
        leave(30);
    });
    if (hasTwoPhones) {
        on(1, [this] {
            takeOver();
            goHome();
            leave(30);
        });
    }
    int first = 0;
    for (const Moment &moment : Moments) {
        SCOPED_TRACE(moment.name);
        const int second = hasTwoPhones ? 1 - first : first;
        later(10 * Minute);
        on(first, [&] {
            takeUp(first);
            // The other phone's progress has to arrive before the moment is played. Otherwise both
            // phones would have gone on from different states, which is a real conflict and is
            // tested separately.
            waitForNews();
            goHome();
            moment.play(*this);
            leave(30);
        });
        moment.meanwhile(*this);
        later(moment.away);
        on(second, [&] {
            takeUp(second);
            waitForNews();
            // This win makes the other phone the newer one, so the first phone is behind when the
            // player returns to it.
            win("modeEndless");
            Player::wait(8);
            goHome();
            leave(30);
        });
        later(10 * Minute);
        on(first, [&] {
            takeUp(first);
            // The repeated name presses the same button a second time, should it still be there.
            for (const char *refusal : {"endCards", "extraTriesDecline", "extraTriesDecline"})
                press(refusal); // the offer is still open
            waitForNews();
            // board() is null in the menu, and a popup would stand between the keys and the board,
            // so the word is typed only if neither is the case.
            if (board() && !IsPopupOpen()) { // the word is still open
                guess(board()->CorrectWord);
                Player::wait(8);
            }
            goHome();
            leave(30);
        });
        // Later moments build on the state of this one and would only repeat its trouble. The
        // empty list hides nothing, as the test has already failed by then.
        if (HasFailure())
            return {};
        first = second;
    }
    // With two phones, `first` is now the one that was not used last, so the winnings are read
    // where the final progress still has to arrive.
    return on(first, [&] {
        takeUp(first);
        waitForNews();
        goHome();
        Seltrane::SeltraneManager::Instance()->LoadLandingPageScene(); // counts the latest points
        Player::wait(8);
        goHome();
        return won();
    });
}

} // namespace

TEST_P(ChangingPhones, LosesNothingAndAsksNothing)
{
    const QStringList usual = live(false);
    // Joined into one text, because GoogleTest shows a line-by-line difference for texts of
    // several lines.
    EXPECT_EQ(live(true).join('\n').toStdString(), usual.join('\n').toStdString());

    // Now both phones are really used at the same time.
    on(0, [this] {
        takeUp(0);
        waitForNews();
        // Offline from before the win until after leave(), so that neither the win nor the leaving
        // can upload anything. Phone 1 then wins without knowing of it, and each phone has
        // something the other lacks.
        network().offline = true;
        win("modeEndless");
        leave(30);
        network().offline = false;
    });
    on(1, [this] {
        takeUp(1);
        waitForNews();
        win("modeEndless");
        leave(30);
    });
    later(10 * Minute);
    on(0, [this] {
        takeUp(0);
        waitForNews();
        // Rewards and open screens may come before the question. Each round collects or closes one
        // and waits, and after 30 rounds the loop gives up and leaves the verdict to the check
        // below.
        for (int tries = 0; tries < 30 && !sees("keepLocal"); ++tries) {
            press("Collect");
            if (!isInMenu())
                Player::pressKey(Qt::Key_Back);
            Player::wait(2);
        }
        EXPECT_TRUE(sees("keepLocal"));
    });
}

TEST_F(InTurn, AnOpenGameEndsWithAMessageButAFriendsChallengeGoesOn)
{
    on(0, [this] {
        play(1);
        link();
        leave();
    });
    on(1, [this] {
        takeOver();
        leave();
    });
    constexpr struct
    {
        const char *mode;
        const char *shown; // afterwards
    } games[] = {{"Endless", "Let's go"}, {"PlayChallenge", "Challenge from Ann"}, {"SendChallenge", "Challenge"}};
    // The progress that phone 0 must show at the end of a round. It starts with play(1) and
    // becomes 2, 3 and 4 on phone 1, so progress left from an earlier round can't pass.
    int latest = 1;
    for (const auto &game : games) {
        SCOPED_TRACE(game.mode);
        on(0, [&] {
            goHome();
            // The QByteArray makes this a comparison of texts; two plain char pointers would be
            // compared by address.
            if (game.mode == QByteArray("PlayChallenge"))
                openFriendsChallenge();
            else
                GameManager::Instance()->EnterMode(game.mode);
            Player::wait(6);
            leave();
        });
        later(10 * Minute);
        ++latest;
        on(1, [&] {
            // Gives the result of the previous round time to arrive before phone 1 plays on.
            Player::wait(10);
            goHome();
            play(latest);
            leave();
        });
        later(10 * Minute);
        on(0, [&] {
            Player::wait(10);
            EXPECT_TRUE(sees(game.shown));
            picture(QStringLiteral("news-in-") + game.mode);
            Player::pressKey(Qt::Key_Back);
            Player::wait(1);
            press("accept"); // the player leaves the friend's challenge
            goHome();
            Player::wait(10);
            // This holds for a friend's challenge too: it goes on in spite of the news, and the
            // progress is taken over once the player has left it.
            EXPECT_EQ(progress(), latest);
        });
    }
}

// Two latencies, each with and without a restart, make four runs of the long journey. The test on
// InTurn takes no parameter and runs once.
INSTANTIATE_TEST_SUITE_P(Ways, ChangingPhones,
                         testing::Values(Way{"Resumes", Platform::Local::usualLatency(), false},
                                         Way{"Restarts", Platform::Local::usualLatency(), true},
                                         Way{"ResumesSlowly", 3, false}, Way{"RestartsSlowly", 3, true}),
                         [](const auto &info) { return info.param.name; });
