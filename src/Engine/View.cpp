/*
 * Ties an item's life cycle to its visibility and controls when items are deleted. Completion and
 * visibility changes both lead to updateLive(), which registers or stops the frame calls, starts
 * or stops tasks and calls enabled() or disabled(). Deletion can be immediate, spread over frames,
 * or queued in a list that destroyWaiting() empties. Each way runs leave() before deleting, so
 * destroyed() reaches a view while its parts still exist. Below that are helpers that create items
 * from templates, stack them and find the one under a point.
 */
#include "Engine/View.h"

#include "Engine/Belonging.h"
#include "Engine/FrameLoop.h"
#include "Engine/Incubation.h"
#include "Engine/Log.h"
#include "Engine/SceneEnd.h"
#include "Engine/Stage.h"
#include "Engine/Templates.h"
#include "Engine/Tween.h"

#include <QElapsedTimer>
#include <QPointer>
#include <QQuickWindow>

#include <algorithm>
#include <vector>

namespace Engine {

namespace {

constexpr char MadeAlone[] = "madeAlone"; // marks items created on their own, not as parts of a template

// A pointer turns null when its item is deleted earlier, for instance along with its parent, and
// destroyItemNow() ignores null.
std::vector<QPointer<QQuickItem>> &waitingForDestruction()
{
    static std::vector<QPointer<QQuickItem>> items;
    return items;
}

QQuickItem *topmostAt(QQuickItem *item, QPointF windowPoint, const std::function<bool(const QQuickItem *)> &isSkipped)
{
    if (!item->isVisible() || !item->isEnabled() || (isSkipped && isSkipped(item)))
        return nullptr;
    const bool inside = item->contains(item->mapFromScene(windowPoint));
    // Children may lie outside their parent's bounds, so a miss ends the search here only if the
    // item clips.
    if (item->clip() && !inside)
        return nullptr;
    const QList<QQuickItem *> children = paintOrder(item);
    for (auto child = children.rbegin(); child != children.rend(); ++child) {
        if (QQuickItem *hit = topmostAt(*child, windowPoint, isSkipped))
            return hit;
    }
    return inside && item->acceptedMouseButtons() != Qt::NoButton ? item : nullptr;
}

} // namespace

View::View(QQuickItem *parent) : QQuickItem(parent) {}

View::~View()
{
    stopTasks(this);
}

void View::setActive(bool active)
{
    if (m_active == active)
        return;
    m_active = active;
    setVisible(active);
    emit activeChanged();
}

void View::destroy()
{
    if (m_destroyed)
        return;
    m_destroyed = true;
    setActive(false);
    destroyItem(this);
}

void View::destroyNow()
{
    // No early return as in destroy(): a view queued there arrives here with the flag already set.
    m_destroyed = true;
    setActive(false);
    // Must come before the deletion, since virtual calls from the destructor wouldn't reach a
    // derived class.
    leave(this);
    Detail::deleteView(this);
}

void View::setFrames(bool on)
{
    if (m_frames == on)
        return;
    m_frames = on;
    if (on && m_live)
        FrameLoop::instance().everyFrame(this, [this](double seconds) { frame(seconds); });
    else if (!on)
        FrameLoop::instance().stopEveryFrame(this);
}

void View::componentComplete()
{
    QQuickItem::componentComplete();
    m_complete = true;
    created();
    updateLive();
}

// While a screen is being destroyed over several frames, its remaining parts still get new sizes.
void View::geometryChange(const QRectF &newGeometry, const QRectF &oldGeometry)
{
    QQuickItem::geometryChange(newGeometry, oldGeometry);
    if (newGeometry.size() != oldGeometry.size() && !m_destroyed)
        resized();
}

void View::itemChange(ItemChange change, const ItemChangeData &data)
{
    QQuickItem::itemChange(change, data);
    // Reports the visibility including ancestors, so hiding a parent gets here, too.
    if (change == ItemVisibleHasChanged)
        updateLive();
}

void View::updateLive()
{
    const bool live = m_complete && isVisible();
    if (live == m_live)
        return;
    // Set before the hooks, so that one that changes the visibility again is compared with the new
    // state.
    m_live = live;
    if (live) {
        if (m_frames)
            FrameLoop::instance().everyFrame(this, [this](double seconds) { frame(seconds); });
        // Hiding the view before the next frame stops this task with m_started still false, so the
        // next showing tries again.
        if (!m_started)
            startTask(this, startInNextFrame());
        enabled();
    } else {
        FrameLoop::instance().stopEveryFrame(this);
        stopTasks(this);
        disabled();
    }
}

Task<> View::startInNextFrame()
{
    co_await nextFrame();
    m_started = true;
    started();
}

// Calls destroyed() on all views in an item while they are still complete.
void View::leave(QQuickItem *root)
{
    const auto tell = [](const auto &self, QQuickItem *item) -> void {
        for (QQuickItem *child : item->childItems())
            self(self, child);
        // m_complete lets destroyed() run only once per view. Clearing it makes updateLive() see
        // the view as not live, whatever its visibility, so a live view gets disabled() first.
        if (auto *view = qobject_cast<View *>(item); view && view->m_complete) {
            view->m_destroyed = true;
            view->m_complete = false;
            view->updateLive();
            view->destroyed();
        }
    };
    tell(tell, root);
}

void View::destroyWaiting()
{
    // Emptied first, because a destroyed() hook may call destroyItem() and grow the list; such
    // items wait for the next call.
    const auto items = std::exchange(waitingForDestruction(), {});
    for (const auto &item : items)
        destroyItemNow(item);
}

bool View::anyWaitsForDestruction()
{
    return !waitingForDestruction().empty();
}

QQuickItem *createItem(const QString &templatePath, QQuickItem *parent, const QVariantMap &properties)
{
    QQmlComponent *component = templateFor(templatePath);
    if (!component->isReady()) {
        logError(QStringLiteral("The template %1 is broken: %2").arg(templatePath, component->errorString()));
        return nullptr;
    }
    QObject *object = component->beginCreate(Stage::instance().qmlEngine()->rootContext());
    auto *item = qobject_cast<QQuickItem *>(object);
    if (!item) {
        logError(QStringLiteral("The template %1 makes no item: %2").arg(templatePath, component->errorString()));
        component->completeCreate();
        delete object;
        return nullptr;
    }
    // Between beginCreate() and completeCreate(), so that created() already finds the properties
    // and the parent.
    component->setInitialProperties(item, properties);
    item->setProperty(MadeAlone, true);
    item->setParent(parent);
    item->setParentItem(parent);
    component->completeCreate();
    return item;
}

void destroyItem(QQuickItem *item)
{
    if (!item)
        return;
    waitingForDestruction().emplace_back(item);
    FrameLoop::instance().wake();
}

void destroyItemNow(QQuickItem *item)
{
    if (auto *view = qobject_cast<View *>(item)) {
        view->destroyNow();
    } else if (item) {
        View::leave(item);
        Detail::deleteView(item);
    }
}

// Collects items that were created separately, by createItem(), a Loader or a Repeater, innermost first.
static void collectParts(const QQuickItem *item, std::vector<QPointer<QQuickItem>> &parts)
{
    for (QQuickItem *child : item->childItems()) {
        collectParts(child, parts);
        // A Loader is recognised as the parent of its content. A Repeater is collected itself,
        // because its delegates are its siblings, not its children.
        if (child->property(MadeAlone).toBool() || item->inherits("QQuickLoader") || child->inherits("QQuickRepeater"))
            parts.emplace_back(child);
    }
}

Task<> destroyItemSlowly(QQuickItem *root)
{
    const QPointer<QQuickItem> item = root;
    std::vector<QPointer<QQuickItem>> parts;
    collectParts(item, parts);
    View::leave(item);
    item->setVisible(false);
    const SlowEnd end(item);
    parts.push_back(item);
    QElapsedTimer inFrame;
    inFrame.start();
    int taken = 0;
    // With makingMilliseconds at 6, the frame is over once 2 ms have passed, or at every 24th part
    // when steps are counted.
    const auto isFrameOver = [&] {
        constexpr int PartsPerMillisecond = 4;
        // Uses only a third of the time, because the scene graph has work to do for each part, too.
        return countsMakingSteps ? ++taken % (PartsPerMillisecond * makingMilliseconds) == 0
                                 : inFrame.elapsed() * 3 >= makingMilliseconds;
    };
    for (const QPointer<QQuickItem> &part : parts) {
        // The root comes last and waits for a new frame; deleting it deletes whatever is left in
        // it.
        if (isFrameOver() || part == item) {
            co_await nextFrame();
            inFrame.start();
        }
        // An inactive Loader gives up its item, so it isn't left holding one that is deleted
        // below.
        if (part && part->parentItem() && part->parentItem()->inherits("QQuickLoader"))
            part->parentItem()->setProperty("active", false);
        if (part && part->inherits("QQuickRepeater"))
            part->setProperty("model", 0); // the Repeater itself is deleted with its parent
        else
            Detail::deleteView(part);
    }
}

void setSiblingIndex(QQuickItem *item, int index)
{
    QList<QQuickItem *> siblings = item->parentItem()->childItems();
    // Positions count without the item itself: moving a in a, b, c to index 1 leaves b, c and
    // stacks it after b, giving b, a, c. Larger indexes end up last.
    siblings.removeOne(item);
    if (siblings.isEmpty())
        return;
    if (index <= 0)
        item->stackBefore(siblings.first());
    else
        item->stackAfter(siblings.at(std::min(index, int(siblings.size())) - 1));
}

void moveToFront(QQuickItem *item)
{
    setSiblingIndex(item, std::numeric_limits<int>::max());
}

QList<QQuickItem *> paintOrder(const QQuickItem *parent)
{
    QList<QQuickItem *> children = parent->childItems();
    // Equal z keeps the child order, in which later siblings are drawn on top; hence the stable
    // sort.
    const auto isBelow = [](auto *a, auto *b) { return a->z() < b->z(); };
    // They usually are sorted, and this runs for every tap.
    if (!std::is_sorted(children.cbegin(), children.cend(), isBelow))
        std::stable_sort(children.begin(), children.end(), isBelow);
    return children;
}

QQuickItem *topmostAt(QPointF windowPoint, const std::function<bool(const QQuickItem *)> &isSkipped)
{
    return topmostAt(Stage::instance().window()->contentItem(), windowPoint, isSkipped);
}

} // namespace Engine
