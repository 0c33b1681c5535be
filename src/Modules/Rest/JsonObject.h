#pragma once

#include "Engine/Json.h"

namespace Vantigo::inline Core {

QString indentJson(QByteArrayView compact); // members keep their order, and numbers their digits

// A record whose text is its JSON, laid out for people:
//
//     struct Offer : JsonObject<Offer> { QString name; FIELDS(name) };
template<typename Record>
struct JsonObject
{
    QString ToString() const { return indentJson(Engine::toJson(static_cast<const Record &>(*this))); }
};

} // namespace Vantigo::inline Core
