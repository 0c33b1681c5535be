/*
 * Ties views to the current scene and tracks the items that are ending slowly. Views connect to an
 * object whose destruction ends them, and covers() tells whether something is or lies within an
 * ending item.
 */
#include "Engine/SceneEnd.h"

#include "Engine/Stage.h"
#include "Engine/View.h"

#include <QPointer>

#include <algorithm>
#include <vector>

namespace Engine {

namespace {

QPointer<QObject> life;

struct Ending
{
    const SlowEnd *end;
    QPointer<QQuickItem> item;
};
std::vector<Ending> endings;

// Items created by a Repeater have a parent item, but no parent object.
const QObject *above(const QObject *object)
{
    const auto *item = qobject_cast<const QQuickItem *>(object);
    return item && item->parentItem() ? item->parentItem() : object->parent();
}

} // namespace

void endWithScene(View *view)
{
    if (view)
        QObject::connect(sceneLife(), &QObject::destroyed, view, &View::destroy, Qt::UniqueConnection);
}

QObject *sceneLife()
{
    if (!life)
        life = new QObject(&Stage::instance());
    return life;
}

void endSceneLife()
{
    // Its `destroyed` signal destroys the connected views. The QPointer then becomes null, so the
    // next sceneLife() starts a new life.
    delete life;
}

SlowEnd::SlowEnd(QQuickItem *item)
{
    // Listed first, so that covers() already includes the item while tasks are stopped.
    endings.push_back({this, item});
    Detail::stopTasksOfSlowEnds();
}

SlowEnd::~SlowEnd()
{
    std::erase_if(endings, [this](const Ending &each) { return each.end == this; });
}

bool SlowEnd::isUnderWay()
{
    return !endings.empty();
}

bool SlowEnd::covers(const QObject *object)
{
    for (; object && isUnderWay(); object = above(object)) {
        if (std::ranges::any_of(endings, [object](const Ending &each) { return each.item == object; }))
            return true;
    }
    return false;
}

} // namespace Engine
