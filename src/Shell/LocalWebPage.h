#pragma once

#include "Core/Popups/SimplePopup.h"
#include "Engine/Task.h"

namespace Pelmora {

// On a desktop, shows the pages that a phone would open in a web view; supports only simple HTML. Template
// "Shell/LocalWebPage".
class LocalWebPage : public SimplePopup
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString host MEMBER m_host NOTIFY changed)
    Q_PROPERTY(QString html MEMBER m_html NOTIFY changed)
    Q_PROPERTY(bool loading MEMBER m_loading NOTIFY changed)

public:
    using SimplePopup::SimplePopup;

    void Open(const QString &address); // destroys itself when closed

signals:
    void changed();

private:
    Task<> load(QString address);

    QString m_host;
    QString m_html;
    bool m_loading = true;
};

} // namespace Pelmora
