#pragma once

#include "Core/Core.h"
#include "Engine/Task.h"

#include <QHash>
#include <QObject>
#include <QPointer>
#include <QQuickItem>

namespace Pelmora {

// Creates popups and panels on first use. One that is switched off or empty for 15 seconds is destroyed, and created
// again at the next request: so request it each time, or keep it in a QPointer.
class UIElements : public QObject
{
    Q_OBJECT

public:
    using QObject::QObject;

    // Returns the object with this id. If needed, creates it from the template "Feature/Name" in the parent (by default
    // the popup layer). Moves it to the front. Returns null if the template is broken.
    QQuickItem *GetObjById(const QString &id, const QString &templatePath, QQuickItem *parent = nullptr);
    template<typename T>
    T *GetObjById(const QString &id, const QString &templatePath, QQuickItem *parent = nullptr)
    {
        return qobject_cast<T *>(GetObjById(id, templatePath, parent));
    }

    // The same, but spread over several frames: for a screen that is prepared while another one hides it.
    Task<QQuickItem *> GetObjByIdSlowly(QString id, QString templatePath);

    void Update(); // destroys objects that weren't used for too long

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
