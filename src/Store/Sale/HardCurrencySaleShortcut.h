#pragma once

#include "Core/Widgets/MainMenuButton.h"

#include <QPointer>

namespace Pelmora {

class HardCurrencySaleManager;

// A button in the menu that leads to the gem packs during a sale.
class HardCurrencySaleShortcut : public QObject
{
    Q_OBJECT

public:
    explicit HardCurrencySaleShortcut(const HardCurrencySaleManager &sale);

private:
    void refresh();

    const HardCurrencySaleManager &m_sale;
    QPointer<MainMenuButton> m_button; // owned by the menu
};

} // namespace Pelmora
