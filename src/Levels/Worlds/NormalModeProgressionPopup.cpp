/*
 * Works out the stretch of levels between two events, and fills the popup that shows it along with
 * the world and its picture. The result widgets use the same nextEvent after a win.
 */
#include "Levels/Worlds/NormalModeProgressionPopup.h"

#include "Engine/Texts.h"
#include "Themes/ThemeShardingManager.h"

namespace Pelmora {

// Example: events on levels 10 and 15, and level 12 about to be played. The last level done is 11,
// so 4 are still to win, the balls run from 11 to 15, and the current one is the second. Once
// level 12 is won, 3 are left.
NextEvent nextEvent(const NormalModeConfigManager &levels, int absoluteLevel, bool isWon)
{
    const int lastDone = isWon ? absoluteLevel : absoluteLevel - 1;
    const int next = levels.GetNextLevelWithEvent(lastDone);
    if (next == 0)
        return {};
    const bool isPiece = levels.GetLevel(next).has_Theme;
    NextEvent event;
    event.levels = next - lastDone;
    event.goal = fill(text(isPiece ? QStringLiteral("levels_to_piece") : QStringLiteral("levels_to_gift")), "count",
                      event.levels);
    const int previous = levels.GetPreviousLevelWithEvent(lastDone);
    // The row starts right after the previous event, or at level 1 if there is none.
    const int first = previous > 1 ? previous + 1 : 1;
    event.balls = numberedLevels(first, next - first + 1);
    event.balls.last().icon = isPiece ? QStringLiteral("Themes/piece-world") : QStringLiteral("Games/card-game");
    event.current = absoluteLevel - first + 1;
    return event;
}

void NormalModeProgressionPopup::Setup(const NormalModeConfigManager &levels, int absoluteLevel)
{
    const WorldDataConfig &world =
        levels.GetConfigForWorldNumber(levels.GetLevelAndWorldFromAbsoluteLevel(absoluteLevel).world);
    m_title = text(world.WorldName);
    m_description = text(world.WorldDescription);
    m_world = world.Background();
    const ThemeShardingManager &themes = *ThemeShardingManager::Instance();
    // If no theme has this id, the grid and the piece count keep the values they had.
    if (const ThemePack *theme = themes.GetThemeByID(m_world)) {
        m_columns = theme->sliceResolutionOnX;
        m_rows = theme->sliceResolutionOnY;
        m_collected = themes.GetCollectedPiecesCount(*theme);
    }
    const NextEvent next = nextEvent(levels, absoluteLevel, false);
    m_goal = next.goal;
    m_levelBar->Initialize(next.balls, next.current);
    m_levelText = fill(text(QStringLiteral("endless_level")), "level", absoluteLevel);
    emit filled();
    Show();
}

} // namespace Pelmora
