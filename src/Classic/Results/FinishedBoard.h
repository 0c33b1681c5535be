#pragma once

#include "Core/Board/WordPanelController.h"
#include "Core/Core.h"
#include "Core/LanguageInfo.h"

#include <QStringList>

namespace Pelmora {

// Puts guesses on a board that is set up, from the top, in the colours they had in the game. With `language` it also
// colours the parts of Korean letters, which need large tiles.
void showGuesses(WordPanelController &board, const QStringList &guesses, const QString &correctWord,
                 const LanguageInfo &language = {});

// The same, but the rows turn over one after another.
void revealGuesses(WordPanelController &board, const QStringList &guesses, const QString &correctWord);

} // namespace Pelmora
