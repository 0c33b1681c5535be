#pragma once

#include "Core/Popups/SimplePopup.h"

namespace Pelmora {

// Tells the player that lives are unlimited for some time. Template "Core/UnlimitedLivesPopup".
class UnlimitedLivesPopup : public SimplePopup
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QQuickItem *acceptButton MEMBER m_acceptButton)

public:
    using SimplePopup::Show;
    using SimplePopup::SimplePopup;

    void Show(std::function<void()> callback)
    {
        HideThenRun(m_acceptButton, std::move(callback));
        Show();
    }

private:
    QQuickItem *m_acceptButton = nullptr;
};

} // namespace Pelmora
