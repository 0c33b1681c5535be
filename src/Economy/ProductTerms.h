#pragma once

#include "Economy/RewardManager.h"

#include <QHash>

#include <functional>

namespace Pelmora {

// What the features that sell for money know of their products, and the catalogue doesn't. By the catalogue's ids.
struct ProductTerms
{
    struct Booking
    {
        Category category = Category::Shop;
        QStringList boxes; // what the rewards come in; none: the usual one
    };
    QHash<QString, Booking> bookings;

    // What a product would be sold with now. That counts for a payment whose sale this phone never noted, as after a
    // new install.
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
