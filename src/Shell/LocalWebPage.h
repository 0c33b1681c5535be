#pragma once

#include "Core/Popups/SimplePopup.h"
#include "Engine/Task.h"

namespace Pelmora {

// On a desktop the game itself shows the page that a phone's web view would, as far as simple HTML goes. Template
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

    void Open(const QString &address); // ends itself when it is closed

signals:
    void changed();

private:
    Task<> load(QString address);

    QString m_host;
    QString m_html;
    bool m_loading = true;
};

} // namespace Pelmora
