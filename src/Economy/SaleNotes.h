#pragma once

#include "Economy/RewardManager.h"

#include <optional>

namespace Pelmora {

// What was sold, noted when the player said yes. The payment may end in another run, when a sale is over, the offer
// gone or somebody had to allow it: it brings what was sold, not what is on offer by then.
struct SaleNote
{
    QString productId;
    int bonusPercentage = 0;       // on what the catalogue lists
    QList<RewardItemData> rewards; // beside that
    FIELDS(productId, bonusPercentage, rewards)
};

inline const QString SaleNotesKey = QStringLiteral("SoldProducts"); // of the preferences

void noteSale(const SaleNote &sale);             // one for each payment that is open
SaleNote takeSaleNote(const QString &productId); // an empty one when there is none

} // namespace Pelmora
