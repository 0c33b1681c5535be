#pragma once

class QObject;
class QQuickItem;

// Ends everything that belongs to a scene when the player leaves it, which a friend's link can cause at any moment.
namespace Engine {

class View;

// For views in the popup layer that make sense only with the current scene. Null is allowed.
void endWithScene(View *view);

// An object that is destroyed when the player leaves the current scene. Use it as an owner for tasks, or in a QPointer.
QObject *sceneLife();
void endSceneLife();

// Marks an item that is being destroyed over several frames. Tweens and tasks treat everything in it as already gone.
class SlowEnd
{
public:
    explicit SlowEnd(QQuickItem *item);
    ~SlowEnd();
    SlowEnd(const SlowEnd &) = delete;
    SlowEnd &operator=(const SlowEnd &) = delete;

    static bool isUnderWay();
    static bool covers(const QObject *object); // the item, an item in it, or an object that belongs to one of them
};

namespace Detail {
void stopTasksOfSlowEnds();
}

} // namespace Engine
