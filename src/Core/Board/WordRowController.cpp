/*
 * Creates the tiles of one row and places them side by side. setUp() appends tiles, so it is
 * called once per row, while layOut() can be repeated whenever the board's tile size changes.
 */
#include "Core/Board/WordRowController.h"

namespace Pelmora {

void WordRowController::setUp(int wordSize, QSizeF tileSize, const QString &languageId)
{
    m_languageId = languageId;
    // Create the tiles in their final size: resizing them would lay out their texts again, which is slow.
    const QVariantMap look{{QStringLiteral("width"), tileSize.width()},
                           {QStringLiteral("height"), tileSize.height()},
                           {QStringLiteral("languageId"), languageId}};
    for (int i = 0; i < wordSize; ++i)
        letterTiles.push_back(createView<LetterTileController>(QStringLiteral("Core/LetterTile"), this, look));
}

void WordRowController::layOut(QSizeF tileSize, double spacing)
{
    const int count = int(letterTiles.size());
    // The row is exactly as wide as its tiles, which lets the board centre it: 5 tiles of 100 with
    // a spacing of 8 make 532.
    setSize({count * tileSize.width() + (count - 1) * spacing, tileSize.height()});
    for (int i = 0; i < count; ++i) {
        // Only the position is mirrored: of 5 Arabic tiles, index 0 goes to place 4.
        const int place = m_languageId == u"AR" ? count - 1 - i : i;
        letterTiles[i]->setSize(tileSize);
        letterTiles[i]->setPosition({place * (tileSize.width() + spacing), 0});
    }
}

void WordRowController::DisableSubTiles()
{
    for (LetterTileController *tile : letterTiles)
        tile->setSubTiles({});
}

} // namespace Pelmora
