#pragma once

#include "Core/Popups/SimplePopup.h"

namespace Pelmora {

// Tells the player on the event's own page that the event is over. Template "LiveEvents/EndOfEventPopup".
class EndOfEventPopup : public SimplePopup
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString title MEMBER m_title NOTIFY changed)
    Q_PROPERTY(bool isNextOpen MEMBER m_isNextOpen NOTIFY changed)

public:
    using SimplePopup::SimplePopup;

    void Initialize(const QString &gameName, bool isNextOpen, std::function<void()> closeEventCallback);
    Q_INVOKABLE void CloseEvent();

signals:
    void changed();

protected:
    void CloseClicked() override { CloseEvent(); }

private:
    QString m_title;
    bool m_isNextOpen = false;
    std::function<void()> m_closeEvent;
};

} // namespace Pelmora
