#pragma once

#include "Core/Core.h"
#include "Engine/View.h"

#include <QColor>
#include <QtQml/qqmlregistration.h>

namespace Pelmora {

// A bubble with a short explanation over the screen.
class DIPPopup : public View
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString message MEMBER m_message NOTIFY changed)
    Q_PROPERTY(QColor backgroundColor MEMBER m_backgroundColor NOTIFY changed)

public:
    using View::View;

    DIPPopup *SetPosition(QPointF middle); // on the canvas
    DIPPopup *SetBackgroundColor(const QColor &colour);

signals:
    void changed();

private:
    QString m_message;
    QColor m_backgroundColor;
};

namespace DIPManager {

DIPPopup *ShowPopup(const QString &message, QSizeF size); // in the middle of the screen, white on grey
void ClosePopups();

} // namespace DIPManager

} // namespace Pelmora
