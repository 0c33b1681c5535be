#pragma once

#include "Core/Core.h"
#include "Engine/Task.h"

#include <QHash>
#include <QObject>
#include <QPointer>
#include <QQuickItem>

namespace Pelmora {

// Popups and panels that are made when they are first asked for. One that stays switched off or empty for 15 seconds is
// destroyed and made anew at the next request: ask each time, or hold it in a QPointer. The registry looks after that
// by itself while its owner keeps it.
class UIElements : public QObject
{
    Q_OBJECT

public:
    using QObject::QObject;

    // Made from the template "Feature/Name" below the parent (the popup layer when none is given), and brought to the
    // front. Null when the template is broken.
    QQuickItem *GetObjById(const QString &id, const QString &templatePath, QQuickItem *parent = nullptr);
    template<typename T>
    T *GetObjById(const QString &id, const QString &templatePath, QQuickItem *parent = nullptr)
    {
        return qobject_cast<T *>(GetObjById(id, templatePath, parent));
    }

    // The same, made a little in each frame: for a screen that comes from behind another.
    Task<QQuickItem *> GetObjByIdSlowly(QString id, QString templatePath);

    void Update(); // looks for objects whose time is over

private:
    struct Entry
    {
        QPointer<QQuickItem> object;
        double inUseAt = 0;
    };

    QQuickItem *findAgain(const QString &id);
    void keep(const QString &id, QQuickItem *made);
    Task<> watch();

    QHash<QString, Entry> m_entries;
    bool m_watching = false;
};

} // namespace Pelmora
