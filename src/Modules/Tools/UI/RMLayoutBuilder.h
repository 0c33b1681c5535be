#pragma once

#include <QList>
#include <QPointer>
#include <QQuickItem>

namespace Vantigo::inline Tools::inline UI {

// Lays out rows and columns immediately. Normally this only happens when the window is drawn, but some code needs the
// sizes earlier.
class RMLayoutBuilder
{
public:
    static QList<QPointer<QQuickItem>> &LayoutTransforms();
    static void RegisterLayoutForRebuild(QQuickItem *layout); // ignores layouts that are already registered
    static void RebuildLayout();                              // all registered layouts that still exist
    static void RebuildNow(QQuickItem *layout);               // a single layout and everything in it
};

} // namespace Vantigo::inline Tools::inline UI
