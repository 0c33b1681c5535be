/*
 * Fills a board with the guesses of a finished game. Both functions go through forEachLetter(),
 * which checks each guess against the correct word and hands over tile, row, place and result;
 * they differ only in whether the tile shows the letter at once or turns over.
 */
#include "Classic/Results/FinishedBoard.h"

#include "Core/Words/Writing.h"

namespace Pelmora {

namespace {

template<typename Show> // (tile, row, place, check)
void forEachLetter(WordPanelController &board, const QStringList &guesses, const QString &correctWord, Show show)
{
    // The shorter side decides: 4 guesses on a board of 6 rows leave the last 2 untouched, and
    // guesses beyond the last row are dropped.
    const int rows = int(std::min(qsizetype(board.rows.size()), guesses.size()));
    for (int row = 0; row < rows; ++row) {
        const QString guess = guesses[row].toUpper();
        const QList<LetterCheck> checks = WordValidator::checkLetters(guess, correctWord);
        const auto &tiles = board.rows[row]->letterTiles;
        for (int i = 0; i < int(std::min(qsizetype(tiles.size()), guess.size())); ++i)
            show(*tiles[i], row, i, checks[i]);
    }
}

} // namespace

void showGuesses(WordPanelController &board, const QStringList &guesses, const QString &correctWord,
                 const LanguageInfo &language)
{
    forEachLetter(board, guesses, correctWord, [&](LetterTileController &tile, int row, int place, LetterCheck check) {
        const QString guess = guesses[row].toUpper();
        tile.showAtOnce(guess.mid(place, 1), check, checkParts(guess, correctWord, language)[place]);
    });
}

void revealGuesses(WordPanelController &board, const QStringList &guesses, const QString &correctWord)
{
    constexpr double SecondsBetweenRows = 0.08;
    forEachLetter(board, guesses, correctWord, [&](LetterTileController &tile, int row, int place, LetterCheck check) {
        tile.SetLetter(guesses[row].toUpper().mid(place, 1), false);
        // All tiles of a row share one delay: 0.08 s for the first row, 0.24 s for the third.
        tile.reveal(check, {}, (row + 1) * SecondsBetweenRows);
    });
}

} // namespace Pelmora
