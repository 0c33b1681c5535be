#include "Classic/Results/FinishedBoard.h"

#include "Core/Words/WordValidator.h"

namespace Pelmora {

namespace {

template<typename Show> // (tile, row, letter, check)
void forEachLetter(WordPanelController &board, const QStringList &guesses, const QString &correctWord, Show show)
{
    const int rows = int(std::min(qsizetype(board.rows.size()), guesses.size()));
    for (int row = 0; row < rows; ++row) {
        const QString guess = guesses[row].toUpper();
        const QList<LetterCheck> checks = WordValidator::checkLetters(guess, correctWord);
        const auto &tiles = board.rows[row]->letterTiles;
        for (int i = 0; i < int(std::min(qsizetype(tiles.size()), guess.size())); ++i)
            show(*tiles[i], row, guess.mid(i, 1), checks[i]);
    }
}

} // namespace

void showGuesses(WordPanelController &board, const QStringList &guesses, const QString &correctWord)
{
    forEachLetter(board, guesses, correctWord,
                  [](LetterTileController &tile, int, const QString &letter, LetterCheck check) {
                      tile.showAtOnce(letter, check, {});
                  });
}

void revealGuesses(WordPanelController &board, const QStringList &guesses, const QString &correctWord)
{
    constexpr double SecondsBetweenRows = 0.08;
    forEachLetter(board, guesses, correctWord,
                  [](LetterTileController &tile, int row, const QString &letter, LetterCheck check) {
                      tile.SetLetter(letter, false);
                      tile.reveal(check, {}, (row + 1) * SecondsBetweenRows);
                  });
}

} // namespace Pelmora
