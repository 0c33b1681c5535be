#pragma once

#include "Store/Widgets/ShopItemUI.h"

namespace Pelmora {

// A pack of gems. Also shows the amount with the bonus for a first purchase or a sale.
class PackItemUI : public ShopItemUI
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(int amount READ amount NOTIFY changed)
    Q_PROPERTY(int amountWithBonus READ amountWithBonus NOTIFY changed) // 0 = no bonus
    Q_PROPERTY(QString bonusText READ bonusText NOTIFY changed)

public:
    using ShopItemUI::ShopItemUI;

private:
    int amount() const { return entry().rewards.isEmpty() ? 0 : entry().rewards.first().amount; }
    int amountWithBonus() const;
    QString bonusText() const;
};

} // namespace Pelmora
