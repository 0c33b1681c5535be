/*
 * Calls GameEventsManager directly and checks what its listeners hear. One test writes each signal
 * into a common list, so both the order and the numbers are compared; the other keeps the data of
 * an endless game and checks the counts derived from it. The connections have no receiver object
 * and run at once, so everything is heard before the call returns.
 */
#include "Core/GameEvents/GameEventsManager.h"

#include <gtest/gtest.h>

#include <QStringList>

using namespace Pelmora;

TEST(GameEvents, EachModeTellsItsOutcomeBeforeTheModeIsClosed)
{
    GameEventsManager bus;
    QStringList heard;
    const auto level = [&](const char *name) {
        return [&heard, name](const WordRunGameEvents::Data &data) {
            // An entry holds the name, the level and the state as a number: a run won on level 3
            // gives "run over 3 2" and "run won 3 2".
            heard.append(QStringLiteral("%1 %2 %3").arg(name).arg(data.currentAbsoluteLevel).arg(int(data.gameState)));
        };
    };
    using Bus = GameEventsManager;
    QObject::connect(&bus, &Bus::OnWordRunGameOver, level("run over"));
    QObject::connect(&bus, &Bus::OnWordRunGameVictory, level("run won"));
    QObject::connect(&bus, &Bus::OnWordRunGameClosed, level("run closed"));
    QObject::connect(&bus, &Bus::OnNormalModeGameOver, level("normal over"));
    QObject::connect(&bus, &Bus::OnNormalModeLoss, level("normal lost"));
    QObject::connect(&bus, &Bus::OnNormalModeVictory, level("normal won"));
    QObject::connect(&bus, &Bus::OnGameModeClosed, [&] { heard.append("closed"); });

    bus.WordRunGameFinished(3, true);
    bus.WordRunGameClosed(4, false, true);
    bus.NormalModeGameFinished(7, false);
    bus.FTUETutorialGameClosed(1, 0);
    bus.SeltraneGameFinished(true);
    // A loss has state 1, a victory 2. The last two calls add only one "closed" between them.
    EXPECT_EQ(heard, QStringList({"run over 3 2", "run won 3 2", "run closed 4 0", "closed", "normal over 7 1",
                                  "normal lost 7 1", "closed"}));
}

TEST(GameEvents, EndlessLevelsCountGuessesAndHints)
{
    // Any type with these lists will do as a level.
    struct
    {
        QStringList attempts{"CRANE", "SLATE"};
        QList<int> revealedLetters{2};
        // Two hints: the first revealed three keys, the second the only one left.
        QStringList revealedKeyboardLabels{"A", "B", "C", "D"};
    } level;
    GameEventsManager bus;
    EndlessGameEvents::Data data;
    QObject::connect(&bus, &GameEventsManager::OnEndlessGameOver, [&](const auto &heard) { data = heard; });
    bus.EndlessGameFinished(12, 5, level);
    EXPECT_EQ(data.currentLevel, 12);
    EXPECT_EQ(data.levelAttemptsCount, 2);
    // One revealed letter and two keyboard hints make 3; the four labels are not counted singly.
    EXPECT_EQ(data.totalHintsUsed, 3);
}
