/*
 * Builds a row of balls, one per level, and later changes their looks to show how the current
 * level ended. Initialize has to run before ShowResult, which finds its balls through the stored
 * list and the stored current level.
 */
#include "Classic/LevelBar/LevelBar.h"

#include "Core/Widgets/Celebration.h"

namespace Pelmora {

// For example, first 11 and count 3 give the labels "11", "12" and "13".
QList<LevelBarController::Ball> numberedLevels(int first, int count)
{
    QList<LevelBarController::Ball> levels;
    for (int i = 0; i < count; ++i)
        levels.append({QString::number(first + i), {}});
    return levels;
}

void LevelBarController::Initialize(const QList<Ball> &levels, int currentLevel)
{
    for (QQuickItem *ball : std::as_const(m_balls))
        destroyItemNow(ball);
    m_balls.clear();
    m_count = int(levels.size());
    m_current = currentLevel;
    emit changed();
    for (int level = 1; level <= m_count; ++level) {
        const Ball &ball = levels[level - 1];
        // With level 3 of 5 as the current one, the looks are done, done, current, next, next.
        const char *state = level < currentLevel ? "done" : level == currentLevel ? "current" : "next";
        m_balls.append(createItem(QStringLiteral("Classic/LevelBall"), m_row,
                                  {{QStringLiteral("level"), level},
                                   {QStringLiteral("text"), ball.label},
                                   {QStringLiteral("icon"), ball.icon},
                                   {QStringLiteral("look"), QLatin1String(state)}}));
    }
}

// The balls animate their new look by themselves; the pauses give the player time to see it.
Task<> LevelBarController::ShowResult(bool didWin)
{
    if (QQuickItem *ball = m_balls.value(m_current - 1))
        ball->setProperty("look", didWin ? "won" : "lost");
    co_await Celebration::pause(0.75);
    // Levels count from 1 but the list from 0, so index m_current is already the ball after the
    // current one. At level 3 of 5, a loss crosses out indexes 3 and 4, which are levels 4 and 5.
    for (int i = m_current; i < m_balls.size() && !didWin; ++i) {
        m_balls[i]->setProperty("look", "crossed");
        co_await Celebration::pause(0.1);
    }
}

} // namespace Pelmora
