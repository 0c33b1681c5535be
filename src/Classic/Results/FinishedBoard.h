#pragma once

#include "Core/Board/WordPanelController.h"
#include "Core/Core.h"
#include "Core/LanguageInfo.h"

#include <QStringList>

namespace Pelmora {

// Puts guesses on a board that is set up, from the top, with the colours they had in the game. Given the language, also
// with the parts of Korean letters, which need large tiles.
void showGuesses(WordPanelController &board, const QStringList &guesses, const QString &correctWord,
                 const LanguageInfo &language = {});

// The same, but each row turns over a little after the one above it.
void revealGuesses(WordPanelController &board, const QStringList &guesses, const QString &correctWord);

} // namespace Pelmora
