#include "Themes/MultipleThemePieces.h"

#include "Engine/Texts.h"
#include "Themes/ThemeShardingManager.h"

namespace Pelmora {

Task<> MultipleThemePieces::Play(QStringList themes)
{
    const ThemeShardingManager &manager = *ThemeShardingManager::Instance();
    for (const QString &id : themes) {
        const ThemePack *theme = manager.GetThemeByID(id);
        const int count = theme ? std::min(manager.GetCollectedPiecesCount(*theme), theme->TotalPiecesCount()) : 0;
        m_pieces.append(theme ? QVariantMap{{"theme", id},
                                            {"rarity", rarityName(theme->themeRarityType)},
                                            {"columns", theme->sliceResolutionOnX},
                                            {"rows", theme->sliceResolutionOnY},
                                            {"collected", count}}
                              : QVariantMap{{"theme", QString()}});
    }
    m_title = themes.contains(QString()) ? text(QStringLiteral("theme_piece_duplicate_title"))
                                         : fill(text(QStringLiteral("theme_piece_found")), "count", int(themes.size()));
    emit changed();
    co_await seconds(0.5);
    m_canGoOn = true;
    emit changed();
    const Reply<bool> closed = m_closed;
    co_await closed;
}

void MultipleThemePieces::goOn()
{
    if (m_canGoOn && !m_closed.isSent())
        m_closed.send(true);
}

} // namespace Pelmora
