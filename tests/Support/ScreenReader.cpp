/*
 * Reads the stage's window through the tree of accessible parts that Qt offers to screen readers.
 * parts() updates the layout and then walks the tree, listing parents before their children.
 * find() repeats this walk on each call, so its result fits the screen as it is now.
 */
#include "Support/ScreenReader.h"

#include "Engine/LineBreaks.h"
#include "Engine/Stage.h"
#include "Support/Player.h"

#include <QQuickItem>
#include <QQuickWindow>

namespace ScreenReader {

static void collect(QAccessibleInterface *part, QList<QAccessibleInterface *> &found)
{
    const auto isSeen = [](const QQuickItem *item) {
        // An item's opacity doesn't include that of its parents, unlike isVisible(), so one
        // transparent parent is enough to hide it.
        while (item && item->opacity() > 0)
            item = item->parentItem();
        return !item;
    };
    for (int i = 0; i < part->childCount(); ++i) {
        QAccessibleInterface *child = part->child(i);
        const auto *item = qobject_cast<QQuickItem *>(child->object());
        if (!item || !item->isVisible() || !isSeen(item))
            continue;
        if (child->role() != QAccessible::Client) // skips plain containers
            found.append(child);
        collect(child, found);
    }
}

QList<QAccessibleInterface *> parts()
{
    Player::layOut(Engine::Stage::instance().window()->contentItem());
    QList<QAccessibleInterface *> found;
    collect(QAccessible::queryAccessibleInterface(Engine::Stage::instance().window()), found);
    return found;
}

QString nameOf(QAccessibleInterface *part)
{
    return Engine::plainText(part->text(QAccessible::Name));
}

QAccessibleInterface *find(const QString &name)
{
    for (QAccessibleInterface *part : parts()) {
        // Plain texts are passed over, so a label with the same name isn't returned in place of
        // its button.
        if (nameOf(part) == Engine::plainText(name) && part->role() != QAccessible::StaticText)
            return part;
    }
    return nullptr;
}

bool canPress(QAccessibleInterface *part)
{
    QAccessibleActionInterface *actions = part->actionInterface();
    return actions && actions->actionNames().contains(QAccessibleActionInterface::pressAction());
}

void press(QAccessibleInterface *part, const QString &action)
{
    // The part must have an action interface, which canPress() checks.
    part->actionInterface()->doAction(action);
}

} // namespace ScreenReader
