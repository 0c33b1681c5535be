#pragma once

#include "Store/ShopManager.h"
#include "Tabs/ScreenPanel.h"

namespace Pelmora {

// The shop as a page of the main menu.
class ShopPanel : public ScreenPanel
{
    Q_OBJECT

public:
    explicit ShopPanel(ShopManager &shop);

    void OpenPanel() override;
    void ClosePanel() override;

private:
    ShopManager &m_shop;
};

} // namespace Pelmora
