#pragma once

#include "Economy/RewardManager.h"

#include <optional>

namespace Pelmora {

// What was sold, noted when the player confirmed the purchase. The payment may be completed in a later run, when the
// sale or offer has ended. The player still gets what they bought, not what is on offer by then.
struct SaleNote
{
    QString productId;
    int bonusPercentage = 0;       // on the rewards in the catalogue
    QList<RewardItemData> rewards; // in addition to those in the catalogue
    FIELDS(productId, bonusPercentage, rewards)
};

inline const QString SaleNotesKey = QStringLiteral("SoldProducts"); // in the preferences

void noteSale(const SaleNote &sale);             // one for each open payment
SaleNote takeSaleNote(const QString &productId); // an empty note if there is none

} // namespace Pelmora
