#pragma once

#include "Core/Widgets/MainMenuButton.h"

#include <QPointer>

namespace Pelmora {

class HardCurrencySaleManager;

// The menu's button that leads to the gem packs while they are on sale.
class HardCurrencySaleShortcut : public QObject
{
    Q_OBJECT

public:
    explicit HardCurrencySaleShortcut(const HardCurrencySaleManager &sale);

private:
    void refresh();

    const HardCurrencySaleManager &m_sale;
    QPointer<MainMenuButton> m_button; // belongs to the menu
};

} // namespace Pelmora
