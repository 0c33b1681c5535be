#include "Core/Board/WordRowController.h"

namespace Pelmora {

void WordRowController::setUp(int wordSize, double tileSize, const QString &languageId)
{
    m_languageId = languageId;
    // Made at their size: to lay out their texts again would take as long as to make them.
    const QVariantMap look{{QStringLiteral("width"), tileSize},
                           {QStringLiteral("height"), tileSize},
                           {QStringLiteral("languageId"), languageId}};
    for (int i = 0; i < wordSize; ++i)
        letterTiles.push_back(createView<LetterTileController>(QStringLiteral("Core/LetterTile"), this, look));
}

void WordRowController::layOut(double tileSize, double spacing)
{
    const int count = int(letterTiles.size());
    setSize({count * tileSize + (count - 1) * spacing, tileSize});
    for (int i = 0; i < count; ++i) {
        const int place = m_languageId == u"AR" ? count - 1 - i : i;
        letterTiles[i]->setSize({tileSize, tileSize});
        letterTiles[i]->setPosition({place * (tileSize + spacing), 0});
    }
}

void WordRowController::DisableSubTiles()
{
    for (LetterTileController *tile : letterTiles)
        tile->setSubTiles({});
}

} // namespace Pelmora
