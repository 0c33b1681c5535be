#pragma once

#include "Core/Board/WordRowController.h"
#include "Engine/View.h"

#include <QPointer>

#include <vector>

namespace Pelmora {

// The board: rows of letter tiles, scaled to fit and centred. Also used for previews and single words.
class WordPanelController : public View
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QQuickItem *scrollArea MEMBER m_scrollArea)
    Q_PROPERTY(QString languageId MEMBER languageId)
    Q_PROPERTY(double largestTile MEMBER largestTile)

public:
    using View::View;

    std::vector<WordRowController *> rows;
    double LetterTileSize = 0; // the height; Korean tiles are wider, to show the parts of a syllable
    double LetterSpacing = 0;
    double largestTile = 172;
    QString languageId; // sets font and direction; empty: the game's language

    // Creates an empty board. Tiles are as large as possible while `baseMaxAttempts` rows fit in the height.
    void SetupBoard(int rowsCount, int wordSize, int baseMaxAttempts);
    // Creates the rows for the next SetupBoard() in advance, one per frame.
    Task<> PrepareBoard(int rowsCount, int wordSize, QString language);
    void AddWordRow(); // at the bottom
    void clear();
    void EnableScroll(bool enable);
    void AutomaticScrollToBottom(bool immediate, float duration);
    void AnimateSpawnedRow(int rowIndex);

    double contentHeight() const; // height of all rows

protected:
    void resized() override;

private:
    void begin(int wordSize, int baseRows);
    void createRow();
    void fitTiles();
    QSizeF tileSize() const { return {m_tileWidth, LetterTileSize}; }
    void layOut();
    QString shownLanguage() const;

    QQuickItem *m_scrollArea = nullptr; // a Flickable
    int m_wordSize = 0;
    int m_baseRows = 0;
    double m_tileWidth = 0;
    bool m_scrolls = false;
    bool m_isPrepared = false;
};

} // namespace Pelmora
