/*
 * Keeps a registry of objects by id, so that a repeated request gets the living object and an
 * unused one is cleared away. Both request methods try findAgain() first and register a new object
 * with keep(), which also starts watch() unless it is running already. That task calls Update()
 * about once a second and ends when no entry is left. Entries hold a QPointer, so an object
 * deleted elsewhere reads as null and is dropped.
 */
#include "Core/Popups/UIElements.h"

#include "Core/Popups/PopUpLayer.h"
#include "Engine/Belonging.h"
#include "Engine/FrameLoop.h"
#include "Engine/Incubation.h"
#include "Engine/SceneEnd.h"
#include "Engine/Stage.h"
#include "Engine/View.h"

namespace Pelmora {

namespace {

constexpr double SecondsToLive = 15;

// A view counts by whether it is active, another item by whether it is visible. Neither counts
// while it has no child items.
bool isInUse(const QQuickItem *object)
{
    const auto *view = qobject_cast<const View *>(object);
    return (view ? view->isActive() : object->isVisible()) && !object->childItems().isEmpty();
}

bool isGone(const QQuickItem *object)
{
    // The cast also accepts null and returns null for it, so the null test can wait until the next
    // line.
    const auto *view = qobject_cast<const View *>(object);
    return !object || (view && view->isDestroyed());
}

void destroyObject(QQuickItem *object)
{
    if (auto *view = qobject_cast<View *>(object))
        view->destroy();
    else
        destroyItem(object);
}

// Called when the registry is destroyed, because then nothing can request the object again. Destroys it now or, if it
// is open and its scene stays, when the player closes it.
void outliveRegistry(QQuickItem *object)
{
    if (isGone(object))
        return;
    auto *view = qobject_cast<View *>(object);
    // Only a view has a signal to wait for; other items are destroyed at once.
    if (view && isInUse(view) && !SlowEnd::isUnderWay())
        QObject::connect(view, &View::activeChanged, view, &View::destroy);
    else
        destroyObject(object);
}

} // namespace

QQuickItem *UIElements::GetObjById(const QString &id, const QString &templatePath, QQuickItem *parent)
{
    if (QQuickItem *known = findAgain(id))
        return known;
    QQuickItem *made = createItem(templatePath, parent ? parent : Stage::instance().layer(Stage::Layer::Popups));
    if (made)
        keep(id, made);
    return made;
}

Task<QQuickItem *> UIElements::GetObjByIdSlowly(QString id, QString templatePath)
{
    if (QQuickItem *known = findAgain(id))
        co_return known;
    QQuickItem *made = co_await createItemSlowly(templatePath, Stage::instance().layer(Stage::Layer::Popups));
    // Other code can run during the wait above, so the first look-up no longer counts.
    if (QQuickItem *known = findAgain(id)) { // another caller was faster
        destroyObject(made);
        co_return known;
    }
    if (made)
        keep(id, made);
    co_return made;
}

QQuickItem *UIElements::findAgain(const QString &id)
{
    QQuickItem *known = m_entries.value(id).object;
    if (isGone(known))
        return nullptr;
    // The request itself counts as use, which gives the caller the full time to open the object.
    m_entries[id].inUseAt = FrameLoop::instance().realTime();
    // An object that is already the last child stays where it is, and no change is announced.
    if (known->parentItem() && known->parentItem()->childItems().constLast() != known) {
        moveToFront(known);
        emit PopupEvents::instance().changed();
    }
    return known;
}

void UIElements::keep(const QString &id, QQuickItem *made)
{
    // With `made` as the context, the connection disappears if the object is destroyed before the
    // registry.
    connect(this, &QObject::destroyed, made, [made] { outliveRegistry(made); });
    m_entries.insert(id, {made, FrameLoop::instance().realTime()});
    if (!m_watching) {
        m_watching = true;
        Detail::goOnAlone(this);
        startTask(this, watch());
    }
}

Task<> UIElements::watch()
{
    while (!m_entries.isEmpty()) {
        co_await realSeconds(1);
        Update();
    }
    // Lets the next keep() start a new task.
    m_watching = false;
}

void UIElements::Update()
{
    const double now = FrameLoop::instance().realTime();
    m_entries.removeIf([now](auto entry) {
        Entry &element = entry.value();
        if (isGone(element.object))
            return true;
        if (isInUse(element.object))
            element.inUseAt = now;
        // An object last in use at second 100 is kept at 114 and destroyed at 115.
        if (now - element.inUseAt < SecondsToLive)
            return false;
        destroyObject(element.object);
        return true;
    });
}

} // namespace Pelmora
