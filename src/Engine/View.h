#pragma once

#include "Engine/Task.h"

#include <QQuickItem>
#include <QString>

namespace Engine {

// The base of every screen, popup and widget with behaviour. Its template is a QML file that sets the layout and hands
// over the parts as properties:
//
//     ResultsScreen { title: titleLabel; shareButton: share; GameText { id: titleLabel } ... }
//
// Switch a view on and off by `active`, never by `visible`: a view is live while it and all above it are active.
// Tasks that it owns stop when it is switched off. End a view with destroy(), not with delete.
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

    void destroy(); // at the end of the frame; it is switched off at once
    void destroyNow();
    bool isDestroyed() const { return m_destroyed; }

signals:
    void activeChanged();

protected:
    // The life of a view, in this order; enabled and disabled may come many times.
    virtual void created() {}                 // its parts are in place
    virtual void enabled() {}                 // it went live
    virtual void started() {}                 // before its first frame
    virtual void frame(double /*seconds*/) {} // while live, after setFrames(true)
    virtual void disabled() {}                // it is live no more; comes before destroyed as well
    virtual void destroyed() {}
    virtual void resized() {} // also before `created`, never after `destroyed`

    void setFrames(bool on); // keeps the loop awake: for views that truly move all the time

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

// Creates an item from the template "Feature/Name" (src/Feature/Name.qml) as the last child of a parent. Null, with the
// reason in the log, when the template is broken or of another type.
QQuickItem *createItem(const QString &templatePath, QQuickItem *parent, const QVariantMap &properties = {});

template<typename T>
T *createView(const QString &templatePath, QQuickItem *parent, const QVariantMap &properties = {})
{
    return qobject_cast<T *>(createItem(templatePath, parent, properties));
}

void destroyItem(QQuickItem *item); // of any kind, at the end of the frame
void destroyItemNow(QQuickItem *item);
// For whole screens: their parts go first, some in each frame.
Task<> destroyItemSlowly(QQuickItem *item);

// Places among siblings: the last is drawn on top.
void setSiblingIndex(QQuickItem *item, int index);
void moveToFront(QQuickItem *item);

// The children as they are drawn, one over the other.
QList<QQuickItem *> paintOrder(const QQuickItem *parent);

// The top-most item that would take a press at a point of the window, or null. Items that `isSkipped` names are looked
// through, with all in them.
QQuickItem *topmostAt(QPointF windowPoint, const std::function<bool(const QQuickItem *)> &isSkipped = {});

// The first child of a type, at any depth.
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
