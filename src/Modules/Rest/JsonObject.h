#pragma once

#include "Engine/Json.h"

namespace Vantigo::inline Core {

QByteArray indentedJson(QByteArrayView compact, int spaces); // keeps the order of members and the digits of numbers

// A record that can be converted to indented JSON:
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
