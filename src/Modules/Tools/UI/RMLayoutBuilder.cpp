/*
 * Keeps one list of layouts for the whole program and polishes them on request, from the innermost
 * items outwards. Destroyed layouts become null and are dropped at the next rebuild.
 */
#include "Modules/Tools/UI/RMLayoutBuilder.h"

namespace Vantigo::inline Tools::inline UI {

QList<QPointer<QQuickItem>> &RMLayoutBuilder::LayoutTransforms()
{
    static QList<QPointer<QQuickItem>> layouts;
    return layouts;
}

void RMLayoutBuilder::RegisterLayoutForRebuild(QQuickItem *layout)
{
    if (layout && !LayoutTransforms().contains(layout))
        LayoutTransforms().append(layout);
}

void RMLayoutBuilder::RebuildLayout()
{
    LayoutTransforms().removeAll(nullptr);
    // Iterate over a copy, because polishing can run code that registers more layouts.
    const QList<QPointer<QQuickItem>> layouts = LayoutTransforms();
    for (QQuickItem *layout : layouts)
        RebuildNow(layout);
}

// Children first, because they determine the size of the layout.
void RMLayoutBuilder::RebuildNow(QQuickItem *layout)
{
    if (!layout)
        return;
    const QList<QQuickItem *> children = layout->childItems();
    // Guarded, because polishing one child could destroy another.
    for (const QPointer<QQuickItem> &child : QList<QPointer<QQuickItem>>(children.begin(), children.end()))
        RebuildNow(child);
    layout->ensurePolished();
}

} // namespace Vantigo::inline Tools::inline UI
