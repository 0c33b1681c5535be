#pragma once

#include "Core/Core.h"
#include "Engine/Task.h"
#include "Engine/View.h"

#include <QtQml/qqmlregistration.h>

namespace Pelmora {

// Animates the change from one picture to the next: the old one shrinks to a card and leaves at the top, the new one
// follows it and opens. Template "Levels/WorldTransition"; it covers everything.
class WorldTransitionController : public View
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QQuickItem *previous MEMBER m_previous)
    Q_PROPERTY(QQuickItem *next MEMBER m_next)
    Q_PROPERTY(QQuickItem *label MEMBER m_label)
    Q_PROPERTY(QString previousId MEMBER m_previousId NOTIFY changed) // of the pictures
    Q_PROPERTY(QString nextId MEMBER m_nextId NOTIFY changed)
    Q_PROPERTY(QString title MEMBER m_title NOTIFY changed)
    Q_PROPERTY(QString name MEMBER m_name NOTIFY changed)
    Q_PROPERTY(bool celebrates MEMBER m_celebrates NOTIFY changed)

public:
    using View::View;

    Task<> ShowTransition(QString previousId, QString nextId, QString title, QString name);

signals:
    void changed();

private:
    QQuickItem *m_previous = nullptr;
    QQuickItem *m_next = nullptr;
    QQuickItem *m_label = nullptr;
    QString m_previousId;
    QString m_nextId;
    QString m_title;
    QString m_name;
    bool m_celebrates = false;
};

} // namespace Pelmora
