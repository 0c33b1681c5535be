#pragma once

#include "Engine/Task.h"

#include <QQuickItem>
#include <QString>

namespace Engine {

// Like createItem(), but a little in each frame: for whole screens. The item gets the size of its parent. Null, with
// the reason in the log, when the template is broken.
Task<QQuickItem *> createItemSlowly(QString templatePath, QQuickItem *parent);

// What that may take of each frame; the last part may take longer than what is left of it. On manual time, where a frame
// has no length, a test that does not measure frames gives it all the time it wants.
inline constexpr int UsualMakingTime = 7;
inline int makingMilliseconds = UsualMakingTime;

} // namespace Engine
