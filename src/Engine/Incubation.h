#pragma once

#include "Engine/Task.h"

#include <QQuickItem>
#include <QString>

class QQmlEngine;

namespace Engine {

// Like createItem(), but spread over several frames: for whole screens. The item gets the size of its parent. Returns
// null and logs the reason if the template is broken.
Task<QQuickItem *> createItemSlowly(QString templatePath, QQuickItem *parent);

template<typename T>
Task<T *> createViewSlowly(QString templatePath, QQuickItem *parent)
{
    QQuickItem *item = co_await createItemSlowly(templatePath, parent);
    co_return qobject_cast<T *>(item);
}

void makeBesideFrames(QQmlEngine *engine); // call it once per engine, before the functions above

// The time per frame for creating items; a single step may exceed it. With manual time, frames have no length: tests
// that don't measure frames allow unlimited time or count steps instead, so that a screen takes the same number of
// frames on every machine.
inline constexpr int UsualMakingTime = 5;
inline int makingMilliseconds = UsualMakingTime;
inline bool countsMakingSteps = false;

} // namespace Engine
