/*
 * Shows the picture of a theme as a grid and lets new pieces fly into it one by one. EnableScreen
 * sets the starting state, awaits fly() for each piece, and only then enables the buttons and
 * waits on m_closed. OnClickedNextButton sends that reply; choosing the theme leads there too, by
 * way of closeSoon().
 */
#include "Themes/ThemePieceScreenController.h"

#include "Core/Text/DebugUtils.h"
#include "Core/Widgets/Celebration.h"
#include "Themes/ThemeShardingManager.h"

namespace Pelmora {

Task<> ThemePieceScreenController::EnableScreen(QString themeId, int newPieces)
{
    ThemeShardingManager &themes = *ThemeShardingManager::Instance();
    const ThemePack *theme = themes.GetThemeByID(themeId);
    if (!theme) {
        DebugUtils::Log(QStringLiteral("ThemePieceScreenController: Theme is null!"));
        setActive(false);
        co_return;
    }
    m_theme = themeId;
    m_rarity = rarityName(theme->themeRarityType);
    m_columns = theme->sliceResolutionOnX;
    m_rows = theme->sliceResolutionOnY;
    const int collected = std::min(themes.GetCollectedPiecesCount(*theme), theme->TotalPiecesCount());
    // Starts the picture without the new pieces. With 7 collected and 2 new it begins at 5, and
    // the loop below flies to places 5 and 6.
    m_collected = std::max(0, collected - newPieces);
    m_found = std::max(1, newPieces);
    m_canGoOn = m_chosen = false;
    m_closed = {};
    m_piece->setVisible(false);
    emit changed();
    setActive(true);

    {
        Celebration celebration(this);
        co_await Celebration::pause(1);
        while (m_collected < collected) {
            co_await fly(m_collected);
            // Raised only after the landing, so the grid doesn't show the piece while it is still
            // in the air.
            ++m_collected;
            emit changed();
        }
    }
    m_complete = themes.IsThemeUnlocked(*theme);
    m_canGoOn = true;
    emit changed();
    const Reply<bool> closed = m_closed;
    co_await closed;
    setActive(false);
}

Task<> ThemePieceScreenController::fly(int place)
{
    constexpr double Seconds = 1;
    const QSizeF cell(m_picture->width() / m_columns, m_picture->height() / m_rows);
    // Places run row by row, and 0.5 aims at the centre of a cell. With 4 columns, place 6 is
    // column 2 of row 1, so the target lies 2.5 cells across and 1.5 down.
    const QPointF target = m_picture->mapToItem(
        this, QPointF(cell.width() * (place % m_columns + 0.5), cell.height() * (place / m_columns + 0.5)));
    m_piece->setVisible(true);
    m_piece->setPosition({(width() - m_piece->width()) / 2, height() * 0.82});
    co_await Celebration::pause(0.5);
    // Growing and shrinking take half the flight each, so the piece lands at its normal size.
    scaleTo(m_piece, 1.5, Seconds / 2).loops(2, Tween::Loop::BackAndForth);
    const QPointF middle(m_piece->width() / 2, m_piece->height() / 2);
    co_await Celebration::finished(moveTo(m_piece, target - middle, Seconds));
    m_piece->setVisible(false);
    emit pieceLanded();
}

void ThemePieceScreenController::OnClickedNextButton()
{
    // The delayed call from closeSoon() does nothing if the player has already gone on.
    if (m_canGoOn && !m_closed.isSent())
        m_closed.send(true);
}

void ThemePieceScreenController::OnClickedSelectTheme()
{
    if (!m_canGoOn || m_chosen)
        return;
    ThemeShardingManager::Instance()->SelectTheme(m_theme);
    m_chosen = true;
    emit changed();
    emit themeSelected();
    startTask(this, closeSoon());
}

Task<> ThemePieceScreenController::closeSoon()
{
    co_await seconds(3);
    OnClickedNextButton();
}

} // namespace Pelmora
