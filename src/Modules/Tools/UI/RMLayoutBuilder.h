#pragma once

#include <QList>
#include <QPointer>
#include <QQuickItem>

namespace Vantigo::inline Tools::inline UI {

// Rows and columns place their children when the window is drawn. For whoever needs their sizes before that.
class RMLayoutBuilder
{
public:
    static QList<QPointer<QQuickItem>> &LayoutTransforms();
    static void RegisterLayoutForRebuild(QQuickItem *layout); // once, however often it is asked
    static void RebuildLayout();                              // all of them that are still there
    static void RebuildNow(QQuickItem *layout);               // any one, with all in it
};

} // namespace Vantigo::inline Tools::inline UI
