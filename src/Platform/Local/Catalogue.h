#pragma once

#include "Engine/Json.h"
#include "Engine/Texts.h"
#include "Platform/CloudEconomy.h"

// What the local cloud economy knows and the local billing store sells.
namespace Pelmora::Platform::Local {

struct CatalogueProduct
{
    QString id;
    QString storeId; // the same in both stores
    double euros = 0;
    bool consumable = true;
    QList<ItemQuantity> rewards;
    FIELDS(id, storeId, euros, consumable, rewards)
};

struct Catalogue
{
    QStringList currencies;
    QList<CatalogueProduct> products;
    FIELDS(currencies, products)
};

inline Catalogue loadCatalogue()
{
    return Engine::parseJson<Catalogue>(Engine::readAsset(QStringLiteral("Settings/Catalogue.json")))
        .value_or(Catalogue());
}

} // namespace Pelmora::Platform::Local
