#pragma once

#include "Engine/OrderedMap.h"
#include "Engine/Record.h"

#include <QByteArray>
#include <QString>

#include <optional>

// Converts records, numbers, strings, dates, enums, lists, maps and pointers to and from JSON in UTF-8.
//
// Writing is compact, in field order, without building a tree. 64-bit integers are exact, floats have the digits of
// single precision, enums are written as numbers, absent pointers and null strings as null. Map keys can be strings,
// integers, dates or enum names (the enum needs Q_ENUM or Q_ENUM_NS).
//
// Reading changes only the members that the JSON contains, so the others keep their defaults. Unknown members are
// skipped. Numbers may be written as strings. An explicit null clears a string, list, map or pointer, and leaves a
// number unchanged.
namespace Engine {

struct JsonOptions
{
    bool ignoreCase = false; // ignore case in member names
};

struct JsonResult
{
    QString error; // empty on success; otherwise what is wrong, and where
    explicit operator bool() const { return error.isEmpty(); }
};

// JSON text that is stored unparsed, for values whose type isn't known yet.
struct RawJson
{
    QByteArray text;
    bool operator==(const RawJson &) const = default;
};

template<typename T>
QByteArray toJson(const T &value);

// After an error the value may be partly filled: read into a new one, or use parseJson().
template<typename T>
JsonResult readJson(QByteArrayView text, T &value, JsonOptions options = {});

template<typename T>
std::optional<T> parseJson(QByteArrayView text, JsonOptions options = {}); // empty on an error, which isn't logged

} // namespace Engine

#include "Engine/JsonReading.h"
#include "Engine/JsonWriting.h"
