#pragma once

#include "Tabs/Panel.h"

namespace Pelmora {

// The menu itself. It is always below the other pages, so there is nothing to show or to hide.
class HomePanel : public Panel
{
    Q_OBJECT

public:
    HomePanel() : Panel(PanelType::home, {0, QStringLiteral("UI/home"), QStringLiteral("tab_home")}) {}

    void OpenPanel() override
    {
        m_isOpen = true;
        opened();
    }
    void ClosePanel() override
    {
        m_isOpen = false;
        emit OnPanelClose();
    }
    bool IsPanelOpen() const override { return m_isOpen; }

private:
    bool m_isOpen = true;
};

} // namespace Pelmora
