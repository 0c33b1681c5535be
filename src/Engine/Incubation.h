#pragma once

#include "Engine/Task.h"

#include <QQuickItem>
#include <QString>

namespace Engine {

// Like createItem(), but a little in each frame: for whole screens. The item gets the size of its parent. Null, with
// the reason in the log, when the template is broken.
Task<QQuickItem *> createItemSlowly(QString templatePath, QQuickItem *parent);

} // namespace Engine
