/*
 * Converts C++ values to JSON by choosing the form of each type at compile time. toJson() creates
 * a JsonWriter and passes it to writeValue(), which writes simple values directly and calls itself
 * for the items of lists, maps and pointers. For a record, visitFields() calls JsonFieldWriter
 * with each name and field, and that calls writeValue() again. All these calls share one writer,
 * so the output appears in the order of the visits.
 */
#pragma once

#include "Engine/DateTime.h"
#include "Engine/Json.h"
#include "Engine/JsonTypes.h"

#include <QVariant>

#include <concepts>
#include <cstring>

namespace Engine {

// Writes values into one growing buffer. Each item and member is followed by a comma; the closing bracket replaces the
// last one.
class JsonWriter
{
public:
    JsonWriter() { grow(256); }

    void open(char bracket) { append(bracket); }
    void close(char bracket);
    void comma() { append(','); }
    void name(std::string_view plainName); // a field's name, which needs no escaping
    void colon() { append(':'); }

    void write(bool value);
    void write(float value);
    void write(double value);
    void write(qint64 value);
    void write(quint64 value);
    void write(const QString &value);
    void write(const DateTime &value);
    void write(const RawJson &value);
    void write(const QVariant &value);
    void writeNull();

    // Also writes the contents of ordinary texts. A null key becomes "", whereas write() turns a
    // null text into null.
    void writeKey(const QString &key);
    // A date is already written as a quoted string, which is what a member name must be.
    void writeKey(const DateTime &key) { write(key); }
    void writeKey(qint64 key);
    void writeKey(qint64 key, const QMetaEnum &names);

    QByteArray take();

private:
    void append(char c)
    {
        reserve(1);
        *m_at++ = c;
    }
    void append(std::string_view text);
    // Afterwards, size bytes may be written at m_at without further checks. Pointers into the
    // buffer taken earlier may no longer be valid.
    void reserve(qsizetype size)
    {
        if (m_end - m_at < size)
            grow(size);
    }
    void grow(qsizetype size);
    template<typename Real>
    void writeReal(Real value);

    // Its size is the room available, not the length of the text: only the bytes before m_at have
    // been written.
    QByteArray m_text;
    char *m_at = nullptr;
    char *m_end = nullptr;
};

// Declared ahead because writeValue() and JsonFieldWriter use each other.
template<typename T>
void writeValue(JsonWriter &writer, const T &value);

struct JsonFieldWriter
{
    JsonWriter &writer;

    template<typename Field>
    void operator()(std::string_view name, const Field &field)
    {
        writer.name(name);
        writeValue(writer, field);
        writer.comma();
    }
};

template<typename T>
void writeValue(JsonWriter &writer, const T &value)
{
    // The order of the branches matters: bool also satisfies std::unsigned_integral and would be
    // written as a number if it weren't caught first. Enums are written as numbers here, but by
    // name as map keys.
    if constexpr (std::is_enum_v<T>) {
        writer.write(qint64(value));
    } else if constexpr (std::is_same_v<T, bool>) {
        writer.write(value);
    } else if constexpr (std::signed_integral<T>) {
        // The cast picks one overload; a plain int would convert equally well to several of them
        // and be ambiguous.
        writer.write(qint64(value));
    } else if constexpr (std::unsigned_integral<T>) {
        writer.write(quint64(value));
    } else if constexpr (std::is_same_v<T, QVariantMap> || std::is_same_v<T, QVariantList>) {
        // Goes through QVariant, whose overload handles nested maps and lists of mixed types at
        // run time.
        writer.write(QVariant(value));
    } else if constexpr (JsonTypes::isList<T>) {
        writer.open('[');
        for (const typename T::value_type &item : value) {
            writeValue(writer, item);
            writer.comma();
        }
        writer.close(']');
    } else if constexpr (JsonTypes::isMap<T>) {
        writer.open('{');
        for (const auto &[key, item] : value) {
            using Key = std::remove_cvref_t<decltype(key)>;
            if constexpr (std::is_enum_v<Key>)
                writer.writeKey(qint64(key), QMetaEnum::fromType<Key>());
            else if constexpr (std::integral<Key>)
                writer.writeKey(qint64(key));
            else
                writer.writeKey(key);
            writer.colon();
            writeValue(writer, item);
            writer.comma();
        }
        writer.close('}');
    } else if constexpr (JsonTypes::isPointer<T>) {
        // An absent value still appears, as null, because the name or comma around it is written
        // by the caller.
        if (value)
            writeValue(writer, *value);
        else
            writer.writeNull();
    } else if constexpr (JsonTypes::Record<T>) {
        writer.open('{');
        // The shared visitFields() isn't const because reading uses it too; writing changes nothing.
        const_cast<T &>(value).visitFields(JsonFieldWriter{writer});
        writer.close('}');
    } else if constexpr (requires { writer.write(value); }) {
        writer.write(value);
    } else {
        // The condition depends on T, so it fails only when this branch is instantiated for a
        // type, not whenever the header is included.
        static_assert(JsonTypes::unsupported<T>, "This type has no JSON form: give it FIELDS(...)");
    }
}

template<typename T>
QByteArray toJson(const T &value)
{
    JsonWriter writer;
    writeValue(writer, value);
    return writer.take();
}

} // namespace Engine
