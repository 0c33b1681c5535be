/*
 * Fills C++ values from JSON text. readValue() chooses the code for a type at compile time and
 * calls itself for the items of lists, maps and pointers, while JsonReader holds the position and
 * the first error. For records, fieldsOf() builds a table of names, offsets and functions once per
 * type, and each function leads back to readValue(). Errors aren't passed up through these calls:
 * they stay in the reader until readJson() asks finish().
 */
#pragma once

#include "Engine/DateTime.h"
#include "Engine/Json.h"
#include "Engine/JsonTypes.h"

#include <QMetaEnum>

#include <limits>
#include <optional>
#include <span>
#include <string_view>
#include <utility>
#include <vector>

namespace Engine {

class JsonReader;

// One row of a record's table. It holds no type, so the same code can fill any record: the
// function knows what the target is.
struct JsonField
{
    std::string_view name;
    qsizetype offset; // within its record
    void (*read)(JsonReader &, void *target);
};

// Reads values from JSON text one by one. After the first error every call does nothing and every loop ends, so callers
// check only once, with finish().
//
//     for (bool more = reader.enterObject(); more; more = reader.nextMember())
//         reader.key() == "EN" ? reader.read(text) : reader.skipValue();
class JsonReader
{
public:
    explicit JsonReader(QByteArrayView text, JsonOptions options = {});

    bool enterList(); // false if the list is empty or null
    bool nextItem();
    bool enterObject(); // false if the object is empty or null
    bool nextMember();
    QByteArrayView key() const { return m_key; } // valid until the next value is read

    // The first character of the next value, or 0 at the end.
    char peek()
    {
        while (m_at != m_end && (*m_at == ' ' || *m_at == '\n' || *m_at == '\r' || *m_at == '\t'))
            ++m_at;
        // Set after the white space, so that error messages point at the token itself.
        m_token = m_at;
        return m_at == m_end ? '\0' : *m_at;
    }
    bool takeNull();
    void skipValue();

    // Null leaves these unchanged, except strings, which become null.
    void read(bool &value);
    void read(float &value);
    void read(double &value);
    void read(QString &value);
    void read(DateTime &value);
    void read(RawJson &value);
    void readInteger(qint64 &value, qint64 lowest, qint64 highest);
    void readUnsigned(quint64 &value);
    void readEnum(qint64 &value, const QMetaEnum *names, qint64 lowest, qint64 highest); // by number or name
    void readRecord(void *record, std::span<const JsonField> fields);

    bool keyToInteger(qint64 &value, qint64 lowest, qint64 highest);
    bool keyToDate(DateTime &value);
    bool keyToEnum(qint64 &value, const QMetaEnum &names);

    void fail(const char *expected);
    JsonResult finish(); // also fails if anything follows the value

private:
    QByteArrayView takeNumber();
    QByteArrayView takeNumberOrText();
    QByteArrayView takeText();
    QByteArrayView takeEscapedText(const char *start);
    bool takeWord(std::string_view word);
    bool takeKey();
    bool enter(char open, char close);
    template<typename Real>
    void readReal(Real &value);

    // These point into the caller's text, which isn't copied and must outlive the reader.
    const char *m_begin;
    const char *m_at;
    const char *m_token; // start of the current value, for error positions
    const char *m_end;
    JsonOptions m_options;
    int m_depth = 0;
    QByteArrayView m_key;
    // Holds the last text that had escapes. Views returned for such a text are valid only until
    // the next one.
    QByteArray m_unescaped;

    // Also serves as the error flag: null means that all went well so far.
    const char *m_expected = nullptr; // set by the first error
    const char *m_errorAt = nullptr;
    QByteArray m_errorPath;
};

template<typename T>
void readValue(JsonReader &reader, T &value);

struct JsonFieldCollector
{
    const void *record;
    std::vector<JsonField> fields;

    template<typename Field>
    void operator()(std::string_view name, Field &field)
    {
        // The distance from the start of the record is the same in every object of the type, so a
        // table made from one object fits all others. The lambda captures nothing and therefore
        // converts to a plain function pointer.
        fields.push_back({name, reinterpret_cast<const char *>(&field) - static_cast<const char *>(record),
                          [](JsonReader &reader, void *target) { readValue(reader, *static_cast<Field *>(target)); }});
    }
};

// The fields of a record type, collected on first use.
template<typename T>
const std::vector<JsonField> &fieldsOf(T &record)
{
    // Built from whichever record comes first. Only offsets are kept, not its address, so that
    // record may be gone later. This requires that visitFields() names the same fields whatever
    // the record contains.
    static const std::vector<JsonField> fields = [&record] {
        JsonFieldCollector collector{&record, {}};
        record.visitFields(collector);
        return collector.fields;
    }();
    return fields;
}

// Converts the current member name. The key is assigned even if this returns false, so callers
// must check the result before using it.
template<typename Key>
bool keyTo(JsonReader &reader, Key &key)
{
    if constexpr (std::is_same_v<Key, QString>) {
        key = QString::fromUtf8(reader.key());
        return true;
    } else if constexpr (std::is_same_v<Key, DateTime>) {
        return reader.keyToDate(key);
    } else {
        qint64 number = 0;
        bool good = false;
        if constexpr (std::is_enum_v<Key>) {
            static_assert(JsonTypes::isNamedEnum<Key>, "An enumeration needs Q_ENUM or Q_ENUM_NS to be a map key");
            good = reader.keyToEnum(number, QMetaEnum::fromType<Key>());
        } else {
            static_assert(std::integral<Key>, "Map keys are texts, whole numbers, dates or enumerations");
            using Limits = std::numeric_limits<Key>;
            // The limits are passed as qint64, so for an unsigned 64-bit key the highest value is
            // cut to 9223372036854775807. For smaller types it is their own: 255 for quint8.
            good = reader.keyToInteger(number, qint64(Limits::min()),
                                       std::cmp_less(std::numeric_limits<qint64>::max(), Limits::max())
                                           ? std::numeric_limits<qint64>::max()
                                           : qint64(Limits::max()));
        }
        key = static_cast<Key>(number);
        return good;
    }
}

// The order of the branches matters: types with their own read() come first, so a QString isn't
// taken for a list. Those overloads take non-const references, which an int can't bind to as a
// double, so other number types go on to the branches with range limits.
template<typename T>
void readValue(JsonReader &reader, T &value)
{
    if constexpr (requires { reader.read(value); }) {
        reader.read(value);
    } else if constexpr (std::is_enum_v<T>) {
        using Limits = std::numeric_limits<std::underlying_type_t<T>>;
        // Enumerations travel as qint64, which can't hold the upper half of an unsigned 64-bit
        // type.
        static_assert(sizeof(T) < sizeof(qint64) || std::is_signed_v<std::underlying_type_t<T>>);
        // Starts with the current value, so that a null, which leaves the number alone, also
        // leaves the enumeration unchanged.
        qint64 number = qint64(value);
        if constexpr (JsonTypes::isNamedEnum<T>) {
            const QMetaEnum names = QMetaEnum::fromType<T>();
            reader.readEnum(number, &names, Limits::min(), Limits::max());
        } else {
            reader.readEnum(number, nullptr, Limits::min(), Limits::max());
        }
        value = static_cast<T>(number);
    } else if constexpr (std::unsigned_integral<T> && sizeof(T) == sizeof(quint64)) {
        // Separate from the other integers, because values above the highest qint64 need the full
        // unsigned range.
        quint64 number = value;
        reader.readUnsigned(number);
        value = number;
    } else if constexpr (std::integral<T>) {
        qint64 number = value;
        reader.readInteger(number, std::numeric_limits<T>::min(), std::numeric_limits<T>::max());
        value = static_cast<T>(number);
    } else if constexpr (JsonTypes::isList<T>) {
        // A list in the JSON replaces the old content instead of adding to it. Clearing comes
        // first, so null and [] both give an empty list.
        value.clear();
        for (bool more = reader.enterList(); more; more = reader.nextItem()) {
            // A new item each time, so that members missing in one item have their defaults and
            // not the values of the item before.
            typename T::value_type item{};
            readValue(reader, item);
            value.push_back(std::move(item));
        }
    } else if constexpr (JsonTypes::isMap<T>) {
        value.clear();
        for (bool more = reader.enterObject(); more; more = reader.nextMember()) {
            typename T::Entry entry{};
            // The name has to be converted before the value is read, because reading the value may
            // overwrite it.
            if (!keyTo(reader, entry.first))
                return;
            readValue(reader, entry.second);
            value.insert(entry.first, std::move(entry.second));
        }
    } else if constexpr (JsonTypes::isPointer<T>) {
        if (reader.takeNull()) {
            value.reset();
            return;
        }
        // An existing object is kept and filled in place, so members that the JSON doesn't mention
        // keep their values, and other holders of the same shared pointer see the change. Only an
        // empty pointer gets a new object.
        if (!value) {
            if constexpr (requires { value.emplace(); })
                value.emplace();
            else
                value = std::make_shared<typename T::element_type>();
        }
        readValue(reader, *value);
    } else if constexpr (JsonTypes::Record<T>) {
        reader.readRecord(&value, fieldsOf(value));
    } else {
        // Depends on T, so it stops the build only for a type that really reaches this branch.
        static_assert(JsonTypes::unsupported<T>, "This type has no JSON form: give it FIELDS(...)");
    }
}

template<typename T>
JsonResult readJson(QByteArrayView text, T &value, JsonOptions options)
{
    JsonReader reader(text, options);
    readValue(reader, value);
    // No check is needed before this: after an error in readValue(), finish() reports that one,
    // and otherwise it looks for text after the value.
    return reader.finish();
}

template<typename T>
std::optional<T> parseJson(QByteArrayView text, JsonOptions options)
{
    // Starts with a default value for the members that the JSON leaves out. If reading fails
    // halfway, the partly filled value is dropped, so callers get all or nothing.
    std::optional<T> value(std::in_place);
    if (!readJson(text, *value, options))
        value.reset();
    return value;
}

} // namespace Engine
