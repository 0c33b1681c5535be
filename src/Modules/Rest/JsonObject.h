#pragma once

#include "Engine/Json.h"

namespace Vantigo::inline Core {

QByteArray indentedJson(QByteArrayView compact, int spaces); // members keep their order, and numbers their digits

// A record whose text is its JSON, laid out for people:
//
//     struct Offer : JsonObject<Offer> { QString name; FIELDS(name) };
template<typename Record>
struct JsonObject
{
    QString ToString() const
    {
        return QString::fromUtf8(indentedJson(Engine::toJson(static_cast<const Record &>(*this)), 2));
    }
};

} // namespace Vantigo::inline Core
