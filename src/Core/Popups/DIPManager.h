#pragma once

#include "Core/Core.h"
#include "Engine/View.h"

#include <QColor>
#include <QPointer>
#include <QtQml/qqmlregistration.h>

namespace Pelmora {

// A bubble over the screen with a short explanation.
class DIPPopup : public View
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString message MEMBER m_message NOTIFY changed)
    Q_PROPERTY(QColor backgroundColor MEMBER m_backgroundColor NOTIFY changed)
    Q_PROPERTY(QQuickItem *toast READ toast NOTIFY changed)

public:
    using View::View;

    DIPPopup *SetPosition(QPointF middle); // in canvas coordinates
    DIPPopup *SetBackgroundColor(const QColor &colour);
    DIPPopup *GiveWayTo(QQuickItem *toast); // hides while the toast, which appears in the same place, is shown

signals:
    void changed();

private:
    QQuickItem *toast() const { return m_toast; }

    QString m_message;
    QColor m_backgroundColor;
    QPointer<QQuickItem> m_toast;
};

namespace DIPManager {

DIPPopup *ShowPopup(const QString &message, QSizeF size); // centred on the screen, white on grey
void ClosePopups();

} // namespace DIPManager

} // namespace Pelmora
