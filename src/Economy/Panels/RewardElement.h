#pragma once

#include "Core/PelResource.h"
#include "Engine/View.h"

#include <QtQml/qqmlregistration.h>

namespace Pelmora {

// A reward on the rewards panel. Animations move its container, while the element itself keeps its place in the layout.
class RewardElement : public View
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QQuickItem *container MEMBER m_container)
    Q_PROPERTY(QString resourceId READ resourceId NOTIFY changed)
    Q_PROPERTY(int amount READ amount NOTIFY changed)

public:
    using View::View;

    void Setup(const PelResource &resource); // the container is hidden at first
    void EnableContainer();
    void HideContainer(double delay); // moves up and fades out

    QQuickItem *Container() const { return m_container; }
    QString resourceId() const { return m_resource.id; }
    int amount() const { return m_resource.amount; }

    Q_INVOKABLE void showInfo();

signals:
    void changed();

private:
    QQuickItem *m_container = nullptr;
    PelResource m_resource;
};

} // namespace Pelmora
