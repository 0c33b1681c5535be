/*
 * Solves the open level of an event game and plays the solution with taps or swipes, pausing
 * before each move. A missing game fails the check and leaves the helper, but the calling test
 * runs on.
 */
#include "Journey/EventMoves.h"

#include "Engine/Scenes.h"
#include "Journey/Deals.h"
#include "Seltrane/Gameplay/GameplayController.h"
#include "Seltrane/Levels/MatrixUtils.h"
#include "Shell/GameManager.h"
#include "Support/CrosswordSolver.h"
#include "Trellune/Game/GameplayController.h"

#include <gtest/gtest.h>

using namespace Pelmora;

void swapCrosswordLetters(qsizetype moves)
{
    const auto *game = Scenes::instance().find<Trellune::GameplayController>();
    ASSERT_TRUE(game);
    // The solution is worked out once, before the first swap. A count of -1 makes mid() return the
    // whole list.
    for (const Swap &move : solve(game->puzzle()).mid(0, moves)) {
        Player::wait(1);
        for (const Position cell : {move.firstNodePos, move.secondNodePos})
            tapItem(qPrintable(QStringLiteral("cell%1-%2").arg(cell.x).arg(cell.y)));
    }
}

void traceBoardWords(qsizetype words)
{
    using namespace Seltrane;
    const auto *game = Scenes::instance().find<Gameplay::GameplayController>();
    ASSERT_TRUE(game);
    BoardSolver solver;
    // Finds the tiles of each word, so that the swipe can follow them in order.
    solver.Solve(GameManager::Instance()->Dictionary, MatrixUtils::ConvertListToMatrix(game->GetBoardSetup()).value());
    for (const QString &word : game->GetRemainingScorableWords().mid(0, words)) {
        Player::wait(0.2);
        QList<QQuickItem *> tiles;
        for (const TilePosition position : solver.TileComboPerWord.value(word))
            tiles.append(game->boardController->GetLetterTile(position));
        Player::swipe(tiles);
    }
}
