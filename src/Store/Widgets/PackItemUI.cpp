#include "Store/Widgets/PackItemUI.h"

#include "Engine/Texts.h"

#include <cmath>

namespace Pelmora {

int PackItemUI::amountWithBonus() const
{
    if (!entry().discountEnabled || entry().isRewardedAd())
        return 0;
    return int(std::nearbyint(float(amount()) * (1 + float(entry().discountPercentage) / 100)));
}

QString PackItemUI::bonusText() const
{
    if (amountWithBonus() == 0)
        return {};
    const auto plus = [](int number) { return QStringLiteral("+%1").arg(number); };
    if (entry().isOnSale)
        return text(QStringLiteral("hard_currency_sale_description")).replace("%X%", plus(entry().discountPercentage));
    return fill(text(QStringLiteral("first_purchase_label")), "X", amountWithBonus() - amount());
}

} // namespace Pelmora
