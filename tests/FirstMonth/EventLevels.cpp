/*
 * Plays one level of either event game through its screens and returns to the main menu. Both
 * methods leave early if there is no level to play, mark the tutorials as completed, let a solver
 * find the moves and enter them as taps or swipes. Between the scenes they wait with comesTo,
 * which also answers popups on the way.
 */
#include "Economy/CurrencyIds.h"
#include "Economy/EconomyManager.h"
#include "FirstMonth/MonthPlayer.h"
#include "SaveData/TrelluneDataHandler.h"
#include "Seltrane/Gameplay/GameplayController.h"
#include "Seltrane/LandingPage/LandingPageController.h"
#include "Seltrane/Levels/MatrixUtils.h"
#include "Seltrane/SeltraneManager.h"
#include "Shell/GameManager.h"
#include "Support/CrosswordSolver.h"
#include "Trellune/Game/GameplayController.h"
#include "Trellune/Landing/LandingPageController.h"

using namespace Pelmora;

// How MonthPlayer plays the event games.

void MonthPlayer::playCrossword()
{
    using Trellune::GameplayController;
    Trellune::TrelluneManager &event = *Trellune::TrelluneManager::Instance();
    if (!event.Events() || !event.Config() || event.GetCurrentLivesCount() == 0 ||
        event.GetEventPhase() != EventPhase::Tower)
        return;
    event.TutorialCompleted();
    Trellune::saves().SetHelpPopupOpened();
    event.LoadLandingPageScene();
    // sees() comes first because the result of find() is dereferenced.
    const auto isOnPage = [this] { return sees("trellunePlay") && find("trellunePlay")->isEnabled(); };
    comesTo(isOnPage);
    Player::wait(0.4); // the button is still growing
    tap("trellunePlay");
    // Looked up anew at each call, because the controller isn't there until its scene has loaded.
    const auto game = [] { return Scenes::instance().find<GameplayController>(); };
    comesTo([&] { return game() && !game()->IsInputDisabled(); });
    Player::wait(0.2);
    for (const Swap &move : solve(game()->puzzle())) {
        // A swap is two taps, one on each cell: from (0, 2) to (1, 2) it taps cell0-2, then
        // cell1-2.
        for (const Position at : {move.firstNodePos, move.secondNodePos})
            Player::tap(find(QStringLiteral("cell%1-%2").arg(at.x).arg(at.y)));
        Player::wait(0.15);
    }
    comesTo([this] { return sees("levelGoOn") && find("levelGoOn")->isEnabled(); });
    Player::wait(0.3);
    tap("levelGoOn");
    comesTo(isOnPage);
    GameManager::Instance()->LoadMainMenuScene();
    settleInMenu();
}

void MonthPlayer::playLetterBoard()
{
    using namespace Pelmora::Seltrane;
    SeltraneManager &event = *SeltraneManager::Instance();
    if (!event.EventHandler || !event.CurrentConfig())
        return;
    const QList<Level> &levels = event.CurrentConfig()->levels;
    // Levels are played in list order, so the number of completed ones is the index of the next:
    // after 3 it is levels[3]. The size must be checked before the cost is read.
    const int next = int(event.GetCompletedLevels().size());
    if (next >= levels.size() || levels[next].cost > EconomyManager::Instance()->GetBalance(CurrencyIds::SeltraneToken))
        return;
    event.GameplayTutorialCompleted();
    event.LandingTutorialCompleted();
    event.UnlockLevel(levels[next], QStringLiteral("EN"));
    event.LoadGameplayScene(levels[next]);
    const auto game = [] { return Scenes::instance().find<Gameplay::GameplayController>(); };
    // The tiles are awaited too, since the swipes below need them.
    comesTo([&] { return game() && game()->TakesInput() && !game()->boardController->TilesArray.isEmpty(); });
    Player::wait(0.2);

    BoardSolver solver;
    solver.Solve(GameManager::Instance()->Dictionary,
                 MatrixUtils::ConvertListToMatrix(game()->GetBoardSetup()).value());
    for (const QString &word : game()->GetRemainingScorableWords()) {
        QList<QQuickItem *> tiles;
        // The order of the positions is the order in which the swipe crosses the tiles.
        for (const TilePosition position : solver.TileComboPerWord.value(word))
            tiles.append(game()->boardController->GetLetterTile(position));
        Player::swipe(tiles);
    }
    comesTo([this] { return sees("continue"); });
    Player::wait(0.3);
    tap("continue");
    const auto page = [] { return Scenes::instance().find<LandingPage::LandingPageController>(); };
    comesTo([&] { return page() && page()->TakesInput(); }); // gifts on the way are collected
    GameManager::Instance()->LoadMainMenuScene();
    settleInMenu();
}
