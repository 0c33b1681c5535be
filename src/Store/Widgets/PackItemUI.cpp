/*
 * Works out a gem pack's amount with its bonus and the label for it.
 */
#include "Store/Widgets/PackItemUI.h"

#include "Engine/Texts.h"
#include "Engine/WrittenNumbers.h"

#include <cmath>

namespace Pelmora {

int PackItemUI::amountWithBonus() const
{
    if (!entry().discountEnabled || entry().isRewardedAd())
        return 0;
    // 100 gems with 25 percent give 125. Halves go to the even number by default: 50 gems give
    // 62.5, so 62, and the label below says 12.
    return int(std::nearbyint(float(amount()) * (1 + float(entry().discountPercentage) / 100)));
}

QString PackItemUI::bonusText() const
{
    if (amountWithBonus() == 0)
        return {};
    if (entry().isOnSale)
        return text(QStringLiteral("hard_currency_sale_description"))
            .replace("%X%", writtenPercentGain(entry().discountPercentage));
    return fillGain(text(QStringLiteral("first_purchase_label")), "X", amountWithBonus() - amount());
}

} // namespace Pelmora
