#pragma once

#include "Engine/Task.h"

#include <QQuickItem>
#include <QString>

namespace Engine {

// The base of every screen, popup and widget with behaviour. Its QML template defines the layout and assigns the parts
// to properties:
//
//     ResultsScreen { title: titleLabel; shareButton: share; GameText { id: titleLabel } ... }
//
// Show and hide a view with `active`, never with `visible`: a view is live while it and all its ancestors are active.
// Hiding it stops its tasks. To delete a view, call destroy(), not delete.
class View : public QQuickItem
{
    Q_OBJECT
    Q_PROPERTY(bool active READ isActive WRITE setActive NOTIFY activeChanged)

public:
    explicit View(QQuickItem *parent = nullptr);
    ~View() override;

    bool isActive() const { return m_active; }
    bool isActiveInHierarchy() const { return m_live; }
    Q_INVOKABLE void setActive(bool active);

    void destroy(); // at the end of the frame; hidden immediately
    void destroyNow();
    bool isDestroyed() const { return m_destroyed; }

signals:
    void activeChanged();

protected:
    // The lifecycle of a view, in this order; enabled() and disabled() may be called many times.
    virtual void created() {}                 // all its parts exist
    virtual void enabled() {}                 // it became live
    virtual void started() {}                 // before its first frame
    virtual void frame(double /*seconds*/) {} // while live, after setFrames(true)
    virtual void disabled() {}                // it is no longer live; also called before destroyed()
    virtual void destroyed() {}
    virtual void resized() {} // may be called before created(), but never after destroyed()

    void setFrames(bool on); // keeps the frame loop awake: only for views that move all the time

    void componentComplete() override;
    void geometryChange(const QRectF &newGeometry, const QRectF &oldGeometry) override;
    void itemChange(ItemChange change, const ItemChangeData &data) override;

private:
    friend class FrameLoop;
    friend void destroyItemNow(QQuickItem *item);
    friend Task<> destroyItemSlowly(QQuickItem *item);
    static void destroyWaiting();
    static bool anyWaitsForDestruction();
    void updateLive();
    static void leave(QQuickItem *root);
    Task<> startInNextFrame();

    bool m_active = true;
    bool m_live = false;
    bool m_complete = false;
    bool m_started = false;
    bool m_frames = false;
    bool m_destroyed = false;
};

// Creates an item from the template "Feature/Name" (src/Feature/Name.qml) as the last child of a parent. Returns null
// and logs the reason if the template is broken or has another type.
QQuickItem *createItem(const QString &templatePath, QQuickItem *parent, const QVariantMap &properties = {});

template<typename T>
T *createView(const QString &templatePath, QQuickItem *parent, const QVariantMap &properties = {})
{
    return qobject_cast<T *>(createItem(templatePath, parent, properties));
}

void destroyItem(QQuickItem *item); // any kind of item, at the end of the frame
void destroyItemNow(QQuickItem *item);
// For whole screens: destroys some of their parts in each frame.
Task<> destroyItemSlowly(QQuickItem *item);

// The position among siblings; the last one is drawn on top.
void setSiblingIndex(QQuickItem *item, int index);
void moveToFront(QQuickItem *item);

// The children in the order in which they are drawn.
QList<QQuickItem *> paintOrder(const QQuickItem *parent);

// Returns the topmost item that would get a press at a point of the window, or null. Items for which `isSkipped`
// returns true are ignored, along with their children.
QQuickItem *topmostAt(QPointF windowPoint, const std::function<bool(const QQuickItem *)> &isSkipped = {});

// Returns the first child of a type, at any depth.
template<typename T>
T *findChildView(QQuickItem *root)
{
    for (QQuickItem *child : root->childItems()) {
        if (T *found = qobject_cast<T *>(child))
            return found;
        if (T *found = findChildView<T>(child))
            return found;
    }
    return nullptr;
}

} // namespace Engine
