/*
 * Produces JSON text by writing through a raw pointer, m_at, into the storage of m_text. Each
 * method first reserves the most bytes it can need, or goes through append(), which does so
 * itself; only then may it write. Growing can move the storage, so a pointer into the buffer is
 * good only until the next reservation. take() ends the document by cutting off the unused rest
 * and handing over the buffer.
 */
#include "Engine/JsonWriting.h"

#include "Engine/JsonScan.h"

#include <QStringConverter>

#include <charconv>
#include <cmath>

namespace Engine {

void JsonWriter::grow(qsizetype size)
{
    const qsizetype used = m_at ? m_at - m_text.constData() : 0;
    // At least doubles the used part, so that many small appends cause few reallocations. With 250
    // bytes used and 20 requested, the new size is max(270, 500) = 500. Both pointers must then be
    // set anew, because resizing may have moved the data.
    m_text.resize(std::max(used + size, used * 2));
    m_at = m_text.data() + used;
    m_end = m_text.data() + m_text.size();
}

QByteArray JsonWriter::take()
{
    m_text.truncate(m_at - m_text.constData());
    // With both pointers null, no room is left, so a further write would call grow() and start a
    // new document.
    m_at = m_end = nullptr;
    return std::exchange(m_text, {});
}

void JsonWriter::append(std::string_view text)
{
    reserve(qsizetype(text.size()));
    std::memcpy(m_at, text.data(), text.size());
    m_at += text.size();
}

void JsonWriter::close(char bracket)
{
    // Turns "[1,2," into "[1,2]", while an empty "[" gets its bracket appended. A comma here can't
    // belong to a text, since texts end with a quotation mark. Something must have been written
    // before, at least the opening bracket.
    if (m_at[-1] == ',')
        m_at[-1] = bracket;
    else
        append(bracket);
}

void JsonWriter::name(std::string_view plainName)
{
    // The 3 covers two quotation marks and the colon.
    reserve(qsizetype(plainName.size()) + 3);
    *m_at++ = '"';
    std::memcpy(m_at, plainName.data(), plainName.size());
    m_at += plainName.size();
    *m_at++ = '"';
    *m_at++ = ':';
}

void JsonWriter::writeNull()
{
    append("null");
}

void JsonWriter::write(bool value)
{
    append(value ? "true" : "false");
}

void JsonWriter::write(qint64 value)
{
    // Enough for the longest value, -9223372036854775808, which has 19 digits and a sign.
    reserve(20);
    m_at = std::to_chars(m_at, m_end, value).ptr;
}

void JsonWriter::write(quint64 value)
{
    reserve(20);
    m_at = std::to_chars(m_at, m_end, value).ptr;
}

// Writes the fewest digits that read back as the same number, always with a point or an exponent, so that readers
// without type information see a float.
template<typename Real>
void JsonWriter::writeReal(Real value)
{
    if (!std::isfinite(value))
        return writeNull(); // JSON can't express infinity or NaN
    reserve(40);
    const char *start = m_at;
    m_at = std::to_chars(m_at, m_end, value).ptr;
    // Turns 3 into 3.0, but leaves 0.5 and 1e+20 alone. The start pointer isn't used after
    // append(), which may move the buffer.
    if (std::string_view(start, size_t(m_at - start)).find_first_of(".e") == std::string_view::npos)
        append(".0");
}

// Kept apart from double, because 0.1f would otherwise be written with all the digits of its
// double value instead of as 0.1.
void JsonWriter::write(float value)
{
    writeReal(value);
}

void JsonWriter::write(double value)
{
    writeReal(value);
}

void JsonWriter::write(const QString &value)
{
    if (value.isNull())
        writeNull();
    else
        writeKey(value);
}

void JsonWriter::writeKey(const QString &key)
{
    // A UTF-16 unit takes at most 3 bytes in UTF-8, and a surrogate pair takes 4 for its two
    // units. Escapes aren't counted; append() makes room for them later.
    reserve(key.size() * 3 + 2);
    *m_at++ = '"';
    char *start = m_at;
    // Most strings are short and plain; for them, calling the encoder takes longer than copying.
    const QChar *unit = key.begin(), *last = key.end();
    while (unit != last && unit->unicode() < 0x80)
        *m_at++ = char((unit++)->unicode());
    if (unit != last)
        m_at = QStringEncoder(QStringEncoder::Utf8, QStringEncoder::Flag::Stateless)
                   .appendToBuffer(m_at, QStringView(unit, last));

    if (const char *escaped = findEscaped(start, m_at); escaped != m_at) {
        // Escaping lengthens the text and would overwrite bytes not yet handled, so the tail is
        // copied first and m_at moves back to where it began. For a"b, the tail is "b, and \"b is
        // written after the a.
        const QByteArray rest(escaped, m_at - escaped);
        m_at = start + (escaped - start);
        for (const char c : rest) {
            static constexpr std::string_view meanings = "\"\\\b\f\n\r\t", letters = "\"\\bfnrt";
            // Both strings run in parallel: a line feed is at index 4 in meanings, and index 4 in
            // letters is n.
            if (const size_t place = meanings.find(c); place != meanings.npos) {
                append('\\');
                append(letters[place]);
            } else if (quint8(c) < 0x20) {
                append(c < 0x10 ? "\\u000" : "\\u001");
                append("0123456789abcdef"[c & 0xf]);
            } else {
                append(c);
            }
        }
    }
    append('"');
}

void JsonWriter::writeKey(qint64 key)
{
    append('"');
    write(key);
    append('"');
}

void JsonWriter::writeKey(qint64 key, const QMetaEnum &names)
{
    if (const char *name = names.valueToKey(int(key))) {
        append('"');
        append(name);
        append('"');
    } else {
        // A value without a name becomes a quoted number, which JsonReader::keyToEnum() also
        // accepts.
        writeKey(key);
    }
}

void JsonWriter::write(const DateTime &value)
{
    reserve(DateTime::IsoLength + 2);
    *m_at++ = '"';
    m_at = value.writeIso(m_at);
    *m_at++ = '"';
}

void JsonWriter::write(const RawJson &value)
{
    // The text is copied without a check. Empty text must become null, or no value would follow
    // the member's colon.
    append(value.text.isEmpty() ? std::string_view("null")
                                : std::string_view(value.text.constData(), size_t(value.text.size())));
}

void JsonWriter::write(const QVariant &value)
{
    switch (value.typeId()) {
    case QMetaType::UnknownType:
    case QMetaType::Nullptr:
        return writeNull();
    case QMetaType::Bool:
        return write(value.toBool());
    case QMetaType::Int:
    case QMetaType::Long:
    case QMetaType::LongLong:
    case QMetaType::Short:
        return write(value.toLongLong());
    case QMetaType::UInt:
    case QMetaType::ULong:
    case QMetaType::ULongLong:
    case QMetaType::UShort:
        return write(value.toULongLong());
    case QMetaType::Float:
        return write(value.toFloat());
    case QMetaType::Double:
        return write(value.toDouble());
    case QMetaType::QVariantMap:
        open('{');
        for (const auto &[key, item] : value.toMap().asKeyValueRange()) {
            writeKey(key);
            colon();
            write(item);
            comma();
        }
        return close('}');
    case QMetaType::QVariantList:
    case QMetaType::QStringList:
        open('[');
        for (const QVariant &item : value.toList()) {
            write(item);
            comma();
        }
        return close(']');
    default:
        // Dates and enums are told apart by their metatype, since their type ids aren't constants
        // for the switch. Other types are written as whatever text QVariant makes of them.
        if (value.metaType() == QMetaType::fromType<DateTime>())
            return write(value.value<DateTime>());
        if (value.metaType().flags() & QMetaType::IsEnumeration)
            return write(value.toLongLong());
        write(value.toString());
    }
}

} // namespace Engine
