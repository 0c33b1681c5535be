#pragma once

class QObject;
class QQuickItem;

// What a scene has begun ends with it, however it is left: a friend's link can take the player away at any moment.
namespace Engine {

class View;

// For what lies outside the scene that is open, in the layer of popups, but has no meaning without it. Null is allowed.
void endWithScene(View *view);

// Is destroyed when the open scene is left; then there is another. An owner for tasks, or to hold in a QPointer.
QObject *sceneLife();
void endSceneLife();

// While it lives, an item is taken apart over several frames. For tweens and tasks, all in the item has gone already.
class SlowEnd
{
public:
    explicit SlowEnd(QQuickItem *item);
    ~SlowEnd();
    SlowEnd(const SlowEnd &) = delete;
    SlowEnd &operator=(const SlowEnd &) = delete;

    static bool isUnderWay();
    static bool covers(const QObject *object); // the item, one in it, or an object that belongs to one of them
};

namespace Detail {
void stopTasksOfSlowEnds();
}

} // namespace Engine
