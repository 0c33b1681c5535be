/*
 * Finds, in builds with assertions, task owners that have no parent and are destroyed while
 * deleteView() is at work. expectBelonging() remembers each such owner, so that it is connected
 * only once.
 */
#include "Engine/Belonging.h"

#include <QQuickItem>

#include <algorithm>
#include <vector>

namespace Engine::Detail {

namespace {

int deletions = 0; // views being deleted right now
// Task owners without a parent that are already checked, or exempt.
std::vector<const QObject *> checked;

bool isKnown(const QObject *owner)
{
    return std::ranges::find(checked, owner) != checked.end();
}

void expectNoDeletion([[maybe_unused]] const char *className)
{
    Q_ASSERT_X(deletions == 0, className, "it has started tasks, and goes with a view in whose tree it has no parent");
}

} // namespace

void deleteView(QQuickItem *item)
{
    // A count instead of a flag, so that one view's deletion can include another's.
    ++deletions;
    delete item;
    --deletions;
}

// Must come before the first expectBelonging() for the object, as it doesn't disconnect a check.
void goOnAlone(const QObject *taskOwner)
{
    if (isKnown(taskOwner))
        return;
    checked.push_back(taskOwner);
    // A new object may get the same address, and must not count as known.
    QObject::connect(taskOwner, &QObject::destroyed, [taskOwner] { std::erase(checked, taskOwner); });
}

void expectBelonging(const QObject *taskOwner)
{
    if (!taskOwner || taskOwner->parent() || qobject_cast<const QQuickItem *>(taskOwner) || isKnown(taskOwner))
        return;
    goOnAlone(taskOwner);
    // The name is taken now because the object is only a QObject by the time it emits destroyed().
    QObject::connect(taskOwner, &QObject::destroyed,
                     [name = taskOwner->metaObject()->className()] { expectNoDeletion(name); });
}

} // namespace Engine::Detail
