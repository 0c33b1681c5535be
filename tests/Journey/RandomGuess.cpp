/*
 * Makes random moves in whichever game is open, taking every choice from the caller's generator.
 * guessAtRandom asks for one kind of game after another, and the first one found gets the turn;
 * its helper works out right or wrong input and enters it through Player as keys, taps or swipes.
 * The helpers may also do nothing, for instance while a game takes no input.
 */
#include "Journey/RandomGuess.h"

#include "Challenge/SendChallengeController.h"
#include "Core/GameLogic/BaseGameController.h"
#include "Engine/Scenes.h"
#include "Engine/Stage.h"
#include "Platform/Local/LocalScreen.h"
#include "Seltrane/Gameplay/GameplayController.h"
#include "Seltrane/Levels/BoardSolver.h"
#include "Seltrane/Levels/MatrixUtils.h"
#include "Shell/GameManager.h"
#include "Support/CrosswordSolver.h"
#include "Support/Player.h"
#include "Trellune/Game/GameplayController.h"

#include <QQuickWindow>
#include <QUrl>

using namespace Pelmora;

namespace {

int below(std::mt19937 &random, qsizetype end)
{
    // The result lies between 0 and end - 1, so 2 gives 0 or 1. An end of 0 would divide by zero,
    // so callers check for empty lists or add 1 first.
    return int(random() % unsigned(end));
}

void guessWord(const BaseGameController &game, std::mt19937 &random)
{
    if (game.CorrectWord.isEmpty())
        return;
    const QStringList words = GameManager::Instance()->Dictionary[game.Difficulty()].toList();
    // With no words to pick from, the guess is the right one, which also keeps below from being
    // called with 0. Otherwise about half the guesses come from the dictionary.
    const bool isRight = words.isEmpty() || below(random, 2);
    Player::type((isRight ? game.CorrectWord : words[below(random, words.size())]) + '\n');
}

QQuickItem *findShown(const QString &objectName)
{
    // Only the first item with this name is looked at; if it is hidden, the result is null.
    QQuickItem *item = Stage::instance().window()->contentItem()->findChild<QQuickItem *>(objectName);
    return item && item->isVisible() ? item : nullptr;
}

void writeChallenge(const SendChallengeController &screen, std::mt19937 &random)
{
    // The screen has two steps: until "sending" is set, a word of the selected length is typed,
    // and a later call fills in the name and taps the send button.
    if (!screen.property("sending").toBool()) {
        const QStringList words = GameManager::Instance()->DailyWords[screen.property("selectedLength").toInt()];
        if (!words.isEmpty())
            Player::type(words[below(random, words.size())] + '\n');
        return Player::wait(1);
    }
    if (QQuickItem *name = findShown("challengeName")) {
        Player::tap(name);
        Player::type("Ann");
    }
    if (QQuickItem *send = findShown("challengeSend"))
        Player::tap(send);
}

void swapLetters(const Trellune::GameplayController &game, std::mt19937 &random)
{
    if (game.IsInputDisabled())
        return;
    const QList<Swap> moves = solve(game.puzzle());
    // Adding 1 makes the whole solution possible: with 3 moves, below(4) plays the first 0, 1, 2
    // or 3 of them. The moves are played in the solver's order from the start.
    for (const Swap &move : moves.mid(0, below(random, moves.size() + 1))) {
        for (const Position at : {move.firstNodePos, move.secondNodePos}) {
            if (QQuickItem *cell = findShown(QStringLiteral("cell%1-%2").arg(at.x).arg(at.y)))
                Player::tap(cell);
        }
        Player::wait(1);
    }
}

void traceWords(const Seltrane::Gameplay::GameplayController &game, std::mt19937 &random)
{
    const auto board = Seltrane::MatrixUtils::ConvertListToMatrix(game.GetBoardSetup());
    if (!game.TakesInput() || !board || game.boardController->TilesArray.isEmpty())
        return;
    Seltrane::BoardSolver solver;
    solver.Solve(GameManager::Instance()->Dictionary, *board);
    const QStringList words = game.GetRemainingScorableWords();
    for (const QString &word : words.mid(0, below(random, words.size() + 1))) {
        QList<QQuickItem *> tiles;
        // A word that the solver did not find on the board has no positions, so its list of tiles
        // stays empty and ends the turn below.
        for (const TilePosition position : solver.TileComboPerWord.value(word))
            tiles.append(game.boardController->GetLetterTile(position));
        // Asked again before each swipe, because the previous word may have made the game stop
        // taking input.
        if (!game.TakesInput() || tiles.isEmpty())
            return;
        Player::swipe(tiles);
        Player::wait(0.2);
    }
}

template<typename Game>
bool playIfOpen(void (*play)(const Game &, std::mt19937 &), std::mt19937 &random)
{
    // The type of game to look for is deduced from the parameter of the function passed in. True
    // means that such a game is open, even if play made no move.
    const Game *game = Scenes::instance().find<Game>();
    if (game)
        play(*game, random);
    return game;
}

} // namespace

bool guessAtRandom(std::mt19937 &random)
{
    return playIfOpen(guessWord, random) || playIfOpen(swapLetters, random) || playIfOpen(traceWords, random) ||
           playIfOpen(writeChallenge, random);
}

void openFriendsChallenge()
{
    // The JSON is percent-encoded because its quotes, braces and commas would otherwise stand raw
    // in the link's query.
    Platform::Local::Screen::instance().openLink(
        "https://play.pelmora.example/word?challenge=" +
        QUrl::toPercentEncoding(R"({"ChallengerName":"Ann","Hint":"","Word":"TABLE","Language":"English"})"));
}
