#pragma once

#include "Core/Popups/SimplePopup.h"

namespace Pelmora {

// The content of a popup with a single message. All texts are keys. Without `refuse` there is only one button.
struct Notice
{
    const char *icon;
    const char *title;
    const char *message;
    const char *accept = "ok";
    const char *refuse = "";
};

// A popup with one message and up to two answers. Template "Shell/NoticePopup". Usually you should call showNotice()
// instead.
class NoticePopup : public SimplePopup
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString icon MEMBER m_icon NOTIFY changed)
    Q_PROPERTY(QString title MEMBER m_title NOTIFY changed)
    Q_PROPERTY(QString message MEMBER m_message NOTIFY changed)
    Q_PROPERTY(QString accept MEMBER m_accept NOTIFY changed)
    Q_PROPERTY(QString refuse MEMBER m_refuse NOTIFY changed)

public:
    using SimplePopup::SimplePopup;

    void Ask(const Notice &notice, std::function<void()> accepted = {}, std::function<void()> refused = {});
    Q_INVOKABLE void answer(bool accepted); // closing the popup counts as refusing

signals:
    void changed();

protected:
    void CloseClicked() override { answer(false); }

private:
    QString m_icon;
    QString m_title;
    QString m_message;
    QString m_accept;
    QString m_refuse;
    std::function<void()> m_accepted;
    std::function<void()> m_refused;
};

// Shows the notice over the current screen, unless the same one is already open.
void showNotice(const Notice &notice, std::function<void()> accepted = {}, std::function<void()> refused = {});

} // namespace Pelmora
