#pragma once

#include "Economy/RewardManager.h"

#include <QHash>

#include <functional>

namespace Pelmora {

// Details of products that the catalogue doesn't contain, by catalogue id. Provided by the features that sell them.
struct ProductTerms
{
    struct Booking
    {
        Category category = Category::Shop;
        QStringList boxes; // the boxes that the rewards appear in; empty = the default one
    };
    QHash<QString, Booking> bookings;

    // What the product would include if it were sold now. Used for payments whose sale wasn't noted on this phone, for
    // example after a reinstallation.
    std::function<int(const QString &productId)> bonusPercentage = [](const QString &) { return 0; };
    std::function<QList<RewardItemData>(const QString &productId)> alsoSold = [](const QString &) {
        return QList<RewardItemData>();
    };
};

inline ProductTerms &productTerms()
{
    static ProductTerms terms;
    return terms;
}

} // namespace Pelmora
