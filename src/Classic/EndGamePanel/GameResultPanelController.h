/*
 * Shows the result at once, without animation or waiting. After a loss it creates a board of one
 * row and writes the answer into it. The scene supplies popups and board through the properties,
 * and they must be set before the first call.
 */
#pragma once

#include "Core/Board/WordPanelController.h"
#include "Core/Core.h"
#include "Engine/View.h"

#include <QtQml/qqmlregistration.h>

namespace Pelmora {

// A simpler end-of-game panel: the result and, after a loss, the answer. Template `GameResultPanel`.
class GameResultPanelController : public View
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QQuickItem *victoryPopup MEMBER victoryPopup)
    Q_PROPERTY(QQuickItem *lossPopup MEMBER lossPopup)
    Q_PROPERTY(Pelmora::WordPanelController *lossWordBoard MEMBER lossWordBoard)

public:
    using View::View;

    void ShowResult(bool didWin, const QString &correctWord) { didWin ? ShowVictory() : ShowLoss(correctWord); }
    void ShowVictory() { victoryPopup->setVisible(true); }
    void ShowLoss(const QString &correctWord)
    {
        lossPopup->setVisible(true);
        lossWordBoard->SetupBoard(1, int(correctWord.size()), 1);
        // The index stays within the row because SetupBoard() was given the length of the same
        // word.
        for (int i = 0; i < correctWord.size(); ++i)
            lossWordBoard->rows[0]->letterTiles[i]->SetLetter(correctWord.mid(i, 1), false);
    }

private:
    QQuickItem *victoryPopup = nullptr;
    QQuickItem *lossPopup = nullptr;
    WordPanelController *lossWordBoard = nullptr;
};

} // namespace Pelmora
