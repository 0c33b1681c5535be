#pragma once

#include "Engine/SettingsFile.h"
#include "Platform/CloudEconomy.h"

// What the local cloud economy knows and the local billing store sells.
namespace Pelmora::Platform::Local {

struct CatalogueProduct
{
    QString id;
    QString storeId; // the same in both stores
    double euros = 0;
    bool consumable = true;
    int bonus = 0; // percent more for the money than in the smallest pack
    QList<ItemQuantity> rewards;
    FIELDS(id, storeId, euros, consumable, bonus, rewards)
};

struct Catalogue
{
    QStringList currencies;
    QList<CatalogueProduct> products;
    FIELDS(currencies, products)
};

inline Catalogue loadCatalogue()
{
    return readSettingsFile<Catalogue>(QStringLiteral("Catalogue.json"));
}

} // namespace Pelmora::Platform::Local
