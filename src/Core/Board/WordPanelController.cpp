/*
 * Creates the rows of the board and works out the size and place of their tiles. PrepareBoard()
 * can create rows ahead of time, and the next SetupBoard() adopts them if they suit it. New rows
 * get the current tile size from fitTiles(), so that has to run before createRow(). layOut() then
 * fits the tiles again, centres the rows and adjusts the scroll area; it follows each change to
 * the rows, the scrolling or the view's size.
 */
#include "Core/Board/WordPanelController.h"

#include "Engine/Texts.h"
#include "Engine/Tween.h"

namespace Pelmora {

namespace {
constexpr double SpacingShare = 0.085; // of the tile's height
constexpr double WidestKorean = 1.7;   // tile width, relative to its height
// Minimum tile width relative to the largest tile, so that a syllable's five parts fit on a shrunk board, too.
constexpr double KeptKorean = 1.2;
constexpr double SecondsBetweenFlashes = 0.15;
} // namespace

void WordPanelController::SetupBoard(int rowsCount, int wordSize, int baseMaxAttempts)
{
    // Reading the flag also resets it, so prepared rows serve one setup only. They are dropped if
    // their word size differs or there are too many; missing ones are added below.
    const bool isPrepared = std::exchange(m_isPrepared, false);
    if (!isPrepared || m_wordSize != wordSize || int(rows.size()) > rowsCount)
        begin(wordSize, baseMaxAttempts);
    m_baseRows = baseMaxAttempts;
    while (int(rows.size()) < rowsCount)
        createRow();
    layOut();
}

Task<> WordPanelController::PrepareBoard(int rowsCount, int wordSize, QString language)
{
    // Set before begin(), because the tile width depends on the language.
    languageId = language;
    begin(wordSize, rowsCount);
    // Set before the loop, so that SetupBoard() can take over while rows are still missing. It
    // creates the rest itself, and with the same row count this loop then ends.
    m_isPrepared = true;
    while (int(rows.size()) < rowsCount) {
        createRow();
        co_await nextFrame();
    }
}

void WordPanelController::begin(int wordSize, int baseRows)
{
    clear();
    m_wordSize = wordSize;
    m_baseRows = baseRows;
    fitTiles();
}

void WordPanelController::AddWordRow()
{
    createRow();
    layOut();
}

void WordPanelController::createRow()
{
    // Rows must be children of the Flickable's content item to move when it scrolls.
    auto *content = m_scrollArea->property("contentItem").value<QQuickItem *>();
    rows.push_back(createView<WordRowController>(QStringLiteral("Core/WordRow"), content));
    rows.back()->setUp(m_wordSize, tileSize(), shownLanguage());
}

void WordPanelController::clear()
{
    for (WordRowController *row : rows)
        row->destroy();
    rows.clear();
}

void WordPanelController::EnableScroll(bool enable)
{
    m_scrolls = enable;
    layOut();
}

void WordPanelController::AutomaticScrollToBottom(bool immediate, float duration)
{
    if (!m_scrolls)
        return;
    // 0 if all rows fit, which scrolls back to the top.
    const double bottom = std::max(0.0, contentHeight() - height());
    if (immediate)
        m_scrollArea->setProperty("contentY", bottom);
    else if (bottom != m_scrollArea->property("contentY").toDouble())
        propertyTo(m_scrollArea, "contentY", bottom, duration).ease(Ease::OutCubic);
}

void WordPanelController::AnimateSpawnedRow(int rowIndex)
{
    if (rowIndex < 0 || rowIndex >= int(rows.size()))
        return;
    double delay = 0;
    for (LetterTileController *tile : rows[rowIndex]->letterTiles) {
        tile->flash(delay);
        delay += SecondsBetweenFlashes;
    }
}

double WordPanelController::contentHeight() const
{
    const int count = int(rows.size());
    // Three rows of 100 with a spacing of 8 need 316. An empty board is handled apart, or it would
    // get a negative height.
    return count == 0 ? 0 : count * LetterTileSize + (count - 1) * LetterSpacing;
}

void WordPanelController::resized()
{
    // layOut() uses the scroll area unchecked, so a resize before it is set is skipped.
    if (m_scrollArea)
        layOut();
}

void WordPanelController::fitTiles()
{
    if (m_wordSize < 1 || m_baseRows < 1)
        return;
    // The size at which the tiles and the gaps between them fill the room: 5 tiles in 534 give 534
    // / 5.34 = 100.
    const auto fit = [](double room, int tiles) { return room / (tiles + (tiles - 1) * SpacingShare); };
    LetterTileSize = std::floor(std::min({fit(width(), m_wordSize), fit(height(), m_baseRows), largestTile}));
    LetterSpacing = std::round(LetterTileSize * SpacingShare);
    const bool isKorean = shownLanguage() == u"KO";
    // With a height of 100 and a largest tile of 172, a Korean tile may be max(170, 206.4) wide,
    // which becomes 206 if the row has room for it. In other languages tiles are square.
    const double widest = isKorean ? std::max(WidestKorean * LetterTileSize, KeptKorean * largestTile) : LetterTileSize;
    m_tileWidth = std::floor(std::min(fit(width(), m_wordSize), widest));
}

void WordPanelController::layOut()
{
    // Must come first, because contentHeight() is calculated from the tile size.
    fitTiles();
    const double needed = contentHeight();
    // Never negative, so that the first row of an overflowing board can still be reached by
    // scrolling.
    double top = std::max(0.0, (height() - needed) / 2);
    for (WordRowController *row : rows) {
        row->layOut(tileSize(), LetterSpacing);
        row->setPosition({(width() - row->width()) / 2, top});
        top += LetterTileSize + LetterSpacing;
    }
    // An excess of up to half a pixel doesn't count as overflow.
    const bool overflows = needed > height() + 0.5;
    m_scrollArea->setProperty("contentHeight", std::max(needed, height()));
    m_scrollArea->setProperty("interactive", m_scrolls && overflows);
    m_scrollArea->setClip(overflows); // no clipping if everything fits, because letters hop beyond the edge
}

QString WordPanelController::shownLanguage() const
{
    return languageId.isEmpty() ? Texts::instance().languageId() : languageId;
}

} // namespace Pelmora
