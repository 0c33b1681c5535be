#pragma once

#include "Core/Core.h"
#include "Engine/Service.h"
#include "Engine/Task.h"

#include <QHash>
#include <QQuickItem>
#include <QtQml/qqmlregistration.h>

namespace Pelmora {

// The place of each button of an event or offer. The buttons appear in the order in which their services answer, so the
// places of the last run are kept for them.
class EventButtonPlaces : public Service<EventButtonPlaces>
{
public:
    EventButtonPlaces();

    QHash<QString, int> places;
};

// Lays out the menu's buttons of events and offers: `meta` from the left, `merchandise` from the right, on as many
// lines as they need. No button moves when another one appears or disappears.
class EventButtons : public QQuickItem
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QQuickItem *meta MEMBER m_meta)
    Q_PROPERTY(QQuickItem *merchandise MEMBER m_merchandise)
    Q_PROPERTY(bool mirrored MEMBER m_isMirrored NOTIFY changed)

public:
    using QQuickItem::QQuickItem;

signals:
    void changed();

protected:
    void componentComplete() override;
    void geometryChange(const QRectF &newGeometry, const QRectF &oldGeometry) override;
    void updatePolish() override;

private:
    void put(QQuickItem *button, int place);
    Task<> keepPlaces();

    QQuickItem *m_meta = nullptr;
    QQuickItem *m_merchandise = nullptr;
    bool m_isMirrored = false;
    QStringList m_shown;
    TaskHandle m_keeping;
};

} // namespace Pelmora
