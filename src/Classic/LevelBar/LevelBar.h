#pragma once

#include "Core/Core.h"
#include "Engine/Task.h"
#include "Engine/View.h"

#include <QtQml/qqmlregistration.h>

namespace Pelmora {

// The levels of a world or chapter as a row of balls, with the current one highlighted. On the results it shows how the
// level ended. Template "LevelBar".
class LevelBarController : public View
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QQuickItem *row MEMBER m_row)
    Q_PROPERTY(int count MEMBER m_count NOTIFY changed)
    Q_PROPERTY(int current MEMBER m_current NOTIFY changed) // counted from 1

public:
    using View::View;

    struct Ball
    {
        QString label;
        QString icon; // of the reward there; replaces the label until the level is done
    };
    void Initialize(const QList<Ball> &levels, int currentLevel);

    Task<> ShowResult(bool didWin); // a loss crosses out the remaining levels

signals:
    void changed();

private:
    QQuickItem *m_row = nullptr;
    QList<QQuickItem *> m_balls;
    int m_count = 0;
    int m_current = 0;
};

// Balls labelled with the number of their level.
QList<LevelBarController::Ball> numberedLevels(int first, int count);

} // namespace Pelmora
