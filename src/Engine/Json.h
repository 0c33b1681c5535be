#pragma once

#include "Engine/OrderedMap.h"
#include "Engine/Record.h"

#include <QByteArray>
#include <QString>

#include <optional>

// Records, numbers, texts, dates, enumerations, lists, maps and pointers to and from JSON in UTF-8.
//
// Writing is compact, in field order, without building a tree; 64-bit integers are exact, floats are written with the
// digits of single precision, enumerations as their number, absent pointers and null texts as null. Map keys are texts,
// whole numbers, dates or the names of an enumeration (which must be known to Qt: Q_ENUM or Q_ENUM_NS).
//
// Reading starts from the value as it is given, so members that the text lacks keep their defaults; unknown members are
// skipped. Numbers may stand as text. An explicit null empties a text, list, map or pointer and leaves a number alone.
namespace Engine {

struct JsonOptions
{
    bool ignoreCase = false; // match member names without regard to case
};

struct JsonResult
{
    QString error; // empty when all went well; says what and where otherwise
    explicit operator bool() const { return error.isEmpty(); }
};

// A piece of JSON text kept as it stands, for values whose type is not known yet.
struct RawJson
{
    QByteArray text;
    bool operator==(const RawJson &) const = default;
};

template<typename T>
QByteArray toJson(const T &value);

// On an error the value may be half read: read into a fresh one, or use parseJson.
template<typename T>
JsonResult readJson(QByteArrayView text, T &value, JsonOptions options = {});

template<typename T>
std::optional<T> parseJson(QByteArrayView text, JsonOptions options = {}); // logs nothing; empty on an error

} // namespace Engine

#include "Engine/JsonReading.h"
#include "Engine/JsonWriting.h"
