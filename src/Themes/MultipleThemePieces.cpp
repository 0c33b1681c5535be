/*
 * Shows what a pack has brought: pieces of themes, or gems for an entry whose id belongs to no
 * theme. Play() fills the list, enables goOn() after half a second, waits on m_closed and then
 * leaves time for the closing animation.
 */
#include "Themes/MultipleThemePieces.h"

#include "Core/Widgets/Celebration.h"
#include "Engine/Texts.h"
#include "Themes/ThemeShardingManager.h"

namespace Pelmora {

Task<> MultipleThemePieces::Play(QList<PelResource> found)
{
    const ThemeShardingManager &manager = *ThemeShardingManager::Instance();
    int pieces = 0;
    for (const PelResource &each : found) {
        const ThemePack *theme = manager.GetThemeByID(each.id);
        // Capped at the size of the theme: a count of 11 for a theme of 9 pieces shows 9.
        const int count = theme ? std::min(manager.GetCollectedPiecesCount(*theme), theme->TotalPiecesCount()) : 0;
        // Gems add nothing. Two pieces of one theme and three of another make 5, while gems alone
        // leave 0 and so get the duplicate title.
        pieces += theme ? each.amount : 0;
        m_pieces.append(theme ? QVariantMap{{"theme", each.id},
                                            {"rarity", rarityName(theme->themeRarityType)},
                                            {"columns", theme->sliceResolutionOnX},
                                            {"rows", theme->sliceResolutionOnY},
                                            {"collected", count},
                                            {"found", each.amount}}
                              : QVariantMap{{"theme", QString()}, {"found", each.amount}});
    }
    m_title = pieces == 0 ? text(QStringLiteral("theme_piece_duplicate_title"))
                          : fill(text(QStringLiteral("theme_piece_found")), "count", pieces);
    emit changed();
    co_await seconds(0.5);
    m_canGoOn = true;
    emit changed();
    const Reply<bool> closed = m_closed;
    co_await closed;
    m_isLeaving = true;
    emit changed();
    const bool hasGems = std::ranges::any_of(found, [&](const auto &each) { return !manager.GetThemeByID(each.id); });
    Celebration celebration(this);
    co_await Celebration::pause(hasGems ? 2 : 0.25);
}

void MultipleThemePieces::goOn()
{
    // The second test keeps a double tap from sending the reply twice.
    if (m_canGoOn && !m_closed.isSent())
        m_closed.send(true);
}

} // namespace Pelmora
