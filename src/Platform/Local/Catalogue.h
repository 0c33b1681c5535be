#pragma once

#include "Engine/SettingsFile.h"
#include "Platform/CloudEconomy.h"

// The products of the local cloud economy and the local billing store.
namespace Pelmora::Platform::Local {

struct CatalogueProduct
{
    QString id;
    QString storeId; // same id in both stores
    double euros = 0;
    bool consumable = true;
    int bonus = 0; // how much more it gives for the money than the smallest pack, in percent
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
