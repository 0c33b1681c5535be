/*
 * Lists the deals of the two event games and of the leaderboards. In each row the first function
 * prepares the saved state, the second plays the deal after a restart, and the third returns what
 * the player has, so that a kill at any moment can be judged. That last list pairs a balance with
 * a mark of progress, which exposes a reward given without its mark or a mark without its reward.
 * Nearly all the rows need a connection at the start and call `meanwhile` at the point where it
 * may drop.
 */
#include "Journey/Deals.h"

#include "Economy/EconomyManager.h"
#include "Engine/Device.h"
#include "Engine/Stage.h"
#include "Engine/View.h"
#include "Leaderboard/LeaderboardManager.h"
#include "Leaderboard/LeaderboardResult.h"
#include "Platform/Local/LocalScreen.h"
#include "Platform/Services.h"
#include "SaveData/LeaderboardDataHandler.h"
#include "SaveData/PlayerStatsDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "SaveData/SeltraneDataHandler.h"
#include "SaveData/TrelluneDataHandler.h"
#include "Seltrane/EventHandler.h"
#include "Seltrane/SeltraneManager.h"
#include "Trellune/TrelluneManager.h"

using namespace Pelmora;

namespace {

// Starts the event before handing it out. The game restarts between preparing and playing, so no
// reference can be carried over and each function calls this again.
Trellune::TrelluneManager &tower()
{
    Trellune::TrelluneManager &event = *Trellune::TrelluneManager::Instance();
    event.ForceInitialize();
    return event;
}

Seltrane::SeltraneManager &letterBoard()
{
    Seltrane::SeltraneManager &event = *Seltrane::SeltraneManager::Instance();
    event.ForceInitialize();
    return event;
}

// Opening an event needs a connection, playing it doesn't.
template<typename Event>
Event &onTheRoad(Event &event)
{
    // The event passed in has already been started, so the connection has done its part. What is
    // called on the returned event must work without one.
    meanwhile();
    return event;
}

// Shared by the deals that open a board and that give it back. Tokens and the open board must
// change together in both directions.
QStringList letterBoardLevel()
{
    return {wallet(), saved<SeltraneDataHandler>().GetUnlockedLevelBoard("English")};
}

// The name is taken by value because the coroutine still needs it after the caller's string is
// gone.
Task<> leadBoard(QString board)
{
    co_await Platform::services().leaderboards->addScore(board, 100'000);
}

// Opens the popup on a made-up result and collects at once, with no service involved. The version
// id "1" is what BoardPrize later looks for among the finished boards.
void showBoardResult()
{
    using namespace Leaderboard;
    auto *popup =
        createView<LeaderboardResult>("Leaderboard/LeaderboardResult", Stage::instance().layer(Stage::Layer::Popups));
    LeaderboardVersionEntry first;
    first.version.id = "1";
    popup->Open({{Leaderboard::GameMode::Daily, first}}, [] {});
    popup->CollectRewards();
    Player::wait(1);
}

} // namespace

// Won levels of the event games, stopped before a screen shows their rewards, and the prizes of leaderboards.
std::vector<Deal> eventDeals()
{
    return {
        {"TowerTier",
         [] {
             tower();
             saved<TrelluneDataHandler>().SetRewardsProgress("English", 7, 0, 0);
         },
         [] {
             device().random.seed(7); // always the same box
             onTheRoad(tower()).LevelFinished(true, tower().MakePuzzle());
         },
         [] {
             return QStringList{wallet(), count(saved<TrelluneDataHandler>().GetCurrentLevel("English"))};
         },
         false, true},
        {"TowerTop",
         [] { saved<TrelluneDataHandler>().RegisterVictory("English", tower().Config()->levelCount() - 1, 0); },
         [] {
             // The drawn reward has to be the same in every run, otherwise wallets from two runs
             // could not be compared.
             device().random.seed(7);
             onTheRoad(tower()).LevelFinished(true, tower().MakePuzzle());
         },
         [] {
             return QStringList{wallet(), count(saved<TrelluneDataHandler>().GetCurrentLevel("English"))};
         },
         false, true},
        {"TowerLife", [] { tower(); }, [] { onTheRoad(tower()).GiveBoughtLives(1, "RVAd"); },
         [] {
             return QStringList{wallet(), count(saved<TrelluneDataHandler>().GetLivesRVAdsPurchases())};
         },
         false, true},
        {"TowerHint",
         [] {
             tower();
             // Pays for the hint that is tapped after the restart.
             EconomyManager::Instance()->Give({"GEM", 500}, Category::Cheat);
         },
         [] {
             // With no ad ready, the hint has to be paid for in gems, and gems are what this deal
             // compares.
             Platform::Local::Screen::instance().adsReady = false;
             tower().LoadGameplayScene();
             Player::wait(5);
             // Called with the game scene loaded and before the tap, so the purchase itself may
             // happen offline.
             meanwhile();
             tapItem("HINT_QZ_AUTO_SWAP");
             Player::wait(2);
         },
         [] {
             // There is no history before the first swap; that counts as 0, so a hint that was
             // used shows up as a higher number.
             const auto swaps = saved<TrelluneDataHandler>().GetCurrentSwapsHistory("English");
             return QStringList{gems(), count(swaps ? int(swaps->size()) : 0)};
         },
         false, true},
        {"TowerBoardPrize",
         [] {
             saved<TrelluneDataHandler>().RegisterLeaderboardParticipation(
                 1, utcNow(), tower().Config()->leaderboardConfig->rewards);
         },
         [] {
             Leaderboard::LeaderboardVersionEntry first;
             first.version.end = utcNow().addDays(1);
             // Hands over a finished version directly instead of waiting for the service to report
             // one.
             tower().Board()->ArchivedParticipationFound(first);
             Player::wait(5);
             meanwhile();
             tapItem("collectResult");
             Player::wait(2);
         },
         [] {
             // The minimum date stands for no participation, so this gives 1 while a prize is
             // waiting and 0 once it is settled.
             const DateTime waits = saved<TrelluneDataHandler>().GetLeaderboardParticipationDate();
             return QStringList{wallet(), count(waits != DateTime::minimum())};
         },
         false, true},
        {"LetterBoardGift",
         [] {
             letterBoard();
             saved<SeltraneDataHandler>().SaveProgress("English", 0, 1, 0);
         },
         [] {
             device().random.seed(7);
             onTheRoad(letterBoard()).LevelFinished("ABCD", 1, 1, 0);
         },
         [] {
             return QStringList{wallet(), count(saved<SeltraneDataHandler>().GetRewardedPoints("English"))};
         },
         false, true},
        {"TowerContinues", [] { tower(); },
         [] { onTheRoad(tower()).EndGamePurchased({.swaps = {}, .purchasedSwaps = 3, .purchases = 1}, 20, "GEM"); },
         [] {
             return QStringList{wallet(), count(saved<TrelluneDataHandler>().GetCurrentEGPCount("English"))};
         },
         false, true},
        {"LetterBoardLevel",
         [] {
             letterBoard();
             // Covers the price of the level, which the deal then spends.
             EconomyManager::Instance()->Give({"EVENT_TOKEN_VQ", 10}, Category::Cheat);
         },
         [] { onTheRoad(letterBoard()).UnlockLevel(letterBoard().CurrentConfig()->levels[0], "EN"); }, letterBoardLevel,
         false, true},
        {"LetterBoardHint",
         [] {
             EconomyManager::Instance()->Give({"GEM", 500}, Category::Cheat);
             EconomyManager::Instance()->Give({"EVENT_TOKEN_VQ", 10}, Category::Cheat);
             // The level is opened during preparation, so that the deal changes just the gems and
             // the hinted tiles.
             letterBoard().UnlockLevel(letterBoard().CurrentConfig()->levels[0], "EN");
         },
         [] {
             Platform::Local::Screen::instance().adsReady = false;
             letterBoard().LoadGameplayScene(letterBoard().CurrentConfig()->levels[0]);
             Player::wait(5);
             meanwhile();
             tapItem("HINT_VQ_REVEAL_RANDOM_WORD");
             Player::wait(2);
         },
         [] {
             return QStringList{gems(),
                                count(saved<SeltraneDataHandler>().GetRandomWordHintTiles("English").has_value())};
         },
         false, true},
        {"KeysBack",
         [] {
             letterBoard();
             EconomyManager::Instance()->Give({"EVENT_TOKEN_VQ", 10}, Category::Cheat);
             // Opens the level whose tokens the deal gives back.
             letterBoard().UnlockLevel(letterBoard().CurrentConfig()->levels[0], "EN");
         },
         [] { onTheRoad(letterBoard()).RevertUnlockedLevel(); }, letterBoardLevel, false, true},
        {"EventPrize",
         [] {
             using namespace Leaderboard;
             saved<PlayerStatsDataHandler>().SavePlayerLevel(4);
             const LeaderboardEventConfig ended =
                 LeaderboardManager::Instance()->events().ArchivedEventConfigs().first();
             // The score goes to the board of an event that is already over, so the next start
             // finds a result to show.
             const QString board = LeaderboardManager::GetLeaderboardID("DailyEvent_", "English", ended.eventID);
             startTask(LeaderboardManager::Instance(), leadBoard(board));
             // The task was only started; this gives it time to finish before the game is stopped.
             Player::wait(2);
         },
         [] {
             // Nothing is opened here: the result appears by itself after the start.
             Player::wait(5);
             meanwhile();
             tapItem("collectResult");
             Player::wait(2);
         },
         [] {
             using namespace Leaderboard;
             // Looked up again because the configuration read during preparation belongs to the
             // run before the restart.
             const int id = LeaderboardManager::Instance()->events().ArchivedEventConfigs().first().eventID;
             const Saved::LeaderboardDataHandler &boards = saved<Saved::LeaderboardDataHandler>();
             // The gems, the finished mark and the count of first places belong to one prize and
             // have to change together.
             return QStringList{
                 gems(), count(boards.GetDailyFinishedLeaderboardEventsByLanguage("English")->contains(count(id))),
                 count(boards.GetCompletedTournamentCountByRank(1))};
         },
         false, true},
        {"BoardPrize", [] {}, showBoardResult,
         [] {
             const auto seen = saved<Saved::LeaderboardDataHandler>().GetDailyFinishedLeaderboardsByLanguage("English");
             return QStringList{gems(), count(seen->contains("1"))};
         }},
    };
}
