#pragma once

#include "Engine/Task.h"

#include <QQuickItem>
#include <QString>

class QQmlEngine;

namespace Engine {

// Like createItem(), but a little in each frame: for whole screens. The item gets the size of its parent. Null, with
// the reason in the log, when the template is broken.
Task<QQuickItem *> createItemSlowly(QString templatePath, QQuickItem *parent);

template<typename T>
Task<T *> createViewSlowly(QString templatePath, QQuickItem *parent)
{
    QQuickItem *item = co_await createItemSlowly(templatePath, parent);
    co_return qobject_cast<T *>(item);
}

void makeBesideFrames(QQmlEngine *engine); // so that it can

// What that may take of each frame; the last part may take longer than what is left of it. On manual time, where a
// frame has no length, a test that does not measure frames gives it all the time it wants, or has the steps of the work
// count as time: then screens come in as many frames on each machine.
inline constexpr int UsualMakingTime = 5;
inline int makingMilliseconds = UsualMakingTime;
inline bool countsMakingSteps = false;

} // namespace Engine
