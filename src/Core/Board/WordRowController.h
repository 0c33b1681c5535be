#pragma once

#include "Core/Board/LetterTileController.h"
#include "Engine/View.h"

#include <vector>

namespace Pelmora {

// One row of letter tiles.
class WordRowController : public View
{
    Q_OBJECT
    QML_ELEMENT

public:
    using View::View;

    std::vector<LetterTileController *> letterTiles; // in reading order: in Arabic the first one is on the right

    void setUp(int wordSize, QSizeF tileSize, const QString &languageId);
    void layOut(QSizeF tileSize, double spacing);
    void DisableSubTiles(); // hides the parts of Korean syllables; other languages have none

private:
    QString m_languageId;
};

} // namespace Pelmora
